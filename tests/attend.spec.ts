/*
 * Drives the clock, the month report, the attendance rule and the routes of the attendance pages
 * in a browser. The tests steer three things that the page depends on: the phone's position
 * through stand, the school's time through setClock, and the browser's own time through
 * page.clock. These two times are separate, so moving one leaves the other where it was. Where the
 * expected values depend on the school's data, the test asks the attendance service directly and
 * compares the screen with its answer.
 */
import type { BrowserContext, Page } from '@playwright/test'
import { addDays, currentFormatDate, formatDate } from '../frame/date'
import { service as attend } from '../practice/attend'
import { moment, setClock } from '../practice/school/core'
import { onEarth } from '../practice/school/map/town'
import { personByAccount } from '../practice/school/people'
import { expect, loseAnswerOnce, loseOnce, refuseOnce, test } from './school'
import { chooseOnWheel, formRow, tap, told } from './steps'

/** Puts the phone so many metres east and south of the school's middle. */
function stand(context: BrowserContext, east: number, south = 0) {
  // The browser takes degrees, so the metres are converted first. Negative values lead west and
  // north.
  const { lng, lat } = onEarth(east, south)
  return context.setGeolocation({ longitude: lng, latitude: lat })
}

/**
 * The name matches in part, so the label finds the button whatever else its text contains.
 */
const clock = (page: Page, label: string) => page.getByRole('button', { name: label })

/** The map marks the phone once its position is known. */
const located = (page: Page) => expect(page.locator('main image')).toBeVisible()

/**
 * Waits for the position before the tap and closes the dialog after it, so that the page takes
 * taps again and calls can follow one another.
 */
async function clockIn(page: Page, label: string) {
  await located(page)
  await clock(page, label).tap()
  await expect(page.getByRole('dialog')).toContainText('打卡成功')
  await page.getByRole('button', { name: '知道了' }).tap()
}

test('a day: clocking in, leaving early, clocking out again after work', async ({ enter, context }) => {
  await stand(context, 60)
  // The school's time is set before the page is opened, so that the day is loaded as it stands at
  // 07:50.
  setClock(moment(0, '07:50'))
  const page = await enter('teacher', 'attend.html')
  const times = page.getByText('打卡时间')
  // The card of the clock-in has its button where the clock is: a second tap there must not clock out.
  const takesTaps = clock(page, '上班时间').evaluate(
    (button) =>
      new Promise((resolve) => {
        // Runs in the page. The observer waits until the text of this button has turned to 下班时间,
        // and setTimeout reads the style one task later. The same element must carry both labels:
        // if it were replaced, the promise would stay open and the test would time out. It is
        // started before the clock-in and awaited after it, since the change happens in between.
        const look = () => resolve(getComputedStyle(button).pointerEvents !== 'none')
        const changes = new MutationObserver(() => button.textContent!.includes('下班时间') && setTimeout(look))
        changes.observe(button, { characterData: true, childList: true, subtree: true })
      }),
  )
  await clockIn(page, '上班时间')
  expect(await takesTaps).toBe(false)
  await expect(times.first()).toHaveText('打卡时间 07:50')

  setClock(moment(0, '16:30'))
  await clockIn(page, '下班时间')
  await expect(times.last()).toHaveText('打卡时间 16:30')
  // A clock-out before the end of work can be repeated: 17:05 takes the place of 16:30. After that
  // the button is gone.
  setClock(moment(0, '17:05'))
  await clockIn(page, '下班时间')
  await expect(times.last()).toHaveText('打卡时间 17:05')
  await expect(clock(page, '下班时间')).toHaveCount(0)
  // The map may be drawn again after a clock-in, but circles must not pile up on it.
  await expect(page.locator('main circle')).toHaveCount(1)
  // Zero means that the whole day fits on the screen without scrolling.
  const height = await page.locator('main').evaluate((area) => area.scrollHeight - area.clientHeight)
  expect(height).toBe(0)
})

test('clocking in needs a position within the radius, edge included', async ({ enter, context }) => {
  let sent = 0
  // Counts the clock-ins that leave the browser. The count of 0 below proves that the page itself
  // refuses a position outside the radius, before the server is asked.
  await context.route('**/AttendAdmin/ClockIn', (route) => route.continue().then(() => (sent += 1)))
  // A tenth of a metre outside the radius of 300 metres. The second half of the test stands
  // exactly on the edge.
  await stand(context, 300.1)
  const page = await enter('teacher', 'attend.html')
  await located(page)
  await clock(page, '上班时间').tap()
  await told(page, '当前位置不在考勤范围内')
  expect(sent).toBe(0)

  await stand(context, 300)
  await clockIn(page, '上班时间')
  expect(sent).toBe(1)
})

test('a position older than a minute is asked for again before clocking in', async ({ enter, context }) => {
  await stand(context, 0)
  const page = await enter('teacher', 'attend.html')
  await located(page)
  // The screen was opened at school, the tap comes later from elsewhere.
  await page.clock.setSystemTime(Date.now() + 61_000)
  // 61 seconds are one more than a position may be old. If the page still used the one from the
  // school's middle, this clock-in would succeed.
  await stand(context, 8000)
  await clock(page, '上班时间').tap()
  await told(page, '当前位置不在考勤范围内')

  // Without permission there is no new position, and the old one must not be used in its place.
  // The page shows the message and opens no dialog.
  await context.clearPermissions()
  await clock(page, '上班时间').tap()
  await told(page, '加载位置出错,请刷新:6')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // The same page must recover without being loaded again.
  await context.grantPermissions(['geolocation'])
  await stand(context, 0)
  await clock(page, '上班时间').tap()
  await expect(page.getByRole('dialog')).toContainText('打卡成功')
})

test('nobody is clocked in who has gone back while the phone was being located', async ({ enter, context, page }) => {
  await stand(context, 0)
  await page.clock.install()
  // Puts another screen before the clock in the history. If going back did more than end the wait,
  // the report would appear and the last check would fail.
  await enter('teacher', 'attend.html#/attendReport')
  await expect(page.getByRole('heading', { name: '考勤月报' })).toBeVisible()
  await page.goto('attend.html#/attendClock')
  await located(page)
  await page.clock.setSystemTime(Date.now() + 61_000)
  // Replaces getCurrentPosition with one that keeps the question instead of asking it. The
  // returned function reads waiting when it is called, so it releases a question that was asked
  // after this setup. It stays in the page behind a handle, because a function can't be passed out
  // as a value. Without bind the browser's method would lose the object it belongs to and throw.
  const release = await page.evaluateHandle(() => {
    const { geolocation } = navigator
    const ask = geolocation.getCurrentPosition.bind(geolocation)
    let waiting = () => {}
    geolocation.getCurrentPosition = (...asked) => (waiting = () => ask(...asked))
    return () => waiting()
  })
  await clock(page, '上班时间').tap()
  await expect(page.getByText('正在定位，请稍候')).toBeVisible()
  await page.evaluate(() => history.back())
  await expect(page.locator('.waiting')).toBeHidden()
  await release.evaluate((locate) => locate())
  // Gives the late position time to cause a clock-in, as the absence of a dialog can't be waited
  // for.
  await page.waitForTimeout(500)
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(clock(page, '上班时间')).toBeVisible()
})

test('a clock-in that is answered after midnight does not lock the page', async ({ enter, context }) => {
  await stand(context, 0)
  const page = await enter('teacher', 'attend.html')
  await located(page)
  // A promise runs its function at once, so answer is the real resolver from the next line on. The
  // empty function is there for TypeScript, which can't see that.
  let answer = () => {}
  const held = new Promise<void>((resolve) => (answer = resolve))
  await page.route('**/AttendAdmin/ClockIn', (route) => held.then(() => route.continue()))
  await clock(page, '上班时间').tap()
  await expect(page.getByText('打卡中...')).toBeVisible()
  const tomorrow = addDays(new Date(), 1)
  await page.clock.setSystemTime(tomorrow)
  // The page must have turned to the new day before the held request goes on; otherwise the answer
  // would still belong to the day on the screen.
  await expect(page.getByText(formatDate('y.m.d', tomorrow))).toBeVisible()
  answer()
  // A tap waits until the element can receive it, so a page that stayed locked would fail here.
  await page.getByText('打卡月历').tap()
  await expect(page).toHaveURL(/attendReport/)
})

test('the clock works again after lost and refused answers', async ({ enter, context }) => {
  const lost = '无法连接到服务器，请检查网络是否连接'
  await stand(context, 0)
  setClock(moment(0, '07:50'))
  await context.route('**/AttendTeacher/**', (route) => route.abort())
  const page = await enter('teacher', 'attend.html')
  await told(page, lost)
  // The pattern must be the same text as in route above, or the block would remain.
  await context.unroute('**/AttendTeacher/**')
  await loseOnce(context, 'map.js')
  const again = page.getByRole('button', { name: '点击重试' })
  // This retry brings the day and its button, but the map script gets lost. The second retry
  // brings the map.
  await again.tap()
  await expect(clock(page, '上班时间')).toBeVisible()
  await again.tap()
  await located(page)

  // The clock-in is stored, but its answer gets lost.
  await loseAnswerOnce(context, 'ClockIn')
  await clock(page, '上班时间').tap()
  await told(page, lost)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // The answer was lost but the clock-in was stored, so the page has to load the day again to
  // arrive at the clock-out.
  await expect(clock(page, '下班时间')).toBeVisible()
  // Here the clock-out succeeds and loading the day after it is refused. The day that was shown
  // before must stay on the screen with the message.
  await refuseOnce(page, 'GetAttendDetailByUserId', '服务繁忙')
  await clockIn(page, '下班时间')
  await told(page, '服务繁忙')
  await expect(page.getByText('上班时间(08:00)')).toBeVisible()
})

test('without the day after a clock-in, the next tap loads it and does not clock out', async ({ enter, context }) => {
  await stand(context, 0)
  setClock(moment(0, '07:50'))
  const page = await enter('teacher', 'attend.html')
  let sent = 0
  // Number turns the comparison into 1 or 0, so only requests that end in /ClockIn are counted.
  page.on('request', (request) => (sent += Number(request.url().endsWith('/ClockIn'))))
  await located(page)
  await loseOnce(page, 'GetAttendDetailByUserId')
  await clockIn(page, '上班时间')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  // The button still shows the old label because the day could not be loaded. Sending now would
  // store a clock-out that the user did not ask for, so the count must stay at 1.
  await clock(page, '上班时间').tap()
  await expect(clock(page, '下班时间')).toBeVisible()
  expect(sent).toBe(1)
})

test('staff without attendance rules see no clock', async ({ enter }) => {
  const page = await enter('signer', 'attend.html')
  await expect(page.getByText('今天暂无考勤')).toBeVisible()
  await expect(page.getByText('考勤分组：校长室')).toBeVisible()
  // The group shown above proves that the page has loaded, so the clock is really absent and not
  // just late.
  await expect(page.getByText('打卡时间')).toHaveCount(0)
})

test('the month report shows each day and opens the make-up request', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/attendReport')
  const isShown = (text: string) => expect(page.getByRole('button', { name: text })).toBeVisible()
  // The ^ keeps 3 from matching 13, and the \b keeps it from matching 31. More text may follow the
  // number in the button's name.
  const day = (date: number) => page.getByRole('button', { name: new RegExp(`^${date}\\b`) })
  const detail = page.locator('section').last()
  // The report for the month before today, the one that the page shows after 上个月.
  const answer = attend['AttendAdmin/GetAttendReportList'](
    { reportDate: currentFormatDate('y-m-d'), upOrDown: '0' },
    personByAccount('teacher'),
  )
  const month = (await answer)!
  // StateList has an entry for each day of the month, while the records cover only some days. A
  // record's index is its place in StateList counted from zero: index 4 belongs to days[4] and to
  // the button of the 5th.
  const [records, days] = [month.AttendReportInfoList!, month.StateList!]

  await isShown(currentFormatDate('y年m月'))
  await expect(page.getByText('今日打卡')).toHaveCount(0)
  await page.getByRole('button', { name: '上个月' }).tap()
  await isShown(formatDate('y年m月', days[0]!.StateDate))

  const late = records.find((one) => one.AmStatus === 2)!
  await day(late.index + 1).tap()
  await expect(detail).toContainText(`今日打卡2次，工时共计${late.LeaveTtime}小时`)
  await expect(detail).toContainText('迟到 7分钟')
  // Finds the first day whose index no record has, which is a day without any clock-in.
  await day(days.findIndex((_, i) => records.every((one) => one.index !== i)) + 1).tap()
  await expect(page.getByText('当天没有打卡记录')).toBeVisible()

  const missing = records.find((one) => one.PmStatus === 4)!
  await day(missing.index + 1).tap()
  // With the evening clock-in lacking there is no end to count to, so no working hours may be
  // shown.
  await expect(detail).not.toContainText('工时共计')
  await page.getByRole('button', { name: '申请补卡' }).tap()
  await expect(page).toHaveURL(new RegExp(`#/cardApply\\?curTime=${days[missing.index]!.StateDate}$`))
})

test('the chosen day stays chosen in other months that have it', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/attendReport')
  const next = page.getByRole('button', { name: '下个月' })
  const chosen = page.locator('[aria-pressed=true]')
  await page.getByRole('button', { name: currentFormatDate('y年m月') }).tap()
  await chooseOnWheel(page, '2025年', '12月')
  // A day without records has just its number as name, so the exact match fits.
  await page.getByRole('button', { name: '31', exact: true }).tap()
  await expect(page.getByText('当天没有打卡记录')).toBeVisible()
  await next.tap()
  await expect(page.getByRole('button', { name: '2026年01月' })).toBeVisible()
  // January has a 31st, so the choice is carried over. February has none, so there the choice and
  // its details must be gone.
  await expect(chosen).toHaveText('31')
  await next.tap()
  await expect(page.getByRole('button', { name: '2026年02月' })).toBeVisible()
  await expect(chosen).toHaveCount(0)
  await expect(page.getByText('当天没有打卡记录')).toHaveCount(0)
})

test('an attendance rule is set with a place on the map, and the clock follows it', async ({ enter, context }) => {
  await stand(context, 0)
  const page = await enter('admin', 'attend.html')
  // Taps 确定 and expects the message for the first thing that is not filled in. The calls below
  // follow the order of the checks: time, days, place.
  const refused = async (text: string) => {
    await page.getByRole('button', { name: '确定' }).tap()
    await told(page, text)
  }
  await page.getByRole('button', { name: '设置' }).tap()
  await expect(formRow(page, '青木实验学校')).toBeVisible()
  await refused('请选择考勤时间')
  await formRow(page, '考勤时间').tap()
  await chooseOnWheel(page, '07', '30', '-', '15', '45')
  // From 07:30 to 15:45 is 8.25 hours, which the field cuts to one decimal place.
  await expect(page.getByLabel('时长(小时)')).toHaveValue('8.2')
  await refused('请选择考勤日期')
  await formRow(page, '考勤日期').tap()
  // Ticked from Sunday back to Monday. The row must still list the days from Monday on, whatever
  // the order of the taps.
  for (const name of ['周日', '周六', '周五', '周四', '周三', '周二', '周一']) await page.getByLabel(name).tap()
  // Looked up inside the dialog, since the screen behind it has a 确定 of its own.
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  await expect(formRow(page, '考勤日期')).toContainText('每周 一 二 三 四 五 六 日')
  await page.getByLabel('上班打卡时效').fill('20')
  await page.getByRole('button', { name: '清除地点' }).tap()
  await refused('请先选择考勤地点')

  // Going back from the map without a place keeps the rule.
  await formRow(page, '添加办公地点').tap()
  await expect(page).toHaveURL(/addOfficeLocation/)
  await page.getByRole('button', { name: '返回' }).tap()
  await expect(formRow(page, '考勤时间')).toContainText('07:30-15:45')
  await expect(page.getByLabel('上班打卡时效')).toHaveValue('20')
  await formRow(page, '添加办公地点').tap()
  // The map must have drawn its names before it is tapped. The position is in pixels from the
  // map's corner, so it depends on the size and scale at which the map is shown.
  await expect(page.locator('main svg text').first()).toBeVisible()
  await page.locator('main .map').tap({ position: { x: 185, y: 280 } })
  await formRow(page, '青溪公园').tap()
  await expect(formRow(page, '青溪公园')).toContainText('滨河路9号')
  await expect(formRow(page, '选择有效范围')).toContainText('300米')

  // The rule is kept until it is sent.
  await tap(page, '返回')
  await tap(page, '设置')
  await expect(formRow(page, '考勤时间')).toContainText('07:30-15:45')
  await expect(formRow(page, '青溪公园')).toBeVisible()

  await page.getByRole('button', { name: '确定' }).tap()
  // Without exact, any button with this character in its name would match too.
  await page.getByRole('button', { name: '是', exact: true }).tap()
  await told(page, '设置成功')
  await expect(page).toHaveURL(/#\/attendClock$/)
  await page.goto('attend.html#/attendSetLog')
  await page.getByText('考勤时间设置').nth(1).tap()
  await page.getByText('考勤时间设置').first().tap()
  // Opening the first entry has to close the second one.
  await expect(page.locator('dl:visible')).toHaveCount(1)
  await expect(page.locator('dl:visible')).toContainText('每周一二三四五六日')

  // The next day, five minutes before the new start of work.
  setClock(moment(1, '07:25'))
  await page.goto('attend.html#/attendClock')
  await expect(page.getByText('上班时间(07:30)')).toBeVisible()
  await located(page)
  // The phone still stands in the middle of the school, which was the office place before the rule
  // changed.
  await clock(page, '上班时间').tap()
  await told(page, '当前位置不在考勤范围内')
  // About 320 metres from the school's middle, beyond the old radius of 300, so this clock-in
  // succeeds only through the new place.
  await stand(context, -10, 320)
  await clockIn(page, '上班时间')
})

test('a rule that was only looked at does not keep an office place that has changed since', async ({ enter }) => {
  const page = await enter('admin', 'attend.html')
  await tap(page, '设置')
  await expect(page.getByText('青木实验学校')).toBeVisible()
  await tap(page, '返回')
  const moved = {
    IsPass: true,
    ReturnObject: { AddressTitle: '新校区', Address: '滨河路1号', Longitude: 120, Latitude: 30 },
  }
  // The * at the end lets a query string follow. The route is set after the first look, so the
  // second one must ask the server again to show the new place.
  await page.route('**/GetLastSettingData*', (route) => route.fulfill({ json: moved }))
  await tap(page, '设置')
  await expect(page.getByText('新校区')).toBeVisible()
})

test('rules and cancellations are open to their administrators only', async ({ enter }) => {
  // Each case holds the account, the route asked for and the route shown. Those without the right
  // end at the clock. The leader may cancel leave but not see the rule's log, so the two rights
  // are separate.
  const cases = [
    ['teacher', 'attendSet', 'attendClock'],
    ['teacher', 'addOfficeLocation', 'attendClock'],
    ['teacher', 'destroyrecord', 'attendClock'],
    ['leader', 'attendSetLog', 'attendClock'],
    ['leader', 'destroyList', 'destroyList'],
    ['admin', 'addOfficeLocation', 'addOfficeLocation'],
  ]
  for (const [account, asked, shown] of cases) {
    const page = await enter(account!, `attend.html#/${asked}`)
    await expect(page).toHaveURL(new RegExp(`#/${shown}$`))
  }
})

test('header actions depend on the role, and back leads to the clock', async ({ enter }) => {
  const page = await enter('teacher', 'attend.html#/auditList')
  await expect(page.getByRole('heading', { name: '审批列表' })).toBeVisible()
  await expect(page.getByRole('button', { name: '销假审核' })).toHaveCount(0)
  await page.getByRole('button', { name: '返回' }).tap()
  await expect(page.getByRole('heading', { name: '考勤打卡' })).toBeVisible()
  await expect(page.getByRole('button', { name: '设置' })).toHaveCount(0)

  await enter('admin', 'attend.html')
  await page.getByRole('button', { name: '设置' }).tap()
  await expect(page).toHaveURL(/#\/attendSet$/)

  await enter('leader', 'attend.html#/auditList')
  await page.getByRole('button', { name: '销假审核' }).tap()
  await page.getByRole('button', { name: '销假记录' }).tap()
  // Each round checks the route and then goes one step back. The clock was not opened after this
  // sign-in, so 返回 on the approval list leads there by the page's own order of screens and not by
  // the browser's history.
  for (const route of ['destroyrecord', 'destroyList', 'auditList', 'attendClock']) {
    await expect(page).toHaveURL(new RegExp(`#/${route}$`))
    if (route !== 'attendClock') await page.getByRole('button', { name: '返回' }).tap()
  }
})
