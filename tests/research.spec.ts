import type { Page } from '@playwright/test'
import { expect, loseOnce, test } from './school'
import { chooseOnWheel } from './wheel'

const formRow = (page: Page, label: string) => page.locator('.van-cell').filter({ hasText: label })
const members = (page: Page) => formRow(page, '课题参与人').locator('.name')

/** Opens the picker and a department, ticks these people and returns to the form. */
async function addMembers(page: Page, department: string, ...names: string[]) {
  await page.getByRole('button', { name: '添加课题参与人' }).click()
  await page.getByRole('button', { name: department, expanded: false }).click()
  for (const name of names) await page.getByRole('checkbox', { name }).click()
  await page.getByRole('button', { name: '确定' }).click()
}

test('a manager announces an activity, and its form stays whole while people are chosen', async ({ enter, page }) => {
  await loseOnce(page, 'GetUserList')
  await enter('admin', 'research.html#/activityinit')
  const confirm = page.getByRole('button', { name: '确认' })
  const told = page.getByRole('alert')
  const day = `${new Date().getFullYear() + 1}/05/06`

  await confirm.click()
  await expect(told).toHaveText('请输入活动名称')
  await page.getByPlaceholder('活动主题').fill('旧主题')
  await formRow(page, '活动日期').click()
  await chooseOnWheel(page, `${new Date().getFullYear() + 1}年`, '05月', '06日')
  await formRow(page, '活动时间').click()
  await chooseOnWheel(page, '10', '30', '-', '11', '30')
  await formRow(page, '活动地点').click()
  await chooseOnWheel(page, '录播教室')
  await page.getByPlaceholder('主讲人').fill('欧阳若曦')
  await formRow(page, '主持人').click()
  await chooseOnWheel(page, '宋玉兰')
  await formRow(page, '活动属性').click()
  await chooseOnWheel(page, '专题讲座')
  await page.getByPlaceholder('活动内容').fill('第一行\n第二行')
  await addMembers(page, '语文组', '唐嘉怡', '许文静', '宋玉兰')

  await expect(members(page)).toHaveText(['唐嘉怡', '许文静', '宋玉兰'])
  for (const [label, text] of [
    ['活动日期', day],
    ['活动时间', '10:30-11:30'],
    ['活动地点', '录播教室'],
    ['主持人', '宋玉兰'],
    ['活动属性', '专题讲座'],
  ] as const)
    await expect(formRow(page, label)).toContainText(text)
  await expect(page.getByPlaceholder('主讲人')).toHaveValue('欧阳若曦')
  await expect(page.getByPlaceholder('活动内容')).toHaveValue('第一行\n第二行')

  // What was emptied stays empty, and who was taken off stays off. A double tap takes off nobody else.
  await page.getByPlaceholder('活动主题').fill('')
  await page.getByRole('button', { name: '活动记录' }).click()
  await expect(page.getByRole('article').first()).toBeVisible()
  await page.goBack()
  await page.getByRole('button', { name: '移除许文静' }).dblclick()
  await addMembers(page, '数学组', '田晓东')
  await expect(page.getByPlaceholder('活动主题')).toHaveValue('')
  await expect(members(page)).toHaveText(['唐嘉怡', '宋玉兰', '田晓东'])
  await page.getByPlaceholder('活动主题').fill('怎样听一节课')

  // Neither a refusal nor a lost connection costs what was written.
  const path = /ActivityInitiated/
  for (const [answer, text] of [
    [{ json: { IsPass: false, Desc: '该场馆正在维修' } }, '该场馆正在维修'],
    [{ status: 502 }, '无法连接到服务器，请检查网络是否连接'],
  ] as const) {
    await page.route(path, (route) => route.fulfill(answer))
    await confirm.click()
    await page.getByRole('button', { name: '是', exact: true }).click()
    await expect(told).toHaveText(text)
    await page.unroute(path)
  }
  await confirm.click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(told).toHaveText('提交成功')
  const record = page.getByRole('article').filter({ hasText: '怎样听一节课' })
  await expect(record).toContainText(day.replace(/(.*)\/(.*)\/(.*)/, '$1年$2月$3日'))
  await expect(record).toContainText('10:30-11:30')
  await record.click()
  await expect(page.getByText('唐嘉怡、宋玉兰、田晓东', { exact: true })).toBeVisible()

  // The next one starts with the same day and people.
  await page.goto('research.html#/activityinit')
  await expect(members(page)).toHaveText(['唐嘉怡', '宋玉兰', '田晓东'])
  await expect(formRow(page, '活动日期')).toContainText(day)
  await expect(formRow(page, '活动时间')).toContainText('请选择时间')
  await expect(page.getByPlaceholder('活动主题')).toHaveValue('')

  await enter('teacher2', 'research.html')
  await expect(page.getByText('怎样听一节课')).toBeVisible()
})

test('an activity that another program has left opens the form', async ({ enter }) => {
  const page = await enter('admin', 'research.html')
  const left = {
    ResearchName: '怎样评一节课',
    model: { StartDate: '2031/05/06' },
    researchStartHm: '10:30',
    researchEndHm: '11:30',
    ResearchPlaceId: 2,
    Presenter: '',
    ResearchMemberList: [{ UserId: 't401', UserName: '唐嘉怡', Level: 6 }],
  }
  await page.evaluate((record) => sessionStorage.setItem('research_activityinit', record), JSON.stringify(left))
  await page.getByRole('button', { name: '活动发起' }).click()
  await expect(page.getByPlaceholder('活动主题')).toHaveValue('怎样评一节课')
  await expect(formRow(page, '活动日期')).toContainText('2031/05/06')
  await expect(formRow(page, '活动时间')).toContainText('10:30-11:30')
  await expect(formRow(page, '活动地点')).toContainText('第二会议室')
  await expect(members(page)).toHaveText(['唐嘉怡'])
})

const managing = ['活动发起', '阅读情况', '活动反馈', '教师考勤', '考勤情况', '活动通知']
const writing = ['活动有感', '意见建议']
const tilesByRole: [account: string, tiles: string[]][] = [
  ['admin', managing],
  ['teacher', ['活动通知', ...writing]],
  ['leader', [...managing, ...writing]],
]
for (const [account, tiles] of tilesByRole)
  test(`the home screen has the tiles of ${account}`, async ({ enter }) => {
    const page = await enter(account, 'research.html')
    const shown = page
      .getByRole('main')
      .getByRole('button')
      .filter({ has: page.locator('svg linearGradient + rect') })
    await expect(shown).toHaveText(tiles)
  })

test('what cannot be loaded is told apart from what is not there, and asked for again', async ({ enter, page }) => {
  await loseOnce(page, 'GetYSResearchList')
  await enter('teacher', 'research.html')
  const news = page.locator('section')
  await expect(page.getByText('无法连接到服务器，请检查网络是否连接')).toBeVisible()
  await expect(news.getByText('暂无记录')).toBeHidden()
  await expect(news.getByText('更多')).toBeHidden()
  await news.getByText('加载失败，点击重试').click()
  await expect(news.getByText('更多')).toBeVisible()

  await page.route('**/GetYSResearchList*', (route) =>
    route.fulfill({ json: { IsPass: true, Desc: '', ReturnList: null } }),
  )
  await page.reload()
  await expect(news.getByText('暂无记录')).toBeVisible()
  await expect(news.getByText('更多')).toBeHidden()
})

test('a member reads about an activity, and its notice says so', async ({ enter }) => {
  const page = await enter('teacher', 'research.html')
  await page.getByText('更多').click()
  const notice = page.getByRole('article').filter({ hasText: '六年级数学“比和比例”集体备课' })
  await expect(notice).toContainText('地点：第二会议室')
  await expect(notice).not.toContainText('已读')
  await notice.getByText('查看详情').click()
  await expect(page.getByRole('article').first()).toContainText('主讲人：萧振宇')
  await expect(page.getByText('阅读情况')).toBeHidden()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(notice).toContainText('已读')
})

test('whoever called an activity finds it among the records and sees who has read it', async ({ enter }) => {
  const page = await enter('admin', 'research.html')
  await page.getByRole('button', { name: '阅读情况' }).click()
  await page.getByRole('article').filter({ hasText: '随堂课《落花生》评课' }).click()
  await page.getByRole('button', { name: '阅读情况' }).click()
  await expect(page.getByRole('tab', { name: '未阅读人员' })).toBeVisible()
})

test('an activity that is gone says so', async ({ enter }) => {
  const page = await enter('admin', 'research.html#/activitydetails?id=1')
  await expect(page.getByText('记录不存在或已被删除')).toBeVisible()
})

test('attendance is recorded code by code until everybody has one', async ({ enter }) => {
  const page = await enter('admin', 'research.html#/teacherattendance')
  const person = (name: string) => page.getByRole('checkbox', { name })
  const told = page.getByRole('alert')
  async function send() {
    await page.getByRole('button', { name: '提交' }).click()
    await page.getByRole('button', { name: '是', exact: true }).click()
  }
  await expect(page.getByText('未考勤9人')).toBeVisible()
  await page.getByRole('button', { name: '提交' }).click()
  await expect(told).toHaveText('请选择人员')

  // What is ticked for one code is not taken along to the next.
  await person('唐嘉怡').click()
  await page.getByRole('tab', { name: '缺勤人员' }).click()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
  await person('韩雪').click()
  await page.route(/EditResearchAttend/, (route) => route.fulfill({ json: { IsPass: false, Desc: '考勤已截止' } }))
  await send()
  await expect(told).toHaveText('考勤已截止')
  await expect(person('韩雪')).toBeChecked()
  await page.unroute(/EditResearchAttend/)
  await send()
  await expect(told).toHaveText('成功')
  await expect(person('韩雪')).toContainText('已记录')
  // Each request names everybody under its code.
  const again = page.waitForRequest(/EditResearchAttend/)
  await send()
  expect((await again).postData()).toContain(encodeURIComponent('UserIds[0]'))

  await page.getByRole('tab', { name: '出勤人员' }).click()
  await expect(person('韩雪')).toBeHidden()
  await person('全选').click()
  await person('全选').click()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
  await person('全选').click()
  await send()
  await expect(page.getByText('已完成考勤')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()

  await page.goto('research.html#/attendance')
  for (const count of ['请假：1人', '缺勤：1人', '出勤：8人']) await expect(page.getByText(count)).toBeVisible()
  await expect(page.locator('section').filter({ hasText: '缺勤人员' }).getByRole('listitem')).toContainText(['韩雪'])
})

test('members never stand under the name of another activity', async ({ enter }) => {
  const page = await enter('admin', 'research.html#/teacherattendance')
  const people = page.getByRole('checkbox')
  await expect(people.filter({ hasText: '唐嘉怡' })).toBeVisible()
  await page.route(/GetResearchAttendList/, (route) => route.abort())
  await page.getByRole('button', { name: '整本书阅读怎样走进日常课堂' }).click()
  await chooseOnWheel(page, '六年级数学“比和比例”集体备课')
  await expect(page.getByRole('main')).toContainText('六年级数学“比和比例”集体备课')
  await expect(page.getByRole('alert')).toHaveText('无法连接到服务器，请检查网络是否连接')
  await expect(people).toHaveCount(0)
  await expect(page.getByText('已完成考勤')).toBeHidden()
  await page.unroute(/GetResearchAttendList/)
  await page.getByText('加载失败，点击重试').click()
  await expect(people.filter({ hasText: '田晓东' })).toBeVisible()
})

test('a suggestion with a photo reaches the manager, and stands among suggestions only', async ({ enter }) => {
  const page = await enter('teacher', 'research.html#/feeling')
  const submit = page.getByRole('button', { name: '提交' })
  const told = page.getByRole('alert')
  await submit.click()
  await expect(told).toHaveText('非法请求，请重新进入此页面')

  await page.goto('research.html#/feeling?flag=2')
  await expect(page.getByRole('heading', { name: '意见建议' })).toBeVisible()
  await expect(page.getByText('整本书阅读怎样走进日常课堂')).toBeVisible()
  await submit.click()
  await expect(told).toHaveText('请输入内容')
  const text = '请把<白板>换成大一点的'
  await page.getByRole('textbox').fill(text)
  const photo = `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="600"><rect width="900" height="600" fill="red"/></svg>`
  await page
    .getByLabel('添加照片')
    .setInputFiles({ name: 'board.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(photo.padEnd(200_000)) })
  const added = page.getByRole('button', { name: '查看照片1' })
  await expect(added).toBeVisible()
  // Taking a photo may cost a phone short of memory the whole page.
  await page.reload()
  await expect(added).toBeVisible()
  await submit.click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(told).toHaveText('提交成功')
  await expect(page).toHaveURL(/index$/)

  const post = page.getByRole('article').filter({ hasText: text })
  await page.goto('research.html#/feeling?flag=2')
  await page.getByRole('button', { name: '发表记录' }).click()
  await expect(post).toContainText('整本书阅读怎样走进日常课堂')
  await page.goto('research.html#/feelingRecord?flag=1')
  await expect(page.getByRole('article').first()).toBeVisible()
  await expect(post).toBeHidden()

  await enter('admin', 'research.html#/feedback?id=600')
  await expect(page.getByText('暂无记录')).toBeVisible()
  await page.getByRole('tab', { name: '意见建议' }).click()
  await expect(post).toContainText('唐嘉怡')
  await expect
    .poll(() =>
      post
        .locator('img')
        .last()
        .evaluate((image: HTMLImageElement) => image.naturalWidth),
    )
    .toBe(900)
})
