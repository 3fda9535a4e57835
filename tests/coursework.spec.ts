import type { Page } from '@playwright/test'
import { setClock } from '../practice/school/core'
import { expect, loseOnce, refuseOnce, test as ofSchool } from './school'
import { card, chooseOnWheel, formRow, send, tap, told } from './steps'

/** It is a Wednesday. The tests use lessons of the following week. */
const test = ofSchool.extend({
  // Sets two clocks before the test gets `enter`: that of the practice school, which runs in the
  // test process, and that of the browser. They must name the same moment, because default dates
  // come up in the forms and the tests pick days by number.
  enter: async ({ enter, page }, use) => {
    setClock('2027-03-03 09:00')
    await page.clock.setSystemTime(new Date('2027-03-03T09:00:00'))
    await use(enter)
  },
})

/**
 * `hasText` matches a part of the text, and `click` fails if two tabs fit. '调课' would also fit
 * '调课列表', but no role has both in its bar.
 */
const openTab = (page: Page, name: string) => page.locator('.van-tabbar-item', { hasText: name }).click()
const tabs = (page: Page) => page.locator('.van-tabbar-item')
const period = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })

/**
 * Year and month are fixed, so `day` must be a day of March 2027, written as on the wheel with two
 * digits, such as '08日'.
 */
async function pickDay(page: Page, label: string, day: string) {
  await formRow(page, label).click()
  await chooseOnWheel(page, '2027年', '03月', day)
}

test('two teachers swap a lesson, and the timetables show it', async ({ enter, context }) => {
  const page = await enter('head', 'coursework.html')
  await openTab(page, '调课')
  // 6 March 2027 is a Saturday, so there is no lesson to give away and tapping the subject row
  // only brings a message.
  await pickDay(page, '课程时间(我)', '06日')
  await expect(formRow(page, '调课学科(我)')).toContainText('无学科')
  await formRow(page, '调课学科(我)').click()
  await told(page, '无学科数据')
  // Without an own lesson the other day is refused, and the row keeps the day of the clock,
  // 2027/03/03.
  await pickDay(page, '调课时间', '09日')
  await told(page, '请先选择需要被调课课程')
  await expect(formRow(page, '调课时间')).toContainText('2027/03/03')

  const own = formRow(page, '调课学科(我)')
  const chooseOwn = async () => {
    await own.click()
    await chooseOnWheel(page, '语文(第2节)')
  }
  await pickDay(page, '课程时间(我)', '08日')
  await chooseOwn()
  await pickDay(page, '调课时间', '09日')
  const offered = page.getByRole('radio')
  await offered.filter({ hasText: '数学·袁立新' }).click()

  // A lesson of the former day is never sent with the new day.
  await context.setOffline(true)
  // Offline, no lessons of the 9th can arrive. An empty list therefore shows that the change of
  // day itself removed the offers, and the message after '确定' shows that the own lesson is gone
  // too.
  await pickDay(page, '课程时间(我)', '09日')
  await expect(offered).toHaveCount(0)
  await tap(page, '确定')
  await expect(page.getByText('请先选择需要被调课课程')).toBeVisible()
  await context.setOffline(false)

  await pickDay(page, '课程时间(我)', '08日')
  await chooseOwn()
  await expect(offered.first()).toBeVisible()
  // Now the own lesson is set and only the colleague's is missing, which gives another message
  // than before. Waiting for the first offer makes sure that the list has loaded.
  await tap(page, '确定')
  await told(page, '请选择需要调课课程')
  await offered.filter({ hasText: '数学·袁立新' }).click()
  // The choice has to outlive the reload, since it is sent right afterwards without being made
  // again.
  await page.reload()
  await expect(offered.filter({ hasText: '数学·袁立新' })).toBeChecked()
  await send(page, '确定', '提交成功')
  await expect(card(page, '袁立新')).toContainText('待对方答复')
  await expect(card(page, '袁立新')).toContainText('星期一 第二节(语文)')

  await enter('t605', 'coursework.html')
  await page.getByRole('button', { name: /^消息/ }).click()
  await page.getByText('您有新的调课请求，请注意查看！').click()
  // `exact` is needed because names match in part: '同意' is also contained in '不同意', and two
  // matching buttons would make the click fail.
  await card(page, '许文静').getByRole('button', { name: '同意', exact: true }).click()
  await tap(page, '是')
  await told(page, '提交成功')
  await expect(page).toHaveURL(/#\/adjustclassresult$/)
  await expect(card(page, '周一第2节(语文)')).toContainText('同意')

  await enter('admin', 'coursework.html')
  // The timetable opens at the week of the clock, 3 March. The swapped lesson is on Monday the
  // 8th, one step further.
  await tap(page, '下几天')
  await page.getByRole('button', { name: '班级', exact: true }).click()
  await formRow(page, '当前班级').click()
  await chooseOnWheel(page, '五年级(1)班')
  await tap(page, '关闭')
  await page.getByRole('button', { name: '周一' }).click()
  await expect(period(page, '第2节')).toContainText('备注:调课(语文换成数学)')
  await openTab(page, '调课列表')
  await expect(card(page, '申请调课人(许文静)')).toContainText('2027年03月08')
  // `/./` fits any card with text. The full count of 14 is expected only after scrolling to the
  // tenth card, so that a list which loads in portions can fetch the rest.
  await card(page, /./).nth(9).scrollIntoViewIfNeeded()
  await expect(card(page, /./)).toHaveCount(14)

  // The agreed swap must reach the pupils as well: Monday's second lesson, the first cell of that
  // row, is now 数学 instead of 语文.
  await enter('student', 'homeschool.html#/childschedule')
  await tap(page, '下一周')
  await expect(page.getByRole('row', { name: /第2节/ }).getByRole('cell').first()).toHaveText(/数学/)
})

test('an absent teacher gets substitutes', async ({ enter, context }) => {
  const page = await enter('t809', 'coursework.html')
  await openTab(page, '代课')
  const lessons = page.getByRole('checkbox')
  await page.getByRole('checkbox', { name: '三年级(2)班第6节' }).check()

  // Other days remove the ticks, even if their lessons can't be loaded.
  const pickSpan = async (...days: string[]) => {
    // `exact` keeps '8' from matching '18' or '28', and `first` takes the earliest such day if the
    // calendar shows several months. The span counts only after '确认'.
    await formRow(page, '代课时段').click()
    for (const day of days) await page.getByRole('gridcell', { name: day, exact: true }).first().click()
    await tap(page, '确认')
  }
  await context.setOffline(true)
  await pickSpan('8', '9')
  // `lessons` fits every checkbox, '全选' included, so the whole list must be gone and not just its
  // ticks.
  await expect(lessons).toHaveCount(0)
  await tap(page, '确定')
  await expect(page.getByText('请至少选择一个需要代课数据')).toBeVisible()
  await context.setOffline(false)
  await tap(page, '加载失败，点击重试')

  const all = page.getByRole('checkbox', { name: '全选' })
  await page.getByRole('checkbox', { name: '一年级(1)班第4节' }).check()
  // '全选' follows the single boxes: it is ticked when all lessons are, and loses its tick as soon
  // as one is removed. All lessons but that one are then sent.
  await all.click()
  await expect(all).toBeChecked()
  await page.getByRole('checkbox', { name: '一年级(2)班第6节' }).uncheck()
  await expect(all).not.toBeChecked()
  await tap(page, '确定')
  await told(page, '代课事由不能为空')
  await page.getByLabel('代课事由').fill('带学生参加区合唱比赛')
  await page.reload()
  await page.getByLabel('添加照片').setInputFiles({
    name: '通知.svg',
    mimeType: 'image/svg+xml',
    buffer: Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>'),
  })
  // Waits until the photo has been taken in, so that the request isn't sent without it.
  await expect(page.getByRole('button', { name: '查看照片1' })).toBeVisible()
  // Success also proves that ticks and reason outlived the reload, because a request without
  // either was refused above.
  await send(page, '确定', '提交成功')
  await card(page, '03月08日~03月09日').click()
  await expect(page.getByRole('button', { name: '查看证明材料1' })).toBeVisible()
  // One '待安排' for each lesson that was sent.
  await expect(page.getByText('待安排')).toHaveCount(3)

  // The first lesson has free teachers, the second gets a name typed in, the third stays open.
  await enter('admin', 'coursework.html')
  await openTab(page, '安排代课')
  await card(page, '谭雪莹').click()
  await tap(page, '安排排课')
  await tap(page, '确定')
  await told(page, '请至少选择一个代课老师')
  const lesson = (name: string) => page.locator('.van-cell-group').filter({ hasText: name })
  await lesson('第4节').getByRole('button').click()
  // The choice is followed by a reload, so an arrangement that is only half done must be kept as
  // well.
  await chooseOnWheel(page, '白露(12)')
  await page.reload()
  await expect(lesson('第4节')).toContainText('白露')
  const name = lesson('第2节').getByLabel('代课教师')
  // The typed name differs from that of a real teacher in one character. It has to be refused
  // before the page asks for confirmation, hence no dialog may be open.
  await name.fill('唐佳怡')
  await tap(page, '确定')
  await told(page, '没有找到名为唐佳怡的教师')
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await name.fill('唐嘉怡')
  await send(page, '确定', '提交成功')
  // Sending is possible with a lesson left open, and the request then still counts as waiting.
  await expect(card(page, '谭雪莹')).toContainText('待安排')

  await enter('t814', 'coursework.html#/replaceclass')
  await send(page, '同意', '提交成功')
  await expect(card(page, '谭雪莹')).toContainText('同意')
  await expect(card(page, '谭雪莹').getByRole('button')).toHaveCount(0)
  await enter('teacher', 'coursework.html#/replaceclass')
  await card(page, '谭雪莹').getByRole('button', { name: '不同意' }).click()
  await tap(page, '是')
  await told(page, '提交成功')
  await expect(card(page, '谭雪莹')).toContainText('不同意')

  await enter('t809', 'coursework.html#/replaceclassapplyrecord')
  await card(page, '03月08日~03月09日').click()
  await expect(page.getByText('03月08日 第4节：白露（已同意）')).toBeVisible()
  // Of the three lessons one is accepted. The refused one waits again, together with the one that
  // never got a teacher: 3 - 1 = 2.
  await expect(page.getByText('待安排')).toHaveCount(2)
  await enter('head', 'coursework.html#/adminindex')
  await tap(page, '下几天')
  await page.getByRole('button', { name: '周一' }).click()
  // The timetable names the substitute once that teacher has agreed.
  await expect(period(page, '第4节')).toContainText('备注:代课(此课由白露老师代上)')
})

test('ticked lessons that are no longer offered are not sent', async ({ enter }) => {
  // Builds one subject with a single lesson, the sixth. The class bears the name of the subject,
  // so the checkbox is called '音乐第6节' or '书法第6节'.
  const lessonsOf = (name: string) => ({
    SubjectId: name,
    SubjectName: name,
    LoadWeekStrList: [{ Week: 1, WeekStr: '第1周', ClassSubList: [{ Id: name, ClassName: name, FestivalNum: 6 }] }],
  })
  const page = await enter('t809', 'coursework.html')
  let SubjectList = [lessonsOf('音乐'), lessonsOf('书法')]
  // The handler reads `SubjectList` at each request, so assigning a new list below changes what
  // the page gets the next time it loads.
  await page.route('**/GetLoadReplaceClassList*', (route) =>
    route.fulfill({ json: { IsPass: true, ReturnObject: { SubjectList } } }),
  )
  await openTab(page, '代课')
  // A locator is looked up anew at each use: after the change of tab the same one means the lesson
  // of 书法.
  const lesson = page.getByRole('checkbox', { name: /第6节/ })
  await lesson.check()
  await page.getByRole('tab', { name: '书法' }).click()
  await lesson.check()
  await page.getByLabel('代课事由').fill('带学生参加区合唱比赛')

  // The subject on show disappears: the user sees the other one, whose lesson is still ticked.
  SubjectList = [lessonsOf('音乐')]
  await refuseOnce(page, 'AddReplaceClass', '部分课程已申请代课')
  await send(page, '确定', '部分课程已申请代课')
  await expect(page.getByRole('checkbox', { name: '音乐第6节' })).toBeChecked()

  // The tick of 音乐 is still stored, but its lesson is no longer offered. It must not count, so
  // sending is refused as if nothing were ticked.
  SubjectList = []
  await page.reload()
  await expect(page.getByText('这段时间没有可申请代课的课')).toBeVisible()
  await tap(page, '确定')
  await told(page, '请至少选择一个需要代课数据')
})

test('a head teacher asks a colleague to stand in', async ({ enter }) => {
  const page = await enter('head', 'coursework.html')
  await openTab(page, '代班')
  await expect(formRow(page, '代课班级')).toContainText('五年级(1)班')
  await tap(page, '确定')
  await told(page, '请选择代班老师')
  await pickDay(page, '代班时间', '05日')
  await formRow(page, '代班模板').click()
  await chooseOnWheel(page, '请负责晨检、午餐和放学路队，有学生不舒服请联系家长和校医室。')
  // Characters with a meaning in HTML and in addresses. The colleague has to see them unchanged at
  // the end.
  await page.getByLabel('代班事由').fill('发烧 39°C & <休息>')

  const person = (name: string) => page.getByRole('checkbox', { name, exact: true })
  await formRow(page, '代课老师').click()
  await tap(page, '数学组(9人)')
  await person('田晓东').click()
  await person('董洁').click()
  // A second person is refused and the first one stays chosen.
  await told(page, '只允许选一个人')
  await tap(page, '确定')
  await expect(formRow(page, '代课老师')).toContainText('田晓东')
  await formRow(page, '代课老师').click()
  await tap(page, '数学组(9人)')
  // Here the first person is unticked and another ticked, but leaving by '返回' instead of '确定'
  // drops the change.
  await person('田晓东').click()
  await person('董洁').click()
  await tap(page, '返回')
  await expect(formRow(page, '代课老师')).toContainText('田晓东')
  await expect(formRow(page, '代班时间')).toContainText('2027/03/05')
  await expect(formRow(page, '代班模板')).toContainText('病假')
  // The request stays until it is sent. If its day is over by then, it is for today.
  await tap(page, '返回')
  // The chosen day, 5 March, is now past, so the request goes out for 9 March.
  await page.clock.setSystemTime(new Date('2027-03-09T09:00:00'))
  await openTab(page, '代班')
  await expect(formRow(page, '代课老师')).toContainText('田晓东')
  await send(page, '确定', '提交成功')
  await expect(card(page, '2027年03月09日')).toContainText('待对方答复')
  await tap(page, '返回')
  await openTab(page, '代班')
  // Once sent, the request is no longer kept and the form starts empty.
  await expect(formRow(page, '代课老师')).toContainText('请选择代课教师')

  await enter('teacher2', 'coursework.html#/messagecenter')
  await page.getByText('您有新的班主任代班请求，请注意查看！').click()
  await card(page, '2027年03月09日').click()
  await expect(card(page, '代班事由')).toContainText('发烧 39°C & <休息>')
  await expect(page.getByRole('paragraph').filter({ hasText: /^请负责晨检/ })).toBeVisible()
  await send(page, '不同意', '提交成功')
  await expect(card(page, '2027年03月09日')).toContainText('不同意')
  await card(page, '2027年03月09日').click()
  await expect(card(page, '代班事由')).toBeVisible()
  // Without `exact` the name fits '不同意' too, so the count of 0 covers both buttons.
  await expect(page.getByRole('button', { name: '同意' })).toHaveCount(0)
})

test('each role starts on its own timetable', async ({ enter, context }) => {
  const page = await enter('teacher', 'coursework.html')
  await expect(page.getByRole('heading', { name: '2026-2027学年第二学期' })).toBeVisible()
  await expect(tabs(page)).toHaveText(['课程表', '调课', '代课'])
  // The columns have dates even if those of the service are lost.
  await loseOnce(page, 'GetWeekDateList')
  await tap(page, '下一周')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  // The page works out the dates itself: the week after Wednesday 3 March begins on Monday, 03-08.
  await expect(page.getByRole('columnheader').first()).toContainText('03-08')
  await tap(page, '全校课表')
  await expect(period(page, '第1节')).toContainText('欧阳若曦')
  await expect(tabs(page)).toHaveCount(0)

  // Lessons of the former class or day are never shown for the new one.
  await page.getByRole('button', { name: '班级', exact: true }).click()
  await formRow(page, '当前班级').click()
  await chooseOnWheel(page, '二年级(1)班')
  await tap(page, '关闭')
  await expect(period(page, '第1节')).toContainText('冯子墨')
  await context.setOffline(true)
  // The lessons of the new day can't load, so the list must be empty rather than go on showing
  // those of the day before.
  await page.getByRole('button', { name: '周四' }).click()
  await expect(page.getByRole('listitem')).toHaveCount(0)
  await context.setOffline(false)
  await tap(page, '加载失败，点击重试')
  await expect(period(page, '第1节')).toContainText('魏子涵')
  await tap(page, '我的课表')
  await expect(tabs(page)).toHaveCount(3)

  await enter('head', 'coursework.html')
  await expect(tabs(page)).toHaveText(['课程表', '调课', '代课', '代班'])
  await enter('admin', 'coursework.html')
  await expect(tabs(page)).toHaveText(['课程表', '调课列表', '安排代课'])
  // The administrator has no lessons of their own, and the tab bar is there only in the management
  // view.
  await tap(page, '我的课表')
  await expect(page.getByText('暂无课程安排')).toBeVisible()
  await expect(tabs(page)).toHaveCount(0)
  await tap(page, '课程管理')
  await expect(tabs(page)).toHaveCount(3)
})

test('lessons of a class are chosen from their list', async ({ enter }) => {
  const page = await enter('teacher', 'coursework.html')
  await expect(tabs(page)).toHaveCount(3)
  // The same day is given in two notations, and both have to be understood. The result is the six
  // lessons of that one day.
  await page.goto('coursework.html#/festivalList?classId=101&startDate=2027-03-08&endDate=2027/3/8')
  await expect(card(page, '2027-03-08')).toHaveCount(6)
  await tap(page, '确定')
  await told(page, '最少选一节课')
  await page.getByRole('checkbox', { name: '选择' }).first().check()
  await tap(page, '确定')
  await expect(page).toHaveURL(/#\/teacherindex$/)
})
