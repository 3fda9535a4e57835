import { expect, test } from './school'
import { chooseOnWheel } from './wheel'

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

test('staff are graded by type, and see their grades', async ({ enter }) => {
  const page = await enter('admin', 'reception.html#/jobevaluation')
  const submit = page.getByRole('button', { name: '提交' })
  const told = page.getByRole('alert')
  const grade = (type: string, letter: string) =>
    page.getByRole('radiogroup', { name: type }).getByRole('radio', { name: letter })
  const types = ['礼仪引导', '会务保障', '讲解介绍', '摄影宣传']

  for (const type of types.slice(1)) await grade(type, 'B').click()
  await submit.click()
  await expect(told).toHaveText('还有未评价选项，请先评价后再提交')
  await grade(types[0]!, 'D').click()
  await page.route(/BatchEditUserLevel/, (route) => route.fulfill({ json: { IsPass: false, Desc: '评价尚未开始' } }))
  await submit.click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(told).toHaveText('评价尚未开始')
  await expect(grade(types[0]!, 'D')).toBeChecked()
  await page.unroute(/BatchEditUserLevel/)
  await submit.click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(told).toHaveText('评价成功')
  await expect(submit).toBeHidden()
  await expect(grade(types[0]!, 'D')).toBeChecked()
  await expect(grade(types[0]!, 'A')).toBeDisabled()

  await enter('teacher', 'reception.html#/evaluation')
  await expect(page.getByRole('button', { name })).toBeVisible()
  await expect(page.getByText('获得评分：')).toHaveText(['D', 'B', 'B', 'B'].map((letter) => `获得评分：${letter}`))
})

test('grades belong to the plan on show, however late they come', async ({ enter }) => {
  const page = await enter('admin', 'reception.html#/jobevaluation')
  const types = page.getByRole('radiogroup')
  await expect(types).toHaveCount(4)
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await page.route(/GetReceptionLevelList.*=899/, (route) => held.then(() => route.continue()))
  await page.getByRole('button', { name }).click()
  await chooseOnWheel(page, '新加坡姊妹学校师生交流周：课堂体验、非遗手作与联合合唱')
  await expect(types).toHaveCount(0)
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  await page
    .getByRole('main')
    .getByRole('button', { name: /新加坡姊妹学校/ })
    .click()
  await chooseOnWheel(page, '食堂与食品安全专项检查')
  await expect(types).toHaveCount(4)
  const late = page.waitForResponse(/GetReceptionLevelList.*=899/)
  release()
  await (await late).finished()
  // That plan has five types.
  await expect(types).toHaveCount(4)
})
