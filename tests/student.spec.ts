/*
 * Plays through lunch care from both sides: a pupil applies, pays and asks for leave in
 * student.html, and the head teacher decides in teacher.html. `enter` switches between the
 * accounts on one page, so locators such as `record` stay usable after a change of user. What one
 * side has sent must be stored before the other signs in, which is why each change follows a toast
 * or a visible result. The last test only reads notices, menu and ratings.
 */
import type { Page } from '@playwright/test'
import { formatDate } from '../frame/date'
import { terms } from '../practice/school/lessons'
import { expect, loseOnce, refuseOnce, test } from './school'
import { card, tap, told } from './steps'

/**
 * Unlike a click, `check()` leaves a box that is already ticked as it is.
 */
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).check()

test('a pupil applies for lunch care, the head teacher agrees, and the payment voucher is uploaded', async ({
  enter,
}) => {
  const page = await enter('student', 'student.html')
  await told(page, '登录成功')
  // The dates of the term get lost, then they come late, and the user doesn't wait for them.
  await page.route('**/LocalTerm?*', (route) => setTimeout(() => void route.continue(), 1500))
  await loseOnce(page, 'LocalTerm')
  await tap(page, '午托申请')
  await tap(page, '加载失败，点击重试')
  await page.getByText('是', { exact: true }).click()
  await loseOnce(page, 'SaveWuTuoApply')
  await tap(page, '提交')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  const sent = page.waitForRequest('**/SaveWuTuoApply')
  await tap(page, '提交')
  // The form was submitted without waiting for the dates, yet the request must contain the start
  // of the first term.
  expect((await sent).postDataJSON()).toMatchObject({ StartDate: terms()[0]!.from, IsMove: true })
  await told(page, '申请成功')
  const record = card(page, formatDate('y年m月d日', terms()[0]!.from))
  await expect(record).toContainText('审核中')
  await expect(card(page, '不同意原因')).toContainText('名额已满')

  await tap(page, '返回')
  await tap(page, '午托申请')
  // The application just sent is still under review, and that alone blocks a second one for the
  // same period.
  await tap(page, '提交')
  await told(page, '您在该时间段内已申请午托，请勿重复提交')

  await enter('head', 'teacher.html')
  await tap(page, '审批午餐申请')
  await tick(page, '李子轩')
  await tap(page, '同意')
  await tap(page, '是')
  await told(page, '审核成功')
  await expect(page.locator('section').filter({ hasText: '已申请学生' })).toContainText('李子轩')

  await enter('student', 'student.html#/applyRecordList')
  await record.filter({ hasText: '待缴费' }).click()
  // At least two digits without a leading zero, so an amount of 0 or a missing one fails.
  await expect(page.getByText(/^[1-9]\d+RMB$/)).toBeVisible()
  await tap(page, '提交')
  await told(page, '请先上传缴费凭证')
  const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>')
  await page.locator('.slot input').setInputFiles({ name: 'voucher.svg', mimeType: 'image/svg+xml', buffer })
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '上传成功')
  await expect(record).toContainText('已缴费')
  // A paid record no longer leads to the payment screen; the tap leaves the user on the list.
  await record.click()
  await expect(page).toHaveURL(/applyRecordList$/)
})

test('a head teacher refuses one application at a time, and the pupil sees the reason', async ({ enter }) => {
  const page = await enter('head', 'teacher.html#/approvalWTApply')
  await tap(page, '不同意')
  await told(page, '请选择学生')
  await tick(page, '沈雨彤')
  await tick(page, '郑浩南')
  await tap(page, '不同意')
  await told(page, '只能选一个学生')
  await page.getByRole('checkbox', { name: '郑浩南' }).uncheck()
  await tap(page, '不同意')
  await expect(page.getByText(/学生姓名：沈雨彤/)).toBeVisible()
  await tap(page, '否')
  await tap(page, '不同意')
  // `String.raw` keeps the backslash. Quotes and backslash would break a request or answer put
  // together without escaping, and the pupil must see them unchanged.
  const reason = String.raw`班里"名额"已满\请下学期再来`
  const field = page.getByPlaceholder('请输入不同意原因')
  await field.fill(reason)
  // After a refusal the dialog closes, but opening it again must bring the typed reason back.
  await refuseOnce(page, 'MiddayApplyCheck', '请稍后再试')
  await tap(page, '是')
  await told(page, '请稍后再试')
  await tap(page, '不同意')
  await expect(field).toHaveValue(reason)
  await tap(page, '是')
  await told(page, '审核成功')
  await expect(page).toHaveURL(/approvalWTApplyRecords/)
  await tap(page, '返回')
  await expect(page.getByRole('article')).toHaveCount(2)

  await enter('student2', 'student.html#/applyRecordList')
  await expect(card(page, '不同意原因')).toContainText(reason)
})

test('a pupil asks for leave from lunch care a day ahead, and the head teacher decides on several requests at once', async ({
  enter,
}) => {
  const page = await enter('student', 'student.html#/leave')
  await tap(page, '提交')
  // The dates offered at first are too early, so the form can't be sent without changing them.
  await told(page, '至少提前一天请假')
  // Both days in a year, so that only one column of each wheel has to be turned.
  const year = new Date().getFullYear() + 1
  for (const label of ['申请时间', '结束时间']) {
    await page.getByRole('button', { name: label }).click()
    // Only the year column is touched, by an event sent to the item directly, because it may lie
    // outside the visible part of the wheel.
    await page.locator('.van-picker-column').first().getByText(`${year}年`).dispatchEvent('click')
    await tap(page, '确认')
  }
  const reason = page.getByRole('textbox', { name: '请假原因' })
  // One character more than the 200 allowed.
  await reason.fill('长'.repeat(201))
  await tap(page, '提交')
  await told(page, '请假原因不能超过200个字')
  await reason.fill('陪爷爷<看病>')
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '请假成功')
  await expect(card(page, `${year}年`)).toContainText('审核中')

  await enter('head', 'teacher.html#/approvalLeave')
  await expect(card(page, '李子轩')).toContainText('陪爷爷<看病>')
  await page.getByRole('checkbox', { name: '全选' }).click()
  // Taking one pupil out again after 全选 shows that the decision covers the ticked requests and not
  // the whole list.
  await page.getByRole('checkbox', { name: '沈雨彤' }).uncheck()
  await tap(page, '不同意')
  await tap(page, '是')
  await told(page, '审批成功')
  await expect(card(page, '陪爷爷')).toContainText('不同意')
  // The list has twelve older decisions.
  await page.getByRole('main').evaluate((main) => main.scrollTo(0, main.scrollHeight))
  await expect(page.getByRole('article')).toHaveCount(15)
})

test('a family reads the notices, the menu and the ratings', async ({ enter }) => {
  const page = await enter('student', 'student.html')
  await page.getByText('更多').click()
  await page.getByText('食堂设备检修期间用餐安排').click()
  await expect(page.getByText('当天参加集训的师生在一楼小餐厅用餐')).toBeVisible()

  await page.goto('student.html#/index')
  await tap(page, '请输入您要搜索的内容')
  await page.getByPlaceholder('请输入您要搜索的内容').fill('菜谱征求')
  await page.getByText('本月菜谱征求意见').click()
  await expect(page.getByText('膳食委员会')).toBeVisible()

  await page.goto('student.html#/index')
  await tap(page, '一周菜谱')
  await expect(page.getByRole('heading', { name: '星期' })).toHaveCount(5)
  await expect(page.getByText('番茄牛腩')).toBeVisible()
  await tap(page, '返回')
  await tap(page, '每日评比')
  const ratings = page.getByRole('listitem')
  await expect(ratings.filter({ hasText: '二年级(2)班' })).toHaveText(/C$/)
  // A class without a rating is listed too, with 暂无 in place of a letter.
  await expect(ratings.filter({ hasText: '一年级(1)班' })).toHaveText(/暂无$/)
})
