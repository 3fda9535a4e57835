import type { Page } from '@playwright/test'
import { moment } from '../practice/school/core'
import { bookings, venues } from '../practice/school/rooms'
import { expect, test } from './school'
import { chooseOnWheel } from './wheel'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const venue = (page: Page, name: string) => page.locator('section', { hasText: name })
const told = (page: Page) => page.getByRole('alert')

async function writeApplication(page: Page, use: string) {
  await page.locator('.van-cell', { hasText: '申请事由' }).click()
  await chooseOnWheel(page, use)
  await page.getByRole('textbox', { name: '申请原因' }).fill('试讲')
  await button(page, '提交').click()
  await button(page, '是').click()
}

test('a teacher books slots of one venue, and gives them back', async ({ enter, page }) => {
  await enter('teacher', 'venuebook.html')
  await button(page, '场馆预约').click()
  await page.getByRole('button', { name: /^周/ }).nth(2).click()
  await venue(page, '录播教室').getByRole('button').first().click()
  const slots = venue(page, '录播教室').getByRole('checkbox')
  await slots.nth(0).click()
  await slots.nth(1).click()
  await venue(page, '第二会议室').getByRole('button').first().click()
  await venue(page, '第二会议室').getByRole('checkbox').nth(0).click()
  await expect(told(page)).toHaveText('不能选择不同场馆')

  await page.getByRole('button', { name: '申请（2）' }).click()
  await button(page, '提交').click()
  await expect(told(page)).toHaveText('请选择用途')
  await writeApplication(page, '校本教研')
  const record = page.getByRole('article').first()
  await expect(record).toContainText('已申请')
  await record.click()
  await expect(page.getByRole('heading', { name: '预约详情' })).toBeVisible()
  await expect(page.getByRole('article')).toContainText('录播教室')
  await expect(page.getByRole('article')).toContainText('08:00-10:00 10:00-12:00')
  await button(page, '返回').click()
  await record.getByRole('button', { name: '取消预约' }).click()
  await button(page, '是').click()
  await expect(record).toContainText('已取消')
  // Not to what was picked for it: that is done.
  await button(page, '返回').click()
  await expect(button(page, '场馆预约')).toBeVisible()
})

test('a slot that somebody else has taken meanwhile is no longer picked', async ({ enter, page }) => {
  await enter('teacher', 'venuebook.html#/subscribe')
  await page.getByRole('button', { name: /^周/ }).nth(1).click()
  await venue(page, '录播教室').getByRole('button').first().click()
  for (const span of ['08:00-10:00', '13:00-15:00']) await page.getByRole('checkbox', { name: span }).click()
  await page.getByRole('button', { name: '申请（2）' }).click()
  const { Id } = venues.find(({ name }) => name === '录播教室')!
  bookings().push({ UserId: '', venueId: Id, start: moment(1, '08:00'), end: moment(1, '10:00') })
  await writeApplication(page, '会议')
  await expect(told(page)).toHaveText('该时间段已被预约')
  await button(page, '返回').click()
  await expect(page.getByRole('button', { name: '申请（1）' })).toBeVisible()
})

test('logistics staff answer one application and refuse another', async ({ enter, page }) => {
  await enter('logistics', 'venuebook.html')
  await button(page, '消息通知').click()
  const application = (name: string) => page.getByRole('article').filter({ hasText: name })
  await application('唐嘉怡').getByRole('button', { name: '回复' }).click()
  await page.getByPlaceholder('请输入回复内容').fill('设备已调好')
  await button(page, '发送').click()
  await expect(application('唐嘉怡')).toContainText('设备已调好')
  await application('宋玉兰').getByRole('button', { name: '拒绝' }).click()
  await button(page, '是').click()
  await expect(application('宋玉兰')).toContainText('已拒绝')

  await enter('logistics', 'venuebook.html')
  await expect(button(page, '消息通知')).toBeVisible()
})

test('who comes from the meeting form finds the room there', async ({ enter, page }) => {
  await enter('admin', 'meeting.html#/initMeeting')
  await page.goto('/venuebook.html#/subscribe?frm=meeting')
  await page.getByRole('button', { name: /^周/ }).nth(1).click()
  await venue(page, '录播教室').getByRole('button').first().click()
  await venue(page, '录播教室').getByRole('checkbox', { name: '13:00-15:00' }).click()
  await page.getByRole('button', { name: '申请（1）' }).click()
  await writeApplication(page, '会议')
  await expect(page).toHaveURL(/meeting\.html#\/initMeeting$/)
  await expect(told(page)).toHaveText('提交成功')
})
