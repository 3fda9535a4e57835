/*
 * Drives the asset pages in a browser as different accounts: registering an asset, deciding
 * requests in a batch, requesting a change and signing an annual check. The tests provoke the
 * messages for incomplete input, then send the request and read its effect back. In the first test
 * one request passes from admin to leader and back, so each step rests on what the step before it
 * stored. Numbers such as 52个 come from the school's starting data.
 */
import type { Page } from '@playwright/test'
import { signInAs } from './browser'
import { expect, refuseOnce, test } from './school'
import { chooseOnWheel, formRow, send, tap, told } from './steps'

const photo = { name: '照片.png', mimeType: 'image/png', buffer: Buffer.from('iVBORw0KGgo=', 'base64') }

async function choose(page: Page, label: string, text: string) {
  await formRow(page, label).click()
  await chooseOnWheel(page, text)
}

test('a new asset is registered, agreed and found in the register', async ({ enter, page, school }) => {
  await enter('admin', 'asset.html')
  await tap(page, '资产登记')
  await tap(page, '提交')
  await told(page, '请输入物品名称')
  await page.getByPlaceholder('请输入物品名称').fill('录音笔')
  await choose(page, '场所', '录播教室')
  // 0.5 is above zero and still refused, so a fraction must not pass as a quantity.
  await page.getByPlaceholder('请输入数量').fill('0.5')
  await tap(page, '提交')
  await told(page, '数量需大于零')
  await page.getByPlaceholder('请输入数量').fill('3')
  await choose(page, '计量单位', '个')
  await choose(page, '资产类别', '电子产品')
  await tap(page, '提交')
  await told(page, '请上传图片')
  await page.getByLabel('拍照').nth(1).setInputFiles(photo)
  await send(page, '提交', '提交成功')
  await expect(page.getByRole('article').first()).toContainText('录音笔')
  await expect(page.getByRole('article').first()).toContainText('待审核')

  await signInAs(page, school, 'leader')
  await page.goto('/asset.html')
  await expect(page.getByText('申请登记：录音笔')).toBeVisible()
  await tap(page, '审批')
  await formRow(page, '新增物品申请').click()
  await page.getByRole('checkbox', { name: '全选' }).click()
  await send(page, '同意', '提交成功')
  await signInAs(page, school, 'admin')
  await page.goto('/asset.html#/assetManage')
  await tap(page, '类型')
  await chooseOnWheel(page, '电子产品')
  await tap(page, '场所')
  await chooseOnWheel(page, '录播教室')
  // Joins the quantity 3 and the unit 个 that were entered on the form.
  await expect(formRow(page, '录音笔')).toContainText('3个')
})

test('a director decides several requests of one kind at once, and the register changes', async ({ enter, page }) => {
  await enter('leader', 'asset.html#/approvalManage')
  await expect(formRow(page, '物品报废申请')).toContainText('1')
  await formRow(page, '物品报废申请').click()
  await tap(page, '同意')
  await told(page, '请先勾选所需审批的记录')
  await page.getByRole('checkbox', { name: '全选' }).click()
  // Set up before the tap, so that the first 同意 meets the refusal and the second one goes through.
  await refuseOnce(page, 'EditAssetsChange', '所选申请中有已审批的，请刷新后重试')
  await send(page, '同意', '所选申请中有已审批的，请刷新后重试')
  // The list was loaded again, and its ticks stayed.
  await send(page, '同意', '提交成功')
  await expect(formRow(page, '物品报废申请')).not.toContainText('1')
  await page.getByRole('tab', { name: '已审批' }).click()
  await expect(formRow(page, '物品报废申请')).toContainText('2')
  await page.goto('/asset.html#/assetChange?id=11')
  await expect(page.getByRole('article')).toContainText('52个')
})

test("a holder can't request more repairs than the asset has items", async ({ enter, page }) => {
  await enter('teacher', 'asset.html#/myAsset')
  await formRow(page, '实物投影仪').click()
  await page.getByRole('radio', { name: '报修' }).click()
  const count = page.getByPlaceholder('请输入变更后数量')
  await expect(count).toHaveValue('2')
  await count.fill('10')
  await tap(page, '提交')
  await told(page, '报损报废数量不能大于物品数量')
  await count.fill('')
  await tap(page, '提交')
  await told(page, '请输入数量')
  // The amount was left empty above. Moving to another place must not ask for it.
  await page.getByRole('radio', { name: '转移场所' }).click()
  await choose(page, '目标场所', '录播教室')
  // Waiting starts before the tap; started later, it could miss the request.
  const sent = page.waitForRequest('**/EditAssetsChange')
  await send(page, '提交', '提交成功')
  // The body is form-encoded, so the numbers arrive as strings.
  expect(Object.fromEntries(new URLSearchParams((await sent).postData()!))).toMatchObject({
    AssetsId: '2',
    ChangeFlag: '2',
    ChangPlaceId: '5',
  })
  // toMatchObject lets extra fields pass, so the absence of TotalNum needs a check of its own.
  expect((await sent).postData()).not.toContain('TotalNum')
  await tap(page, '变更记录')
  await expect(page.getByRole('article').first()).toContainText('目标场所：录播教室')
})

test('a signature is valid only for the result that it was given for', async ({ enter, page }) => {
  await enter('admin', 'asset.html#/annualCheck')
  await tap(page, '类型')
  await told(page, '请选择年份')
  await formRow(page, '交互式电子白板').click()
  // Draws one stroke. The hover brings the canvas into view before its box is read, because the
  // mouse moves in viewport coordinates that are counted from that box.
  const sign = async () => {
    await tap(page, '电子签名')
    await page.locator('canvas').hover()
    const box = (await page.locator('canvas').boundingBox())!
    await page.mouse.move(box.x + 40, box.y + 40)
    await page.mouse.down()
    await page.mouse.move(box.x + 120, box.y + 80, { steps: 4 })
    await page.mouse.up()
    await tap(page, '确认签名')
  }
  // This signature becomes void when the result changes to 报修 below, which is why 提交 later asks
  // for a new one.
  await sign()
  await page.getByRole('radio', { name: '报修' }).click()
  await tap(page, '提交')
  await told(page, '请输入问题描述')
  await page.getByPlaceholder('请输入您遇到的问题(100字以内)').fill('触控不灵')
  await formRow(page, '报修记录').click()
  await expect(page.getByText('暂无记录')).toBeVisible()
  await tap(page, '返回')
  await expect(page.getByPlaceholder('请输入您遇到的问题(100字以内)')).toHaveValue('触控不灵')
  await tap(page, '提交')
  await told(page, '请先电子签名')
  await sign()
  await send(page, '提交', '提交成功')
  await expect(page.getByRole('article').first()).toContainText('触控不灵')
  await tap(page, '返回')
  // A list that is still empty would also hide the checked item, so another row must be visible
  // first.
  await expect(formRow(page, '实物投影仪')).toBeVisible()
  await expect(formRow(page, '交互式电子白板')).toBeHidden()
})
