import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** Empty while the user has cleared the field. */
export type Quantity = number | ''

/** A user may take the smallest of these three quantities. */
export interface Limits {
  Stock: number
  LimitCollar: number
  /** What is left of the limit for this user. */
  CanCollar: number
}

export interface GoodsRow extends Limits {
  Id: Id
  GoodsName: string
  ImageUrl: string
  /** The user may take some, so the row opens its details. */
  IsCollar: boolean
}
export interface GoodsDetail extends Limits {
  Id: Id
  GoodsName: string
  /** Rich text. */
  ReMark: string
  ImageUrl: string[] | null
}

export interface CartLine extends Limits {
  Id: Id
  GoodsName: string
  GoodsTypeName: string
  ImageUrl: string
  Num: number
  ReMark: string
}
/** A line to order. */
export interface ChosenGoods {
  CarGoodId: Id
  Num: Quantity
  GoodsName: string
  ReMark: string
  /** Address of its picture, with the host. */
  Pic: string
  GoodsTypeName?: string
}

export interface Address {
  Id: Id
  UserName: string
  Tel: string
  AddressInfo: string
}

export interface Goods {
  GoodsName: string
  GoodsTypeName: string
  ImageUrl: string
}
interface CountedGoods extends Goods {
  Num: number
}
export interface OrderedGoods extends Goods {
  /** How many were ordered. */
  Stock: number
}

export interface OwnOrder {
  Id: Id
  OrderNo: string
  /** 1 pending, 2 being delivered, 3 received, 4 rated, 5 cancelled. */
  OrderType: number
}
interface Order {
  fields: { AddressId: Id; GoodOrderSureList: { CarGoodId: Id }[]; Remark: string }
}

export interface ShortGoods extends Goods {
  GoodsId: Id
  Stock: number
}
export interface StoredGoods {
  GoodsId: Id
  GoodsName: string
  Stock: number
  ImageUrl: string
  /** It is off the shelf. */
  IsStatus: boolean
}

export interface GoodsUseService {
  'CommonGoodUse/GoodsTypeList': { get: None; row: { Id: Id; GoodsTypeName: string } }

  'GoodsUseTeacher/GetGoodsInfoList': {
    get: { pageIndex: number; search: string; goodTypeId: Id; showType: number }
    row: GoodsRow
  }
  'GoodsUseTeacher/GetPersonGoodsInfo': { get: { GoodId: Id }; object: GoodsDetail }
  'GoodsUseTeacher/AddGoodCar': { form: { GoodId: Id; Num: Quantity; KLNum: number } }
  /** Answers the id of the new line. */
  'GoodsUseTeacher/AddOnceGoodCar': { form: { GoodId: Id; Num: Quantity; KLNum: number }; object: Id }
  'GoodsUseTeacher/GetGoodsCarInfoList': { get: { pageIndex: number }; row: CartLine }
  'GoodsUseTeacher/SureGoodCar': { form: { SureCarList: ChosenGoods[] } }
  'GoodsUseTeacher/ClearGoodCar': { form: { ClearCarList: { CarGoodId: Id }[] } }

  'GoodsUseTeacher/GetMyDefaultAddress': { get: None; object: Address }
  'GoodsUseTeacher/GetMyTopAddressList': { get: None; row: Address }
  'GoodsUseTeacher/GetMyAddressList': { get: { pageIndex: number }; row: Address & { IsDefault: boolean } }
  'GoodsUseTeacher/DelMyAddress': { form: { AddressId: Id } }
  'GoodsUseTeacher/EditMyAddress': {
    form: { Id?: Id; UserName: string; Tel: string; AddressInfo: string; IsDefault: boolean }
  }

  'GoodsUseTeacher/SureOrder': { form: Order['fields'] }
  'GoodsUseTeacher/OnceSureOrder': { form: Order['fields'] }
  'GoodsUseTeacher/GetMyOrderIndexInfo': {
    get: None
    object: { TreatedNum: number; SignedNum: number; CommentedNum: number }
  }
  'GoodsUseTeacher/GetHaveSignOrderList': {
    get: None
    object: { LatelyGoodUseList: { ImageUrl: string; UseDate: string; GoodName: string }[] | null }
  }
  /** `type`: 0 to 2 are the states 1 to 3, 3 is all states. */
  'GoodsUseTeacher/GetMyOrderList': {
    get: { pageIndex: number; type: number }
    row: OwnOrder & { MyOrderCarList: CountedGoods[] | null }
  }
  'GoodsUseTeacher/GetMyOrderInfo': {
    get: { OrderId: Id }
    object: OwnOrder & Address & { Remark: string; GoodsInfoList: OrderedGoods[] | null }
  }
  /** `Type`: 0 cancels, 1 confirms the receipt. */
  'GoodsUseTeacher/OperateOrder': { form: { OrderId: Id; Type: number } }
  'GoodsUseTeacher/CommentOrder': { form: { Level: number; CommentConent: string; OrderId: Id } }

  'GoodsManage/GetHomeInfo': {
    get: { isHome: boolean }
    object: {
      AdmissibleCount: number
      HadDealOrderCount: number
      AllGoodsCount: number
      ShortageGoodsList: ShortGoods[] | null
    }
  }
  /** `orderType`: a state, or 0 for all. */
  'GoodsManage/GetGoodsOrderList': {
    get: { pageIndex: number; orderType: number; search: string }
    row: OwnOrder & { TeacherName: string; GoodsInfoList: OrderedGoods[] | null }
  }
  'GoodsManage/DealOrder': { form: { OrderId: Id } }
  'GoodsManage/GetGoodsOrderDetails': {
    get: { orderId: Id }
    object: {
      ReceiveTeacherName: string
      ReceiveTeacherPhone: string
      AddressInfo: string
      GoodsInfoList: OrderedGoods[] | null
      Remark: string
      /** The requester's rating. */
      ComentRemark: string
      StartLevel: number
      OrderNo: string
      OrderType: number
    }
  }

  'GoodsManage/GetGoodsList': { get: { pageIndex: number; goodsTypeId: Id; search: string }; row: StoredGoods }
  /** Takes goods off the shelf, or puts them back. */
  'GoodsManage/SoldOutGood': { form: { GoodId: Id } }
  'GoodsManage/DeleteGood': { form: { ShortageGoodList: { GoodId: Id }[] } }
  'GoodsManage/GetLacksGoodsList': { get: { pageIndex: number }; row: ShortGoods }
  'GoodsManage/EditShortageGood': { form: { ShortageGoodList: { GoodId: Id; Num: Quantity }[] } }
  /** Takes them off the shelf. */
  'GoodsManage/DeleteShortageGood': { form: { ShortageGoodList: { GoodId: Id }[] } }
  'GoodsManage/AddGoods': {
    files: {
      GoodsName: string
      GoodsNum: string
      GoodTypeId: Id
      LimitCollar: string
      /** Rich text, escaped. */
      remark: string
      /** "null" where there is no photo. */
      ImageUrl: Blob | 'null'
      ImageUrl1: Blob | 'null'
    }
  }
}
