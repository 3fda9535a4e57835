/*
 * Drives leave requests, make-up requests for clock-ins and cancellations of leave through the
 * browser, from the form to the approvers and back to the requester's records. Much of it is about
 * the draft: what the form keeps while other screens are open, after a reload, or after a lost
 * request, and when it is dropped. The approvers are proposed by the server for the kind and
 * length of leave, so several tests delay or lose that answer to check that old people are not
 * kept or sent. Failures and waits are set up before the tap that causes the request.
 */
import type { Page } from '@playwright/test'
import { addDays, formatDate } from '../frame/date'
import type { DayRecord } from '../module/attend/service'
import { service as attend } from '../practice/attend'
import { moment } from '../practice/school/core'
import { personByAccount } from '../practice/school/people'
import { expect, loseOnce, refuseOnce, test } from './school'
import { card, chooseOnWheel, formRow, send, tap, told, typeOver } from './steps'

/**
 * The names in a row, in the order shown. Compared with an array, both their number and their
 * order must fit.
 */
const people = (page: Page, label: string) => formRow(page, label).locator('.name')

/**
 * Gives the wheel one text per column. The formatted day is split at its spaces, so 24 December
 * 2025 at 08:00 becomes 2025年, 12月, 24日, 08时 and 00分. The days are counted from today.
 */
async function pickTime(page: Page, label: string, days: number, hour: string, minute: string) {
  await formRow(page, label).click()
  const day = addDays(new Date(), days)
  await chooseOnWheel(page, ...formatDate('y年 m月 d日', day).split(' '), `${hour}时`, `${minute}分`)
}

/** Sets the end first: the start can't be later than the end. */
async function pickTimes(page: Page, days: [number, number], [start, end] = ['08:00', '17:00']) {
  // days and the times both list the start first, although the end is set first. Each time must
  // have the form hh:mm, as split has to give exactly an hour and a minute.
  await pickTime(page, '结束时间', days[1], ...(end!.split(':') as [string, string]))
  await pickTime(page, '开始时间', days[0], ...(start!.split(':') as [string, string]))
}

/** A small picture of one colour. */
const photo = (name: string, colour: string) => ({
  name,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><path fill="${colour}" d="M0 0h8v8H0z"/></svg>`,
  ),
})

test('a leave request is sent and agreed to by two approvers', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/applyFor')
  await expect(people(page, '审批人')).toHaveText(['宋玉兰'])
  // From 08:00 to 09:05 on the next day is 25 hours and 5 minutes. The field shows 25.5, so the
  // five minutes count as half an hour.
  await pickTimes(page, [3, 4], ['08:00', '09:05'])
  await expect(page.getByLabel('请假时长')).toHaveValue('25.5')
  // Leave of more than a day also needs the head of school. The department leader is listed once.
  await expect(people(page, '审批人')).toHaveText(['宋玉兰', '陈国栋'])
  await expect(people(page, '抄送人')).toHaveText(['周敏', '宋玉兰'])

  await page.getByLabel('请假原因').fill('陪家人到外地看病')
  const slots = page.locator('.slot')
  await slots.nth(0).locator('input').setInputFiles(photo('a.svg', 'red'))
  await slots.nth(1).locator('input').setInputFiles(photo('b.svg', 'blue'))
  await expect(slots.locator('img')).toHaveCount(2)

  await page.getByRole('button', { name: '移除周敏' }).click()
  await tap(page, '添加抄送人')
  await page.getByRole('button', { name: '数学组(9)' }).click()
  // The second tap must not go back twice.
  await page.getByRole('button', { name: '田晓东' }).dblclick()
  // The colleague who stayed keeps the first place, and the added one comes last.
  await expect(people(page, '抄送人')).toHaveText(['宋玉兰', '田晓东'])
  // The form must come back scrolled to where it was left, with the button that opened the picker
  // in view.
  await expect(page.getByRole('button', { name: '添加抄送人' })).toBeInViewport()
  await tap(page, '添加审批人')
  await page.getByPlaceholder('搜索').fill('国栋')
  // This colleague is an approver already, so the choice is refused and the list stays at two.
  await card(page, '同事- 校长室').click()
  await told(page, '审核人员已存在')
  await expect(people(page, '审批人')).toHaveText(['宋玉兰', '陈国栋'])
  await expect(page.getByLabel('请假原因')).toHaveValue('陪家人到外地看病')
  await expect(slots.locator('img')).toHaveCount(2)

  // The $ keeps out GetAddAttendanceList, which contains the same letters.
  const sent = page.waitForRequest(/AddAttend$/)
  await send(page, '提交', '提交成功')
  // The keys are flat names with brackets in them, not paths into a list. The \b keeps UpLoad/1
  // from matching UpLoad/10, and the indexes show that the pictures keep the order of their slots.
  expect((await sent).postDataJSON()).toMatchObject({
    'ImgList[0]': expect.stringMatching(/UpLoad\/1\b/),
    'ImgList[1]': expect.stringMatching(/UpLoad\/2\b/),
  })
  await expect(page).toHaveURL(/#\/applyForRecords$/)
  await expect(card(page, '陪家人到外地看病')).toContainText('审核中')
  await expect(card(page, '陪家人到外地看病')).toContainText('宋玉兰')
  // A sent request leaves no draft behind.
  await tap(page, '返回')
  await page.goto('attend.html#/applyFor')
  await expect(page.getByLabel('请假原因')).toHaveValue('')

  // The approvers decide one after the other, and each must find the request waiting for their own
  // decision.
  for (const approver of ['section', 'leader']) {
    await enter(approver, 'attend.html#/auditList')
    await card(page, '陪家人到外地看病').click()
    await expect(page.getByText('等待我审批')).toBeVisible()
    // The digit stands directly between the words, so 2 minutes pass and 12 don't. The range
    // leaves time for a slow run.
    await expect(page.getByRole('listitem').filter({ hasText: '我' })).toContainText(/已等待[0-2]分钟/)
    await tap(page, '同意')
    await page.getByPlaceholder('请输入同意理由').fill('注意安全')
    await send(page, '确认同意', '操作成功')
    await expect(page).toHaveURL(/#\/attendClock$/)
  }
  await enter('teacher2', 'attend.html#/auditList')
  await page.getByRole('tab', { name: '抄送我的' }).click()
  await expect(page.getByRole('checkbox')).toHaveCount(0)
  await card(page, '陪家人到外地看病').click()
  await expect(page.getByText('审核通过')).toHaveCount(3)
  await expect(page.getByRole('button', { name: '同意' })).toHaveCount(0)
  await page.getByRole('button', { name: '查看附件2' }).click()
  // The preview must open at the picture that was tapped, the second of two, and not at the first.
  await expect(page.locator('.van-image-preview')).toContainText('2 / 2')
})

test('requests are decided in a batch, or refused one by one', async ({ enter }) => {
  const page = await enter('section', 'attend.html#/auditList')
  await expect(card(page, '曾淑芬(补卡)')).toContainText('补卡原因：')
  await tap(page, '同意')
  await told(page, '请选择审批数据')
  // The first two requests are ticked. The make-up request stays open, as it is refused on its own
  // further down.
  for (const place of [0, 1]) await page.getByRole('checkbox', { name: '选择' }).nth(place).check()
  // A colleague was faster: the list is loaded again, and the ticks stay.
  await refuseOnce(page, 'AuditAttend', '所选申请已不在您的审批环节，请刷新后重试')
  // Waiting for this answer gives the check of 已选2 its meaning: before the list is loaded again,
  // the old ticks would still be on the screen.
  const reloaded = page.waitForResponse(/GetAddAttendanceList/)
  await send(page, '同意', '所选申请已不在您的审批环节，请刷新后重试')
  await reloaded
  await expect(page.getByText('已选2')).toBeVisible()
  await send(page, '同意', '操作成功')
  await expect(page).toHaveURL(/#\/attendClock$/)

  await page.goto('attend.html#/auditList')
  await expect(card(page, '下午带孩子打疫苗')).toHaveCount(0)
  await card(page, '曾淑芬(补卡)').click()
  await send(page, '拒绝', '拒绝成功')
  await page.goto('attend.html#/auditList')
  await page.getByRole('tab', { name: '我审批的' }).click()
  await expect(card(page, '下午带孩子打疫苗')).toBeVisible()

  await enter('t510', 'attend.html#/cardApplyRecord')
  await card(page, '在校门口维持秩序').click()
  await expect(page.getByText('审核不通过')).toHaveCount(2)
  // After a refusal nobody is waited for any more, so no waiting time may be shown.
  await expect(page.getByText('已等待')).toHaveCount(0)
})

/** Days of last month whose clock-ins have these states. */
function daysWith(account: string, AmStatus: number, PmStatus: number) {
  // Asks the service directly in the test's own process, without a browser. With upOrDown '0' it
  // answers for the month before reportDate. If no day fits, the result is empty and a caller that
  // takes the first day gets undefined.
  const report = attend['AttendAdmin/GetAttendReportList'](
    { reportDate: moment(0), upOrDown: '0' },
    personByAccount(account),
  )
  const { AttendReportInfoList: days } = report as { AttendReportInfoList: DayRecord[] }
  return days
    .filter((day) => day.AmStatus === AmStatus && day.PmStatus === PmStatus)
    .map((day) => formatDate('y-m-d', day.KQStartDate))
}

test('a make-up request for a missing clock-in', async ({ enter, context }) => {
  // State 4 is a clock-in that was not made. 4 and 1 gives a day without the morning one, for
  // which the form shows 08:00; 1 and 4 gives a day without the evening one, for which it shows
  // 17:00.
  const [[day], [otherDay]] = [daysWith('teacher', 4, 1), daysWith('teacher', 1, 4)]
  // Both failures are set on the context before the page is opened, because the form asks for
  // these answers while it loads.
  await loseOnce(context, 'GetAttendRecordDetail')
  await refuseOnce(context, 'GetAttendUserList', '服务繁忙')
  const page = await enter('teacher', `attend.html#/cardApply?curTime=${day}`)
  await page.getByRole('button', { name: '加载失败，点击重试' }).click()
  // An array of one text also requires that there is exactly one such row. A day without both
  // clock-ins has two, as checked at the end of this test.
  await expect(formRow(page, '补卡时间')).toHaveText([`补卡时间${day} 08:00`])
  // Approvers can only be proposed here, so a refused proposal can be repeated.
  await page.getByRole('button', { name: '暂无审批人' }).click()
  await expect(people(page, '审批人')).toHaveText(['宋玉兰'])
  await expect(page.getByText('学科组长')).toHaveCount(2)
  await expect(page.getByRole('button', { name: '添加审批人' })).toHaveCount(0)

  // Going back from the picker without a choice keeps the request.
  await page.getByLabel('缺卡原因').fill('早上带学生晨练')
  await tap(page, '添加抄送人')
  await expect(page.getByPlaceholder('搜索')).toBeVisible()
  await tap(page, '返回')
  await expect(page.getByLabel('缺卡原因')).toHaveValue('早上带学生晨练')
  await expect(people(page, '抄送人')).toHaveText(['周敏', '宋玉兰'])
  // It is kept until it is sent, for this day only.
  await tap(page, '返回')
  await page.goto(`attend.html#/cardApply?curTime=${otherDay}`)
  await expect(formRow(page, '补卡时间')).toHaveText([`补卡时间${otherDay} 17:00`])
  await expect(page.getByLabel('缺卡原因')).toHaveValue('')
  await page.goto(`attend.html#/cardApply?curTime=${day}`)
  await expect(page.getByLabel('缺卡原因')).toHaveValue('早上带学生晨练')
  await tap(page, '提交')
  await told(page, '请上传图片')
  await page.getByLabel('上传照片').nth(1).setInputFiles(photo('a.svg', 'red'))
  await expect(page.locator('.slot img')).toBeVisible()
  await tap(page, '提交')
  await tap(page, '是')
  await expect(card(page, '早上带学生晨练')).toContainText('审核中')

  // A requester who is among the proposed approvers may change them.
  const [both] = daysWith('section', 4, 4)
  await enter('section', `attend.html#/cardApply?curTime=${both}`)
  await expect(formRow(page, '补卡时间')).toHaveCount(2)
  await page.getByRole('button', { name: '移除陈国栋' }).click()
  await tap(page, '添加审批人')
  await page.getByRole('button', { name: '校长室(3)' }).click()
  await page.getByRole('button', { name: '林雅琴' }).click()
  await expect(people(page, '审批人')).toHaveText(['林雅琴'])
})

test('agreed leave is cancelled when a reviewer agrees', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/applyForRecords')
  // A locator holds the page and the text to look for, not a found element. These two can
  // therefore be used again after each change of account.
  const [meeting, seminar] = [card(page, '参加孩子的家长会'), card(page, '赴区教育局参加课程改革研讨会')]
  for (const one of [meeting, seminar]) {
    await one.getByRole('button', { name: '销假' }).click()
    await tap(page, '是')
    await told(page, '提交成功')
    await expect(one).toContainText('销假审核中')
  }
  await expect(card(page, '家中老人住院手术')).not.toContainText('销假')

  await enter('leader', 'attend.html#/destroyList')
  // With as const each pair stays a locator followed by a text. Otherwise decision could be either
  // of the two for TypeScript, and tap would not accept it.
  for (const [one, decision] of [
    [meeting, '同意'],
    [seminar, '不同意'],
  ] as const) {
    // Asked without a tick in both rounds, so the choice of the first round must not linger in the
    // second.
    await tap(page, decision)
    await told(page, '请选择销假数据')
    // The checkbox belongs to the row around the card and not to the card itself.
    await page.locator('.row').filter({ has: one }).getByRole('checkbox').check()
    await send(page, decision, '提交成功')
    await expect(one).toHaveCount(0)
  }
  await tap(page, '销假记录')
  await expect(meeting).toContainText('销假通过')

  await enter('teacher', 'attend.html#/applyForRecords')
  await expect(meeting).toContainText('销假通过')
  await expect(seminar).toContainText('销假不通过')
})

test('a request that was lost on the way is kept and sent again', async ({ enter, context }) => {
  const page = await enter('teacher', 'attend.html#/applyFor')
  await pickTimes(page, [3, 3])
  await page.getByLabel('请假原因').fill('搬家')
  // Only the connection of the browser is cut. The form is already loaded, so the failure concerns
  // the sending.
  await context.setOffline(true)
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await context.setOffline(false)
  await expect(page.getByLabel('请假原因')).toHaveValue('搬家')

  // Sending waits for the people proposed for the new length.
  await page.route(/countTime=30/, async (route) => {
    // Keeps the proposal open while 提交 is tapped. Answered at once, it could hide a form that
    // sends without waiting.
    await new Promise((answer) => setTimeout(answer, 500))
    await route.continue()
  })
  await page.getByLabel('请假时长').fill('30')
  await tap(page, '提交')
  await tap(page, '是')
  await card(page, '搬家').click()
  // Two approvers show that the request went out with the people for 30 hours, not with the single
  // one for a short leave.
  await expect(page.getByRole('listitem').filter({ hasText: '审批中' })).toHaveCount(2)
})

test('the leave form checks its fields and proposes people for kind and length', async ({ enter, context }) => {
  const page = await enter('teacher', 'attend.html#/applyFor')
  const length = page.getByLabel('请假时长')
  // An end that wasn't chosen yet moves with the start.
  await pickTime(page, '开始时间', 1, '08', '00')
  await expect(formRow(page, '结束时间')).toContainText('08:00')
  await formRow(page, '结束时间').click()
  // Without a text the wheel is confirmed as it stands. The end then equals the start, which is
  // refused because it must be later.
  await chooseOnWheel(page)
  await told(page, '结束时间要大于开始时间')
  // The chosen start must survive the reload, as the form keeps its draft outside the page's
  // memory.
  await page.reload()
  await expect(formRow(page, '开始时间')).toContainText(`${formatDate('y-m-d', addDays(new Date(), 1))} 08:00`)
  await tap(page, '提交')
  await told(page, '开始时间不能大于结束时间')
  await pickTime(page, '结束时间', 2, '17', '00')
  await pickTime(page, '开始时间', 3, '08', '00')
  // Day 3 lies after the end on day 2, so that choice was dropped and the start is still tomorrow.
  await expect(formRow(page, '开始时间')).toContainText(formatDate('y-m-d', addDays(new Date(), 1)))
  await pickTime(page, '开始时间', 2, '08', '00')
  await pickTime(page, '结束时间', 2, '08', '00')
  await told(page, '结束时间要大于开始时间')
  // An end equal to the start was refused, so the earlier 17:00 must still stand.
  await expect(formRow(page, '结束时间')).toContainText('17:00')

  await typeOver(length, '1')
  // The user comes back from another window.
  await length.dispatchEvent('focusin')
  // If the renewed focus selected the text again, the 5 would replace the 1 and the field would
  // hold 5 instead of 15.
  await length.press('5')
  await expect(length).toHaveValue('15')
  // The last digit of a typed number can be corrected.
  await length.blur()
  await length.tap()
  // 2 is the place behind both digits of 15. Backspace then leaves 1, and typing 6 gives 16. With
  // the whole text selected, the start would be 0 and Backspace would empty the field.
  await expect.poll(() => length.evaluate((input: HTMLInputElement) => input.selectionStart)).toBe(2)
  await length.press('Backspace')
  await length.press('6')
  await expect(length).toHaveValue('16')
  await length.fill('')
  await length.blur()
  await told(page, '请输入请假时长')
  await length.fill('-2')
  await tap(page, '提交')
  await told(page, '时长不能小于等于0')
  // The end sets the length, so it also removes the mark.
  const marked = page.locator('[data-missing]')
  await expect(marked).toContainText('请假时长')
  await pickTime(page, '结束时间', 2, '18', '00')
  await expect(marked).toHaveCount(0)

  // When the proposal is lost, the people for the old length are gone.
  await context.setOffline(true)
  await length.fill('30')
  // Leaving the field is what asks for the people for the new length.
  await length.blur()
  await expect(people(page, '审批人')).toHaveCount(0)
  await tap(page, '提交')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  // Without approvers the form must stop at the message and not go on to ask for a confirmation.
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await context.setOffline(false)
  await page.getByRole('button', { name: '加载失败，点击重试' }).click()
  await expect(people(page, '审批人')).toHaveText(['宋玉兰', '陈国栋'])
  await length.fill('2')
  await length.blur()
  // A date that is confirmed unchanged doesn't change the length.
  await formRow(page, '结束时间').click()
  await chooseOnWheel(page)
  // The length is checked once the wheel has closed. The times lie ten hours apart, so a new
  // calculation would replace the 2.
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(length).toHaveValue('2')

  // A late answer to an older proposal changes nothing.
  await page.route(/attendType=2&/, async (route) => {
    // Holds back the proposal for the first kind, so that the one for the second kind is answered
    // before it.
    await new Promise((answer) => setTimeout(answer, 500))
    await route.continue()
  })
  const late = page.waitForResponse(/attendType=2&.*attendFlag=1/)
  for (const kind of ['婚假', '病假']) {
    await formRow(page, '请假类型').click()
    await chooseOnWheel(page, kind)
  }
  // The people are checked after the late answer has arrived; earlier, it would not yet have had a
  // chance to replace them.
  await late
  await expect(people(page, '审批人')).toHaveText(['宋玉兰'])

  // Nobody is proposed as approver for this account, so the form itself has to ask for one.
  await enter('t509', 'attend.html#/applyFor')
  await pickTimes(page, [2, 2])
  await tap(page, '提交')
  await told(page, '请选择审核人员')
})

test('a leave request is kept while other screens are open, after a page reload and after it was left', async ({
  enter,
}) => {
  // Starts one screen before the form, so that going back from the form has somewhere to lead.
  const page = await enter('teacher', 'attend.html')
  const reason = page.getByLabel('请假原因')
  await page.getByRole('link', { name: '请假' }).click()
  await pickTime(page, '结束时间', 1, '08', '00')
  await reason.fill('搬家')
  await page.getByLabel('上传照片').first().setInputFiles(photo('a.svg', 'red'))
  const pictures = page.locator('.slot img')
  await expect(pictures).toBeVisible()
  await tap(page, '请假记录')
  await expect(card(page, '参加孩子的家长会')).toBeVisible()
  await tap(page, '返回')
  await expect(reason).toHaveValue('搬家')
  await expect(pictures).toBeVisible()

  // A phone that is short of memory loads the page again.
  const search = page.getByPlaceholder('搜索')
  await tap(page, '添加审批人')
  await expect(search).toBeVisible()
  await page.reload()
  // The choice is made on the reloaded picker. The text, the people and the picture must therefore
  // come back from something that outlives the page's memory.
  await search.fill('韩雪')
  await card(page, '韩雪').click()
  await expect(reason).toHaveValue('搬家')
  await expect(page.getByRole('button', { name: '移除韩雪' })).toBeVisible()
  // Once as approver and once among the people who get a copy: adding 韩雪 must not push out those
  // proposed.
  await expect(page.getByRole('button', { name: '移除宋玉兰' })).toHaveCount(2)
  await expect(pictures).toBeVisible()

  await page.route(/countTime=30/, async (route) => {
    await new Promise((answer) => setTimeout(answer, 500))
    await route.continue()
  })
  const answered = page.waitForResponse(/countTime=30/)
  await page.getByLabel('请假时长').fill('30')
  await tap(page, '提交')
  // The phone's back button ends the wait, and nothing opens after it.
  await page.goBack()
  await answered
  // That something does not open can't be waited for. This gives a wrongly continued sending the
  // time to show its dialog.
  await page.waitForTimeout(100)
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(reason).toHaveValue('搬家')
  await page.goBack()
  // It is kept until it is sent, except for its photos, which can't be removed from the form.
  await page.getByRole('link', { name: '请假' }).click()
  await expect(reason).toHaveValue('搬家')
  await expect(pictures).toHaveCount(0)

  // After a lost answer the photos stay too, while the user looks whether the request was stored.
  await page.getByLabel('上传照片').first().setInputFiles(photo('a.svg', 'red'))
  await expect(pictures).toBeVisible()
  await loseOnce(page, 'AddAttend')
  await send(page, '提交', /无法连接/)
  await tap(page, '返回')
  await page.getByRole('link', { name: '请假' }).click()
  await expect(pictures).toBeVisible()
})
