/*
 * Runs purchase requests from the cart to the stock room, in memory. Goods gather in a cart,
 * become a request, pass one or two approvers in turn and are then bought, with the real prices
 * written beside the estimated ones. ask, decide and buy are the three steps that move a request
 * on, and they must come in that order. The seeds are built by calling these same steps with past
 * times, so example data and live requests follow the same rules. Cart and requests live in
 * office, whose objects the handlers change in place.
 */
import type {
  FlowStep,
  HandledRequest,
  PurchaseGoods,
  PurchaseRequest,
  PurchaseService,
  StoredPhoto,
} from '../../module/purchase/service'
import { hasId, type Id } from '../../frame/text'
import { byId, type Handlers, newId, pageOf, Refusal, rightNow, seeded } from '../school/core'
import { daysBack } from '../school/days'
import { goodsTypes, putIntoStock, typeNameOf } from '../school/goods'
import { personByAccount, type Person, type Roles } from '../school/people'
import type { ToDos } from '../school/pages'

export const roles: Roles = { staff: '000', admin: '001,002,003', leader: '002', section: '002', logistics: '003' }

export const todos: ToDos = {
  section: [[0, 'approval', '唐嘉怡提交了采购申请，请您审批']],
  leader: [[1, 'approval', '唐嘉怡提交了采购申请，请您审批']],
  admin: [[0, 'approval', '田晓东提交了采购申请，请您审批']],
  logistics: [[2, 'purchasestorage', '有通过审批的采购申请等待您购置']],
}

interface Goods extends PurchaseGoods {
  ImgList: StoredPhoto[]
}
interface Request extends PurchaseRequest {
  PurchaseGoodList: Goods[]
  FlowList: FlowStep[]
}
/**
 * All carts share one array; owner is the UserId that separates them.
 */
interface CartLine {
  owner: string
  goods: Goods
}

/**
 * Each use gets an id of its own, by which an edit can later remove exactly this photo.
 */
const photo = (ImgUrl: string) => ({ ImgId: newId(), ImgUrl })

type Line = [name: string, picture: string, type: number, fee: number, quantity: number, unit: string, use: string]
/**
 * The real fees stay 0 until buy fills them in. An empty picture name gives a line without photos.
 */
const lineOf = ([GoodsName, picture, type, UnitFee, TotalNum, GoodsUnit, Remark]: Line): Goods => ({
  Id: newId(),
  GoodsName,
  GoodsTypeId: String(type),
  GoodsTypeName: typeNameOf(String(type)),
  UnitFee,
  TotalNum,
  GoodsUnit,
  Remark,
  RealUnitFee: 0,
  RealTotalFee: 0,
  ImgList: picture ? [photo(`goods/${picture}.svg`)] : [],
})

// Requests of the Chinese group go to its leader first, all others to the office, and then to the head.
const approversOf = ({ UserId, DepartName }: Person) =>
  [personByAccount(DepartName === '语文组' ? 'section' : 'admin'), personByAccount('leader')].filter(
    (one) => one.UserId !== UserId,
  )

/**
 * Opens a request at its first approver. In FlowList, CurrentNode 1 marks the step that waits and
 * 0 a step not yet reached, whose time is a placeholder until its turn comes. Since approversOf
 * leaves out the requester, somebody who is an approver gets a single step and never decides on
 * their own request.
 */
function ask(who: Person, PurchaseType: number, PurchaseGoodList: Goods[], at = rightNow()): Request {
  const approvers = approversOf(who)
  return {
    Id: newId(),
    CreateUserId: who.UserId,
    CreateUserName: who.UserName,
    CreateTime: at,
    UpdateTime: at,
    CurrentNode: 1,
    CurrentHandler: approvers[0]!.UserId,
    AttnStatus: 0,
    AttnUeseName: '',
    PurchaseType,
    PurchaseGoodList,
    FlowList: approvers.map((one, i) => ({
      No: i + 1,
      CreateUserId: one.UserId,
      CreateUserName: one.UserName,
      CurrentNode: i ? 0 : 1,
      CreateTime: i ? '0001-01-01 00:00:00' : at,
      HandlRemark: '',
    })),
  }
}

/**
 * Settles the waiting step and moves the request on; exactly one step must be waiting, or there is
 * nothing to write to. Steps end as 2 agreed or 3 refused, and the request takes the same numbers
 * once it is finished. With two steps, the first consent leaves the request at 1 and hands it to
 * the second approver; the second sets it to 2 and AttnStatus to 1, ready for buying. A refusal
 * ends it at once, and later steps stay at 0.
 */
function decide(request: Request, agreed: boolean, HandlRemark = '', at = rightNow()) {
  const place = request.FlowList.findIndex(({ CurrentNode }) => CurrentNode === 1)
  Object.assign(request.FlowList[place]!, { CurrentNode: agreed ? 2 : 3, CreateTime: at, HandlRemark })
  const next = agreed ? request.FlowList[place + 1] : undefined
  if (next) Object.assign(next, { CurrentNode: 1, CreateTime: at })
  else if (agreed) Object.assign(request, { AttnStatus: 1, AttnUeseName: personByAccount('logistics').UserName })
  request.CurrentNode = next ? 1 : agreed ? 2 : 3
  // Without a next step nobody holds the request, so it leaves the list of waiting approvals.
  request.CurrentHandler = next?.CreateUserId ?? ''
  request.UpdateTime = at
}

/**
 * Prices are matched to goods by position, so there must be one for each line in the same order. A
 * real price of 11.4 for 10 packs gives a total of 114. AttnStatus 2 closes the purchase.
 */
function buy(request: Request, prices: number[], at = rightNow()) {
  request.PurchaseGoodList.forEach((line, i) => {
    line.RealUnitFee = prices[i]!
    line.RealTotalFee = line.RealUnitFee * line.TotalNum
  })
  request.AttnStatus = 2
  request.UpdateTime = at
}

/** `far`: 0 undecided, 1 the first approver has agreed, 2 being bought, 3 bought; a text is the reason of a refusal. */
type Seed = [by: string, daysAgo: number, far: number | string, lines: Line[], intoStock?: boolean]

// prettier-ignore
const routine: [name: string, picture: string, fee: number, count: number, unit: string, use: string][] = [
  ['彩色卡纸', 'paper', 12, 10, '包', '制作识字卡片'],
  ['书法毛边纸', 'paper', 18, 6, '刀', '写字课练习'],
  ['奖状', 'paper', 0.8, 100, '张', '班级每月表彰'],
  ['姓名贴', 'paper', 9, 5, '套', '作业本和水杯标记'],
  ['作文稿纸', 'notebook', 2.5, 90, '本', '两个班的习作练习'],
  ['班级收纳箱', 'box', 32, 4, '个', '存放图书角的书和教具'],
  ['磁性黑板贴', 'chalk', 15, 6, '套', '课堂板书'],
  ['绘本《稻草人》', 'notebook', 22, 45, '本', '三年级整本书阅读'],
  ['楷书字帖', 'notebook', 11, 45, '本', '写字课练习'],
  ['红领巾', 'folder', 4, 45, '条', '三年级入队仪式'],
  ['水彩笔', 'brush', 26, 8, '盒', '制作手抄报'],
]
// prettier-ignore
const seeds: Seed[] = [
  ['teacher', 0, 0, [['朗诵比赛演出服（儿童款，110-150码）', 'box', 2, 128, 24, '套', '区级经典诵读比赛，赛后归入学校服装间循环使用'], ['道具手卷', 'paper', 2, 15.5, 24, '个', '同上']]],
  ['teacher2', 0, 0, [['几何磁性教具', 'ruler', 2, 86, 6, '套', '四年级图形与几何单元，两班共用']]],
  ['teacher', 1, 1, [['班级图书角书架', 'folder', 1, 239, 2, '个', '三年级阅读角']]],
  ['teacher2', 1, 1, [['计算器', '', 2, 25, 48, '个', '数学拓展课']]],
  ['logistics', 2, 2, [['抽取式纸巾', 'tissue', 4, 3.2, 200, '包', '补充库存'], ['7号碱性电池', 'battery', 5, 2.5, 100, '节', '补充库存，话筒和门铃用量大']], true],
  ['teacher', 3, 2, [['扩音小蜜蜂', 'headset', 5, 168, 1, '台', '原有设备损坏，已无法维修']]],
  ['admin', 4, 2, [['碎纸机', 'printer', 1, 399, 1, '台', '教务处销毁过期的学生档案']]],
  ['teacher', 5, '同类器材器材室还有库存，请先到物品领用处申请。', [['软式排球', 'ball', 3, 45, 12, '个', '课间活动']]],
  ['admin', 8, 3, [['钥匙牌', 'folder', 1, 0.8, 100, '个', '各办公室和专用教室统一编号']]],
  ...routine.map(([name, picture, fee, count, unit, use], i): Seed =>
    ['teacher', 9 + i * 5, 3, [[name, picture, 1, fee, count, unit, use]]],
  ),
]

function requests() {
  // Replays each seed through the real steps: sent at 08:20, first consent at 10:15, second at
  // 15:30, or a refusal at 11:40. A text in `far` is a refusal, and Number() makes NaN of it, so
  // both later comparisons fail and the request stays refused.
  return seeds.map(([by, daysAgo, far, lines, intoStock]) => {
    const request = ask(personByAccount(by), intoStock ? 2 : 1, lines.map(lineOf), daysBack(daysAgo, '08:20'))
    if (typeof far === 'string') decide(request, false, far, daysBack(daysAgo, '11:40'))
    else if (far > 0) decide(request, true, '', daysBack(daysAgo, '10:15'))
    // The check of CurrentNode matters for requests with a single approver: they are finished
    // after the first consent, and a second decide would find no waiting step.
    if (Number(far) > 1 && request.CurrentNode === 1)
      decide(request, true, '同意，注意比价', daysBack(daysAgo, '15:30'))
    // Bought three days after the request for 95% of the estimate, rounded to cents: 18 becomes
    // 17.1, and 6 of them cost 102.6.
    if (Number(far) > 2)
      buy(
        request,
        lines.map(([, , , fee]) => Number((fee * 0.95).toFixed(2))),
        daysBack(daysAgo - 3, '16:05'),
      )
    return request
  })
}

const office = seeded(() => {
  const cart = (account: string, lines: Line[]): CartLine[] =>
    lines.map((line) => ({ owner: personByAccount(account).UserId, goods: lineOf(line) }))
  return {
    requests: requests(),
    cart: [
      ...cart('teacher', [
        ['田字格磁性黑板贴', 'chalk', 2, 32, 2, '张', '三年级写字教学'],
        ['学生作品展示夹', 'stapler', 1, 12.8, 40, '个', '教室后墙作品栏，每位学生一个，学期末回收'],
      ]),
      ...cart('admin', [['黑色硒鼓', 'printer', 5, 210, 10, '个', '文印室印试卷']]),
    ],
  }
})

const cartOf = ({ UserId }: Person) => office.cart.filter(({ owner }) => owner === UserId)
/**
 * Looks only in the caller's own cart, so the id of somebody else's line is refused like one that
 * is gone. The result is the stored object itself, and changes to it change the cart.
 */
const ownLine = (id: string, who: Person) => {
  const found = cartOf(who).find(({ goods }) => goods.Id === id)
  if (!found) throw new Refusal('该物品已不在采购车中')
  return found.goods
}
/**
 * Puts a new array in place of office.cart, so read the cart through office each time and don't
 * hold on to it. Lines of other owners stay even if their ids are listed.
 */
const takeFromCart = (ids: Id[], who: Person) =>
  (office.cart = office.cart.filter(({ owner, goods }) => owner !== who.UserId || !hasId(ids, goods.Id)))

const requestOf = (id: string) => byId(office.requests, id, '该申请不存在')
/**
 * Sorts a copy, since sort works in place and would otherwise reorder the stored requests. Times
 * are compared as text.
 */
const newest = (rows: Request[]) =>
  [...rows].sort((a, b) => (a.UpdateTime === b.UpdateTime ? 0 : a.UpdateTime < b.UpdateTime ? 1 : -1))

/**
 * The purchasing calls expect the goods and their photos under other field names; the stored
 * request keeps its own.
 */
const handled = ({ PurchaseGoodList, ...request }: Request): HandledRequest => ({
  ...request,
  PurchaseDetailList: PurchaseGoodList.map(({ ImgList, ...line }) => ({ ...line, ImageList: ImgList })),
})

/** A line's photos after an edit: without the removed ones, with the added ones. */
const photosAfter = ({ ImgList }: Pick<Goods, 'ImgList'>, added: string[] = [], removed: Id[] = []) => [
  ...ImgList.filter(({ ImgId }) => !hasId(removed, ImgId)),
  ...added.map(photo),
]

/**
 * '-1' lets everything through and '4' stands for finished either way, agreed or refused. Other
 * values must equal the node.
 */
const isOfNode = ({ CurrentNode }: Request, node: string) =>
  node === '-1' || (node === '4' ? CurrentNode > 1 : String(CurrentNode) === node)

/**
 * The list for the purchaser counts one lower than AttnStatus: '0' asks for requests waiting to be
 * bought, '1' for those already bought.
 */
export const service: Handlers<PurchaseService> = {
  'PurchaseTeacher/GetMyNewNoticeList': ({ pageIndex, top }, who) => {
    const ended = newest(office.requests.filter((one) => one.CreateUserId === who.UserId && one.CurrentNode > 1))
    // A positive top cuts the list short and ignores the page; a missing or zero top falls back to
    // paging.
    return Number(top) > 0 ? ended.slice(0, Number(top)) : pageOf(ended, pageIndex)
  },

  'PurchaseTeacher/GetPurchaseGoodsList': (_, who) => cartOf(who).map(({ goods }) => goods),
  'PurchaseTeacher/GetPurchaseGoodsDetails': ({ purchaseGoodsId }, who) => ownLine(purchaseGoodsId, who),
  'PurchaseTeacher/GoodsTypeList': () => goodsTypes,
  'PurchaseTeacher/AddPurchaseGoods': ({ Id, ImgList, DelImgIdList, UnitFee, TotalNum, ...sent }, who) => {
    // Amounts are turned into numbers for later arithmetic. The type name comes from the type id
    // and replaces one that was sent.
    const fields = {
      ...sent,
      UnitFee: Number(UnitFee),
      TotalNum: Number(TotalNum),
      GoodsTypeName: typeNameOf(sent.GoodsTypeId),
    }
    if (Id) {
      const line = ownLine(Id, who)
      // photosAfter reads the old photos before Object.assign replaces them, so kept photos retain
      // their ids.
      Object.assign(line, fields, { ImgList: photosAfter(line, ImgList, DelImgIdList) })
      return
    }
    // The blank line supplies a fresh id and zero real fees; the sent fields then overwrite the
    // rest.
    const goods = { ...lineOf(['', '', 1, 0, 0, '', '']), ...fields, ImgList: photosAfter({ ImgList: [] }, ImgList) }
    office.cart.push({ owner: who.UserId, goods })
  },
  'PurchaseTeacher/DelPurchaseGoods': ({ PurchaseGoodsIdList }, who) => void takeFromCart(PurchaseGoodsIdList, who),
  'PurchaseTeacher/AddPurchase': ({ PurchaseType, PurchaseGoodsList }, who) => {
    // Resolving every line first means that a missing one refuses the call before the request
    // exists or the cart changes.
    const lines = PurchaseGoodsList.map(({ Id }) => ownLine(Id, who))
    office.requests.unshift(ask(who, Number(PurchaseType), lines))
    takeFromCart(
      lines.map(({ Id }) => Id),
      who,
    )
  },
  'PurchaseTeacher/UpLoadImage': ({ ImageUrl }) => ImageUrl,

  'PurchaseTeacher/GetMyPurchaseList': ({ pageIndex, node, attStatus }, who) =>
    pageOf(
      office.requests.filter(
        (one) =>
          one.CreateUserId === who.UserId &&
          isOfNode(one, node) &&
          (attStatus === '-1' || String(one.AttnStatus) === attStatus),
      ),
      pageIndex,
    ),
  'PurchaseTeacher/GetPurchaseDetail': ({ purchaseId }) => requestOf(purchaseId),

  'PurchaseAudit/GetPurchaseApprovalList': ({ pageIndex, approvalStatus }, { UserId }) => {
    const waiting = office.requests.filter(({ CurrentHandler }) => CurrentHandler === UserId)
    // Shows what this approver has decided. A request still waiting for the next approver is sent
    // with node 4, on a copy, so the stored node remains 1.
    const decided = office.requests
      .filter(({ FlowList }) => FlowList.some((step) => step.CreateUserId === UserId && step.CurrentNode > 1))
      .map((one) => ({ ...one, CurrentNode: one.CurrentNode === 1 ? 4 : one.CurrentNode }))
    return pageOf(approvalStatus === '1' ? waiting : decided, pageIndex)
  },
  'PurchaseAudit/GetPurchaseApprovalDetails': ({ purchaseId }) => requestOf(purchaseId),
  'PurchaseAudit/PurchaseApproval': ({ PurchaseId, Status, HandlRemark }, { UserId }) => {
    const request = requestOf(PurchaseId)
    // Only the current approver may decide. After that the handler has changed, so a repeated
    // click is refused too.
    if (request.CurrentHandler !== UserId) throw new Refusal('该申请已处理，请勿重复审批')
    decide(request, Status === '1', HandlRemark)
  },

  'PurchaseOperator/GetOperatePurchaseList': ({ pageIndex, attnStatus }) =>
    pageOf(office.requests.filter(({ AttnStatus }) => AttnStatus === Number(attnStatus) + 1).map(handled), pageIndex),
  'PurchaseOperator/GetOperatePurchaseInfo': ({ pid }) => handled(requestOf(pid)),
  'PurchaseOperator/BuyPurchaseOperate': ({ Id, DataList = [] }, who) => {
    const request = requestOf(Id)
    if (request.AttnStatus !== 1) throw new Refusal('该申请已购置，请勿重复提交')
    // Photos are matched by position like the prices; a line without an entry keeps its photos.
    // This comes before the stocking below, which passes on the updated pictures.
    request.PurchaseGoodList.forEach((line, i) => {
      line.ImgList = photosAfter(line, DataList[i]?.ImageUrl, DataList[i]?.DelImgIdList)
    })
    buy(
      request,
      DataList.map(({ RealUnitFee }) => Number(RealUnitFee)),
    )
    // Replaces the default name set on approval with that of the person who really bought the
    // goods.
    request.AttnUeseName = who.UserName
    // Only type 2 requests go into stock; others end with the purchase.
    if (request.PurchaseType !== 2) return
    for (const { GoodsName, GoodsTypeId, TotalNum, ImgList } of request.PurchaseGoodList)
      putIntoStock(
        { GoodsName, GoodsTypeId: String(GoodsTypeId), pictures: ImgList.map(({ ImgUrl }) => ImgUrl) },
        TotalNum,
      )
  },
}
