import type { Page } from '@playwright/test'
import { signInAs } from './browser'
import { expect, test } from './school'
import { chooseOnWheel } from './wheel'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const told = (page: Page, text: string) => expect(page.getByRole('alert')).toHaveText(text)
const row = (page: Page, label: string) => page.locator('.van-cell').filter({ hasText: label })
const photo = { name: '照片.png', mimeType: 'image/png', buffer: Buffer.from('iVBORw0KGgo=', 'base64') }

async function submit(page: Page) {
  await button(page, '提交').click()
  await button(page, '是').click()
}
async function choose(page: Page, label: string, text: string) {
  await row(page, label).click()
  await chooseOnWheel(page, text)
}

test('a new asset is registered, agreed and found in the register', async ({ enter, page, school }) => {
  await enter('admin', 'asset.html')
  await button(page, '资产登记').click()
  await button(page, '提交').click()
  await told(page, '请输入物品名称')
  await page.getByPlaceholder('请输入物品名称').fill('录音笔')
  await choose(page, '场所', '录播教室')
  await page.getByPlaceholder('请输入数量').fill('十台')
  await button(page, '提交').click()
  await told(page, '数量需大于零')
  await page.getByPlaceholder('请输入数量').fill('3')
  await choose(page, '计量单位', '个')
  await choose(page, '资产类别', '电子产品')
  await button(page, '提交').click()
  await told(page, '请上传图片')
  await page.getByLabel('拍照').nth(1).setInputFiles(photo)
  await submit(page)
  await expect(page.getByRole('article').first()).toContainText('录音笔')
  await expect(page.getByRole('article').first()).toContainText('待审核')

  // The school goes on: another person takes the phone.
  await signInAs(page, school, 'leader')
  await page.goto('/asset.html')
  await expect(page.getByText('申请登记：录音笔')).toBeVisible()
  await button(page, '审批').click()
  await row(page, '新增物品申请').click()
  await page.getByRole('checkbox', { name: '全选' }).click()
  await button(page, '同意').click()
  await button(page, '是').click()
  await told(page, '提交成功')
  await signInAs(page, school, 'admin')
  await page.goto('/asset.html#/assetManage')
  await button(page, '类型').click()
  await chooseOnWheel(page, '电子产品')
  await button(page, '场所').click()
  await chooseOnWheel(page, '录播教室')
  await expect(row(page, '录音笔')).toContainText('3个')
})

test('a director decides requests of one kind together, and the register follows', async ({ enter, page }) => {
  await enter('leader', 'asset.html#/approvalManage')
  await expect(row(page, '物品报废申请')).toContainText('1')
  await row(page, '物品报废申请').click()
  await button(page, '同意').click()
  await told(page, '请先勾选所需审批的记录')
  await page.getByRole('checkbox', { name: '全选' }).click()
  await button(page, '同意').click()
  await button(page, '是').click()
  await told(page, '提交成功')
  await expect(row(page, '物品报废申请')).not.toContainText('1')
  await page.getByRole('tab', { name: '已审批' }).click()
  await expect(row(page, '物品报废申请')).toContainText('2')
  await page.goto('/asset.html#/assetChange?id=11')
  await expect(page.getByRole('article')).toContainText('52个')
})

test('a holder asks for no more repairs than there are things', async ({ enter, page }) => {
  await enter('teacher', 'asset.html#/myAsset')
  await row(page, '实物投影仪').click()
  await page.getByRole('radio', { name: '报修' }).click()
  const count = page.getByPlaceholder('请输入变更后数量')
  await expect(count).toHaveValue('2')
  await count.fill('10')
  await button(page, '提交').click()
  await told(page, '报损报废数量不能大于物品数量')
  await count.fill('')
  await button(page, '提交').click()
  await told(page, '请输入数量')
  await page.getByRole('radio', { name: '转移场所' }).click()
  await choose(page, '目标场所', '录播教室')
  const sent = page.waitForRequest('**/EditAssetsChange')
  await submit(page)
  expect(Object.fromEntries(new URLSearchParams((await sent).postData()!))).toMatchObject({
    AssetsId: '2',
    ChangeFlag: '2',
    ChangPlaceId: '5',
  })
  expect((await sent).postData()).not.toContain('TotalNum')
  await button(page, '变更记录').click()
  await expect(page.getByRole('article').first()).toContainText('目标场所：录播教室')
})

test('an inspection is signed for what it finds', async ({ enter, page }) => {
  await enter('admin', 'asset.html#/annualCheck')
  await button(page, '类型').click()
  await told(page, '请选择年份')
  await row(page, '交互式电子白板').click()
  const sign = async () => {
    await button(page, '电子签名').click()
    const box = (await page.locator('canvas').boundingBox())!
    await page.mouse.move(box.x + 40, box.y + 40)
    await page.mouse.down()
    await page.mouse.move(box.x + 120, box.y + 80, { steps: 4 })
    await page.mouse.up()
    await button(page, '确认签名').click()
  }
  await sign()
  await page.getByRole('radio', { name: '报修' }).click()
  await button(page, '提交').click()
  await told(page, '请输入问题描述')
  await page.getByPlaceholder('请输入您遇到的问题(100字以内)').fill('触控不灵')
  await row(page, '报修记录').click()
  await expect(page.getByText('暂无记录')).toBeVisible()
  await button(page, '返回').click()
  await expect(page.getByPlaceholder('请输入您遇到的问题(100字以内)')).toHaveValue('触控不灵')
  await button(page, '提交').click()
  await told(page, '请先电子签名')
  await sign()
  await submit(page)
  await expect(page.getByRole('article').first()).toContainText('触控不灵')
  await button(page, '返回').click()
  await expect(row(page, '实物投影仪')).toBeVisible()
  await expect(row(page, '交互式电子白板')).toBeHidden()
})
