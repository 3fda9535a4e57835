/*
 * Exercises the document lists, the two forms for new documents, the file viewer and the detail
 * screen under several accounts. Steps mostly start from the list, open a document by part of its
 * title and end by checking what the next account sees. The list has two tabs, external and
 * internal, and keeps a search and filters that the tests leave set on purpose to see what
 * survives. Other tests reload the page or switch the network off between filling in a form and
 * sending it.
 */
import type { Page } from '@playwright/test'
import { currentFormatDate } from '../frame/date'
import { documents } from '../practice/gongwen/state'
import { expect, test } from './school'
import { button, card, chooseOnWheel, send, tap, told } from './steps'

/**
 * The entries of a list are articles, so the count of this locator is the number of documents
 * shown.
 */
const rows = (page: Page) => page.getByRole('article')
const tab = (page: Page, name: string) => page.getByRole('tab', { name })

/** Goes from the lists to one internal document. */
async function openInternal(page: Page, title: string) {
  // For an account with filters, tapping the tab that is already selected opens the filter. This
  // helper is used for `leader` and `signer`, who have none, so a second tap does no harm.
  await tab(page, '内部文件').click()
  await card(page, title).click()
}

const file = (name: string) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') })

test('a registrar searches all documents and filters each list by itself', async ({ enter }) => {
  const page = await enter('admin', 'gongwen.html#/index')
  const choose = async (name: string) => {
    // The tab already in front serves as the filter button, so this acts on whichever list is
    // shown at the moment.
    await page.getByRole('tab', { selected: true }).click()
    await tap(page, name)
  }
  await choose('已结束')
  // The count is retried until the filtered list has arrived. Only then does the next line tell
  // anything about its contents.
  await expect(rows(page)).toHaveCount(10)
  await expect(card(page, '进行中')).toHaveCount(0)

  await tab(page, '内部文件').click()
  await expect(card(page, '已完结')).not.toHaveCount(0)
  await choose('进行中')
  await expect(card(page, '审核不通过')).not.toHaveCount(0)
  await expect(card(page, '已完结')).toHaveCount(0)

  const search = page.getByPlaceholder('请输入您要搜索的内容')
  // The search is typed on the internal tab but holds for both. There it finds nothing among the
  // documents in progress.
  await search.fill('校园')
  await search.press('Enter')
  await expect(page.getByText('暂无记录')).toBeVisible()
  await tab(page, '外部文件').click()
  // The external list still has its own filter 已结束, which leaves 2 of the 4 documents that match
  // 校园. Choosing 全部 shows all 4.
  await expect(rows(page)).toHaveCount(2)
  await choose('全部')
  await expect(rows(page)).toHaveCount(4)
})

test('other users see their own documents, and undertakers no internal ones', async ({ enter }) => {
  const page = await enter('leader', 'gongwen.html#/index')
  // An array expects exactly as many elements as it has entries, so just one urgent document may
  // be listed, and it must be 批示中.
  await expect(card(page, '急')).toHaveText([/批示中/])
  await expect(page.getByPlaceholder('请输入您要搜索的内容')).toHaveCount(0)
  // Without a filter a second tap opens nothing.
  await tab(page, '外部文件').click()
  await tab(page, '内部文件').click()
  // Waiting for the internal list first gives a dialog time to appear before the next line expects
  // none.
  await expect(card(page, '关于教研组长聘任的决定')).toContainText('审核中')
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await enter('teacher', 'gongwen.html#/index')
  await expect(card(page, '急')).toHaveText([/承办中/])
  await expect(card(page, '审核不通过')).toHaveCount(1)
  await expect(page.getByRole('tab')).toHaveText(['外部文件'])
})

test('a document is registered with its file, and urged', async ({ enter }) => {
  const page = await enter('admin', 'gongwen.html#/index')
  // Leaves a search and the internal tab behind on purpose. The new document is external and its
  // title doesn't contain 建档, so it is only found later if both are reset.
  await page.getByPlaceholder('请输入您要搜索的内容').fill('建档')
  await page.getByPlaceholder('请输入您要搜索的内容').press('Enter')
  await expect(rows(page)).toHaveCount(1)
  await tab(page, '内部文件').click()
  await page.getByRole('link', { name: '收文录入' }).click()
  // The empty form reports the title first. The missing attachment is named once the other fields
  // are filled.
  await tap(page, '提交')
  await told(page, '请输入文件标题')
  await page.getByLabel('文件标题').fill('关于开展消防演练的通知')
  await page.getByLabel('发文机关').fill('学林区教育局')
  await page.getByLabel('发文号').fill('学教〔2027〕200号')
  await page.getByRole('button', { name: '选择批办人' }).click()
  await chooseOnWheel(page, '陈国栋')
  await tap(page, '提交')
  await told(page, '请上传收文附件。')
  for (const name of ['草稿.pdf', '通知.pdf']) {
    await page.getByLabel('上传文件').setInputFiles(file(name))
    await expect(page.getByText(name)).toBeVisible()
  }
  // The second click must not hit 通知.pdf, which could move up into the place of the deleted file.
  // The request below shows that it is still there.
  await button(page, '删除草稿.pdf').dblclick()
  // A phone that is short of memory drops the page while a file is chosen.
  await page.reload()
  const sent = page.waitForRequest(/AddReceipt$/)
  await send(page, '提交', '提交成功')
  // Neither date is entered in the form, so both have to default to the current day.
  const today = currentFormatDate('y-m-d')
  expect((await sent).postDataJSON()).toMatchObject({
    ReceiptDate: today,
    FinishDate: today,
    FileList: [{ FileName: '通知.pdf' }],
  })

  // The new document is in the list, which shows all documents of its kind again.
  await card(page, '消防演练').click()
  // Here 催办 is tapped on the detail screen, and the mark then has to show in the list of the
  // person chosen above.
  await send(page, '催办', '催办成功')
  await enter('leader', 'gongwen.html#/index')
  await expect(card(page, '消防演练')).toContainText('急')
  await card(page, '消防演练').click()
  await tap(page, '批示')
  await expect(page).toHaveURL(/#\/instruction\?id=/)
})

test('an internal document is drafted, passed on and signed', async ({ enter }) => {
  const page = await enter('admin', 'gongwen.html#/index')
  await page.getByRole('link', { name: '内部文拟稿' }).click()
  await page.getByLabel('文稿标题').fill('关于寒假值班的安排')
  await page.getByLabel('文件编号').fill('青实校〔2027〕61号')
  // Title and number are filled in, so the missing file is the first thing reported.
  await tap(page, '提交')
  await told(page, '请上传文件')
  await page.getByLabel('上传文件').setInputFiles(file('值班表.pdf'))
  await page.getByRole('button', { name: '选择审核人' }).click()
  await chooseOnWheel(page, '陈国栋')
  await page.getByLabel('文稿正文').fill('请各处室执行')
  await send(page, '提交', '提交成功')
  await expect(card(page, '寒假值班')).toBeVisible()

  await enter('leader', 'gongwen.html#/index')
  await openInternal(page, '寒假值班')
  await tap(page, '审核')
  await tap(page, '通过')
  // 通过 opens a further form instead of deciding at once. Its heading is awaited before 提交, and the
  // decision still needs a signer.
  await expect(page.getByRole('heading', { name: '关于寒假值班的安排' })).toBeVisible()
  await tap(page, '提交')
  await told(page, '请选择签发人')
  await page.getByRole('button', { name: '选择签发人' }).click()
  await chooseOnWheel(page, '林雅琴')
  await send(page, '提交', '提交成功')

  await enter('signer', 'gongwen.html#/index')
  await openInternal(page, '寒假值班')
  // Exactly three entries are expected, in this order, with the latest step on top. The filter
  // drops list items without 人, and `\s*` allows for any space between label and name.
  await expect(page.getByRole('listitem').filter({ hasText: /人/ })).toHaveText([
    /签发人\s*林雅琴/,
    /批示人\s*陈国栋/,
    /拟稿人\s*周敏/,
  ])
  await send(page, '签发', '签发成功')
  // Signing leads back to the list, so the document is opened again. 完结人 proves that the detail
  // has loaded before the button is expected to be gone.
  await openInternal(page, '寒假值班')
  await expect(page.getByText('完结人')).toBeVisible()
  await expect(button(page, '签发')).toHaveCount(0)
})

test('an internal document is refused', async ({ enter }) => {
  const page = await enter('leader', 'gongwen.html#/index')
  await openInternal(page, '关于教研组长聘任的决定')
  await tap(page, '审核')
  // Unlike 通过, a refusal needs no signer and is sent straight away.
  await send(page, '不通过', '提交成功')
  await tab(page, '内部文件').click()
  await expect(card(page, '关于教研组长聘任的决定')).toContainText('审核不通过')
})

test('files open and lead back to the document and the list as it was', async ({ enter }) => {
  const page = await enter('admin', 'gongwen.html#/index')
  const search = page.getByPlaceholder('请输入您要搜索的内容')
  await search.fill('建档')
  await search.press('Enter')
  await expect(rows(page)).toHaveCount(1)
  // Text that isn't sent doesn't change the list.
  await search.fill('校园')
  await card(page, '办学资料电子建档工作的通知').click()
  // The three files take three ways: a docx gives a short message, a missing PDF an alert that
  // must be closed, and an existing PDF opens with its 40 pages.
  await page.getByRole('button', { name: '开学安全检查表.docx' }).click()
  await told(page, '只有pdf文件支持在线预览')

  await page.getByRole('button', { name: '已撤回的附件.pdf' }).click()
  await expect(page.getByRole('alertdialog')).toContainText('文件不存在')
  await tap(page, '确定')
  await page.getByRole('button', { name: '学校管理制度汇编.pdf' }).click()
  await expect(page.getByText('1 / 40')).toBeVisible()
  // The first 返回 leaves the file for the document, the second leaves the document for the list.
  await tap(page, '返回')
  await expect(page.getByRole('heading', { name: '关于做好办学资料电子建档工作的通知' })).toBeVisible()
  await tap(page, '返回')
  // The field still holds the unsent 校园 while the list is still the result of 建档, so the two are
  // kept apart.
  await expect(search).toHaveValue('校园')
  await expect(rows(page)).toHaveCount(1)
  await expect(rows(page)).toContainText('建档')
})

test('a decision that was lost on the way is kept and sent again', async ({ enter, context }) => {
  const reviewed = documents.incoming.find(({ ProgressType }) => ProgressType === 40)!
  // The `id` in this address is that of an undertaking, not of the document.
  const page = await enter('leader', `gongwen.html#/selissued?id=${reviewed.reports[0]!.UndertakertId}`)
  await page.getByRole('button', { name: '请选择签发人' }).click()
  await chooseOnWheel(page, '赵文博')
  await context.setOffline(true)
  await tap(page, '提交')
  await tap(page, '是')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  // The network has to be back before the reload, or the page itself couldn't load.
  await context.setOffline(false)
  await page.reload()
  // The signer isn't chosen again, so the choice must have outlived both the failed request and
  // the reload.
  await send(page, '提交', '提交成功')

  // This account belongs to the signer chosen above, who now finds the document in the list.
  await enter('t103', 'gongwen.html#/index')
  await card(page, reviewed.ReceiptTitle).click()
  await send(page, '签发', '签发成功')
  await expect(card(page, reviewed.ReceiptTitle)).toContainText('已完结')
})

test('the detail depends on the role', async ({ enter }) => {
  const page = await enter('t202', 'gongwen.html#/index')
  await card(page, '教学常规专项视导的通知').click()
  await expect(page.getByRole('listitem').filter({ hasText: '承办' })).toContainText('唐嘉怡')
  // The order of the labels differs by role: 批示人 comes before 文号 here, and after it for the
  // undertaker below.
  await expect(card(page, '公文信息')).toHaveText(/批示人：.*文号：/)
  // Keeps only the hash, which names the document, so that other accounts can open the same one
  // directly.
  const address = `gongwen.html${new URL(page.url()).hash}`

  // Undertakers see the state instead of the flow.
  await enter('teacher', address)
  await expect(card(page, '公文信息')).toHaveText(/文号：.*批示人：\s*陈国栋\s*当前状态：\s*承办中/)
  await expect(page.getByText('登记人')).toHaveCount(0)

  // An account with no access to this document gets a message and is taken to the list instead of
  // the detail.
  await enter('t510', address)
  await told(page, '您无权查看该公文')
  await expect(page).toHaveURL(/#\/index$/)
})
