/*
 * Plays through research.html: starting an activity, reading its notice, reminding members,
 * recording attendance and sending suggestions. Many tests make a request fail or be refused and
 * then check that the page keeps what was typed, shows no stale data and can try again. Such a
 * failure is set up before the step that triggers the request. Where a result concerns someone
 * else, the test signs in a second account on the same page and looks for it there.
 */
import type { Page } from '@playwright/test'
import { expect, loseOnce, refuseOnce, test } from './school'
import { button, card, chooseOnWheel, formRow, send, tap, told } from './steps'

/**
 * Reads the names shown in the form's row, so it needs the picker closed.
 */
const members = (page: Page) => formRow(page, '课题参与人').locator('.name')

/** Opens the picker and a department, ticks these people and returns to the form. */
async function addMembers(page: Page, department: string, ...names: string[]) {
  await tap(page, '添加课题参与人')
  await page.getByRole('button', { name: department, expanded: false }).click()
  for (const name of names) await page.getByRole('checkbox', { name }).click()
  await tap(page, '确定')
}

test('an activity form keeps its content on other screens and after failed requests', async ({ enter, page }) => {
  // Set up before `enter`, so that the first request for the list of users fails. The pickers
  // further down need a later one to succeed.
  await loseOnce(page, 'GetUserList')
  await enter('admin', 'research.html#/activityinit')
  const day = `${new Date().getFullYear() + 1}/05/06`

  await tap(page, '确认')
  // The first empty field is named in the toast and its row is marked.
  await told(page, '请输入活动名称')
  await expect(formRow(page, '活动名称')).toHaveAttribute('data-missing')
  // Typed only to be emptied later, which shows that an old value doesn't return.
  await page.getByPlaceholder('活动主题').fill('旧主题')
  await formRow(page, '活动日期').click()
  await chooseOnWheel(page, `${new Date().getFullYear() + 1}年`, '05月', '06日')
  await formRow(page, '活动时间').click()
  // The dash is a column of its own. It has to be listed, because `chooseOnWheel` finds columns by
  // position: without it 11 would be looked for in the third.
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

  // Removed members and emptied fields don't come back. A double tap removes one member only.
  await page.getByPlaceholder('活动主题').fill('')
  await tap(page, '返回')
  // The form is left and opened anew, which is what the checks of the emptied field and the
  // removed member rely on.
  await tap(page, '活动发起')
  // Once 许文静 is gone, the next chip can lie under the pointer. The second click must not remove
  // 宋玉兰 too.
  await button(page, '移除许文静').dblclick()
  await addMembers(page, '数学组', '田晓东')
  await expect(page.getByPlaceholder('活动主题')).toHaveValue('')
  await expect(members(page)).toHaveText(['唐嘉怡', '宋玉兰', '田晓东'])
  await page.getByPlaceholder('活动主题').fill('怎样听一节课')

  // The form is the same after a refused and after a lost request.
  const answers = [{ json: { IsPass: false, Desc: '该场馆正在维修' } }, { status: 502 }]
  // Each request takes the next answer from the array: first a refusal, then a 502. The third
  // finds it empty and goes on to the service.
  await page.route(/ActivityInitiated/, (route) => {
    const answer = answers.shift()
    return answer ? route.fulfill(answer) : route.fallback()
  })
  // The form isn't touched between the attempts, so the third one sends what survived the first
  // two.
  for (const text of ['该场馆正在维修', '无法连接到服务器，请检查网络是否连接']) await send(page, '确认', text)
  await send(page, '确认', '提交成功')
  const record = card(page, '怎样听一节课')
  // The form writes the day with slashes, the record with characters: 2999/05/06 would become
  // 2999年05月06日.
  await expect(record).toContainText(day.replace(/(.*)\/(.*)\/(.*)/, '$1年$2月$3日'))
  await expect(record).toContainText('10:30-11:30')
  await record.click()
  await expect(page.getByText('唐嘉怡、宋玉兰、田晓东', { exact: true })).toBeVisible()

  // The next form starts with the same day and members.
  await page.goto('research.html#/activityinit')
  await expect(members(page)).toHaveText(['唐嘉怡', '宋玉兰', '田晓东'])
  await expect(formRow(page, '活动日期')).toContainText(day)
  // Unlike day and members, the time and the topic belong to one activity and start empty.
  await expect(formRow(page, '活动时间')).toContainText('请选择时间')
  await expect(page.getByPlaceholder('活动主题')).toHaveValue('')

  // Another account finds the activity, so it was really stored and not just kept in this user's
  // page.
  await enter('teacher2', 'research.html')
  await expect(page.getByText('怎样听一节课')).toBeVisible()
})

test('the form shows an activity that another program has stored for it', async ({ enter }) => {
  const page = await enter('admin', 'research.html')
  // The key and the field names are a format shared with another program, so they can't be renamed
  // on one side only. The place is stored as a number, and the form has to show its name: 2
  // appears as 第二会议室.
  const left = {
    ResearchName: '怎样评一节课',
    model: { StartDate: '2999/05/06' },
    researchStartHm: '10:30',
    researchEndHm: '11:30',
    ResearchPlaceId: 2,
    Presenter: '',
    ResearchMemberList: [{ UserId: 't401', UserName: '唐嘉怡', Level: 6 }],
  }
  // Session storage belongs to the tab and the site, so it can be written only after `enter` and
  // must be filled before the form opens. The record is passed as an argument, because the
  // function runs in the browser and can't see the test's variables.
  await page.evaluate((record) => sessionStorage.setItem('research_activityinit', record), JSON.stringify(left))
  await tap(page, '活动发起')
  await expect(page.getByPlaceholder('活动主题')).toHaveValue('怎样评一节课')
  await expect(formRow(page, '活动日期')).toContainText('2999/05/06')
  await expect(formRow(page, '活动时间')).toContainText('10:30-11:30')
  await expect(formRow(page, '活动地点')).toContainText('第二会议室')
  await expect(members(page)).toHaveText(['唐嘉怡'])
})

/**
 * The order within both lists counts, as the tiles are compared one by one. A leader has all tiles
 * of both lists, a teacher those for writing plus the notices.
 */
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
    // Tiles are told from other buttons by their icon, an `svg` in which a `rect` directly follows
    // a `linearGradient`. Changing that drawing breaks this filter.
    const shown = page
      .getByRole('main')
      .getByRole('button')
      .filter({ has: page.locator('svg linearGradient + rect') })
    await expect(shown).toHaveText(tiles)
  })

test('the home screen tells a lost answer from an empty one and loads again', async ({ enter, page }) => {
  await loseOnce(page, 'GetYSResearchList')
  await enter('teacher', 'research.html')
  const news = page.locator('section')
  await expect(page.getByText('无法连接到服务器，请检查网络是否连接')).toBeVisible()
  // A failed request must not look like an empty list, so neither the empty text nor the link to
  // more may show.
  await expect(news.getByText('暂无记录')).toBeHidden()
  await expect(news.getByText('更多')).toBeHidden()
  await news.getByText('加载失败，点击重试').click()
  await expect(news.getByText('更多')).toBeVisible()

  // An empty list arrives here as `null` in a successful answer, not as an empty array.
  await page.route('**/GetYSResearchList*', (route) =>
    route.fulfill({ json: { IsPass: true, Desc: '', ReturnList: null } }),
  )
  await page.reload()
  await expect(news.getByText('暂无记录')).toBeVisible()
  await expect(news.getByText('更多')).toBeHidden()
})

test('a notice is marked as read once its activity was opened', async ({ enter }) => {
  const page = await enter('teacher', 'research.html')
  await page.getByText('更多').click()
  const notice = card(page, '六年级数学“比和比例”集体备课')
  await expect(notice).toContainText('地点：第二会议室')
  await expect(notice).not.toContainText('已读')
  await notice.getByText('查看详情').click()
  await expect(page.getByRole('article').first()).toContainText('主讲人：萧振宇')
  // Reading states are for organisers; the admin opens them from this same screen in the next
  // test.
  await expect(page.getByText('阅读情况')).toBeHidden()
  await tap(page, '返回')
  await expect(notice).toContainText('已读')
})

test('an organiser reminds members in the order in which they were ticked', async ({ enter }) => {
  const page = await enter('admin', 'research.html')
  await tap(page, '阅读情况')
  await card(page, '六年级数学“比和比例”集体备课').click()
  await tap(page, '阅读情况')
  await page.getByRole('tab', { name: '未阅读人员' }).click()
  const rows = page.getByRole('checkbox', { name: '选择' })
  // Ticked against the order of the list. If the rows had the ids 7 and 8, the request must
  // contain 8 before 7, so the first id is the greater one.
  await rows.nth(1).click()
  await rows.nth(0).click()
  // Listens before the tap, as the request is already over when `send` returns.
  const reminder = page.waitForRequest(/ResearchRemind/)
  await send(page, '提醒阅读', '提醒成功')
  const [first, second] = (await reminder).postDataJSON().ResearchMemberList
  expect(Number(first)).toBeGreaterThan(Number(second))
})

test('a deleted activity says so', async ({ enter }) => {
  const page = await enter('admin', 'research.html#/activitydetails?id=1')
  await expect(page.getByText('记录不存在或已被删除')).toBeVisible()
})

test('attendance is recorded for one code after another until every member has one', async ({ enter }) => {
  const page = await enter('admin', 'research.html#/teacherattendance')
  const person = (name: string) => page.getByRole('checkbox', { name })
  await expect(page.getByText('未考勤9人')).toBeVisible()
  await tap(page, '提交')
  await told(page, '请选择人员')

  // Ticks for one code don't count for the next.
  await person('唐嘉怡').click()
  // Changing the tab drops the tick on 唐嘉怡, who would otherwise be recorded as absent together
  // with 韩雪.
  await page.getByRole('tab', { name: '缺勤人员' }).click()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
  await person('韩雪').click()
  await refuseOnce(page, 'EditResearchAttend', '考勤已截止')
  await send(page, '提交', '考勤已截止')
  // A refusal keeps the tick, so the next attempt needs no new choice.
  await expect(person('韩雪')).toBeChecked()
  await send(page, '提交', '成功')
  await expect(person('韩雪')).toContainText('已记录')
  // A request also contains the members recorded before under its code.
  const again = page.waitForRequest(/EditResearchAttend/)
  await send(page, '提交', '成功')
  // Nothing was ticked since the last success, so a first entry in the list can only be 韩雪. The
  // body is form-encoded, where the brackets appear as %5B and %5D.
  expect((await again).postData()).toContain(encodeURIComponent('UserIds[0]'))

  await page.getByRole('tab', { name: '出勤人员' }).click()
  // Whoever is recorded under one code is no longer offered under another.
  await expect(person('韩雪')).toBeHidden()
  // On, off and on again: the second click must clear all ticks, not just the one on 全选.
  await person('全选').click()
  await person('全选').click()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
  await person('全选').click()
  await send(page, '提交', '成功')
  await expect(page.getByText('已完成考勤')).toBeVisible()
  await expect(button(page, '提交')).toBeHidden()

  await page.goto('research.html#/attendance')
  // Ten members in all: of the nine open at first, 韩雪 is absent and eight are present. The one on
  // leave had a code from the start.
  for (const count of ['请假：1人', '缺勤：1人', '出勤：8人']) await expect(page.getByText(count)).toBeVisible()
  await expect(page.locator('section').filter({ hasText: '缺勤人员' }).getByRole('listitem')).toContainText(['韩雪'])
})

test('the members of one activity never appear under another', async ({ enter }) => {
  const page = await enter('admin', 'research.html#/teacherattendance')
  const people = page.getByRole('checkbox')
  await expect(people.filter({ hasText: '唐嘉怡' })).toBeVisible()
  // With its members out of reach, the newly chosen activity has nothing to show, so leftovers of
  // the one before would stand out.
  await page.route(/GetResearchAttendList/, (route) => route.abort())
  await tap(page, /^整本书阅读怎样走进日常课堂/)
  await chooseOnWheel(page, '六年级数学“比和比例”集体备课')
  await expect(page.getByRole('main')).toContainText('六年级数学“比和比例”集体备课')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await expect(people).toHaveCount(0)
  // An empty list after a failure must not be taken for an activity in which everybody has a code.
  await expect(page.getByText('已完成考勤')).toBeHidden()
  await page.unroute(/GetResearchAttendList/)
  await page.getByText('加载失败，点击重试').click()
  await expect(people.filter({ hasText: '田晓东' })).toBeVisible()
})

test('a suggestion with a photo reaches the manager, listed as a suggestion only', async ({ enter }) => {
  const page = await enter('teacher', 'research.html#/feeling')
  await tap(page, '提交')
  // Without `flag` in the address the page doesn't know what kind of text it is to send, and
  // refuses.
  await told(page, '非法请求，请重新进入此页面')

  await page.goto('research.html#/feeling?flag=2')
  await expect(page.getByRole('heading', { name: '意见建议' })).toBeVisible()
  await expect(page.getByText('整本书阅读怎样走进日常课堂')).toBeVisible()
  await tap(page, '提交')
  await told(page, '请输入内容')
  // The angle brackets must come back as text. If they were read as markup, `post` would not find
  // the record.
  const text = '请把<白板>换成大一点的'
  await page.getByRole('textbox').fill(text)
  const photo = `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="600"><rect width="900" height="600" fill="red"/></svg>`
  // Trailing spaces bring the file to 200,000 bytes without changing the picture, since white
  // space may follow the root element.
  await page
    .getByLabel('添加照片')
    .setInputFiles({ name: 'board.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(photo.padEnd(200_000)) })
  const added = button(page, '查看照片1')
  await expect(added).toBeVisible()
  // A phone short of memory reloads the page after a photo.
  await page.reload()
  await expect(added).toBeVisible()
  await send(page, '提交', '提交成功')
  await expect(page).toHaveURL(/index$/)

  const post = card(page, text)
  await page.goto('research.html#/feeling?flag=2')
  await tap(page, '发表记录')
  await expect(post).toContainText('整本书阅读怎样走进日常课堂')
  await page.goto('research.html#/feelingRecord?flag=1')
  // Waits until the other kind's list has arrived; `toBeHidden()` would also pass on a list still
  // loading.
  await expect(page.getByRole('article').first()).toBeVisible()
  await expect(post).toBeHidden()

  await enter('admin', 'research.html#/feedback?id=600')
  await expect(page.getByText('暂无记录')).toBeVisible()
  await page.getByRole('tab', { name: '意见建议' }).click()
  await expect(post).toContainText('唐嘉怡')
  // The width is 0 until the image has loaded, hence the polling. 900 is the width of the drawing,
  // so the photo arrived readable and not scaled down.
  await expect
    .poll(() =>
      post
        .locator('img')
        .last()
        .evaluate((image: HTMLImageElement) => image.naturalWidth),
    )
    .toBe(900)
})
