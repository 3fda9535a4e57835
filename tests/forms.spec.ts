/*
 * Drives the form controls of the app in a real browser: wheel pickers, photo fields, a rich text
 * box, a chooser for people, weekly slots, grouped checkboxes, a signature pad and a roll call.
 * The tests sign in through `enter`, act as a user would, and compare what the screen shows or
 * what it prints in an `output` or status element. Steps inside a test build on each other, so a
 * value left by one step is often the starting point of the next. The photo tests draw their own
 * JPEGs with `quarters`, and then read the result back as pixels with `look` or as stored bytes
 * with `storedFile`. Where timing matters, a request is held, refused or aborted by a route that
 * is set up before the tap that sends it.
 */
import type { Page } from '@playwright/test'
import { storedFile } from '../practice/school/files'
import { expect, test } from './school'
import { chooseOnWheel, compose, formRow, told } from './steps'

test('form rows open their pickers and show the choice', async ({ enter }) => {
  // An init script takes effect only in documents loaded after it was added, so the test signs in
  // on another page first and opens the form page below.
  const page = await enter('teacher', 'practice/blank')
  // Without idle time the picker's code isn't loaded in advance.
  await page.addInitScript(() => (window.requestIdleCallback = () => 0))
  await page.goto('/parts.html#/Forms')
  // A locator is looked up again at every use, so this one constant serves all the pickers that
  // open in turn.
  const wheel = page.getByRole('dialog')

  // The first picker loads the code. Without a connection the user can try again.
  await expect(formRow(page, '活动地点')).toBeVisible()
  // The row is visible by now, so the page itself has loaded and the lost connection can affect
  // just the code that the tap asks for.
  await page.context().setOffline(true)
  await formRow(page, '活动地点').click()
  await told(page, '页面加载失败，请重试')
  await page.context().setOffline(false)

  // The same row is tapped again without a page reload, so a failed load must not be remembered as
  // final.
  await formRow(page, '活动地点').click()
  await chooseOnWheel(page, '综合楼三楼多功能教室')
  await expect(formRow(page, '活动地点')).toContainText('综合楼三楼多功能教室')
  // Opened again, the wheel has to start at the current choice. It is cancelled afterwards, so
  // that the next row is tapped with no picker open.
  await formRow(page, '活动地点').click()
  await expect(wheel.locator('.van-picker-column__item--selected')).toHaveText('综合楼三楼多功能教室')
  await page.getByRole('button', { name: '取消' }).click()

  // Without items, the picker opens empty or a toast appears.
  await formRow(page, '主持人').click()
  await expect(wheel).toContainText('暂无数据')
  // No value is passed, because the empty wheel has nothing to turn to. Confirming it leads to the
  // text in the row.
  await chooseOnWheel(page)
  await expect(formRow(page, '主持人')).toContainText('没有人可选')
  await formRow(page, '预约场馆').click()
  await told(page, '暂无预约场馆,请联系管理员')
  await expect(wheel).toBeHidden()

  // With an invalid time span the picker stays open.
  await formRow(page, '活动时间').click()
  // A start of 10:30 and an end of 09:45 are the wrong way round, so confirming must be refused.
  await chooseOnWheel(page, '10', '30', '-', '09', '45')
  await expect(page.getByText('开始时间不能大于结束时间')).toBeVisible()
  // Just the first two columns are turned. The end stays at 09:45 from the refused attempt, which
  // gives 09:05-09:45.
  await chooseOnWheel(page, '09', '05')
  await expect(formRow(page, '活动时间')).toContainText('09:05-09:45')

  // A change in one column corrects another.
  await formRow(page, '出生日期').click()
  await chooseOnWheel(page, '2024年', '01月', '31日')
  await expect(formRow(page, '出生日期')).toContainText('2024年01月31日')
  await formRow(page, '出生日期').click()
  // The wheel starts at 31 January. February 2024 has 29 days, so moving the month has to lower
  // the day from 31 to 29.
  await chooseOnWheel(page, '2024年', '02月')
  await expect(formRow(page, '出生日期')).toContainText('2024年02月29日')
  await formRow(page, '出发时间').click()
  // Hour and minute are chosen here, while the date in the expected text is the one that the
  // picker starts with.
  await chooseOnWheel(page, '09时', '05分')
  await expect(formRow(page, '出发时间')).toContainText('03月05日 09:05')

  // The phone's back button leaves the screen and closes the picker.
  await formRow(page, '考勤月份').click()
  // Going back before the wheel is open would leave nothing to close, and the last check would
  // pass without having tested anything.
  await expect(wheel).toBeVisible()
  await page.goBack()
  await expect(wheel).toBeHidden()
})

// A row holds the screen, the label of its picker, the option to choose and the request that
// delivers the options.
for (const [address, label, name, path] of [
  ['attend.html#/applyFor', '请假类型', '产假', 'GetAttendTypeList'],
  ['research.html#/activityinit', '活动属性', '听课评课', 'GetResearchTypeList'],
] as const)
  test(`the choice of ${label} stays if its list lacks it, is refused or lost`, async ({ enter }) => {
    const page = await enter('teacher', address)
    const row = page.getByRole('button', { name: label })
    await row.click()
    await chooseOnWheel(page, name)
    // With undefined the request is aborted. One page goes through all three answers, so the
    // choice has to survive three reloads in a row.
    for (const answer of [
      { IsPass: true, Desc: '', ReturnList: [{ Id: 99, TypeName: '其他', EnumValue: 99, Desction: '其他' }] },
      { IsPass: false, Desc: '请稍后再试' },
      undefined,
    ]) {
      // Playwright asks the route added last first, so the handler of this round takes over from
      // the previous ones without removing them.
      await page.route(`**/${path}*`, (route) => (answer ? route.fulfill({ json: answer }) : route.abort()))
      // The wait starts before the reload, since the request could otherwise be over before anyone
      // listens for it.
      const asked = page.waitForRequest(`**/${path}*`)
      await page.reload()
      // For an aborted request `response()` gives null instead of failing, so this line works in
      // the third round too.
      await (await asked).response()
      // The row may show the old choice before the answer has been handled. The pause lets a wrong
      // change happen first, so that the check can notice it.
      await page.waitForTimeout(100)
      await expect(row).toContainText(name)
    }
  })

for (const [address, opener, label, path] of [
  ['attend.html', '请假', '请假类型', 'GetAttendTypeList'],
  ['duty.html', '代班申请', '代班老师', 'GetUserList'],
  ['league.html', '开设社团', '辅导教师', 'GetTeacherList'],
] as const)
  test(`no picker opens for ${label} after the user has ended the wait for it`, async ({ enter, page }) => {
    // The promise callback runs at once, so `answer` is already the real resolver when it is
    // called below. Requests to the path wait for this one promise, and after its release later
    // ones pass without delay.
    let answer = () => {}
    const held = new Promise<void>((resolve) => (answer = resolve))
    // The route is set before `enter`, so that a request sent while the page loads is held as
    // well.
    await page.route(`**/${path}*`, (route) => held.then(() => route.continue()))
    await enter('teacher', address)
    await page.getByText(opener, { exact: true }).click()
    const row = formRow(page, label).first()
    await row.click()
    await expect(page.locator('.waiting')).toBeVisible()
    await page.evaluate(() => history.back())
    await expect(page.locator('.waiting')).toBeHidden()
    // The wait for the response is started before the release, or a quick answer could be missed.
    const came = page.waitForResponse(`**/${path}*`)
    answer()
    await came
    // A picker that opened wrongly would need a moment to appear, so its absence is checked after
    // a pause.
    await page.waitForTimeout(100)
    await expect(page.getByRole('dialog')).toBeHidden()
    // The cancelled wait must not block the row. This tap has to open the picker now that requests
    // are no longer held.
    await row.click()
    await expect(page.getByRole('dialog')).toBeVisible()
  })

/** A JPEG with a different colour in each quarter, and a tag with the camera's rotation. */
async function quarters(page: Page, width: number, height: number, orientation = 1) {
  // The picture is drawn inside the page, because the canvas belongs to the browser, and it comes
  // back as a data URL, which can cross over to Node as a string.
  const address = await page.evaluate(
    ([w, h]) => {
      const canvas = Object.assign(document.createElement('canvas'), { width: w, height: h })
      const paper = canvas.getContext('2d')!
      // The remainder gives the column and the rounded half the row: red is top left, lime top
      // right, blue bottom left, yellow bottom right. For 4000 by 3000, yellow (i = 3) starts at
      // 2000, 1500.
      for (const [i, colour] of ['red', 'lime', 'blue', 'yellow'].entries()) {
        paper.fillStyle = colour
        paper.fillRect(((i % 2) * w) / 2, (Math.floor(i / 2) * h) / 2, w / 2, h / 2)
      }
      return canvas.toDataURL('image/jpeg', 1)
    },
    [width, height] as const,
  )
  // The data URL carries the bytes as base64 after its first comma.
  const jpeg = Buffer.from(address.split(',')[1]!, 'base64')
  const tag = [
    ...Buffer.from('Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0', 'latin1'),
    orientation,
    0,
    0,
    0,
    0,
    0,
    0,
  ]
  // The tag goes between the first two bytes of the JPEG and the rest. Its length counts its own
  // two bytes, hence the + 2. The high byte of the length is fixed at 0, so the tag can't grow
  // beyond 253 bytes.
  return Buffer.concat([jpeg.subarray(0, 2), Buffer.from([0xff, 0xe1, 0, tag.length + 2, ...tag]), jpeg.subarray(2)])
}

/** Size of a picture and the colours of its outermost corners. */
const look = (page: Page, address: string) =>
  page.evaluate(async (src) => {
    const image = Object.assign(new Image(), { src })
    // `decode` rejects for a file that isn't a readable picture, so such a test fails here and not
    // later with odd colours.
    await image.decode()
    const { naturalWidth: width, naturalHeight: height } = image
    const canvas = Object.assign(document.createElement('canvas'), { width, height })
    const paper = canvas.getContext('2d')!
    paper.drawImage(image, 0, 0)
    // The points are top left, top right, bottom left and bottom right, in this order. The last
    // pixel is at size minus one, since reading outside the canvas would give transparent black.
    const corners = [0, 1, 2, 3].map((i) => {
      const { data } = paper.getImageData((i % 2) * (width - 1), Math.floor(i / 2) * (height - 1), 1, 1)
      // JPEG colours are slightly off, so each part is reduced to 1 or 0. A pixel of 254, 1, 0
      // becomes '100', which is red.
      return data
        .slice(0, 3)
        .map((part) => (part > 127 ? 1 : 0))
        .join('')
    })
    // A colour outside the four finds no letter, and `join` turns the undefined into nothing. The
    // string is then shorter than four letters, and the comparison fails.
    return {
      size: `${width}x${height}`,
      corners: corners.map((one) => ({ 100: 'R', '010': 'G', '001': 'B', 110: 'Y' })[one]).join(''),
    }
  }, address)

test('large photos are compressed, rotated upright and not cropped', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Photos')
  const photos = page.getByRole('button', { name: /查看照片/ })
  // The columns are the drawn size, the rotation tag, and the expected size and corners. 2309 by
  // 1732 is just under 4 million pixels, at the same proportions as 4000 by 3000. With tag 6 the
  // picture turns clockwise, so the blue corner from bottom left comes to top left: BRYG. The last
  // case isn't reduced, only turned.
  const cases = [
    [4000, 3000, 1, '2309x1732', 'RGBY'],
    [4000, 3000, 3, '2309x1732', 'YBGR'],
    [4000, 3000, 6, '1732x2309', 'BRYG'],
    [1200, 800, 8, '800x1200', 'GYRB'],
  ] as const
  for (const [i, [width, height, orientation, size, corners]] of cases.entries()) {
    const buffer = await quarters(page, width, height, orientation)
    await page.getByLabel('添加照片').setInputFiles({ name: 'camera.jpg', mimeType: 'image/jpeg', buffer })
    // Photos of earlier rounds stay in the list, so round i ends with i + 1 of them and the new
    // one is at place i.
    await expect(photos).toHaveCount(i + 1)
    const address = await photos.nth(i).locator('img').getAttribute('src')
    expect(await look(page, address!)).toEqual({ size, corners })
  }
})

test('photos that are too large or damaged are refused with a toast', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Photos')
  const photos = page.getByRole('button', { name: /查看照片/ })
  const small = await quarters(page, 40, 40)
  // Zeros are appended behind the end of the JPEG, which gives an exact file size while the
  // picture stays readable. `size` must not be below the length of `start`, because a buffer can't
  // have a negative size.
  const ofSize = (size: number, start = small) => Buffer.concat([start, Buffer.alloc(size - start.length)])
  const choose = (buffer: Buffer, mimeType = 'image/jpeg') =>
    page.getByLabel('添加照片').setInputFiles({ name: 'photo.jpg', mimeType, buffer })
  // The last two parts of the picture's address are the name under which the practice school keeps
  // the file, so the bytes can be compared without another request.
  const stored = async (place: number) => {
    const address = await photos.nth(place).locator('img').getAttribute('src')
    return Buffer.from(storedFile(address!.split('/').slice(-2).join('/'))!.bytes)
  }

  // 102,400 bytes are 100 KB, the largest file that is stored byte for byte as it was chosen.
  await choose(ofSize(102_400))
  await expect(photos).toHaveCount(1)
  expect((await stored(0)).equals(ofSize(102_400))).toBe(true)
  // One byte more and the photo is compressed. The 40 by 40 picture needs little space and the
  // added zeros vanish, so the result is below 10,000 bytes.
  await choose(ofSize(102_401))
  await expect(photos).toHaveCount(2)
  expect((await stored(1)).length).toBeLessThan(10_000)
  // Exactly 5 MB, or 5,242,880 bytes, is still accepted. The next call adds the one byte that is
  // too much.
  await choose(ofSize(5 * 1024 * 1024))
  await expect(photos).toHaveCount(3)

  await choose(ofSize(5 * 1024 * 1024 + 1))
  await told(page, '图片不能超过5M')
  // These bytes are no picture. They are above 102,400, so the compression has to read them, and
  // fails.
  await choose(Buffer.alloc(200_000, 'x'))
  await told(page, '图片无法读取，请换一张')
  // A valid JPEG that is declared as text adds nothing, so the count stays at three.
  await choose(small, 'text/plain')
  await expect(photos).toHaveCount(3)
  await expect(page.getByText('上传中...')).toBeHidden()

  // A slot for one photo keeps the old one if the upload of the next is refused.
  const place = page.locator('.slot').filter({ hasText: '上传照片' })
  await place.locator('input').setInputFiles({ name: 'a.jpg', mimeType: 'image/jpeg', buffer: small })
  // The three photos accepted above have the numbers 1 to 3, so this upload is number 4.
  await expect(page.locator('output')).toContainText('UpLoad/4.jpg')
  const before = await page.locator('output').textContent()
  await page.route(/UpLoadImage/, (route) => route.fulfill({ json: { IsPass: false, Desc: '磁盘已满' } }))
  await place.locator('input').setInputFiles({ name: 'b.jpg', mimeType: 'image/jpeg', buffer: small })
  await told(page, '上传图片出错，请重新上传')
  await expect(page.locator('output')).toHaveText(before!)
  await expect(place.locator('img')).toBeVisible()

  // A form that sends the photo itself gets the compressed file with its original name.
  await page.getByLabel('随表单发送').setInputFiles({ name: 'c.png', mimeType: 'image/jpeg', buffer: ofSize(150_000) })
  // The number behind the name has three or four digits, so it is below 10,000, while the chosen
  // file had 150,000 bytes.
  await expect(page.locator('output')).toContainText(/c\.png \d{3,4}$/)

  // A double tap removes only one.
  await page.getByRole('button', { name: '删除照片2' }).dblclick()
  // After photo 2 is gone, photo 3 moves into its place. If the second tap counted too, it would
  // remove that one as well.
  await expect(page.locator('output')).toContainText('[ "UpLoad/1.jpg", "UpLoad/3.jpg" ]')
  await photos.nth(1).click()
  await expect(page.locator('.van-image-preview')).toContainText('2 / 2')
  // While the preview is open, the screen behind it is inert and can't be focused or tapped.
  // Closing the preview has to lift this again.
  await expect(page.getByRole('main')).toHaveJSProperty('inert', true)
  await page.locator('.van-image-preview__close-icon').tap()
  await expect(page.getByRole('main')).toHaveJSProperty('inert', false)
})

test('a rich text field keeps the cursor while typing, and removes scripts', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Forms')
  const box = page.getByRole('textbox', { name: '来访主题' })
  const html = page.locator('output')

  // Chinese words are composed at the cursor.
  await box.click()
  await compose(page, '欢迎', 'huanying')
  // The second word goes in front of the first. If the field rewrote its content while typing, the
  // cursor would jump and the words would end up in another order.
  await page.keyboard.press('Home')
  await compose(page, '热烈', 'relie')
  await expect(html).toHaveText('热烈欢迎')
  // When lines are joined, the browser adds a font size that the user hasn't set.
  for (const key of ['End', 'Enter', '1', 'Home', 'Backspace']) await page.keyboard.press(key)
  await expect(html).toContainText('热烈欢迎')
  await expect(html).not.toContainText('font-size')
  // After everything is deleted the value must be an empty string, without leftover tags of an
  // empty line.
  await page.keyboard.press('Control+A')
  await page.keyboard.press('Delete')
  await expect(html).toHaveText('')

  // A paste event made by a script doesn't insert anything by itself, so the text that appears
  // comes from the page's own handler. The event must be cancelable, as a handler that inserts
  // text itself usually stops the default.
  await box.evaluate((element) => {
    const clipboardData = new DataTransfer()
    clipboardData.setData(
      'text/html',
      '<style>p{}</style><p style="color:red" onclick="alert(1)">重点<b>一</b><img src=x onerror="window.hit=1"></p><script>window.hit=1</script>',
    )
    element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  })
  // Of the pasted HTML, the paragraph, the bold part and their text remain. Attributes, style,
  // picture and script are gone.
  await expect(html).toHaveText('<p>重点<b>一</b></p>')

  // HTML that the screen loads later is shown and cleaned.
  await page.getByRole('button', { name: '载入' }).click()
  await expect(box).toHaveText('已保存的内容')
  // A picture that can't be loaded now is saved as it was.
  await expect.poll(() => box.locator('img').evaluate((image: HTMLImageElement) => image.complete)).toBe(true)
  // A typed character changes the field, so the output now shows how the loaded HTML would be
  // saved.
  await box.press('End')
  await page.keyboard.type('。')
  await expect(html).toContainText('<img src="x">')
  // Both the script and the picture's error handler in the pasted HTML would set `hit`, so its
  // absence shows that neither has run.
  expect(await page.evaluate(() => 'hit' in window)).toBe(false)
})

test('the screen stays at the line of a long text that is typed with an input method', async ({ enter }) => {
  const page = await enter('teacher', 'meeting.html#/initMeeting')
  const field = page.getByPlaceholder('会议内容')
  await field.fill('会议内容\n'.repeat(40))
  await field.press('Control+End')
  const scrolled = () => page.getByRole('main').evaluate((main) => main.scrollTop)
  const before = await scrolled()
  // Without this check the test would prove nothing on a screen that doesn't scroll, since 0 would
  // equal 0 at the end.
  expect(before).toBeGreaterThan(0)
  await compose(page, '请准时', 'qingzhunshi')
  await expect(field).toHaveValue(/请准时$/)
  expect(await scrolled()).toBe(before)
})

test('people are chosen by department, by search and within limits', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/People')
  const tick = (name: string | RegExp) => page.getByRole('checkbox', { name })
  // This finds just closed departments, so a click on it can open one but never close one by
  // mistake.
  const department = (name: string) => page.getByRole('button', { name, expanded: false })
  const confirm = page.getByRole('button', { name: '确定' })
  const members = page.locator('.van-cell').filter({ hasText: '活动参与人' }).locator('.name')

  await page.getByRole('button', { name: '添加活动参与人' }).click()
  // Confirming with nobody ticked is refused, and the chooser stays open for the next steps.
  await confirm.click()
  await told(page, '请至少选择一个用户')
  await department('语文组(10人)').click()
  await tick('欧阳若曦').click()
  await expect(tick('语文组')).toHaveAttribute('aria-checked', 'mixed')
  // One department is open at a time.
  await department('校长室(3人)').click()
  await expect(tick('欧阳若曦')).toBeHidden()
  await tick('校长室').click()
  await expect(tick('陈国栋')).toBeChecked()

  // A search opens the department with the first result. People ticked before stay chosen.
  await page.getByPlaceholder('搜索').fill('若')
  await expect(page.getByRole('button', { name: '校长室(0人)' })).toBeVisible()
  await expect(tick('欧阳若曦')).toBeChecked()
  await page.getByPlaceholder('搜索').fill('月红')
  // The full ratio means that the hit is scrolled into view completely, not just that its
  // department is open.
  await expect(tick('邱月红')).toBeInViewport({ ratio: 1 })
  await page.getByPlaceholder('搜索').fill('晓燕')
  await tick('吴晓燕').click()
  await confirm.click()
  // The names stand in the order of ticking: one person first, then the three of the department,
  // then the one found by search.
  await expect(members).toHaveText(['欧阳若曦', '陈国栋', '林雅琴', '赵文博', '吴晓燕'])

  // The chosen people are ticked, except the one removed in the form.
  await page.getByRole('button', { name: '移除陈国栋' }).click()
  await page.getByRole('button', { name: '添加活动参与人' }).click()
  await department('校长室(3人)').click()
  await expect(tick('林雅琴')).toBeChecked()
  await expect(tick('陈国栋')).not.toBeChecked()
  // Ticking all gives a number between 40 and 99. Cancelling has to drop that, so the form keeps
  // its four people: five chosen, less the one removed.
  await tick('全选').click()
  await expect(page.getByText(/^已选\d+人$/)).toHaveText(/已选[4-9]\d人/)
  await page.getByRole('button', { name: '取消' }).click()
  await expect(members).toHaveCount(4)

  await page.getByRole('button', { name: '添加负责人' }).click()
  // The department has three people and the limit is one. The tick is refused as a whole, without
  // picking one of them.
  await tick('校长室').click()
  await expect(page.getByText('负责人只允许选一人')).toBeVisible()
  await expect(tick('校长室')).not.toBeChecked()
})

test('weekly time slots are chosen in a picker and must not overlap', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Weekly')
  const form = page.locator('.van-cell-group').last()
  const add = form.getByText('新增活动时间')

  await add.click()
  await chooseOnWheel(page, '周一', '11', '00', '-', '10', '30')
  await told(page, '开始时间不能大于结束时间')
  // Weekday and start hour are given. The minutes 00 and the end 10:30 stay from the refused
  // attempt, hence 08:00-10:30.
  await chooseOnWheel(page, '周一', '08')
  await expect(form).toContainText('每周一 08:00-10:30')

  // The picker starts at the last time slot, which can't be added twice.
  await add.click()
  await chooseOnWheel(page)
  await told(page, '已包含该时间段范围')
  // The picker is still open after the refusal. Another weekday alone makes the same hours a new
  // slot.
  await chooseOnWheel(page, '周三')
  await expect(form).toContainText('每周三 08:00-10:30')

  await add.click()
  await told(page, '已达到最大活动时间次数')
  // A double tap removes only one.
  await form.getByText('每周一').dblclick()
  // With one slot removed the other moves up. A second tap that counted would delete it too, and
  // leave room for more than one new slot.
  await expect(form).not.toContainText('每周一')
  await expect(form).toContainText('每周三')
  await add.click()
  await expect(page.getByRole('dialog')).toBeVisible()
})

test('rows in groups can be ticked one by one, by group and all at once', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Groups')
  const ids = page.getByRole('status')
  // Names match as part of a text by default. Without `exact` this would also find the box of a
  // single group, such as 全选二年级.
  const all = page.getByRole('checkbox', { name: '全选', exact: true })

  // Rows without a box are left out, and a tap on a button in a row doesn't tick it.
  await page.getByRole('checkbox', { name: '一年级(2)班' }).check()
  await page.getByRole('button', { name: '评价一年级(1)班' }).click()
  await expect(ids).toHaveText('102')
  await expect(all).toHaveAttribute('aria-checked', 'mixed')
  await all.click()
  // Ids are listed in the order of ticking. 102 was first, and the box for all adds the missing
  // ones behind it.
  await expect(ids).toHaveText('102,101,201,203,302,303')
  await all.click()
  await expect(ids).toHaveText('')

  await page.getByRole('tab', { name: '编班' }).click()
  const second = page.getByRole('checkbox', { name: '全选二年级' })
  await second.click()
  await page.getByRole('checkbox', { name: '二年级(1)班' }).uncheck()
  await expect(ids).toHaveText('202,203')
  // A group that is ticked in part is completed by the first tap, so 201 comes last now. The next
  // tap on the full group clears it.
  await second.click()
  await expect(ids).toHaveText('202,203,201')
  await second.click()
  await expect(ids).toHaveText('')

  // Closed groups are ticked too.
  await page.getByRole('tab', { name: '邀请' }).click()
  await all.click()
  // The group is opened only after all were ticked, so its rows got their ticks while closed.
  // Unticking one leaves 302 and 303.
  await page.getByRole('button', { name: '三年级' }).click()
  await page.getByRole('checkbox', { name: '三年级(1)班' }).uncheck()
  await expect(ids).toHaveText('101,102,103,201,202,203,302,303')
})

test('a signature is only accepted when it is drawn and confirmed', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Signing')
  const cover = page.getByRole('button', { name: '电子签名' })
  const confirm = page.getByRole('button', { name: '确认签名' })
  const kept = page.getByRole('status')

  const draw = async () => {
    await cover.click()
    // The pad has to be completely in view before its position is measured, or the strokes would
    // miss the canvas.
    await expect(confirm).toBeInViewport({ ratio: 1 })
    const { x, y } = (await page.locator('canvas').boundingBox())!
    await page.mouse.move(x + 40, y + 40)
    await page.mouse.down()
    await page.mouse.move(x + 140, y + 90, { steps: 3 })
    await page.mouse.up()
  }
  const change = page.getByText('换检查结果')

  await cover.click()
  // Confirming an empty pad gives no signature: the cover is back and the form still asks for one.
  await confirm.click()
  await expect(cover).toBeVisible()
  await expect(kept).toHaveText('请先电子签名')

  // Drawn with the mouse, confirmed on a touchscreen.
  await draw()
  await confirm.tap()
  await expect(page.getByRole('img', { name: '电子签名' })).toBeVisible()
  await expect(kept).toHaveText('signatureImg.png image/png')

  // When the signed text changes, the signature is removed, also an unconfirmed one.
  await change.click()
  await expect(kept).toHaveText('请先电子签名')
  // Drawing again works because the removed signature has made room for the cover, which opens the
  // pad.
  await draw()
  await change.click()
  await expect(cover).toBeVisible()
  await expect(confirm).toBeHidden()
})

test('the dialog for grades keeps its entries when it is closed, and applies them when confirmed', async ({
  enter,
}) => {
  const page = await enter('teacher', 'parts.html#/Limits')
  const open = () => page.getByRole('button', { name: '招生对象' }).first().click()
  const [grade, places] = [page.getByRole('checkbox', { name: '一年级' }), page.getByLabel('一年级招生人数')]
  const kept = page.getByRole('status')
  await open()
  await grade.check()
  await places.fill('30')
  await page.getByRole('button', { name: '取消' }).click()
  await expect(grade).toBeHidden()
  // Cancelled entries stay inside the dialog. The value of the form must not change before the
  // dialog is confirmed.
  await expect(kept).not.toContainText('一年级')
  await open()
  await expect(grade).toBeChecked()
  await expect(places).toHaveValue('30')
  await page.getByRole('button', { name: '确认' }).click()
  await expect(kept).toContainText('一年级')
})

test('a roll call records one attendance code at a time', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/RollCalls')
  const pupil = (name: string) => page.getByRole('checkbox', { name })
  const ticked = page.getByRole('checkbox', { checked: true })
  const tab = (name: string) => page.getByRole('tab', { name })
  const send = async () => {
    await page.getByRole('button', { name: '提交' }).click()
    // An exact name is needed, because a single character would match many longer button names as
    // well.
    await page.getByRole('button', { name: '是', exact: true }).click()
  }
  await pupil('许晨曦').click()
  await tab('缺勤人员').click()
  // Changing the tab clears the ticks, so that a submission can't mix people of two attendance
  // codes.
  await expect(ticked).toHaveCount(0)
  await pupil('田雨桐').click()
  await send()
  await expect(pupil('田雨桐')).toContainText('已记录')

  // People with a recorded code keep it. Without others there is nothing to send.
  await expect(pupil('田雨桐')).toBeDisabled()
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('请选择考勤学生')).toBeVisible()
  await tab('出勤人员').click()
  await expect(pupil('田雨桐')).toBeHidden()
  await expect(pupil('许晨曦')).not.toBeChecked()

  // In clubs everybody is listed, and recorded codes can be changed.
  await page.getByRole('switch', { name: '社团' }).click()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  // After the switch, and again after sending, there is no submit button until a tab is tapped.
  await expect(pupil('田雨桐')).toHaveCount(0)
  await tab('出勤人员').click()
  await pupil('田雨桐').click()
  await send()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  await tab('缺勤人员').click()
  // The code has changed from absent to present, so the pupil is ticked in the second list and no
  // longer in the first.
  await expect(ticked).toHaveCount(0)
  await tab('出勤人员').click()
  await expect(ticked).toContainText(['田雨桐'])
})

test('a missing value marks its row until the user touches it', async ({ enter }) => {
  const page = await enter('admin', 'voting.html#/votesset')
  const marked = page.locator('[data-missing]')
  const next = page.getByRole('button', { name: '去添加题目' })
  await next.click()
  await told(page, '请输入投票名称')
  await expect(marked).toContainText('投票名称')
  await expect(marked).toBeInViewport()
  await page.getByPlaceholder('请输入投票名称').fill('校服款式')
  // The mark goes as soon as the field is filled, without another tap on the button. That tap then
  // finds the next missing value.
  await expect(marked).toHaveCount(0)
  await next.click()
  await expect(marked).toContainText('投票说明')
})
