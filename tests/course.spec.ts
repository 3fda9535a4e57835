/*
 * Plays the course module from both sides: teachers apply, mark, grade and publish, administrators
 * approve, pupils select. Most tests write under one account and then call enter with another to
 * read the result, so the steps depend on what the practice school has stored before. Answers are
 * delayed, lost or replaced on the way to check that forms keep their content and nothing is sent
 * twice. Where the page waits in a queue, the test moves the page's clock instead of waiting.
 */
import type { Locator, Page, Route } from '@playwright/test'
import { addDays, formatDate } from '../frame/date'
import { terms } from '../practice/school/lessons'
import { expect, loseAnswerOnce, loseOnce, test } from './school'
import { card, chooseOnWheel, formRow, onWheel, send, tap, told } from './steps'

/**
 * Without exact, a name would also match a tab that merely contains it.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()
const isOn = (page: Page, title: string) => expect(page.getByRole('heading', { name: title })).toBeVisible()
/**
 * The file name is written into the picture itself, so contentOf can tell later which upload is
 * shown where.
 */
const photo = (name: string) => ({
  name,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><title>${name}</title></svg>`),
})
async function contentOf(picture: Locator) {
  // The src property gives the full address even if the attribute is relative, which the request
  // below needs.
  const address = await picture.evaluate((image: HTMLImageElement) => image.src)
  return (await picture.page().request.get(address)).text()
}

async function choose(page: Page, label: string, ...texts: string[]) {
  await formRow(page, label).click()
  await chooseOnWheel(page, ...texts)
}

/**
 * The roles don't simply add up: 001,003 has the tile 出勤检查, while 001,003,004 has 学生出勤 instead.
 * The order of the tiles counts too.
 */
const tilesByRole: [role: string, tiles: string][] = [
  ['002,001,003', '课程列表 考勤记录 展示空间 选课记录'],
  ['001,003,004', '审核课程 申请开课 课堂考勤 期末评价 成果展示 学生选课 学生出勤 信息发布 助教考勤'],
  ['001,003', '审核课程 学生选课 出勤检查 申请开课 课堂考勤 期末评价 成果展示 信息发布 助教考勤'],
  ['003,004', '申请开课 课堂考勤 期末评价 成果展示 学生选课 学生出勤 助教考勤'],
  ['003', '申请开课 课堂考勤 期末评价 成果展示 助教考勤'],
  ['001', ''],
]
test('the home screen has the tiles of each role', async ({ enter, page }) => {
  await enter('teacher', 'course.html')
  for (const [role, tiles] of tilesByRole) {
    await page.evaluate((code) => localStorage.setItem('Sys_CourseUserType', code), role)
    await page.reload()
    // Waits for content of the home screen, so the tiles are compared after the reload has taken
    // effect.
    await expect(page.getByText('记录了同一片银杏叶')).toBeVisible()
    // The main area may hold other buttons. A tile is known by an icon with a gradient directly
    // followed by a rect.
    const shown = page
      .getByRole('main')
      .getByRole('button')
      .filter({ has: page.locator('svg linearGradient + rect') })
    // A list of texts must match in number and order, so a surplus tile fails as well as a missing
    // one.
    await expect(shown).toHaveText(tiles.split(' ').filter(Boolean))
  }
})

test('a teacher applies for a course, and the administrator reads all of it', async ({ enter, page }) => {
  const name = '竹笛入门'
  await enter('teacher', 'course.html')
  await tap(page, '申请开课')
  // The form has no back arrow, so the records don't lead back to it. It keeps what was entered.
  await formRow(page, '课程名称').getByRole('textbox').fill(name)
  await tab(page, '上课时间')
  // Kept in a variable because the row must still show this date after the reload further down.
  const lastWeek = addDays(new Date(), -7)
  await choose(page, '开课时间', ...onWheel(lastWeek))
  await tap(page, '开课记录')
  await tap(page, '返回')
  await tap(page, '申请开课')
  await expect(formRow(page, '课程名称').getByRole('textbox')).toHaveValue(name)
  await expect(formRow(page, '学期')).toContainText('学年')
  // Submits the form as it is and expects the complaint about the first value missing at that
  // moment. The calls between the entries therefore fix the order of the checks: type, name,
  // number of pupils, introduction, teacher's photo, lesson times.
  const refused = async (text: string) => {
    await tap(page, '提交')
    await told(page, text)
  }
  await refused('请选择课程类型')
  await choose(page, '课程类型', '艺术创意')
  // The name of a second stage isn't sent for a course with one stage.
  await choose(page, '课程阶数', '2')
  await formRow(page, '课程名称1').getByRole('textbox').fill(name)
  // The first name is filled in, so this complaint is about the second. Its text 提高 is entered
  // next and must not turn up on the card at the end.
  await refused('请输入课程名称')
  await formRow(page, '课程名称2').getByRole('textbox').fill('提高')
  await choose(page, '课程阶数', '1')
  await choose(page, '教学材料', '创编')

  await formRow(page, '助教').click()
  // A search keeps the ticks that it hides.
  for (const teacher of ['白露', '韩雪']) {
    await page.getByPlaceholder('搜索').fill(teacher)
    await page.getByRole('checkbox', { name: teacher }).check()
  }
  await tap(page, '确认')
  await expect(formRow(page, '助教')).toContainText('白露')
  await expect(formRow(page, '助教')).toContainText('韩雪')

  const grades = formRow(page, '招生对象')
  await grades.click()
  // The fifth grade is ticked before the third, yet the row lists 三年级、五年级: the order of ticking
  // doesn't count.
  await page.getByRole('checkbox', { name: '五年级' }).check()
  await page.getByRole('checkbox', { name: '三年级' }).check()
  await page.getByLabel('五年级招生人数').fill('5')
  await tap(page, '确认')
  // The ticked third grade has no number yet. The refused confirmation must not pass half a choice
  // to the row.
  await told(page, '请输入对应招生人数')
  await expect(grades).toContainText('请选择招生对象')
  await page.getByLabel('三年级招生人数').fill('8')
  await tap(page, '确认')
  await expect(grades).toContainText('三年级、五年级')

  await refused('请输入大于零课程人数')
  // 13 is the sum of the numbers for the two grades, 5 + 8.
  await page.getByLabel('课程人数').fill('13')
  await page.getByLabel('总课时数').fill('16')
  await page.getByRole('textbox', { name: '课程目标' }).fill('会吹一首曲子')
  // The line break and the angle brackets have to reach the administrator as plain text. The check
  // there has a space for the break, since Playwright folds white space when it compares texts.
  await page.getByPlaceholder('备注').fill('自备竹笛\n<六孔>')
  // The reload comes in the middle of the form, which has to bring back its entries, including the
  // ticks in the list of assistants.
  await page.reload()
  await formRow(page, '助教').click()
  await expect(page.getByRole('checkbox', { name: '白露' })).toBeChecked()
  await tap(page, '取消')
  // The tab with the missing value opens.
  await refused('请输入课程简介')
  await expect(page.locator('[data-missing]')).toContainText('课程简介')
  await page.getByRole('textbox', { name: '课程简介' }).fill('从持笛和呼吸开始')
  await page.locator('input[type=file]').nth(0).setInputFiles(photo('course.svg'))
  await tab(page, '教师简介')
  await page.getByRole('textbox', { name: '教师简介' }).fill('民乐爱好者')
  await refused('请先上传教师图片')
  await page.locator('input[type=file]').nth(1).setInputFiles(photo('teacher.svg'))
  await tab(page, '上课时间')
  await expect(formRow(page, '开课时间')).toContainText(formatDate('y/m/d', lastWeek))
  await refused('请选择课程时间')
  // Clicks toggle, so the second click on Tuesday's lesson 8 takes it away again. Friday's lesson
  // 7 and Monday's lesson 8 remain, and the card names them in the order of the clicks.
  for (const slot of ['星期二第8节', '星期五第7节', '星期一第8节', '星期二第8节'])
    await page.getByRole('checkbox', { name: slot }).click()
  // A lost answer changes nothing in the form.
  await loseOnce(page, 'CourseApply')
  await send(page, '提交', '无法连接到服务器，请检查网络是否连接')
  // The same form is sent again without entering anything anew.
  await send(page, '提交', '提交成功')
  await isOn(page, '开课记录')
  await expect(card(page, name)).toContainText('待审核')
  await expect(card(page, name)).toContainText('周五第7节课、周一第8节课')
  await expect(card(page, name)).not.toContainText('提高')

  await enter('admin', 'course.html')
  await tap(page, '审核课程')
  await card(page, name).click()
  await expect(page.getByText('自备竹笛 <六孔>')).toBeVisible()
  await expect(card(page, '课程助教')).toContainText('白露')
  // Both pictures are read back by content, which would reveal an exchange of the two uploads.
  expect(await contentOf(card(page, '课程简介').locator('img'))).toContain('course.svg')
  expect(await contentOf(card(page, '老师简介').locator('img'))).toContain('teacher.svg')
})

test('a course is approved and selected', async ({ enter, page }) => {
  const name = '数学文化讲堂'
  await enter('admin', 'course.html#/reviewcourse')
  await card(page, name).click()
  await tap(page, '同意')
  // The preset times are refused, so an end has to be chosen. Tomorrow is late enough.
  await send(page, '确定', '选课结束时间要晚于选课开始时间')
  await choose(page, '选课结束', ...onWheel(addDays(new Date(), 1)))
  await choose(page, '上课地点', '创客教室')
  await page.reload()
  await expect(formRow(page, '上课地点')).toContainText('创客教室')
  await send(page, '确定', '提交成功')
  await isOn(page, '审核课程')
  await expect(card(page, '小记者写作营')).toBeVisible()
  await expect(card(page, name)).toBeHidden()
  await card(page, '小记者写作营').click()
  await send(page, '不同意', '审核成功')
  await isOn(page, '审核课程')
  await expect(card(page, '小记者写作营')).toBeHidden()
  await tap(page, '审核记录')
  await expect(card(page, name)).toContainText('创客教室')
  await expect(card(page, '小记者写作营')).toContainText('不同意')
  await card(page, name).click()
  await expect(card(page, '课程简介')).toBeVisible()
  // Here exact matters: 同意 is also part of 不同意.
  await expect(page.getByRole('button', { name: '同意', exact: true })).toBeHidden()

  // The clock has to be replaced before the page loads, so that the page's timers run on it and
  // runFor can move them.
  await page.clock.install()
  await enter('student', 'course.html')
  await tap(page, '课程列表')
  await expect(card(page, '少年武术')).toContainText('所属年级剩余：0/5人')
  await expect(card(page, name)).toContainText('所属年级剩余：不限')
  await expect(card(page, name)).toContainText('选课')
  await card(page, name).click()
  await loseOnce(page, 'AddCourseStudentLink')
  await send(page, '同意', '无法连接到服务器，请检查网络是否连接')
  // The wait starts before the tap, otherwise a quick answer could be missed.
  const queued = page.waitForResponse('**/AddCourseStudentLink')
  await tap(page, '同意')
  await tap(page, '是')
  await queued
  const covered = page.getByText('提交中,请耐心等待...')
  const answered = page.waitForResponse('**/IsSelectCourseSuccess*')
  // The first 3 seconds bring a question whose answer settles nothing, so the cover stays. The
  // next 3 seconds bring the result.
  await page.clock.runFor(3000)
  await answered
  await expect(covered).toBeVisible()
  await page.clock.runFor(3000)
  await told(page, '提交成功')
  await expect(card(page, name)).toContainText('已报名')
  await page.getByRole('button', { name: '返回' }).click()
  await tap(page, '选课记录')
  await expect(card(page, name)).toBeVisible()
})

test('the last place goes to the pupil who was first in the queue; who leaves the screen is told the result', async ({
  enter,
  page,
  browser,
}) => {
  // A page from browser.newPage has a context of its own, and with it its own local storage. Both
  // pupils can thus be signed in at the same time.
  const other = await browser.newPage()
  async function queue(pupil: Page, name: string) {
    await card(pupil, name).click()
    // The function returns only after the request to join has been answered, so the order of the
    // calls is the order in the queue.
    const queued = pupil.waitForResponse('**/AddCourseStudentLink')
    await tap(pupil, '同意')
    await tap(pupil, '是')
    await queued
  }
  // The service decides when a pupil asks. The first one must not ask before the other is in the queue.
  let isDecided = false
  // The handler reads isDecided at each request. Setting it to true is enough to let the questions
  // through, without removing the route. The second pupil's page isn't affected.
  await page.route('**/IsSelectCourseSuccess*', (route: Route) =>
    isDecided ? route.fallback() : route.fulfill({ json: { IsPass: false, Desc: '正在排队' } }),
  )
  await page.clock.install()
  await enter('student', 'course.html#/schedule')
  await queue(page, '创意折纸')
  await other.clock.install()
  await enter('student2', 'course.html#/schedule', other)
  await queue(other, '创意折纸')
  // The second pupil asks first and is still refused, because the place belongs to the one who
  // joined earlier.
  await other.clock.runFor(6000)
  await told(other, '该课程已满员，请选择其他课程')
  await isOn(other, '课程详情')
  isDecided = true
  await page.clock.runFor(6000)
  await expect(card(page, '创意折纸')).toContainText('已报名')
  // A refusal before the queue leads back to the list.
  await send(other, '同意', '该课程已满员，请选择其他课程')
  await expect(card(other, '创意折纸')).toContainText('已满员')
  await card(other, '创意折纸').click()
  await isOn(other, '课程列表')

  await queue(other, '经典诵读')
  await expect(other.getByText('提交中,请耐心等待...')).toBeVisible()
  await tap(other, '返回')
  await told(other, /《经典诵读》仍在排队/)
  await expect(other.getByText('提交中,请耐心等待...')).toBeHidden()
  // A lost question must not end the waiting in the background. 9 seconds leave time to ask again
  // after the loss.
  await loseOnce(other, 'IsSelectCourseSuccess')
  await other.clock.runFor(9000)
  await told(other, '《经典诵读》提交成功')
  await expect(card(other, '经典诵读')).toContainText('已报名')
  // This page was opened by the test itself, so the test closes it, and its context goes with it.
  await other.close()
})

test('a teacher marks a lesson, and everybody sees it', async ({ enter, page }) => {
  const pupil = (name: string) => page.getByRole('checkbox', { name })
  await enter('teacher', 'course.html#/classattend')
  await expect(formRow(page, '课程')).toContainText('经典诵读')
  await tap(page, '提交')
  await told(page, '请选择学生')
  await tab(page, '缺勤')
  await pupil('郑浩南').click()
  await send(page, '提交', '提交成功')
  // A stored mark takes the pupil out of the unmarked: 13 remain after 郑浩南, 12 after 林诗琪.
  await expect(page.getByText('未考勤13人')).toBeVisible()
  await tab(page, '出勤')
  await expect(pupil('郑浩南')).toBeHidden()
  await pupil('林诗琪').click()
  await send(page, '提交', '提交成功')
  await expect(page.getByText('未考勤12人')).toBeVisible()

  // Pupils of the former day are never marked for the new day.
  await page.route('**/CourseAttendUserList*', (route) => route.abort())
  await choose(page, '考勤日期', ...onWheel(addDays(new Date(), -400)))
  await expect(page.getByText('加载失败，点击重试')).toBeVisible()
  // Without a list there must be nothing to submit, or marks could be stored under the wrong day.
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()

  // The one absence is now read by the head teacher, the administrator and the pupil, each on a
  // different screen.
  await enter('head', 'course.html#/attendance')
  const ofPupil = page.getByRole('main').locator('.row', { hasText: '郑浩南' })
  await expect(ofPupil).toContainText('经典诵读缺勤')

  await enter('admin', 'course.html#/attendancecheck')
  const counts = card(page, '经典诵读').locator('dd.bad')
  // The list with a single text also demands that the card has just one such count.
  await expect(counts).toHaveText(['1'])
  await card(page, '经典诵读').click()
  await expect(card(page, '郑浩南')).toContainText('缺勤')
  await expect(card(page, '林诗琪')).toContainText('出勤')

  await enter('s50103', 'course.html#/attendRecords')
  await expect(card(page, '经典诵读').first()).toContainText('缺勤')
})

test('a roll call never offers a recorded pupil again, and keeps ticks and tab after a refresh', async ({
  enter,
  page,
}) => {
  const pupil = (name: string) => page.getByRole('checkbox', { name })
  await enter('teacher', 'course.html#/classattend')
  await tab(page, '缺勤')
  await pupil('林诗琪').click()
  const refreshed = page.waitForResponse(/CourseAttendUserList/)
  // Browsers send pageshow with persisted set when they bring a page back from the back/forward
  // cache. The page answers by loading the pupils again.
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })))
  await refreshed
  await pupil('郑浩南').click()
  // One tick was set before the refresh and one after it, so two prove that the first has
  // survived.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2)

  await loseOnce(page, 'CourseTeacher/CourseAttendUserList')
  // A lost refresh must not read as if the write had failed.
  await send(page, '提交', '提交成功')
  await tap(page, '加载失败，点击重试')
  // After the retry the pupil is locked, which shows that the mark was stored although the refresh
  // was lost.
  await expect(pupil('郑浩南')).toBeDisabled()
  await tab(page, '出勤')
  await expect(page.getByText('未考勤12人')).toBeVisible()
  await expect(pupil('郑浩南')).toBeHidden()

  // The answer is lost after the service has stored the code.
  await pupil('何俊杰').click()
  await loseAnswerOnce(page, 'EditCourseAttend')
  await send(page, '提交', '无法连接到服务器，请检查网络是否连接')
  // The page reported a failure, but the reloaded list shows the pupil as recorded. The unmarked
  // then fall from 12 to 11, so the mark counts once.
  await expect(pupil('何俊杰')).toBeDisabled()
  await tab(page, '缺勤')
  await expect(page.getByText('未考勤11人')).toBeVisible()
  await expect(pupil('何俊杰')).toBeHidden()

  await choose(page, '考勤日期', ...onWheel(addDays(new Date(), -400)))
  // Another date drops the ticks but keeps the chosen tab.
  await expect(pupil('郑浩南')).not.toBeChecked()
  await expect(page.getByRole('tab', { selected: true })).toHaveText('缺勤')
})

test('a teacher grades a course once', async ({ enter, page }) => {
  await enter('teacher', 'course.html')
  await tap(page, '期末评价')
  await card(page, '林诗琪').getByRole('radio', { name: 'C' }).check()
  // 林诗琪 is clicked twice and ends without the mark, so only 何俊杰 is sent as an outstanding pupil,
  // with the id 968.
  for (const name of ['林诗琪', '何俊杰', '林诗琪']) await card(page, name).getByRole('checkbox').click()
  await choose(page, '学期', terms()[1]!.TermName)
  await expect(page.getByText(/的评价尚未提交，切换后将清空，确定切换？/)).toBeVisible()
  await tap(page, '否')
  await tap(page, '返回')
  await expect(page).toHaveURL(/index$/)
  // Neither the refused change of term nor the reload may lose the grades, as they are sent below
  // without being entered again.
  await page.reload()
  await tap(page, '期末评价')
  const sending = page.waitForRequest('**/CourseEvaluateAdd')
  await send(page, '提交', '提交成功')
  const { termStudentStr, OSStudentIdList } = (await sending).postDataJSON() as Record<string, string>
  // The keys have no quotes, so this is no JSON and is compared as text. The grade C goes out as
  // type 2 for pupil 967, while 966, who wasn't touched, goes out with 0. The pattern covers only
  // the start of the list.
  expect(termStudentStr).toMatch(
    /^\[{UserId:"966",ClassId:"109",EvaluateType:"0"},{UserId:"967",ClassId:"109",EvaluateType:"2"},/,
  )
  expect(OSStudentIdList).toEqual([968])

  await tap(page, '期末评价')
  await expect(card(page, '何俊杰')).toContainText('优秀学生')
  await expect(card(page, '林诗琪').getByRole('radio', { name: 'C' })).toBeChecked()
  // On the second visit the grades are shown but can't be changed.
  await expect(card(page, '林诗琪').getByRole('radio', { name: 'A' })).toBeDisabled()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
})

test('a teacher publishes photos of a lesson', async ({ enter, page }) => {
  // The course is held on Tuesdays and Thursdays.
  const day = (weekday: number) => addDays(new Date(), -((new Date().getDay() - weekday + 7) % 7))
  // The function above goes back 0 to 6 days to the latest such weekday, never into the future. On
  // a Thursday day(2) is (4 - 2 + 7) % 7 = 2 days ago, on a Tuesday it is today.
  await enter('teacher', 'course.html#/exposerlist')
  await tap(page, '新增成果展示')
  // A Wednesday has no lesson of this course, so the form has to say so.
  await choose(page, '上课时间', ...onWheel(day(3)))
  await expect(page.getByText('该时间暂无上课')).toBeVisible()
  await choose(page, '上课时间', ...onWheel(day(2)))
  await page.getByRole('textbox', { name: '老师寄语' }).fill('诵读 & 表演')
  await page.reload()
  await tap(page, '提交')
  // The text was restored after the reload, so only the photo is missing.
  await told(page, '请上传成果展示图片')
  await page.locator('input[type=file]').nth(1).setInputFiles(photo('lesson.svg'))
  await send(page, '提交', '提交成功')
  await expect(page.getByText('诵读 & 表演')).toBeVisible()

  await enter('student', 'course.html#/zoom')
  await expect(card(page, '诵读 & 表演').locator('img')).toHaveCount(1)
  // The second page is loaded.
  await card(page, '校园戏剧工作坊').scrollIntoViewIfNeeded()
  await expect(page.getByText('读书有三到')).toBeVisible()
})

test('administrators see the selected courses of every class, head teachers only their own class', async ({
  enter,
  page,
}) => {
  await enter('head', 'course.html#/studentselectionlist')
  // The list has one text, so a second class in the head teacher's view would fail the test.
  await expect(page.getByRole('main').locator('.van-cell', { hasText: '班主任' })).toHaveText([
    '五年级(1)班班主任：许文静',
  ])

  await enter('admin', 'course.html')
  await tap(page, '学生选课')
  await page.getByText('二年级(1)班').click()
  await expect(formRow(page, '班级')).toContainText('二年级(1)班')
  await expect(page.getByText('张雨泽')).toBeVisible()
  await choose(page, '班级', '六年级(2)班')
  await expect(page.getByRole('main').locator('.row', { hasText: '文思远' })).toContainText('未选课程')
  // Another term starts with its first class.
  await formRow(page, '学期').click()
  // The event goes straight to the second term of the column, wherever the wheel has placed it.
  await page.locator('.van-picker-column').getByRole('button').nth(1).dispatchEvent('click')
  await tap(page, '确认')
  // The class 六年级(2)班 chosen before must not be carried over.
  await expect(formRow(page, '班级')).toContainText('一年级(1)班')
})

test('course news is approved, and found by the search of another page', async ({ enter, page }) => {
  const title = '校本课程成果周开幕'
  await enter('admin', 'course.html')
  await tap(page, '信息发布')
  await choose(page, '发布类型', '新闻')
  await page.getByPlaceholder('请在这里输入标题').fill(title)
  await tap(page, '提交')
  await told(page, '请输入正文内容')
  await page.locator('[contenteditable]').fill('欢迎家长参观')
  await tap(page, '提交')
  await told(page, '请上传图片')
  await page.locator('input[type=file]').setInputFiles(photo('news.svg'))
  // Waits until the form shows the photo, so that the submission includes it.
  await expect(page.getByRole('button', { name: /查看照片/ })).toBeVisible()
  await send(page, '提交', '提交成功')

  // The news has to be approved before the search below can be expected to find it.
  await enter('leader', 'homeschool.html#/newsApprovalList')
  await card(page, title).click()
  await send(page, '同意', '提交成功')

  await enter('teacher', 'homeschool.html#/search')
  await page.getByRole('searchbox').fill('成果周')
  await page.getByText(title).click()
  // The search runs in homeschool.html, but the hit opens in the page of the module it belongs to.
  await expect(page).toHaveURL(/course\.html#\/details/)
  await expect(page.getByText('欢迎家长参观')).toBeVisible()
  await expect(page.getByText(formatDate('y/m/d', new Date()))).toBeVisible()
})
