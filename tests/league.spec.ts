/*
 * Plays through the life of school clubs in league.html: founding and approval, joining,
 * invitations, appointments, attendance, grades and posts. Calling enter again changes the user
 * while the same page object is used on, so what a tutor submits can be checked as administrator
 * or pupil, and the order of these visits matters. Failures are armed with loseOnce, refuseOnce or
 * loseAnswerOnce just before the step that sends the request. Names of people and clubs, and
 * numbers such as 15/30, come from the practice data.
 */
import type { Page } from '@playwright/test'
import { addDays, formatDate } from '../frame/date'
import { expect, loseAnswerOnce, loseOnce, refuseOnce, test } from './school'
import { button, card, chooseOnWheel, formRow, pullDown, send, tap, told } from './steps'

const back = (page: Page) => tap(page, '返回')

test('a tutor opens a club, the administrator approves it and gives it a room', async ({ enter }) => {
  const page = await enter('teacher', 'league.html')
  // Armed before the form opens, so that the very first load of the teachers fails.
  await loseOnce(page, 'GetTeacherList')
  await tap(page, '开设社团')
  const submit = page.getByRole('button', { name: '提交' })
  await submit.click()
  await told(page, '请输入社团名称')
  await page.getByPlaceholder('输入社团名称').fill('校园茶艺社')
  await submit.click()
  await told(page, '请选择辅导老师')
  await formRow(page, '社团类型').click()
  await chooseOnWheel(page, '生活实践')

  // A tap loads the list of teachers that got lost. Nobody can be tutor twice.
  await formRow(page, '辅导教师').first().click()
  await chooseOnWheel(page, '唐嘉怡')
  await formRow(page, '辅导教师').last().click()
  // The first choice has to be missing from the second list. The wheel stays open for the choice
  // that follows.
  await expect(page.getByRole('dialog').getByRole('button', { name: '唐嘉怡' })).toHaveCount(0)
  await chooseOnWheel(page, '许文静')
  // The form shows whom it will send, also when the list can't be loaded.
  await loseOnce(page, 'GetTeacherList')
  await page.reload()
  // The array also checks the order: first and second tutor stay in their own rows after the
  // reload.
  await expect(formRow(page, '辅导教师')).toHaveText([/唐嘉怡/, /许文静/])

  await page.getByText('新增活动时间').click()
  // One argument for each column of the wheel; the dash between start and end is a column of its
  // own.
  await chooseOnWheel(page, '周一', '08', '00', '-', '09', '00')
  await page.getByText('新增活动时间').click()
  // Overlaps the first period from 08:30 to 09:00 without lying inside it, and must be refused all
  // the same. The wheel stays open afterwards, so the next choice needs no new tap on the form.
  await chooseOnWheel(page, '周一', '08', '30', '-', '09', '30')
  await told(page, '已包含该时间段范围')
  await chooseOnWheel(page, '周二', '08', '30', '-', '09', '30')
  await submit.click()
  await told(page, '请选择活动场地')
  await formRow(page, '分配场地').click()
  await chooseOnWheel(page, '科学实验室')
  await page.getByPlaceholder('社团规模').fill('5.5')
  await submit.click()
  await told(page, '社团规模必须是整数')
  await page.getByPlaceholder('社团规模').fill('20')
  await page.getByRole('textbox', { name: '社团介绍' }).fill('一杯茶，一页书。')

  await refuseOnce(page, 'AddSudentLeague', '本学期开设社团已截止')
  // A refusal by the server must leave the form filled in: the chosen time is still there, and the
  // second attempt sends without any new entry.
  await send(page, '提交', '本学期开设社团已截止')
  await expect(page.getByText('每周二 08:30-09:30')).toBeVisible()
  await send(page, '提交', '提交成功')
  await expect(page).toHaveURL(/index$/)

  await enter('admin', 'league.html')
  await tap(page, '社团审批')
  await page.getByText('校园茶艺社').click()
  await expect(card(page, '校园茶艺社')).toContainText('唐嘉怡、许文静')
  await expect(page.getByText('一杯茶，一页书。')).toBeVisible()
  await tap(page, '同意')
  // The tutor's choice of a room doesn't count as the decision. The administrator has to pick one
  // and enter a size before agreeing.
  await told(page, '请选择活动地点')
  await formRow(page, '分配场地').click()
  await chooseOnWheel(page, '创客教室')
  await tap(page, '同意')
  await told(page, '请填写社团规模')
  await page.getByPlaceholder('请填写人数').fill('30')
  await send(page, '同意', '操作成功')
  // Wait for a club that stays in the list before checking that the approved one is gone. The
  // second check alone would also pass while the list is still empty.
  await expect(page.getByText('汉服与礼仪社')).toBeVisible()
  await expect(page.getByText('校园茶艺社')).toBeHidden()
  await tap(page, '审批记录')
  await expect(card(page, '校园茶艺社')).toContainText('审核通过')

  await page.goto('league.html#/index')
  await tap(page, '社团状态')
  await page.getByRole('searchbox').fill('茶艺')
  await page.getByRole('searchbox').press('Enter')
  // Clubs are grouped under headings by type, and a group without a hit disappears with its
  // heading.
  await expect(page.getByRole('main').getByRole('heading')).toHaveText(['生活实践'])
  await page.getByRole('button', { name: '招募 校园茶艺社' }).click()
  // The 30 entered by the administrator replaces the tutor's 20.
  await expect(page.getByText('0/30')).toBeVisible()
  await expect(page.getByRole('main').getByText('创客教室')).toBeVisible()
  await expect(page.getByText('每周一08:00-09:00')).toBeVisible()

  await enter('teacher', 'league.html#/myLeague')
  await page.getByRole('tab', { name: '校园茶艺社' }).click()
  await expect(page.getByText('暂无成员')).toBeVisible()
  await tap(page, '定向招募')
  await expect(formRow(page, '校园茶艺社')).toBeVisible()
})

test('a pupil registers a club with core members and sees that it was refused', async ({ enter }) => {
  const page = await enter('student', 'league.html')
  await tap(page, '社团注册')
  const name = page.getByPlaceholder('请输入社团名称')
  // Typed key by key, the way a user would. The name has eleven characters and the field keeps
  // ten, so the last one is dropped. Later steps search for a shorter part of the name.
  await name.pressSequentially('星空下的小小诗人俱乐部')
  await expect(name).toHaveValue('星空下的小小诗人俱乐')
  await formRow(page, '社团类型').click()
  await chooseOnWheel(page, '人文')
  await formRow(page, '辅导教师').first().click()
  await chooseOnWheel(page, '唐嘉怡')
  await formRow(page, '辅导教师').last().click()
  await chooseOnWheel(page, '韩雪')
  await page.getByText('新增活动时间').click()
  await chooseOnWheel(page, '周五', '16', '10', '-', '16', '50')

  await tap(page, '添加核心成员')
  await tap(page, '确定')
  await told(page, '最少选择一个成员')
  // Only a collapsed class matches. Opening it shows the pupils; a click on an open one would
  // close it again.
  await page.getByRole('button', { name: /五年级\(2\)班/, expanded: false }).click()
  const friends = ['吴佳慧', '史文博', '顾欣然', '侯宇泽']
  for (const friend of friends) await page.getByRole('checkbox', { name: friend }).click()
  // The fifth tick is one too many. The four ticks before it must survive the message.
  await page.getByRole('checkbox', { name: '邵雅静' }).click()
  await told(page, '最多只能添加四个核心成员')
  await tap(page, '确定')
  // Returning from the choice of members must not cost the entries made before: the second tutor
  // and the meeting time are checked along with the members.
  for (const kept of [...friends, '韩雪', '每周五 16:10-16:50'])
    await expect(page.getByText(kept).first()).toBeVisible()
  await send(page, '提交', '提交成功')
  await expect(page).toHaveURL(/index/)

  await enter('admin', 'league.html#/approval')
  await page.getByText('星空下的小小诗人').click()
  // The pupil who registers the club becomes its president, and the chosen members get the
  // managing role.
  await expect(page.getByRole('listitem').filter({ hasText: '李子轩' })).toContainText('社长')
  await expect(page.getByRole('listitem').filter({ hasText: '史文博' })).toContainText('管理')
  await send(page, '不同意', '操作成功')
  await expect(page).toHaveURL(/approval/)

  await enter('student', 'league.html#/assnReg')
  await tap(page, '注册记录')
  await expect(card(page, '星空下的小小诗人')).toContainText('审核不通过')
})

test('a pupil applies to join a club, is accepted by its tutor and leaves it again', async ({ enter }) => {
  const page = await enter('student', 'league.html')
  await tap(page, '所有社团')
  const club = page.getByRole('button', { name: '招募 小剧场戏剧社' })
  await club.click()
  await expect(card(page, '小剧场戏剧社')).toContainText('15/30')
  await refuseOnce(page, 'ApplyJoin', '每人最多参加三个社团')
  await send(page, '申请加入', '每人最多参加三个社团')
  // The refusal changed nothing, so the same button can be used again at once.
  await send(page, '申请加入', '申请成功')
  await expect(page).toHaveURL(/index/)
  await tap(page, '所有社团')
  await club.click()
  // While the application is pending, this button takes the place of the one for joining and only
  // explains the state, so nobody applies twice.
  await tap(page, '审核中')
  await told(page, '已申请当前社团(审核中)')

  await enter('teacher', 'league.html')
  await tap(page, '我的社团')
  // Four applications are waiting, including the new one. Accepting one leaves three below.
  await expect(page.locator('.van-badge')).toHaveText('4')
  await send(page, '停止招新', '操作成功')
  // Undoes the step before, so that the club is recruiting again for the rest of the test.
  await send(page, '开启招新', '操作成功')
  await tap(page, '成员审批')
  // The button for accepting appears only after somebody has been ticked.
  await expect(page.getByRole('button', { name: '同意' })).toBeHidden()
  await page.getByRole('checkbox', { name: /李子轩/ }).check()
  await send(page, '同意', '成功')
  await tap(page, '我的社团')
  await expect(page.locator('.van-badge')).toHaveText('3')

  await enter('student', 'league.html')
  await tap(page, '我的社团')
  await page.getByRole('tab', { name: '小剧场戏剧社' }).click()
  // Acceptance raised the number from 15 to 16.
  await expect(card(page, '小剧场戏剧社')).toContainText('16/30')
  await send(page, '退出该团', '退出成功')
  await expect(page.getByRole('tab')).toHaveText(['青木机器人社'])

  await enter('teacher', 'league.html#/memberManage')
  await tap(page, '退团记录')
  // The pupil left a moment ago, so the record has to carry today's date in this notation.
  await expect(card(page, '李子轩')).toContainText(formatDate('y年m月d日', new Date()))
})

test('a tutor invites a pupil, who accepts', async ({ enter }) => {
  const page = await enter('teacher', 'league.html#/myLeague')
  await tap(page, '定向招募')
  await formRow(page, '选中的班级').click()
  // Classes depend on the year, so the list of classes doesn't open before a year is chosen.
  await told(page, '请先选择年级')
  await formRow(page, '选中的年级').click()
  await tap(page, '确定')
  await told(page, '请选择年级')
  await page.getByText('五年级').click()
  await tap(page, '确定')
  await formRow(page, '选中的班级').click()
  await expect(page.getByText('五年级(2)班')).toBeVisible()
  // The search narrows the list to classes whose name contains the typed text, brackets included.
  await page.getByRole('searchbox').fill('(1)')
  await page.getByRole('searchbox').press('Enter')
  await expect(page.getByText('五年级(2)班')).toBeHidden()
  await page.getByText('五年级(1)班').click()
  await tap(page, '确定')
  await expect(formRow(page, '选中的年级')).toContainText('五年级')
  await tap(page, '提交')
  await told(page, '请先选择成员')
  await tap(page, '添加学生')
  await page.getByRole('button', { name: /五年级\(1\)班/, expanded: false }).click()
  // The club's president is in this class too, but is not offered.
  await expect(page.getByRole('checkbox', { name: '沈雨彤' })).toHaveCount(0)
  await page.getByRole('checkbox', { name: '李子轩' }).click()
  await page.getByRole('checkbox', { name: '罗心怡' }).click()
  await tap(page, '确定')
  // A refresh that fails changes nothing: whoever is unticked afterwards isn't invited.
  await tap(page, '添加学生')
  await page.getByRole('button', { name: /五年级\(1\)班/, expanded: false }).click()
  // Reopening the list must bring back the ticks made before, not start from an empty choice.
  await expect(page.getByRole('checkbox', { name: '罗心怡' })).toBeChecked()
  await tap(page, '切换应用')
  // Armed between opening and closing, because it is the closing that makes the client ask for the
  // pupils again. The failed refresh has to leave list and ticks usable.
  await refuseOnce(page, 'GetStudentList', '系统繁忙')
  await tap(page, '关闭')
  await told(page, '系统繁忙')
  await page.getByRole('checkbox', { name: '罗心怡' }).click()
  await tap(page, '确定')
  await expect(page.getByText('罗心怡')).toBeHidden()
  await send(page, '提交', '招募信息提交成功')
  await tap(page, '定向招募')
  // After sending, the form starts empty. The invitation is found in the records instead.
  await expect(page.getByText('李子轩')).toBeHidden()
  await tap(page, '招募记录')
  await expect(card(page, '李子轩')).toContainText('待同意')

  await enter('student', 'league.html#/allAssociations')
  await page.getByRole('button', { name: '邀请消息 有新消息' }).click()
  await page.getByRole('checkbox', { name: /小剧场戏剧社/ }).check()
  await send(page, '接受', '操作成功')
  await expect(card(page, '小剧场戏剧社')).toContainText('已同意')
  // This club was not ticked, so accepting the other one must leave its state alone.
  await expect(card(page, '春天合唱团')).toContainText('审核中')
  await back(page)
  // The card that stays is awaited first, which proves that the list has loaded before the joined
  // club is checked for absence.
  await expect(card(page, '春天合唱团')).toBeVisible()
  await expect(card(page, '小剧场戏剧社')).toBeHidden()
})

test('a tutor appoints president and core members, whom pupils can not remove', async ({ enter }) => {
  const page = await enter('teacher', 'league.html#/myLeague')
  const more = page.getByRole('main').getByRole('link', { name: '更多' })
  await more.first().click()
  await page.getByRole('tab', { name: '任命社长' }).click()
  const person = (name: string) => page.getByRole('checkbox', { name })
  // The present president is ticked from the start. Ticking another person makes two, and the form
  // refuses that rather than replacing the first.
  await expect(person('沈雨彤')).toBeChecked()
  await person('孟子轩').click()
  await tap(page, '提交')
  await told(page, '只能任命一个社长')
  await person('沈雨彤').click()
  await refuseOnce(page, 'EditLeagueMember', '请稍后再试')
  await send(page, '提交', '请稍后再试')
  // The choice survives the refusal and is sent again unchanged below.
  await expect(person('孟子轩')).toBeChecked()
  // Without the new list, the old one must not stay: its ticks would undo the change.
  await loseOnce(page, 'GetLeagueMemberInfo')
  await send(page, '提交', '成功')
  // The change itself was stored and only the list after it got lost, so loading the list again
  // already shows the new president.
  await tap(page, '加载失败，点击重试')
  await expect(card(page, '小剧场戏剧社')).toContainText('孟子轩')
  await page.getByRole('tab', { name: '核心成员' }).click()
  // Whoever is president can't be a core member at the same time and isn't offered here.
  await expect(person('孟子轩')).toHaveCount(0)
  await person('沈雨彤').click()
  await send(page, '提交', '成功')
  await expect(page.getByRole('listitem').filter({ hasText: '沈雨彤' })).toContainText('管')

  // Only the president appoints core members. Pupils can't remove members who manage the club.
  await enter('student2', 'league.html#/studentManageMyLeague')
  // This pupil is the former president, now a core member, and can still stop and start
  // recruiting.
  await page.getByRole('tab', { name: '小剧场戏剧社' }).click()
  await expect(page.getByRole('button', { name: '停止招新' })).toBeVisible()
  await more.first().click()
  // The number shows that the screen has loaded. Without it, the count of zero tabs would also
  // hold for an empty page.
  await expect(page.getByText('15/30')).toBeVisible()
  await expect(page.getByRole('tab')).toHaveCount(0)
  await page.goto('league.html#/studentMemberManage')
  await expect(card(page, '孟子轩')).toBeVisible()
  // The card is there but has no checkbox, so a manager is listed without being open to removal.
  // An ordinary member does have one.
  await expect(page.getByRole('checkbox', { name: /孟子轩/ })).toHaveCount(0)
  await page.getByRole('checkbox', { name: /金语桐/ }).check()
  await send(page, '请出', '成功')
})

test('attendance is taken on a meeting day and appears in the report', async ({ enter }) => {
  const page = await enter('teacher', 'league.html')
  // Gives a Wednesday 7 to 13 days ahead. On a Sunday (0) it adds 10 % 7 + 7 = 10 days, on a
  // Wednesday (3) 7 % 7 + 7 = 7, on a Thursday (4) 6 + 7 = 13. Subtracting from 10 keeps the left
  // side of % positive.
  const wednesday = addDays(new Date(), ((10 - new Date().getDay()) % 7) + 7)
  // Opens the date row under either of its two labels, as tutor and administrator see different
  // words. The day is split into year, month and day, one for each column of the wheel.
  const choose = async (day: Date) => {
    await formRow(page, /考勤(时间|日期)/).click()
    await chooseOnWheel(page, ...['y年', 'm月', 'd日'].map((part) => formatDate(part, day)))
  }
  await tap(page, '学生考勤')
  // A Thursday, on which the club doesn't meet, so there is nobody to record.
  await choose(addDays(wednesday, 1))
  await page.getByText('出勤人数').click()
  await expect(page.getByText('当日暂无社团考勤或考勤完毕')).toBeVisible()
  await back(page)

  await choose(wednesday)
  await expect(page.getByText('当日暂无社团考勤')).toBeVisible()
  await page.getByText('出勤人数').click()
  await page.getByRole('tab', { name: '缺勤人员' }).click()
  // Sending without a tick must be refused and change nothing.
  await tap(page, '提交')
  await told(page, '请选择人员')
  await page.getByRole('checkbox', { name: '常欣蕾' }).click()
  await page.getByRole('checkbox', { name: '孟子轩' }).click()
  await send(page, '提交', '成功')
  await expect(page.getByRole('checkbox')).toHaveCount(0)
  await page.getByRole('tab', { name: '病假人员' }).click()
  await page.getByRole('checkbox', { name: '汤佳颖' }).click()
  await send(page, '提交', '成功')
  // One of them was there after all. This is stored, but the answer is lost.
  await page.getByRole('tab', { name: '出勤人员' }).click()
  await page.getByRole('checkbox', { name: '孟子轩' }).click()
  await loseAnswerOnce(page, 'EditLeagueMemberAttend')
  await send(page, '提交', '无法连接到服务器，请检查网络是否连接')
  await page.getByRole('tab', { name: '缺勤人员' }).click()
  // The tab has to show what the server stored, despite the message about the connection. Had the
  // client kept its old list, two people would still be ticked.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveText(/常欣蕾/)
  await back(page)
  // The club has 15 members: two were marked absent and one ill, then one of the absent was moved
  // back, which leaves 15 - 1 - 1 = 13 present.
  const counts = ['病假：1人', '事假：0人', '缺勤：1人', '出勤：13人']
  for (const count of counts) await expect(page.getByText(count)).toBeVisible()

  await enter('admin', 'league.html')
  await tap(page, '考勤报告')
  await choose(wednesday)
  await card(page, '小剧场戏剧社').click()
  // The administrator's report must give the same numbers as the tutor's screen.
  for (const count of counts) await expect(page.getByText(count)).toBeVisible()
  await expect(page.locator('section').filter({ hasText: '请假人员' })).toContainText('病')
})

test('a tutor grades the members at the end of a term, in several steps', async ({ enter }) => {
  const page = await enter('admin', 'league.html#/allAssociations')
  await tap(page, '优秀团员')
  // An empty field must not pass as zero. It gets a message of its own.
  await page.getByLabel('学校社团').fill('')
  await tap(page, '提交')
  await told(page, '请填写学校社团成员优秀比例')
  await page.getByLabel('学校社团').fill('7')
  await send(page, '提交', '操作成功')
  await expect(page).toHaveURL(/allAssociations/)

  await enter('teacher', 'league.html#/myLeague')
  const grade = (name: string, letter: string) => card(page, name).getByRole('radio', { name: letter })
  await tap(page, '期末评价')
  await grade('沈雨彤', 'B').check()
  await card(page, '沈雨彤').getByRole('checkbox').check()
  await card(page, '常欣蕾').getByRole('checkbox').check()
  await card(page, '汤佳颖').getByRole('checkbox').check()
  // Neither a page reload nor a look at the records changes the form.
  await page.reload()
  await expect(grade('沈雨彤', 'B')).toBeChecked()
  await tap(page, '评价记录')
  // The records show only what was sent. The ticks made so far exist in the form alone.
  await expect(card(page, '沈雨彤')).toContainText('无')
  await back(page)
  // Three of 15 are ticked, while 7% would be 1.05. Two are accepted below, which fits a limit
  // rounded up to 2.
  await send(page, '提交', '优秀团员不能超过成员总数的7%')
  await card(page, '汤佳颖').getByRole('checkbox').uncheck()
  await send(page, '提交', '提交成功')

  await tap(page, '期末评价')
  // After sending, the form opens with the grades already given, and a further grade can be sent
  // later.
  await expect(grade('沈雨彤', 'B')).toBeChecked()
  await grade('孟子轩', 'C').check()
  await send(page, '提交', '提交成功')
  await expect(page).toHaveURL(/myLeague/)

  await enter('student2', 'league.html#/studentManageMyLeague')
  await tap(page, '我的评价')
  // The pupil sees both parts of the tutor's entry, the mark for excellence and the letter.
  await expect(card(page, '小剧场戏剧社')).toContainText('优')
  await expect(card(page, '小剧场戏剧社')).toContainText('B')
})

test('grades of members are kept until they are sent, unless the list is pulled down or the member has left', async ({
  enter,
}) => {
  const page = await enter('teacher', 'league.html#/myLeague')
  const grade = (name: string, letter: string) => card(page, name).getByRole('radio', { name: letter })
  // Everybody stands above the button, or it isn't there.
  await refuseOnce(page, 'GetFinalEvaluationMember\\?.*pageIndex=2.*', '系统繁忙')
  await tap(page, '期末评价')
  // Only the second page of the list was refused. The button stays away, as people who aren't
  // listed yet would otherwise be left out.
  await expect(button(page, '系统繁忙')).toBeVisible()
  await expect(button(page, '提交')).toBeHidden()
  await tap(page, '系统繁忙')
  await expect(page.getByRole('article')).toHaveCount(15)
  // The button exists now, but below the last of the 15 cards, so the tutor has to pass everybody
  // to reach it.
  await expect(button(page, '提交')).not.toBeInViewport()
  await grade('沈雨彤', 'C').check()
  await pullDown(page)
  // Pulling down drops the unsent C and restores the grade A.
  await expect(grade('沈雨彤', 'A')).toBeChecked()
  // Set after the refresh, so this grade is kept in the form, although its owner will be gone from
  // the list.
  await grade('沈雨彤', 'D').check()
  await grade('龚子宁', 'C').check()
  await grade('石俊鑫', 'B').check()
  await back(page)

  // Fetches the real answer and takes one member out of it, as if she had left in the meantime.
  // The remaining fields are passed on unchanged.
  await page.route('**/GetFinalEvaluationMember*', async (route) => {
    const response = await route.fetch()
    const answer = (await response.json()) as { ReturnList: { UserName: string }[] }
    const ReturnList = answer.ReturnList.filter(({ UserName }) => UserName !== '沈雨彤')
    await route.fulfill({ response, json: { ...answer, ReturnList } })
  })
  await tap(page, '期末评价')
  await expect(grade('石俊鑫', 'B')).toBeChecked()
  const sending = page.waitForRequest('**/FinalEvaluation')
  await send(page, '提交', '提交成功')
  const sent = (await sending).postDataJSON() as { FinalEvaluationList: { AssessType: number }[] }
  // A is sent as 1, B as 2 and C as 3, in the order of the list. Fourteen digits stand for the 14
  // remaining members; a 4 for the D of the member who left must not appear.
  expect(sent.FinalEvaluationList.map(({ AssessType }) => AssessType).join('')).toBe('31111111121111')
})

test('a post for a club only is shown to its members, with its picture and the typed characters', async ({ enter }) => {
  const page = await enter('student2', 'league.html')
  await tap(page, '动态发布')
  // Either club may be the preselected one, so the row is found under both names.
  await formRow(page, '春天合唱团').or(formRow(page, '小剧场戏剧社')).first().click()
  await chooseOnWheel(page, '小剧场戏剧社')
  await page.getByPlaceholder('请在这里输入标题').fill('新戏《森林里的<小>秘密》开排')
  await tap(page, '提交')
  await told(page, '请选择发布类型')
  await formRow(page, '发布类型').click()
  await chooseOnWheel(page, '招募告示')
  await page.getByText('仅本社团可见').click()
  // A phone may drop the page while a photo is taken.
  await page.reload()
  // The width of 600 is looked for again in the published post, which shows that this very picture
  // was stored and loaded.
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400"><rect width="600" height="400" fill="teal"/></svg>`
  await page
    .getByLabel('上传图片')
    .setInputFiles({ name: 'a.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(picture) })
  await send(page, '提交', '提交成功')
  // The angle brackets must appear as typed. Treated as markup, they would vanish from the title.
  const post = page.getByRole('button', { name: /森林里的<小>秘密/ })
  // The picker and the published post use different words for the same type, so this text differs
  // from the one chosen above.
  await expect(post).toContainText('招募公示')
  await post.click()
  // The natural width is 0 until the image has loaded, hence the repeated look.
  await expect
    .poll(() =>
      page
        .getByRole('article')
        .locator('img')
        .evaluate((image: HTMLImageElement) => image.naturalWidth),
    )
    .toBe(600)

  await enter('student', 'league.html')
  // Waits for the screen to be filled, since a missing post proves nothing on an empty page. This
  // pupil isn't a member of the club.
  await expect(page.getByText('更多')).toBeVisible()
  await expect(post).toHaveCount(0)
  // Stored addresses spell the club's name like this.
  await page.goto('league.html#/singleAssnDynamicList?id=3&leaguename=小剧场戏剧社')
  await expect(page.getByRole('heading', { name: '小剧场戏剧社' })).toBeVisible()
})

test('a late answer does not change the number of members of another tab', async ({ enter }) => {
  // Starts on a blank page, so the route below is in place before the client sends its first
  // request.
  const page = await enter('admin', 'practice/blank')
  let release = () => {}
  // The executor runs at once, so release already holds the real function when the route is set.
  // The empty function above only gives it a first value.
  const held = new Promise<void>((resolve) => (release = resolve))
  // Holds back only the list of the first tab. Requests with another flagList pass, and fallback
  // later lets the held one go on as usual.
  await page.route(/GetLeagueMemberInfo.*flagList=1/, async (route) => {
    await held
    await route.fallback()
  })
  await page.goto('/league.html#/status?id=3')
  await page.getByRole('tab', { name: '退团人员' }).click()
  await expect(page.getByText('2/30')).toBeVisible()
  // The wait is set up before the release, or the answer could slip through unnoticed.
  const late = page.waitForResponse(/flagList=1/)
  release()
  await (await late).finished()
  // Opening and closing a picker gives the client time to handle the late answer before the number
  // is read.
  await formRow(page, '小剧场戏剧社').click()
  await tap(page, '取消')
  // Read once on purpose: a retrying expectation would also accept a number that is wrong at first
  // and corrected later.
  expect(await card(page, '人数').textContent()).toContain('2/30')
})

/**
 * A row holds the stored roles, the first tile of each slide and the number of tiles on all slides
 * together. 001,002 gives two slides with nine tiles, while 003,004 share one slide, and -1 has
 * none.
 */
const slidesByRole: [roles: string, firsts: string[], count: number][] = [
  ['001,002', ['社团审批', '动态发布'], 9],
  ['002,003', ['我的社团', '我的社团'], 8],
  ['003,004', ['我的社团'], 6],
  ['005', ['我的社团'], 6],
  ['-1', [], 0],
]
test('the home screen shows tiles for each role of the user', async ({ enter }) => {
  const page = await enter('teacher', 'league.html')
  for (const [roles, firsts, count] of slidesByRole) {
    await page.evaluate((text) => localStorage.setItem('LeagueSys_UserType', text), roles)
    await page.reload()
    // Comes before the tiles are counted: for -1 the empty expectations would hold even if nothing
    // had loaded.
    await expect(page.getByRole('heading', { name: '社团动态' })).toBeVisible()
    await expect(page.locator('.slide .tile:first-child')).toHaveText(firsts)
    await expect(page.locator('.slide .tile')).toHaveCount(count)
  }
})

test('scripts in descriptions never run, a lost list can be loaded again, and an invalid token signs the user out', async ({
  enter,
  page,
}) => {
  await enter('admin', 'league.html#/checkmain?id=17')
  await expect(page.getByText('已有八位同学愿意参加。')).toBeVisible()
  // Read only after the description is on the screen, when a script inside it would already have
  // had its chance to leave this key.
  expect(await page.evaluate(() => localStorage.getItem('club'))).toBeNull()

  // Without a club there is nothing to invite pupils to.
  await enter('t103', 'league.html')
  await tap(page, '我的社团')
  await expect(page.getByText('暂无加入社团')).toBeVisible()
  await expect(page.getByRole('button', { name: '定向招募' })).toBeHidden()

  await loseOnce(page, 'GetTeacherLeagueList')
  await enter('teacher', 'league.html#/myLeague')
  // The loss was armed before enter, because the list is requested as soon as the screen opens.
  await page.getByText('加载失败，点击重试').click()
  await expect(card(page, '小剧场戏剧社')).toBeVisible()

  // Until it is known whether the pupil manages the club, the card offers nothing for leaders or members.
  await loseOnce(page, 'GetManageLeagueList')
  await enter('student2', 'league.html#/studentManageMyLeague')
  await expect(card(page, '春天合唱团').getByRole('button')).toHaveText(['加载失败，点击重试'])
  await tap(page, '加载失败，点击重试')
  // Once the answer is there, the pupil proves to be an ordinary member of this club, so leaving
  // is all that is offered.
  await expect(card(page, '春天合唱团').getByRole('button')).toHaveText(['退出该团'])

  await page.evaluate(() => localStorage.setItem('LeagueSys_TOKEN', 'of last term'))
  await page.goto('league.html')
  // The redirect is awaited before storage is read, as the data of the user is removed on the way
  // to the start page.
  await expect(page).toHaveURL(/index\.html/)
  expect(await page.evaluate(() => localStorage.getItem('Sys_UserName'))).toBeNull()
})
