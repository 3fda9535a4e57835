/*
 * Answers the requests of a goods counter from data in memory: users put goods in a cart and order
 * them to an address, and staff work through the orders and the stock. putAside makes cart lines,
 * sendOrder turns them into an order and takes the stock, and move carries the order from state to
 * state. room holds the addresses, cart and orders of all users together, so a list for one user
 * is filtered with isOwn. Cart and order lines point at goods objects, not at ids, so the code
 * counts on allGoods handing out the same objects on every call.
 */
import type { GoodsUseService, Limits } from '../../module/goodsuse/service'
import {
  byId,
  type Handlers,
  inObject,
  moment,
  newId,
  pageOf,
  Refusal,
  rightNow,
  seeded,
  unescaped,
} from '../school/core'
import { daysBack } from '../school/days'
import { addGoods, allGoods, goodsTypes, removeGoods, typeNameOf, type Goods } from '../school/goods'
import type { ToDos } from '../school/pages'
import { personByAccount, personById, type Person, type Roles } from '../school/people'

export const roles: Roles = { staff: '2', admin: '1', logistics: '1' }

/**
 * Both roles below share this one array, so a change to it shows for admin and logistics alike.
 */
const waiting: ToDos[string] = [
  [0, 'pending', '唐嘉怡提交了物品领用订单，等待受理'],
  [1, 'pending', '田晓东提交了物品领用订单，等待受理'],
]
export const todos: ToDos = { admin: waiting, logistics: waiting }

interface Address {
  Id: string
  /**
   * The UserId of the person, which isOwn compares.
   */
  owner: string
  UserName: string
  Tel: string
  AddressInfo: string
  IsDefault: boolean
}

interface CartLine {
  Id: string
  owner: string
  /**
   * The goods object itself: sendOrder lowers its Stock through this reference, and putAside finds
   * an existing line by comparing it.
   */
  goods: Goods
  Num: number
  /** Taken without the cart, which doesn't list it. */
  once: boolean
}

interface Order {
  Id: string
  OrderNo: string
  owner: string
  /**
   * The state: 1 waits, 2 has been dealt with, 3 is received, 4 is commented, 5 is cancelled. The
   * handlers go 1 to 2 to 3 to 4, or from 1 to 5, and each step passes through move.
   */
  OrderType: number
  /**
   * Date first, as text. limitsOf compares it with > and numberOf cuts the day out of its first
   * ten characters, so the format must sort by time.
   */
  at: string
  address: Address
  Remark: string
  lines: { goods: Goods; Num: number }[]
  /**
   * This and StartLevel stay at '' and 0 until CommentOrder fills them.
   */
  ComentRemark: string
  StartLevel: number
}

/**
 * An order whose at begins with 2024-03-05 gets LY20240305 followed by a new id; the id keeps
 * orders of the same day apart.
 */
const numberOf = (at: string) => `LY${at.slice(0, 10).replaceAll('-', '')}${newId()}`
/**
 * The owner is taken from the address, so an order belongs to whoever owns the address it is sent
 * to. It starts in state 1; the seeds overwrite that afterwards.
 */
const order = (address: Address, lines: Order['lines'], Remark = '', at = rightNow()): Order => ({
  Id: newId(),
  OrderNo: numberOf(at),
  owner: address.owner,
  OrderType: 1,
  at,
  address,
  Remark,
  lines,
  ComentRemark: '',
  StartLevel: 0,
})

/**
 * A place is an index into allGoods(), so reordering the goods changes what these orders contain.
 * The list runs from newest to oldest, matching sendOrder, which puts new orders in front. The
 * generated ones are 40 to 120 days old and so fall outside the 30 days that limitsOf counts.
 */
type Seed = [by: string, daysAgo: number, state: number, goods: [place: number, Num: number][], remark?: string]
// prettier-ignore
const seeds: Seed[] = [
  ['teacher', 0, 1, [[0, 2], [8, 1]], '请放在办公室门口的柜子上'],
  ['teacher2', 1, 1, [[1, 2]]],
  ['head', 1, 1, [[16, 1], [17, 2], [18, 3]], '班级大扫除用，最好周三前送到。'],
  ['teacher', 2, 2, [[7, 3]]],
  ['teacher', 4, 3, [[2, 1], [5, 1]]],
  ['section', 5, 2, [[20, 4]]],
  ['teacher', 7, 5, [[21, 1]]],
  ...Array.from({ length: 11 }, (_, i): Seed => ['teacher', 40 + i * 8, 4, [[i % 7, 1]]]),
]

/** A mobile number from a range that is not in use. */
const mobileOf = ({ Phone }: Person) => Phone.replace(/^111/, '154')

const room = seeded(() => {
  const addressOf = (account: string, AddressInfo: string, IsDefault = true): Address => {
    const who = personByAccount(account)
    return { Id: newId(), owner: who.UserId, UserName: who.UserName, Tel: mobileOf(who), AddressInfo, IsDefault }
  }
  const addresses = [
    addressOf('teacher', '行政楼三楼语文组办公室（302室）'),
    addressOf('teacher', '三年级(1)班教室，放学后请交给值班老师', false),
    addressOf('head', '五年级(1)班教室'),
    addressOf('section', '行政楼三楼语文组办公室（301室）'),
    addressOf('logistics', '后勤楼一楼库房'),
  ]
  // Kept out of the saved addresses: this user starts with an empty address list, yet the seeded
  // order still needs somewhere to go.
  const away = addressOf('teacher2', '行政楼二楼数学组办公室')
  return {
    addresses,
    cart: [] as CartLine[],
    orders: seeds.map(([by, daysAgo, state, goods, remark]) => {
      const { UserId } = personByAccount(by)
      // Takes the owner's first address, so for 'teacher' it is the office and not the classroom.
      // Only 'teacher2' falls through to away.
      const address = addresses.find(({ owner }) => owner === UserId) ?? away
      const lines = goods.map(([place, Num]) => ({ goods: allGoods()[place]!, Num }))
      // The time is passed in so that the order number carries the day of the order rather than
      // today's.
      const made = order(address, lines, remark, daysBack(daysAgo, '09:20'))
      // This is false for states other than 4, and Object.assign ignores a false source, so those
      // orders keep the empty comment.
      const rated = state === 4 && { ComentRemark: '送得很快，谢谢。', StartLevel: 5 }
      return Object.assign(made, { OrderType: state }, rated)
    }),
  }
})

/** Goods that a user ordered in the last 30 days count against the limit. */
function limitsOf({ Id, Stock, LimitCollar }: Goods, { UserId }: Person): Limits {
  // Times are compared as text. Orders in state 5 are left out, so cancelling gives the user the
  // allowance back as well as returning the stock.
  const since = moment(-30)
  const taken = room.orders
    .filter(({ owner, OrderType, at }) => owner === UserId && OrderType !== 5 && at > since)
    .flatMap(({ lines }) => lines)
    .reduce((sum, { goods, Num }) => sum + (goods.Id === Id ? Num : 0), 0)
  // With a LimitCollar of 5 and 3 taken, CanCollar is 2. Seeded orders never went through
  // checkLimits and could exceed a limit, so the result is held at 0 or above.
  return { Stock, LimitCollar, CanCollar: Math.max(0, LimitCollar - taken) }
}
function checkLimits(goods: Goods, Num: number, who: Person) {
  const { Stock, CanCollar } = limitsOf(goods, who)
  // Written as a negation so that NaN is refused too: text such as 'abc' becomes NaN in Number(),
  // and Num < 1 would let it pass.
  if (!(Num >= 1)) throw new Refusal('请输入领取数量')
  // Looks the goods up again by id, because a cart line may still hold an object that has since
  // left the list.
  if (!goodsOf(goods.Id).onShelf) throw new Refusal(`${goods.GoodsName}已下架`)
  // The smaller of the two bounds counts: with a Stock of 10 and a CanCollar of 2, asking for 3 is
  // refused.
  if (Num > Math.min(Stock, CanCollar)) throw new Refusal(`${goods.GoodsName}领取数量超过可领数量`)
}

const goodsOf = (id: string) => byId(allGoods(), id, '该物品不存在')
const orderOf = (id: string) => byId(room.orders, id, '该订单不存在')
/**
 * Takes the person first and gives back a test, so it can be handed straight to filter or called
 * on a single record. It fits anything with an owner: addresses, cart lines and orders.
 */
const isOwn = (who: Person) => (one: { owner: string }) => one.owner === who.UserId

/**
 * Accepts digits alone: '12' gives 12 and '0' gives 0, while an empty field, '-3' and '1.5' are
 * refused before Number() sees them.
 */
const countOf = (typed: string) => {
  if (!/^\d+$/.test(typed)) throw new Refusal('请填写数量')
  return Number(typed)
}

/**
 * The list may be empty, since AddGoods drops picture paths that arrive as the text 'null'.
 */
const picture = ({ pictures }: Goods) => pictures[0] ?? ''
const described = (goods: Goods) => ({
  GoodsName: goods.GoodsName,
  GoodsTypeName: typeNameOf(goods.GoodsTypeId),
  ImageUrl: picture(goods),
})
/**
 * Stock here carries the number ordered, not what is left on the shelf.
 */
const ordered = ({ lines }: Order) => lines.map(({ goods, Num }) => ({ ...described(goods), Stock: Num }))
const ownOrder = ({ Id, OrderNo, OrderType }: Order) => ({ Id, OrderNo, OrderType })

/**
 * A Stock of 4 is short and 5 is not. Goods off the shelf don't count, which is how
 * DeleteShortageGood gets them out of this list.
 */
const isShort = ({ Stock, onShelf }: Goods) => onShelf && Stock < 5
const shortGoods = () =>
  allGoods()
    .filter(isShort)
    .map((goods) => ({
      GoodsId: goods.Id,
      GoodsName: goods.GoodsName,
      GoodsTypeName: typeNameOf(goods.GoodsTypeId),
      ImageUrl: picture(goods),
      Stock: goods.Stock,
    }))
/**
 * An empty type matches every type, and an empty search matches every name. Goods off the shelf
 * are included; the teacher's list filters them out itself.
 */
const wanted = (typeId: string, search: string) =>
  allGoods().filter(
    ({ GoodsTypeId, GoodsName }) => (!typeId || GoodsTypeId === typeId) && GoodsName.includes(search.trim()),
  )

function putAside(fields: { GoodId: string; Num: string }, who: Person, once: boolean) {
  const goods = goodsOf(fields.GoodId)
  const Num = Number(fields.Num)
  // Adding goods that are already in the cart raises the existing line. A once line neither joins
  // another nor is joined, so it can be ordered by itself.
  const there = once ? undefined : room.cart.find((line) => isOwn(who)(line) && !line.once && line.goods === goods)
  // Checks the total the line would reach: 2 in the cart plus 1 more is checked as 3. This comes
  // before the line is changed, so a refusal leaves the cart as it was.
  checkLimits(goods, Num + (there?.Num ?? 0), who)
  if (there) there.Num += Num
  const line = there ?? { Id: newId(), owner: who.UserId, goods, Num, once }
  if (!there) room.cart.push(line)
  // AddOnceGoodCar passes this id on, and OnceSureOrder finds the line again by it as CarGoodId.
  return line.Id
}

interface SentOrder {
  AddressId: string
  GoodOrderSureList: { CarGoodId: string }[]
  Remark: string
}
/** Orders lines of the cart, or with `once` a line that was taken without it. */
function sendOrder({ AddressId, GoodOrderSureList = [], Remark }: SentOrder, who: Person, once: boolean) {
  const address = byId(room.addresses, AddressId, '收货地址不存在')
  // Searches only the user's own lines of the matching kind, so a cart order can't pick up a once
  // line, nor the other way round.
  const lines = GoodOrderSureList.map(({ CarGoodId }) =>
    byId(
      room.cart.filter((line) => isOwn(who)(line) && line.once === once),
      CarGoodId,
      '该物品已不在领物车中',
    ),
  )
  if (!lines.length) throw new Refusal('请选择物品')
  // Runs again although putAside checked already, because stock and allowance may have changed
  // since then. It finishes for every line before the next loop takes stock, so a refusal leaves
  // nothing half done.
  for (const { goods, Num } of lines) checkLimits(goods, Num, who)
  for (const { goods, Num } of lines) goods.Stock -= Num
  // Once out of the cart, the lines belong to the order, and SureGoodCar can no longer find them
  // to change their Num.
  room.cart = room.cart.filter((line) => !lines.includes(line))
  // The address is copied because EditMyAddress changes the stored object in place; without the
  // copy, an old order would show the new address.
  room.orders.unshift(order({ ...address }, lines, Remark))
}

/** Moves an order from one state to the next, and refuses if it isn't in the first. */
function move(id: string, from: number, to: number) {
  const one = orderOf(id)
  // This also stops repeats: a second cancel finds state 5 instead of 1, so the stock isn't given
  // back twice.
  if (one.OrderType !== from) throw new Refusal('订单状态已变化，请刷新后重试')
  one.OrderType = to
  return one
}

export const service: Handlers<GoodsUseService> = {
  'CommonGoodUse/GoodsTypeList': () => inObject(goodsTypes),

  'GoodsUseTeacher/GetGoodsInfoList': ({ pageIndex, search, goodTypeId }, who) =>
    pageOf(
      wanted(goodTypeId, search).filter(({ onShelf }) => onShelf),
      pageIndex,
    ).map((goods) => {
      const limits = limitsOf(goods, who)
      return {
        Id: goods.Id,
        GoodsName: goods.GoodsName,
        ImageUrl: picture(goods),
        ...limits,
        IsCollar: limits.CanCollar > 0,
      }
    }),
  'GoodsUseTeacher/GetPersonGoodsInfo': ({ GoodId }, who) => {
    const goods = goodsOf(GoodId)
    const { Id, GoodsName, ReMark, pictures } = goods
    // ImageUrl is the whole list of pictures here, while the lists send just the first one.
    return { Id, GoodsName, ReMark, ImageUrl: pictures, ...limitsOf(goods, who) }
  },
  'GoodsUseTeacher/AddGoodCar': (fields, who) => void putAside(fields, who, false),
  'GoodsUseTeacher/AddOnceGoodCar': (fields, who) => putAside(fields, who, true),
  'GoodsUseTeacher/GetGoodsCarInfoList': ({ pageIndex }, who) =>
    pageOf(
      room.cart.filter((line) => isOwn(who)(line) && !line.once),
      pageIndex,
    ).map(({ Id, goods, Num }) => ({
      Id,
      GoodsName: goods.GoodsName,
      GoodsTypeName: typeNameOf(goods.GoodsTypeId),
      ImageUrl: picture(goods),
      Num,
      ReMark: goods.ReMark,
      ...limitsOf(goods, who),
    })),
  'GoodsUseTeacher/SureGoodCar': ({ SureCarList }, who) => {
    // Looks up every line before anything is written, so one unknown id refuses the whole request.
    const lines = SureCarList.map(({ CarGoodId, Num }) => ({
      line: byId(room.cart, CarGoodId, '该物品已不在领物车中'),
      Num: Number(Num),
    }))
    for (const { line, Num } of lines) checkLimits(line.goods, Num, who)
    // Replaces the count, where putAside adds to it: a line of 2 confirmed with 3 ends at 3.
    for (const { line, Num } of lines) line.Num = Num
  },
  'GoodsUseTeacher/ClearGoodCar': ({ ClearCarList }, who) => {
    const ids = ClearCarList.map(({ CarGoodId }) => CarGoodId)
    // Another user's line stays even if its id is named, and ids that aren't in the cart are
    // ignored.
    room.cart = room.cart.filter((line) => !isOwn(who)(line) || !ids.includes(line.Id))
  },

  'GoodsUseTeacher/GetMyDefaultAddress': (_, who) => room.addresses.find((one) => isOwn(who)(one) && one.IsDefault),
  'GoodsUseTeacher/GetMyTopAddressList': (_, who) => inObject(room.addresses.filter(isOwn(who))),
  'GoodsUseTeacher/GetMyAddressList': ({ pageIndex }, who) => pageOf(room.addresses.filter(isOwn(who)), pageIndex),
  'GoodsUseTeacher/DelMyAddress': ({ AddressId }, who) =>
    void (room.addresses = room.addresses.filter((one) => !isOwn(who)(one) || one.Id !== AddressId)),
  'GoodsUseTeacher/EditMyAddress': ({ Id, IsDefault, ...fields }, who) => {
    // Without an Id the request adds an address; with one it changes the stored object.
    const known = Id ? byId(room.addresses, Id, '收货地址不存在') : undefined
    const address = known ?? { Id: newId(), owner: who.UserId, ...fields, IsDefault: false }
    if (!known) room.addresses.push(address)
    // IsDefault arrives as text, so it is compared with 'true'; the bare text 'false' would count
    // as true.
    Object.assign(address, fields, { IsDefault: IsDefault === 'true' })
    // Keeps at most one default per user by clearing the others. Switching a default off picks no
    // successor, so GetMyDefaultAddress may then find none.
    if (address.IsDefault)
      for (const other of room.addresses.filter(isOwn(who))) other.IsDefault = other.Id === address.Id
  },

  'GoodsUseTeacher/SureOrder': (sent, who) => sendOrder(sent, who, false),
  'GoodsUseTeacher/OnceSureOrder': (sent, who) => sendOrder(sent, who, true),
  'GoodsUseTeacher/GetMyOrderIndexInfo': (_, who) => {
    // States 1, 2 and 3 are those GetMyOrderList shows for type '0', '1' and '2'; its type '3'
    // means every state.
    const count = (state: number) => room.orders.filter(isOwn(who)).filter((one) => one.OrderType === state).length
    return { TreatedNum: count(1), SignedNum: count(2), CommentedNum: count(3) }
  },
  'GoodsUseTeacher/GetHaveSignOrderList': (_, who) => ({
    LatelyGoodUseList: room.orders
      .filter((one) => isOwn(who)(one) && [3, 4].includes(one.OrderType))
      .flatMap(({ lines, at }) =>
        lines.map(({ goods }) => ({ ImageUrl: picture(goods), UseDate: at, GoodName: goods.GoodsName })),
      )
      .slice(0, 6),
  }),
  'GoodsUseTeacher/GetMyOrderList': ({ pageIndex, type }, who) =>
    pageOf(
      room.orders.filter(isOwn(who)).filter(({ OrderType }) => type === '3' || OrderType === Number(type) + 1),
      pageIndex,
    ).map((one) => ({
      ...ownOrder(one),
      MyOrderCarList: one.lines.map(({ goods, Num }) => ({ ...described(goods), Num })),
    })),
  'GoodsUseTeacher/GetMyOrderInfo': ({ OrderId }) => {
    const one = orderOf(OrderId)
    // ownOrder must come after the address: both have an Id, and the later one, the order's, has
    // to win.
    return { ...one.address, ...ownOrder(one), Remark: one.Remark, GoodsInfoList: ordered(one) }
  },
  'GoodsUseTeacher/OperateOrder': ({ OrderId, Type }) => {
    // Type '1' confirms receipt; any other value cancels, which works only while the order is
    // still in state 1.
    if (Type === '1') return void move(OrderId, 2, 3)
    // move runs once, before the loop, so when it refuses no stock goes back.
    for (const { goods, Num } of move(OrderId, 1, 5).lines) goods.Stock += Num
  },
  'GoodsUseTeacher/CommentOrder': ({ OrderId, Level, CommentConent }) =>
    void Object.assign(move(OrderId, 3, 4), { StartLevel: Number(Level), ComentRemark: CommentConent }),

  'GoodsManage/GetHomeInfo': () => {
    const short = shortGoods()
    // Dealt orders are those in states 2, 3 and 4, so a cancelled order is in neither count.
    return {
      AdmissibleCount: room.orders.filter(({ OrderType }) => OrderType === 1).length,
      HadDealOrderCount: room.orders.filter(({ OrderType }) => OrderType > 1 && OrderType < 5).length,
      AllGoodsCount: allGoods().length,
      ShortageGoodsList: short.slice(0, 4),
    }
  },
  'GoodsManage/GetGoodsOrderList': ({ pageIndex, orderType, search }) =>
    pageOf(
      room.orders
        .filter(({ OrderType }) => orderType === '0' || String(OrderType) === orderType)
        .map((one) => ({
          ...ownOrder(one),
          TeacherName: personById(one.owner).UserName,
          GoodsInfoList: ordered(one),
        }))
        .filter(({ OrderNo, TeacherName }) => `${OrderNo} ${TeacherName}`.includes(search.trim())),
      pageIndex,
    ),
  'GoodsManage/DealOrder': ({ OrderId }) => void move(OrderId, 1, 2),
  'GoodsManage/GetGoodsOrderDetails': ({ orderId }) => {
    const one = orderOf(orderId)
    // The receiver's name and phone come from the address kept with the order, which may differ
    // from the account that placed it.
    const { OrderNo, OrderType, Remark, ComentRemark, StartLevel, address } = one
    return {
      ReceiveTeacherName: address.UserName,
      ReceiveTeacherPhone: address.Tel,
      AddressInfo: address.AddressInfo,
      GoodsInfoList: ordered(one),
      Remark,
      ComentRemark,
      StartLevel,
      OrderNo,
      OrderType,
    }
  },

  'GoodsManage/GetGoodsList': ({ pageIndex, goodsTypeId, search }) =>
    pageOf(wanted(goodsTypeId, search), pageIndex).map((goods) => ({
      GoodsId: goods.Id,
      GoodsName: goods.GoodsName,
      Stock: goods.Stock,
      ImageUrl: picture(goods),
      IsStatus: !goods.onShelf,
    })),
  'GoodsManage/SoldOutGood': ({ GoodId }) => {
    const goods = goodsOf(GoodId)
    // A switch, not a one-way step: a second call puts the goods back on the shelf.
    goods.onShelf = !goods.onShelf
  },
  'GoodsManage/DeleteGood': ({ ShortageGoodList }) => void removeGoods(ShortageGoodList.map(({ GoodId }) => GoodId)),
  'GoodsManage/GetLacksGoodsList': ({ pageIndex }) => pageOf(shortGoods(), pageIndex),
  'GoodsManage/EditShortageGood': ({ ShortageGoodList }) => {
    // Converts and checks every row first, so a bad number in the last one leaves all stock
    // unchanged. Num becomes the new stock and isn't added: 4 with '20' gives 20.
    const changes = ShortageGoodList.map(({ GoodId, Num }) => ({ goods: goodsOf(GoodId), Stock: countOf(Num) }))
    for (const { goods, Stock } of changes) goods.Stock = Stock
  },
  'GoodsManage/DeleteShortageGood': ({ ShortageGoodList }) => {
    // Takes the goods off the shelf but keeps them in the list, whereas DeleteGood removes them.
    for (const { GoodId } of ShortageGoodList) goodsOf(GoodId).onShelf = false
  },
  'GoodsManage/AddGoods': ({ GoodsName, GoodsNum, GoodTypeId, LimitCollar, remark, ImageUrl, ImageUrl1 }) =>
    addGoods({
      GoodsName,
      GoodsTypeId: GoodTypeId,
      Stock: countOf(GoodsNum),
      LimitCollar: countOf(LimitCollar),
      ReMark: unescaped(remark),
      pictures: [ImageUrl, ImageUrl1].filter((path) => path !== 'null'),
    }),
}
