/*
 * Takes purchases through `purchase.html`: from the cart to a request, its approval, the buying
 * and the arrival in the store room. Calling `enter` again within a test changes the account, and
 * the practice service keeps the request in between, so the steps have to run in this order.
 * `told` expects a message, and `send` takes a button together with the message that should follow
 * it. Several tests reload or cut the connection midway, to see that input and ticks are kept.
 */
import type { Page } from '@playwright/test'
import { allGoods } from '../practice/school/goods'
import { expect, loseOnce, refuseOnce, test } from './school'
import { card, chooseOnWheel, send, tap, told } from './steps'

/**
 * A tiny empty drawing made in memory serves as the photo, so no image file is needed.
 */
const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>')
async function addPhoto(page: Page) {
  const photos = page.getByRole('button', { name: /^查看照片/ })
  // Waiting for one photo more than before makes sure that the page has taken the file in.
  // `setInputFiles` returns without waiting for that, and a form sent too soon would lack the
  // photo.
  const before = await photos.count()
  await page.locator('input[type=file]').setInputFiles({ name: 'a.svg', mimeType: 'image/svg+xml', buffer })
  await expect(photos).toHaveCount(before + 1)
}

test('a line is added to the cart, edited, requested and followed', async ({ enter }) => {
  const page = await enter('teacher2', 'purchase.html')
  await expect(page.getByRole('link', { name: '更多' })).toHaveCount(0)
  await page.getByText('采购申请').tap()
  await tap(page, '确定')
  await told(page, '请选择需要添加的商品')

  await tap(page, '新增')
  // Sent with gaps several times. Each message names the first thing missing, so it moves on from
  // the name to the unit and then to the photo.
  await tap(page, '提交')
  await told(page, '商品名称不能为空')
  await page.getByLabel('物品名称').fill('量角器')
  await page.getByRole('button', { name: '物品类别' }).tap()
  await chooseOnWheel(page, '教学用具')
  // Some goods are bought by weight.
  await page.getByLabel('物品数量').pressSequentially('2.5')
  await expect(page.getByLabel('物品数量')).toHaveValue('2.5')
  await page.getByLabel('物品数量').fill('40')
  await tap(page, '提交')
  await told(page, '商品单位不能为空')
  await page.getByLabel('物品单位').fill('个')
  await page.getByLabel('单价预估').fill('1234.5')
  // 40 * 1234.5 = 49,380, shown with a separator for thousands and two decimals.
  await expect(page.getByText('￥49,380.00')).toBeVisible()
  await tap(page, '提交')
  await told(page, '最少上传一张图片')
  await addPhoto(page)
  await send(page, '提交', '提交成功')

  // Replace the stored photo.
  await card(page, '40个商品').getByRole('button', { name: '编辑' }).tap()
  await page.getByRole('button', { name: '删除照片1' }).tap()
  // The deleted photo was the only one, so the rule of at least one photo applies to a stored line
  // as well.
  await tap(page, '提交')
  await told(page, '最少上传一张图片')
  await addPhoto(page)
  const sent = page.waitForRequest('**/AddPurchaseGoods')
  await tap(page, '提交')
  await tap(page, '是')
  // A changed line is sent with its own `Id`, the new photo and the id of the deleted one.
  // `arrayContaining` lets the form have further fields.
  expect([...new URLSearchParams((await sent).postData()!).keys()]).toEqual(
    expect.arrayContaining(['Id', 'ImgList[0]', 'DelImgIdList[0]']),
  )

  await page.getByRole('checkbox', { name: /量角器/ }).tap()
  // This account isn't offered the choice between `领用` and `入库` that the admin's cart has further
  // down.
  await expect(page.getByRole('radio')).toHaveCount(0)
  await send(page, '确定', '申请成功')
  await expect(card(page, '量角器')).toContainText('审批中')
  await expect(card(page, '量角器').getByRole('img')).toHaveCount(0)
  await card(page, '量角器').tap()
  await expect(page.getByRole('listitem').filter({ hasText: '周敏' })).toContainText('审批中')
  // Back leads from the request to the list of requests and then to the cart, which is empty
  // because its only line went into the request.
  await page.goBack()
  await page.goBack()
  await expect(page.getByText('采购车里还没有物品')).toBeVisible()
})

test('what is ticked is deleted, unless the service refuses or cannot be reached', async ({ enter }) => {
  const page = await enter('teacher', 'purchase.html#/shoppingcart')
  await tap(page, '删除')
  await told(page, '请选择需要删除的商品')
  await page.getByRole('checkbox', { name: '全选' }).tap()
  // With one of the two lines unticked again, the box for all of them must lose its tick too.
  await page.getByRole('checkbox', { name: /作品展示夹/ }).tap()
  await expect(page.getByRole('checkbox', { name: '全选' })).not.toBeChecked()

  await loseOnce(page, 'DelPurchaseGoods')
  await send(page, '删除', '无法连接到服务器，请检查网络是否连接')
  // Nothing was deleted, so both lines stay. The tick stays as well: the next attempt works
  // without setting it again.
  await expect(page.getByRole('article')).toHaveCount(2)
  await send(page, '删除', '删除成功')
  await expect(page.getByRole('article')).toHaveCount(1)
  // The tick of a deleted line must not live on, or a later request could include something that
  // is gone.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
})

test('an approver refuses with a reason, and the applicant reads it', async ({ enter }) => {
  const page = await enter('section', 'purchase.html#/approval')
  await card(page, '朗诵比赛').tap()
  await tap(page, '不同意')
  await page.getByPlaceholder('请输入您不同意的原因').fill('请先向社团借用')
  await refuseOnce(page, 'PurchaseApproval', '系统繁忙，请稍后再试')
  await send(page, '确定', '系统繁忙，请稍后再试')
  // The reason is not typed again after the reload, so both the open question and its text have to
  // be kept.
  await page.reload()
  await send(page, '确定', '提交成功')
  await expect(page.getByText('暂无记录')).toBeVisible()
  await page.getByRole('tab', { name: '已审批' }).tap()
  await expect(card(page, '朗诵比赛')).toContainText('不同意')

  await enter('teacher', 'purchase.html')
  await expect(page.getByRole('main')).toContainText('唐嘉怡的“采购申请”已审核不通过！')
  await page.getByText('申批结果').tap()
  await page.getByRole('tab', { name: '已审批' }).tap()
  await card(page, '朗诵比赛').tap()
  await expect(page.getByText('不同意原因：请先向社团借用')).toBeVisible()
})

test('after the last agreement a handler buys, and what is meant for the store room arrives there', async ({
  enter,
}) => {
  // Reads the stock directly from the practice data, not from a screen. It is `undefined` for a
  // name that isn't there.
  const stockOf = (name: string) => allGoods().find(({ GoodsName }) => GoodsName === name)?.Stock
  const page = await enter('admin', 'purchase.html#/shoppingcart')
  // Chosen before the form is opened and not again after the reload. The handler's card shows `入库`
  // later only if the choice was kept.
  await page.getByRole('radio', { name: '入库' }).tap()
  // A phone short of memory may drop the page while a photo of another line is taken.
  await tap(page, '新增')
  await expect(page.getByLabel('物品名称')).toBeVisible()
  await page.reload()
  await tap(page, '返回')
  await page.getByRole('checkbox', { name: /硒鼓/ }).tap()
  await send(page, '确定', '申请成功')
  await expect(page).toHaveURL(/applyrecord/)
  // The kind is back at "领用" for the next request.
  await tap(page, '返回')
  await expect(page.getByRole('radio', { name: '领用' })).toBeChecked()

  await enter('leader', 'purchase.html#/approval')
  await card(page, '黑色硒鼓').tap()
  await send(page, '同意', '提交成功')

  await enter('logistics', 'purchase.html#/purchasestorage')
  const before = stockOf('黑色硒鼓')!
  await expect(card(page, '黑色硒鼓')).toContainText('入库')
  await card(page, '黑色硒鼓').tap()
  // Neither an empty price nor 0 is accepted, and the message comes only after the question has
  // been answered with yes.
  for (const price of ['', '0']) {
    await page.getByLabel('实际单价').fill(price)
    await tap(page, '确认')
    await tap(page, '是')
    await told(page, '请输入实际单价')
  }
  await page.getByLabel('实际单价').fill('199.9')
  await page.reload()
  // The price typed before the reload is still there: 199.9 * 10 = 1,999.00.
  await expect(page.getByText('￥1,999.00')).toBeVisible()
  await send(page, '确认', '提交成功')
  await page.getByRole('tab', { name: '已办理' }).tap()
  await expect(card(page, '黑色硒鼓')).toContainText('实际单价：￥199.90')
  // The ten pieces bought are added to the stock when the handler confirms, without a further
  // step.
  expect(stockOf('黑色硒鼓')).toBe(before + 10)

  await enter('admin', 'purchase.html#/goodspurchase')
  await page.getByRole('tab', { name: '已采购' }).tap()
  await card(page, '黑色硒鼓').tap()
  await expect(page.getByRole('listitem').filter({ hasText: '罗秀英' })).toContainText('置购完成')
})

test("the home screen shows the tiles of the user's roles", async ({ enter }) => {
  const tiles = ['采购申请', '申批结果', '物品购置', '审批', '采购入库']
  // The numbers are places in `tiles`. Given an array, `toHaveText` compares number and order too,
  // so a tile that a role should not see makes the test fail.
  for (const [account, seen] of [
    ['teacher', [0, 1]],
    ['leader', [0, 1, 3]],
    ['admin', [0, 1, 2, 3, 4]],
  ] as const) {
    const page = await enter(account, 'purchase.html')
    await expect(page.locator('.tiles').getByRole('button')).toHaveText(seen.map((i) => tiles[i]!))
  }
})

test('own requests go on beyond the first page', async ({ enter }) => {
  const page = await enter('teacher', 'purchase.html#/applyrecord')
  await expect(page.getByRole('article')).toHaveCount(10)
  // Bringing the last entry into view loads the next page: 10 entries become 15. Doing so again
  // finds no more and shows the closing text.
  await page.getByRole('article').last().scrollIntoViewIfNeeded()
  await expect(page.getByRole('article')).toHaveCount(15)
  await page.getByRole('article').last().scrollIntoViewIfNeeded()
  await expect(page.getByText('没有更多了')).toBeVisible()
})
