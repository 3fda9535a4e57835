/*
 * Keeps vehicle trips in memory and answers the calls of bookers, admins and drivers about them. A
 * booking enters as a trip with one waiting application; an admin agrees or refuses and sets
 * whether the trip is shared, others may then join while seats are left, and the driver moves it
 * on step by step. Free seats, agreement and the days a vehicle is occupied aren't stored but
 * worked out from the applications at each call. The handlers change the objects in `state`
 * directly, so later calls see the result at once.
 */
import { Role } from '../../module/vehicle/labels'
import type { VehicleService } from '../../module/vehicle/service'
import { formatDate, readDate } from '../../frame/date'
import { byId, type Handlers, moment, newId, now, pageOf, Refusal, rightNow, seeded } from '../school/core'
import { daysBack, schoolDay } from '../school/days'
import {
  personByAccount,
  personById,
  personNamed,
  schoolName,
  userRows,
  type Person,
  type Roles,
} from '../school/people'

export const roles: Roles = { staff: Role.staff, admin: Role.admin, driver: Role.driver }

// prettier-ignore
const vehicles = [
  ['1', '苏A·08K62', '7座商务车', 6, '谢长江'],
  ['2', '苏A·6D715', '19座中巴车', 18, '谢长江'],
  ['3', '苏A·93M08', '5座轿车', 4, '郑大海'],
  ['4', '苏A·7F226', '7座商务车', 6, '郑大海'],
  ['5', '苏A·55T19', '45座大客车', 44, '郑大海'],
  ['6', '苏A·2Q840', '5座新能源轿车', 4, '谢长江'],
  ['7', '苏A·41N37', '11座轻型客车', 10, '郑大海'],
].map(([VehicleId, LicensePlateNum, VehicleType, seats, driver]) => ({
  VehicleId: String(VehicleId),
  LicensePlateNum: String(LicensePlateNum),
  VehicleType: String(VehicleType),
  seats: Number(seats),
  driver: String(driver),
}))
type Vehicle = (typeof vehicles)[number]
/**
 * An id that isn't in the table gives undefined in spite of the `!`, so seeds must use ids from
 * "1" to "7".
 */
const vehicleOf = (id: string) => vehicles.find(({ VehicleId }) => VehicleId === id)!
const driverOf = ({ driver, LicensePlateNum, VehicleType }: Vehicle) => ({
  DriverName: driver,
  DriverPhone: personNamed(driver).Phone,
  LicensePlateNum,
  VehicleType,
})

/** A booking of a vehicle, or seats in a trip that somebody else has booked. */
interface Application {
  ApplyId: string
  UserId: string
  CreateTime: string
  /**
   * Uses the numbers listed at `Seed.is`. Their order matters: below 2 an application takes seats,
   * above 1 it can't be cancelled any more.
   */
  ApplyStatus: number
  DeparturePlace: string
  Destination: string
  DepartureTime: string
  RiderNames: string[]
  IsReturn: boolean
  ReMark: string
}
interface Trip {
  Id: string
  /**
   * One of the objects in `vehicles`, not a copy, because `tripOn` compares with `===`.
   */
  vehicle: Vehicle
  /** The first has booked the vehicle, the others have joined. */
  applications: Application[]
  ImgList: string[]
  /**
   * 2 lets others join, 1 keeps the vehicle to its booker. A new booking starts with 1, and the
   * admin's answer sets the value again.
   */
  TripInfo: number
  /**
   * Starts at 0 and goes up by one with each driver call. Above 0 nobody can join or cancel, and 2
   * puts the trip in the driver's finished list.
   */
  TripStatus: number
  DriverReply: string
}

/**
 * The `!` holds because a trip is created with its booking, and applications are never taken out,
 * only given another status. The departure time of this one stands for the whole trip.
 */
const first = (trip: Trip) => trip.applications[0]!
/** Neither refused nor cancelled. */
const riding = (trip: Trip) => trip.applications.filter(({ ApplyStatus }) => ApplyStatus < 2)
/**
 * One agreed application is enough, so a trip that others have joined still counts after its first
 * booking is cancelled.
 */
const agreed = (trip: Trip) => trip.applications.some(({ ApplyStatus }) => ApplyStatus === 1)
/**
 * A booking without named riders still takes one seat.
 */
const seatsOf = ({ RiderNames }: Application) => Math.max(1, RiderNames.length)
/**
 * Waiting applications count too. The seeded trip to 高铁东站 has two named riders and two people who
 * joined with one seat each, so 4 seats are taken and `free` gives 18 - 4 = 14.
 */
const taken = (trip: Trip) => riding(trip).reduce((sum, one) => sum + seatsOf(one), 0)
const free = (trip: Trip) => (trip.TripInfo === 2 ? Math.max(0, trip.vehicle.seats - taken(trip)) : 0)

/**
 * Negative minutes go back in time: -7 * 1440 is a week earlier.
 */
const after = (time: string | Date, minutes: number) =>
  formatDate('y-m-dTh:i:s', new Date(Number(readDate(time)) + minutes * 60000))

interface Seed {
  by: string
  on: string
  at: string
  to: string
  why: string
  /** 0 waits, 1 agreed, 2 refused, 3 cancelled. */
  is?: number
  trip?: number
  shared?: boolean
  riders?: string[]
  reply?: string
  papers?: string[]
  /** Who has joined, and their destinations. */
  joined?: [account: string, to: string][]
}
/** Trips of the past weeks. */
const past: [to: string, why: string][] = [
  ['市教育局', '送交教研材料'],
  ['青木湖实践基地', '踩点研学路线'],
  ['市图书馆', '接回流动图书'],
  ['实验二小', '参加区语文教研活动'],
  ['市体育中心', '领取运动会器材'],
  ['区教师发展中心', '新教师培训'],
  ['火车南站', '接外省来访教师'],
  ['市青少年宫', '带队参加朗诵比赛'],
  ['城东印刷厂', '取校刊样本'],
  ['第三人民医院', '陪同学生复诊'],
  ['市档案馆', '查阅校史资料'],
]

// prettier-ignore
const seeds = (): Seed[] => [
  { by: 'teacher', on: '2', at: schoolDay(1, '08:30'), to: '市科技馆', why: '带学生参加机器人比赛', riders: ['许文静', '韩雪'], papers: ['attend/invitation.svg'] },
  { by: 'section', on: '3', at: schoolDay(2, '13:00'), to: '区教育局三楼会议室', why: '语文学科组长会议', riders: ['宋玉兰'] },
  { by: 'head', on: '5', at: schoolDay(4, '07:40'), to: '青木湖国家湿地公园（东门集合点）', why: '五年级研学，车上需要备晕车药和塑料袋，随行家长两名。', riders: ['许文静', '邓丽华', '欧阳若曦'] },
  { by: 'teacher', on: '4', at: after(now(), 90), to: '市电视台', why: '录制经典诵读节目', is: 1, shared: true, riders: ['唐嘉怡', '曾淑芬'] },
  { by: 'teacher', on: '6', at: after(now(), 30), to: '市电视台', why: '送服装和道具', is: 1, riders: ['唐嘉怡'] },
  { by: 'teacher2', on: '2', at: moment(0, '17:00'), to: '高铁东站', why: '送外校专家返程', is: 1, shared: true, riders: ['田晓东', '董洁'], reply: '16:50在北门等候', joined: [['head', '人民广场地铁站'], ['section', '市第一人民医院（南院区）']] },
  { by: 'section', on: '1', at: schoolDay(1, '13:20'), to: '区教师发展中心', why: '送交课题结题材料', is: 1, riders: ['宋玉兰'] },
  { by: 'teacher2', on: '1', at: schoolDay(-1, '15:10'), to: '市青少年活动中心', why: '接参加数学节的学生返校', is: 1, trip: 1, riders: ['田晓东'] },
  { by: 'section', on: '7', at: moment(0, '07:30'), to: '市教育局', why: '领取普通话测试证书', is: 1, trip: 2, riders: ['宋玉兰'] },
  { by: 'teacher', on: '3', at: schoolDay(-1, '14:00'), to: '城南花卉市场', why: '采购班级绿植', is: 2 },
  { by: 'teacher', on: '1', at: schoolDay(-2, '09:00'), to: '区少年宫', why: '合唱排练', is: 3, riders: ['唐嘉怡'] },
  ...past.map(([to, why], i) => (
    { by: 'teacher', on: i % 2 ? '1' : '2', at: schoolDay(-3 - i * 3, '09:30'), to, why, is: 1, trip: 2, shared: i % 3 === 0, riders: ['唐嘉怡'] }
  )),
]

/**
 * The times in `seeds` are worked out when it is called, so the sample trips lie around the
 * present day. `changes` picks a trip by its position, so a new seed must not go before the
 * fourth.
 */
const trips = (): Trip[] =>
  seeds().map((seed, i) => {
    // A departure before `moment(0)` gets a booking time one week ahead of it, the others get one
    // from `daysBack`. The times are compared as text, which works only while both have the same
    // form with the year first.
    const booked = {
      ApplyId: newId(),
      UserId: personByAccount(seed.by).UserId,
      CreateTime: seed.at < moment(0) ? after(seed.at, -7 * 1440) : daysBack(0, '16:20'),
      ApplyStatus: seed.is ?? 0,
      DeparturePlace: schoolName,
      Destination: seed.to,
      DepartureTime: seed.at,
      RiderNames: seed.riders ?? [],
      IsReturn: i % 2 === 0,
      ReMark: seed.why,
    }
    // Someone who joins takes over the booker's time, status and departure place through the
    // spread and replaces what is personal. The `ApplyId` must be new, as `own` finds an
    // application by it.
    const joined = (seed.joined ?? []).map(([account, Destination]) => {
      const { UserId, UserName } = personByAccount(account)
      return {
        ...booked,
        ApplyId: newId(),
        UserId,
        Destination,
        RiderNames: [UserName],
        IsReturn: false,
        ReMark: '顺路',
      }
    })
    return {
      Id: newId(),
      vehicle: vehicleOf(seed.on),
      applications: [booked, ...joined],
      ImgList: seed.papers ?? [],
      TripInfo: seed.shared ? 2 : 1,
      TripStatus: seed.trip ?? 0,
      DriverReply: seed.reply ?? '',
    }
  })

// prettier-ignore
const wishes: [by: string, minutes: number, why: string, status: number][] = [
  ['曾淑芬', 90, '演播厅要求提前彩排，能否早些出发？', 0],
  ['董洁', -45, '第三节课后才能离校。', 0],
  ['宋玉兰', 20, '避开晚高峰', 2],
]
function changes(all: Trip[]) {
  // The fourth seed, an agreed and shared trip that leaves 90 minutes after seeding.
  const trip = all[3]!
  // A positive number asks for an earlier departure: 90 moves this trip to the moment of seeding,
  // -45 makes it 45 minutes later. The spread also copies the booker's `UserId`, which later
  // decides who sees and answers the message. `ReMark` has to follow the spread, or the booking's
  // own remark would win.
  return wishes.map(([ApplyerName, TimeMinitues, ReMark, ChangeStatus], i) => ({
    ChangeId: String(i + 1),
    ...first(trip),
    TripId: trip.Id,
    ApplyerName,
    DepartureChangeTime: after(first(trip).DepartureTime, -TimeMinitues),
    TimeMinitues,
    ReMark,
    ChangeStatus,
  }))
}

const state = seeded(() => {
  // Both parts must come from the same call of `trips`: ids are made anew each time, and a change
  // refers to its trip by `TripId`.
  const all = trips()
  return { trips: all, changes: changes(all) }
})

const tripOf = (id: string) => byId(state.trips, id, '未找到该行程')
/**
 * Matches the id and the user together, so somebody else's application gets the same refusal as an
 * unknown id.
 */
function own(id: string, who: Person) {
  for (const trip of state.trips) {
    const application = trip.applications.find((one) => one.ApplyId === id && one.UserId === who.UserId)
    if (application) return { trip, application }
  }
  throw new Refusal('未找到该预约')
}
/**
 * A user without an entry for this module is refused as well, since the optional chain then gives
 * undefined.
 */
function only(role: string, who: Person) {
  if (!who.roles.vehicle?.includes(role)) throw new Refusal('您没有该操作的权限')
}

const sameDay = (a: string, b: string) => formatDate('y-m-d', a) === formatDate('y-m-d', b)
/**
 * Only an agreed trip occupies its vehicle, so several bookings can wait for the same vehicle and
 * day.
 */
const tripOn = (vehicle: Vehicle, day: string) =>
  state.trips.find((trip) => trip.vehicle === vehicle && agreed(trip) && sameDay(first(trip).DepartureTime, day))

/**
 * An agreed trip shows just those who still ride. Otherwise all applications are shown, or a
 * refused trip would have an empty list.
 */
const detailOf = (trip: Trip) => ({
  Id: trip.Id,
  TripInfo: trip.TripInfo,
  ...driverOf(trip.vehicle),
  VehicleApplyInfoList: (agreed(trip) ? riding(trip) : trip.applications).map((one) => ({
    ...one,
    RiderNum: seatsOf(one),
    Riders: one.RiderNames.join('、'),
  })),
})

interface Sent {
  Destination: string
  DepartureTime: string
  ReMark: string
  Riders?: { UserName: string }[]
}
/**
 * The part that a new booking and a joined one have in common. The caller adds the status,
 * departure place and return flag, which differ between the two.
 */
const applied = (who: Person, sent: Sent) => ({
  ApplyId: newId(),
  UserId: who.UserId,
  CreateTime: rightNow(),
  Destination: sent.Destination,
  DepartureTime: formatDate('y-m-dTh:i:s', sent.DepartureTime),
  ReMark: sent.ReMark,
  RiderNames: (sent.Riders ?? []).map(({ UserName }) => UserName),
})

export const service: Handlers<VehicleService> = {
  'VehicleManager/GetVehicleDateTripList': ({ useType, riderNum, useDate, pageIndex }) => {
    // Filters by the full size of the vehicle. Seats left on a shared trip are reported in
    // `CanSseatNum` but don't remove the row.
    const rows = vehicles
      .filter(({ seats }) => seats >= Number(riderNum))
      .map((vehicle) => {
        const trip = tripOn(vehicle, useDate)
        // The empty texts must stand before the spread of the booking, which overwrites them;
        // without a trip the spread adds nothing. `TripStatus` 3 marks a vehicle with no agreed
        // trip on that day.
        return {
          ...driverOf(vehicle),
          VehicleId: vehicle.VehicleId,
          ChantName: schoolName,
          DeparturePlace: '',
          Destination: '',
          DepartureTime: '',
          ...(trip && first(trip)),
          TripId: trip?.Id ?? '',
          TripStatus: trip?.TripStatus ?? 3,
          CanSseatNum: trip ? free(trip) : vehicle.seats,
        }
      })
    return useType === '1' ? pageOf(rows, pageIndex, 5) : rows
  },
  'VehicleManager/GetVehicleTripCheckList': ({ pageIndex, checkStatus }, who) => {
    only(Role.admin, who)
    // Cancelled bookings, with status 3, appear in neither list.
    const wanted = checkStatus === '0' ? [0] : [1, 2]
    const rows = state.trips.filter((trip) => wanted.includes(first(trip).ApplyStatus))
    // `taken` is 0 for a refused trip, so `RiderNum` falls back to the seats that were asked for.
    return pageOf(rows, pageIndex).map((trip) => ({
      Id: trip.Id,
      ...first(trip),
      ApplyerName: personById(first(trip).UserId).UserName,
      RiderNum: taken(trip) || seatsOf(first(trip)),
      ImgList: trip.ImgList,
      IsCheckUseVehicle: first(trip).ApplyStatus,
      TripInfo: trip.TripInfo,
      DriverName: trip.vehicle.driver,
      DriverReply: trip.DriverReply,
    }))
  },
  'VehicleManager/VehicleTripCheckOperate': ({ TripId, TripInfo, CheckStatus }, who) => {
    only(Role.admin, who)
    const trip = tripOf(TripId)
    const application = first(trip)
    if (application.ApplyStatus) throw new Refusal('该预约已处理')
    // The trip being checked is still waiting, so `tripOn` can't find it as its own conflict. The
    // test is needed here as well as at booking, because another booking for that day may have
    // been agreed in between.
    if (CheckStatus === '1' && tripOn(trip.vehicle, application.DepartureTime)) throw new Refusal('该车辆当天已有行程')
    trip.TripInfo = Number(TripInfo)
    application.ApplyStatus = Number(CheckStatus)
  },
  'VehicleManager/GetVehicleTripCheckInfo': ({ tripid }, who) => {
    only(Role.admin, who)
    const trip = tripOf(tripid)
    return { ...detailOf(trip), IsCheckUseVehicle: first(trip).ApplyStatus }
  },

  'VehicleTeacher/VehicleJoinTrip': ({ TripId, ...sent }, who) => {
    const trip = tripOf(TripId)
    if (trip.TripStatus) throw new Refusal('该行程已发车，无法加入')
    const application = {
      ...applied(who, sent),
      ApplyStatus: 1,
      DeparturePlace: first(trip).DeparturePlace,
      IsReturn: false,
    }
    // An application needs at least one seat and an unshared trip has 0 free, so this also keeps
    // everybody out of unshared trips. Those who get past it are agreed at once, without an admin.
    if (seatsOf(application) > free(trip)) throw new Refusal('剩余座位不足')
    trip.applications.push(application)
  },
  'VehicleTeacher/GetVehicleRiderList': () => userRows(),
  'VehicleTeacher/UpLoadImage': ({ ImageUr }) => ImageUr,
  'VehicleTeacher/CreateApplyVehicleTrip': (
    { VehicleInfoId, DeparturePlace, IsReturn, FilePath = [], ...sent },
    who,
  ) => {
    if (tripOn(vehicleOf(VehicleInfoId), sent.DepartureTime)) throw new Refusal('该车辆当天已被预约')
    const application = { ...applied(who, sent), ApplyStatus: 0, DeparturePlace, IsReturn: IsReturn === 'true' }
    state.trips.unshift({
      Id: newId(),
      vehicle: vehicleOf(VehicleInfoId),
      applications: [application],
      ImgList: FilePath,
      TripInfo: 1,
      TripStatus: 0,
      DriverReply: '',
    })
  },
  'VehicleTeacher/GetVehicleUseApplyList': ({ pageIndex }, who) => {
    // `flatMap` makes a new array of copies, so the sort below leaves the order in `state.trips`
    // alone.
    const rows = state.trips.flatMap(({ applications, TripStatus }) =>
      applications.filter(({ UserId }) => UserId === who.UserId).map((one) => ({ ...one, TripStatus })),
    )
    return pageOf(
      rows.sort((a, b) => b.CreateTime.localeCompare(a.CreateTime)),
      pageIndex,
    )
  },
  'VehicleTeacher/GetVehicleUseApplyInfo': ({ applyid }, who) => {
    const { trip, application } = own(applyid, who)
    return { ...application, ...driverOf(trip.vehicle), TripStatus: trip.TripStatus }
  },
  'VehicleTeacher/UrgeApplyVehicleTrip': ({ ApplyId }, who) => {
    if (own(ApplyId, who).application.ApplyStatus) throw new Refusal('该预约已处理')
  },
  'VehicleTeacher/CancelApplyVehicleTrip': ({ ApplyId }, who) => {
    const { trip, application } = own(ApplyId, who)
    // Waiting and agreed bookings can be cancelled until the driver starts. The application stays
    // in the trip with status 3, so its seats become free while the user still finds it in the
    // list.
    if (application.ApplyStatus > 1 || trip.TripStatus) throw new Refusal('该预约已无法取消')
    application.ApplyStatus = 3
  },
  'VehicleTeacher/GetVehicleTripChangeMessageList': ({ pageIndex }, who) =>
    pageOf(
      state.changes.filter(({ UserId }) => UserId === who.UserId),
      pageIndex,
    ),
  'VehicleTeacher/HandleVehicleChangeTrip': ({ ChangeId, CheckStatus }, who) => {
    const message = state.changes.find((one) => one.ChangeId === ChangeId && one.UserId === who.UserId)
    if (!message || message.ChangeStatus) throw new Refusal('该消息已处理')
    message.ChangeStatus = Number(CheckStatus)
    // All applications move together, as they share one vehicle. The first one's new time also
    // changes the day that `tripOn` sees as occupied.
    if (CheckStatus === '1')
      for (const one of tripOf(message.TripId).applications) one.DepartureTime = message.DepartureChangeTime
  },

  'VehicleDriver/GetDriverVehicleTripList': ({ pageIndex, tripStatus }, who) => {
    // Compares two yes-or-no values: `tripStatus` "1" lists trips with status 2, anything else
    // lists the others. The driver is matched by name, because the vehicle table holds no user id.
    const rows = state.trips.filter(
      (trip) =>
        trip.vehicle.driver === who.UserName && agreed(trip) && (trip.TripStatus === 2) === (tripStatus === '1'),
    )
    return pageOf(rows, pageIndex).map((trip) => ({
      Id: trip.Id,
      TripStatus: trip.TripStatus,
      TripInfo: trip.TripInfo,
      ...first(trip),
      MoreDestination: riding(trip)
        .slice(1)
        .map(({ Destination }) => Destination),
      DriverReply: trip.DriverReply,
    }))
  },
  'VehicleDriver/GetVehicleTripInfo': ({ tripid }, who) => {
    only(Role.driver, who)
    const trip = tripOf(tripid)
    return { ...detailOf(trip), TripStatus: trip.TripStatus }
  },
  'VehicleDriver/DriverVehicleTripOperate': ({ TripId, TripStatus }, who) => {
    only(Role.driver, who)
    const trip = tripOf(TripId)
    // Accepts only the next step: from 0 the driver can send 1, and sending 1 again is refused, so
    // an outdated page can't skip or repeat a step.
    if (trip.TripStatus !== Number(TripStatus) - 1) throw new Refusal('行程状态已变化，请刷新')
    trip.TripStatus = Number(TripStatus)
  },
  'VehicleDriver/ReplyVehicleTrip': ({ TripId, ReplyInfo }, who) => {
    only(Role.driver, who)
    tripOf(TripId).DriverReply = ReplyInfo
  },
}
