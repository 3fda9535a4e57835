import { expect, test } from './school'

const name = '省级义务教育优质均衡发展现场评估'

test('a member reads a plan and confirms their part in it', async ({ enter }) => {
  const page = await enter('teacher', 'reception.html')
  await page.getByText('更多').click()
  const notice = page.getByRole('article').filter({ hasText: name })
  await expect(notice).toContainText('未读')
  await notice.click()
  const step = page.getByRole('article').filter({ hasText: '1、迎宾与签到' })
  await expect(step).toContainText('负责人：林雅琴协助人：唐嘉怡、白露参与人：谢长江')

  const carriedOut = page.getByRole('button', { name: '落实' })
  const inPlace = page.getByRole('button', { name: '就位' })
  for (const [button, other] of [
    [inPlace, carriedOut],
    [carriedOut, inPlace],
  ] as const) {
    await button.click()
    await page.getByRole('button', { name: '是', exact: true }).click()
    await expect(button).toBeHidden()
    await expect(other).toBeVisible({ visible: button === inPlace })
  }
  await expect(page.getByText('提交成功')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(notice).not.toContainText('未读')
})

test('a manager opens one of the three states of a plan', async ({ enter }) => {
  const page = await enter('admin', 'reception.html')
  await page.getByRole('button', { name: '落实状态' }).click()
  await expect(page.getByRole('heading', { name: '落实状态' })).toBeVisible()
  await page.getByRole('article').filter({ hasText: name }).click()
  await expect(page.getByRole('tab', { name: '未落实' })).toBeVisible()
  await page.goBack()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByText('接待评价')).toBeVisible()
})
