import type { Page } from '@playwright/test'
import { setClock } from '../practice/school/core'
import { signInAs } from './browser'
import { expect, test } from './school'
import { chooseOnWheel } from './wheel'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const told = (page: Page, text: string) => expect(page.getByRole('alert')).toHaveText(text)
const row = (page: Page, label: string) => page.locator('.van-cell').filter({ hasText: label })
const card = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text })

async function confirm(page: Page, name: string) {
  await button(page, name).click()
  await button(page, '是').click()
}

test('lessons of one week are asked for together, and agreed by an organiser', async ({ enter, page, school }) => {
  // On a Wednesday nobody asks for Monday and Tuesday any more.
  setClock('2027-03-03 09:00')
  await page.clock.setSystemTime(new Date('2027-03-03T09:00:00'))
  await enter('teacher2', 'public5.html')
  await button(page, '我要上课').click()
  const free = page.getByRole('button', { name: '申请开课' })
  await expect(free).toHaveCount(24)
  await button(page, '下一周').click()
  await expect(free).toHaveCount(40)
  for (const topic of ['圆的周长', '圆的面积']) {
    await free.nth(7).click()
    await button(page, '提交').click()
    await told(page, '请输入活动主题')
    await page.getByPlaceholder('请输入活动主题').fill('数学实验课')
    await button(page, '提交').click()
    await told(page, '请选择学科')
    await page.getByPlaceholder('请输入上课主题').fill(topic)
    // A look at another page costs nothing of it.
    await page.reload()
    for (const [label, text] of [
      ['组织单位', '数学教研组'],
      ['上课班级', '六年级(1)班'],
      ['上课地点', '录播教室'],
      ['学科', '数学'],
    ] as const) {
      await row(page, label).click()
      await chooseOnWheel(page, text)
    }
    await button(page, '提交').click()
  }
  await button(page, '下一周').click()
  await told(page, '请先提交此先的开课申请')
  await page.getByRole('button', { name: '待提交' }).first().click()
  await expect(page.getByRole('dialog')).toContainText('圆的周长')
  await button(page, '知道了').click()
  await confirm(page, '提交（2）')
  await told(page, '提交成功')

  await signInAs(page, school, 'admin')
  await page.goto('/public5.html#/coursecheck')
  await card(page, '圆的面积').locator('xpath=ancestor::*[2]').getByRole('checkbox').check()
  await confirm(page, '同意')
  await told(page, '审批成功')
  await page.goto('/public5.html#/coursecheckrecord')
  await expect(card(page, '圆的面积')).toContainText('同意')
  await expect(card(page, '圆的周长')).toBeHidden()
})

test('one class a lesson is chosen to be heard, over several weeks', async ({ enter, page }) => {
  await enter('teacher2', 'public5.html#/listeningclass')
  await button(page, '提交').click()
  await told(page, '请选择听课课程.')
  const open = page.getByRole('button', { name: '查看详情' })
  while (!(await open.count())) {
    await button(page, '下一周').click()
    await expect(page.getByText('暂无').first()).toBeVisible()
  }
  await open.first().click()
  await card(page, '《草房子》').getByRole('radio').click()
  await button(page, '确定').click()
  await page.getByRole('button', { name: '已选' }).click()
  await card(page, '比例尺').getByRole('radio').click()
  await button(page, '确定').click()
  await button(page, '下一周').click()
  await open.first().click()
  await page.getByRole('radio').first().click()
  await button(page, '确定').click()
  const sent = page.waitForRequest('**/ListenPublicClass')
  await confirm(page, '提交（2）')
  expect((await sent).postDataJSON()).toMatchObject({ PublicIds: [{ Id: '6' }, { Id: '8' }] })
  await told(page, '提交成功')
})

test('a class that has begun is praised and reviewed, once by its listeners', async ({ enter, page }) => {
  await enter('teacher', 'public5.html#/otherevaluatecourse')
  const one = card(page, '三角形的内角和')
  await expect(one.getByRole('button', { name: '点赞' })).toHaveText('1')
  await one.getByRole('button', { name: '点赞' }).click()
  await told(page, '点赞成功')
  await expect(one.getByRole('button', { name: '点赞' })).toHaveText('2')
  await card(page, '《草房子》').getByRole('button', { name: '评课' }).click()
  await told(page, '课程还未开始，暂不支持评课。')

  await page.goto('/public5.html#/evaluatecourse')
  await one.getByRole('button', { name: '评课' }).click()
  await button(page, '发送').click()
  await told(page, '请输入评论内容')
  await page.getByPlaceholder('请输入评论内容').fill('量一量 < 折一折')
  await button(page, '发送').click()
  await expect(one).toContainText('我：量一量 < 折一折')
  await one.getByRole('button', { name: '评课' }).click()
  await told(page, '已评价过')
})

test('an organiser marks who came, once', async ({ enter, page }) => {
  await enter('admin', 'public5.html#/attendance')
  await card(page, '《小小的船》').click()
  const listener = page.locator('.listener')
  const marks = (name: string) => listener.getByRole('radio', { name })
  // They fill more than one page; what is marked on the first stays.
  await marks('未到').first().click()
  await listener.nth(9).scrollIntoViewIfNeeded()
  await expect(listener).toHaveCount(13)
  await marks('已到').last().click()
  await confirm(page, '提交')
  await expect(card(page, '《小小的船》')).toContainText('已考勤')
  await card(page, '《小小的船》').click()
  await expect(button(page, '已考勤完毕')).toBeDisabled()
  await expect(marks('未到').first()).toBeChecked()
  await listener.nth(9).scrollIntoViewIfNeeded()
  await expect(marks('已到').last()).toBeChecked()
  await button(page, '返回').click()
  await card(page, '《草房子》').click()
  await expect(page.getByText('课程还未开始，暂不能考勤')).toBeVisible()
  await expect(button(page, '提交')).toBeHidden()
})
