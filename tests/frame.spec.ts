/*
 * Tests what surrounds the screens of the app: sign-in with stored tokens, the way back, drafts,
 * page reloads, dialogs, waits, and failures of the network or of code loading. Sign-in state
 * lives in localStorage, which the tests read with `storedKeys` and change with `store`. Many
 * tests enter on practice/blank first, so that keys, routes and scripts are in place before a
 * module page starts. Screens of parts.html serve as simple subjects for navigation and drafts.
 * Waits for requests or responses are started before the action that causes them, because a quick
 * answer would otherwise be missed.
 */
import type { Locator, Page } from '@playwright/test'
import { moduleCatalog } from '../frame/modules'
import { schoolName } from '../practice/school/people'
import { enlargeTexts } from './browser'
import { expect, loseOnce, test } from './school'
import { told } from './steps'

const connection = '无法连接到服务器，请检查网络是否连接'
const ball = (page: Page) => page.getByRole('button', { name: '切换应用' })
/** Waits for the home screen of parts.html. */
const atIndex = (page: Page) => expect(page.getByRole('heading', { name: 'Index' })).toBeVisible()
/**
 * The spread makes a plain copy that can leave the page. It is a snapshot, so later changes in
 * storage don't show in it.
 */
const storedKeys = (page: Page) => page.evaluate(() => ({ ...localStorage }) as Record<string, string>)
/**
 * Adds or overwrites the given keys and leaves the others alone. The page has to be on the
 * school's own address already, since storage belongs to an origin.
 */
const store = (page: Page, keys: Record<string, string>) =>
  page.evaluate((stored) => Object.entries(stored).forEach(([key, value]) => localStorage.setItem(key, value)), keys)

test.describe('a module page opened by its address', () => {
  test('checks its token and opens its home screen', async ({ enter, school }) => {
    const page = await enter('teacher', 'practice/blank')
    // The launcher's key gets a different value, so the check below proves that the page sends the
    // token of its own module.
    await store(page, { Login_TOKEN: 'another' })
    const check = page.waitForRequest('**/CommonPassport/IsLogin')
    await page.goto(`${school}/research.html`)
    const { ResearchSys_TOKEN: token } = await storedKeys(page)
    // The same three values travel in the body and in the headers. Header names are lower case
    // there and the flag is the text 'true'.
    expect((await check).postDataJSON()).toEqual({ token, chantCode: 'qmtr', app: true })
    expect((await check).headers()).toMatchObject({ token, chantcode: 'qmtr', app: 'true' })
    await expect(page).toHaveURL(/research\.html#\/index$/)
    await expect(page.getByText('青木实验学校')).toBeVisible()

    // Just the part behind # changes, so this is a step inside the open page and not a new load.
    await page.goto(`${school}/research.html#/nowhere`)
    await expect(page.getByText('网页叔撘乘404航班去追寻诗与远方了')).toBeVisible()
    await expect(page.getByRole('button', { name: '返回' })).toBeHidden()
  })

  test('sends the sign-in check before its code is loaded, and again if the first request is lost', async ({
    enter,
  }) => {
    const page = await enter('teacher', 'practice/blank')
    let checks = 0
    page.on('request', (request) => (checks += request.url().endsWith('/IsLogin') ? 1 : 0))
    // The frame's code is held back until a check has been seen. If that code were the first to
    // send the check, the poll would run out of time.
    await page.route('**/assets/frame-*.js', async (route) => {
      await expect.poll(() => checks).toBeGreaterThan(0)
      await route.continue()
    })
    await page.goto('/research.html')
    await expect(page).toHaveURL(/#\/index$/)
    // Exactly one check means that the frame takes over the early request instead of sending its
    // own.
    expect(checks).toBe(1)

    // Leaving for another page first makes the next call a full page load.
    await page.goto('/practice/blank')
    await loseOnce(page, 'CommonPassport/IsLogin')
    await page.goto('/research.html')
    await expect(page).toHaveURL(/#\/index$/)
    // One check from the first visit, then the lost one and its repetition.
    expect(checks).toBe(3)
  })

  test('opens the launcher if its token is not valid', async ({ enter }) => {
    const page = await enter('teacher', 'practice/blank')
    // Only the token of this module is made invalid. The keys of the user go with it, while the
    // token of the meetings module has to stay.
    await store(page, { ResearchSys_TOKEN: 'outdated' })
    await page.goto('/research.html')
    await expect(page).toHaveURL(/index\.html/)
    const left = await storedKeys(page)
    for (const key of ['ResearchSys_TOKEN', 'Login_TOKEN', 'Sys_ResearchType', 'Sys_UserName'])
      expect(left).not.toHaveProperty(key)
    expect(left).toHaveProperty('MeetingSys_TOKEN')

    // Official documents tell strangers too that a page doesn't exist; most pages ask for the sign-in first.
    await page.goto('/gongwen.html#/nowhere')
    // The token is removed after the page has opened, and the reload then starts the same address
    // as a stranger.
    await page.evaluate(() => localStorage.removeItem('GWSys_TOKEN'))
    await page.reload()
    await expect(page.getByText('网页叔撘乘404航班去追寻诗与远方了')).toBeVisible()
  })

  test('keeps the sign-in if the check gets no answer, and can try again', async ({ enter }) => {
    const page = await enter('teacher', 'practice/blank')
    // This snapshot is compared further down, to show that a check without an answer doesn't cost
    // the user the sign-in.
    const before = await storedKeys(page)
    await page.route('**/IsLogin', (route) => route.abort())
    await page.goto('/meeting.html')
    await told(page, connection)
    const again = page.getByRole('button', { name: '加载失败，点击重试' })
    // The requests still fail here, so the same button has to come back after the tap instead of
    // leaving an empty page.
    await again.click()
    await expect(again).toBeVisible()
    // The comparison covers the keys that were there before and allows new ones.
    expect(await storedKeys(page)).toMatchObject(before)
    await page.unroute('**/IsLogin')
    await again.click()
    await expect(page).toHaveURL(/meeting\.html#\/index$/)
  })
})

test.describe('inside the office messenger', () => {
  // This user agent makes the page take the browser for the messenger, which leads to another way
  // of signing in.
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 13) wxwork/4.1.10 MicroMessenger/7.0.1' })

  test('the first visit authorises the user, later ones check the token', async ({ page }) => {
    // Opens the module again and returns the body of its sign-in check.
    const visit = async () => {
      const check = page.waitForRequest('**/IsLogin')
      await page.goto('/research.html')
      await expect(page).toHaveURL(/\/research\.html#\/index$/)
      return (await check).postDataJSON() as object
    }
    // The address names another screen, but after the authorisation the user arrives at the home
    // screen.
    await page.goto('/research.html#/actityrecord')
    await page.getByRole('link', { name: '唐嘉怡' }).click()
    await expect(page).toHaveURL(/\/research\.html#\/index$/)
    const keys = await storedKeys(page)
    expect(keys).toMatchObject({ Sys_UserName: '唐嘉怡', Research_QYUserId: 'qy-teacher', ApplicationType: '2' })
    // One authorisation stores the same token for other modules too, so they don't have to ask
    // again.
    expect(keys.MeetingSys_TOKEN).toBe(keys.ResearchSys_TOKEN)

    // A visit from another page is a full load. Its check carries the authorisation token and not
    // the token of the module.
    await page.goto('/practice/blank')
    expect(await visit()).toEqual({ token: keys.Research_AuthorizeToken, isQYWeChat: true, chantCode: 'qmtr' })
  })

  test('users can also sign in with their account', async ({ page }) => {
    await page.goto('/research.html#/authorizelogin')
    const signIn = page.getByRole('button', { name: '登录' })
    // An empty account is reported first, then a wrong password, and the form stays usable after
    // both.
    await signIn.click()
    await expect(page.getByText('请输入账号')).toBeVisible()
    await page.getByLabel('账号').fill('teacher')
    await page.getByLabel('密码').fill('wrong')
    await signIn.click()
    await expect(page.getByText('账号或密码错误')).toBeVisible()
    await page.getByLabel('密码').fill('123456')
    await page.getByLabel('密码').press('Enter')
    await expect(page.getByText('登录成功')).toBeVisible()
    await expect(page).toHaveURL(/\/research\.html#\/index$/)
    await expect(page.getByText(schoolName)).toBeVisible()
  })

  // What goes wrong, what the user reads, and whether the sign-in is forgotten.
  const refused = { IsPass: false, Desc: '授权已过期' }
  // An empty address means that the stored token is used, otherwise the code in the address is. An
  // undefined answer means that the request is aborted. The last two rows show that a lost
  // connection alone leaves the sign-in as it was.
  const failures: [
    what: string,
    address: string,
    path: string,
    answer: object | undefined,
    says: string[],
    forgets: boolean,
  ][] = [
    ['the stored token is refused', '', 'IsLogin', refused, ['授权已过期'], true],
    ['the stored token is not answered', '', 'IsLogin', undefined, [connection, '登录失败，请联系管理员'], true],
    ['the code is refused', '?code=old', 'GetQYUserInfo', refused, ['授权已过期'], true],
    [
      'the code names nobody',
      '?code=old',
      'GetQYUserInfo',
      { IsPass: true, ReturnObject: null },
      ['获取用户信息失败，请重试'],
      true,
    ],
    ['the code is not answered', '?code=old', 'GetQYUserInfo', undefined, [connection], false],
    ['the modules are not answered', '', 'GetPrograms', undefined, [connection], false],
  ]
  for (const [what, address, path, answer, says, forgets] of failures)
    test(`${what}: a toast shows the reason and the page stays open`, async ({ enter }) => {
      const page = await enter('teacher', 'practice/blank')
      const { ResearchSys_TOKEN } = await storedKeys(page)
      // Without a code in the address the page needs a stored authorisation token to check. With a
      // code nothing is added.
      await store(page, address ? {} : { Research_AuthorizeToken: ResearchSys_TOKEN! })
      await page.route(`**/${path}*`, (route) => (answer ? route.fulfill({ json: answer }) : route.abort()))
      await page.goto(`/research.html${address}`)
      for (const text of says) await expect(page.getByRole('alert').getByText(text)).toBeVisible()
      await expect(page).toHaveURL(/\/research\.html#\/redirect$/)
      const left = await storedKeys(page)
      // Counting three keys catches a sign-in that is forgotten by halves: the result must be 0 or
      // 3. The token of another module stays in both cases.
      expect(['ResearchSys_TOKEN', 'Login_TOKEN', 'Sys_UserId'].filter((key) => key in left)).toHaveLength(
        forgets ? 0 : 3,
      )
      expect(left).toHaveProperty('MeetingSys_TOKEN')
    })
})

test.describe('inside the app', () => {
  test.beforeEach(({ page }) =>
    // What the app puts into a page before its own code: a bridge with the plugin that knows the back button.
    page.addInitScript(() => {
      // `pressBack` calls whatever `onBack` holds at that moment, so it works although the page
      // registers its listener later.
      let onBack = () => {}
      const Capacitor = {
        PluginHeaders: [{ name: 'App', methods: [{ name: 'addListener' }, { name: 'exitApp', rtype: 'promise' }] }],
        // Stands in for the phone's side of the bridge: the callback passed for a listener is
        // kept, and a later registration replaces it.
        nativeCallback: (_plugin: string, _method: string, _options: object, callback: () => void) =>
          (onBack = callback),
        // The name of the called method is written into the page, so the test can look for the
        // text exitApp.
        nativePromise: async (_plugin: string, method: string) => document.body.append(method),
      }
      Object.assign(window, { androidBridge: {}, Capacitor, pressBack: () => onBack() })
    }),
  )

  test('the back button closes a dialog, goes back, and quits on a home screen when pressed twice', async ({
    enter,
  }) => {
    const page = await enter('teacher', 'research.html')
    const press = () => page.evaluate(() => (window as unknown as { pressBack: () => void }).pressBack())
    await expect(page).toHaveURL(/#\/index$/)
    await ball(page).click()
    await expect(page).toHaveURL(/#\/floatingball/)
    await press()
    await expect(page).toHaveURL(/#\/index$/)

    await press()
    await expect(page.getByText('再按一次退出应用')).toBeVisible()
    // The first press shows the hint. After 1100 ms it has lapsed, so the next press counts as a
    // first one again, and just the quick press after it quits.
    await page.waitForTimeout(1100)
    await press()
    await expect(page.getByText('exitApp')).toBeHidden()
    await press()
    await expect(page.getByText('exitApp')).toBeVisible()

    // A new page load runs the init script again, so the bridge is fresh and the text from before
    // is gone.
    await page.goto('/parts.html#/Sheets')
    await page.getByText('看级别').click()
    await expect(page.getByText('第 2 级')).toBeVisible()
    // The sheet is open, so this press must close it and leave the screen below where it is.
    await press()
    await expect(page.getByText('第 2 级')).toBeHidden()
    await expect(page).toHaveURL(/Sheets/)
  })
})

test('the floating ball can be dragged to either side and opens the other modules', async ({ enter }) => {
  const page = await enter('admin', 'research.html#/search')
  const place = async () => {
    const { x, y } = (await ball(page).boundingBox())!
    return { x: Math.round(x), y: Math.round(y) }
  }
  async function drag(x: number, y: number) {
    // The ball can't be reached while a wait covers it.
    await ball(page).hover()
    const from = await place()
    // The ball is held 14 pixels from its left and 22 from its top edge, and the expected
    // positions below rely on that.
    await page.mouse.move(from.x + 14, from.y + 22)
    await page.mouse.down()
    await page.mouse.move(x, y, { steps: 4 })
    await page.mouse.up()
  }
  // The columns are the point of release and the place where the ball comes to rest. On a width of
  // 375 the middle is 187.5, so 187 goes to the left edge and 188 to the right, at 375 - 28 = 347.
  // The top is the pointer less 22: 300 gives 278, 5 would give -17 and is raised to 0, and 660
  // would give 638 and is limited to 602.
  for (const [x, y, left, top] of [
    [187, 300, 0, 278],
    [188, 660, 347, 602],
    [20, 5, 0, 0],
  ] as const) {
    await drag(x, y)
    // The position is polled, because the ball may still be moving when the mouse button is
    // released.
    await expect.poll(place).toMatchObject({ x: left, y: top })
  }
  // Dragging must not count as a tap, so the screen is still the same after three drags.
  await expect(page).toHaveURL(/#\/search$/)

  // It moves aside while the user scrolls.
  await page.getByRole('main').dispatchEvent('touchmove')
  // At -30 a ball of 28 pixels is completely outside the left edge.
  await expect.poll(place).toMatchObject({ x: -30 })
  await page.getByRole('main').dispatchEvent('touchend')
  await expect.poll(place).toMatchObject({ x: 0 })

  // The ball also works from the keyboard. The address passes on the module from which it was
  // opened.
  await ball(page).press('Enter')
  await expect(page).toHaveURL(/#\/floatingball\?sysName=research$/)
  await expect(ball(page)).toBeHidden()
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(page).toHaveURL(/#\/search$/)
  await ball(page).click()
  await page.getByRole('button', { name: '会务管理' }).click()
  await expect(page).toHaveURL(/meeting\.html#\/index$/)
})

test('the way back from the other modules leads to the home screen and keeps what was written', async ({ enter }) => {
  const page = await enter('admin', 'research.html#/activityinit')
  const name = page.getByPlaceholder('活动主题')
  await name.fill('怎样听一节课')
  await ball(page).click()
  await expect(page).toHaveURL(/floatingball/)
  await page.getByRole('button', { name: '返回' }).click()
  // The way back goes to the home screen, not to the form where the ball was tapped. The form is
  // opened anew below and must still hold its text.
  await expect(page).toHaveURL(/research\.html#\/index$/)
  await page.getByRole('button', { name: '活动发起' }).click()
  await expect(name).toHaveValue('怎样听一节课')
})

test('the layout is the same on phones of any width and in a desktop window', async ({ enter, browser }) => {
  // This page gets a browser context of its own, without the phone settings of the usual one, and
  // has to be closed at the end of the test.
  const desktop = await browser.newPage()
  const page = await enter('teacher', 'research.html#/search', desktop)
  // The first number is the window, the second the width of the app's column, which stops growing
  // at 480.
  for (const [width, column] of [
    [360, 360],
    [430, 430],
    [1280, 480],
  ] as const) {
    await page.setViewportSize({ width, height: 800 })
    // The column is centred, so its right edge is at half of the sum: (1280 + 480) / 2 = 880.
    const right = (width + column) / 2
    await expect
      .poll(async () => {
        const [main, own] = [await page.getByRole('main').boundingBox(), await ball(page).boundingBox()]
        // The ball takes 28 parts of 375 of the column. Dividing its width by that gives the
        // column back: 35.84 pixels stand for 480.
        return [Math.round(main!.width), Math.round(own!.width / (28 / 375)), Math.round(own!.x + own!.width)]
      })
      .toEqual([column, column, right])
  }

  // Modules beyond the first twelve stand on a second slide, which the mouse reaches as a finger does.
  await store(page, Object.fromEntries(moduleCatalog.map(({ tokenKey }) => [tokenKey, 'token'])))
  // The tokens stored above give the user all modules, so that there are enough tiles for a second
  // slide.
  await ball(page).click()
  const thirteenth = page.getByRole('button', { name: '场馆预约' })
  // Hovering waits until the tile has stopped moving, so the position measured next is still right
  // when the drag starts.
  await page.getByRole('button', { name: '校本课程' }).hover()
  const { x, y } = (await page.getByRole('button', { name: '校本课程' }).boundingBox())!
  await expect(thirteenth).not.toBeInViewport()
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x - 200, y, { steps: 4 })
  await page.mouse.up()
  await expect(thirteenth).toBeInViewport()
  // The drag began on a tile, and it must not open that module when the button is released.
  await expect(page).toHaveURL(/research\.html#\/floatingball/)
  await desktop.close()
})

test('a screen opened from the header returns to the screen that opened it', async ({ enter }) => {
  const page = await enter('teacher', 'research.html#/index')
  const back = page.getByRole('button', { name: '返回' })
  // Setting the address from inside the page adds a step to the history, as a link would.
  await page.evaluate(() => location.assign('#/feeling'))
  await page.getByRole('button', { name: '发表记录' }).click()
  await expect(page.getByRole('heading', { name: '发表记录' })).toBeVisible()
  await back.click()
  await expect(page.getByRole('heading', { name: '活动有感' })).toBeVisible()
  await back.click()
  await expect(page).toHaveURL(/#\/index$/)
  // One more step leads out of the app. So the arrow in the header has gone back through the
  // history and has not added visits to it.
  await page.goBack()
  await expect(page).toHaveURL(/practice\/blank$/)
})

test('going back restores a form, opening it again creates a blank one', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html')
  const [draft, action] = [page.getByLabel('草稿'), page.getByRole('button', { name: '清空' })]
  const scrolled = () => page.getByRole('main').evaluate((main) => main.scrollTop)
  const back = () => page.getByRole('button', { name: '返回' }).click()
  await page.getByText('Kept').click()
  await draft.fill('写了一半')
  // The trial scrolls to the row without tapping it. The position is measured after that, because
  // the real click no longer needs to scroll.
  await page.getByText('第 30 行').click({ trial: true })
  const before = await scrolled()
  expect(before).toBeGreaterThan(0)
  await page.getByText('第 30 行').click()
  await expect(page).toHaveURL(/again=30/)
  // This is the same screen with another query, and it must start as a separate, blank visit at
  // the top.
  await expect(draft).toHaveValue('')
  await expect.poll(scrolled).toBe(0)
  await expect(action).toBeHidden()

  await back()
  await expect(draft).toHaveValue('写了一半')
  // The position is polled, since it can be restored only after the long content is there again.
  await expect.poll(scrolled).toBe(before)
  await action.click()
  await expect(draft).toHaveValue('')
  await expect.poll(scrolled).toBe(0)

  await draft.fill('写了一半')
  // Leaving with the arrow closes the form for good, so what was written is gone when it is opened
  // again.
  await back()
  await atIndex(page)
  await page.getByText('Kept').click()
  await expect(draft).toHaveValue('')
})

test('backTo skips the screens in between, also after a page reload', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html')
  await page.getByText('Kept').click()
  // The history is now the index, Kept, and the visits with 2, 3 and 4.
  for (const row of [2, 3, 4]) await page.getByText(`第 ${row} 行`).click()
  await expect(page).toHaveURL(/again=4/)
  // A double tap goes back once. Both taps are sent from inside the page, so that they are close together on a busy
  // machine too.
  const arrow = page.getByRole('button', { name: '返回' })
  // The trial waits until the arrow can be tapped, without tapping it.
  await arrow.click({ trial: true })
  await arrow.evaluate(async (button) => {
    const { x, y } = button.getBoundingClientRect()
    // Each tap hits whatever lies under the finger at that moment. The second one may thus meet
    // the arrow of the screen that has just appeared.
    const tap = () => document.elementFromPoint(x + 20, y + 20)!.dispatchEvent(new Event('click', { bubbles: true }))
    // The listener is added before the first tap, so the event of that step back can't be missed.
    const left = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))
    tap()
    await left
    await new Promise((resolve) => setTimeout(resolve, 50))
    tap()
  })
  await expect(page).toHaveURL(/again=3/)
  // A second step back could arrive late, so the address is checked again after a pause.
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/again=3/)

  // The browser's history keeps the visits over a page reload.
  await page.reload()
  await page.getByText('回到目录').click()
  await expect(page).toHaveURL(/#\/Index$/)
  // From the index one step leads out of the app, so the visits with 3 and 2 and the first one
  // were really passed over.
  await page.goBack()
  await expect(page).toHaveURL(/practice\/blank$/)
})

test('a draft lasts until its form is closed or sent', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Index')
  // These locators find the fields of whichever draft is open, so they are used for all kinds.
  const [theme, people] = [page.getByLabel('主题'), page.getByRole('button', { name: '人员' })]
  const back = async () => {
    await page.getByRole('button', { name: '返回' }).click()
    await atIndex(page)
  }
  // The kind in the address decides how long the draft lasts: a plain one ends with its form, a
  // lasting one outlives it.
  const open = (kind: string) => page.evaluate((to) => location.assign(to), `#/Drafts?kind=${kind}`)
  const send = async () => {
    await page.getByRole('button', { name: '提交' }).click()
    await page.getByRole('button', { name: '是' }).click()
  }

  await atIndex(page)
  await open('plain')
  await theme.fill('读书节')
  // A field that the user has emptied has to come back empty after the people are chosen, not with
  // its default.
  await page.getByLabel('日期').fill('')
  await people.click()
  await page.getByText('周敏').click()
  await expect(people).toContainText('周敏')
  await expect(theme).toHaveValue('读书节')
  await expect(page.getByLabel('日期')).toHaveValue('')
  await back()
  await open('plain')
  await expect(theme).toHaveValue('')
  await expect(people).not.toContainText('周敏')

  await back()
  await open('lasting')
  await theme.fill('读书节')
  await page.getByLabel('日期').fill('周三')
  await back()
  await open('lasting')
  await expect(theme).toHaveValue('读书节')
  // Sending ends the draft, so the theme is blank afterwards. The date keeps its last value.
  await send()
  await atIndex(page)
  await open('lasting')
  await expect(theme).toHaveValue('')
  await expect(page.getByLabel('日期')).toHaveValue('周三')

  // It stays while the user visits another page, and when the page is reloaded on a screen that chooses something for it.
  await back()
  await open('plain')
  await theme.fill('读书节')
  await page.getByText('看附件').click()
  await expect(page).toHaveURL(/blank/)
  // Coming back to the page by the browser's history isn't a new visit, so even a plain draft is
  // still there.
  await page.goBack()
  await expect(theme).toHaveValue('读书节')
  await people.click()
  await expect(page).toHaveURL(/DraftPeople/)
  // The reload happens on the chooser and not on the form. The draft has to be in storage by then,
  // and the choice made afterwards must reach it.
  await page.reload()
  await page.getByText('周敏').click()
  await expect(people).toContainText('周敏')
  await expect(theme).toHaveValue('读书节')
  await back()
  await open('plain')
  await expect(theme).toHaveValue('')
})

test('a form that got no answer keeps its entries, and asks before it is sent again', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Index')
  const theme = page.getByLabel('主题')
  const dialog = page.getByRole('alertdialog')
  const open = (query = '') => page.evaluate((to) => location.assign(to), `#/Drafts${query}`)
  await loseOnce(page, 'GetUserEmail')
  await atIndex(page)
  await open()
  await theme.fill('读书节')
  await page.getByRole('button', { name: '提交' }).click()
  // The pattern is tied to the start of the text, because the warning about a lost answer contains
  // the same question at its end.
  await expect(dialog).toContainText(/^确定提交？/)
  await page.getByRole('button', { name: '是' }).click()
  await expect(dialog).toBeHidden()
  // The user looks at the records first.
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/Index/)
  // The reload shows that the lost answer is remembered beyond the open page.
  await page.reload()
  await atIndex(page)
  // The form of another thing isn't concerned.
  await open('?thing=2')
  await theme.fill('运动会')
  await page.getByRole('button', { name: '提交' }).click()
  // The record belongs to one form and one thing, so another thing gets the usual question without
  // the warning.
  await expect(dialog).toContainText(/^确定提交？/)
  await page.getByRole('button', { name: '是' }).click()
  await atIndex(page)

  await open()
  await expect(theme).toHaveValue('读书节')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(dialog).toContainText('上次提交没有收到回复，可能已经成功，请先核对。确定提交？')
  await page.getByRole('button', { name: '是' }).click()
  // Once an answer has come, both the entries and the warning are gone, and the next form starts
  // with the plain question.
  await atIndex(page)
  await open()
  await expect(theme).toHaveValue('')
  await theme.fill('运动会')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(dialog).toContainText(/^确定提交？/)
})

test('taking the phone out again refreshes the screen, and reloads a page of another day', async ({
  enter,
  page,
  context,
}) => {
  // At noon a few minutes more stay within the day, while 24 hours lead to the next one.
  const noon = new Date().setHours(12, 0)
  // The date stands still from here on, but timers go on running. It is set before the page loads,
  // so that the page starts with this day.
  await page.clock.setFixedTime(noon)
  await enter('teacher', 'parts.html#/Things')
  await expect(page.getByText('第 1 次载入')).toBeVisible()
  const absent = async (minutes: number) => {
    // A test can't put the page into the background, so the property is replaced and the event is
    // sent by hand.
    const hide = (hidden: boolean) =>
      page.evaluate((now) => {
        Object.defineProperty(document, 'hidden', { value: now, configurable: true })
        document.dispatchEvent(new Event('visibilitychange'))
      }, hidden)
    await hide(true)
    // The clock moves between hiding and showing, so the page sees the whole absence when it
    // returns.
    await page.clock.setFixedTime(noon + minutes * 60_000)
    await hide(false)
  }
  // Half a minute is too short for a refresh and five minutes are enough. The count is therefore 2
  // and not 3.
  await absent(0.5)
  await absent(5)
  await expect(page.getByText('第 2 次载入')).toBeVisible()

  // Without a connection the page isn't reloaded.
  await context.setOffline(true)
  await absent(24 * 60)
  // A counter of 3 means that the screen was refreshed in the same page. A reload would have
  // started again at 1.
  await expect(page.getByText('第 3 次载入')).toBeVisible()
  await context.setOffline(false)
  // The user does something before the next return, and this must not cancel the reload that is
  // due.
  await page.getByRole('button', { name: '快' }).click()

  // Answers when the page asks whether the server can be reached.
  let wake: (() => Promise<unknown>) | undefined
  await page.route('**/parts.html', async (route) => {
    if (route.request().method() !== 'HEAD') return route.continue()
    // The function is taken and cleared first, so it serves just one request. The next one goes
    // through to the server.
    const now = wake
    wake = undefined
    return now ? now().then(() => route.abort()) : route.continue()
  })
  // It is reloaded at the next return, whatever the user has done since, and as soon as the phone has connected. The
  // first request never ends.
  wake = () => new Promise(() => {})
  // The old page can't be used any more while the new one is loaded.
  await page.evaluate(() =>
    addEventListener('pagehide', () =>
      sessionStorage.setItem('covered', document.querySelector('.waiting')!.className),
    ),
  )
  // The wait for the load is started before the return that causes it.
  const loaded = page.waitForEvent('load')
  await absent(24 * 60 + 5)
  await loaded
  // Session storage outlives the reload. A missing overlay would make the handler fail before
  // storing, so a value here proves that the page was covered.
  expect(await page.evaluate(() => sessionStorage.getItem('covered'))).not.toBeNull()
  await expect(page.getByText('第 1 次载入')).toBeVisible()

  // Something that is chosen meanwhile, such as a photo that arrives from the camera, isn't lost.
  wake = () => page.evaluate(() => document.body.dispatchEvent(new Event('input', { bubbles: true })))
  await absent(48 * 60)
  // An input arrives while the page asks for the server, so it is refreshed to 2. A reload would
  // show 1 and lose the input.
  await expect(page.getByText('第 2 次载入')).toBeVisible()
})

test('a form outlives a page reload without a connection', async ({ enter, context }) => {
  const page = await enter('teacher', 'parts.html#/Index')
  await atIndex(page)
  await page.evaluate(() => location.assign('#/Drafts'))
  const theme = page.getByLabel('主题')
  await theme.fill('读书节')
  await context.setOffline(true)
  // Offline the reload fails and the browser shows its own error page. The next reload has to find
  // the form in storage.
  await expect(page.reload()).rejects.toThrow()
  await context.setOffline(false)
  await page.reload()
  await expect(theme).toHaveValue('读书节')
  await page.getByRole('button', { name: '返回' }).click()
  await atIndex(page)

  // Whoever leaves the form and opens it again gets a blank one.
  await page.evaluate(() => location.assign('#/Drafts'))
  await theme.fill('读书节')
  // Both addresses are opened as new visits, unlike the reload above, so the entries must not
  // return.
  await page.goto('/practice/blank')
  await page.goto('/parts.html#/Drafts')
  await expect(theme).toHaveValue('')
})

test('a draft is restored after a page reload and a new sign-in, but not for another user', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Index')
  const [theme, people] = [page.getByLabel('主题'), page.getByRole('button', { name: '人员' })]
  const title = (name: string) => expect(page.getByRole('heading', { name })).toBeVisible()
  // Passing through the index makes each opening a new visit to the form. Waiting for the headings
  // keeps the two steps apart.
  const open = async (query: string) => {
    await page.goto(`parts.html#/Index`)
    await title('Index')
    await page.goto(`parts.html#/Drafts?${query}`)
    await title('Drafts')
  }

  // After a release the code of the next screen is gone, so the page reloads.
  await open('kind=plain')
  await theme.fill('读书节')
  // The code is missing once and is there after that, as after a release when the reloaded page
  // asks for the current files.
  let gone = true
  await page.route('**/assets/DraftPeople*.js', (route) => {
    if (!gone) return route.continue()
    gone = false
    return route.fulfill({ status: 404 })
  })
  await people.click()
  await page.getByText('周敏').click()
  // The page has reloaded in between, and both the text and the later choice must be in the form.
  await expect(theme).toHaveValue('读书节')
  await expect(people).toContainText('周敏')

  // Each `thing` has a draft of its own.
  await open('kind=lasting&thing=1')
  await theme.fill('第一份')
  await open('kind=lasting&thing=2')
  await expect(theme).toHaveValue('')
  await theme.fill('第二份')
  await open('kind=lasting&thing=1')
  await expect(theme).toHaveValue('第一份')

  // The same user signs out and in again in this tab.
  const user = await page.evaluate(() => localStorage.getItem('Sys_UserId')!)
  // An empty id stands for nobody being signed in. The page in between makes the module start
  // anew, so it reads the changed id.
  const restart = async (Sys_UserId: string) => {
    await store(page, { Sys_UserId })
    await page.goto('practice/blank')
    await page.goto('parts.html')
    await title('Index')
  }
  await restart('')
  await open('kind=lasting&thing=1')
  await expect(theme).toHaveValue('第一份')
  // Another user must not see the draft. It is deleted and not just hidden, because it is still
  // gone when the first user returns below.
  await restart('another')
  await open('kind=lasting&thing=1')
  await expect(theme).toHaveValue('')
  await restart(user)
  await open('kind=lasting&thing=1')
  await expect(theme).toHaveValue('')

  // When the page is opened from the launcher, its forms are blank, except for those that take long to fill in.
  await theme.fill('读书节')
  // This kind is the exception: after the same restart the lasting draft is blank, and this one
  // still has its text.
  await open('kind=always')
  await theme.fill('期末评价')
  await restart(user)
  await open('kind=lasting&thing=1')
  await expect(theme).toHaveValue('')
  await open('kind=always')
  await expect(theme).toHaveValue('期末评价')
})

test('a screen with a rendering error shows a message, and the user can try again or go back', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html')
  const again = page.getByText('加载失败，点击重试')
  await page.getByText('Broken').click()
  // The second attempt succeeds, as the content tapped below shows.
  await again.click()
  // An error after a tap leaves the screen as it is.
  await page.getByText('内容').click()
  await expect(page.getByText('内容')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await atIndex(page)
  // Opening the screen again fails anew, and this time the user leaves without trying again.
  await page.getByText('Broken').click()
  await expect(again).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await atIndex(page)
})

test('the back button closes first a dialog, then a sheet, then the screen', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html')
  await page.getByText('Sheets').click()
  const sheet = page.getByRole('dialog', { name: '修改意见' })
  const opener = page.getByRole('button', { name: '写修改意见' })
  // The sheet is opened by key, so that the focus can be followed: into the sheet, into the
  // dialog, and back the same way.
  await opener.press('Enter')
  await expect(sheet.locator(':focus')).toHaveCount(1)
  await expect(page.getByRole('main')).toHaveJSProperty('inert', true)
  await page.getByRole('button', { name: '确定' }).press('Enter')
  await expect(page.getByRole('button', { name: '是' })).toBeFocused()
  // With a dialog on top, the sheet is inert like the screen below it. Just the topmost layer can
  // be used.
  await expect(sheet).toHaveJSProperty('inert', true)
  // Each press of Escape closes one layer and returns the focus to the button that opened it.
  await page.keyboard.press('Escape')
  await expect(page.getByRole('button', { name: '确定' })).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(opener).toBeFocused()

  const level = page.getByText('第 2 级')
  await page.getByText('看级别').click()
  // A tap inside the sheet leads to another screen. The sheet must close with it and must not be
  // open again on return.
  await level.click()
  await expect(page).toHaveURL(/Kept/)
  await expect(level).toBeHidden()
  await page.goBack()
  await expect(opener).toBeVisible()
  await expect(level).toBeHidden()

  // The same with the browser's back button.
  await opener.click()
  await page.getByRole('button', { name: '确定' }).click()
  // The dialog comes first and the sheet second. Each step back closes one of them and leaves the
  // address as it is, and a third step leaves the screen.
  for (const last of [page.getByRole('button', { name: '是' }), sheet]) {
    await expect(last).toBeVisible()
    await page.evaluate(() => history.back())
    await expect(last).toBeHidden()
    await expect(page).toHaveURL(/Sheets/)
  }
  await page.evaluate(() => history.back())
  await expect(page).not.toHaveURL(/Sheets/)
})

test('a double tap on a button does not answer the dialog that it opens', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Sheets')
  await page.getByRole('button', { name: '写修改意见' }).click()
  const send = page.getByRole('button', { name: '确定' })
  // Both taps are sent inside the page, one frame apart. The second goes to whatever lies where
  // the answer has just been drawn.
  await send.evaluate(async (button: HTMLElement) => {
    button.click()
    await new Promise(requestAnimationFrame)
    const { x, y } = document.querySelector('.yes')!.getBoundingClientRect()
    ;(document.elementFromPoint(x + 9, y + 9) as HTMLElement).click()
  })
  const yes = page.getByRole('button', { name: '是' })
  await expect(yes).toBeVisible()
  // An ordinary click later on must still work, so the dialog ignores just the early tap.
  await yes.click()
  await expect(yes).toBeHidden()

  // Nor does a slower second tap, if the answer has appeared under the finger.
  await page.getByRole('button', { name: '写修改意见' }).click()
  await expect(send).toBeVisible()
  // Sends a click at one fixed point with a chosen time. The time of an event is read-only, so it
  // is replaced on this one object.
  const tapAt = (target: Locator, time: number) =>
    target.evaluate((element, timeStamp) => {
      const tap = new MouseEvent('click', { bubbles: true, clientX: 260, clientY: 380, detail: 1 })
      Object.defineProperty(tap, 'timeStamp', { value: timeStamp })
      element.dispatchEvent(tap)
    }, time)
  await tapAt(send, 0)
  // At 900 ms after the first tap, at the same point, neither answer counts. At 1100 ms the same
  // tap does.
  for (const answer of ['是', '否']) {
    await tapAt(page.getByRole('button', { name: answer }), 900)
    await expect(yes).toBeVisible()
  }
  await tapAt(yes, 1100)
  await expect(yes).toBeHidden()
  await expect(send).toBeHidden()
})

test('the header shows the buttons of a screen in their order', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Header')
  const actions = page.getByRole('banner').getByRole('button')
  // The empty text belongs to a button that shows no words. It keeps its place at the front.
  const given = ['', '代班', '评价', '邀请']
  await expect(actions).toHaveText(given)
  await page.getByRole('tab', { name: '消息' }).click()
  // In this view the other buttons and the tabs are gone, and the step back has to restore all of
  // them in the same order.
  await expect(actions).toHaveText([''])
  await expect(page.getByRole('tab')).toHaveCount(0)
  await page.goBack()
  await expect(actions).toHaveText(given)
  // The hint about news is part of the button's name. It disappears with the tap, and the exact
  // name below proves that.
  await page.getByRole('button', { name: '邀请 有新消息' }).click()
  await expect(page.getByRole('button', { name: '邀请', exact: true })).toBeVisible()
})

test('an answer waits until its screen is visible, and a dialog closes with its screen', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Kept')
  const asks = page.getByRole('button', { name: '稍后提问' })
  const question = page.getByRole('alertdialog')
  let answer = () => {}
  const held = new Promise<void>((resolve) => (answer = resolve))
  await page.route('**/GetUserEmail*', async (route) => {
    // The answer is held until the test releases it, by which time the user is on another visit.
    await held
    await route.fulfill({ json: { IsPass: true, ReturnObject: { Email: '' } } })
  })
  await asks.click()
  await page.getByText('第 2 行').click()
  await expect(page).toHaveURL(/again=2/)
  const came = page.waitForResponse('**/GetUserEmail*')
  answer()
  await came
  // The question would need a moment to appear on the wrong screen, so the check waits a little.
  await page.waitForTimeout(100)
  await expect(question).toBeHidden()
  await page.goBack()
  await expect(question).toBeVisible()
  // Going forward hides the screen that asked, and its dialog has to go with it.
  await page.goForward()
  await expect(page).toHaveURL(/again=2/)
  await expect(question).toBeHidden()
})

test('a page reloads before it sends anything if another user has signed in', async ({ enter }) => {
  const page = await enter('teacher', 'index.html#/changeEmail')
  const field = page.getByPlaceholder('请输入邮箱')
  await expect(field).toHaveValue('teacher@qingmu.test')
  // The stored id changes under the open page, as it does when somebody signs in in another tab.
  await store(page, { Sys_UserId: '999' })
  // The write must not be sent at all. If it is, this handler rejects.
  await page.route('**/BingUserEmail', () => Promise.reject(new Error('written in the name of another')))
  await page.getByRole('button', { name: '确定' }).click()
  await expect(field).toBeHidden()
  await expect(page).toHaveURL(/checkSystem/)
})

test('a page reloads when another user signs in in another tab, and keeps that sign-in', async ({ enter }) => {
  const page = await enter('teacher', 'research.html#/feeling')
  // A page of the same context shares the storage, so it acts as a second tab of the same browser.
  const beside = await page.context().newPage()
  await beside.goto('/')
  await beside.getByRole('button', { name: '稍后' }).click()
  await beside.getByRole('button', { name: '退出' }).click()
  // The user's id is stored before the keys of the modules. The other page must wait for them.
  await beside.route('**/GetPrograms*', async (route) => {
    // The delay widens the gap between the user's id and the module keys. A page that reloaded on
    // the id alone would find no tokens yet.
    await new Promise((later) => setTimeout(later, 1500))
    await route.continue()
  })
  await beside.getByPlaceholder('账号').fill('admin')
  await beside.getByPlaceholder('密码').fill('123456')
  await beside.getByPlaceholder('密码').press('Enter')
  // Both tabs must show the module, so neither of them has thrown away the new sign-in.
  for (const one of [page, beside]) await expect(one.getByRole('button', { name: '校本教研' })).toBeVisible()
  await expect(page).toHaveURL(/checkSystem/)
})

test('a picture that cannot be loaded is replaced by a neutral one', async ({ enter }) => {
  const page = await enter('teacher', 'practice/blank')
  // Just pictures are aborted. Data from the same service still arrives, so the lists are filled.
  await page.route('**/service/**', (route) =>
    route.request().resourceType() === 'image' ? route.abort() : route.continue(),
  )
  await page.goto('/league.html')
  const pictures = page.getByRole('main').locator('img')
  // The texts are awaited first, because `every` is true for an empty list and the poll would end
  // before there are pictures.
  await expect(page.getByText('社团动态')).toBeVisible()
  await expect(page.getByText('小剧场戏剧社').first()).toBeVisible()
  await expect
    .poll(() => pictures.evaluateAll((all) => all.every((one) => (one as HTMLImageElement).naturalWidth)))
    .toBe(true)
})

test('notices are found by title, and opened ones are listed in the history', async ({ enter }) => {
  const page = await enter('teacher', 'practice/blank')
  // The stored history is broken JSON, which must not keep the search screen from opening.
  await store(page, { Search_Record: '{"broken' })
  // Going through another page makes each search a full load, so the history has to come from
  // storage.
  const searchFor = async (text: string) => {
    await page.goto('/practice/blank')
    await page.goto('/research.html#/search')
    await page.getByPlaceholder('请输入您要搜索的内容').fill(text)
  }
  const title = '学生离校时间调整的通知'
  // The address of the notice is what counts, so the other module is replaced by an empty page.
  await page.route('**/homeschool.html', (route) => route.fulfill({ contentType: 'text/html', body: '' }))
  for (const _ of [1, 2]) {
    await searchFor('离校')
    await page.getByText(title).click()
    await expect(page).toHaveURL(/homeschool\.html#\/noticeDetails\?id=/)
  }
  await searchFor('')
  await expect(page.getByText('历史搜索')).toBeVisible()
  // The notice was opened twice but is listed once.
  await expect(page.getByText(title)).toHaveCount(1)
  await page.getByRole('button', { name: '清空' }).click()
  await expect(page.getByText('暂无搜索记录')).toBeVisible()
})

test('the notice search works after a lost answer, and with a notice that has no title', async ({ enter }) => {
  const page = await enter('teacher', 'practice/blank')
  await page.route('**/GetSearchList*', (route) =>
    route.fulfill({
      json: {
        IsPass: true,
        ReturnList: [
          { Id: 1, Newtitle: null, NewType: 5 },
          { Id: 2, Newtitle: '春游通知', NewType: 5 },
          ...Array.from({ length: 120 }, (_, i) => ({ Id: i + 3, Newtitle: `第${i}号通知`, NewType: 5 })),
        ],
      },
    }),
  )
  await loseOnce(page, 'GetSearchList')
  await page.goto('/research.html#/search')
  await page.getByPlaceholder('请输入您要搜索的内容').fill('通知')
  // The first answer is lost, so the screen offers another try. The text typed before must still
  // apply to the list that arrives then.
  await page.getByRole('button', { name: '加载失败，点击重试' }).click()
  await expect(page.getByText('春游通知')).toBeVisible()

  // Not all hits are drawn at once.
  const hits = page.getByText(/通知$/)
  // The pattern fits 121 titles, the 120 numbered ones and one more. The notice without a title
  // can't match. 100 are drawn at first, and scrolling to the last brings the rest.
  await expect(hits).toHaveCount(100)
  await hits.last().scrollIntoViewIfNeeded()
  await expect(hits).toHaveCount(121)
})

test('a browser without storage shows which setting to change', async ({ page }) => {
  await page.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      // Even reading the property fails, as in a browser that blocks storage, so code that merely
      // looks whether storage exists fails as well.
      get() {
        throw new DOMException('denied', 'SecurityError')
      },
    }),
  )
  for (const address of ['/', '/research.html']) {
    await page.goto(address)
    await expect(page.getByText('请在浏览器设置中允许Cookie和网站数据')).toBeVisible()
  }
})

test('a wait overlay ends with the timeout or when the user leaves the screen', async ({ enter }) => {
  const page = await enter('teacher', 'practice/blank')
  const waiting = page.getByText('加载中...')
  // With the clock under control, the timeout of 30 seconds passes at once.
  await page.clock.install()
  // A handler that does nothing leaves the request open for good, so just the timeout or leaving
  // the screen can end the wait.
  await page.route('**/GetSearchList*', () => {})
  await page.goto('/research.html#/search')
  await expect(waiting).toBeVisible()
  await page.clock.runFor(30_000)
  await expect(page.getByText(connection)).toBeVisible()
  await expect(waiting).toBeHidden()

  await page.reload()
  await expect(waiting).toBeVisible()
  // The clock isn't moved this time, so the overlay can't have ended by the timeout.
  await page.evaluate(() => location.assign('#/nowhere'))
  await expect(page.getByText('404', { exact: true })).toBeVisible()
  await expect(waiting).toBeHidden()
})

test('a slow request without an overlay shows a small hint, and the screen can be used', async ({ enter }) => {
  const page = await enter('teacher', 'practice/blank')
  await page.route('**/PurchaseTeacher/**', () => {})
  await page.goto('/purchase.html')
  const waiting = page.getByText('加载中...')
  await expect(waiting).toBeVisible()
  // The request is still open and the button can be tapped, so the hint doesn't cover the screen.
  await page.getByRole('button', { name: '请输入您要搜索的内容' }).click()
  await expect(page).toHaveURL(/#\/search$/)
  await expect(waiting).toBeHidden()
})

test('the user cannot leave a screen before its write is answered', async ({ enter }) => {
  const page = await enter('teacher', 'index.html#/checkSystem')
  await page.getByRole('button', { name: '稍后' }).click()
  await page.getByText('邮箱').click()
  const field = page.getByPlaceholder('请输入邮箱')
  // The present address has to be loaded first. If it came later, it could overwrite the field
  // during the test.
  await expect(field).not.toHaveValue('')
  let answer = () => {}
  const held = new Promise<void>((resolve) => (answer = resolve))
  await page.route('**/BingUserEmail', async (route) => {
    await held
    await route.fulfill({ json: { IsPass: false, Desc: '邮箱已被占用' } })
  })
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('修改中...')).toBeVisible()
  // A step back during the write must have no effect, because the user would then miss the answer.
  await page.evaluate(() => history.back())
  await expect(page.getByText('修改中...')).toBeVisible()
  answer()
  await expect(page.getByText('邮箱已被占用')).toBeVisible()
  await expect(field).toBeVisible()
  // After the refusal the way back is free again.
  await page.evaluate(() => history.back())
  await expect(page).toHaveURL(/checkSystem/)
})

test.describe('a screen whose code cannot be loaded', () => {
  const field = (page: Page) => page.getByPlaceholder('请输入您要搜索的内容')
  const failed = (page: Page) => page.getByText('页面加载失败，请重试')

  test('without a connection shows a toast, and opens later', async ({ enter, context }) => {
    const page = await enter('teacher', 'research.html#/search')
    await field(page).fill('通知')
    await context.setOffline(true)
    await ball(page).click()
    await expect(failed(page)).toBeVisible()
    // The hint that something is loading has to go once the load has failed.
    await expect(page.getByRole('status')).toBeHidden()
    await expect(field(page)).toHaveValue('通知')
    // This text is a mark in the open document. It would be lost in a reload, so finding it later
    // shows that the page stayed the same.
    await page.evaluate(() => document.body.append('同一次打开'))
    await context.setOffline(false)
    await ball(page).click()
    await expect(page).toHaveURL(/#\/floatingball/)
    await expect(page.getByText('同一次打开')).toBeVisible()
  })

  test('after a release opens by reloading the page once', async ({ enter }) => {
    const page = await enter('teacher', 'research.html#/search')
    // The route is never removed, because that would leave requests hanging that are under way.
    let gone = 1
    // The counter drops after the comparison: 1 gives a 404, and from 0 on the requests go
    // through. Infinity stays the same when lowered, so the second half of the test never gets the
    // file.
    await page.route('**/assets/QuickSwitch*.js', (route) =>
      gone-- > 0 ? route.fulfill({ status: 404 }) : route.continue(),
    )
    await ball(page).click()
    await expect(page.getByText('其他系統')).toBeVisible()
    await page.goBack()
    await expect(field(page)).toBeVisible()

    gone = Infinity
    await page.reload()
    await ball(page).click()
    // The file is still missing after a reload, so the user gets the message instead of a page
    // that reloads without end.
    await expect(failed(page)).toBeVisible()
    await expect(page.getByRole('status')).toBeHidden()
  })

  test('after a release does not affect tiles, pickers and pictures of an open page', async ({ enter }) => {
    const page = await enter('teacher', 'practice/blank')
    const preloaded = page.waitForResponse('**/assets/Auditresult*.js')
    await page.goto('/teachachieve.html')
    // The routes below block everything from now on, so the code loaded in advance has to be there
    // first.
    await preloaded
    await page.route('**/assets/**', (route) => route.fulfill({ status: 404 }))
    await page.getByRole('button', { name: '课题研究' }).click()
    await page.getByText('立项时间').click()
    await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
    const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')
    await page.getByLabel('添加照片').first().setInputFiles({ name: 'a.svg', mimeType: 'image/svg+xml', buffer })
    await page.getByRole('button', { name: '查看照片1' }).click()
    // The tile, the picker and the preview have all worked although no further file could be
    // loaded.
    await expect(page.locator('.van-image-preview')).toBeVisible()
  })
})

test('texts have the same size with reduced motion', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/statistics')
  await expect(page.getByText('出勤天数')).toHaveCSS('font-size', '16px')
})

test('texts grow by a quarter at most, also where the phone enlarges them itself', async ({ enter, page }) => {
  // The setting comes before `enter`, so the page finds enlarged texts from its first load.
  await enlargeTexts(page, '130')
  await enter('teacher', 'parts.html#/Forms')
  await expect(page.getByRole('button', { name: '提交' })).toHaveCSS('font-size', /^(19\.9|20)/)
})
