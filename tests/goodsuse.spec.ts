/*
 * Follows school goods from the catalogue through cart, address and order to delivery and rating,
 * and then the administrator's side: new goods, shelf, pending orders and stock. When a test needs
 * both sides, it hands its page to `enter` again, so the second account works in the same browser
 * page. Lost or refused answers are arranged just before the step that sends the request, and
 * affect one call only. Reloads in the middle of a form check that what was typed is kept.
 */
import type { Page } from '@playwright/test'
import { expect, loseAnswerOnce, loseOnce, refuseOnce, test } from './school'
import { card, chooseOnWheel, send, tap, told, typeOver } from './steps'

/**
 * Tapping needs a browser context with touch turned on. `exact` keeps a tab from matching another
 * whose name contains this one.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).tap()

test('goods go from the catalogue through the cart into an order', async ({ enter, context }) => {
  const page = await enter('teacher', 'goodsuse.html')
  await tab(page, '教学用具')
  await expect(page.getByText('中性笔')).toHaveCount(0)
  // The search is made within the chosen category, so 三角板, which belongs there too, has to
  // disappear.
  await page.getByPlaceholder('请输入搜索内容').fill('粉笔')
  await page.keyboard.press('Enter')
  await expect(page.getByText('三角板')).toHaveCount(0)
  await page.getByRole('button', { name: /无尘粉笔/ }).tap()

  const quantity = page.getByRole('textbox', { name: '领取数量' })
  // Types over what the field already holds. The value must become 5 and not have the digit
  // appended.
  await typeOver(quantity, '5')
  await expect(quantity).toHaveValue('5')
  // An empty field is allowed while typing and only reported when the goods are added.
  await quantity.fill('')
  await tap(page, '加入领物车')
  await told(page, '领取数量必须大于1')
  // A number that is too high is lowered to the most that may be taken, 7 here, and 增加 is then
  // disabled.
  await quantity.fill('99')
  await expect(quantity).toHaveValue('7')
  await expect(page.getByRole('button', { name: '增加' })).toBeDisabled()
  // Sets 1 and adds one, which gives the 2 pieces counted on the order form further down.
  await quantity.fill('1')
  await tap(page, '增加')
  let sent = 0
  // Holds the request back for 300 ms, so the second click of the double click comes while the
  // first is still under way. Only one request may be sent, or the cart would get the goods twice.
  await context.route('**/AddGoodCar', async (route) => {
    sent += 1
    await new Promise((later) => setTimeout(later, 300))
    await route.continue()
  })
  await page.getByRole('button', { name: '加入领物车' }).dblclick()
  await told(page, '加入购物车成功')
  expect(sent).toBe(1)

  // Adding the goods leads to the cart, where nothing is ticked at first.
  await tap(page, '确定')
  await told(page, '请选择物品')
  await page.getByRole('checkbox', { name: /无尘粉笔/ }).tap()
  await tap(page, '确定')
  await tap(page, '是')
  await expect(page.getByText('共计：2件物品')).toBeVisible()
  // Tapping the address that is already filled in opens the dialog with the others.
  await page.getByText('行政楼三楼').tap()
  await page.getByRole('dialog').getByText('三年级(1)班教室').tap()
  await page.getByLabel('留言').fill('请送到教室')
  // Back in the cart, the user changes the order. What was typed for it stays.
  await tap(page, '返回')
  // The tick is gone after the return, so this tap sets it again. The address chosen before has to
  // be there on the new form as well.
  await page.getByRole('checkbox', { name: /无尘粉笔/ }).tap()
  await tap(page, '确定')
  await tap(page, '是')
  await expect(page.getByText('三年级(1)班教室')).toBeVisible()
  await send(page, '提交订单', '提交成功')

  // The number is part of the link's name, so this also checks the count of orders waiting for
  // delivery.
  await page.getByRole('link', { name: '2 待送货' }).tap()
  await card(page, '无尘粉笔').tap()
  await expect(page.getByText('三年级(1)班教室')).toBeVisible()
  await expect(page.getByText('留言：请送到教室')).toBeVisible()
  await send(page, '取消订单', '取消成功!')
  await expect(card(page, '无尘粉笔')).toHaveCount(0)
  // Goods of a cancelled order don't return to the cart, which therefore has to be empty.
  await enter('teacher', 'goodsuse.html#/shoppingCart', page)
  await expect(page.getByText('空空如也，去添加点什么吧')).toBeVisible()
})

test('an order without a default address goes on with the address that the user adds or chooses', async ({ enter }) => {
  const page = await enter('teacher2', 'goodsuse.html')
  await page.getByRole('button', { name: /备课本/ }).tap()
  // Has to be in place before 立即领取, as the order form that opens next asks for the default
  // address.
  await refuseOnce(page, 'GetMyDefaultAddress', '没有默认地址')
  await tap(page, '立即领取')
  await tap(page, '提交订单')
  await told(page, '请添加地址')
  await page.getByText('您尚未添加收货地址').tap()
  // A row holds a field, the text to enter and the message expected before it is entered.
  const filled = [
    ['收货人', '田晓东', '请输入收货人'],
    ['手机号码', '12345678901', '请输入手机号码'],
    ['手机号码', '15400000000', '手机号码格式不正确'],
    ['详细位置', '科技楼201', '请输入详细位置'],
  ] as const
  for (const [field, text, missing] of filled) {
    // Saves first and fills afterwards, so a message is caused by what the earlier rows left
    // behind. In the third pass, 12345678901 from the second is refused for its format and
    // replaced by 15400000000. After the last pass the form is complete.
    await tap(page, '保存')
    await told(page, missing)
    await page.getByLabel(field).fill(text)
  }
  await send(page, '保存', '新增成功')
  // Tapping the new address chooses it for the order and leads back to the order form.
  await card(page, '科技楼201').tap()
  await expect(page.getByText('科技楼201')).toBeVisible()
  await page.getByLabel('留言').fill('请在上班时间送来')
  await page.reload()
  await expect(page.getByLabel('留言')).toHaveValue('请在上班时间送来')
  // The address isn't chosen again after the reload, so it must have been kept along with the
  // message.
  await send(page, '提交订单', '提交成功')

  // The address exists, but isn't the default one.
  await enter('teacher2', 'goodsuse.html', page)
  await page.getByRole('button', { name: /回形针/ }).tap()
  await tap(page, '立即领取')
  await expect(page.getByText('选择收货地址')).toBeVisible()
  // The chosen goods are kept even if nothing was typed yet.
  await page.reload()
  await tap(page, '选择收货地址')
  await page.getByRole('dialog').getByText('科技楼201').tap()
  await send(page, '提交订单', '提交成功')

  // The order was sent, so the list no longer offers to choose an address for it.
  await tap(page, '收货地址')
  await expect(card(page, '科技楼201')).toBeVisible()
  await expect(page.getByText('选择本次订单的收货地址')).toBeHidden()
  // The address is changed and made the default in one go, so both must show in the list
  // afterwards.
  await tap(page, '编辑')
  await page.getByLabel('详细位置').fill('科技楼202')
  await page.getByRole('switch').tap()
  await send(page, '保存', '修改成功')
  await expect(card(page, '科技楼202')).toContainText('默认地址')
})

test('when the answer to an order was lost, the next try leads to the orders', async ({ enter }) => {
  const page = await enter('teacher', 'goodsuse.html')
  await page.getByRole('button', { name: /备课本/ }).tap()
  await tap(page, '立即领取')
  await page.getByLabel('留言').fill('请送到教室')
  // The service carries the order out and only its answer is lost, so the page reports a failure
  // although the order exists.
  await loseAnswerOnce(page, 'OnceSureOrder')
  await send(page, '提交订单', '无法连接到服务器，请检查网络是否连接')
  // The second try finds the goods gone from the cart. Instead of ordering twice, the page says so
  // and goes to the orders, where the first one is listed.
  await send(page, '提交订单', '该物品已不在领物车中')
  await expect(card(page, '备课本').first()).toContainText('取消订单')
  await tap(page, '返回')
  // Going back must still show the typed message, because the page was never told that the order
  // went through.
  await expect(page.getByLabel('留言')).toHaveValue('请送到教室')
})

test('a requester rates a received order, and the administrator reads the rating', async ({ enter }) => {
  // The address opens the tab with orders to be received. It holds a single one, so it is empty
  // after the confirmation.
  const page = await enter('teacher', 'goodsuse.html#/myorder?index=1')
  await send(page, '确认收货', '收货成功!')
  await expect(page.getByText('暂无记录')).toBeVisible()
  await tab(page, '待评价')
  await card(page, '无尘粉笔').getByRole('button', { name: '评价' }).tap()
  await tap(page, '发布')
  await told(page, '请输入评价内容')
  await page.getByPlaceholder('来发表你对这个订单的评价').fill('颜色很齐')
  // The rating text isn't typed again, so publishing can only succeed if it was kept.
  await page.reload()
  // Counting starts at 0, so this is the fourth radio button. The administrator must see 4星 below.
  await page.getByRole('radio').nth(3).tap()
  await send(page, '发布', '评论成功')
  await expect(page.locator('section').filter({ hasText: '近期使用' })).toContainText('无尘粉笔')

  await enter('admin', 'goodsuse.html#/orderlist', page)
  await card(page, '无尘粉笔').first().tap()
  await expect(page.getByText('颜色很齐')).toBeVisible()
  await expect(page.getByLabel('4星')).toBeVisible()
})

test('new goods are shown, taken off the shelf and put back', async ({ enter }) => {
  const page = await enter('admin', 'goodsuse.html')
  await tap(page, '+ 新增')
  await tap(page, '提交')
  await told(page, '请选择物品类型')
  await page.getByRole('button', { name: '类别' }).tap()
  await chooseOnWheel(page, '体育器材')
  await page.getByLabel('名称').fill('跳绳')
  await page.getByLabel('限领数量').fill('3')
  // The number of pieces is still empty, which counts as fewer than the limit of 3.
  await tap(page, '提交')
  await told(page, '限领数量不能大于物品数量')
  // A phone short of memory may drop the page while a photo is taken.
  await page.reload()
  await expect(page.getByLabel('名称')).toHaveValue('跳绳')
  // Without `exact` the label would also match 限领数量, which contains it.
  await page.getByLabel('数量', { exact: true }).fill('30')
  await tap(page, '提交')
  await told(page, '请先上传物品图片')
  const svg =
    '<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600"><path fill="teal" d="M0 0h800v600H0z"/></svg>'
  // The spaces added by `padEnd` bring the file to 200,000 bytes without changing the picture. The
  // preview is awaited, so the form isn't sent before the photo is in place.
  await page
    .locator('.slot input')
    .first()
    .setInputFiles({ name: 'rope.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(svg.padEnd(200_000)) })
  await expect(page.locator('.slot img')).toBeVisible()
  // The `<` must be shown as typed and not be read as the start of a tag. The requester's page
  // checks this below.
  await page.getByRole('textbox', { name: '物品介绍' }).fill('长度 < 3米')
  await send(page, '提交', '提交成功')

  const seen = async (count: number) => {
    await enter('teacher', 'goodsuse.html', page)
    // Waits for goods that are on the list in any case. Otherwise a count of 0 would also pass
    // while the list is still loading.
    await expect(page.getByText('中性笔')).toBeVisible()
    await expect(page.getByText('跳绳')).toHaveCount(count)
  }
  await seen(1)
  await page.getByText('跳绳').tap()
  await expect(page.getByText('长度 < 3米')).toBeVisible()
  // The button names the action and not the state. Taking the goods off the shelf leaves 0 entries
  // for the requester, and putting them back gives 1 again.
  for (const [word, count] of [
    ['下架', 0],
    ['上架', 1],
  ] as const) {
    await enter('admin', 'goodsuse.html#/goodlist', page)
    await card(page, '跳绳').getByRole('button', { name: word }).tap()
    await expect(page.getByRole('alertdialog')).toContainText(`您确定${word}该物品`)
    await tap(page, '是')
    await told(page, `${word}成功!`)
    await seen(count)
  }

  // The service took it off the shelf, but its answer was lost.
  await enter('admin', 'goodsuse.html#/goodlist', page)
  await loseAnswerOnce(page, 'SoldOutGood')
  await card(page, '跳绳').getByRole('button', { name: '下架' }).tap()
  await tap(page, '是')
  // The button must change although no answer came. The list has to show what the service stored
  // and not what the page last knew.
  await expect(card(page, '跳绳').getByRole('button', { name: '上架' })).toBeVisible()
})

test('pending orders are accepted, and a filter is kept until the user leaves the list', async ({ enter }) => {
  const page = await enter('admin', 'goodsuse.html')
  await page.getByRole('link', { name: '3 待受理' }).tap()
  // Makes the first attempt fail, after which the order must still be in the list with its button.
  await loseOnce(page, 'DealOrder')
  // A locator is looked up again at each use, so it also finds the button after the list was drawn
  // anew.
  const accept = card(page, '田晓东').getByRole('button', { name: '确认受理' })
  await accept.tap()
  await tap(page, '是')
  await told(page, '无法连接到服务器，请检查网络是否连接')
  await accept.tap()
  await tap(page, '是')
  await told(page, '成功受理')
  await expect(card(page, '田晓东')).toHaveCount(0)
  await tap(page, '返回')

  // The second pass shows that leaving the list drops the filter. 待受理 is visible again at its
  // start, although the first pass had filtered for 已签收.
  for (const [state, other] of [
    ['已签收', '已评价'],
    ['配送中', '已签收'],
  ] as const) {
    await page.getByRole('link', { name: /已处理/ }).tap()
    await expect(card(page, '待受理')).not.toHaveCount(0)
    // The filter also searches for the text that was typed and not sent.
    await page.getByPlaceholder('搜索内容').fill('唐嘉怡')
    await tap(page, '全部')
    await chooseOnWheel(page, state)
    await expect(card(page, state)).not.toHaveCount(0)
    await expect(card(page, other)).toHaveCount(0)
    // Only the typed name can keep this person out, as the filter itself goes by state.
    await expect(card(page, '田晓东')).toHaveCount(0)
    await card(page, state).first().tap()
    await expect(page.getByText(`订单状态：${state}`)).toBeVisible()
    await tap(page, '返回')
    // The filter button carries the chosen state as its name. It must still do so after an order
    // was opened and left.
    await expect(page.getByRole('button', { name: state, exact: true })).toBeVisible()
    await tap(page, '返回')
  }
})

test('short goods get a new stock', async ({ enter }) => {
  const page = await enter('admin', 'goodsuse.html#/lacksgoods')
  await tap(page, '确定')
  await told(page, '请选择需要更改的紧缺物品')
  // The new stock is typed before the goods are ticked and must outlive the reload. The tick is
  // only set afterwards.
  await page.getByRole('textbox', { name: /4号足球/ }).fill('40')
  await page.reload()
  await page.getByRole('checkbox', { name: /4号足球/ }).tap()
  await send(page, '确定', '修改成功')
  // With 40 pieces the goods are no longer short and leave the list. The others stay.
  await expect(card(page, '4号足球')).toHaveCount(0)
  await expect(card(page, '三层文件架')).toBeVisible()
})
