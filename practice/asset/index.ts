/*
 * Keeps the school's asset register in memory, together with the change requests and yearly
 * inspections that refer to it. Staff file a request, which is stored with status 1 and leaves the
 * asset as it was; the director's decision sets status 2 or 3, and only approval reaches apply.
 * Registration works differently: the asset is stored at once but stays out of the registered
 * lists until its request is approved. Handlers change the shared state in place and put new
 * entries at the front, so lists run from newest to oldest.
 */
import type { AssetService, ChangeFlag } from '../../module/asset/service'
import { byId, type Handlers, moment, newId, pageOf, Refusal, rightNow, seeded } from '../school/core'
import { daysBack } from '../school/days'
import { people, personNamed, type Person, type Roles } from '../school/people'
import { roomNamed, rooms } from '../school/rooms'

/**
 * One person may hold several codes, separated by commas, as logistics does here.
 */
export const roles: Roles = { staff: '003', admin: '002', leader: '001', logistics: '001,002' }

/**
 * Ids are positions counted from 1, and the seed table below refers to them by number, so new
 * names belong at the end. The same goes for units.
 */
const types = ['教学设备', '办公家具', '电子产品', '体育器材', '实验仪器'].map((AssetTypeName, i) => ({
  Id: i + 1,
  AssetTypeName,
}))
const units = ['台', '张', '套', '个', '把', '件'].map((MeteringName, i) => ({ Id: i + 1, MeteringName }))
/**
 * Accepts the id as number or text, so handlers use it both to check a submitted option and to get
 * its numeric id.
 */
const named = <T extends { Id: number }>(list: T[], id: number | string) => byId(list, id, '选项不存在，请重新选择')

interface Asset {
  Id: string
  AssetsName: string
  TypeId: number
  MeteringId: number
  PlaceId: number
  TotalNum: number
  PrincipalId: string
}

// prettier-ignore
const things: [name: string, type: number, unit: number, count: number, keeper: string, room: string][] = [
  ['交互式电子白板', 1, 1, 1, '唐嘉怡', '博学楼301'], ['实物投影仪', 1, 1, 2, '唐嘉怡', '博学楼301'], ['教师讲台', 2, 2, 1, '唐嘉怡', '博学楼301'],
  ['学生课桌椅（可升降，含抽屉挂钩）', 2, 3, 45, '许文静', '明德楼201'], ['笔记本电脑', 3, 1, 6, '范文涛', '创客教室'], ['学生用台式电脑', 3, 1, 48, '范文涛', '计算机教室'],
  ['激光打印机', 3, 1, 3, '吴晓燕', '第二会议室'], ['会议桌', 2, 2, 4, '罗秀英', '第一会议室'], ['折叠椅', 2, 5, 120, '罗秀英', '多功能厅'], ['移动音箱', 1, 1, 4, '钟建国', '体育馆'],
  ['篮球', 4, 4, 60, '钟建国', '体育馆'], ['跳高架', 4, 3, 2, '汪洋', '操场'], ['体操垫', 4, 6, 24, '石磊', '体育馆'], ['显微镜', 5, 1, 36, '任天宇', '科学实验室'],
  ['人体骨骼模型', 5, 4, 2, '任天宇', '科学实验室'], ['天平', 5, 1, 20, '姚远', '科学实验室'], ['钢琴', 1, 1, 2, '谭雪莹', '音乐教室'], ['电子琴', 1, 1, 20, '白露', '音乐教室'],
  ['石膏像', 1, 4, 12, '陆子昂', '美术教室'], ['画架', 1, 4, 40, '崔浩然', '美术教室'], ['文件柜', 2, 4, 18, '周敏', '第二会议室'], ['碎纸机', 3, 1, 2, '周敏', '第二会议室'],
  ['数码相机', 3, 1, 2, '陈国栋', '录播教室'], ['空调', 3, 1, 2, '宋玉兰', '五年级教研活动室'],
]

/**
 * TotalNum means different things by ChangeFlag: the new count for 1, the number of items to scrap
 * for 4. The asset itself is found through AssetsId, so one asset can have many changes.
 */
interface Change {
  Id: string
  AssetsId: string
  ChangeFlag: ChangeFlag
  UserId: string
  CreateTime: string
  TotalNum: number
  /** Count and place at the time of the request. */
  before: { TotalNum: number; PlaceId: number }
  /** Target of a move. */
  PlaceId: number
  Remark: string
  ImgPathList: string[]
  ApplyStatus: 1 | 2 | 3
}

/**
 * Builds the sample data. Approved samples are not run through apply, so the table of things must
 * already show their result: the laptops are listed with 6, and their approved change goes from 4
 * to 6.
 */
function begin() {
  const assets = things.map(([AssetsName, TypeId, MeteringId, TotalNum, keeper, room], i): Asset => ({
    Id: String(i + 1),
    AssetsName,
    TypeId,
    MeteringId,
    TotalNum,
    PlaceId: roomNamed(room).Id,
    PrincipalId: personNamed(keeper).UserId,
  }))
  // Takes the asset's position counted from 1. Values in some come last in the spread and override
  // the defaults. The id joins asset and flag, as in 'c9-1', so each pair may be used only once
  // here.
  const asked = (asset: number, ChangeFlag: ChangeFlag, daysAgo: number, some: Partial<Change>): Change => {
    const { Id, TotalNum, PlaceId, PrincipalId } = assets[asset - 1]!
    return {
      Id: `c${asset}-${ChangeFlag}`,
      AssetsId: Id,
      ChangeFlag,
      UserId: PrincipalId,
      CreateTime: daysBack(daysAgo, '09:30'),
      TotalNum,
      before: { TotalNum, PlaceId },
      PlaceId,
      Remark: '',
      ImgPathList: [],
      ApplyStatus: 1,
      ...some,
    }
  }
  const changes = [
    asked(2, 3, 1, { TotalNum: 1, Remark: '开机后画面偏绿，重启无效', ImgPathList: ['achieve/material.svg'] }),
    asked(11, 4, 2, { TotalNum: 8, Remark: '表皮开裂，打气后漏气', ImgPathList: ['goods/ball.svg'] }),
    asked(9, 1, 3, { TotalNum: 116, Remark: '盘点时少了四把，已在多功能厅找过' }),
    asked(21, 2, 4, { PlaceId: rooms[0]!.Id, Remark: '会议室重新布置' }),
    asked(3, 3, 20, { TotalNum: 1, Remark: '抽屉锁坏了', ImgPathList: ['notice-6.svg'], ApplyStatus: 2 }),
    asked(5, 1, 30, {
      before: { TotalNum: 4, PlaceId: assets[4]!.PlaceId },
      TotalNum: 6,
      Remark: '新购两台',
      ApplyStatus: 2,
    }),
    asked(16, 5, 12, { ImgPathList: ['notice-4.svg'], ApplyStatus: 2 }),
    asked(10, 5, 60, { ImgPathList: ['notice-11.svg', 'notice-1.svg'], ApplyStatus: 2 }),
    asked(14, 4, 45, {
      TotalNum: 2,
      Remark: '还可以维修，暂不报废',
      ImgPathList: ['goods/microscope.svg'],
      ApplyStatus: 3,
    }),
  ]
  // Two inspections belong to the current year and the third to the year before, so asset 13 still
  // shows up as not inspected this year.
  const inspections = [4, 8, 13].map((n, i) => ({
    AssetsId: String(n),
    InspectFlag: i === 1 ? 2 : 1,
    Remark: i === 1 ? '借给社区活动，尚未归还' : '',
    year: new Date(moment(0)).getFullYear() - (i === 2 ? 1 : 0),
  }))
  return { assets, changes, inspections }
}
const state = seeded(begin)

const assetOf = (id: string) => byId(state.assets, id, '未找到该物品')
const placeName = (id: number) => rooms.find(({ Id }) => Id === id)?.name ?? ''
const nameOf = (UserId: string) => people().find((one) => one.UserId === UserId)?.UserName ?? ''
/** Assets whose registration is approved. */
const registered = () =>
  state.assets.filter(
    ({ Id }) => !state.changes.some((one) => one.AssetsId === Id && one.ChangeFlag === 5 && one.ApplyStatus !== 2),
  )

/**
 * Turns the stored ids into names at the time of reading. A room or person that is not found shows
 * as an empty text.
 */
const itemOf = (asset: Asset) => ({
  AssetsName: asset.AssetsName,
  PlaceName: placeName(asset.PlaceId),
  PrincipalName: nameOf(asset.PrincipalId),
  TotalNum: asset.TotalNum,
  MeteringName: named(units, asset.MeteringId).MeteringName,
  TypeName: named(types, asset.TypeId).AssetTypeName,
})
const rowOf = (asset: Asset) => ({ Id: asset.Id, ...itemOf(asset) })
/**
 * A filter that is missing or empty lets each asset pass. Ids are compared as text, since requests
 * carry them that way.
 */
const matches =
  ({ typeId, placeId }: { typeId?: string; placeId?: string }) =>
  (asset: Asset) =>
    (!typeId || String(asset.TypeId) === typeId) && (!placeId || String(asset.PlaceId) === placeId)

const verbs = { 1: '更新数量', 2: '转移场所', 3: '报修', 4: '报废', 5: '登记' }
/**
 * A pending request names the person and what they ask for; a decided one states the outcome,
 * where any status other than 1 and 2 reads as refused.
 */
const newsOf = ({ UserId, ChangeFlag, ApplyStatus }: Change, name: string) =>
  ApplyStatus === 1
    ? `${nameOf(UserId)}申请${verbs[ChangeFlag]}：${name}`
    : `${verbs[ChangeFlag]}申请${ApplyStatus === 2 ? '已同意' : '未同意'}：${name}`
/**
 * The order of the spread matters: the requested count and place replace the asset's current ones
 * taken from itemOf.
 */
const changeOf = (change: Change) => {
  const item = itemOf(assetOf(change.AssetsId))
  return {
    ...item,
    ChangeFlag: change.ChangeFlag,
    CreateTime: change.CreateTime,
    TotalNum: change.TotalNum,
    PlaceName: placeName(change.PlaceId),
    Remark: change.Remark,
    ImgPathList: change.ImgPathList,
    ApplyStatus: change.ApplyStatus,
    ChangeInfo: newsOf(change, item.AssetsName),
  }
}
/**
 * Id is that of the change, which the director sends back as ChangeId. CurTotalNum is read from
 * the asset now and can differ from BeforeChangeTotalNum if another request was approved in
 * between.
 */
const requestOf = (change: Change) => {
  const asset = assetOf(change.AssetsId)
  return {
    ...changeOf(change),
    Id: change.Id,
    AssetsId: change.AssetsId,
    CreateUserName: nameOf(change.UserId),
    CurTotalNum: asset.TotalNum,
    BeforeChangeTotalNum: change.before.TotalNum,
    BeforeChangePlaceName: placeName(change.before.PlaceId),
    NewChangePlaceName: placeName(change.PlaceId),
  }
}
/**
 * A positive top returns that many first rows and ignores the page. A missing top becomes NaN,
 * fails the comparison and leads to normal paging.
 */
const some = <T>(rows: T[], pageIndex: string, top?: string) =>
  Number(top) > 0 ? rows.slice(0, Number(top)) : pageOf(rows, pageIndex)
/**
 * Only '1' selects pending requests; any other value selects the decided ones, which is why '4'
 * works for the record list.
 */
const audited = (applyStatus: string) =>
  state.changes.filter(({ ApplyStatus }) => (applyStatus === '1' ? ApplyStatus === 1 : ApplyStatus !== 1))

/**
 * Flag 1 sets the count outright, while flag 4 subtracts: 60 balls with 8 scrapped leave 52.
 * Repairs (3) and registrations (5) change nothing on the asset; a registration takes effect
 * through registered.
 */
function apply({ ChangeFlag, AssetsId, TotalNum, PlaceId }: Change) {
  const asset = assetOf(AssetsId)
  if (ChangeFlag === 1) asset.TotalNum = TotalNum
  if (ChangeFlag === 2) asset.PlaceId = PlaceId
  // Two requests may scrap the same items, so the count must not fall below zero.
  if (ChangeFlag === 4) asset.TotalNum = Math.max(0, asset.TotalNum - TotalNum)
}

/**
 * Goes by who filed the request, not by who keeps the asset.
 */
const own = (who: Person) => state.changes.filter(({ UserId }) => UserId === who.UserId)
const places = () => rooms.map(({ Id, name }) => ({ Id, PlaceName: name }))
const thisYear = () => new Date(rightNow()).getFullYear()
/**
 * The default year applies when undefined is passed, which the list of assets not yet inspected
 * uses for its '-1'.
 */
const inspected = (id: string, year = thisYear()) =>
  state.inspections.some((one) => one.AssetsId === id && one.year === year)

export const service: Handlers<AssetService> = {
  'AssetsCommon/AssetPlaceList': places,
  'AssetsCommon/MasterAssetPlaceList': places,
  'AssetsCommon/MyAssetPlaceList': (_, who) =>
    places().filter(({ Id }) => state.assets.some((one) => one.PrincipalId === who.UserId && one.PlaceId === Id)),
  'AssetsCommon/AssetTypeList': () => types,
  'AssetsCommon/AssetMeteringList': () => units,
  'AssetsCommon/UpLoadImage': ({ ImageUrl }) => ImageUrl,

  'AssetsAdmin/AssetCheckIn': (sent, who) => {
    // Written as a negation so that text that is not a number is refused as well: NaN > 0 is
    // false, just as for zero and negative counts.
    if (!(Number(sent.TotalNum) > 0)) throw new Refusal('数量格式不正确')
    // The options are looked up before anything is stored, so a lookup that fails leaves both
    // lists as they were.
    const asset: Asset = {
      Id: newId(),
      AssetsName: sent.AssetsName,
      TypeId: named(types, sent.TypeId).Id,
      MeteringId: named(units, sent.MeteringId).Id,
      PlaceId: named(rooms, sent.PlaceId).Id,
      TotalNum: Number(sent.TotalNum),
      PrincipalId: who.UserId,
    }
    state.assets.unshift(asset)
    // This pending request with flag 5 is what keeps the new asset out of registered until the
    // director approves it.
    state.changes.unshift({
      Id: newId(),
      AssetsId: asset.Id,
      ChangeFlag: 5,
      UserId: who.UserId,
      CreateTime: rightNow(),
      TotalNum: asset.TotalNum,
      before: asset,
      PlaceId: asset.PlaceId,
      Remark: '',
      ImgPathList: sent.ImgPathList ?? [],
      ApplyStatus: 1,
    })
  },
  'AssetsAdmin/GetAssetsRecordList': ({ pageIndex, top, notapplyStatus }) => {
    // notapplyStatus names the status to leave out. If it is not sent, no row is excluded.
    const rows = state.changes.filter(
      ({ ChangeFlag, ApplyStatus }) => ChangeFlag === 5 && String(ApplyStatus) !== notapplyStatus,
    )
    return some(rows, pageIndex, top).map(changeOf)
  },
  'AssetsAdmin/GetAdminAssetsList': ({ pageIndex, ...filter }) =>
    pageOf(registered().filter(matches(filter)), pageIndex).map(rowOf),
  'AssetsAdmin/GetAssetsChangList': ({ pageIndex }) => pageOf(state.changes, pageIndex).map(changeOf),
  'AssetsAdmin/GetAssetsChangListById': ({ id, pageIndex, changFlag }) =>
    pageOf(
      state.changes.filter(
        (one) => one.AssetsId === id && String(one.ChangeFlag) === changFlag && one.ApplyStatus === 2,
      ),
      pageIndex,
    ).map(changeOf),
  'AssetsAdmin/GetNotYearInspectList': ({ pageIndex, year, ...filter }) =>
    pageOf(
      registered().filter(
        (one) => matches(filter)(one) && !inspected(one.Id, year === '-1' ? undefined : Number(year)),
      ),
      pageIndex,
    ).map(rowOf),
  'AssetsAdmin/AddYearInspect': ({ AssetsId, InspectFlag, Remark }) => {
    // Allows one inspection per asset and year. The entry is always made for the current year, so
    // earlier years cannot be filled in here.
    if (inspected(AssetsId)) throw new Refusal('该物品本年度已检查')
    state.inspections.unshift({ AssetsId, InspectFlag: Number(InspectFlag), Remark, year: thisYear() })
  },
  'AssetsAdmin/GetYearInspectList': ({ pageIndex, year, assetTypeId, placeId }) =>
    pageOf(
      state.inspections.filter(
        (one) =>
          (year === '-1' || String(one.year) === year) &&
          matches({ typeId: assetTypeId, placeId })(assetOf(one.AssetsId)),
      ),
      pageIndex,
    ).map((one) => ({ ...itemOf(assetOf(one.AssetsId)), InspectFlag: one.InspectFlag, Remark: one.Remark })),

  'AssetsTeacher/GetMyAssetsList': ({ pageIndex, ...filter }, who) =>
    pageOf(
      registered().filter((one) => one.PrincipalId === who.UserId && matches(filter)(one)),
      pageIndex,
    ).map(rowOf),
  'AssetsTeacher/GetAssetsInfo': ({ assetsId }) => itemOf(assetOf(assetsId)),
  'AssetsTeacher/GetNotYearInspectAssetsInfo': ({ assetsId }) => {
    // The same condition as in AddYearInspect, applied already when the asset's details are
    // fetched.
    if (inspected(assetsId)) throw new Refusal('该物品本年度已检查')
    return itemOf(assetOf(assetsId))
  },
  'AssetsTeacher/EditAssetsChange': (sent, who) => {
    // Reads the current count and place once. They are kept as the state before the change, and
    // also fill in for a count or place that the request does not send.
    const { Id, TotalNum, PlaceId } = assetOf(sent.AssetsId)
    const ChangeFlag = Number(sent.ChangeFlag) as ChangeFlag
    // Only the request is stored. The asset keeps its values until EditAssetsChange of the
    // director approves it.
    state.changes.unshift({
      Id: newId(),
      AssetsId: Id,
      ChangeFlag,
      UserId: who.UserId,
      CreateTime: rightNow(),
      TotalNum: Number(sent.TotalNum ?? TotalNum),
      before: { TotalNum, PlaceId },
      PlaceId: sent.ChangPlaceId ? named(rooms, sent.ChangPlaceId).Id : PlaceId,
      Remark: sent.Remark,
      ImgPathList: sent.ImgList ?? [],
      ApplyStatus: 1,
    })
  },
  'AssetsTeacher/GetMyAssetsChangList': ({ pageIndex, top, notapplyStatus }, who) =>
    some(
      own(who).filter(({ ApplyStatus }) => String(ApplyStatus) !== notapplyStatus),
      pageIndex,
      top,
    ).map(changeOf),
  'AssetsTeacher/GetAssetsChangList': ({ pageIndex }, who) =>
    pageOf(
      own(who).filter(({ ApplyStatus }) => ApplyStatus !== 1),
      pageIndex,
    ).map((change) => ({
      ...changeOf(change),
      PlaceName: placeName(change.before.PlaceId),
      BeforeChangeTotalNum: change.before.TotalNum,
      ChangPlaceName: placeName(change.PlaceId),
    })),

  'AssetsDirector/GetAuditAssetsList': ({ applyStatus }) => {
    // Counts one kind of request among the pending ones or the decided ones, depending on
    // applyStatus.
    const sum = (flag: ChangeFlag) => audited(applyStatus).filter(({ ChangeFlag }) => ChangeFlag === flag).length
    return { BaoFeiSum: sum(4), BaoXiuSum: sum(3), XinZengSum: sum(5), GengXinSum: sum(1), ZhuanYiSum: sum(2) }
  },
  'AssetsDirector/GetMyAuditAssetsList': ({ pageIndex, applyStatus, changFlag, top }) =>
    some(
      audited(applyStatus).filter((one) => changFlag === '-1' || String(one.ChangeFlag) === changFlag),
      pageIndex,
      top,
    ).map(requestOf),
  'AssetsDirector/GetMyAuditAssetsRecordList': ({ pageIndex }) => pageOf(audited('4'), pageIndex).map(requestOf),
  'AssetsDirector/EditAssetsChange': ({ ApplyStatus, AssetItemsInfoList }) => {
    // Only pending requests are picked, so one decided in the meantime is missing from the result.
    const asked = state.changes.filter(
      (one) => one.ApplyStatus === 1 && AssetItemsInfoList.some(({ ChangeId }) => ChangeId === one.Id),
    )
    // Makes the decision all or nothing: if 3 changes are sent and 1 is no longer pending, 2 are
    // found and none of them is touched. It has to stay ahead of the loop, which starts changing
    // state.
    if (asked.length < AssetItemsInfoList.length) throw new Refusal('所选申请中有已审批的，请刷新后重试')
    for (const change of asked) {
      // Any value other than '2' is a refusal. The status leaves 1 here, so the same request
      // cannot be picked and applied a second time.
      change.ApplyStatus = ApplyStatus === '2' ? 2 : 3
      if (change.ApplyStatus === 2) apply(change)
    }
  },
}
