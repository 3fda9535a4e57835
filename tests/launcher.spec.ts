/*
 * Drives the start page in a browser through Playwright: signing in and out, the agreement dialog,
 * the tiles, the things to do and the account forms. A test either begins on a fresh page or lets
 * enter open an address as a given user, then works the screen by its visible labels. Results are
 * read from the screen, from localStorage and from captured requests. Data prepared by everyModule
 * changes in the test process, while stored looks into the browser. Expectations on locators retry
 * until they hold; checks of plain values look once, so they come after a step that waits.
 */
import type { Page } from '@playwright/test'
import { moduleCatalog } from '../frame/modules'
import { startAnew } from '../practice/school/core'
import { subscription } from '../practice/school/passport'
import { personByAccount } from '../practice/school/people'
import { expect, loseOnce, test } from './school'
import { button, send, tap, told } from './steps'

// Runs ahead of the test's own body, so whatever a test prepares itself, as everyModule does, is
// set after this hook.
test.beforeEach(startAnew)

const connection = '无法连接到服务器，请检查网络是否连接'
/** Expects that no wait overlay is left. */
const uncovered = (page: Page) => expect(page.getByRole('status')).toHaveCount(0)
/**
 * The function runs inside the page and can't see variables of this file, which is why the key is
 * passed as an argument. A missing key gives null.
 */
const stored = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key)

/**
 * Presses the button without checking the outcome, so that refused attempts can use it too.
 * Callers have to wait for the result themselves.
 */
async function signIn(page: Page, account: string, password = '123456') {
  await page.getByPlaceholder('账号').fill(account)
  await page.getByPlaceholder('密码').fill(password)
  await tap(page, '登录')
}
/**
 * Matches part of a text, so a shortened code would also pass for a longer one: T60 would be found
 * in T602.
 */
const atHomeOf = (page: Page, code: string) => expect(page.getByText(`号:${code}`)).toBeVisible()

/** Subscribes the school to every module, and lets the user open all of them. */
function everyModule(account: string) {
  subscription.modules = moduleCatalog
  // Replaces the person's former roles altogether: the page of a catalogue entry becomes a key
  // with the value 001. Callers do this before enter, so the client loads with the changed data.
  personByAccount(account).roles = Object.fromEntries(moduleCatalog.map(({ page }) => [page, '001']))
}

test('the first start asks for the privacy agreement; another user can sign in afterwards', async ({ page }) => {
  await page.goto('/')
  const notice = page.getByRole('dialog', { name: '隐私政策' })
  // Refusing must leave the dialog open, because the next step uses a link inside it.
  await tap(page, '不同意并退出')
  await notice.getByRole('link', { name: '《隐私政策》' }).click()
  await expect(page.getByText('我们收集的信息')).toBeVisible()
  await tap(page, '返回')
  await tap(page, '我同意')
  await expect(notice).toBeHidden()

  await tap(page, '登录')
  await told(page, '请输入账号')
  await signIn(page, 'leader', '654321')
  await told(page, '账号或密码错误')
  await expect(page.getByPlaceholder('账号')).toHaveValue('leader')
  await signIn(page, 'leader')
  await atHomeOf(page, 'T101')
  // This check looks only once. The home screen has to be awaited first, or the token might not be
  // stored yet.
  expect(await stored(page, 'ResearchSys_TOKEN')).toBeTruthy()

  await page.goto('/')
  await tap(page, '稍后')
  await tap(page, '退出')
  await told(page, '退出成功')
  // The agreement outlives signing out: only the token goes, and the next user isn't asked again.
  await expect(notice).toBeHidden()
  expect(await stored(page, 'ResearchSys_TOKEN')).toBeNull()
  await signIn(page, 'student')
  await atHomeOf(page, 'S50101')
  // The student gets no such token at all, so a value here could only be left over from the user
  // before.
  expect(await stored(page, 'ResearchSys_TOKEN')).toBeNull()
})

test('a refused sign-in removes the data of the previous user, and does not send their token', async ({ enter }) => {
  const page = await enter('teacher2', 'practice/blank')
  // The route must be in place before the start page loads, because the stored sign-in is to be
  // refused on that first load.
  await page.route('**/IsLogin', (route) => route.fulfill({ json: { IsPass: false, Desc: '登录已失效' } }))
  await page.goto('/')
  // The wait begins before the form is sent and is awaited later. Started after signIn, it could
  // miss the request.
  const sent = page.waitForRequest('**/CommonPassport/Login')
  await signIn(page, 'leader', 'wrong')
  await told(page, '账号或密码错误')
  // A header is text, so a missing token arrives as the word null rather than as an absent value.
  expect((await sent).headers().token).toBe('null')
  for (const key of ['Login_TOKEN', 'ResearchSys_TOKEN', 'Sys_UserId']) expect(await stored(page, key)).toBeNull()
})

test('an expired sign-in opens the sign-in form, and a changed agreement has to be accepted again', async ({
  enter,
}) => {
  const page = await enter('teacher2', 'index.html')
  await atHomeOf(page, 'T602')
  await page.evaluate(() => localStorage.setItem('Login_TOKEN', 'outdated'))
  await page.reload()
  await expect(button(page, '登录')).toBeVisible()
  await uncovered(page)
  // The sign-in button is already visible here, so the dialog would have had its chance to appear.
  // Plain expiry must not ask for the agreement again, unlike the answer with status 40 below.
  await expect(button(page, '我同意')).toBeHidden()

  const answer = { IsPass: false, Desc: '', Status: 40 }
  await page.route('**/CommonPassport/IsLogin', (route) => route.fulfill({ json: answer }))
  await page.reload()
  await tap(page, '我同意')

  await page.evaluate(() => localStorage.removeItem('Login_TOKEN'))
  await page.goto('/#/changeEmail')
  // The address that needed a sign-in is kept in the redirect parameter.
  await expect(page).toHaveURL(/login\?redirect=\/changeEmail/)
})

test('without a connection each form shows a toast, keeps its entries and can be sent again', async ({ enter }) => {
  const page = await enter('teacher2', 'index.html#/changeEmail')
  // Only requests below /service/ fail. The page and its scripts still load, so the test can move
  // to another screen while cut off.
  const cut = () => page.route('**/service/**', (route) => route.abort())
  // Called without a handler, unroute drops all routes set with this pattern, so the pattern has
  // to stay the same as in cut.
  const mend = () => page.unroute('**/service/**')

  const eMail = page.getByPlaceholder('请输入邮箱')
  // Waits until the stored address has arrived. Cutting earlier would lose that request, and a
  // late answer could overwrite what is typed next.
  await expect(eMail).toHaveValue('teacher2@qingmu.test')
  await cut()
  await eMail.fill('tian@qingmu.test')
  await tap(page, '确定')
  await told(page, connection)
  await uncovered(page)
  await expect(eMail).toHaveValue('tian@qingmu.test')

  await page.goto('/#/checkSystem')
  const again = button(page, '加载失败，点击重试').first()
  await expect(again).toBeVisible()
  await uncovered(page)
  await mend()
  await again.click()
  await expect(button(page, '公文系统')).toBeVisible()
  // Otherwise the browser would replace the client by its own error page.
  await page.context().setOffline(true)
  await tap(page, '公文系统')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await page.context().setOffline(false)

  await tap(page, '退出')
  await cut()
  await signIn(page, 'teacher2')
  await uncovered(page)
  await expect(page.getByPlaceholder('账号')).toHaveValue('teacher2')
  await mend()
  await tap(page, '登录')
  await atHomeOf(page, 'T602')
})

test('the home screen of staff shows tiles, notices and things to do', async ({ enter }) => {
  const page = await enter('admin', 'index.html')
  await expect(page.getByText(/您有\d+条消息待办理/)).toBeVisible()
  // Clicks a point of the screen instead of a named button: the popup must also go away without
  // 稍后. The position depends on the size of the viewport.
  await page.mouse.click(180, 600)
  await expect(button(page, '稍后')).toBeHidden()
  await atHomeOf(page, 'T201')

  await expect(page.getByRole('button', { name: '家长会' })).toContainText('未读')
  await page.getByRole('tab', { name: '新闻资讯' }).click()
  await page.getByText('校园读书节闭幕').click()
  await expect(page.getByText('获奖名单在图书馆门口公示')).toBeVisible()
  await expect(page.getByText('发起人：郭静怡')).toBeVisible()
  await expect(page.getByText('部门：')).toBeHidden()
  expect(await stored(page, 'notice')).toBeNull()

  await tap(page, '返回')
  await tap(page, '公文系统')
  await expect(page).toHaveURL(/gongwen\.html/)
})

test('students only see the modules for students', async ({ enter }) => {
  everyModule('student')
  const page = await enter('student', 'index.html')
  await expect(page.getByText('所在班级:五年级(1)班')).toBeVisible()
  const tiles = page.getByRole('button', { name: /管理系统|质量系统/ })
  // An array demands exactly these tiles in this order, so one more match fails the test. As
  // everyModule opened all modules to this student, the short list comes from being a student and
  // not from missing rights.
  await expect(tiles).toHaveText(['午托管理系统', '教学质量系统', '课外活动管理系统'])
  await expect(page.getByText('我常用的')).toBeHidden()
})

test('users choose up to eight favourites', async ({ enter }) => {
  everyModule('teacher')
  const page = await enter('teacher', 'index.html#/editSystem')
  // Resolves with the first request to this address from here on. The check of its body below
  // would therefore also fail if 完成 without any change had sent something.
  const saved = page.waitForRequest('**/CommonPassport/EditOwnProgram')
  const add = (name: string) => tap(page, `添加${name}`)
  const remove = (name: string) => tap(page, `移除${name}`)

  await tap(page, '编辑')
  await tap(page, '完成')
  await told(page, '请选择要删除或新增的应用')
  await tap(page, '编辑')
  await add('公文系统')
  await told(page, '已有相同的应用')
  await add('场馆预约')
  await add('值班管理')
  // The user starts with seven favourites: 场馆预约 is the eighth, and this one would be the ninth.
  await told(page, '常用应用不能超过八个应用')

  // A double tap removes only one tile, although the next one moves under the finger.
  const tile = button(page, '移除场馆预约')
  // The position is measured once and clicked by coordinates. A double click on the locator could
  // follow the tile instead of hitting whatever has moved into its place.
  const { x, y } = (await tile.boundingBox())!
  await page.mouse.dblclick(x + 20, y + 20)
  await expect(tile).toBeHidden()
  await expect(page.getByRole('button', { name: /^移除/ })).toHaveCount(7)

  // Tiles that are removed and added again are not sent.
  await remove('公文系统')
  await add('公文系统')
  await remove('午餐')
  await add('值班管理')
  // Without a connection the changes stay and can be sent again.
  await loseOnce(page, 'EditOwnProgram')
  // The first attempt gets lost and the second succeeds with the same changes, without anything
  // being chosen again.
  for (const answer of [connection, '提交成功']) await send(page, '完成', answer)
  // Compares the whole decoded form, so an extra entry fails too. 场馆预约 was added and removed, 公文系统
  // removed and added: neither appears, and only 值班管理 (023) and 午餐 (002) remain.
  expect(Object.fromEntries(new URLSearchParams((await saved).postData() ?? ''))).toEqual({
    'AddProgramNos[0]': '023',
    'DelProgramNos[0]': '002',
    chantCode: 'qmtr',
  })
  await expect(page).toHaveURL(/checkSystem/)
  await expect(button(page, '值班管理')).toBeVisible()
  await expect(button(page, '午餐')).toBeHidden()
})

test('things to do are listed page by page and open their module', async ({ enter }) => {
  const page = await enter('admin', 'index.html')
  await tap(page, '立即查看')
  await expect(page.getByRole('heading', { name: '待办消息' })).toBeVisible()
  const rows = page.getByRole('main').getByRole('button')
  await expect(rows).toHaveCount(10)
  // The main element scrolls, not the window. Reaching its end loads the next page, hence the
  // thirteenth row after the first ten.
  await page.getByRole('main').evaluate((main) => main.scrollTo(0, main.scrollHeight))
  await expect(rows.nth(12)).toBeVisible()
  const message = page.getByText('您有一个新的会议通知')
  await message.click()
  await expect(page).toHaveURL(/meeting\.html#\/meetingNotice/)
  await page.goBack()
  // Going back must restore the rows of the second page as well as the scroll position, or the
  // message would be out of view.
  await expect(rows.nth(12)).toBeVisible()
  await expect(message).toBeInViewport()
})

test('users change their head image, e-mail and password', async ({ enter }) => {
  const page = await enter('teacher2', 'index.html#/checkSystem2')
  await atHomeOf(page, 'T602')
  await page.getByLabel('更换头像').setInputFiles('img/avatar.svg')
  await tap(page, '是')
  await told(page, '上传成功')

  await page.goto('/#/checkSystem')
  await expect(page.getByRole('main').locator('img').first()).toHaveAttribute('src', /UpLoad/)
  await page.getByRole('link', { name: '邮箱' }).click()
  const eMail = page.getByPlaceholder('请输入邮箱')
  // The refused addresses come first, since success leaves the form. The first lacks a domain
  // ending, the second belongs to another account, and the last shows that dots and a hyphen are
  // accepted.
  for (const [typed, answer] of [
    ['tian@qingmu', '请输入正确格式的邮箱'],
    ['admin@qingmu.test', '该邮箱已被其他账号绑定'],
    ['tian.xd@mail.qingmu-1.test', '修改成功'],
  ] as const) {
    await eMail.fill(typed)
    await tap(page, '确定')
    await told(page, answer)
  }

  await page.getByRole('link', { name: '修改密码' }).click()
  await page.getByPlaceholder('请输入当前登录密码').fill('123456')
  await page.getByPlaceholder('请输入新密码').fill('new #密_pwd1')
  // Differs from the new password only in its capital N, so the comparison has to respect case.
  await page.getByPlaceholder('再次输入新密码').fill('New #密_pwd1')
  await tap(page, '确定')
  await told(page, '新密码和确认密码不一致')
  await page.getByPlaceholder('再次输入新密码').fill('new #密_pwd1')
  await loseOnce(page, 'ChangePwd')
  await tap(page, '确定')
  // When the answer is missing, the client can't tell whether the password was changed, and says
  // so instead of reporting a plain failure. The request was lost on its way, so the second
  // attempt still works with the old password.
  await expect(page.getByRole('alertdialog')).toContainText('新密码可能已经生效')
  await page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()
  await tap(page, '确定')
  await told(page, '修改成功')

  // The next user can't go back to these screens.
  await signIn(page, 's50103')
  await atHomeOf(page, 'S50103')
  await page.goBack()
  await atHomeOf(page, 'S50103')
  await expect(page.getByText('田晓东')).toBeHidden()
  await tap(page, '退出')
  await signIn(page, 'teacher2')
  await told(page, '账号或密码错误')
  await signIn(page, 'teacher2', 'new #密_pwd1')
  await atHomeOf(page, 'T602')
})

test('a forgotten password is requested with account and e-mail', async ({ page }) => {
  await page.goto('/#/findPwd')
  await page.getByPlaceholder('请输入账号').fill('teacher')
  await page.getByPlaceholder('请输入邮箱').fill('somebody@qingmu.test')
  // The Enter key must send the form just like the button does below.
  await page.keyboard.press('Enter')
  await told(page, '账号与绑定的邮箱不一致')
  await page.getByPlaceholder('请输入邮箱').fill('teacher@qingmu.test')
  await tap(page, '确认')
  await told(page, '发送成功，请及时查收邮箱')
  await expect(page).toHaveURL(/login/)
})
