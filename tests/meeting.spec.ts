import type { Page } from '@playwright/test'
import { moment } from '../practice/core'
import { personByAccount } from '../practice/people'
import { bookings } from '../practice/venues'
import { expect, test } from './school'
import { chooseOnWheel } from './wheel'

const formRow = (page: Page, label: string) => page.locator('.van-cell').filter({ hasText: label })

async function chooseTime(page: Page, start: string, end: string) {
  await formRow(page, '会议时间').click()
  await chooseOnWheel(page, ...start.split(':'), '-', ...end.split(':'))
}

/** On the person picker: ticks a department and returns to the form. */
async function addMembers(page: Page, department: string) {
  await page.getByRole('button', { name: '添加会议参与人' }).click()
  await page.getByRole('checkbox', { name: department }).click()
  await page.getByRole('button', { name: '确定' }).click()
}

test('a meeting is called where a room is booked for it', async ({ enter }) => {
  const page = await enter('admin', 'meeting.html#/initMeeting')
  const place = formRow(page, '会议地点')
  const told = page.getByRole('alert')
  await place.click()
  await expect(told).toHaveText('请先选择会议时间')
  await chooseTime(page, '19:00', '20:30')
  await expect(place).toContainText('该时间段内没有预约的场馆')
  await place.click()
  await expect(told).toHaveText('该时间段暂无预约场馆,请先预约')

  // Booking is a page and a story of its own.
  await page.route(/venuebook\.html/, (route) => route.fulfill({ body: '' }))
  await page.getByRole('button', { name: '点击预约场馆' }).click()
  await page.waitForURL(/venuebook\.html#\/subscribe\?frm=meeting$/)
  const { UserId } = personByAccount('admin')
  bookings().push({ UserId, venueId: 2, start: moment(0, '18:00'), end: moment(0, '21:00') })
  await page.goto('meeting.html#/initMeeting')

  await page.getByPlaceholder('会议主题').fill('家长学校筹备会')
  await chooseTime(page, '19:00', '20:30')
  await place.click()
  await chooseOnWheel(page, '第二会议室（行政楼三楼）')
  await formRow(page, '主持人').click()
  await chooseOnWheel(page, '周敏')
  await formRow(page, '会议属性').click()
  await chooseOnWheel(page, '家长工作会')
  await page.getByPlaceholder('会议内容').fill('请带笔记本')
  await addMembers(page, '德育处')
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(told).toHaveText('提交成功')
  const record = page.getByRole('article').filter({ hasText: '家长学校筹备会' })
  await expect(record).toContainText('第二会议室（行政楼三楼）')
})

test('a room booked for one time is never taken for another', async ({ enter }) => {
  const page = await enter('admin', 'meeting.html#/initMeeting')
  const place = formRow(page, '会议地点')
  await page.getByPlaceholder('会议主题').fill('行政例会')
  await chooseTime(page, '10:00', '11:00')
  await place.click()
  await chooseOnWheel(page, '第一会议室（行政楼三楼）')
  await addMembers(page, '校长室')
  await expect(place).toContainText('第一会议室（行政楼三楼）')

  await chooseTime(page, '19:00', '20:00')
  await addMembers(page, '教务处')
  await expect(place).toContainText('该时间段内没有预约的场馆')
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page.getByRole('alert')).toHaveText('请选择会议场馆')

  // The rooms of the morning arrive after the user has turned to the evening.
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.route(/GetMyPlaceListByDate.*10%3A00/, (route) => held.then(() => route.continue()))
  await chooseTime(page, '10:00', '11:00')
  await expect(place).toContainText('请选择会议场地')
  await chooseTime(page, '19:00', '20:00')
  await expect(place).toContainText('该时间段内没有预约的场馆')
  const late = page.waitForResponse(/GetMyPlaceListByDate.*10%3A00/)
  release()
  await (await late).finished()
  await expect(place).toContainText('该时间段内没有预约的场馆')
})

test('a ninth tile stands on a second slide', async ({ enter }) => {
  const page = await enter('leader', 'meeting.html')
  const ninth = page.getByRole('button', { name: '发表意见' })
  await expect(page.getByRole('button', { name: '发表感想' })).toBeInViewport()
  await expect(ninth).not.toBeInViewport()
  await ninth.click()
  await expect(page.getByRole('heading', { name: '发表意见' })).toBeVisible()
})

test.describe('a member answers a meeting', () => {
  const name = '期末复习与考务安排'
  const detail = 'meeting.html#/meetingDetail?id=599'

  test('by asking for leave, with a reason', async ({ enter }) => {
    const page = await enter('teacher', 'meeting.html#/meetingNotice')
    const notice = page.getByRole('article').filter({ hasText: name })
    await notice.getByText('查看详情').click()
    const leave = page.getByRole('button', { name: '请假' })
    await leave.click()
    await page.getByRole('button', { name: '取消' }).click()
    await leave.click()
    await page.getByPlaceholder('请输入请假原因').fill('外出听课')
    const sent = page.waitForRequest('**/MeetingCommon/Reply')
    await page.getByRole('button', { name: '确定' }).click()
    expect((await sent).postDataJSON()).toMatchObject({ MeetingId: '599', Status: 3, Remark: '外出听课' })
    await expect(page.getByText('提交成功')).toBeVisible()
    await expect(notice).toContainText('请假')

    await notice.getByText('查看详情').click()
    await expect(page.getByText('会议地点：')).toBeVisible()
    await expect(leave).toBeHidden()
  })

  test('and answers again when refused', async ({ enter, page }) => {
    const refusal = { IsPass: false, Desc: '会议已开始' }
    await page.route('**/MeetingCommon/Reply', (route) => route.fulfill({ json: refusal }), { times: 1 })
    await enter('teacher', detail)
    const accept = async () => {
      await page.getByRole('button', { name: '参加' }).click()
      await page.getByRole('button', { name: '是' }).click()
    }
    await accept()
    await expect(page.getByText('会议已开始')).toBeVisible()
    await accept()
    await expect(page.getByRole('article').filter({ hasText: name })).toContainText('参加')
  })
})
