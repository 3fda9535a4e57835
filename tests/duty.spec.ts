import type { Page } from '@playwright/test'
import { moment, setClock } from '../practice/school/core'
import { expect, loseAnswerOnce, loseOnce, test } from './school'
import { button, card, chooseOnWheel, send, tap, told } from './steps'

/**
 * Names match in part, so '行政消息' finds its tab also while a number stands beside it.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const period = (page: Page, name: string) => page.locator('section').filter({ hasText: name })
const photo = { name: '校门口.png', mimeType: 'image/png', buffer: Buffer.from('89504e470d0a1a0a', 'hex') }
/** Stands above a report that was begun in an earlier duty. */
const moveOn = '这是上次值班的报告，点击改为当前值班'

/**
 * The code is typed into a browser dialog in place of a camera. The handler has to be registered
 * before the tap, because the dialog holds up the page until it is answered, and `once` makes it
 * serve a single scan.
 */
async function scan(page: Page, code: string) {
  page.once('dialog', (dialog) => dialog.accept(code))
  await tap(page, '扫码签到')
}

test('a teacher signs in by QR code, and signs out with a report that outlives a page reload', async ({
  enter,
  page,
}) => {
  setClock(moment(0, '07:15'))
  await enter('teacher', 'duty.html')
  const early = period(page, '早护学')
  await expect(early).toContainText('未签')
  // An empty code and a foreign one are refused with different messages, and neither may sign the
  // teacher in.
  await scan(page, '')
  await told(page, '扫描数据不能为空')
  await scan(page, '食堂菜单')
  await told(page, /请扫描值班二维码/)
  await scan(page, '值班')
  await expect(page.getByText('恭喜您，签到成功！')).toBeVisible()
  await expect(early).toContainText('07:15 准时')

  setClock(moment(0, '08:15'))
  // Blanks and the characters + = % & # change their meaning or cut the text if they are put into
  // an address unescaped. The code must reach the server exactly as scanned.
  const code = '值班 a+b=c%&d #1'
  await scan(page, code)
  await page.getByPlaceholder('说点什么').fill('护学顺利结束')
  await page.locator('input[type=file]').setInputFiles(photo)
  await expect(button(page, '删除照片1')).toBeVisible()
  await page.reload()
  // The first photo was added before the reload and has to be kept. With the second there are two,
  // and removing number 1 leaves 'UpLoad/2.png' as the only one to be sent.
  await page.locator('input[type=file]').setInputFiles(photo)
  await tap(page, '删除照片1')
  // The wait has to begin before the tap, or the request could be over before anyone listens. It
  // is awaited afterwards.
  const sent = page.waitForRequest('**/EditDutySign')
  await tap(page, '提交')
  expect((await sent).postDataJSON()).toMatchObject({ EncoderData: code, ImgList: ['UpLoad/2.png'], DelImgList: [] })
  await expect(page.getByText('恭喜您，签到成功！')).toBeVisible()
  // Signing out adds a second time and leaves the first one as it was.
  await expect(early).toContainText('07:15 准时08:15 准时')

  await tab(page, '报告记录').click()
  await expect(card(page, '护学顺利结束').getByRole('button', { name: /^查看图片/ })).toHaveCount(1)
})

test('after a lost answer, sign-outs and reports are stored with their own duty', async ({ enter, page }) => {
  const text = page.getByPlaceholder('说点什么')
  const done = page.getByText('恭喜您，签到成功！')

  // A sign-out belongs to the duty of its scan, also if its form opens only when the next duty has begun.
  setClock(moment(0, '08:15'))
  await enter('teacher', 'duty.html')
  // The scan succeeds at 08:15, but the form can't load. It opens at the retry, when the clock
  // already says 11:45.
  await loseOnce(page, 'GetCurDayDutyReportInfo')
  await scan(page, '值班')
  const again = button(page, '加载失败，点击重试')
  await expect(again).toBeVisible()
  setClock(moment(0, '11:45'))
  await again.click()
  await expect(page.getByText('这是上次值班的报告，当前值班请返回重新扫码')).toBeVisible()
  await text.fill('早护学顺利')
  await tap(page, '提交')
  await expect(done).toBeVisible()
  // The early duty gets the sign-out, with the time at which it was sent.
  await expect(period(page, '早护学')).toContainText('11:45')
  setClock(moment(0, '13:25'))
  await scan(page, '值班')
  await text.fill('午间有序')
  // Only the answer is lost here, not the request. This report is never sent again, so finding it
  // in the list below proves that the server had stored it.
  await loseAnswerOnce(page, 'EditDutySign')
  await tap(page, '提交')
  await told(page, /无法连接/)
  // The report stays while it is open. A new scan begins a new one.
  setClock(moment(0, '17:35'))
  await page.reload()
  // A reload counts as the same open form and keeps the text. Leaving and scanning again begins
  // the report of another duty, so the text must be gone.
  await expect(text).toHaveValue('午间有序')
  await tap(page, '返回')
  await scan(page, '值班')
  await expect(text).toHaveValue('')
  await text.fill('放学顺利')
  await tap(page, '提交')
  await expect(done).toBeVisible()
  await tab(page, '报告记录').click()
  // Three sign-outs, three reports: none has replaced another.
  for (const report of ['早护学顺利', '午间有序', '放学顺利']) await expect(card(page, report)).toBeVisible()

  // A report that wasn't stored is sent for its own duty later, and the next duty still gets one.
  setClock(moment(0, '08:05'))
  await enter('admin', 'duty.html#/signlist')
  // Leaves an unsent report behind: the request itself is lost, so nothing is stored, and text and
  // photo stay in the form. The photo button is awaited first, because a report without a picture
  // would be refused before any request.
  const writeInVain = async (content: string) => {
    await tap(page, '填写报告')
    await text.fill(content)
    await page.locator('input[type=file]').setInputFiles(photo)
    await expect(button(page, '删除照片1')).toBeVisible()
    await loseOnce(page, 'AddDutyDateReport')
    await send(page, '提交', /无法连接/)
    await tap(page, '返回')
  }
  await writeInVain('早上全部到岗')
  setClock(moment(0, '11:45'))
  await tap(page, '填写报告')
  // The form opens with the morning's report although the midday duty has begun, and sends it as
  // it is.
  await expect(text).toHaveValue('早上全部到岗')
  await send(page, '提交', '提交成功')
  await expect(card(page, '早上全部到岗')).toBeVisible()
  await page.goto('/duty.html#/signlist')
  // Works only if the report before was stored for the morning. Otherwise the midday duty would
  // count as done and the form couldn't be filled in.
  await writeInVain('中午全部到岗')
  // The user may also use what is in the form for the present duty.
  setClock(moment(0, '15:55'))
  await tap(page, '填写报告')
  await tap(page, moveOn)
  await text.fill('下午全部到岗')
  // The server has the report although the page shows an error. The page must find that out and
  // say so, instead of offering to send it twice.
  await loseAnswerOnce(page, 'AddDutyDateReport')
  await send(page, '提交', /无法连接/)
  await expect(page.getByText('当前值班已提交过值班报告，请到报告记录查看')).toBeVisible()
  await tap(page, '返回')
  // Back in the midday duty the form is empty: its draft was moved to the afternoon, so it is
  // neither stored nor kept here.
  setClock(moment(0, '11:45'))
  await tap(page, '填写报告')
  await expect(text).toHaveValue('')
})

test('an officer sends feedback to a late colleague, who reads it', async ({ enter, page }) => {
  // Ten minutes after the 07:20 duty began and long before that of 11:40. The missing colleague is
  // late in the first list, while the second offers no feedback yet.
  setClock(moment(0, '07:30'))
  await enter('admin', 'duty.html')
  await expect(page.getByText('早护学')).toBeVisible()
  await tap(page, '签到名单')
  const late = period(page, '07:20').getByRole('listitem').filter({ hasText: '唐嘉怡' })
  await expect(late).toContainText('未签到')
  await expect(period(page, '11:40')).toContainText('-未到考勤时间')
  await expect(period(page, '11:40').getByRole('button')).toHaveCount(0)
  await late.getByRole('button').click()
  // Closing the choice without a pick sends nothing.
  await tap(page, '关闭')
  await told(page, '请选择要反馈的内容')
  await late.getByRole('button').click()
  await tap(page, '尚未到岗,请准时到岗！')
  await expect(late).toContainText('已反馈')

  await enter('teacher', 'duty.html')
  await expect(tab(page, '行政消息')).toContainText('2')
  await tab(page, '行政消息').click()
  await expect(page.getByRole('article').first()).toContainText('尚未到岗,请准时到岗！')
  await tab(page, '值班表').click()
  // `toHaveText` compares the whole text, so a number left beside the name would fail. Opening the
  // messages has marked them as read.
  await expect(tab(page, '行政消息')).toHaveText('行政消息')
})

test('an officer sends one report for a duty, and gets an answer', async ({ enter, page }) => {
  setClock(moment(0, '08:05'))
  await enter('admin', 'duty.html#/signlist')
  await tap(page, '填写报告')
  await tap(page, '提交')
  await told(page, '请输入内容')
  const text = page.getByPlaceholder('说点什么')
  await text.fill('各岗位教师全部到岗')
  // The report stays with its duty when the next one begins.
  setClock(moment(0, '11:45'))
  await page.reload()
  // The offer to move the report on is shown but not taken, so it is sent for the morning duty.
  await expect(button(page, moveOn)).toBeVisible()
  await tap(page, '提交')
  await told(page, '至少上传一张图片')
  await page.locator('input[type=file]').setInputFiles(photo)
  await expect(button(page, '删除照片1')).toBeVisible()
  await tap(page, '提交')
  await tap(page, '是')
  await expect(card(page, '各岗位教师全部到岗')).toBeVisible()
  // Going back to the morning proves where the report went: that duty now has one and takes no
  // second.
  setClock(moment(0, '08:10'))
  await tap(page, '返回')
  await tap(page, '填写报告')
  const isSent = page.getByText('当前值班已提交过值班报告，请到报告记录查看')
  await expect(isSent).toBeVisible()

  // The user may also use it for the present duty, with all that is in it.
  setClock(moment(0, '11:45'))
  await tap(page, '返回')
  await tap(page, '填写报告')
  await text.fill('走廊安静有序')
  await page.locator('input[type=file]').setInputFiles(photo)
  await expect(button(page, '删除照片1')).toBeVisible()
  setClock(moment(0, '15:55'))
  await page.reload()
  await expect(button(page, moveOn)).toBeVisible()
  // Moving the report asks for the present duty, and this request fails. The text must survive the
  // failure and the retry.
  await loseOnce(page, 'GetCurDayDutyInfo')
  await tap(page, moveOn)
  await tap(page, '加载失败，点击重试')
  await expect(text).toHaveValue('走廊安静有序')
  // A picture is required, so success shows that the photo moved along with the text.
  await send(page, '提交', '提交成功')
  await tap(page, '返回')
  await tap(page, '填写报告')
  await expect(isSent).toBeVisible()

  await enter('leader', 'duty.html')
  await tab(page, '值班报告').click()
  const report = card(page, '各岗位教师全部到岗')
  await report.getByRole('button', { name: '回复' }).click()
  await page.getByPlaceholder('请输入回复内容').fill('收到，辛苦了')
  await tap(page, '发送')
  await expect(report).toContainText('陈国栋：收到，辛苦了')
  // A report takes one answer, after which the button is gone.
  await expect(report.getByRole('button', { name: '回复' })).toHaveCount(0)

  await enter('admin', 'duty.html#/writerreportrecord')
  await expect(report).toContainText('收到，辛苦了')
})

test('a substitute takes over after the request is approved', async ({ enter, page }) => {
  await enter('teacher', 'duty.html')
  await tab(page, '代班申请').click()
  await page.getByRole('button', { name: '申请时间' }).click()
  // The start goes into next year and so lies after the end that the form proposes, on whatever
  // day the test runs.
  await chooseOnWheel(page, `${new Date().getFullYear() + 1}年`, '01月', '05日')
  await tap(page, '提交')
  await told(page, '开始时间不能大于结束时间')
  // Leaving drops the wrong start. The later attempts pass the check of the times without setting
  // it again.
  await tap(page, '返回')
  await tab(page, '代班申请').click()

  const substitute = page.getByRole('button', { name: '选择代班老师' })
  await substitute.click()
  await chooseOnWheel(page, '田晓东')
  await tap(page, '提交')
  await told(page, '请输入代班事由')
  await page.getByPlaceholder('请填写代班事由').fill('外出培训')
  await page.reload()
  await tap(page, '提交')
  await tap(page, '是')
  // The clash is noticed only after the confirmation. The form stays open, so another colleague
  // can be chosen and the rest sent unchanged.
  await told(page, '田晓东老师在代班期间也有值班')
  await substitute.click()
  await chooseOnWheel(page, '许文静')
  await tap(page, '提交')
  await tap(page, '是')
  await expect(card(page, '外出培训')).toContainText('审核中')

  await enter('section', 'duty.html')
  await tab(page, '代班审批').click()
  await tap(page, '同意')
  await told(page, '请选择需要审批数据')
  await page.getByRole('checkbox', { name: '外出培训' }).check()
  await tap(page, '同意')
  await tap(page, '是')
  await expect(card(page, '外出培训')).toContainText('同意')
  await tap(page, '返回')
  // Waits for a request that is still open before checking that the approved one is gone. In a
  // list that hasn't loaded yet, the second check would pass by itself.
  await expect(card(page, '田晓东')).toBeVisible()
  await expect(card(page, '外出培训')).toBeHidden()

  await enter('head', 'duty.html')
  // The approved request puts the colleague on the early duty, and at the end the teacher has none
  // that day.
  await expect(period(page, '早护学')).toContainText('我')
  await expect(page.getByRole('img', { name: '有新消息' })).toBeVisible()
  await page.getByRole('button', { name: '代班消息' }).click()
  await expect(card(page, '外出培训')).toContainText('申请人：唐嘉怡')
  await tap(page, '返回')
  await expect(page.getByRole('img', { name: '有新消息' })).toBeHidden()
  await enter('teacher', 'duty.html')
  await expect(page.getByText('当日暂无值班信息')).toBeVisible()
})

test('the calendar changes month and week, and keeps the month without a connection', async ({ enter, page }) => {
  await enter('admin', 'duty.html')
  const chosen = page.locator('.month [aria-pressed=true]')
  const title = page.getByRole('button', { name: /年\d+月/ })
  const present = await title.textContent()
  await loseOnce(page, 'GetDutyDateList')
  await tap(page, '下个月')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  // The month changes only when its data has arrived. After the failure the title is the old one
  // and exactly one day is still chosen.
  await expect(title).toHaveText(present!)
  await expect(chosen).toHaveCount(1)
  await tap(page, '下个月')
  await expect(title).not.toHaveText(present!)
  await page.locator('.month').getByRole('button', { name: '休息' }).first().click()
  await expect(page.getByText('暂无值班数据')).toBeVisible()
  // Remembered to check at the end that the calendar comes back with the same day chosen.
  const day = await chosen.textContent()

  await page.getByRole('link', { name: '值班安排' }).click()
  await page.getByRole('button', { name: /年.+月/ }).click()
  // Only the present month opens at its present week.
  await button(page, new Date().getMonth() === 1 ? '三月' : '二月').click()
  await expect(page.getByText('第一周')).toBeVisible()
  await tap(page, '上几天')
  await told(page, '已经是本月的第一周')
  // Even the shortest month has 28 days, so four weeks can be expected.
  for (const week of ['二', '三', '四']) {
    await tap(page, '下几天')
    await expect(page.getByText(`第${week}周`)).toBeVisible()
  }
  await tap(page, /^周三/)
  await expect(period(page, '早护学')).toContainText('(行政人员)')
  await tap(page, '返回')
  await expect(chosen).toHaveText(day!)
})

test('users with both roles see both bars, except where one is hidden', async ({ enter, page }) => {
  await enter('section', 'duty.html')
  const bars = page.getByRole('tablist')
  for (const [route, names] of [
    ['dutycasereport', ['教师', '行政']],
    ['approvedaiban', ['教师']],
    ['reportrecord', ['行政']],
    ['daibanmsg', []],
  ] as const) {
    await page.goto(`/duty.html#/${route}`)
    // The count rules out further bars, and the names then tell which ones are there.
    await expect(bars).toHaveCount(names.length)
    for (const name of names) await expect(page.getByRole('tablist', { name })).toBeVisible()
  }
})
