/*
 * Drives the list screens of the parts page in a browser, together with ticking, reply and HTML
 * parts that build on them. Tests call `enter` with a role and an address, whose query often sets
 * up the situation, such as lost, refused or slow answers. They then act like a user and compare
 * the rows, the texts and sometimes the number of requests that the page itself displays. States
 * that last only a moment are measured by code running inside the page, since a check from outside
 * could come too late.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './school'
import { drag, pullDown, tap, told } from './steps'

const rows = (page: Page) => page.getByRole('article')
/**
 * Jumps to the end as it is at this moment. Callers wait for the expected rows first, or the jump
 * would stop at the end of a shorter list.
 */
const toEnd = (page: Page) => page.getByRole('main').evaluate((main) => main.scrollTo(0, main.scrollHeight))
const asked = (page: Page, times: number) => expect(page.getByText(`请求 ${times} 次`)).toBeVisible()

test('a list loads further pages while scrolling, and reloads when pulled down', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Lists')
  // Waiting for each count keeps the jumps apart, so that each one asks for a single page. The
  // jump at 30 rows causes the fourth request, which brings the end text instead of rows.
  for (const count of [10, 20, 30]) {
    await expect(rows(page)).toHaveCount(count)
    await toEnd(page)
  }
  await expect(page.getByText('没有更多了')).toBeVisible()
  await asked(page, 4)
  // The list stands at its end here, so this shows that the filter does not scroll away with the
  // rows.
  await expect(page.getByRole('button', { name: '进行中' })).toBeInViewport()

  // Other browsers would reload the whole page too.
  await expect(page.locator('html')).toHaveCSS('overscroll-behavior-y', 'none')
  await pullDown(page)
  await expect(rows(page)).toHaveCount(10)
  // Four requests before, five now: pulling down loads the first page again, not all three.
  await asked(page, 5)
})

/**
 * The count is the number of rows before scrolling, so `refused=2` still has the 10 rows of its
 * first page. The hidden text is the one a mix-up would show, such as an offer to try again after
 * a refusal.
 */
const firstPages: [what: string, query: string, count: number, shown: string, hidden: string][] = [
  ['an empty one', 'pages=0', 0, '暂无记录', '加载失败，点击重试'],
  ['a refused one', 'refused=1', 0, '您没有查看权限', '加载失败，点击重试'],
  ['a lost one', 'lost=1', 0, '加载失败，点击重试', '暂无记录'],
  ['a refused second one', 'refused=2', 10, '您没有查看权限', '没有更多了'],
]
for (const [what, query, count, shown, hidden] of firstPages)
  test(`a list shows a text for ${what}`, async ({ enter }) => {
    const page = await enter('teacher', `parts.html#/Lists?${query}`)
    // An expected 0 is met even before an answer has come. For `refused=2` the wait matters,
    // because the scrolling below has to ask for the second page.
    await expect(rows(page)).toHaveCount(count)
    await toEnd(page)
    await expect(page.getByText(shown)).toBeVisible()
    // Has to follow the check for the shown text: on a list that is still loading, a hidden text
    // proves nothing.
    await expect(page.getByText(hidden)).toBeHidden()
  })

test('if the next page is lost, the rows stay and the user can try again', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Lists?lost=2')
  await expect(rows(page)).toHaveCount(10)
  await toEnd(page)
  await page.getByText('加载失败，点击重试').click()
  await expect(rows(page)).toHaveCount(20)
  // Indexes start at 0, so this is the first row of the second page. Its number 11 shows that the
  // second try neither skipped a page nor repeated the first.
  await expect(rows(page).nth(10)).toContainText('11')
})

test('the rows match the selected tab and filter, even if answers arrive in another order', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Lists?tabs=1&slow=150')
  await expect(rows(page).first()).toContainText('全部 待审批的')
  // Counted inside the page: on a busy machine the new rows could be there before an assertion runs.
  const left = await page.getByRole('button', { name: '进行中' }).evaluate(async (button: HTMLElement) => {
    button.click()
    // One frame after the tap the old rows must be gone, although the new answer is still on its
    // way.
    await new Promise(requestAnimationFrame)
    return document.querySelectorAll('article').length
  })
  expect(left).toBe(0)
  await page.getByRole('tab', { name: '我审批的' }).click()
  // Follows the other tab without waiting for its rows, so that two answers can be under way at
  // once.
  await page.getByRole('tab', { name: '抄送我的' }).click()
  await expect(rows(page).first()).toContainText('进行中 抄送我的')
  // Gives a late answer for the tab in between time to arrive. Without the pause, the count below
  // could pass before wrong rows had a chance to appear.
  await page.waitForTimeout(500)
  await expect(rows(page).filter({ hasText: '进行中 抄送我的' })).toHaveCount(10)

  // A drag changes the tab as well, here from 抄送我的 back to 我审批的, and leaves the filter as it is.
  await drag(page, 100, 400, 200, 10)
  await expect(page.getByRole('tab', { selected: true })).toHaveText('我审批的')
  await expect(rows(page).filter({ hasText: '进行中 我审批的' })).toHaveCount(10)
})

test('going back restores the tab, filter and position of a list, and refreshes its rows', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Lists?tabs=1')
  await page.getByRole('tab', { name: '我审批的' }).click()
  await page.getByRole('button', { name: '进行中' }).click()
  await expect(rows(page)).toHaveCount(10)
  await toEnd(page)
  await expect(rows(page)).toHaveCount(20)
  const place = () => page.getByRole('main').evaluate((main) => main.scrollTop)
  // A click scrolls to its target if necessary. Doing that beforehand makes `before` the position
  // at which the list is really left.
  await rows(page).nth(14).scrollIntoViewIfNeeded()
  const before = await place()
  await rows(page).nth(14).click()
  await expect(page.getByLabel('草稿')).toBeVisible()
  // The opened screen starts at its top, so the equal position further down must have been
  // restored and not just left untouched.
  expect(await place()).toBe(0)
  await page.getByRole('button', { name: '返回' }).click()

  await expect(page.getByRole('tab', { selected: true })).toHaveText('我审批的')
  // This comparison does not retry: the position has to be right as soon as the tab is shown as
  // selected.
  expect(await place()).toBe(before)
  await expect(rows(page)).toHaveCount(20)
  await expect(rows(page).nth(14)).toContainText('进行中 我审批的')
  await expect(rows(page).nth(14)).toContainText('已读')
})

test('going back to a long list reloads only the pages around the position', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Lists?pages=8')
  for (const count of [10, 20, 30, 40, 50, 60]) {
    await expect(rows(page)).toHaveCount(count)
    await toEnd(page)
  }
  await expect(rows(page)).toHaveCount(70)
  await asked(page, 7)
  // Index 34 is row 35, on the fourth of seven loaded pages, so there are pages to spare on both
  // sides.
  await rows(page).nth(34).click()
  await expect(page.getByLabel('草稿')).toBeVisible()
  await page.goBack()
  await expect(rows(page).nth(34)).toContainText('已读')
  await expect(rows(page).nth(34)).toBeInViewport()
  // Seven requests were made before. A total of 8 to 10 means that one to three pages were loaded
  // again instead of all seven.
  await expect(page.getByText(/请求 (8|9|10) 次/)).toBeVisible()
  for (const count of [50, 60, 70]) {
    await toEnd(page)
    // Asks for a minimum, because a jump may find more rows loaded than the step expects.
    await expect.poll(() => rows(page).count()).toBeGreaterThanOrEqual(count)
  }
  // Reads all numbers in a single call, so the list cannot change between two rows.
  const places = await rows(page).evaluateAll((all) => all.map((row) => /序号：\s*(\d+)/.exec(row.textContent!)![1]))
  // The last jump may already have brought rows of the eighth page, hence the cut at 70. The rest
  // must run from 1 to 70 without gaps, repeats or swaps.
  expect(places.slice(0, 70)).toEqual(Array.from({ length: 70 }, (_, i) => String(i + 1)))
})

test('a row that has moved ignores taps for a moment, one that has only changed does not', async ({ enter }) => {
  // `hits` tells whether a tap at the place of the second row reaches a row right after the
  // refresh.
  for (const [query, hits] of [
    ['', true],
    ['&leaves=1', false],
  ] as const) {
    const page = await enter('teacher', `parts.html#/Lists?slow=150${query}`)
    await rows(page).nth(1).click()
    await expect(page.getByLabel('草稿')).toBeVisible()
    // Looks at the second row at the moment when it is replaced.
    const hit = page.evaluate(async () => {
      const second = () => document.querySelectorAll('article')[1]
      // While the other screen is open there is no second row, which counts as not replaced. The
      // restored row still has the old text, so the wait ends with the refreshed one.
      const isReplaced = () => second() && !second()!.textContent!.includes('欧阳若曦审核中')
      await new Promise<void>((resolve) =>
        new MutationObserver(() => isReplaced() && resolve()).observe(document, { childList: true, subtree: true }),
      )
      // The observer is called in the middle of the update. A timer without delay lets the work
      // already queued finish before the place is measured.
      await new Promise((next) => setTimeout(next))
      const { x, y } = second()!.getBoundingClientRect()
      // Finds the element a tap would hit, passing over elements that take no pointer events. A
      // row that ignores taps that way is therefore not found, even though it can be seen.
      return Boolean(document.elementFromPoint(x + 20, y + 20)!.closest('article'))
    })
    await page.goBack()
    expect(await hit).toBe(hits)
    // The click waits until the row accepts it, which proves that the pause ends by itself.
    await rows(page).nth(1).click()
    await expect(page.getByLabel('草稿')).toBeVisible()
  }
})

test('a double tap on the button that loads a list again does not open a row', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Lists?lost=1')
  const again = page.getByRole('button', { name: '加载失败，点击重试' })
  // Looks at the place of the tap as soon as the rows are there.
  const hit = await again.evaluate(async (button: HTMLElement) => {
    // Measured before the click, as the button is gone once the rows are there.
    const { x, y } = button.getBoundingClientRect()
    button.click()
    await new Promise<void>((resolve) =>
      new MutationObserver(() => document.querySelector('article') && resolve()).observe(document, {
        childList: true,
        subtree: true,
      }),
    )
    return Boolean(document.elementFromPoint(x + 20, y + 20)!.closest('article'))
  })
  // The second tap of a double tap would land at this point, so no row may accept it yet.
  expect(hit).toBe(false)
  await rows(page).nth(1).click()
  await expect(page.getByLabel('草稿')).toBeVisible()
})

test('who scrolls on while a list is refreshed stays there', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Lists?pages=8&slow=100')
  for (const count of [10, 20, 30, 40, 50, 60]) {
    await expect(rows(page)).toHaveCount(count)
    await toEnd(page)
  }
  await expect(rows(page)).toHaveCount(70)
  // Row 5 is on the first page, far from row 56, to which the test scrolls during the refresh. The
  // refresh around the old position must not take that row away.
  await rows(page).nth(4).click()
  await expect(page.getByLabel('草稿')).toBeVisible()
  // Scrolls inside the page: on a busy machine the list could be refreshed before.
  const fewest = await page.evaluate(async () => {
    // This collection is live: its length and entries follow the page without a new search.
    const all = document.getElementsByTagName('article')
    const frame = () => new Promise(requestAnimationFrame)
    history.back()
    while (!all.length) await frame()
    await frame()
    all[55]!.scrollIntoView()
    const counts = []
    // Counts once per frame for a second and keeps the lowest value, so that even a short loss of
    // rows is noticed.
    for (const end = Date.now() + 1000; Date.now() < end; await frame()) counts.push(all.length)
    return Math.min(...counts)
  })
  // Index 55 needs at least 56 rows, so the row scrolled to was there in every frame counted.
  expect(fewest).toBeGreaterThan(55)
  await expect(rows(page).nth(55)).toBeInViewport()
})

test('rows can be ticked one by one or all at once, and are passed to the actions', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Ticks')
  const boxes = page.getByRole('checkbox', { name: '选择' })
  const all = page.getByRole('checkbox', { name: '全选' })
  // One row of each page has been decided and has no box.
  await expect(boxes).toHaveCount(6)
  await toEnd(page)
  await expect(boxes).toHaveCount(12)
  // Without ticks the action sends nothing and asks for a choice.
  await page.getByRole('button', { name: '不同意' }).click()
  await expect(page.getByText('请选择销假数据')).toBeVisible()

  await all.check()
  // "全选" follows the single boxes in both directions: one missing tick clears it, and the last one
  // sets it again.
  await boxes.nth(1).uncheck()
  await expect(all).not.toBeChecked()
  await boxes.nth(1).check()
  await expect(all).toBeChecked()
  await all.uncheck()
  // Ticked in reverse on purpose: the action further down still gets 10 before 14, the order of
  // the list.
  await boxes.nth(3).check()
  await boxes.nth(0).check()

  await page.getByRole('tab', { name: '我审批的' }).click()
  await expect(page.getByRole('tab', { selected: true })).toHaveText('我审批的')
  // Rows must be there first, since a list that is still loading has no boxes either.
  await expect(rows(page)).not.toHaveCount(0)
  await expect(boxes).toHaveCount(0)
  await expect(all).toBeHidden()
  await page.getByRole('tab', { name: '待审批的' }).click()
  // The ticks have outlived the visit to the other tab, where the rows had no boxes.
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await expect(page.getByText('同意 10,14')).toBeVisible()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
})

test('"全选" stays ticked when a further page is loaded, until a row is ticked', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Ticks')
  const boxes = page.getByRole('checkbox', { name: '选择' })
  const all = page.getByRole('checkbox', { name: '全选' })
  await all.check()
  await toEnd(page)
  await expect(boxes).toHaveCount(12)
  await expect(all).toBeChecked()
  // Twelve boxes, but six ticks: the new page is not ticked along with the others, even though
  // "全选" still looks ticked.
  await expect(all).toContainText('已选6')
  await boxes.last().check()
  // A tick by hand makes "全选" compare again, and 7 of 12 is not all.
  await expect(all).not.toBeChecked()
  await expect(all).toContainText('已选7')
})

test('after a refused action the ticks stay, except on rows that can no longer be ticked', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Ticks?faster=1')
  const boxes = page.getByRole('checkbox', { name: '选择' })
  const agree = page.getByRole('button', { name: '同意', exact: true })
  for (const place of [0, 1, 2]) await boxes.nth(place).check()
  await agree.click()
  await expect(page.getByText('所选请假中有已审批的')).toBeVisible()
  // One of the three ticked rows has been decided in the meantime and loses its box, and its tick
  // with it. The other two, 11 and 13, go out with the second try.
  await expect(boxes).toHaveCount(5)
  await expect(page.getByRole('checkbox', { name: '全选' })).toContainText('已选2')
  await agree.click()
  await expect(page.getByText('同意 11,13')).toBeVisible()
})

test('an action takes the ticks of all loaded pages, and removes only those that were sent', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Ticks?faster=1&lost=1')
  const boxes = page.getByRole('checkbox', { name: '选择' })
  const ticked = page.getByRole('checkbox', { name: '选择', checked: true })
  await expect(boxes).toHaveCount(6)
  await toEnd(page)
  await expect(boxes).toHaveCount(12)
  await page.getByRole('checkbox', { name: '全选' }).check()
  await tap(page, '同意')
  await told(page, '所选请假中有已审批的')
  // The second page is lost. The refused action has changed nothing, so the list may stay as it is.
  await expect(ticked).toHaveCount(12)

  // The first try was refused, this one is accepted.
  await tap(page, '同意')
  // After an accepted action the old rows are outdated.
  await expect(rows(page)).toHaveCount(7)
  await expect(page.getByText('加载失败，点击重试')).toBeVisible()
  await expect(ticked).toHaveCount(0)
})

test('preselected rows stay ticked while a search hides them, and keep their order', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Ticks?kept=1')
  const tick = (name: string) => page.getByRole('checkbox', { name }).first().click()
  await expect(page.getByText('已选1人')).toBeVisible()
  await tick('田晓东')
  // A tap anywhere in a row ticks it.
  await page.getByRole('heading', { name: '宋玉兰' }).first().click()
  await page.getByPlaceholder('搜索').fill('欧阳')
  await expect(rows(page)).toHaveCount(2)
  await tick('欧阳若曦')
  await page.getByRole('button', { name: '同意', exact: true }).click()
  // Here the order is that of ticking: 16 was preselected, then came 14, 10 and 11. The search hid
  // ticked rows without dropping them.
  await expect(page.getByText('同意 16,14,10,11')).toBeVisible()
  // Without ticks the buttons are hidden.
  await expect(page.getByRole('button', { name: '同意', exact: true })).toBeHidden()
})

test('a choice shows its own rows, or the reason why there are none', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Things')
  const choose = (way: string) => page.getByRole('button', { name: way, exact: true }).click()
  const again = page.getByRole('button', { name: '加载失败，点击重试' })
  await choose('慢')
  await choose('快')
  await expect(page.getByText('快：宋玉兰')).toBeVisible()
  // Long enough for the answer to the slow choice, which was made first and must not replace the
  // rows of the quick one.
  await page.waitForTimeout(600)
  await expect(page.getByText('慢：宋玉兰')).toBeHidden()
  await choose('断线')
  // The rows of the earlier choice must go, even though the new one has brought none.
  await expect(page.getByText('宋玉兰')).toBeHidden()
  await again.click()
  await expect(page.getByText('断线：宋玉兰')).toBeVisible()
  await choose('拒绝')
  await expect(page.getByRole('button', { name: '您没有查看权限' })).toBeVisible()
  await expect(again).toBeHidden()
  await choose('空')
  await expect(page.getByText('暂无人员')).toBeVisible()

  // Still the first load: five choices and a second try have not reloaded the screen itself.
  await page.getByText('第 1 次载入').click()
  await expect(page.getByLabel('草稿')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('第 2 次载入')).toBeVisible()
  // Imitates a page that the browser restores from its back/forward cache. No script starts anew
  // in that case, so this event is the sign to load again.
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })))
  await expect(page.getByText('第 3 次载入')).toBeVisible()
  // The choice of 空 has survived both reloads.
  await expect(page.getByText('暂无人员')).toBeVisible()
})

test('people who have not done something can be reminded', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Members')
  await expect(page.getByText('周敏').first()).toBeVisible()
  await expect(page.getByRole('button', { name: '提醒就位' })).toBeHidden()
  await page.getByRole('tab', { name: '未就位人员' }).click()
  await page.getByRole('button', { name: '提醒就位' }).click()
  await expect(page.getByText('请选择需要提醒的人员')).toBeVisible()
  await page.getByRole('checkbox', { name: '选择' }).nth(1).check()
  await page.getByRole('button', { name: '提醒就位' }).click()
  await page.getByRole('button', { name: '是' }).click()
  await expect(page.getByText('提醒: 11')).toBeVisible()
  await expect(page.getByText('提醒成功')).toBeVisible()
  // After a successful reminder the ticks are cleared, so nobody is reminded twice by accident.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
})

test('the reply bar keeps a text for each row until it is sent', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Replies')
  const line = page.getByPlaceholder('请输入回复内容')
  const answer = page.getByRole('button', { name: '回复' })
  const send = page.getByRole('button', { name: '发送' })
  await answer.first().click()
  await send.click()
  await told(page, '请输入回复内容')
  await line.fill('？')
  // Taps near the corner, because a click goes to the middle of the row by default. A tap outside
  // the bar closes it.
  await rows(page)
    .nth(1)
    .click({ position: { x: 20, y: 10 } })
  await expect(line).toBeHidden()

  await answer.nth(1).click()
  await expect(page.getByText('回复阿依古丽·买买提')).toBeVisible()
  // The text typed for the first row must not turn up here.
  await expect(line).toHaveValue('')
  await answer.first().click()
  await send.click()
  await expect(page.getByText('回复内容太短')).toBeVisible()
  await expect(line).toHaveValue('？')
  // The refused text has to survive a reload, so keeping it in the memory of the page would not be
  // enough.
  await page.reload()
  await answer.first().click()
  await expect(line).toHaveValue('？')
  await answer.nth(2).click()
  await line.fill('可以，请提前一天申请')
  await send.click()
  await expect(line).toBeHidden()
  await expect(rows(page).nth(2)).toContainText('可以，请提前一天申请')
  await answer.nth(2).click()
  // Sending removes the kept text, unlike closing the bar or a refusal.
  await expect(line).toHaveValue('')
})

test('HTML from other users keeps its formatting, but runs no scripts', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Records')
  const written = page.locator('.written')
  await expect(written.getByText('请各位老师')).toHaveCSS('color', 'rgb(216, 57, 49)')
  await expect(written.locator('b')).toHaveText('准时')
  const picture = await written.locator('img').boundingBox()
  expect(picture!.width).toBeLessThan(375)
  // `noopener` keeps a page opened by the link from reaching back to this one.
  await expect(written.getByText('活动方案')).toHaveAttribute('rel', /noopener/)
  // Sends the events straight to the elements, whether or not a finger could reach them. The
  // unchanged title is the sign that no handler ran.
  for (const trap of ['旧地址', '请各位老师']) await written.getByText(trap).dispatchEvent('click')
  await expect(page).toHaveTitle('公用部件')
  // Elements with a fixed position stay in their box and don't cover the buttons of the screen.
  await page.getByRole('button', { name: '拒绝' }).click()

  // Text typed by users is no HTML: `<` and `&` must appear as they are. `innerText` is needed to
  // see the line break as it is displayed.
  await expect(page.locator('.typed')).toHaveText('第一项：集合\n第二项：3 < 5 & 出发', { useInnerText: true })
})
