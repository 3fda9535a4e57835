import type { Page } from '@playwright/test'
import { addDays, formatDate } from '../frame/date'
import type { DayRecord } from '../module/attend/service'
import { service as attend } from '../practice/attend'
import { moment } from '../practice/school/core'
import { personByAccount } from '../practice/school/people'
import { expect, loseOnce, test } from './school'
import { chooseOnWheel } from './wheel'

const card = (page: Page, text: string | RegExp) => page.getByRole('article').filter({ hasText: text })
const row = (page: Page, label: string) => page.locator('.van-cell').filter({ hasText: label })
const people = (page: Page, label: string) => row(page, label).locator('.name')
const told = (page: Page, text: string) => expect(page.getByRole('alert')).toHaveText(text)
const yes = (page: Page) => page.getByRole('button', { name: '是', exact: true }).click()

async function pickTime(page: Page, label: string, days: number, hour: string, minute: string) {
  await row(page, label).click()
  const day = addDays(new Date(), days)
  await chooseOnWheel(page, ...formatDate('y年 m月 d日', day).split(' '), `${hour}时`, `${minute}分`)
}

/** The end first: until then the form ends now. */
async function pickTimes(page: Page, days: [number, number], [start, end] = ['08:00', '17:00']) {
  await pickTime(page, '结束时间', days[1], ...(end!.split(':') as [string, string]))
  await pickTime(page, '开始时间', days[0], ...(start!.split(':') as [string, string]))
}

/** A small picture of one colour. */
const photo = (name: string, colour: string) => ({
  name,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><path fill="${colour}" d="M0 0h8v8H0z"/></svg>`,
  ),
})

test('leave goes from the request to the agreement of two approvers', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/applyFor')
  await expect(people(page, '审批人')).toHaveText(['宋玉兰'])
  await pickTimes(page, [3, 4], ['08:00', '09:05'])
  await expect(page.getByLabel('请假时长')).toHaveValue('25.5')
  // What takes longer than a day goes up to the head of school. The leader of the department gets no second copy.
  await expect(people(page, '审批人')).toHaveText(['宋玉兰', '陈国栋'])
  await expect(people(page, '抄送人')).toHaveText(['周敏', '宋玉兰'])

  await page.getByLabel('请假原因').fill('陪家人到外地看病')
  const slots = page.locator('.slot')
  await slots.nth(0).locator('input').setInputFiles(photo('a.svg', 'red'))
  await slots.nth(1).locator('input').setInputFiles(photo('b.svg', 'blue'))
  await expect(slots.locator('img')).toHaveCount(2)

  await page.getByRole('button', { name: '移除周敏' }).click()
  await page.getByRole('button', { name: '添加抄送人' }).click()
  await page.getByRole('button', { name: '数学组(9)' }).click()
  // A second tap in a hurry must not lead on, past the form.
  await page.getByRole('button', { name: '田晓东' }).dblclick()
  await expect(people(page, '抄送人')).toHaveText(['宋玉兰', '田晓东'])
  await expect(page.getByRole('button', { name: '添加抄送人' })).toBeInViewport()
  await page.getByRole('button', { name: '添加审批人' }).click()
  await page.getByPlaceholder('搜索').fill('国栋')
  await card(page, '同事- 校长室').click()
  await told(page, '审核人员已存在')
  await expect(people(page, '审批人')).toHaveText(['宋玉兰', '陈国栋'])
  await expect(page.getByLabel('请假原因')).toHaveValue('陪家人到外地看病')
  await expect(slots.locator('img')).toHaveCount(2)

  const sent = page.waitForRequest(/AddAttend$/)
  await page.getByRole('button', { name: '提交' }).click()
  await yes(page)
  await told(page, '提交成功')
  expect((await sent).postDataJSON()).toMatchObject({
    'ImgList[0]': expect.stringMatching(/UpLoad\/1\b/),
    'ImgList[1]': expect.stringMatching(/UpLoad\/2\b/),
  })
  await expect(page).toHaveURL(/#\/applyForRecords$/)
  await expect(card(page, '陪家人到外地看病')).toContainText('审核中')
  await expect(card(page, '陪家人到外地看病')).toContainText('宋玉兰')
  // A sent request leaves no draft behind.
  await page.getByRole('button', { name: '返回' }).click()
  await page.goto('attend.html#/applyFor')
  await expect(page.getByLabel('请假原因')).toHaveValue('')

  for (const approver of ['section', 'leader']) {
    await enter(approver, 'attend.html#/auditList')
    await card(page, '陪家人到外地看病').click()
    await expect(page.getByText('等待我审批')).toBeVisible()
    await expect(page.getByRole('listitem').filter({ hasText: '我' })).toContainText(/已等待[0-2]分钟/)
    await page.getByRole('button', { name: '同意' }).click()
    await page.getByPlaceholder('请输入同意理由').fill('注意安全')
    await page.getByRole('button', { name: '确认同意' }).click()
    await yes(page)
    await told(page, '操作成功')
    await expect(page).toHaveURL(/#\/attendClock$/)
  }
  await enter('teacher2', 'attend.html#/auditList')
  await page.getByRole('tab', { name: '抄送我的' }).click()
  await expect(page.getByRole('checkbox')).toHaveCount(0)
  await card(page, '陪家人到外地看病').click()
  await expect(page.getByText('审核通过')).toHaveCount(3)
  await expect(page.getByRole('button', { name: '同意' })).toHaveCount(0)
  await page.getByRole('button', { name: '查看附件2' }).click()
  await expect(page.locator('.van-image-preview')).toContainText('2 / 2')
})

test('requests are decided in a batch, or refused one by one', async ({ enter }) => {
  const page = await enter('section', 'attend.html#/auditList')
  const agree = page.getByRole('button', { name: '同意', exact: true })
  await expect(card(page, '曾淑芬(补卡)')).toContainText('补卡原因：')
  await agree.click()
  await told(page, '请选择审批数据')
  for (const place of [0, 1]) await page.getByRole('checkbox', { name: '选择' }).nth(place).check()
  await agree.click()
  await yes(page)
  await told(page, '操作成功')
  await expect(page).toHaveURL(/#\/attendClock$/)

  await page.goto('attend.html#/auditList')
  await expect(card(page, '下午带孩子打疫苗')).toHaveCount(0)
  await card(page, '曾淑芬(补卡)').click()
  await page.getByRole('button', { name: '拒绝' }).click()
  await yes(page)
  await told(page, '拒绝成功')
  await page.goto('attend.html#/auditList')
  await page.getByRole('tab', { name: '我审批的' }).click()
  await expect(card(page, '下午带孩子打疫苗')).toBeVisible()

  await enter('t510', 'attend.html#/cardApplyRecord')
  await card(page, '在校门口维持秩序').click()
  await expect(page.getByText('审核不通过')).toHaveCount(2)
  await expect(page.getByText('已等待')).toHaveCount(0)
})

/** Days of last month whose clock-ins have these states. */
function daysWith(account: string, AmStatus: number, PmStatus: number) {
  const report = attend['AttendAdmin/GetAttendReportList'](
    { reportDate: moment(0), upOrDown: '0' },
    personByAccount(account),
  )
  const { AttendReportInfoList: days } = report as { AttendReportInfoList: DayRecord[] }
  return days
    .filter((day) => day.AmStatus === AmStatus && day.PmStatus === PmStatus)
    .map((day) => formatDate('y-m-d', day.KQStartDate))
}

test('a missed clock-in is made up for', async ({ enter, context }) => {
  const [day] = daysWith('teacher', 4, 1)
  await loseOnce(context, 'GetAttendRecordDetail')
  const page = await enter('teacher', `attend.html#/cardApply?curTime=${day}`)
  await page.getByRole('button', { name: '加载失败，点击重试' }).click()
  await expect(row(page, '补卡时间')).toHaveText([`补卡时间${day} 08:00`])
  await expect(people(page, '审批人')).toHaveText(['宋玉兰'])
  await expect(page.getByText('学科组长')).toHaveCount(2)
  await expect(page.getByRole('button', { name: '添加审批人' })).toHaveCount(0)

  // Whoever only looks at the people comes back to the same request.
  await page.getByLabel('缺卡原因').fill('早上带学生晨练')
  await page.getByRole('button', { name: '添加抄送人' }).click()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByLabel('缺卡原因')).toHaveValue('早上带学生晨练')
  await expect(people(page, '抄送人')).toHaveText(['周敏', '宋玉兰'])
  const send = page.getByRole('button', { name: '提交' })
  await send.click()
  await told(page, '请上传图片')
  await page.getByLabel('上传照片').nth(1).setInputFiles(photo('a.svg', 'red'))
  await expect(page.locator('.slot img')).toBeVisible()
  await send.click()
  await yes(page)
  await expect(card(page, '早上带学生晨练')).toContainText('审核中')

  // Who would have to decide alone chooses somebody else.
  const [both] = daysWith('section', 4, 4)
  await enter('section', `attend.html#/cardApply?curTime=${both}`)
  await expect(row(page, '补卡时间')).toHaveCount(2)
  await page.getByRole('button', { name: '移除陈国栋' }).click()
  await page.getByRole('button', { name: '添加审批人' }).click()
  await page.getByRole('button', { name: '校长室(3)' }).click()
  await page.getByRole('button', { name: '林雅琴' }).click()
  await expect(people(page, '审批人')).toHaveText(['林雅琴'])
})

test('agreed leave is cancelled when a reviewer agrees', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/applyForRecords')
  const [meeting, seminar] = [card(page, '参加孩子的家长会'), card(page, '赴区教育局参加课程改革研讨会')]
  for (const one of [meeting, seminar]) {
    await one.getByRole('button', { name: '销假' }).click()
    await yes(page)
    await told(page, '提交成功')
    await expect(one).toContainText('销假审核中')
  }
  await expect(card(page, '家中老人住院手术')).not.toContainText('销假')

  await enter('leader', 'attend.html#/destroyList')
  for (const [one, decision] of [
    [meeting, '同意'],
    [seminar, '不同意'],
  ] as const) {
    await page.getByRole('button', { name: decision, exact: true }).click()
    await told(page, '请选择销假数据')
    await page.locator('.row').filter({ has: one }).getByRole('checkbox').check()
    await page.getByRole('button', { name: decision, exact: true }).click()
    await yes(page)
    await told(page, '提交成功')
    await expect(one).toHaveCount(0)
  }
  await page.getByRole('button', { name: '销假记录' }).click()
  await expect(meeting).toContainText('销假通过')

  await enter('teacher', 'attend.html#/applyForRecords')
  await expect(meeting).toContainText('销假通过')
  await expect(seminar).toContainText('销假不通过')
})

test('a request that could not be sent is kept and goes out later', async ({ enter, context }) => {
  const page = await enter('teacher', 'attend.html#/applyFor')
  await pickTimes(page, [3, 3])
  await page.getByLabel('请假原因').fill('搬家')
  const send = page.getByRole('button', { name: '提交' })
  await context.setOffline(true)
  await send.click()
  await yes(page)
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await context.setOffline(false)
  await expect(page.getByLabel('请假原因')).toHaveValue('搬家')

  // The people fit what was typed last, however long the service takes to name them.
  await page.route(/countTime=30/, async (route) => {
    await new Promise((answer) => setTimeout(answer, 500))
    await route.continue()
  })
  await page.getByLabel('请假时长').fill('30')
  await send.click()
  await yes(page)
  await card(page, '搬家').click()
  await expect(page.getByRole('listitem').filter({ hasText: '审批中' })).toHaveCount(2)
})

test('the leave form tells what is missing, and proposes people for kind and length', async ({ enter, context }) => {
  const page = await enter('teacher', 'attend.html#/applyFor')
  const length = page.getByLabel('请假时长')
  const send = page.getByRole('button', { name: '提交' })
  // Until an end is chosen it goes along with the start.
  await pickTime(page, '开始时间', 1, '08', '00')
  await expect(row(page, '结束时间')).toContainText('08:00')
  await send.click()
  await told(page, '开始时间不能大于结束时间')
  await pickTime(page, '结束时间', 2, '17', '00')
  await pickTime(page, '开始时间', 3, '08', '00')
  await expect(row(page, '开始时间')).toContainText(formatDate('y-m-d', addDays(new Date(), 1)))
  await pickTime(page, '开始时间', 2, '08', '00')
  await pickTime(page, '结束时间', 2, '08', '00')
  await told(page, '结束时间要大于开始时间')
  await expect(row(page, '结束时间')).toContainText('17:00')

  await length.fill('')
  await length.blur()
  await told(page, '请输入请假时长')
  await length.fill('-2')
  await send.click()
  await told(page, '时长不能小于等于0')

  // Nobody stands for a length whose people could not be had.
  await context.setOffline(true)
  await length.fill('30')
  await length.blur()
  await expect(people(page, '审批人')).toHaveCount(0)
  await send.click()
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await context.setOffline(false)
  await page.getByRole('button', { name: '加载失败，点击重试' }).click()
  await expect(people(page, '审批人')).toHaveText(['宋玉兰', '陈国栋'])
  await length.fill('2')
  await length.blur()

  // An older proposal that arrives late changes nothing.
  await page.route(/attendType=2&/, async (route) => {
    await new Promise((answer) => setTimeout(answer, 500))
    await route.continue()
  })
  const late = page.waitForResponse(/attendType=2&.*attendFlag=1/)
  for (const kind of ['婚假', '病假']) {
    await row(page, '请假类型').click()
    await chooseOnWheel(page, kind)
  }
  await late
  await expect(people(page, '审批人')).toHaveText(['宋玉兰'])

  await enter('t509', 'attend.html#/applyFor')
  await pickTimes(page, [2, 2])
  await send.click()
  await told(page, '请选择审核人员')
})

test('a form waits while its records and people are looked up, and asks nothing once it is left', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html')
  const reason = page.getByLabel('请假原因')
  const back = page.getByRole('button', { name: '返回' })
  await page.getByRole('link', { name: '请假' }).click()
  await pickTime(page, '结束时间', 1, '08', '00')
  await reason.fill('搬家')
  await page.getByRole('button', { name: '请假记录' }).click()
  await expect(card(page, '参加孩子的家长会')).toBeVisible()
  await back.click()
  await expect(reason).toHaveValue('搬家')

  // A phone short of memory loads the page again.
  const search = page.getByPlaceholder('搜索')
  await page.getByRole('button', { name: '添加审批人' }).click()
  await expect(search).toBeVisible()
  await page.reload()
  await search.fill('韩雪')
  await card(page, '韩雪').click()
  await expect(reason).toHaveValue('搬家')
  await expect(page.getByRole('button', { name: '移除韩雪' })).toBeVisible()
  await expect(page.getByRole('button', { name: '移除宋玉兰' })).toHaveCount(2)

  await page.route(/countTime=30/, async (route) => {
    await new Promise((answer) => setTimeout(answer, 500))
    await route.continue()
  })
  const answered = page.waitForResponse(/countTime=30/)
  await page.getByLabel('请假时长').fill('30')
  await page.getByRole('button', { name: '提交' }).click()
  await page.goBack()
  await answered
  await page.waitForTimeout(100)
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  // It is kept until it is sent.
  await page.getByRole('link', { name: '请假' }).click()
  await expect(reason).toHaveValue('搬家')
})
