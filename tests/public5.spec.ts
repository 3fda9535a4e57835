/*
 * Follows public lessons through `public5.html`: applying and agreeing, choosing lessons to
 * attend, praising and reviewing, and recording attendance. What one account sends is kept by the
 * practice service, so another account can pick it up later in the same test. Helpers such as
 * `loseOnce`, `loseAnswerOnce` and `refuseOnce` have to be set up before the step whose request
 * they disturb. Where the date matters, `setClock` and `page.clock` are set to the same moment, as
 * the service and the browser each have their own clock.
 */
import { addDays, formatDate } from '../frame/date'
import { setClock } from '../practice/school/core'
import { signInAs } from './browser'
import { expect, loseAnswerOnce, loseOnce, refuseOnce, test } from './school'
import { button, card, chooseOnWheel, formRow, send, tap, told } from './steps'

test('a list shows records whose state has no text', async ({ enter }) => {
  // Starts on a blank page, so that the route is in place before the list is first asked for.
  const page = await enter('admin', 'practice/blank')
  await page.route('**/GetPubilcClassList*', async (route) => {
    const answer = await route.fetch()
    // Keeps the real records and empties only this field: `"ApplyStatusName":"同意"` becomes
    // `"ApplyStatusName":null`.
    const text = (await answer.text()).replace(/"ApplyStatusName":"[^"]*"/g, '"ApplyStatusName":null')
    await route.fulfill({ response: answer, body: text })
  })
  await page.goto('/public5.html#/coursecheckrecord')
  await expect(page.getByRole('article')).not.toHaveCount(0)
})

test('a teacher applies for several lessons of one week at once, and an organiser agrees', async ({
  enter,
  page,
  school,
}) => {
  // Service and browser both start on the same Wednesday morning. If they differed, the weeks on
  // the screen would not fit those of the service.
  setClock('2027-03-03 09:00')
  await page.clock.setSystemTime(new Date('2027-03-03T09:00:00'))
  await enter('teacher2', 'public5.html')
  const free = page.getByRole('button', { name: '申请开课' })
  // Without the classes that are booked already, every lesson would look free.
  await loseOnce(page, 'UserPublicClassList')
  await tap(page, '我要上课')
  await expect(button(page, '加载失败，点击重试')).toBeVisible()
  await expect(free).toHaveCount(0)
  await tap(page, '加载失败，点击重试')
  await expect(free).toHaveCount(40)
  await tap(page, '下一周')
  await expect(free).toHaveCount(40)
  const add = async (topic: string) => {
    // A lesson that has been applied for no longer counts as `free`, so the same index finds
    // another lesson on the next call.
    await free.nth(7).click()
    await tap(page, '提交')
    await told(page, '请输入活动主题')
    await page.getByPlaceholder('请输入活动主题').fill('数学实验课')
    // Sent too early a second time: the lesson's topic is empty too, but the subject is asked for
    // first.
    await tap(page, '提交')
    await told(page, '请选择学科')
    await page.getByPlaceholder('请输入上课主题').fill(topic)
    // What was typed must outlast a reload. Neither text is filled in again, yet the form can be
    // sent after the four choices below.
    await page.reload()
    for (const [label, text] of [
      ['组织单位', '数学教研组'],
      ['上课班级', '六年级(1)班'],
      ['上课地点', '录播教室'],
      ['学科', '数学'],
    ] as const) {
      await formRow(page, label).click()
      await chooseOnWheel(page, text)
    }
    await tap(page, '提交')
  }
  await add('圆的周长')
  // One request covers one week, so the week can't be left while a lesson waits to be sent.
  await tap(page, '下一周')
  await told(page, '请先提交此先的开课申请')
  await page.getByRole('button', { name: '待提交' }).click()
  await expect(page.getByRole('dialog')).toContainText('圆的周长')
  await tap(page, '知道了')
  // The service stores it, but its answer is lost.
  await loseAnswerOnce(page, 'MorePublicClassApply')
  await send(page, '提交(1)', '无法连接到服务器，请检查网络是否连接')
  // The user was told of a failure, but the screen must still find out that the lesson is stored.
  // Otherwise it would remain in the list to send and be applied for twice; the next button
  // accordingly counts 2, not 3.
  await expect(page.getByRole('button', { name: '已申请' })).toHaveCount(1)
  await add('圆的面积')
  await add('圆的直径')
  await send(page, '提交(2)', '提交成功')

  await signInAs(page, school, 'admin')
  await page.goto('/public5.html#/coursecheck')
  // The checkbox is outside the card. `ancestor::*[2]` counts outwards from the card, so it is the
  // parent of its parent.
  await card(page, '圆的面积').locator('xpath=ancestor::*[2]').getByRole('checkbox').check()
  await send(page, '同意', '审批成功')
  await page.goto('/public5.html#/coursecheckrecord')
  await expect(card(page, '圆的面积')).toContainText('同意')
  // Only the ticked lesson was decided. This check comes after the one for the other card, because
  // on a list still loading it would pass at once.
  await expect(card(page, '圆的周长')).toBeHidden()
})

test('a teacher picks one class for each lesson, over several weeks', async ({ enter, page }) => {
  await enter('teacher2', 'public5.html#/listeningclass')
  await tap(page, '提交')
  await told(page, '请选择听课课程.')
  const open = page.getByRole('button', { name: '查看详情' })
  // `count()` answers at once without waiting. The wait for `暂无` inside the loop lets the next
  // week appear before its lessons are counted.
  while (!(await open.count())) {
    await tap(page, '下一周')
    await expect(page.getByText('暂无').first()).toBeVisible()
  }
  await open.first().click()
  await card(page, '《草房子》').getByRole('radio').click()
  await tap(page, '确定')
  // Opens the same lesson again. Another choice there replaces the first, since nobody can attend
  // two classes at once.
  await page.getByRole('button', { name: '已选' }).click()
  await card(page, '比例尺').getByRole('radio').click()
  await tap(page, '确定')
  await tap(page, '下一周')
  await open.first().click()
  await page.getByRole('radio').first().click()
  await tap(page, '确定')
  // A pick can be taken back.
  for (const count of [1, 2]) {
    await page.locator('.cell').first().click()
    await page.getByRole('radio').first().click()
    await tap(page, '确定')
    await expect(button(page, `提交(${count})`)).toBeVisible()
  }
  const sent = page.waitForRequest('**/ListenPublicClass')
  await send(page, '提交(2)', '提交成功')
  // `toMatchObject` also compares the length of arrays, so the replaced class would be noticed as
  // a third entry.
  expect((await sent).postDataJSON()).toMatchObject({ PublicIds: [{ Id: 6 }, { Id: 8 }] })
})

test('the lessons to attend begin with today, also when the page was opened days ago', async ({ enter, page }) => {
  await enter('teacher2', 'public5.html#/listeningclass')
  await expect(page.getByRole('table')).toBeVisible()
  // Moves both clocks two days on while the page is open. A start date remembered from the first
  // visit would then be in the past.
  const later = addDays(new Date(), 2)
  setClock(formatDate('y-m-d h:i', later))
  await page.clock.setSystemTime(later)
  // Has to be set up before the reload that triggers the request.
  const asked = page.waitForRequest(/GetWithinWeekDateList/)
  await page.reload()
  expect(new URL((await asked).url()).searchParams.get('StartDate')).toBe(formatDate('y-m-d', later))
})

test('a class that has begun can be praised, and reviewed once by its listeners', async ({ enter, page }) => {
  await enter('teacher', 'public5.html#/otherevaluatecourse')
  const one = card(page, '三角形的内角和')
  await expect(one.getByRole('button', { name: '点赞' })).toHaveText('1')
  await one.getByRole('button', { name: '点赞' }).click()
  await told(page, '点赞成功')
  await expect(one.getByRole('button', { name: '点赞' })).toHaveText('2')
  // A second tap takes the praise back. Its answer is lost, yet the number must fall from 2 to 1,
  // in line with what the service has stored.
  await loseAnswerOnce(page, 'PraisePublicClass')
  await one.getByRole('button', { name: '点赞' }).click()
  await expect(one.getByRole('button', { name: '点赞' })).toHaveText('1')
  await card(page, '《草房子》').getByRole('button', { name: '评课' }).click()
  await told(page, '课程还未开始，暂不支持评课。')

  await page.goto('/public5.html#/evaluatecourse')
  await one.getByRole('button', { name: '评课' }).click()
  await tap(page, '发送')
  await told(page, '请输入评论内容')
  await page.getByPlaceholder('请输入评论内容').fill('量一量 < 折一折')
  // The comment is stored, but the answer is lost. It can't be sent again.
  await loseAnswerOnce(page, 'CommentPublicClass')
  await tap(page, '发送')
  await expect(one).toContainText('我：量一量 < 折一折')
  await expect(button(page, '发送')).toBeHidden()
  // The service already has the review, so a second attempt ends in a message and not in the form.
  await one.getByRole('button', { name: '评课' }).click()
  await told(page, '已评价过')
})

test('an organiser records once who attended, for all pages of listeners', async ({ enter, page }) => {
  await enter('admin', 'public5.html#/attendance')
  // If attendance were sent without the second page, its listeners could never be recorded.
  await refuseOnce(page, 'GetPubilcClassListenList\\?pageIndex=2.*', '系统繁忙')
  await loseOnce(page, 'GetPubilcClassListenList\\?pageIndex=2.*')
  // The service may also refuse the page after the last.
  await page.route(/GetPubilcClassListenList\?pageIndex=3/, (route) =>
    route.fulfill({ json: { IsPass: false, Desc: '暂无数据' } }),
  )
  await card(page, '《小小的船》').click()
  const listener = page.locator('.listener')
  // Yields one radio button per listener, so `first()` belongs to the first listener and `last()`
  // to the thirteenth.
  const marks = (name: string) => listener.getByRole('radio', { name })
  await expect(button(page, '加载失败，点击重试')).toBeVisible()
  // As long as the list is incomplete there is no button to send it.
  await expect(button(page, '提交')).toBeHidden()
  await tap(page, '加载失败，点击重试')
  await expect(listener).toHaveCount(13)
  await marks('未到').first().click()
  // The first mark is set before the reload and the second after it. Of 13 listeners, 11 are left
  // unmarked only if the first mark was kept.
  await page.reload()
  await marks('已到').last().click()
  await expect(page.getByText('未标记11人')).toBeVisible()
  // After a refused refresh the listeners stay, and so do their marks.
  await refuseOnce(page, 'PublicClassAttendApply', '系统繁忙')
  await refuseOnce(page, 'GetPubilcClassListenList', '请稍后再试')
  await send(page, '提交', '系统繁忙')
  // A refused sending is followed by a refresh of the list; this second message belongs to that
  // refresh.
  await told(page, '请稍后再试')
  const sent = page.waitForRequest('**/PublicClassAttendApply')
  await send(page, '提交', '提交成功')
  const { list } = (await sent).postDataJSON() as { list: { IsAttend: string }[] }
  // Sends all 13 in the order of the list, 1 + 11 + 1. The values are strings, and a listener
  // without a mark gets an empty one.
  expect(list.map(({ IsAttend }) => IsAttend)).toEqual(['false', ...Array<string>(11).fill(''), 'true'])
  await expect(card(page, '《小小的船》')).toContainText('已考勤')
  await card(page, '《小小的船》').click()
  // Attendance can be recorded only once. The lesson now opens with the stored marks and a
  // disabled button.
  await expect(button(page, '已考勤完毕')).toBeDisabled()
  await expect(marks('未到').first()).toBeChecked()
  await expect(marks('已到').last()).toBeChecked()
  await tap(page, '返回')
  await card(page, '《草房子》').click()
  await expect(page.getByText('课程还未开始，暂不能考勤')).toBeVisible()
  await expect(button(page, '提交')).toBeHidden()
})
