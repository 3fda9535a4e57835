/*
 * Books rooms in a browser: picking slots, writing the application, following it in the records
 * and, for logistics staff, answering it. The path runs from the days and slots to the application
 * form and on to the records, and the tests move back and forth on it to check what is kept and
 * what is dropped. One test adds a rival booking straight to the practice data, and another cuts
 * off an answer. When the booking was started from a meeting, the path ends at the meeting form
 * instead.
 */
import type { Page } from '@playwright/test'
import { moment } from '../practice/school/core'
import { bookings, venues } from '../practice/school/rooms'
import { expect, loseOnce, test } from './school'
import { button, card, chooseOnWheel, send, tap, told } from './steps'

const venue = (page: Page, name: string) => page.locator('section', { hasText: name })

/**
 * Needs the application form to be open and stops after the confirmation without looking at the
 * result, because its callers expect different outcomes: a record, a refusal, a lost answer or the
 * meeting form.
 */
async function writeApplication(page: Page, use: string) {
  await page.locator('.van-cell', { hasText: '申请事由' }).click()
  await chooseOnWheel(page, use)
  await page.getByRole('textbox', { name: '申请原因' }).fill('试讲')
  await tap(page, '提交')
  await tap(page, '是')
}

test('a teacher books slots of one venue and cancels the booking', async ({ enter, page }) => {
  await enter('teacher', 'venuebook.html')
  await tap(page, '场馆预约')
  const day = page.getByRole('button', { name: /^星期/ }).nth(2)
  const today = await day.innerText()
  await tap(page, '下几天')
  // This waits until the days have moved on; the date read next would otherwise still be the old
  // one.
  await expect(day).not.toHaveText(today)
  // The last five characters are month and day. The details write them with a dot, so 03-08
  // becomes 03.08.
  const date = (await day.innerText()).slice(-5).replace('-', '.')
  await day.click()
  await venue(page, '录播教室').getByRole('button').first().click()
  const slots = venue(page, '录播教室').getByRole('checkbox')
  await slots.nth(0).click()
  await slots.nth(1).click()
  await venue(page, '第二会议室').getByRole('button').first().click()
  await venue(page, '第二会议室').getByRole('checkbox').nth(0).click()
  await told(page, '不能选择不同场馆')
  // The refused slot of the other room must leave the two picked ones untouched.
  await expect(venue(page, '录播教室').getByRole('button').first()).toContainText('已选2')

  await page.reload()
  await expect(day).toHaveAttribute('aria-pressed', 'true')
  await page.getByRole('button', { name: '申请(2)' }).click()
  const headline = page.getByRole('heading', { level: 2 })
  await expect(headline).toHaveText(/^录播教室\s+\d+月\d+日 08:00-10:00\s+\d+月\d+日 10:00-12:00$/)
  // It belongs to these slots, not to those of another choice.
  await page.goBack()
  // A third slot makes the choice differ from the one the form was opened for, so going forward
  // shows the form without its headline.
  await venue(page, '录播教室').getByRole('checkbox').nth(2).click()
  await page.goForward()
  await expect(page.getByText('申请事由')).toBeVisible()
  await expect(headline).toHaveCount(0)
  await page.goBack()
  // A second click takes the third slot out again, which brings the count back to 2.
  await venue(page, '录播教室').getByRole('checkbox').nth(2).click()
  await page.getByRole('button', { name: '申请(2)' }).click()
  await tap(page, '提交')
  await told(page, '请选择用途')
  await writeApplication(page, '校本教研')
  const record = page.getByRole('article').first()
  await expect(record).toContainText('已申请')
  await record.click()
  await expect(page.getByRole('heading', { name: '预约详情' })).toBeVisible()
  await expect(page.getByRole('article')).toContainText('录播教室')
  await expect(page.getByRole('article')).toContainText(date)
  await expect(page.getByRole('article')).toContainText('08:00-10:00 10:00-12:00')
  await tap(page, '返回')
  await record.getByRole('button', { name: '取消预约' }).click()
  await tap(page, '是')
  await expect(record).toContainText('已取消')
  // The arrow opens the home screen, not the booking that is done.
  await tap(page, '返回')
  await expect(button(page, '场馆预约')).toBeVisible()
})

test('a slot that somebody else has booked in the meantime is no longer picked', async ({ enter, page }) => {
  await loseOnce(page, 'GetWithinWeekDateList')
  await enter('teacher', 'venuebook.html#/subscribe')
  await tap(page, '加载失败，点击重试')
  // The second day is tomorrow, the same day as `moment(1, …)` in the rival booking below.
  await page.getByRole('button', { name: /^星期/ }).nth(1).click()
  await venue(page, '录播教室').getByRole('button').first().click()
  for (const span of ['08:00-10:00', '13:00-15:00']) await page.getByRole('checkbox', { name: span }).click()
  await page.getByRole('button', { name: '申请(2)' }).click()
  const { Id } = venues.find(({ name }) => name === '录播教室')!
  // The slot is taken after it was picked, so the page can't know of it before the application is
  // sent.
  bookings().push({ UserId: '', venueId: Id, start: moment(1, '08:00'), end: moment(1, '10:00') })
  await writeApplication(page, '会议')
  await told(page, '该时间段已被预约')
  await tap(page, '返回')
  // The taken slot from 08:00 has dropped out and the one from 13:00 is left, hence 1 instead of
  // 2.
  await page.getByRole('button', { name: '申请(1)' }).click()
  await expect(page.getByRole('textbox', { name: '申请原因' })).toHaveText('试讲')
  // Use and reason are not entered again, so the form must have kept both.
  await send(page, '提交', '提交成功')
})

test('when the answer to a booking was lost, the next try leads to the records and not to a second booking', async ({
  enter,
  page,
}) => {
  await enter('teacher', 'venuebook.html#/subscribe')
  await page.getByRole('button', { name: /^星期/ }).nth(1).click()
  await venue(page, '录播教室').getByRole('button').first().click()
  await page.getByRole('checkbox', { name: '13:00-15:00' }).click()
  await page.getByRole('button', { name: '申请(1)' }).click()
  // `fetch` lets the request reach the practice school, and `abort` then withholds the answer. The
  // booking exists while the page sees a failure. `times: 1` lets the second try through.
  await page.route('**/ApplyPlace', (route) => route.fetch().then(() => route.abort()), { times: 1 })
  await writeApplication(page, '会议')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await tap(page, '提交')
  await expect(page.getByRole('alertdialog')).toContainText('上次提交没有收到回复，可能已经成功')
  await tap(page, '是')
  // The slot is refused because the first try took it. The page then opens the records, where that
  // booking stands.
  await told(page, '该时间段已被预约')
  await expect(page.getByRole('article').first()).toContainText('试讲')
  await tap(page, '返回')
  await expect(page.getByRole('textbox', { name: '申请原因' })).toHaveText('试讲')
})

test('an application without picked slots opens the slots instead', async ({ enter, page }) => {
  await enter('teacher', 'venuebook.html#/applyfor?applyUseTime=2027/01/04&frm=meeting')
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('场馆预约')
  // The way back to the meeting must survive the redirect, so `frm` is carried along.
  expect(page.url()).toContain('#/subscribe?frm=meeting')
})

test('logistics staff reply to one application and refuse another', async ({ enter, page }) => {
  await enter('logistics', 'venuebook.html')
  await tap(page, '消息通知')
  await card(page, '唐嘉怡').getByRole('button', { name: '回复' }).click()
  await page.getByPlaceholder('请输入回复内容').fill('设备已调好')
  await tap(page, '发送')
  await expect(card(page, '唐嘉怡')).toContainText('设备已调好')
  await card(page, '宋玉兰').getByRole('button', { name: '拒绝' }).click()
  await tap(page, '是')
  await expect(card(page, '宋玉兰')).toContainText('已拒绝')

  await enter('logistics', 'venuebook.html')
  await expect(button(page, '消息通知')).toBeVisible()
})

test('booking a room for a meeting leads back to the meeting form', async ({ enter, page }) => {
  // The index is opened first so that it lies in the history; the last step of the test goes back
  // to it.
  await enter('admin', 'meeting.html#/index')
  await page.goto('/meeting.html#/initMeeting')
  await page.getByRole('textbox').first().fill('期末考务会')
  await page.getByText('预约场馆').click()
  await tap(page, '取消')
  await expect(page.getByRole('textbox').first()).toHaveValue('期末考务会')
  await page.getByText('预约场馆').click()
  await page.getByRole('button', { name: /^星期/ }).nth(1).click()
  await venue(page, '录播教室').getByRole('button').first().click()
  await venue(page, '录播教室').getByRole('checkbox', { name: '13:00-15:00' }).click()
  await page.getByRole('button', { name: '申请(1)' }).click()
  await writeApplication(page, '会议')
  await expect(page).toHaveURL(/meeting\.html#\/initMeeting$/)
  await told(page, '提交成功')
  await expect(page.getByRole('textbox').first()).toHaveValue('期末考务会')
  // One step back must reach the index. If the pages of the booking were still in the history, it
  // would end on one of them.
  await page.goBack()
  await expect(page).toHaveURL(/meeting\.html#\/index$/)
})
