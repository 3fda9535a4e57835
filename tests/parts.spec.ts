/*
 * Drives screens of `parts.html`: the timetable, the display of typed texts, and a notice on its
 * way from writing to approval. Each test gets its page from the `enter` fixture, already opened
 * at the given address for the given account, and works through visible texts and roles. The steps
 * of a test build on each other: the week reached or the notice sent by one step is what the next
 * one starts from.
 */
import { expect, test } from './school'

test('a timetable shows the week selected last, and can try again after a lost connection', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Timetable')
  const table = page.getByRole('table')
  const turn = (to: '上' | '下') => page.getByRole('button', { name: `${to}一周` }).tap()
  await expect(table).toContainText('三年级')
  // Remembered to recognise the starting week after the swipes further down.
  const monday = await table.getByRole('columnheader').first().textContent()

  // The answer for the next week is slow and arrives after that for the week after it.
  const slow = page.getByText('第二周已到')
  await turn('下')
  await expect(table).not.toContainText('年级')
  await turn('下')
  await expect(table).toContainText('数学')
  // Read before the late answer lands. Comparing again once `slow` is visible shows that this
  // answer did not overwrite the newer week.
  const shown = await table.textContent()
  await expect(slow).toBeVisible()
  expect(await table.textContent()).toBe(shown)

  // A swipe changes the week too, also from a week without lessons.
  const swipe = async (from: number, to: number) => {
    const grid = page.locator('section').filter({ has: page.getByRole('button', { name: '上一周' }) })
    await grid.dispatchEvent('touchstart', { touches: [{ identifier: 0, clientX: from, clientY: 300 }] })
    // A lifted finger is no longer in `touches`, so its last place travels in `changedTouches`. It
    // also ends 10 px lower, as a real swipe is rarely level.
    await grid.dispatchEvent('touchend', { changedTouches: [{ identifier: 0, clientX: to, clientY: 310 }] })
  }
  await swipe(300, 100)
  await expect(page.getByText('暂无课程安排')).toBeVisible()
  await expect(table).toBeHidden()
  // Two taps and one swipe to the left led to week 3, counted from the start as 0. Three swipes to
  // the right lead back to 0, where the header must match `monday`.
  for (let week = 3; week > 0; week -= 1) await swipe(100, 300)
  await expect(table.getByRole('columnheader').first()).toHaveText(monday!)

  await turn('上')
  await page.getByText('加载失败，点击重试').tap()
  await expect(table).toContainText('四年级')
})

test('texts of other users are shown as typed, and only real HTML as HTML', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Texts')
  const shown = page.locator('section')
  const read = async (text: string) => {
    await page.getByLabel('写下').fill(text)
    return shown.innerText()
  }
  // In the third text, everything from `<p` to the later `>` has the outline of a paragraph tag. A
  // simple search for tags would swallow the words between.
  for (const typed of [
    '请联系 <zhou@school.cn>\n或 <周老师>',
    '<zhou>、<zhou li> 和 <li-ming@school.cn>',
    '身高 <p 线 的学生不参加，体重 > 50 公斤的除外',
    '5 < 6 && 7 > 3',
  ])
    expect(await read(typed)).toBe(typed)
  // Upper case, attributes, entities and the `o:p` element known from Word all count as HTML here.
  // `\s+` leaves open how many line breaks the paragraph and the `br` make.
  expect(await read('<P class="card">第一段</P><br/>第&amp;二段<o:p></o:p>')).toMatch(/^第一段\s+第&二段$/)

  await read('<a href="tel:110">报警</a><a href="javascript:alert(1)">点我</a><a href="https://a.cn">网站</a>')
  const links = shown.locator('a')
  // The phone link stays as it is, the script link loses its `href`, and only the web address
  // opens in a new tab.
  expect(
    await links.evaluateAll((all) => all.map((one) => [one.getAttribute('href'), one.getAttribute('target')])),
  ).toEqual([
    ['tel:110', null],
    [null, null],
    ['https://a.cn', '_blank'],
  ])
})

test('a notice is written and approved, and then appears on the home screen', async ({ enter }) => {
  const page = await enter('admin', 'parts.html#/Home')
  const title = '关于调整周五放学时间的通知'
  const latest = page.locator('section').getByRole('button').first()
  await expect(latest).toContainText('家长会')

  await page.getByRole('button', { name: '发布通告' }).tap()
  await expect(page.getByRole('button', { name: '通告类型' })).toContainText('家校通知')
  const send = page.getByRole('button', { name: '提交' })
  // Sends before filling in each round, so the message has to move on from the title to the
  // department once the title is there.
  for (const [label, text] of [
    ['通告标题', title],
    ['发文部门', '教务处'],
  ] as const) {
    await send.tap()
    await expect(page.getByText(`${label}不能为空`)).toBeVisible()
    await page.getByLabel(label).fill(text)
  }
  await page.getByRole('textbox', { name: '通知内容' }).fill('请家长 <提前十分钟> 到校门口等候。')
  await send.tap()
  await page.getByRole('button', { name: '是' }).tap()
  // Sent but not yet approved, the notice must not appear: the first entry is still the old one.
  await expect(latest).toContainText('家长会')

  await page.getByRole('button', { name: '通告审批' }).tap()
  await page.getByRole('button', { name: title }).tap()
  await page.getByRole('button', { name: '同意' }).tap()
  await page.getByRole('button', { name: '是' }).tap()
  // The filter makes the tap wait until the first entry carries the new title. Without it, the tap
  // could hit the old notice.
  await latest.filter({ hasText: title }).tap()
  await expect(page.getByRole('article')).toContainText(/请家长 <提前十分钟> 到校门口等候。.*发起人：.*部门：教务处/)

  await page.goBack()
  await page.getByRole('button', { name: '请假申请' }).tap()
  await expect(page).toHaveURL(/attend.html#\/applyFor/)
})
