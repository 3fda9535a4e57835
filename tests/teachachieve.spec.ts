/*
 * Walks claims for teaching achievements through a browser, from the teacher's form past the
 * approvers to the teacher's results and personal file. A test signs in through `enter` and goes
 * on with the same `page` when it enters again in another role, so the later role meets what the
 * earlier one stored. The approval tests start from a claim that the practice data already holds,
 * while the form tests send their own. `claims()` lets a test look at the stored claims directly,
 * past the browser.
 */
import type { Page } from '@playwright/test'
import { claims } from '../practice/school/achievements'
import { expect, loseOnce, refuseOnce, test } from './school'
import { card, chooseOnWheel, formRow, send, tap, told } from './steps'

/**
 * Without `exact`, a placeholder that merely contains the text would match too, so 书号 could also
 * hit a longer one.
 */
const fill = (page: Page, field: string, text: string) => page.getByPlaceholder(field, { exact: true }).fill(text)

async function addPhoto(page: Page, label: string) {
  const strip = formRow(page, label)
  // The count is taken before the upload, so the check also works for a strip that already holds
  // photos: with 2 before, it waits for 3.
  const before = await strip.getByRole('listitem').count()
  const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')
  await strip.locator('input').setInputFiles({ name: 'a.svg', mimeType: 'image/svg+xml', buffer })
  await expect(strip.getByRole('listitem')).toHaveCount(before + 1)
}

/** Opens a waiting claim of a kind as its approver. */
async function openWaiting(page: Page, kind: string, name: string) {
  await tap(page, '审批')
  await formRow(page, kind).click()
  // The heading shows that the list of this kind has opened. Without the wait, a card of the page
  // before could be clicked.
  await expect(page.getByRole('heading', { name: `${kind}(待审批)` })).toBeVisible()
  await card(page, name).click()
}

test('a teacher claims a research project; people removed from it stay removed', async ({ enter, page }) => {
  await enter('teacher', 'teachachieve.html')
  await expect(page.getByRole('button', { name: '审批', exact: true })).toBeHidden()
  await tap(page, '课题研究')
  await tap(page, '提交')
  await told(page, '课题名称不能为空')
  await fill(page, '课题名称', '小学习作讲评课研究')
  // Both times get 2025-03-08 09:30. Equal is not later, so the message comes up at the second
  // choice, without 提交.
  for (const label of ['立项时间', '结题时间']) {
    await formRow(page, label).click()
    await chooseOnWheel(page, '2025年', '03月', '08日', '09时', '30分')
  }
  await told(page, '结题时间要大于立项时间')
  await fill(page, '立项单位', '区教育科学研究室')

  // A department must still be folded when its turn comes, because the locator asks for `expanded:
  // false`. One call therefore names people of different departments.
  const choose = async (list: string, ...people: [department: string, name: string][]) => {
    await tap(page, `添加${list}`)
    for (const [department, name] of people) {
      await page.getByRole('button', { name: department, expanded: false }).click()
      await page.getByRole('checkbox', { name }).click()
    }
    await tap(page, '确定')
  }
  await choose('课题主持人', ['语文组', '宋玉兰'], ['数学组', '田晓东'])
  await tap(page, '移除田晓东')
  // The second visit to the picker must add 叶婉清 to 宋玉兰 and must not bring back 田晓东, who was
  // removed outside the picker.
  await choose('课题主持人', ['英语组', '叶婉清'])
  await tap(page, '提交')
  await told(page, '请选择参会人员')
  await choose('课题参与人', ['语文组', '韩雪'])
  await addPhoto(page, '立项证书')
  // Picking people and adding a photo must leave the earlier entries in place.
  await expect(page.getByPlaceholder('课题名称')).toHaveValue('小学习作讲评课研究')
  await expect(formRow(page, '立项时间')).toContainText('2025-03-08 09:30')

  await send(page, '提交', '提交成功')
  const record = card(page, '小学习作讲评课研究')
  await expect(record).toContainText('审批中')
  await expect(record).toContainText('立项时间2025年03月08日')
  // The texts of neighbouring elements run together here, so one string checks both labels, the
  // names and their order.
  await expect(record).toContainText('课题主持人宋玉兰、叶婉清课题参与人韩雪')
  await tap(page, '返回')
  await tap(page, '课题研究')
  await expect(page.getByPlaceholder('课题名称')).toHaveValue('')
  await expect(page.getByRole('button', { name: /^移除/ })).toHaveCount(0)
})

test('a claim for courseware needs photos of the certificate and of the courseware', async ({ enter, page }) => {
  // A claim without the id of its kind would appear in no list.
  const nothing = { json: { IsPass: true, Desc: '', ReturnObject: null } }
  // `empty--` compares before it counts down: 2 and 1 give the empty answer, 0 lets the third
  // request through. The route is set before `enter`, so that it also catches requests of the
  // first load.
  let empty = 2
  await page.route('**/GetEnumDataByCode*', (route) => (empty-- > 0 ? route.fulfill(nothing) : route.fallback()))
  await enter('teacher', 'teachachieve.html#/zzkj')
  await fill(page, '课件名称', '《秋天的雨》互动课件')
  await tap(page, '提交')
  await told(page, '请录入授权单位')
  await fill(page, '授奖单位', '区电化教育馆')
  await addPhoto(page, '获奖证书')
  await tap(page, '提交')
  await told(page, '请上传展示课件')
  await addPhoto(page, '课件展示')
  await send(page, '提交', '参数有误，请重新进入页面')

  await tap(page, '申请记录')
  // One claim was there from the start. A second card at this point would mean that the refused
  // claim had been stored after all.
  await expect(card(page, '课件名称')).toHaveCount(1)
  await tap(page, '返回')
  await send(page, '提交', '提交成功')
  await expect(card(page, '课件名称')).toHaveCount(2)
  const [sent] = claims()
  expect(sent).toMatchObject({ ConfigCode: '011', CurrentNode: 1 })
  // The photos of the certificate and of the courseware must arrive in separate lists, one in
  // each.
  expect([sent!.proofs, sent!.shown].map((photos) => photos.length)).toEqual([1, 1])

  await card(page, '《秋天的雨》').click()
  await expect(page.getByRole('heading', { name: '自制课件' })).toBeVisible()
  await expect(page.getByRole('button', { name: /查看(证书|课件)图片1/ })).toHaveCount(2)
  await expect(page.getByRole('button', { name: '同意', exact: true })).toBeHidden()
})

test('a book is claimed with its number, also when the prefixes are loaded late', async ({ enter, page }) => {
  await loseOnce(page, 'GetEnumDataByCode')
  await enter('teacher', 'teachachieve.html#/participatebook')
  await fill(page, '书籍名称', '整本书阅读三十讲')
  await tap(page, '提交')
  await told(page, '书号类型不能空')
  await formRow(page, '书号类型').click()
  await chooseOnWheel(page, 'ISBN 978-7-')
  await fill(page, '书号', '5499-0188-2')
  await fill(page, '出版社', '江苏凤凰教育出版社')
  await addPhoto(page, '参编证明')
  await send(page, '提交', '提交成功')
  // The chosen prefix and the typed rest are joined: `ISBN 978-7-` and `5499-0188-2`.
  await expect(card(page, '整本书阅读三十讲')).toContainText('书号ISBN 978-7-5499-0188-2')
})

test('after two approvers have agreed, the claim is in the file of the teacher', async ({ enter, page }) => {
  await enter('section', 'teachachieve.html')
  await openWaiting(page, '课例获奖', '慈母情深')
  await tap(page, '同意')
  await told(page, '请先选择认定级别')
  await formRow(page, '认定级别').click()
  // 学会 is picked before the level, and both together read (学会)省级. The 市级 further down is picked
  // without it.
  await page.getByRole('radio', { name: '学会' }).click()
  await page.getByRole('radio', { name: '省级' }).click()
  await expect(formRow(page, '认定级别')).toContainText('(学会)省级')
  // Opening the levels again clears the level of a society.
  await formRow(page, '认定级别').click()
  await tap(page, '关闭')
  await expect(formRow(page, '认定级别')).toContainText('暂无')
  await formRow(page, '认定级别').click()
  await page.getByRole('radio', { name: '市级' }).click()
  await send(page, '同意', '提交成功')
  // The home screen still shows the slide with this tile.
  await expect(page.getByRole('button', { name: '审批', exact: true })).toBeInViewport()
  await tap(page, '审批')
  await page.getByRole('tab', { name: '已审批' }).click()
  await formRow(page, '课例获奖').click()
  // The first approval moves the claim to 已审批 for this approver, but its state stays 审批中 because
  // the second approver has yet to agree.
  await expect(card(page, '慈母情深')).toContainText('审批中')
  await page.getByRole('main').evaluate((main) => main.scrollTo(0, main.scrollHeight))
  // `count()` does not wait, so the poll repeats it until at least 11 cards are there after the
  // scrolling.
  await expect.poll(() => page.getByRole('article').count()).toBeGreaterThan(10)

  await enter('leader', 'teachachieve.html')
  await openWaiting(page, '课例获奖', '慈母情深')
  await formRow(page, '认定级别').click()
  await page.getByRole('radio', { name: '学会' }).click()
  await page.getByRole('radio', { name: '省级' }).click()
  // The chosen level is shown in place of the one that the first approver has given, also after a refusal.
  await expect(formRow(page, '认定级别')).toContainText('(学会)省级')
  await refuseOnce(page, 'Aduit', '请稍后再试')
  await send(page, '同意', '请稍后再试')
  await expect(formRow(page, '认定级别')).toContainText('(学会)省级')
  await send(page, '同意', '提交成功')
  await expect(page.getByText('【课例获奖】《慈母情深》第一课时')).toBeVisible()

  await enter('teacher', 'teachachieve.html#/auditresult')
  await formRow(page, '课例获奖').click()
  await card(page, '慈母情深').click()
  // The teacher sees the level of the second approver, not the 市级 that the first one gave.
  await expect(card(page, '慈母情深')).toContainText('认定级别(学会)省级')
  await page.goto('businessfile.html')
  await page.getByRole('tab', { name: '教学成果' }).click()
  await page.getByRole('tab', { name: '课例获奖' }).click()
  await expect(page.getByText('《慈母情深》第一课时')).toBeVisible()
})

test('an approver can refuse without a level, and the teacher sees the result', async ({ enter, page }) => {
  await enter('section', 'teachachieve.html')
  await openWaiting(page, '课例获奖', '慈母情深')
  await refuseOnce(page, 'Aduit', '该成果已审批')
  await send(page, '不同意', '该成果已审批')
  // The claim can be sent again after the refused request. One 不同意 ends it: no second approver
  // enters before the teacher sees 审核不通过.
  await send(page, '不同意', '提交成功')

  await enter('teacher', 'teachachieve.html#/auditresult')
  await page.getByRole('tab', { name: '审批不通过' }).click()
  await formRow(page, '课例获奖').click()
  await expect(card(page, '慈母情深')).toContainText('审核不通过')
})
