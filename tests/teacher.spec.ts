/*
 * Plays the daily work around the lunch break in a browser: home screen tiles, attendance checks,
 * notes with answers, substitutes and class evaluations. Several stories start in one role and go
 * on in another on the same `page`, so that what was sent is checked where the other side reads
 * it. Some tests reload between typing and sending to prove that entries are kept. Where the date
 * or a colleague matters, a test reaches behind the browser with `setClock` and `evaluate`, which
 * act on the practice school directly.
 */
import type { Page } from '@playwright/test'
import { addDays } from '../frame/date'
import { setClock } from '../practice/school/core'
import { evaluate, today } from '../practice/lunch/care'
import { expect, loseOnce, refuseOnce, test } from './school'
import { card, chooseOnWheel, formRow, onWheel, send, tap, told } from './steps'

const lost = '无法连接到服务器，请检查网络是否连接'

async function pickYesterday(page: Page, label: string) {
  await page.getByRole('button', { name: label }).click()
  await chooseOnWheel(page, ...onWheel(addDays(new Date(), -1)))
}

/**
 * A row holds the two stored values and the tiles expected on each slide, in order. Roles may be
 * joined by a comma or a bar. 审批代班 appears in the two rows with a lower-case `true` and is absent
 * for `false` and `True`.
 */
const layouts: [role: string, decides: string, slides: string[]][] = [
  [
    '004,002',
    'true',
    ['申请代班 审批请假 审批午餐申请 出勤检查 联系班主任 突发事件报告 班主任反馈 一周菜谱', '每日评比 审批代班'],
  ],
  [
    '002|003|004',
    'false',
    [
      '申请代班 审批请假 审批午餐申请 出勤检查 联系班主任 突发事件报告 班主任反馈',
      '值班情况报告 班级评价 突发事件反馈 自主调班 一周菜谱 每日评比',
    ],
  ],
  ['-1', 'True', ['一周菜谱 每日评比']],
  ['003', 'true', ['审批代班 值班情况报告 班级评价 突发事件反馈 自主调班 一周菜谱 每日评比']],
]
test('the home screen shows tiles for each combination of roles', async ({ enter }) => {
  const page = await enter('teacher', 'teacher.html')
  for (const [role, decides, slides] of layouts) {
    // Storage belongs to the origin of the open page, so `enter` has to come first. The reload
    // afterwards makes the home screen start from the new values.
    await page.evaluate(
      ([type, check]) => {
        localStorage.setItem('Sys_MiddayUserType', type)
        localStorage.setItem('IsMiddayCheck', check)
      },
      [role, decides] as const,
    )
    await page.reload()
    // Given an array, `toHaveText` also checks the number of slides: a surplus or missing slide
    // fails, not just a wrong tile.
    await expect(page.locator('.slide')).toHaveText(slides)
  }
})

test('a teacher on duty sends the attendance check, and the administration sees who is missing', async ({ enter }) => {
  const page = await enter('teacher', 'teacher.html')
  await tap(page, '出勤检查')
  const pupil = (name: string) => page.getByRole('radiogroup', { name })
  await expect(pupil('罗心怡').getByRole('radio', { name: '是' })).toBeChecked()

  // A day can't be reported while its pupils are missing.
  await loseOnce(page, 'AttendUserList')
  await pickYesterday(page, '考勤时间')
  await told(page, lost)
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  // Leaving and opening the check again brings back a day whose pupils are loaded.
  await tap(page, '返回')

  await tap(page, '出勤检查')
  await pupil('罗心怡').getByText('否').click()
  await pupil('何俊杰').getByText('否').click()
  // 何俊杰 ends where he began, at 是, but he now counts as marked, which changes his place in the
  // list that is sent.
  await pupil('何俊杰').getByText('是').click()
  await page.getByRole('radio', { name: 'B' }).check()
  await page.getByRole('textbox', { name: '点评班级' }).fill('午休时有人<跑动>')
  // The teacher leaves the page to tell somebody who is missing.
  await page.goto('/practice/blank')
  // Nothing is entered again before 提交, so marks, level and remark must survive two full page
  // loads.
  await page.goto('/teacher.html')
  await tap(page, '出勤检查')
  // The wait starts before the taps, since a request that went out earlier would be missed.
  const sent = page.waitForRequest('**/MiddayClassCheck')
  await tap(page, '提交')
  await tap(page, '是')
  // Pupils that were marked come last, in the order of the marks.
  const { AttendStudentStr, EvaluateLevel } = (await sent).postDataJSON()
  // The string is not JSON: its keys are bare and its booleans are quoted, and the pattern holds
  // that form exactly. Of three pupils the unmarked one comes first with `true`, then 罗心怡 with
  // `false`, then 何俊杰 with `true`.
  expect(AttendStudentStr).toMatch(
    /^\[{userId:"\d+",isAttend:"true"},{userId:"\d+",isAttend:"false"},{userId:"\d+",isAttend:"true"}\]$/,
  )
  expect(EvaluateLevel).toBe(1)
  await told(page, '提交成功')
  await expect(page).toHaveURL(/index$/)
  // A second check must not replace the first.
  await tap(page, '出勤检查')
  await send(page, '提交', '该班级当天的出勤检查已提交')

  await enter('admin', 'teacher.html')
  await tap(page, '值班情况报告')
  const report = page.getByRole('button', { name: '五年级(1)班' })
  // Three pupils less the missing 罗心怡 make 实到2人.
  await expect(report).toHaveText(/实到2人.*唐嘉怡.*考勤异常/)
  await expect(page.getByRole('button', { name: '五年级(2)班' })).toContainText('未报告')
  await report.click()
  await expect(formRow(page, '缺勤学生')).toContainText('罗心怡')
  await expect(formRow(page, '班级评价')).toContainText('B')
  // The angle brackets must come out as typed; read as markup, `<跑动>` would vanish from the text.
  await expect(formRow(page, '存在问题')).toContainText('午休时有人<跑动>')
})

/**
 * Two flows with the same course: the teacher writes on `form`, and the role `by` answers on
 * `list`. `missing` is the message for an empty text.
 */
const notes = [
  { form: 'contactTeacher', box: '联系内容', missing: '请填写联系内容', list: 'coupleBack', by: 'head' },
  {
    form: 'emergencyReport',
    box: '今日值班突发事件报告',
    missing: '请填写突发事件内容',
    list: 'emergencyFeedback',
    by: 'admin',
  },
]
for (const { form, box, missing, list, by } of notes)
  test(`a text sent on ${form} can be answered once`, async ({ enter }) => {
    const page = await enter('teacher', `teacher.html#/${form}`)
    // An incident differs from a note to the head teacher in three ways: it carries a photo, its
    // answer needs a confirmation, and its messages are worded differently.
    const incident = by === 'admin'
    await tap(page, '提交')
    await told(page, missing)
    await page.getByRole('textbox', { name: box }).fill('水管<漏水>了')
    await page.reload()
    const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="31" height="8"/>')
    if (incident)
      await page.locator('.slot input').setInputFiles({ name: 'water.svg', mimeType: 'image/svg+xml', buffer })
    await tap(page, '提交')
    await tap(page, '是')
    await told(page, '提交成功')
    // A locator is looked up anew at each use, so `note` also finds the card on the pages of the
    // other role.
    const note = card(page, '水管<漏水>了')
    await expect(note).toContainText('未回复')

    await enter(by, `teacher.html#/${list}`)
    // The uploaded picture is 31 wide, and an image that has not loaded reports 0. The poll
    // therefore proves that the stored photo really arrives.
    if (incident)
      await expect.poll(() => note.locator('img').evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(31)
    await note.getByRole('button', { name: '回复' }).click()
    await tap(page, '发送')
    await told(page, incident ? '请填写回复内容' : '请输入回复内容')
    await page.getByPlaceholder('请输入回复内容').fill('已派人 & 修好')
    await tap(page, '发送')
    if (incident) await tap(page, '是')
    await told(page, incident ? '提交成功' : '回复成功')
    await expect(note).toContainText('我：已派人 & 修好')
    await expect(note.getByRole('button', { name: '回复' })).toBeHidden()

    await enter('teacher', `teacher.html#/${form}`)
    await tap(page, incident ? '事件记录' : '联系记录')
    // The one who answered reads 我 before the text, while the teacher reads that person's name.
    await expect(note).toContainText(`${incident ? '唐嘉怡' : '许文静'}：已派人 & 修好`)
  })

test('an attendance check that was begun yesterday is for today, unless the user has chosen that day', async ({
  enter,
  page,
}) => {
  // Both days are in one term.
  const year = new Date().getFullYear()
  // The practice school and the browser have separate clocks, and both must show the same day.
  // Month 4 is May, as months count from zero in `Date`. `day` needs two digits, because it goes
  // into the text unpadded.
  const turnTo = async (day: number) => {
    setClock(`${year}-05-${day} 09:00`)
    await page.clock.setSystemTime(new Date(year, 4, day, 9))
  }
  await turnTo(11)
  await enter('teacher', 'teacher.html#/attendCheck')
  const pupil = page.getByRole('radiogroup').first()
  const missing = pupil.getByRole('radio', { name: '否' })
  await pupil.getByText('否').click()
  await turnTo(12)
  await page.reload()
  // The 11th was merely the preset day, so on the 12th the kept draft gives way to a fresh check,
  // and its mark is gone.
  await expect(formRow(page, '考勤时间')).toContainText('05月12日')
  await expect(missing).not.toBeChecked()

  await formRow(page, '考勤时间').click()
  await chooseOnWheel(page, `${year}年`, '05月', '10日')
  await expect(formRow(page, '考勤时间')).toContainText('05月10日')
  await pupil.getByText('否').click()
  await page.reload()
  // The 10th was chosen on the wheel, so this time the reload keeps both the day and the mark.
  await expect(formRow(page, '考勤时间')).toContainText('05月10日')
  await expect(missing).toBeChecked()
  await tap(page, '返回')
  await tap(page, '出勤检查')
  // Going back ends the choice: the next visit starts with today again.
  await expect(formRow(page, '考勤时间')).toContainText('05月12日')
  await expect(missing).not.toBeChecked()
})

test('a teacher asks for a substitute, who then appears in the report of the day', async ({ enter }) => {
  const page = await enter('teacher', 'teacher.html#/daiBanApproval')
  // This address is not for a teacher in this role and leads to the home screen instead.
  await expect(page).toHaveURL(/index$/)
  await tap(page, '申请代班')
  await tap(page, '提交')
  await told(page, '请选择代班人')
  await tap(page, /选择代班老师/)
  await chooseOnWheel(page, '范文涛')
  await page.getByRole('textbox', { name: '代班事由' }).fill('外出听课')
  await page.reload()
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '申请成功')
  await expect(card(page, '范文涛')).toContainText('审核中')

  await enter('leader', 'teacher.html')
  await tap(page, '审批代班')
  await tap(page, '同意')
  await told(page, '请选择值班教师')
  await page.getByRole('checkbox', { name: '外出听课' }).check()
  await refuseOnce(page, 'SubClassTeacherCheck', '该教师当天已有安排')
  await tap(page, '同意')
  await tap(page, '是')
  await told(page, '该教师当天已有安排')
  // Nothing is ticked again after the refusal, so the choice of the application must have outlived
  // it.
  await tap(page, '同意')
  await tap(page, '是')
  await told(page, '审核成功')
  await expect(card(page, '范文涛')).toContainText('同意')

  // One class has no teacher on duty. The administration arranges a substitute.
  await enter('admin', 'teacher.html#/independDaiBanApply')
  await tap(page, /选择代班人/)
  await chooseOnWheel(page, '石磊')
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '申请成功')
  // An arrangement by the administration counts as agreed at once; nobody has to approve it.
  await expect(card(page, '石磊')).toContainText('同意')
  await page.goto('teacher.html#/dutyCheckReport')
  await expect(page.getByRole('button', { name: '五年级(1)班' })).toContainText('范文涛')
  await expect(page.getByRole('button', { name: '六年级(1)班' })).toContainText('石磊')
})

test('several classes are evaluated at once, and one of them is changed', async ({ enter }) => {
  const page = await enter('admin', 'teacher.html#/evaluateClass')
  const row = (name: string) => page.getByRole('listitem').filter({ hasText: name })
  const both = ['一年级(1)班', '一年级(2)班']
  await tap(page, '确定')
  await told(page, '请选择年级')
  // A class without a teacher on duty can't be evaluated, whatever is ticked.
  await tap(page, '评价六年级(1)班')
  await told(page, '此班级无午餐值班，无法评价')
  for (const name of both) await row(name).getByRole('checkbox').check()
  await page.getByRole('radio', { name: 'C' }).check()
  await tap(page, '确定')
  await tap(page, '是')
  await told(page, '评价成功')
  for (const name of both) {
    await expect(row(name)).toContainText('已评价')
    // Without its checkbox an evaluated class can't get into the next joint evaluation.
    await expect(row(name).getByRole('checkbox')).toBeHidden()
  }
  await expect(page.getByRole('radio', { name: 'A' })).toBeChecked()

  // A stored evaluation must be seen before it can be replaced.
  await loseOnce(page, 'GetClassEvaluation')
  await tap(page, '评价一年级(1)班')
  await told(page, lost)
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  await refuseOnce(page, 'GetClassEvaluation', '请稍后再试')
  await tap(page, '加载失败，点击重试')
  // The second failure is an answer with a message, and that message takes the place of the retry
  // text. Tapping it starts the third try, which gets through.
  await tap(page, '请稍后再试')
  // Both groups use the same letters, so a level is found through the name of its group.
  const level = (of: string, letter: string) =>
    page.getByRole('radiogroup', { name: of }).getByRole('radio', { name: letter })
  // The joint evaluation gave its C to the class and to the teacher on duty alike.
  await expect(level('班级评价', 'C')).toBeChecked()
  await expect(level('评价值班教师', 'C')).toBeChecked()

  await level('班级评价', 'B').check()
  await page.getByRole('textbox', { name: '点评班级' }).fill('光盘<好>')
  const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="31" height="8"/>')
  await page.reload()
  const photo = page.locator('.slot')
  await photo.locator('input').setInputFiles({ name: 'class.svg', mimeType: 'image/svg+xml', buffer })
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '评价成功')
  await tap(page, '评价一年级(1)班')
  await expect(level('班级评价', 'B')).toBeChecked()
  // Changing the class to B must leave the level of the teacher at C.
  await expect(level('评价值班教师', 'C')).toBeChecked()
  await expect(page.getByRole('textbox', { name: '点评班级' })).toHaveText('光盘<好>')
  await expect.poll(() => photo.locator('img').evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(31)
})

test('no class is evaluated after the user has gone back during the wait', async ({ enter, page }) => {
  await enter('admin', 'teacher.html')
  await page.getByText('班级评价', { exact: true }).click()
  await page.getByRole('checkbox', { name: '全选' }).click()
  let answer = () => {}
  // The executor runs at once, so `answer` is the real resolver before anything can call it.
  const held = new Promise<void>((resolve) => (answer = resolve))
  // Requests wait here until `answer()` is called; later ones pass straight away, because the
  // promise stays resolved.
  await page.route('**/MiddayTeacherClassList?*', (route) => held.then(() => route.continue()))
  await tap(page, '确定')
  await tap(page, '是')
  await expect(page.getByText('获取班级中...')).toBeVisible()
  await page.evaluate(() => history.back())
  await expect(page.locator('.waiting')).toBeHidden()
  // The wait is set up before the request is released, or the response could slip by.
  const came = page.waitForResponse('**/MiddayTeacherClassList?*')
  answer()
  await came
  // The ticks are still there. Had the classes been evaluated, there would be no question.
  await page.waitForTimeout(100)
  await send(page, '确定', '评价成功')
})

test('classes that were evaluated meanwhile are not evaluated again together with the others', async ({ enter }) => {
  const page = await enter('admin', 'teacher.html#/evaluateClass')
  await tap(page, '评价一年级(1)班')
  const remark = page.getByRole('textbox', { name: '点评班级' })
  await remark.fill('光盘')
  // The class list now arrives 1.5 seconds late, so 全选 may be ticked while the page still shows
  // rows from before the evaluation.
  await page.route('**/MiddayTeacherClassList?*', (route) => setTimeout(() => void route.continue(), 1500))
  await send(page, '提交', '评价成功')
  await page.getByRole('checkbox', { name: '全选' }).click()
  // A colleague is faster with the second class.
  const stored = { CEvaluateLevel: 1, TEvaluateLevel: 1, ClassReMark: '<p>安静</p>', TeacherReMark: '', Image: '' }
  // This puts the colleague's evaluation straight into the practice data, so the open page hears
  // nothing of it.
  evaluate('102', today(), stored)
  await send(page, '确定', '评价成功')
  await expect(page.getByRole('listitem').filter({ hasText: '二年级(1)班' })).toContainText('已评价')
  // The own remark and the colleague's must both still be there. A joint evaluation that included
  // these classes would have replaced them. The stored `<p>` shows up as plain text.
  for (const [name, text] of [
    ['一年级(1)班', '光盘'],
    ['一年级(2)班', '安静'],
  ]) {
    await tap(page, `评价${name}`)
    await expect(remark).toHaveText(text!)
    await tap(page, '返回')
  }
})
