import { expect, test } from './school'

test('rules and cancellations open for their administrators alone', async ({ enter }) => {
  const cases = [
    ['teacher', 'attendSet', 'attendClock'],
    ['teacher', 'addOfficeLocation', 'attendClock'],
    ['teacher', 'destroyrecord', 'attendClock'],
    ['leader', 'attendSetLog', 'attendClock'],
    ['leader', 'destroyList', 'destroyList'],
    ['admin', 'addOfficeLocation', 'addOfficeLocation'],
  ]
  for (const [account, asked, shown] of cases) {
    const page = await enter(account!, `attend.html#/${asked}`)
    await expect(page).toHaveURL(new RegExp(`#/${shown}$`))
  }
})

test('the header offers what the user may do, and its arrow leads back to the clock', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/auditList')
  await expect(page.getByRole('heading', { name: '审批列表' })).toBeVisible()
  await expect(page.getByRole('button', { name: '销假审核' })).toHaveCount(0)
  await page.getByRole('button', { name: '返回' }).tap()
  await expect(page.getByRole('heading', { name: '考勤打卡' })).toBeVisible()
  await expect(page.getByRole('button', { name: '设置' })).toHaveCount(0)

  await enter('admin', 'attend.html')
  await page.getByRole('button', { name: '设置' }).tap()
  await expect(page).toHaveURL(/#\/attendSet$/)

  await enter('leader', 'attend.html#/auditList')
  await page.getByRole('button', { name: '销假审核' }).tap()
  await page.getByRole('button', { name: '销假记录' }).tap()
  for (const route of ['destroyrecord', 'destroyList', 'auditList', 'attendClock']) {
    await expect(page).toHaveURL(new RegExp(`#/${route}$`))
    if (route !== 'attendClock') await page.getByRole('button', { name: '返回' }).tap()
  }
})
