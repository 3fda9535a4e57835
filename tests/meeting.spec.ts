/*
 * Walks through the meeting screens in several roles: booking a room, calling a meeting, answering
 * it, recording attendance, giving opinions and reading statistics. The helpers operate the forms
 * as a user would, through wheels and pickers. Later steps often rely on what earlier ones stored,
 * for instance when a manager reads what a teacher has just sent. Where answers could overtake
 * each other, a test holds one back and releases it after a newer choice is on the screen.
 */
import type { Page } from '@playwright/test'
import { addDays, formatDate } from '../frame/date'
import { expect, loseOnce, refuseOnce, test } from './school'
import { button, card, chooseOnWheel, formRow, send, tap, told } from './steps'

async function chooseTime(page: Page, start: string, end: string) {
  await formRow(page, '会议时间').click()
  // The wheel gets one value per column: '10:00' and '11:00' become 10, 00, -, 11, 00.
  await chooseOnWheel(page, ...start.split(':'), '-', ...end.split(':'))
}

/** On the person picker: ticks a department and returns to the form. */
async function addMembers(page: Page, department: string) {
  await tap(page, '添加会议参与人')
  await page.getByRole('checkbox', { name: department }).click()
  await tap(page, '确定')
}

test('a manager books a room on the way and calls a meeting in it', async ({ enter }) => {
  const page = await enter('admin', 'meeting.html#/index')
  const place = formRow(page, '会议地点')
  await tap(page, '发起会议')
  await place.click()
  // Rooms depend on the time, so the place cannot be chosen first.
  await told(page, '请先选择会议时间')
  await formRow(page, '会议日期').click()
  // Split into parts because each column of the date wheel is set on its own.
  const [year, month, day] = formatDate('y-m-d', addDays(new Date(), 2)).split('-')
  await chooseOnWheel(page, `${year}年`, `${month}月`, `${day}日`)
  await chooseTime(page, '13:30', '14:30')
  await expect(place).toContainText('该时间段内没有预约的场馆')
  await place.click()
  await told(page, '该时间段暂无预约场馆,请先预约')
  await page.getByPlaceholder('会议主题').fill('家长学校筹备会')
  // Leaving the form and coming back must not lose what was typed, even before the booking starts.
  await tap(page, '返回')
  await tap(page, '发起会议')
  await expect(page.getByPlaceholder('会议主题')).toHaveValue('家长学校筹备会')

  await tap(page, /点击预约场馆/)
  // The third day offered, to match the form's date two days ahead. On another day the booking
  // would not count for this meeting.
  await page.getByRole('button', { name: /^星期/ }).nth(2).click()
  const venue = page.locator('section', { hasText: '录播教室' })
  await venue.getByRole('button').first().click()
  // The booked slot from 13:00 to 15:00 covers the meeting from 13:30 to 14:30, so the room is
  // offered in the form afterwards.
  await venue.getByRole('checkbox', { name: '13:00-15:00' }).click()
  await tap(page, /^申请/)
  await formRow(page, '申请事由').click()
  await chooseOnWheel(page, '会议')
  await page.getByRole('textbox', { name: '申请原因' }).fill('家长学校')
  await send(page, '提交', '提交成功')

  // The form is as it was left.
  await expect(page.getByPlaceholder('会议主题')).toHaveValue('家长学校筹备会')
  await place.click()
  await chooseOnWheel(page, '录播教室')
  await formRow(page, '主持人').click()
  await chooseOnWheel(page, '周敏')
  await formRow(page, '会议属性').click()
  await chooseOnWheel(page, '家长工作会')
  await page.getByPlaceholder('会议内容').fill('请带笔记本')
  // A picker has a button of the same name until it has closed.
  await expect(page.getByRole('dialog')).toBeHidden()
  await tap(page, '确认')
  await told(page, '请选择参会人员')
  // Besides the message, the row that lacks a value is marked.
  await expect(formRow(page, '会议参与人')).toHaveAttribute('data-missing')
  await addMembers(page, '德育处')
  await send(page, '确认', '提交成功')
  await expect(card(page, '家长学校筹备会')).toContainText('录播教室')
  // The way back skips the screens of the booking.
  await tap(page, '返回')
  await expect(button(page, '发起会议')).toBeVisible()
})

test('a room booked for one time is never taken for another', async ({ enter }) => {
  const page = await enter('admin', 'meeting.html#/initMeeting')
  const place = formRow(page, '会议地点')
  await page.getByPlaceholder('会议主题').fill('行政例会')
  await chooseTime(page, '10:00', '11:00')
  await place.click()
  await chooseOnWheel(page, '第一会议室（行政楼三楼）')
  await addMembers(page, '校长室')
  // The trip to the person picker must not lose the room while the time is unchanged.
  await expect(place).toContainText('第一会议室（行政楼三楼）')

  await chooseTime(page, '19:00', '20:00')
  // A second trip to the picker, now after the change of time: coming back must not restore the
  // room of the morning.
  await addMembers(page, '教务处')
  await expect(place).toContainText('该时间段内没有预约的场馆')
  await tap(page, '确认')
  await told(page, '请选择会议场馆')

  // The rooms of the morning arrive after the user has turned to the evening.
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  // Holds back only requests for 10:00, whose colon is encoded as %3A in the address. Those for
  // the evening pass.
  await page.route(/GetMyPlaceListByDate.*10%3A00/, (route) => held.then(() => route.continue()))
  await chooseTime(page, '10:00', '11:00')
  await expect(place).toContainText('请选择会议场地')
  await chooseTime(page, '19:00', '20:00')
  await expect(place).toContainText('该时间段内没有预约的场馆')
  // Starts to listen before the release, or the answer could slip through unnoticed.
  const late = page.waitForResponse(/GetMyPlaceListByDate.*10%3A00/)
  release()
  // Waits for the whole body, since the headers alone give the page nothing to show.
  await (await late).finished()
  await expect(place).toContainText('该时间段内没有预约的场馆')
})

test('a form that was begun on an earlier day is for today, without the room of that day', async ({ enter }) => {
  const page = await enter('admin', 'meeting.html#/initMeeting')
  const place = formRow(page, '会议地点')
  await chooseTime(page, '10:00', '11:00')
  await place.click()
  await chooseOnWheel(page, '第一会议室（行政楼三楼）')
  const tomorrow = addDays(new Date(), 1)
  // Moves the clock of the page, not that of the test, so `tomorrow` is worked out beforehand and
  // serves for the comparison too.
  await page.clock.setSystemTime(tomorrow)
  await page.reload()
  await expect(formRow(page, '会议日期')).toContainText(formatDate('y/m/d', tomorrow))
  // The time is kept from the day before. Just the date moves on, and the room, booked for the old
  // date, is dropped.
  await expect(formRow(page, '会议时间')).toContainText('10:00-11:00')
  await expect(place).not.toContainText('第一会议室')
})

test('a ninth tile stands on a second slide', async ({ enter }) => {
  const page = await enter('leader', 'meeting.html')
  const ninth = button(page, '发表意见')
  await expect(button(page, '发表感想')).toBeInViewport()
  await expect(ninth).not.toBeInViewport()
  // The click brings the tile into view by itself, so no swipe is needed.
  await ninth.click()
  await expect(page.getByRole('heading', { name: '发表意见' })).toBeVisible()
})

test.describe('a member answers a meeting', () => {
  const name = '学业质量监测考务安排'
  const detail = 'meeting.html#/meetingDetail?id=599'

  test('by asking for leave, with a reason', async ({ enter }) => {
    const page = await enter('teacher', 'meeting.html#/meetingNotice')
    const notice = card(page, name)
    await notice.getByText('查看详情').click()
    const leave = button(page, '请假')
    await leave.click()
    // Cancelling must leave the button usable for the next try.
    await tap(page, '取消')
    await leave.click()
    const reason = page.getByPlaceholder('请输入请假原因')
    await reason.fill('外出听课')
    await loseOnce(page, 'MeetingCommon/Reply')
    await tap(page, '确定')
    await told(page, '无法连接到服务器，请检查网络是否连接')
    await leave.click()
    // The answer to the first try was lost, so the reason must still be there and not have to be
    // typed again.
    await expect(reason).toHaveValue('外出听课')
    // Set up before the tap, because the request could be gone before a later wait begins.
    const sent = page.waitForRequest('**/MeetingCommon/Reply')
    await tap(page, '确定')
    expect((await sent).postDataJSON()).toMatchObject({ MeetingId: '599', Status: 3, Remark: '外出听课' })
    await expect(page.getByText('提交成功')).toBeVisible()
    await expect(notice).toContainText('请假')

    await notice.getByText('查看详情').click()
    await expect(page.getByText('会议地点：')).toBeVisible()
    // Once answered, the meeting no longer offers to ask for leave.
    await expect(leave).toBeHidden()
  })

  test('and answers again when refused', async ({ enter, page }) => {
    // Prepared before the screen opens, so the first reply is certain to meet the refusal.
    await refuseOnce(page, 'MeetingCommon/Reply', '会议已开始')
    await enter('teacher', detail)
    const accept = async () => {
      await tap(page, '参加')
      await tap(page, '是')
    }
    await accept()
    await expect(page.getByText('会议已开始')).toBeVisible()
    // Works only if the refusal has left the button in place.
    await accept()
    await expect(card(page, name)).toContainText('参加')
  })
})

test('attendance of a meeting knows those who came late, and leaves those on leave alone', async ({ enter }) => {
  const page = await enter('admin', 'meeting.html#/teacherAttend')
  const people = page.getByRole('checkbox')
  await expect(people.filter({ hasText: '唐嘉怡' })).toBeVisible()
  await expect(people.filter({ hasText: '全选' })).toBeHidden()
  await page.getByRole('tab', { name: '迟到人员' }).click()
  await people.filter({ hasText: '唐嘉怡' }).click()
  await tap(page, '提交')
  await tap(page, '是')
  await expect(people.filter({ hasText: '唐嘉怡' })).toContainText('已记录')

  await page.goto('meeting.html#/attendance')
  const group = (name: string) => page.locator('section').filter({ hasText: name }).getByRole('listitem')
  await expect(group('迟到人员')).toContainText(['唐嘉怡'])
  await expect(group('请假人员')).not.toHaveCount(0)
  // Takes the name from the screen, so the test does not depend on who is on leave.
  const away = await group('请假人员').first().locator('.name').textContent()
  await page.goto('meeting.html#/teacherAttend')
  await expect(people.filter({ hasText: '唐嘉怡' })).toBeHidden()
  // People have to be listed before the next check, as an empty list would hide everyone.
  await expect(people).not.toHaveCount(0)
  await expect(people.filter({ hasText: away! })).toBeHidden()
})

test('an opinion needs a meeting to be about', async ({ enter }) => {
  const page = await enter('teacher', 'meeting.html#/manifester?flag=2')
  await expect(page.getByRole('heading', { name: '发表意见' })).toBeVisible()
  await page.getByRole('textbox').fill('话筒有杂音')
  await send(page, '提交', '提交成功')
  await enter('admin', 'meeting.html#/meetingFeedback?id=600')
  await page.getByRole('tab', { name: '意见建议' }).click()
  // The teacher picked no meeting by hand, yet the opinion belongs to one.
  await expect(card(page, '话筒有杂音')).toContainText('校运动会筹备会')

  // From here on the page is told that there are no meetings, so an opinion has nothing to refer
  // to and must be refused.
  await page.route(/GetMeetingInfoList/, (route) => route.fulfill({ json: { IsPass: true, ReturnList: [] } }))
  await enter('teacher', 'meeting.html#/manifester?flag=1')
  await tap(page, '暂无')
  await told(page, '暂无数据')
  await tap(page, '提交')
  await told(page, '请选择会议主题')
})

test('meetings are counted by month and type, up to the present', async ({ enter }) => {
  const asked: string[] = []
  const year = new Date().getFullYear()
  const month = new Date().getMonth() + 1
  const page = await enter('admin', 'meeting.html')
  // Registered after the page has opened, so requests of the start screen are mostly left out.
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url())
    // Each entry reads "type start end". The statistics have no type, so their entries begin with
    // a space.
    if (/GetMeetingStatistics|GetMeetingListByDate/.test(pathname))
      asked.push(`${searchParams.get('typeId') ?? ''} ${searchParams.get('startDate')} ${searchParams.get('endDate')}`)
  })
  await tap(page, '会议统计')
  // Each try takes the newest entry off the list and compares it. By default the span begins and
  // ends with the current month.
  await expect.poll(() => asked.pop()).toBe(` ${year}/${month}/1 ${year}/${month}/1`)

  const span = formRow(page, '会议时间')
  await span.click()
  // December of this year lies after December 2019, so the span is refused. The wheel stays open,
  // and the next choice needs no new tap.
  await chooseOnWheel(page, String(year), '12', '-', '2019', '12')
  await told(page, '开始时间不能大于结束时间')

  // The answer for the first choice comes after that for the second.
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.route(/startDate=2016/, async (route) => {
    // The first span waits here, while the second, from 2020 on, is answered normally.
    await held
    await route.fulfill({
      json: { IsPass: true, ReturnList: [{ Id: 9, MeetingTypeName: '旧会', MeetingTypeCount: 1 }] },
    })
  })
  await chooseOnWheel(page, '2016', '01', '-', '2016', '02')
  await span.click()
  await chooseOnWheel(page, '2020', '01', '-', String(year), String(month).padStart(2, '0'))
  await expect(formRow(page, '行政例会')).toContainText('1')
  const late = page.waitForResponse(/startDate=2016/)
  release()
  await (await late).finished()
  // The late answer must not replace the newer counts on the screen.
  await expect(page.getByText('旧会')).toBeHidden()

  // The wheel gives months with two digits, while the span set at the start had none added. The
  // day is a plain 1 in both.
  const dates = `2020/01/1 ${year}/${String(month).padStart(2, '0')}/1`
  await formRow(page, '行政例会').click()
  await expect(page.getByText('本周行政例会')).toBeVisible()
  // No polling needed: the meetings are on the screen, so their request has been recorded.
  expect(asked.pop()).toBe(`1 ${dates}`)
  await tap(page, '行政例会')
  await chooseOnWheel(page, '安全工作会')
  await expect(page.getByText('消防演练方案讨论')).toBeVisible()
  await expect(page.getByText('本周行政例会')).toBeHidden()
  // Changing the type keeps the chosen span, so just the first part of the entry differs.
  expect(asked.pop()).toBe(`5 ${dates}`)
  await page.getByText('消防演练方案讨论').click()
  await expect(page).toHaveURL(/meetingDetail\?id=\d+$/)
})
