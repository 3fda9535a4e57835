/*
 * Plays through what school and families exchange: notices, news, invitations, volunteering, leave
 * and questions. In the longer tests one account enters something, another decides on it, and the
 * first then sees the outcome, so each part depends on the data of the one before. The accounts
 * share one browser page. Where two devices matter, `browser.newPage()` opens a second page with
 * storage of its own. Lost or refused answers are arranged right before the request they are meant
 * for.
 */
import type { Page } from '@playwright/test'
import { expect, loseOnce, refuseOnce, test } from './school'
import { card, chooseOnWheel, formRow, send, tap, told } from './steps'

/**
 * Uses the button on the page and not the browser's history.
 */
const back = (page: Page) => tap(page, '返回')

/**
 * The names contain no spaces, so a space can separate them. Their order counts as well, since the
 * texts are compared as a list.
 */
const parent = '咨询查询 申请义工 校本课程 问卷投票 社团管理 午餐 教学质量 请假申请 课外活动'
/**
 * A state of `null` means that the key is missing from the storage. A role may be a list of codes,
 * and an empty string stands for no tiles.
 */
const tilesByRole: [role: string, state: string | null, tiles: string][] = [
  ['001', '0', parent],
  ['001', '1', '教学质量'],
  ['001', null, '教学质量'],
  [
    '003,004,005,006,007,008',
    '0',
    '通告审批 新闻审批 查询回复 发出邀请 邀请反馈 邀请统计 义工审批 发布通告 发布新闻 请假审批',
  ],
  ['-1', '0', ''],
]
test('the home screen has the tiles of each role', async ({ enter, page }) => {
  // One sign-in is enough. The role and state in the storage are then overwritten for each row,
  // and the reload makes the page read them.
  await enter('student', 'homeschool.html')
  for (const [role, state, tiles] of tilesByRole) {
    // The function runs in the browser and can't see variables of the test, so the values are
    // handed over as its argument.
    await page.evaluate(
      ([code, standing]) => {
        localStorage.setItem('Sys_HomeSchoolType', code!)
        // `setItem` would store the text "null", which isn't the same as a missing key.
        if (standing === null) localStorage.removeItem('Sys_UserState')
        else localStorage.setItem('Sys_UserState', standing!)
      },
      [role, state],
    )
    await page.reload()
    // Waits until the screen is filled. Otherwise the role without tiles would pass on a page that
    // hasn't loaded.
    await expect(page.getByText('关于召开全体家长会的通知')).toBeVisible()
    // Tiles are told from other buttons by their icon, an `svg` in which a `rect` directly follows
    // a `linearGradient`.
    const shown = page
      .getByRole('main')
      .getByRole('button')
      .filter({ has: page.locator('svg linearGradient + rect') })
    // Splitting an empty string gives one empty text, and `filter(Boolean)` removes it. The list
    // is then empty, which expects no tile at all.
    await expect(shown).toHaveText(tiles.split(' ').filter(Boolean))
    await expect(page.getByRole('button', { name: '消息中心' })).toHaveCount(role === '001' ? 1 : 0)
  }
})

test('a notice is returned for changes, mended, published and read', async ({ enter, page }) => {
  const title = '五年级科技馆研学活动安排'
  // The bytes are just the file's name. They differ from photo to photo but aren't a real picture.
  const photo = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.from(name) })
  await enter('section', 'homeschool.html')
  await tap(page, '发布通告')
  await expect(formRow(page, '通告类型')).toContainText('家校通知')
  await tap(page, '提交')
  await told(page, '通告标题不能为空')
  await page.getByPlaceholder('通告标题').fill(title)
  await page.getByPlaceholder('发文部门').fill('语文组')
  await page.getByRole('textbox', { name: '通知内容' }).fill('下周三出发')
  for (const name of ['one.png', 'two.png']) {
    await page.getByLabel('添加照片').setInputFiles(photo(name))
    // Expects 1 button after the first photo and 2 after the second, so an upload is finished
    // before the next step.
    await expect(page.getByRole('button', { name: /查看照片/ })).toHaveCount(name === 'one.png' ? 1 : 2)
  }
  await send(page, '提交', '提交成功')
  await expect(card(page, title)).toContainText('待审批')

  await enter('leader', 'homeschool.html')
  await tap(page, '通告审批')
  // Orange marks what waits for the reader.
  await expect(card(page, title).getByText('待审批')).toHaveClass(/late/)
  await card(page, title).click()
  // Asking for changes needs an opinion. It is typed before the reload and sent after it, so it
  // has to be kept.
  await tap(page, '再行修改')
  await tap(page, '提交')
  await told(page, '修改意见不能为空')
  await page.getByRole('textbox').fill('请写明集合地点')
  await page.reload()
  await send(page, '提交', '提交成功')
  await expect(page).toHaveURL(/index$/)

  // The id of the removed photo is sent, and the department stays.
  await enter('section', 'homeschool.html#/addNoticeRecord')
  await card(page, title).click()
  await expect(page.getByText('请写明集合地点')).toBeVisible()
  await page.getByRole('textbox', { name: '内容' }).fill('下周三八点在东门集合')
  // The deletion is only marked in the form until 修改 is tapped, so it too must outlive the reload.
  await tap(page, '删除照片1')
  await page.reload()
  const saving = page.waitForRequest('**/EditNoticeNew')
  await send(page, '修改', '修改成功')
  // One of the two photos was removed, so both lists have a single entry.
  const { ImgList, ImgIdList } = (await saving).postDataJSON() as Record<string, string[]>
  expect([ImgList!.length, ImgIdList!.length]).toEqual([1, 1])
  // The changed notice starts over and waits for approval again, which is why the leader has to
  // open it a second time.
  await expect(card(page, title)).toContainText('待审批')

  await enter('leader', 'homeschool.html#/noticeApprovalList')
  await card(page, title).click()
  // The first approval fails on the way. The page has to stay on the notice, so that the same
  // button can send it again.
  await loseOnce(page, 'ApplyNoticeNew')
  await send(page, '同意', '无法连接到服务器，请检查网络是否连接')
  await send(page, '同意', '提交成功')
  await expect(page).toHaveURL(/index$/)

  await enter('student', 'homeschool.html')
  await page.getByText(title).click()
  await expect(page.getByText('下周三八点在东门集合')).toBeVisible()
  await expect(page.getByText('部门：语文组')).toBeVisible()
  await expect(page.getByRole('button', { name: /放大图片/ })).toHaveCount(1)
})

test('a returned news item opens with the opinion', async ({ enter, page }) => {
  await enter('teacher', 'homeschool.html#/addNewsRecord')
  await card(page, '诗歌朗诵会即将举行').click()
  // The dialog opens without a tap. It has to be closed before the form can be used.
  await expect(page.getByRole('dialog')).toContainText('请补充活动的具体时间和负责人。')
  await tap(page, '确定')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(formRow(page, '类型')).toContainText('家校新闻')
})

test('a text keeps its styles when it is edited', async ({ enter, page }) => {
  await enter('admin', 'homeschool.html#/newsFlash')
  await page.getByText('合唱比赛').click()
  // `page.url()` gives the address of the moment, so the change of screen must be awaited before
  // it is read.
  await expect(page).toHaveURL(/newsFlashDetails/)
  // Swaps only the name of the screen. The rest of the address, which says which news item it is,
  // stays the same.
  await page.goto(page.url().replace('newsFlashDetails', 'editNews'))
  const body = page.getByRole('textbox', { name: '内容' })
  await expect(body.getByText('小学组一等奖')).toHaveCSS('color', 'rgb(216, 57, 49)')
  // Moves the cursor to the end, so the typing adds to the text and leaves the coloured part
  // alone.
  await body.press('Control+End')
  await page.keyboard.type('祝贺！')
  const saving = page.waitForRequest('**/EditNoticeNew')
  await send(page, '修改', '修改成功')
  const { NewContext } = (await saving).postDataJSON() as Record<string, string>
  // Looks at the HTML that is sent, because a style could still be visible on the page and yet be
  // missing from the request.
  expect(NewContext).toContain('strong style="color: rgb(216, 57, 49);"')
})

test('two classes are invited; a family accepts, signs in at the activity and is counted', async ({ enter, page }) => {
  const theme = '春季亲子植树'
  // Next year keeps the activity in the future on whatever day the test runs.
  const year = new Date().getFullYear() + 1
  await enter('admin', 'homeschool.html')
  await tap(page, '发出邀请')
  await expect(formRow(page, '活动地点')).toContainText('第一会议室')
  await page.getByPlaceholder('通知标题').fill(theme)
  await tap(page, '提交')
  await told(page, '开始时间不能大于结束时间')
  await formRow(page, '开始时间').click()
  // Only the year is turned, which puts the start after the end. The wheel's choice is refused at
  // once and not only when the form is sent.
  await chooseOnWheel(page, `${year}年`)
  await told(page, '开始时间不能大于结束时间')
  await formRow(page, '结束时间').click()
  // The end has to be set before the start, since a start later than the current end is refused.
  await chooseOnWheel(page, `${year}年`, '03月', '12日', '10时', '10分')
  await formRow(page, '开始时间').click()
  await chooseOnWheel(page, `${year}年`, '03月', '12日', '08时', '30分')
  await formRow(page, '结束时间').click()
  // An end one year earlier lies before the start and is refused. The old end must remain, as the
  // invitation later shows 08:30-10:10.
  await chooseOnWheel(page, `${year - 1}年`)
  await told(page, '结束时间要大于开始时间')

  // The form keeps its fields when the user leaves it, and when the page is loaded again on the next screen.
  await back(page)
  await tap(page, '发出邀请')
  await formRow(page, '邀请对象').click()
  await expect(page).toHaveURL(/gradeClassTab/)
  await page.reload()
  await page.getByRole('checkbox', { name: '二年级' }).check()
  const classes = page.getByRole('tab', { name: '班级' })
  // Changing from grades to classes asks first, because it drops the ticks. 否 keeps 二年级 ticked.
  // After 是 nothing is chosen, so 确定 is refused.
  await classes.click()
  await tap(page, '否')
  await expect(page.getByRole('checkbox', { name: '二年级' })).toBeChecked()
  await classes.click()
  await tap(page, '是')
  await tap(page, '确定')
  await told(page, '请至少选择一项')
  await tap(page, '五年级')
  for (const n of [1, 2]) await page.getByRole('checkbox', { name: `五年级(${n})班` }).check()
  await tap(page, '确定')
  await expect(formRow(page, '邀请对象')).toContainText('五年级(1)班,五年级(2)班')
  await expect(page.getByPlaceholder('通知标题')).toHaveValue(theme)
  await expect(formRow(page, '开始时间')).toContainText(`${year}/03/12 08:30`)
  // The first sending is refused with this reason. The form has to stay filled in, as the second
  // one is sent without any change.
  await refuseOnce(page, 'AddActivityInvite', '场地已被占用')
  await send(page, '提交', '场地已被占用')
  await send(page, '提交', '邀请成功')
  await expect(card(page, theme)).toContainText('五年级(1)班, 五年级(2)班')

  await enter('student', 'homeschool.html')
  await tap(page, '消息中心 有新消息')
  // The message counts 2 invitations, so another one was already waiting. The next step opens the
  // first in the list, which has to be the new one.
  await page.getByText('您收到2份学校邀请函，请注意查看！').click()
  await page.getByText('查看详情').first().click()
  await expect(card(page, theme)).toContainText(`${year}-03-12 08:30-10:10`)
  await send(page, '同意', '提交成功')
  await expect(page.getByRole('article').first()).toContainText('同意')
  await page.getByText('查看详情').first().click()
  // The text is asked for in a browser dialog that blocks the page. The handler must be set before
  // the tap, since Playwright otherwise dismisses dialogs by itself.
  page.once('dialog', (dialog) => dialog.accept(''))
  await tap(page, '签到')
  await told(page, '扫描数据不能为空')
  // The page can't know whether the lost sign-in was stored, so it says that it may have
  // succeeded. Signing in again must then work.
  await loseOnce(page, 'EditActivitySign')
  page.once('dialog', (dialog) => dialog.accept(theme))
  await tap(page, '签到')
  await expect(page.getByRole('alertdialog')).toContainText('没有收到回复，可能已经签到成功')
  await tap(page, '确定')
  page.once('dialog', (dialog) => dialog.accept(theme))
  await tap(page, '签到')
  await expect(page.getByText('恭喜您，签到成功！')).toBeVisible()
  await expect(page.getByRole('button', { name: '签到' })).toBeHidden()
  await expect(card(page, theme)).toBeVisible()

  await enter('admin', 'homeschool.html')
  await tap(page, '邀请反馈')
  await card(page, theme).click()
  await expect(page.getByText('李子轩')).toBeVisible()
  await page.getByRole('tab', { name: '未接受邀请' }).click()
  // Seeing a name of the second tab first proves that its list has loaded. Only then can the other
  // child be expected to be absent.
  await expect(page.getByText('沈雨彤')).toBeVisible()
  await expect(page.getByText('李子轩')).toBeHidden()
  await page.goto('homeschool.html#/invite?flag=0')
  await card(page, theme).click()
  // The text of a row joins its cells without gaps, so the figures follow directly after the name
  // of the class.
  await expect(page.getByRole('row', { name: '五年级(1)班' })).toHaveText('五年级(1)班11100%')
})

test('an invitation that the other parent has just answered shows that answer', async ({ browser, enter, page }) => {
  // The new page doesn't share the sign-in of the first one, so it acts as the phone of the other
  // parent.
  const other = await browser.newPage()
  // Both phones open the invitation before either of them answers, so the second one is left with
  // an outdated screen.
  for (const phone of [page, other]) {
    await enter('student', 'homeschool.html#/activityInvite', phone)
    await phone.getByText('查看详情').first().click()
  }
  await send(other, '同意', '提交成功')
  await other.close()
  // The late refusal must not replace the consent. The page shows 签到 afterwards, which is offered
  // to families that accepted.
  await send(page, '不同意', '您已经回复过该邀请')
  await expect(page.getByRole('button', { name: '签到' })).toBeVisible()
})

test('a parent volunteers, and hears of the decision', async ({ enter, page }) => {
  await enter('student', 'homeschool.html')
  await tap(page, '申请义工')
  // The keys are the placeholders of the fields. The number 1234 is too short on purpose and is
  // corrected after the message.
  const fields = { 请输入用姓名: '李建军', 请输入职业: '木工', 请输入电话: '1234', 请输入特长: '修桌椅' }
  for (const [placeholder, text] of Object.entries(fields)) await page.getByPlaceholder(placeholder).fill(text)
  await tap(page, '提交')
  await told(page, '请输入正确电话号码')
  // A landline number with an area code and a hyphen is accepted too.
  await page.getByPlaceholder('请输入电话').fill('0571-88001234')
  // The angle brackets have to appear in the record as typed and not vanish as a tag.
  await page.getByRole('textbox', { name: '备注' }).fill('周末 <全天> 都可以')
  await send(page, '提交', '提交成功')
  await expect(card(page, '修桌椅')).toContainText('待审批')
  await expect(card(page, '修桌椅')).toContainText('周末 <全天> 都可以')

  await enter('admin', 'homeschool.html')
  await tap(page, '义工审批')
  await expect(card(page, '木工')).toBeVisible()
  // No row is ticked yet, so the approval is refused. 全选 then takes in all that is pending, which
  // leaves the list empty and its button hidden.
  await tap(page, '同意')
  await told(page, '请选择需要审批数据')
  await page.getByRole('checkbox', { name: '全选' }).click()
  await send(page, '同意', '审批成功')
  await expect(page.getByText('暂无记录')).toBeVisible()
  await expect(page.getByRole('button', { name: '同意' })).toBeHidden()
  await tap(page, '审批记录')
  await expect(card(page, '木工')).toContainText('同意')

  await enter('student', 'homeschool.html#/msgcenter')
  await expect(page.getByRole('button', { name: '审批通知' })).toContainText('2')
})

test('a parent asks for leave, and the head teacher decides on two devices', async ({ browser, enter, page }) => {
  const why = '参加市里的围棋比赛'
  await enter('student', 'homeschool.html#/attendapply')
  await tap(page, '提交')
  await told(page, '请输入请假原因')
  await page.getByPlaceholder('请输入请假原因').fill(why)
  await page.reload()
  // The reason was kept over the reload, so the check gets as far as the missing type of leave.
  await tap(page, '提交')
  await told(page, '请选择请假类型')
  for (const name of ['下午课程', '上午课程']) await page.getByRole('checkbox', { name }).check()
  await send(page, '提交', '提交成功')
  await expect(card(page, why)).toContainText('待审批')
  // No name is shown as long as nobody has decided. The last step expects it after the decision.
  await expect(card(page, why)).not.toContainText('审批人')

  await enter('head', 'homeschool.html')
  await tap(page, '请假审批')
  // Ticks an older request together with the new one, so that one of the two can be decided
  // elsewhere in the meantime.
  for (const name of ['牙疼', why]) await page.getByRole('checkbox', { name }).check()
  const other = await browser.newPage()
  await enter('head', 'homeschool.html#/attendaudit', other)
  await other.getByRole('checkbox', { name: '牙疼' }).check()
  await send(other, '同意', '提交成功')
  await other.close()
  // The list shows what is still open, and the other tick stays.
  await send(page, '不同意', '所选请假中有已审批的')
  await expect(card(page, '牙疼')).toBeHidden()
  await send(page, '不同意', '提交成功')
  await expect(card(page, why)).toContainText('不同意')
  // Deciding leads to the records. The list of open requests, one step back, must no longer
  // contain this one.
  await back(page)
  await expect(card(page, '钢琴考级')).toBeVisible()
  await expect(card(page, why)).toBeHidden()

  await enter('student', 'homeschool.html#/attendrecord')
  await expect(card(page, why)).toContainText('审批人：许文静')
})

test('a question is answered once, and the family finds the answer', async ({ enter, page }) => {
  const question = '孩子可以带自行车头盔进教室吗？'
  await enter('student', 'homeschool.html')
  await tap(page, '咨询查询')
  await tap(page, '提交')
  await told(page, '请输入内容')
  // The question is typed but not sent. It has to survive the other tab and two further screens,
  // as 提交 is tapped at the end without typing it again.
  await page.getByRole('textbox').fill(question)
  await page.getByRole('tab', { name: '查询' }).click()
  await page.getByText('怎样给孩子请假？').click()
  await expect(page.getByText('班主任审批后会有通知')).toBeVisible()
  await back(page)
  await page.getByText('孩子的课表').click()
  await expect(page.getByRole('cell', { name: '信息科技' })).toBeVisible()
  const refusal = { IsPass: false, Desc: '下周课表尚未发布' }
  // Set only after this week's timetable was shown, so just the following week is refused. The
  // page must show the reason given in `Desc`.
  await page.route('**/GetPersonClassScheduleDateList*', (route) => route.fulfill({ json: refusal }))
  await tap(page, '下一周')
  await expect(page.getByText('下周课表尚未发布')).toBeVisible()
  await back(page)
  await page.getByRole('tab', { name: '咨询' }).click()
  await send(page, '提交', '提交成功')
  await expect(card(page, question)).toBeVisible()

  await enter('admin', 'homeschool.html#/schoolQueryReply')
  await card(page, question).getByRole('button', { name: '回复' }).click()
  await page.getByPlaceholder('请输入回复内容').fill('可以，请放在储物柜里。')
  await tap(page, '发送')
  await expect(card(page, question)).toContainText('我：可以，请放在储物柜里。')
  // An answered question offers no button any more, so it can't be answered twice.
  await expect(card(page, question).getByRole('button')).toHaveCount(0)

  await enter('student', 'homeschool.html#/queryReply')
  // The same answer is marked 我 for the person who wrote it and 回复 for the family.
  await expect(card(page, question)).toContainText('回复：可以，请放在储物柜里。')
})
