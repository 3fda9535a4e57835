/*
 * Three tests walk through businessfile.html as a signed-in teacher: the data behind the tabs, the
 * refusals and losses with their retry, and the grade filter of the exam results. Term names are
 * taken from terms() of the practice school: entry 0 is the one that the page shows first, entry 1
 * the one picked on the wheel. The tests share no variables, but within a test the order counts,
 * as a route affects only requests made after it is set.
 */
import { terms } from '../practice/school/lessons'
import { expect, loseOnce, refuseOnce, test } from './school'
import { chooseOnWheel } from './steps'

test('a teacher reads all parts of the file of a term', async ({ enter, page }) => {
  await enter('teacher', 'businessfile.html')
  const tab = (name: string) => page.getByRole('tab', { name }).click()
  // The value of a label is the first dd after its dt. The label matches as part of the text, so
  // it has to fit a single dt on the open tab.
  const row = (label: string) => page.locator('dt', { hasText: label }).locator('xpath=following-sibling::dd[1]')
  await expect(row('工号')).toHaveText('T502')
  await tab('出勤情况')
  await expect(page.getByText('参加校本教研活动次数', { exact: true })).toBeVisible()

  await tab('教学成绩')
  await expect(page.getByRole('table').first().getByRole('row')).toHaveCount(3)
  const rates = page.getByRole('table').first().getByRole('cell', { name: /%$/ })
  // Accepts whole rates and up to eight decimals: 66.66666667% passes, a ninth decimal doesn't.
  // The texts are read without waiting, which works because the row count above has already waited
  // for the table.
  for (const rate of await rates.allTextContents()) expect(rate).toMatch(/^\d+(\.\d{1,8})?%$/)
  await expect(
    page
      .getByRole('table')
      .last()
      .getByRole('cell', { name: /^\d+\.\d\d%$/ })
      .first(),
  ).toBeVisible()

  await tab('教学成果')
  await page.getByRole('tab', { name: '评优评先' }).click()
  await expect(row('荣誉名称')).toHaveText('区优秀教师')

  await tab('课程开发')
  await page.getByText('更多').click()
  await expect(page.getByRole('article')).toHaveCount(2)
  await page.getByText(terms()[0]!.TermName).click()
  await chooseOnWheel(page, terms()[1]!.TermName)
  await expect(page.getByRole('article')).toHaveCount(10)
  // The list scrolls inside main, not in the window. Reaching its end loads the rest: 10 articles
  // become 12.
  await page.getByRole('main').evaluate((main) => main.scrollTo(0, main.scrollHeight))
  await expect(page.getByRole('article')).toHaveCount(12)
})

test('parts that are refused or lost say so and can be loaded again', async ({ enter, page }) => {
  await refuseOnce(page, 'TermList', '学期暂未开放')
  await loseOnce(page, 'GetUserBaseInfo')
  // The refusal is in the body, while the HTTP status stays 200. Unlike a failure that happens
  // once, this answer holds for the whole test.
  await page.route('**/GetAttendStatistics*', (route) => route.fulfill({ json: { IsPass: false, Desc: '学期未开始' } }))
  await enter('teacher', 'businessfile.html')
  await expect(page.getByText('学期暂未开放')).toBeVisible()
  await page.getByText('加载失败，点击重试').click()
  await expect(page.getByText('唐嘉怡')).toBeVisible()
  await page.getByRole('tab', { name: '出勤情况' }).click()
  await expect(page.getByText('学期未开始')).toBeVisible()
  await expect(page.getByText('请假次数')).toBeHidden()

  // After a new release the code of a tab may be gone.
  await page.route('**/ExamResults*.js', (route) => route.fulfill({ status: 404 }))
  // The reload makes the browser ask for the code of the tab again, which now ends in the 404.
  await page.reload()
  await page.getByRole('tab', { name: '教学成绩' }).click()
  await expect(page.getByText('加载失败，点击重试')).toBeVisible()
  await page.unroute('**/ExamResults*.js')
  await page.getByText('加载失败，点击重试').click()
  await expect(page.getByText('唐嘉怡')).toBeVisible()
  // The retry comes back to the teacher's base data, so the tab has to be opened a second time.
  await page.getByRole('tab', { name: '教学成绩' }).click()
  await expect(page.getByText('班级汇总')).toBeVisible()
})

test('the grade of the exam results stays chosen until another term is picked', async ({ enter, page }) => {
  await enter('teacher2', 'businessfile.html')
  const tab = (name: string) => page.getByRole('tab', { name }).click()
  const grade = page.locator('.van-cell', { hasText: '年级' }).first()
  await tab('教学成绩')
  await expect(grade).toContainText('二年级')
  await grade.click()
  await chooseOnWheel(page, '四年级')
  // Leaving the tab and coming back shows that the choice outlives the tab's content.
  await tab('出勤情况')
  await tab('教学成绩')
  await expect(grade).toContainText('四年级')
  await expect(page.getByRole('cell', { name: /^四年级/ }).first()).toBeVisible()

  await page.getByText(terms()[0]!.TermName).click()
  await chooseOnWheel(page, terms()[1]!.TermName)
  await expect(grade).toContainText('二年级')
})
