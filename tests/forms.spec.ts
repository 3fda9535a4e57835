import { expect, test } from './school'
import { chooseOnWheel } from './wheel'

test('rows of a form open their wheels and show what was chosen', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Forms')
  const row = (label: string) => page.locator('.van-cell').filter({ hasText: label })
  const wheel = page.getByRole('dialog')

  await row('活动地点').click()
  await chooseOnWheel(page, '综合楼三楼多功能教室')
  await expect(row('活动地点')).toContainText('综合楼三楼多功能教室')
  await row('活动地点').click()
  await expect(wheel.locator('.van-picker-column__item--selected')).toHaveText('综合楼三楼多功能教室')
  await page.getByRole('button', { name: '取消' }).click()

  // An empty list opens empty, or tells.
  await row('主持人').click()
  await expect(wheel).toContainText('暂无数据')
  await chooseOnWheel(page)
  await expect(row('主持人')).toContainText('没有人可选')
  await row('预约场馆').click()
  await expect(page.getByRole('alert')).toHaveText('暂无预约场馆,请联系管理员')
  await expect(wheel).toBeHidden()

  // A refused span keeps the wheel.
  await row('活动时间').click()
  await chooseOnWheel(page, '10', '30', '-', '09', '45')
  await expect(page.getByText('开始时间不能大于结束时间')).toBeVisible()
  await chooseOnWheel(page, '09', '05')
  await expect(row('活动时间')).toContainText('09:05-09:45')

  // Turning one column mends another.
  await row('出生日期').click()
  await chooseOnWheel(page, '2024年', '01月', '31日')
  await expect(row('出生日期')).toContainText('2024年01月31日')
  await row('出生日期').click()
  await chooseOnWheel(page, '2024年', '02月')
  await expect(row('出生日期')).toContainText('2024年02月29日')
  await row('出发时间').click()
  await chooseOnWheel(page, '09时', '05分')
  await expect(row('出发时间')).toContainText('03月05日 09:05')

  // The phone's back key leaves the screen and takes the wheel with it.
  await row('考勤月份').click()
  await expect(wheel).toBeVisible()
  await page.goBack()
  await expect(wheel).toBeHidden()
})
