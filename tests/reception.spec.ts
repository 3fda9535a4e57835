/*
 * Plays through reception.html as a teacher and as an admin: reading and confirming a plan,
 * viewing its states, grading staff and writing a new plan. Each test begins with `enter`, which
 * signs an account in and opens an address; a second `enter` in a test reuses the same page, so
 * that what one account stored is checked through the eyes of another. Within a test the order of
 * steps matters, since later ones rely on what earlier ones stored or typed. `writeStep` and
 * `choosePeople` work on whichever step of the form is open.
 */
import type { Page } from '@playwright/test'
import { expect, loseOnce, refuseOnce, test } from './school'
import { button, card, chooseOnWheel, formRow, send, tap, told } from './steps'

/**
 * No test creates this plan, so the practice school must hold it after its reset.
 */
const name = '省级义务教育优质均衡发展现场评估'

test('a member reads a plan and confirms their part in it', async ({ enter }) => {
  const page = await enter('teacher', 'reception.html')
  await page.getByText('更多').click()
  const notice = card(page, name)
  await expect(notice).toContainText('未读')
  await notice.click()
  const step = card(page, '1、迎宾与签到')
  await expect(step).toContainText('负责人：林雅琴协助人：唐嘉怡、白露参与人：谢长江')

  const carriedOut = button(page, '落实')
  const inPlace = button(page, '就位')
  // The order matters: after 就位 the button 落实 must still be there, and after 落实 neither is left.
  // `visible: part === inPlace` expresses this, true in the first round and false in the second.
  for (const [part, other] of [
    [inPlace, carriedOut],
    [carriedOut, inPlace],
  ] as const) {
    await part.click()
    await tap(page, '是')
    await expect(part).toBeHidden()
    await expect(other).toBeVisible({ visible: part === inPlace })
  }
  await expect(page.getByText('提交成功')).toBeVisible()
  await tap(page, '返回')
  await expect(notice).not.toContainText('未读')
})

test('a manager opens one of the three states of a plan', async ({ enter }) => {
  const page = await enter('admin', 'reception.html')
  await tap(page, '落实状态')
  await expect(page.getByRole('heading', { name: '落实状态' })).toBeVisible()
  await card(page, name).click()
  await expect(page.getByRole('tab', { name: '未落实' })).toBeVisible()
  // Two levels lead home: the browser's history goes from the plan to the list, the button from
  // the list to the home screen.
  await page.goBack()
  await tap(page, '返回')
  await expect(page.getByText('接待评价')).toBeVisible()
})

test('a manager grades the staff of a plan, and they see their grades', async ({ enter }) => {
  const page = await enter('admin', 'reception.html#/jobevaluation')
  const submit = button(page, '提交')
  const grade = (type: string, letter: string) =>
    page.getByRole('radiogroup', { name: type }).getByRole('radio', { name: letter })
  const types = ['礼仪引导', '会务保障', '讲解介绍', '摄影宣传']

  // Leaves the first type without a grade, so that submitting has to be refused.
  for (const type of types.slice(1)) await grade(type, 'B').click()
  await submit.click()
  await told(page, '还有未评价选项，请先评价后再提交')
  // Grades outlive a page reload.
  await page.reload()
  // Only the missing grade is given after the reload. The three B's the teacher sees at the end
  // therefore come from before it.
  await grade(types[0]!, 'D').click()
  // Only the first request is refused. The same grades are then sent again without another tap on
  // them, which works only if the form kept them.
  await refuseOnce(page, 'BatchEditUserLevel', '评价尚未开始')
  await send(page, '提交', '评价尚未开始')
  await expect(grade(types[0]!, 'D')).toBeChecked()
  await send(page, '提交', '评价成功')
  await expect(submit).toBeHidden()
  await expect(grade(types[0]!, 'D')).toBeChecked()
  await expect(grade(types[0]!, 'A')).toBeDisabled()

  await enter('teacher', 'reception.html#/evaluation')
  await expect(page.getByRole('button', { name })).toBeVisible()
  // An array demands exactly these elements in this order, here the order of `types`: D for the
  // first and B for the other three.
  await expect(page.getByText('获得评分：')).toHaveText(['D', 'B', 'B', 'B'].map((letter) => `获得评分：${letter}`))
})

test('late grades of one plan never appear under another', async ({ enter }) => {
  const page = await enter('admin', 'reception.html#/jobevaluation')
  const types = page.getByRole('radiogroup')
  await expect(types).toHaveCount(4)
  // The promise runs its callback at once, so `release` is already the real resolver when the
  // route below starts to wait for `held`.
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.route(/GetReceptionLevelList.*=899/, (route) => held.then(() => route.continue()))
  await page.getByRole('button', { name }).click()
  await chooseOnWheel(page, '新加坡姊妹学校师生交流周：课堂体验、非遗手作与联合合唱')
  // While the answer is held back, neither the grades of the plan before nor a submit button may
  // show, or grades could be given to the wrong plan.
  await expect(types).toHaveCount(0)
  await expect(button(page, '提交')).toBeHidden()
  await page
    .getByRole('main')
    .getByRole('button', { name: /新加坡姊妹学校/ })
    .click()
  await chooseOnWheel(page, '食堂与食品安全专项检查')
  await expect(types).toHaveCount(4)
  // Has to listen before `release()`, because the response could otherwise pass unnoticed.
  const late = page.waitForResponse(/GetReceptionLevelList.*=899/)
  release()
  // Waits for the whole body, as the page can show nothing of the late answer before that.
  await (await late).finished()
  // That plan has five types.
  await expect(types).toHaveCount(4)
})

/**
 * The `>` counts the steps alone, without list items nested inside them.
 */
const steps = (page: Page) => page.locator('ol > li')

/** Ticks or unticks people for a role of the open step; without names the whole department. */
async function choosePeople(page: Page, role: string, department: string, ...names: string[]) {
  await formRow(page, role).click()
  // Matches a collapsed department only, so the click can open it but never close it.
  if (names.length) await page.getByRole('button', { name: department, expanded: false }).click()
  for (const who of names.length ? names : [department]) await page.getByRole('checkbox', { name: who }).click()
  await tap(page, '确定')
}

/**
 * Each placeholder must match a single field, since `fill()` fails on several. This works because
 * only the open step shows its fields, and a newly added step is the open one.
 */
async function writeStep(page: Page, title: string, place: string) {
  await page.getByPlaceholder('请输入接待流程').fill(title)
  await page.getByPlaceholder('请输入地点').fill(place)
}

test('a plan names everybody at their step and in their role', async ({ enter }) => {
  const page = await enter('admin', 'reception.html#/plan')

  await page.getByPlaceholder('请输入接待项目').fill('友好学校来访')
  await page.getByPlaceholder('请输入来访单位').fill('临江实验小学')
  await page.getByPlaceholder('请输入来访人数').fill('约12人')
  // The field keeps the digits alone: 约12人 becomes 12.
  await expect(page.getByPlaceholder('请输入来访人数')).toHaveValue('12')

  // Confirming another plan meanwhile doesn't touch this one.
  await tap(page, '接待记录')
  await page.getByRole('article').first().click()
  await send(page, '落实', '提交成功')
  // Back from the plan to the records, then from the records to the form.
  await page.goBack()
  await page.goBack()
  await expect(page.getByPlaceholder('请输入接待项目')).toHaveValue('友好学校来访')

  await writeStep(page, '迎宾', '学校正门')
  await choosePeople(page, '负责人', '校长室', '林雅琴')
  await choosePeople(page, '协助人', '语文组', '唐嘉怡', '许文静')
  await choosePeople(page, '参与人', '数学组', '田晓东')
  await tap(page, '添加流程')
  await writeStep(page, '座谈', '行政楼报告厅')
  // Next year keeps the time in the future whenever the test runs. The wheel's 05月, 06日, 10时 and
  // 30分 come back as `.05.06 10:30` behind the year.
  const year = new Date().getFullYear() + 1
  await formRow(page, '时间：').click()
  await chooseOnWheel(page, `${year}年`, '05月', '06日', '10时', '30分')
  // 唐嘉怡 and 林雅琴 swap the roles they have in the first step, which would show if roles were kept
  // per plan and not per step.
  await choosePeople(page, '负责人', '语文组', '唐嘉怡')
  await choosePeople(page, '协助人', '校长室', '林雅琴')
  await choosePeople(page, '参与人', '校医室', '邱月红')

  // A person may be chosen for two staff types.
  await formRow(page, '接待人员').click()
  // Nobody is ticked yet, so the picker must stay open and ask for people.
  await tap(page, '提交')
  await told(page, '请选择人员')
  await page.getByRole('checkbox', { name: '唐嘉怡' }).click()
  await page.getByRole('tab', { name: '讲解介绍' }).click()
  // Ticks belong to one staff type; the tick made under the first tab must not show here.
  await expect(page.getByRole('checkbox', { name: '唐嘉怡' })).not.toBeChecked()
  await page.getByRole('checkbox', { name: '唐嘉怡' }).click()
  await tap(page, '提交')
  await expect(formRow(page, '接待人员')).toContainText('礼仪引导、讲解介绍')

  await formRow(page, '接待属性').click()
  await chooseOnWheel(page, '兄弟学校交流')
  // The `&` has to survive sending, storing and showing; the teacher's view is compared with the
  // same text.
  await page.getByRole('textbox', { name: '来访主题' }).fill('交流 & 学习')
  await tap(page, '确认')
  await told(page, '请输入工作要求')
  await page.getByRole('textbox', { name: '工作要求' }).fill('提前到岗')

  // The plan is kept when its request gets lost, and when the user leaves the form.
  await loseOnce(page, 'AddReceptionMain')
  await send(page, '确认', '无法连接到服务器，请检查网络是否连接')
  // Nothing is typed again after this, so the successful request can only contain what the form
  // kept.
  await tap(page, '返回')
  await tap(page, '接待方案')
  await send(page, '确认', '提交成功')
  await expect(page).toHaveURL(/#\/index$/)

  // The next plan starts empty; the sent one stands among the records.
  await tap(page, '接待方案')
  await expect(page.getByPlaceholder('请输入接待项目')).toHaveValue('')
  // An empty form already has one step.
  await expect(steps(page)).toHaveCount(1)
  await tap(page, '接待记录')
  await expect(page.getByRole('article').first()).toContainText('友好学校来访')

  await enter('teacher', 'reception.html')
  await page.getByText('友好学校来访').click()
  await expect(card(page, '1、迎宾')).toContainText('负责人：林雅琴协助人：唐嘉怡、许文静参与人：田晓东')
  await expect(card(page, '2、座谈')).toContainText(
    `时间：${year}.05.06 10:30地点：行政楼报告厅负责人：唐嘉怡协助人：林雅琴参与人：邱月红`,
  )
  await expect(card(page, '接待人员：')).toContainText('礼仪引导：唐嘉怡讲解介绍：唐嘉怡')
  await expect(card(page, '接待属性：')).toContainText('兄弟学校交流')
  await expect(card(page, '来访主题：')).toContainText('交流 & 学习')
})

test('people of a plan stay with their step when another one is removed', async ({ enter }) => {
  const page = await enter('admin', 'reception.html#/plan')
  const tick = (who: string) => page.getByRole('checkbox', { name: who })
  const confirm = button(page, '确定')

  const add = button(page, '添加流程')
  // String keys keep their order, so the steps become 1、迎宾, 2、参观 and 3、座谈. The form begins with
  // one step, hence no tap on the add button in the first round.
  for (const [title, head] of Object.entries({ 迎宾: '陈国栋', 参观: '林雅琴', 座谈: '赵文博' })) {
    if (title !== '迎宾') await add.click()
    await writeStep(page, title, '学校正门')
    await choosePeople(page, '负责人', '校长室', head)
    await choosePeople(page, '协助人', '校医室')
    await choosePeople(page, '参与人', '总务处')
  }
  // Removes 参观 from the middle. 座谈 moves up to its place and must bring 赵文博 along, not take over
  // 林雅琴 from the removed step.
  await steps(page).nth(1).getByRole('button', { name: '删除流程' }).click()
  await expect(steps(page)).toHaveCount(2)
  await expect(steps(page).nth(0)).toContainText('1、迎宾')
  await expect(formRow(page, '负责人')).toContainText('赵文博')

  // Only one person can be in charge.
  await formRow(page, '负责人').click()
  await expect(tick('全选')).toHaveCount(0)
  await tap(page, '校长室(3人)')
  await tick('陈国栋').click()
  await told(page, '负责人只允许选一人')
  // The refused tick must not stay, and 赵文博 remains in charge.
  await expect(tick('陈国栋')).not.toBeChecked()
  await confirm.click()

  // The last step can be removed too.
  await add.click()
  await steps(page).last().getByRole('button', { name: '删除流程' }).click()
  await expect(steps(page)).toHaveCount(2)
  // The button bears the number by present position: 座谈 was added third and is now 2.
  await steps(page).last().getByRole('button', { name: '2、座谈' }).click()

  // A person has one role in a step.
  await formRow(page, '协助人').click()
  // Two people instead of the three offered for 负责人, because 赵文博 already has that role in this
  // step.
  await tap(page, '校长室(2人)')
  await expect(tick('赵文博')).toHaveCount(0)
  await expect(tick('陈国栋')).toBeVisible()
  // The whole department was chosen before, so this click unticks it and leaves the role empty.
  await tick('校医室').click()
  await confirm.click()
  await expect(formRow(page, '协助人')).toContainText('请选择协助人')
  await expect(steps(page).nth(0)).toContainText('协助人：邱月红')
  // No step can be added while the open one lacks a role: the row is marked and the count stays at
  // two.
  await add.click()
  await told(page, '请选择协助人')
  await expect(formRow(page, '协助人')).toHaveAttribute('data-missing')
  await expect(steps(page)).toHaveCount(2)

  // Confirming without a list of people changes nothing.
  await page.route(/GetUserList/, (route) => route.abort())
  await formRow(page, '负责人').click()
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await confirm.click()
  await expect(formRow(page, '负责人')).toContainText('赵文博')
})
