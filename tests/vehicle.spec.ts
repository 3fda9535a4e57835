/*
 * Follows vehicle bookings in a browser from the teacher's form through approval to the driver's
 * trip, and covers joining, cancelling and leaving earlier. The first test passes one booking
 * between three roles on the same `page` and recognises it by its destination, so that text has to
 * be unique among the cards. The other tests work from trips and bookings that the practice data
 * already holds. Forms, pickers and details open on top of the lists, which is why many steps look
 * inside a card or the dialog.
 */
import type { Page } from '@playwright/test'
import { expect, loseOnce, test } from './school'
import { button, card, chooseOnWheel, formRow, send, tap, told } from './steps'

const sheet = (page: Page) => page.getByRole('dialog')

/**
 * The booking or joining form must be open. The picker covers it, and 确定 leads back with the
 * riders added; the names must belong to 语文组, the one group that is unfolded.
 */
async function chooseRiders(page: Page, ...names: string[]) {
  await tap(page, '添加乘车人员')
  await tap(page, '语文组(10人)')
  for (const name of names) await page.getByRole('checkbox', { name }).click()
  await tap(page, '确定')
}

test('a booking is agreed to and shared, and its driver replies, departs and returns', async ({ enter, page }) => {
  await enter('teacher', 'vehicle.html')
  await card(page, '08K62').getByRole('button', { name: '用车预约' }).click()
  await expect(page.getByLabel('上车地点')).toHaveValue('青木实验学校')
  await tap(page, '提交')
  await told(page, '下车地点不能为空')
  // The message comes with a mark on the field that lacks its value.
  await expect(page.locator('[data-missing]')).toContainText('目的地')
  await page.getByLabel('目的地').fill('省博物馆')
  await page.getByLabel('逗留时长').fill('0')
  await tap(page, '提交')
  await told(page, '逗留时长不需大于零')
  // The stay must be greater than zero but need not be whole: 0 is refused, 1.5 goes through.
  await page.getByLabel('逗留时长').fill('1.5')
  await page.getByLabel('用车事由').fill('借展品')
  await page.getByRole('switch').click()
  const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')
  await page.getByLabel('添加照片').setInputFiles({ name: 'letter.svg', mimeType: 'image/svg+xml', buffer })
  await chooseRiders(page, '许文静', '唐嘉怡')
  await expect(page.getByLabel('用车事由')).toHaveValue('借展品')
  await send(page, '提交', '提交成功')
  await expect(card(page, '省博物馆')).toContainText('待审批')
  await card(page, '省博物馆').click()
  // The number of seats follows from the riders: two were picked, so it reads 2. They are listed
  // in another order than they were picked.
  await expect(sheet(page)).toContainText('预订座位:2乘车人员:唐嘉怡、许文静是否往返:是用车事由:借展品')

  await enter('admin', 'vehicle.html')
  await page.getByRole('tab', { name: '用车审批' }).click()
  await expect(card(page, '省博物馆').getByRole('button', { name: '查看图片1' })).toBeVisible()
  await card(page, '省博物馆').getByLabel('可拼车').check()
  // The tick belongs to the trip: it stays when the rows are loaded anew, as after a refusal.
  for (const name of ['已审批', '待处理']) await page.getByRole('tab', { name }).click()
  // `exact` is needed since 同意 is also part of 不同意.
  await card(page, '省博物馆').getByRole('button', { name: '同意', exact: true }).click()
  await tap(page, '是')
  await expect(page.getByRole('tab', { name: '已审批', selected: true })).toBeVisible()
  await expect(card(page, '省博物馆')).toContainText('拼车')

  await enter('driver', 'vehicle.html')
  const task = card(page, '省博物馆')
  await task.getByRole('button', { name: '回复' }).click()
  await tap(page, '发送')
  await told(page, '请输入回复内容')
  await page.getByPlaceholder('请输入回复内容').fill('南门见')
  await send(page, '发送', '提交成功')
  await expect(task).toContainText('南门见')
  // The order matters: a trip departs before it can end, and both steps ask for a confirmation.
  for (const step of ['确认发车', '结束行程']) {
    await task.getByRole('button', { name: step }).click()
    await tap(page, '是')
  }
  await expect(page.getByRole('tab', { name: '已完成', selected: true })).toBeVisible()
  await expect(task).toContainText('已完成')

  await enter('teacher', 'vehicle.html#/reserverecord')
  await expect(card(page, '省博物馆')).toContainText('行程结束')
  await enter('admin', 'vehicle.html#/approval')
  await page.getByRole('tab', { name: '已审批' }).click()
  await expect(card(page, '省博物馆')).toContainText('谢长江：南门见')
})

test('a trip takes as many riders as it has free seats; what was typed for a vehicle stays with it', async ({
  enter,
  page,
}) => {
  await enter('teacher', 'vehicle.html')
  const trip = card(page, '高铁东站')
  await expect(trip).toContainText('剩14个座位')
  await trip.getByRole('button', { name: '加入行程' }).click()
  await sheet(page).getByRole('button', { name: '确定' }).click()
  await told(page, '目的地不能为空')
  await page.getByLabel('目的地').fill('客运南站')
  await chooseRiders(page, '韩雪', '唐嘉怡')
  await expect(page.getByLabel('目的地')).toHaveValue('客运南站')
  // The array asks for exactly two riders, in the order in which they were picked.
  await expect(sheet(page).getByRole('button', { name: /^移除/ })).toHaveText([/韩雪/, /唐嘉怡/])

  await loseOnce(page, 'VehicleJoinTrip')
  await send(page, '确定', '无法连接到服务器，请检查网络是否连接')
  // After a lost answer the form asks a different question, which warns that the first try may
  // have counted. `send` is therefore not used here.
  await sheet(page).getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('上次提交没有收到回复')
  await tap(page, '是')
  await told(page, '提交成功')
  await expect(card(page, '客运南站')).toContainText('预约成功')
  await tap(page, '返回')
  // 14 free seats less two riders leave 12. Had both tries been counted, it would be 10.
  await expect(trip).toContainText('剩12个座位')

  await card(page, '93M08').getByRole('button', { name: '用车预约' }).click()
  await page.getByLabel('目的地').fill('花市')
  await tap(page, '添加乘车人员')
  // The whole group of 10 exceeds the 4 seats of this vehicle, so ticking it brings up the message
  // at once.
  await page.getByRole('checkbox', { name: '语文组(10人)' }).click()
  await told(page, '勾选人数超过座位数(4位)')
  await tap(page, '取消')
  await expect(page.getByLabel('目的地')).toHaveValue('花市')
  await tap(page, '返回')
  await card(page, '08K62').getByRole('button', { name: '用车预约' }).click()
  // The text typed for the other vehicle must not turn up here.
  await expect(page.getByLabel('目的地')).toHaveValue('')
  await tap(page, '返回')
  // Late in the evening the departure that was kept has passed.
  await page.clock.setSystemTime(new Date().setHours(23, 59, 0, 0))
  await card(page, '93M08').getByRole('button', { name: '用车预约' }).click()
  await expect(page.getByLabel('目的地')).toHaveValue('花市')
  // The destination is kept, but a departure in the past is not: it moves up to the current time.
  await expect(formRow(page, '发车时间')).toContainText('23:59')
  await tap(page, '返回')

  await page.locator('.van-cell', { hasText: '乘车人数' }).click()
  await chooseOnWheel(page, '6人')
  // A vehicle with 4 seats drops out of the list when 6 people are to ride.
  await expect(card(page, '93M08')).toHaveCount(0)
})

test('a booking can be urged and cancelled, an agreed one until an hour before departure', async ({ enter, page }) => {
  await enter('teacher', 'vehicle.html#/reserverecord')
  await card(page, '市科技馆').click()
  await send(page, '点击催办', '催办成功')
  await card(page, '市科技馆').click()
  await send(page, '取消预约', '取消成功')
  await expect(card(page, '市科技馆')).toContainText('已取消')

  const agreed = card(page, '市电视台')
  // Two agreed bookings share this destination. The second is too close to its departure and
  // offers no cancelling; the first still does. The positions stay the same, so the cancelled one
  // is found again at 0.
  await agreed.nth(1).click()
  await expect(sheet(page)).toContainText('预约成功')
  await expect(button(page, '点击取消预约')).toHaveCount(0)
  await tap(page, '关闭')
  await agreed.nth(0).click()
  await send(page, '点击取消预约', '取消成功')
  await expect(agreed.nth(0)).toContainText('已取消')
})

test('a rider agrees to leave earlier', async ({ enter, page }) => {
  await enter('teacher', 'vehicle.html')
  await tap(page, '消息')
  const wish = card(page, '曾淑芬')
  await expect(wish).toContainText('提前1小时30分钟')
  await wish.getByRole('button', { name: '同意', exact: true }).click()
  await tap(page, '是')
  await expect(wish).toContainText('已同意')
  // An answered wish keeps its card but loses its buttons, so it can't be answered twice.
  await expect(wish.getByRole('button')).toHaveCount(0)
})
