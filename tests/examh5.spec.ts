/*
 * Plays the score and evaluation pages of examh5.html as teacher, head teacher, school leader and
 * pupil. What one user enters is read back as another, after `signInAs` has changed the account on
 * the same page. Unsent scores and grades must outlive a reload, yet belong to one test, class,
 * pupil or term, so a change of any of these asks first or starts afresh.
 */
import type { Page } from '@playwright/test'
import { terms } from '../practice/school/lessons'
import { signInAs } from './browser'
import { expect, test } from './school'
import { button, chooseOnWheel, compose, tap, told } from './steps'

/**
 * Takes only cells on show, since a label may also occur in a part of the page that is hidden.
 */
const choice = (page: Page, label: string) => page.locator('.van-cell:visible').filter({ hasText: label })
const line = (page: Page, text: string) => page.getByRole('row').filter({ hasText: text })

async function choose(page: Page, label: string, text: string) {
  await choice(page, label).click()
  await chooseOnWheel(page, text)
}

test('a teacher enters the scores of a class, and its pupils see them', async ({ enter, page, school }) => {
  await enter('teacher', 'examh5.html')
  await expect(page.getByRole('tab')).toHaveText(['任教学科'])
  await expect(line(page, '三年级(2)班')).toContainText('-')
  await line(page, '三年级(2)班').getByRole('button').click()
  await expect(line(page, '杨浩宇')).toContainText('暂无')

  await tap(page, '成绩录入')
  const score = (name: string) => page.getByLabel(`${name}的分数`)
  await score('杨浩宇').fill('104')
  await score('潘欣悦').fill('缺考')
  // Text that is no number isn't kept: after leaving the field and coming back, it is empty.
  await score('潘欣悦').blur()
  await score('潘欣悦').focus()
  await expect(score('潘欣悦')).toHaveValue('')
  await tap(page, '提交')
  await tap(page, '是')
  // 104 can be typed, but the range of 0 to 100 is checked before anything is sent.
  await told(page, '杨浩宇的分数应在0到100之间')
  await score('杨浩宇').fill('')
  // The cleared field still has the focus, so the text goes there. Full-width digits, as an input
  // method may produce them, have to be sent as the plain '91.5'.
  await compose(page, '９１．５', '９１．５')
  await score('杜景天').fill('83')
  const sent = page.waitForRequest('**/AddSudentScore')
  await tap(page, '提交')
  await tap(page, '是')
  // `toMatchObject` wants arrays of the same length: two scores are sent, and the pupil without
  // one is left out.
  expect((await sent).postDataJSON()).toMatchObject({
    TestId: '1',
    ClassId: 106,
    SudentScoreList: [{ Score: '91.5' }, { Score: '83' }],
  })
  await told(page, '提交成功')
  // The average of the two scores: (91.5 + 83) / 2 = 87.25, shown as 87.3.
  await expect(line(page, '三年级(2)班')).toContainText('87.3')

  await signInAs(page, school, 's30201')
  await page.goto('/examh5.html#/singlescoresearch')
  await expect(page.locator('section')).toContainText('第五单元测试成绩91.5')
  await choose(page, '学科', '数学')
  await expect(page.locator('section')).toContainText('数学第五单元测试成绩-')
  // A subject without scores shows dashes instead of zeros or an error.
  await expect(line(page, '%')).toHaveText('---%-%')
})

test('typed scores outlive a page reload, but never reach another test or class', async ({ enter, page }) => {
  await enter('teacher', 'examh5.html#/enteringscore?SubjectId=1&SubjectName=语文&TestId=4&ClassId=106')
  // Scores of the final can't be entered, so the first test is selected.
  await told(page, '该考试不能录入成绩，已打开“第五单元测试”')
  await expect(choice(page, '历次考试')).toContainText('第五单元测试')
  await page.getByLabel('杨浩宇的分数').fill('88')
  await page.reload()
  await expect(page.getByLabel('杨浩宇的分数')).toHaveValue('88')
  // The list of the other test can't load from here on. After the change, the old scores must
  // therefore be gone, not stand under the new test.
  await page.route('**/ClassSudentList*', (route) => route.abort())
  await choose(page, '历次考试', '期中考试')
  await expect(page.getByText('三年级(2)班的成绩尚未提交，切换后将清空，确定切换？')).toBeVisible()
  // Refusing the change brings back the former test in the row as well as keeping the typed score.
  await tap(page, '否')
  await expect(choice(page, '历次考试')).toContainText('第五单元测试')
  await expect(page.getByLabel('杨浩宇的分数')).toHaveValue('88')
  await choose(page, '历次考试', '期中考试')
  await tap(page, '是')
  await expect(page.getByRole('button', { name: /点击重试|重新加载/ })).toBeVisible()
  await expect(page.getByRole('row')).toBeHidden()
  await expect(button(page, '提交')).toBeHidden()
})

test('a head teacher evaluates a pupil, who reads the evaluation', async ({ enter, page, school }) => {
  await enter('head', 'examh5.html')
  await page.getByRole('tab', { name: '素质评价' }).click()
  await line(page, '沈雨彤').getByRole('button').click()
  await page.getByRole('link', { name: '去评价' }).click()
  const grade = (label: string, letter: string) =>
    page.getByRole('radiogroup', { name: label }).getByRole('radio', { name: letter })
  await grade('品德素养', 'A').check()

  // Choosing another pupil loads that pupil's grades, and drops the unsent ones.
  await choose(page, '学生', '李子轩')
  await expect(page.getByText('沈雨彤的评价尚未提交，切换后将清空，确定切换？')).toBeVisible()
  await tap(page, '是')
  // This pupil's eight grades are already stored, so they are shown but can't be sent again.
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(8)
  await expect(button(page, '提交')).toBeHidden()
  await choose(page, '学生', '沈雨彤')
  // The 'A' given before the change was dropped with the user's consent and must not come back.
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0)

  // Two grades are enough to send. The pupil sees '无' for one that wasn't given.
  await grade('品德素养', 'A').check()
  await grade('审美素养', 'D').check()
  await page.getByPlaceholder('请输入寄语').fill('你的画里有<阳光>。')
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '评价成功。')
  await expect(page.getByRole('tab', { selected: true })).toHaveText('素质评价')

  await signInAs(page, school, 'student2')
  await page.goto('/examh5.html')
  await tap(page, '学期评价')
  await expect(line(page, '审美素质')).toContainText('D')
  await expect(line(page, '品德素质')).toContainText('A')
  await expect(line(page, '生活素质')).toContainText('无')
  await expect(page.getByText('你的画里有<阳光>。')).toBeVisible()
  // The second of the terms is another one than that of the evaluation, whose message must not be
  // shown there.
  await choose(page, '学期', terms()[1]!.TermName)
  await expect(page.getByText('你的画里有')).toBeHidden()
})

test('head teachers see the results of classes, school leaders those of grades', async ({ enter, page, school }) => {
  await enter('head', 'examh5.html')
  await page.getByRole('tab', { name: '成绩汇总' }).click()
  await expect(line(page, '五年级(2)班')).toBeVisible()
  await page.getByRole('tab', { name: '个人成绩' }).click()
  await choose(page, '学科', '数学')
  await line(page, '李子轩').getByRole('button').click()
  await expect(page.getByRole('heading', { name: /李子轩 · 数学/ })).toBeVisible()
  await expect(page.getByRole('img', { name: /我的成绩：第一单元测试/ })).toBeVisible()

  await signInAs(page, school, 'leader')
  await page.goto('/examh5.html')
  await page.getByRole('tab', { name: '年级汇总' }).click()
  await choose(page, '年级', '四年级')
  await expect(line(page, '四年级(2)班')).toBeVisible()
  // The selected tab is kept over a reload, instead of going back to the first.
  await page.reload()
  await expect(page.getByRole('tab', { selected: true })).toHaveText('年级汇总')
})

test('a pupil compares subjects and tests, and reads a notice', async ({ enter, page }) => {
  await enter('student', 'examh5.html')
  await tap(page, '多科成绩')
  await expect(page.getByRole('img', { name: /班级平均：语文/ })).toBeVisible()
  await choose(page, '历次考试', '期末考试')
  // A test without results gives a notice in place of the chart.
  await expect(page.getByText('暂无成绩')).toBeVisible()
  await tap(page, '返回')
  await tap(page, '个人纵向比较')
  await expect(line(page, '期中考试')).toBeVisible()
  await choose(page, '学科', '英语')
  await expect(page.getByRole('img', { name: /我的成绩：第一单元测试/ })).toBeVisible()
  await tap(page, '返回')
  await page.getByRole('link', { name: '更多' }).click()
  await page.getByRole('button', { name: /怎样看懂素质评价/ }).click()
  await expect(page.getByText('它记录的是成长')).toBeVisible()
})

test('an evaluation belongs to the term that it was opened for', async ({ enter, page }) => {
  // Two addresses for the same pupil and class that differ only in the term.
  const [present, earlier] = terms().map(({ Id }) => `examh5.html#/evaluation?studentId=971&classId=109&termId=${Id}`)
  const grade = page.getByRole('radiogroup', { name: '品德素养' }).getByRole('radio', { name: 'A' })
  await enter('head', earlier!)
  await grade.check()
  await page.reload()
  await expect(grade).toBeChecked()
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '评价成功。')

  // Only the part after # differs, so the browser doesn't load the page anew, and the page itself
  // has to notice the other term.
  await page.goto(present!)
  // Waits for the form first, because a grade that is not ticked yet would pass the next check too
  // early.
  await expect(button(page, '提交')).toBeVisible()
  await expect(grade).not.toBeChecked()
})
