/*
 * Drives the pages of the yearly assessment in a browser, from setting one up through claims,
 * scores, recommendations and votes to the final signature. A test enters with an account, works
 * through the screens as that person and often enters again as another one to see the effect on
 * the same page. Besides the normal path, the tests check what is refused, what stays filled in
 * after a refusal, a reload or a lost connection, and what the screen shows afterwards. A refusal
 * or loss has to be arranged before the tap that sends the request.
 */
import type { Page } from '@playwright/test'
import { addDays, formatDate } from '../frame/date'
import type { Questionnaire } from '../module/annualcheck/service'
import { moment, setClock } from '../practice/school/core'
import { terms } from '../practice/school/lessons'
import { personByAccount } from '../practice/school/people'
import { expect, loseAnswerOnce, loseOnce, refuseOnce, test } from './school'
import { chooseOnWheel, formRow, send, tap, told } from './steps'

/**
 * Two neighbouring Ids, 2n and 2n + 1, give the same year n here, and one less is the year in
 * which the previous school year began.
 */
const begun = Math.floor(terms()[0]!.Id / 2) - 1
/** The assessment of the last school year. */
const lastYears = `${begun}-${begun + 1}学年教师年度考核`

/** Not every card of this page is a record. */
const card = (page: Page, text: string) => page.locator('.card').filter({ hasText: text })
/**
 * The exact name matters because Playwright otherwise also accepts an option that merely contains
 * the text.
 */
const pick = (page: Page, group: string, option: string) =>
  page.getByRole('radiogroup', { name: group }).getByRole('radio', { name: option, exact: true }).click()
/**
 * The bytes are not a real picture. The tests just look for the button that views the photo.
 */
const photo = { name: 'a.png', mimeType: 'image/png', buffer: Buffer.from('a picture') }

/** Chooses another assessment on the home screen. */
async function choose(page: Page, title: string) {
  await page.getByText(/学年/).first().click()
  const item = page.getByRole('dialog').getByRole('button', { name: title })
  // `title` may be a part of the name, such as '师德师风考核'. The wheel is given the whole text of the
  // first button that matches.
  await chooseOnWheel(page, (await item.first().textContent())!)
}

// Goes through the form and its screens for groups, leaders, administrators and times, and
// provokes the message of each check before filling in what it asks for. The form must keep its
// values between the screens and be empty again once it has been sent.
test('an assessment is set up on several screens and sent', async ({ enter }) => {
  const page = await enter('admin', 'annualcheck.html')
  await page.getByRole('tab', { name: '发起考核' }).click()
  const title = page.getByPlaceholder('请输入考核标题')
  await tap(page, '确定')
  await told(page, '请输入考核名称')
  await title.fill('新教师首年考核')
  await formRow(page, '考核模板').click()
  await chooseOnWheel(page, '师德师风考核表')

  await tap(page, '考核对象')
  await tap(page, '确定')
  await told(page, '请选择考核对象')
  for (const group of ['语文组', '英语组']) await page.getByRole('checkbox', { name: group }).check()
  // Groups that a search hides stay chosen.
  await page.getByPlaceholder('搜索').fill('数学')
  await expect(page.getByText('语文组')).toBeHidden()
  // The list shows just the groups that match the search, so this adds 数学组 to the two that were
  // ticked before. The leader screen then has all three.
  await page.getByRole('checkbox', { name: '全选' }).click()
  await tap(page, '确定')

  const people = page.getByRole('dialog', { name: '选择组长' })
  // Waits until the dialog is gone, because the page behind it has a button '确定' too and the next
  // step may tap that one.
  const lead = async (name: string) => {
    await people.getByRole('radio', { name }).check()
    await people.getByRole('button', { name: '确定' }).click()
    await expect(people).toBeHidden()
  }
  await tap(page, '大组长')
  await tap(page, '分配组长')
  await told(page, '请勾选要分配组')
  await page.getByRole('checkbox', { name: '语文组' }).check()
  await page.getByRole('checkbox', { name: '数学组' }).check()
  await tap(page, '分配组长')
  await people.getByPlaceholder('搜索').fill('国栋')
  await lead('陈国栋')
  // One choice in the dialog sets the leader of both ticked groups, so the name appears twice.
  await expect(page.getByRole('main').getByText('陈国栋')).toHaveCount(2)
  await tap(page, '确定')
  await told(page, '还有考核组未设置大组长')
  await page.getByRole('checkbox', { name: '英语组' }).check()
  await tap(page, '分配组长')
  await lead('黄志强')
  await tap(page, '确定')

  // Another group takes the place of one whose leader was set.
  await tap(page, '考核对象')
  await page.getByRole('checkbox', { name: '数学组' }).uncheck()
  await page.getByRole('checkbox', { name: '综合组' }).check()
  await tap(page, '确定')
  // The first tap confirmed the groups and led back to the form. This one tries to send the form,
  // which is refused because 综合组 has no leader yet.
  await tap(page, '确定')
  await told(page, '还有考核组未设置大组长')
  await tap(page, '大组长')
  await page.getByRole('checkbox', { name: '综合组' }).check()
  await tap(page, '分配组长')
  await lead('黄志强')
  await tap(page, '确定')

  await tap(page, '考核行政')
  await page.getByRole('checkbox', { name: '高峰' }).check()
  await tap(page, '确定')

  await tap(page, '考核时间设置')
  // Sets one time through the wheels for year, month, day, hour and minute. The date is formatted
  // with spaces so that it splits into the first three values. The minute is always 05.
  const at = async (label: string, days: number, hour: string) => {
    await formRow(page, label).click()
    await chooseOnWheel(page, ...formatDate('y年 m月 d日', addDays(new Date(), days)).split(' '), `${hour}时`, '05分')
  }
  await at('自我评价结束时间', 2, '08')
  await told(page, '自评结束时间要大于自评开始时间')
  // Each stage takes two days: i = 0 runs from day 1 to day 2, i = 1 from day 3 to day 4, and i =
  // 4 from day 9 to day 10. The first stage ends at 19:05 and the others at 18:05.
  for (const [i, stage] of ['自我评价', '小组互评', '全校互评', '投票表决', '终审签字'].entries()) {
    await at(`${stage}开始时间`, i * 2 + 1, '08')
    await at(`${stage}结束时间`, i * 2 + 2, i ? '18' : '19')
  }
  // Day 2 at 19:05 is exactly the end of the self-evaluation, so this shows that an equal time is
  // refused as well. The message comes at '确定', not while choosing.
  await at('小组互评开始时间', 2, '19')
  await tap(page, '确定')
  await told(page, '小组互评开始时间不能小于自我评价结束时间')
  await at('小组互评开始时间', 3, '08')
  await tap(page, '确定')

  await expect(title).toHaveValue('新教师首年考核')
  await expect(formRow(page, '考核模板')).toContainText('师德师风考核表')
  // The form is sent again after the refusal without filling in anything, so it must have kept all
  // its values.
  await refuseOnce(page, 'AddAnnualCheckMain', '本学年考核次数已满')
  await send(page, '确定', '本学年考核次数已满')
  await send(page, '确定', '提交成功')
  await expect(page).toHaveURL(/initcheckrecord$/)
  const first = page.getByRole('article').first()
  await expect(first).toContainText('新教师首年考核')
  await expect(first).toContainText('语文组、英语组、综合组')
  await expect(first).toContainText(`${formatDate('y.m.d', moment(1))} 08:05~${formatDate('y.m.d', moment(2))} 19:05`)
  // The list goes on beyond its first page.
  await page.getByRole('main').evaluate((main) => main.scrollTo(0, main.scrollHeight))
  await expect(page.getByRole('article')).toHaveCount(14)

  // Once the form has been sent, opening it again must not bring back the old title or template.
  await page.goto('annualcheck.html#/initcheck')
  await expect(title).toHaveValue('')
  await expect(formRow(page, '考核模板')).toContainText('教师年度考核表')
  await tap(page, '考核时间设置')
  await expect(page.getByText('开始时间', { exact: true })).toHaveCount(5)
})

// Follows one member through two accounts. The points for the award and the member's own scores
// are entered first, because the leader's screens show both later on.
test('a member claims an award and evaluates the year; the group leader decides on the award and scores the member', async ({
  enter,
}) => {
  const page = await enter('teacher', 'annualcheck.html')
  await tap(page, '奖项申报')
  const proof = card(page, '论文发表或获奖').locator('input[type=file]')
  // The option must be chosen before a photo, as the proof belongs to the chosen level.
  await proof.click()
  await told(page, '请先勾选选项答案')
  await pick(page, '论文发表或获奖', '区级')
  await tap(page, '提交')
  await told(page, '你勾选第2题缺少证明图片')
  await proof.setInputFiles(photo)
  await expect(page.getByRole('button', { name: '查看照片1' })).toBeVisible()
  // Another level needs other proofs.
  await pick(page, '论文发表或获奖', '市级及以上')
  await expect(page.getByRole('button', { name: '查看照片1' })).toBeHidden()
  await proof.setInputFiles(photo)
  await expect(page.getByRole('button', { name: '查看照片1' })).toBeVisible()
  // A phone may drop the page while a photo is taken.
  await page.reload()
  await expect(page.getByRole('button', { name: '查看照片1' })).toBeVisible()
  await send(page, '提交', '提交成功')
  await expect(page).toHaveURL(/index$/)
  await tap(page, '奖项申报')
  await expect(page.getByText('你已申报完成，无需再申请')).toBeVisible()
  await tap(page, '申报记录')
  // These three points come back at the end as the row 加分项 in the leader's summary.
  await expect(card(page, '论文发表或获奖')).toContainText('（3）')

  await page.goto('annualcheck.html#/index')
  await tap(page, '自评打分')
  await expect(page.getByRole('cell', { name: '语文', exact: true }).first()).toBeVisible()
  await tap(page, '自我评价')
  const score = (title: RegExp) => page.getByRole('textbox', { name: title })
  // One point above the maximum. The field is emptied instead of being cut down to 10.
  await score(/职业道德/).fill('11')
  await told(page, '填写分数不能大于本体规定分数')
  await expect(score(/职业道德/)).toHaveValue('')
  await score(/职业道德/).fill('9.5')
  await score(/团结协作/).fill('10')
  await page.reload()
  await expect(score(/职业道德/)).toHaveValue('9.5')
  await tap(page, '下一步')
  await tap(page, '下一步')
  await score(/教学常规/).fill('15')
  await tap(page, '下一步')
  await score(/出勤/).fill('10')
  await score(/班级管理/).fill('9')
  await tap(page, '下一步')
  // The angle brackets must come through as plain text. The leader's screen is checked for the
  // same sentence below.
  await page.getByRole('textbox', { name: '请在此处编辑富文本' }).fill('学生们爱上了<阅读>。')
  await score(/教学质量/).fill('18')
  await tap(page, '提交')
  await told(page, '文化水平第1道选择题未完成')
  // The missing choice is on the second of five steps, so three steps back lead there from the
  // last one. The next step lacks a choice as well, and is completed on the way forward.
  for (let i = 0; i < 3; i += 1) await tap(page, '上一步')
  await pick(page, '本学年继续教育学时', '72学时以上')
  await tap(page, '下一步')
  await pick(page, '承担公开课情况', '校级')
  await tap(page, '下一步')
  await tap(page, '下一步')
  // The first request fails and the second goes out without new input, so a failed sending must
  // not clear the answers.
  await loseOnce(page, 'AddAddSelfDto')
  await send(page, '提交', '无法连接到服务器，请检查网络是否连接')
  await send(page, '提交', '提交成功')
  await expect(page).toHaveURL(/index$/)

  // The groups' turn.
  setClock(moment(10, '09:00'))
  // The result of `enter` is not needed: `page` stays the same and now belongs to the other
  // account.
  await enter('section', 'annualcheck.html')
  await tap(page, '奖项审核')
  await tap(page, '同意')
  await told(page, '请选择需要审核数据')
  await page.locator('section').filter({ hasText: '唐嘉怡' }).getByRole('checkbox').check()
  await send(page, '同意', '提醒成功')
  await expect(card(page, '唐嘉怡')).toContainText('同意')

  await page.goto('annualcheck.html#/index')
  await tap(page, '考核打分')
  await card(page, '唐嘉怡').getByRole('button', { name: '评价打分' }).click()
  await expect(page.getByText('学生们爱上了<阅读>。')).toBeVisible()
  await tap(page, '评价打分')
  // The leader sees the member's own score, and may give another.
  await expect(page.getByText('自评分:9.5分')).toBeVisible()
  // One entry per step, with the points for its number fields; the second step has choices only.
  // The typed points make 19 + 14 + 20 + 19 = 72, and the award adds 3. The 95 at the end
  // therefore includes 20 points that were not typed.
  for (const [i, given] of [['10', '9'], [], ['14'], ['10', '10'], ['19']].entries()) {
    if (i) await tap(page, '下一步')
    const fields = page.locator('li.current input[inputmode=decimal]')
    for (const [place, points] of given.entries()) await fields.nth(place).fill(points)
    const option = page.locator('li.current').getByRole('radio').first()
    // `isVisible` answers at once without waiting, so a step without choices is passed over
    // instead of running into a timeout.
    if (await option.isVisible()) await option.click()
  }
  await send(page, '提交', '提交成功')
  const points = (category: string) => page.getByRole('row', { name: category }).getByRole('cell')
  // The cells are the category, the member's own sum and the leader's: 9.5 + 10 = 19.5 and 10 + 9
  // = 19.
  await expect(points('政治思想')).toHaveText(['政治思想', '19.5', '19'])
  await expect(points('加分项')).toHaveText(['加分项', '3', '3'])
  await page.getByPlaceholder(/优缺点/).fill('课堂有温度')
  await send(page, '保存', '提交成功')
  await expect(card(page, '唐嘉怡')).toContainText('考核分:95')
  await expect(card(page, '唐嘉怡').getByRole('button')).toHaveText('修改')
})

test('answers are kept until they are sent, for each person who is evaluated', async ({ enter, page }) => {
  const score = page.getByRole('textbox', { name: /职业道德/ })
  // Goes by way of the home screen and waits for it. Addresses that differ only after the # do not
  // reload the page, so the form has to be left before it can be opened anew.
  const reopen = async (address: string, shown: string) => {
    await page.goto('annualcheck.html#/index')
    await expect(page.getByText('自评打分').first()).toBeVisible()
    await page.goto(address)
    await expect(score).toHaveValue(shown)
  }
  const own = 'annualcheck.html#/selfscore?annualCheckId=1'
  await enter('teacher', own)
  await expect(score).toHaveValue('')
  // The user has typed nothing yet, so nothing can be wrong.
  expect(await page.getByRole('alert').count()).toBe(0)
  await score.fill('9')
  // The read-only view shows what was sent.
  await reopen(`${own}&type=2`, '')
  await reopen(own, '9')
  // A claimed award may count as an evaluation too. Answers that were sent from another phone are newer, and can be changed.
  let stored: string | null = null
  // Lets the service answer and changes two fields on the way. `stored` is read at each request,
  // so assigning it later changes the next answer.
  await page.route('**/AnnualTeacher/GetSelfEvaluationList*', async (route) => {
    const response = await route.fetch()
    const { ReturnObject, ...answer } = (await response.json()) as { ReturnObject: Questionnaire }
    ReturnObject.IsSelfEvaluation = true
    ReturnObject.CheckTypeList![0]!.ProblemList![0]!.GetScore = stored
    await route.fulfill({ response, json: { ...answer, ReturnObject } })
  })
  // Without a stored score the draft '9' stays. The stored '7' then replaces it, but the '8' typed
  // afterwards stays although the service still answers '7'.
  await reopen(own, '9')
  stored = '7'
  await reopen(own, '7')
  await score.fill('8')
  await reopen(own, '8')

  const of = (account: string) => `annualcheck.html#/evaluatescore?id=1&userId=${personByAccount(account).UserId}`
  await enter('section', of('teacher'))
  await score.fill('6')
  // The draft for one person must not appear on the form of another, and must still be there on
  // the way back.
  await reopen(of('head'), '')
  await reopen(of('teacher'), '6')
})

test('colleagues recommend one another, and the best members of each group are reported', async ({ enter }) => {
  const page = await enter('teacher', 'annualcheck.html')
  await choose(page, '师德师风考核')
  await tap(page, '小组评价')
  const groups = page.getByRole('radiogroup')
  // One answer is not enough to send. It is also the opposite of the final one, so the request
  // below shows whether the change was taken over.
  await groups.nth(0).getByRole('radio', { name: '不推荐' }).click()
  await tap(page, '提交')
  await told(page, '请全部投票')
  // '推荐' is also part of '不推荐', so the name must match exactly.
  for (const group of await groups.all()) await group.getByRole('radio', { name: '推荐', exact: true }).click()
  // Starts to listen before the tap, or the request could be gone before anyone waits for it.
  const sent = page.waitForRequest(/AddGroupEvaluation/)
  await send(page, '提交', '提交成功')
  // The first one was changed before the others were chosen.
  expect((await sent).postDataJSON()).toMatchObject({ 'UserList[0][IsRecommend]': 'true' })
  await expect(page.getByText('小组互评')).toBeVisible()

  await enter('admin', 'annualcheck.html')
  await choose(page, '师德师风考核')
  await tap(page, '结果上报')
  await tap(page, '上报')
  await told(page, '请选择需要上报结果')
  for (const name of ['潘志远', '董洁']) await page.getByRole('checkbox', { name }).check()
  // Uses `click`, as `check` fails when the box does not end up ticked, and here the third member
  // of the group is meant to be turned down.
  await page.getByRole('checkbox', { name: '田晓东' }).click()
  await told(page, '数学组最多只能推荐2人')
  await expect(page.getByRole('checkbox', { name: '田晓东' })).not.toBeChecked()
  await send(page, '上报', '提交成功')
  await expect(page.getByRole('checkbox')).toHaveCount(0)
  await expect(page.getByRole('button', { name: '上报' })).toBeHidden()

  await tap(page, '外推')
  const named = (name: string) => page.getByRole('checkbox', { name }).check()
  await named('宋玉兰')
  await page.getByPlaceholder('搜索').fill('玉')
  await expect(page.getByRole('checkbox', { name: '韩雪' })).toBeHidden()
  await page.getByPlaceholder('搜索').fill('')
  await named('韩雪')
  await named('田晓东')
  // Here a third person can be ticked and the limit shows up on confirming, while the report above
  // turns down the tick itself.
  await tap(page, '确定')
  await told(page, '最多只能外推2人')
  await page.getByRole('checkbox', { name: '韩雪' }).uncheck()
  await send(page, '确定', '提交成功')
  await tap(page, '结果上报')
  await expect(page.getByText('外', { exact: true })).toHaveCount(2)
  await expect(page.getByText('荐', { exact: true })).toHaveCount(2)
})

test('the school selects among the candidates, and voters vote on them', async ({ enter }) => {
  const page = await enter('teacher', 'annualcheck.html')
  await choose(page, '教学常规考核')
  await tap(page, '全校评选')
  const groups = page.getByRole('radiogroup')
  // `all` does not wait for anything, so the list must be on the screen before it is read.
  await expect(groups.first()).toBeVisible()
  const people = await groups.all()
  for (const group of people) await group.getByRole('radio', { name: '同意', exact: true }).click()
  await tap(page, '提交')
  // Rounds up: with 7 candidates, 4.2 becomes 5. Those from that place on are switched to '不同意',
  // so exactly the limit remains.
  const limit = Math.ceil(people.length * 0.6)
  await told(page, `同意人数不能大于${limit}人`)
  for (const group of people.slice(limit)) await group.getByRole('radio', { name: '不同意' }).click()
  await refuseOnce(page, 'AnnualSchoolCommentOperate', '评选已截止')
  await send(page, '提交', '评选已截止')
  await send(page, '提交', '提交成功')
  await tap(page, '全校评选')
  await told(page, '您已参与全校互评投票')
  await expect(groups.first().getByRole('radio', { name: '同意', exact: true })).toBeChecked()
  await expect(groups.first().getByRole('radio').first()).toBeDisabled()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()

  await enter('section', 'annualcheck.html')
  await choose(page, '教科研工作考核')
  await tap(page, '投票表决')
  await expect(page.getByText('有效投票为7票')).toBeVisible()
  // One of 7 votes is 14.3%. After this user agrees, it is two of 8, which makes 25.0%.
  await expect(page.getByText('14.3%')).toBeVisible()
  for (const group of await groups.all()) await group.getByRole('radio', { name: '同意', exact: true }).click()
  // The votes are stored, but the answer is lost. The screen shows what the service knows.
  await loseAnswerOnce(page, 'AnnualCheckVoteOperate')
  await send(page, '提交', '无法连接到服务器，请检查网络是否连接')
  await expect(page.getByText('有效投票为8票')).toBeVisible()
  await expect(page.getByText('25.0%')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
})

test('the results are published, answered and signed', async ({ enter }) => {
  const page = await enter('teacher', 'annualcheck.html')
  await page.getByRole('tab', { name: '考核公布' }).click()
  await tap(page, '点击查看')
  await tap(page, '不同意')
  await page.getByPlaceholder(/反馈的意见/).fill('名单中缺少体育组')
  const sent = page.waitForRequest(/AddAnnualCheckResult/)
  await send(page, '提交', '提交成功')
  expect((await sent).postDataJSON()).toMatchObject({ ResultType: '1', IsAgree: 'false', Remark: '名单中缺少体育组' })
  await tap(page, '点击查看')
  await expect(page.getByText('龙飞')).toBeVisible()
  // The name also matches '不同意', so this shows that both buttons are gone after the answer.
  await expect(page.getByRole('button', { name: '同意' })).toBeHidden()
  await tap(page, '考核结果')
  await expect(card(page, '唐嘉怡')).toContainText('称职')
  const opinion = page.getByPlaceholder('请输入意见反馈')
  await tap(page, '同意')
  await opinion.fill('感谢大家的支持')
  // After a refusal the dialog is opened again and must still hold the text.
  await refuseOnce(page, 'AddAnnualCheckResult', '请稍后再试')
  await tap(page, '确定')
  await told(page, '请稍后再试')
  await tap(page, '同意')
  await expect(opinion).toHaveValue('感谢大家的支持')
  await tap(page, '确定')
  await told(page, '提交成功')
  await expect(page).toHaveURL(/index$/)

  await enter('leader', 'annualcheck.html')
  await page.getByRole('tab', { name: '进行中' }).click()
  await choose(page, lastYears)
  await tap(page, '评价行政')
  await page.getByRole('checkbox', { name: '高峰' }).click()
  await tap(page, '确定')
  await told(page, '请输入评价信息')
  const comment = page.getByPlaceholder(/优缺点/)
  await comment.fill('后勤保障有力')
  // Each administrator has a comment of their own.
  await tap(page, '关闭')
  await page.getByRole('checkbox', { name: '黄志强' }).click()
  await expect(comment).toHaveValue('')
  await tap(page, '关闭')
  await page.getByRole('checkbox', { name: '高峰' }).click()
  // The comment stays after a refusal, also when the user steps back while it is being sent.
  await refuseOnce(page, 'AnnualCheckAdminCommentOperate', '请稍后再试')
  // Steps back in the browser while the request is held, waits until that has happened, and then
  // hands the request to the handler set before, which refuses it. Playwright asks the latest
  // handler first, so this one must be added second. It stays in place for the second sending too.
  await page.route(/AnnualCheckAdminCommentOperate/, async (route) => {
    await page.evaluate(() => {
      const stepped = new Promise<void>((done) => addEventListener('popstate', () => done(), { once: true }))
      history.back()
      return stepped
    })
    return route.fallback()
  })
  await send(page, '确定', '请稍后再试')
  await expect(comment).toBeVisible()
  await expect(comment).toHaveValue('后勤保障有力')
  await send(page, '确定', '提交成功')
  await expect(page.getByText('已评')).toBeVisible()
  await expect(comment).toBeHidden()

  await tap(page, '返回')
  await tap(page, '终审签字')
  const row = (name: string) => page.getByRole('row', { name })
  for (const [name, level] of [
    ['唐嘉怡', '优秀'],
    ['宋玉兰', '不称职'],
  ] as const) {
    await row(name).getByRole('button').click()
    await chooseOnWheel(page, level)
  }
  await formRow(page, '等级评定').click()
  await chooseOnWheel(page, '优秀')
  await page.getByRole('checkbox', { name: '全选' }).click()
  // The opinion is asked for before the signature, so the two messages come in this order.
  await tap(page, '确定')
  await told(page, '请填写意见')
  await page.getByPlaceholder('请输入意见').fill('同意评定结果')
  await tap(page, '确定')
  await told(page, '请先电子签名')
  const sign = async () => {
    await tap(page, '电子签名')
    // Hovering scrolls the canvas into view and waits until it stands still. The box measured next
    // is then right for the mouse, which works with places in the window.
    await page.locator('canvas').hover()
    const pad = (await page.locator('canvas').boundingBox())!
    await page.mouse.move(pad.x + 40, pad.y + 40)
    await page.mouse.down()
    // Several steps produce moves in between, so that a line is drawn and not just its two ends.
    await page.mouse.move(pad.x + 160, pad.y + 90, { steps: 5 })
    await page.mouse.up()
    await tap(page, '确认签名')
  }
  await sign()
  await refuseOnce(page, 'AnnualSchool/UpLoadImage', '文件过大')
  // The list is loaded again even after the failed upload. That must be over before the next loss
  // is arranged for the same request, or the loss would hit this one.
  const refreshed = page.waitForResponse(/GetAnnualCheckFinalResultList/)
  await send(page, '确定', '上传图片出错，请重新上传')
  await refreshed
  // Without the new list, the old one must not be signed again: it has the old levels.
  await loseOnce(page, 'GetAnnualCheckFinalResultList')
  // Nothing is written or signed again here, so the opinion and the signature must have outlived
  // the failed upload.
  await send(page, '确定', '提交成功')
  await tap(page, '加载失败，点击重试')
  // Levels of people who are still to be signed stay as they were chosen.
  await expect(row('宋玉兰').getByRole('checkbox')).toHaveCount(1)
  await expect(row('宋玉兰')).toContainText('不称职')
  // A signed row has no tick box, but its level can still be corrected: "全选" includes it.
  await expect(row('唐嘉怡').getByRole('checkbox')).toHaveCount(0)
  await expect(row('唐嘉怡')).toContainText('优秀')
  await row('唐嘉怡').getByRole('button').click()
  await chooseOnWheel(page, '基本称职')
  await page.getByRole('checkbox', { name: '全选' }).click()
  await expect(row('唐嘉怡').getByLabel('已选')).toBeVisible()
  await page.getByPlaceholder('请输入意见').fill('更正')
  await sign()
  // The opinion is stored, but the answer is lost. The next one must not replace it unless the user ticks again.
  await loseAnswerOnce(page, 'AnnualCheckFinalResultOperate')
  await send(page, '确定', '无法连接到服务器，请检查网络是否连接')
  await expect(row('宋玉兰').getByRole('checkbox')).toHaveCount(0)
  // The ticks are gone after the lost answer, so a second tap sends nothing until '全选' is ticked
  // again.
  await tap(page, '确定')
  await told(page, '请最少选择一条数据')
  await page.getByRole('checkbox', { name: '全选' }).click()
  await send(page, '确定', '提交成功')
  await expect(row('唐嘉怡')).toContainText('基本称职')

  await enter('teacher', 'annualcheck.html#/mycheck')
  await card(page, lastYears).click()
  await expect(card(page, '唐嘉怡')).toContainText('基本称职')
})

test('a lost connection and an assessment without the user have different texts', async ({ enter }) => {
  const page = await enter('driver', 'annualcheck.html')
  await expect(page.getByText('暂无考核数据')).toBeVisible()
  await page.goto('annualcheck.html#/checkresult?checkMainId=5')
  await expect(page.getByText('您未参与此次年度考核')).toBeVisible()

  await enter('teacher', 'annualcheck.html#/rewardapply?annualCheckId=1')
  await expect(page.getByText('教学比赛获奖')).toBeVisible()
  await page.route(/GetRewardProblemList|GetAnnualCheckDetail/, (route) => route.abort())
  await page.reload()
  await expect(page.getByText('加载失败，点击重试')).toBeVisible()
  // A failed request must not look like a claim that was already made.
  await expect(page.getByText('你已申报完成，无需再申请')).toBeHidden()
  // The pattern must be the same as the one given to `route`, or the requests go on failing.
  await page.unroute(/GetRewardProblemList|GetAnnualCheckDetail/)
  await page.getByText('加载失败，点击重试').click()
  await expect(page.getByText('教学比赛获奖')).toBeVisible()

  // When another assessment is chosen, the stages of the previous one go at once.
  await page.goto('annualcheck.html#/index')
  // Makes sure that the stages were on the screen at all. Otherwise the check that they are hidden
  // would pass without proving anything.
  await expect(page.getByRole('button', { name: '自评打分' })).toBeVisible()
  await page.route(/GetAnnualCheckDetail/, (route) => route.abort())
  await choose(page, '师德师风考核')
  await expect(page.getByText('加载失败，点击重试')).toBeVisible()
  await expect(page.getByRole('button', { name: '自评打分' })).toBeHidden()
})
