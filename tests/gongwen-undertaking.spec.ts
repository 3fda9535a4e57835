/*
 * Takes incoming documents through their stages in a browser: registration, instruction,
 * undertaking, review and signing. Accounts sign in one after another, and what one of them stores
 * decides what the next one is offered, so the steps can't be reordered. Documents that aren't
 * registered by a test are picked from the practice state by their `ProgressType`, which also
 * supplies the ids and titles to expect. Several tests leave a form, reload it or cut the network,
 * and then check that choices and typed text are still there. What is really sent is read from the
 * request body.
 */
import type { Page } from '@playwright/test'
import { addDays, formatDate } from '../frame/date'
import { documents } from '../practice/gongwen/state'
import { asAnswered } from '../practice/school/ids'
import { personByAccount } from '../practice/school/people'
import { expect, test } from './school'
import { button, card, chooseOnWheel, send, tap, told } from './steps'

const people = (page: Page) => page.getByRole('button', { name: '选择承办人' })

const idOf = (account: string) => personByAccount(account).UserId
/** A document of the school's at this stage. */
const at = (stage: number) => documents.incoming.find(({ ProgressType }) => ProgressType === stage)!

/** On the person picker: ticks people of one department and returns to the form. */
async function choose(page: Page, department: string, ...names: string[]) {
  // Clicking a checkbox toggles it, so a name that is already ticked would be cleared here.
  // `exact` keeps a name from matching a longer one that contains it.
  await people(page).click()
  await page.getByRole('button', { name: department }).click()
  for (const name of names) await page.getByRole('checkbox', { name, exact: true }).click()
  await tap(page, '确定')
}

/**
 * The content is only the header of a PDF, which is enough because the uploaded files are never
 * opened in these tests.
 */
const file = (name: string) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') })

test('five people carry a document from registration to its end', async ({ enter, page }) => {
  // Triples the timeout, as the test signs in again for almost every step.
  test.slow()
  const title = '关于开展消防演练的通知'
  /** Opens the document from the list as one of its handlers, and taps an action. */
  const takeUp = async (account: string, action: string) => {
    // `enter` gets no page here and works on the page of the test, so signing in replaces the
    // account that was there before.
    await enter(account, 'gongwen.html#/index')
    await card(page, title).click()
    await tap(page, action)
  }
  const assign = async (opinion: string) => {
    // Leaves 自己承办 unticked, so 下一步 leads to the form where another person is chosen. The test runs
    // this twice, the second time after the report was refused.
    await takeUp('teacher', '承办')
    await tap(page, '下一步')
    await choose(page, '数学组', '田晓东')
    await page.getByLabel('承办意见').fill(opinion)
    await send(page, '提交', '提交成功')
  }

  await enter('admin', 'gongwen.html#/entry')
  await page.getByLabel('文件标题').fill(title)
  await page.getByLabel('发文机关').fill('学林区教育局')
  await page.getByLabel('发文号').fill('学教〔2027〕200号')
  // The person chosen here has to be the one behind `leader`, who must find the document in the
  // list below. The same holds for 唐嘉怡 and `teacher`, and for 田晓东 and `teacher2`.
  await page.getByRole('button', { name: '选择批办人' }).click()
  await chooseOnWheel(page, '陈国栋')
  await page.getByLabel('上传文件').setInputFiles(file('通知.pdf'))
  await send(page, '提交', '提交成功')

  await takeUp('leader', '批示')
  await choose(page, '语文组', '唐嘉怡')
  await page.getByLabel('批示语').fill('请语文组牵头\n周五前完成')
  await send(page, '提交', '提交成功')

  await takeUp('admin', '催办')
  await tap(page, '是')
  await told(page, '催办成功')
  // The urging has to reach the next handler's list, so the mark 急 is checked before the document
  // is opened.
  await enter('teacher', 'gongwen.html#/index')
  await expect(card(page, title)).toContainText('急')
  await card(page, title).click()
  await tap(page, '承办')
  // Playwright folds white space when it compares with a string, so the line break matches any run
  // of white space on the page.
  await expect(card(page, '批示语')).toContainText('请语文组牵头\n周五前完成')
  // The opinion contains markup: a `b` element that the next handler should see as bold, and an
  // image whose `onerror` would change the page title.
  await assign('请先<b>自查</b><img src="x" onerror="document.title = 1">')

  await takeUp('teacher2', '落实承办')
  // Finding the `b` element first proves that the opinion is on the page. Without it, the count of
  // zero below would also pass on a card that is still empty.
  await expect(card(page, '承办意见').locator('b')).toHaveText('自查')
  await expect(card(page, '承办意见').locator('[onerror]')).toHaveCount(0)
  // With neither a file nor a report the form is refused. One of them is enough: this round sends
  // only a file, the second round only the text.
  await tap(page, '提交')
  await told(page, '请上传承办报告附件或输入办理结果报告')
  for (const name of ['草稿.pdf', '演练记录.pdf']) {
    await page.getByLabel('承办文件').setInputFiles(file(name))
    // Waits for the name to appear, so that the second upload doesn't start before the first file
    // is listed.
    await expect(page.getByText(name)).toBeVisible()
  }
  await tap(page, '删除草稿.pdf')
  // Computed once, so the wheel and the expected request agree even if midnight passes in between.
  const tomorrow = addDays(new Date(), 1)
  await page.getByRole('button', { name: '预计完成时间' }).click()
  // The spaces in the format split the date into three texts, one each for the year, month and day
  // wheel.
  await chooseOnWheel(page, ...formatDate('y年 m月 d日', tomorrow).split(' '))
  // Starts listening before the tap. If it started afterwards, the request could already be gone
  // and the wait would time out.
  const sent = page.waitForRequest(/AddSubUndertake$/)
  await send(page, '提交', '提交成功')
  // `toMatchObject` ignores further fields of an object but needs arrays of equal length, so the
  // deleted 草稿.pdf must not be in `FileList`.
  expect((await sent).postDataJSON()).toMatchObject({
    FinishDate: formatDate('y-m-d', tomorrow),
    FileList: [{ FileName: '演练记录.pdf' }],
  })

  await takeUp('leader', '审核')
  await page.getByRole('checkbox', { name: '田晓东' }).check()
  await tap(page, '不同意')
  await page.getByPlaceholder('请输入不同意原因').fill('缺少照片')
  await send(page, '确定', '提交成功')

  // A refusal sends the document back to the person who assigned it, not straight to the
  // undertaker, so the round starts again with `assign`.
  await enter('teacher', 'gongwen.html#/index')
  await expect(card(page, title)).toContainText('审核不通过')
  await assign('请补照片')
  await takeUp('teacher2', '落实承办')
  await page.getByLabel('办理结果报告').fill('照片已补')
  await send(page, '提交', '提交成功')

  await takeUp('leader', '审核')
  // The refused report of the first round is still listed beside the new one. The tick is
  // therefore looked up in the card with the new text.
  await expect(card(page, '演练记录.pdf')).toContainText('审核不通过')
  await card(page, '照片已补').getByRole('checkbox').check()
  await send(page, '同意', '提交成功')
  // No signer was chosen on this way. After 同意 the account `signer` can sign at once.
  await takeUp('signer', '签发')
  await tap(page, '是')
  await told(page, '签发成功')
  await expect(card(page, title)).toContainText('已完结')
})

test('an undertaker who may carries a document out himself', async ({ enter, page }) => {
  const document = at(20)
  const begin = async (account: string) => {
    // Changes the shared practice document before the sign-in, so the account is already its
    // handler when the page loads. It also lets the second account start on the same document.
    document.handlers = [idOf(account)]
    await enter(account, `gongwen.html#/transit?id=${document.Id}`)
    await expect(page.getByRole('heading', { name: document.ReceiptTitle })).toBeVisible()
    await page.getByLabel('自己承办').check()
    await tap(page, '下一步')
  }
  // The first account may handle the document but not carry it out, so it is stopped at 下一步. The
  // second has that right and is asked to confirm.
  await begin('teacher')
  await told(page, '暂无落实承办权限，请联系管理员')
  await begin('t504')
  await tap(page, '是')
  await expect(page).toHaveURL(/#\/index$/)
  // The document is opened again from the list, where the same person is now offered 落实承办 without
  // having been assigned by anyone else.
  await card(page, document.ReceiptTitle).click()
  await expect(button(page, '落实承办')).toBeVisible()
})

test('an instruction is kept while people are chosen, for its own document only', async ({ enter }) => {
  const document = at(10)
  const own = `gongwen.html#/instruction?id=${document.Id}`
  const page = await enter('leader', own)
  const remark = page.getByLabel('批示语')
  // The missing undertaker is reported before the missing remark, which is only named further
  // down, once people are chosen.
  await tap(page, '提交')
  await told(page, '请选择承办人')
  await remark.fill('请尽快')
  await choose(page, '语文组', '欧阳若曦', '唐嘉怡')
  // 唐嘉怡 is shown first although ticked second, so the form doesn't list names in the order of the
  // ticks.
  await expect(people(page)).toContainText('唐嘉怡、欧阳若曦')
  await expect(remark).toHaveValue('请尽快')

  // An emptied field stays empty, and cancelling the picker changes nothing.
  await remark.fill('')
  await people(page).click()
  await page.getByRole('button', { name: '语文组' }).click()
  // The picker opens with the current choice ticked, so the next click takes 唐嘉怡 out and 取消 has
  // something to undo.
  await expect(page.getByRole('checkbox', { name: '唐嘉怡' })).toBeChecked()
  await page.getByRole('checkbox', { name: '唐嘉怡' }).click()
  await tap(page, '取消')
  await expect(people(page)).toContainText('唐嘉怡、欧阳若曦')
  await expect(remark).toHaveValue('')
  await tap(page, '提交')
  await told(page, '请填写批示语。')
  await remark.fill('请尽快办理')

  // `at` returns the first document of a stage, so index 1 is a different one at the same stage.
  const other = documents.incoming.filter(({ ProgressType }) => ProgressType === 10)[1]!
  // Only the part after `#` changes, so the browser doesn't load the page again and the form has
  // to change its content by itself. The heading is awaited first, or the checks could still read
  // the old form.
  await page.goto(`gongwen.html#/instruction?id=${other.Id}`)
  await expect(page.getByRole('heading', { name: other.ReceiptTitle })).toBeVisible()
  await expect(remark).toHaveValue('')
  await expect(people(page)).toContainText('请选择')

  await page.goto(own)
  await expect(remark).toHaveValue('请尽快办理')
  await expect(people(page)).toContainText('唐嘉怡、欧阳若曦')
  const sent = page.waitForRequest(/UndertakeApproval$/)
  await send(page, '提交', '提交成功')
  // Arrays are compared in order, so the id of `t509` has to come before that of `teacher`.
  expect((await sent).postDataJSON()).toMatchObject({
    UndertakeIdList: [idOf('t509'), idOf('teacher')].map(asAnswered),
    FollowUpContent: '请尽快办理',
  })
})

test('reports are decided together, and a lost request keeps selection and reason', async ({ enter, context }) => {
  const document = at(40)
  const page = await enter('leader', `gongwen.html#/fbrDetails?id=${document.Id}`)
  await tap(page, '审核')
  // Looks only inside the articles, which keeps 全选 out of the numbering used by `nth`.
  const boxes = page.getByRole('article').getByRole('checkbox')
  const all = page.getByRole('checkbox', { name: '全选' })
  await tap(page, '同意')
  await told(page, '请选择需要审核承办的公文')
  for (const place of [2, 0, 1]) await boxes.nth(place).check()
  await expect(all).toBeChecked()
  await all.click()
  await expect(boxes.and(page.locator(':checked'))).toHaveCount(0)
  // Ticks the third report before the first on purpose. The request at the end is expected in this
  // order, [2, 0].
  for (const place of [2, 0]) await boxes.nth(place).check()

  await tap(page, '不同意')
  await tap(page, '确定')
  await told(page, '请填写不同意的原因')
  const reason = page.getByPlaceholder('请输入不同意原因')
  await reason.fill('数据不全')
  await tap(page, '取消')

  // Opening a file leaves the page. Going back restores the reason.
  await page
    .getByRole('button', { name: /\.PDF$/ })
    .first()
    .click()
  await page.waitForURL(/gwh\.html/)
  await tap(page, '返回')
  await tap(page, '不同意')
  await expect(reason).toHaveValue('数据不全')
  // Every request of this context now fails, so the decision can't be answered. The dialog has to
  // stay open with its reason.
  await context.setOffline(true)
  await tap(page, '确定')
  await tap(page, '是')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await expect(reason).toHaveValue('数据不全')
  await context.setOffline(false)

  // The decision may have been stored. It is found again until that is known, also after the page was left.
  await tap(page, '取消')
  await tap(page, '返回')
  await page
    .getByRole('button', { name: /\.pdf$/i })
    .first()
    .click()
  await page.waitForURL(/gwh\.html/)
  await tap(page, '返回')
  await tap(page, '审核')
  await expect(boxes.and(page.locator(':checked'))).toHaveCount(2)
  await tap(page, '不同意')
  await expect(reason).toHaveValue('数据不全')

  // The reason is not sent when the leader agrees.
  await tap(page, '取消')
  const sent = page.waitForRequest(/ApprovalUndertake$/)
  await send(page, '同意', '提交成功')
  // The reason was kept for the dialog, yet 同意 has to send an empty opinion. Both entries carry
  // the type 1, in the order of the ticks.
  expect((await sent).postDataJSON()).toMatchObject({
    HandlingOpinions: '',
    ApprovalUndertakeInfoList: [2, 0].map((place) => ({
      UndertakertId: asAnswered(document.reports[place]!.UndertakertId),
      ExamineType: 1,
    })),
  })
})

test('one undertaking is sent back, and its opinion outlives a page reload', async ({ enter }) => {
  const { Id, ReceiptTitle, reports } = at(40)
  // The address names the document and one of its undertakings, so the other reports stay out of
  // this decision.
  const page = await enter('leader', `gongwen.html#/reviewFailed?id=${Id}&uid=${reports[0]!.UndertakertId}`)
  await page.getByRole('button', { name: '请选择承办人' }).click()
  await chooseOnWheel(page, '韩雪')
  await tap(page, '提交')
  await told(page, '请输入修改意见。')
  await page.getByLabel('修改意见').fill('请补充附表')
  // Both the chosen person and the opinion have to outlive the reload, as neither is entered again
  // before 提交.
  await page.reload()
  await send(page, '提交', '提交成功')
  await enter('t504', 'gongwen.html#/index')
  await card(page, ReceiptTitle).click()
  await tap(page, '承办')
  // What was entered as 修改意见 reaches the newly chosen undertaker as 批示语.
  await expect(card(page, '批示语')).toContainText('请补充附表')
})
