import type { None } from '../../frame/sui'

/** A quantity that is typed may be empty for a while. */
export type Quantity = number | ''

/** How many somebody may take is the least of the three. */
export interface Limits {
  Stock: number
  LimitCollar: number
  /** What is left of the limit for this user. */
  CanCollar: number
}

export interface GoodsRow extends Limits {
  Id: string
  GoodsName: string
  ImageUrl: string
  /** Its details can be opened. */
  IsCollar: boolean
}
export interface GoodsDetail extends Limits {
  Id: string
  GoodsName: string
  /** Rich text. */
  ReMark: string
  ImageUrl: string[]
}

export interface CartLine extends Limits {
  Id: string
  GoodsName: string
  GoodsTypeName: string
  ImageUrl: string
  Num: number
  ReMark: string
}
/** What is handed on to be ordered. */
export interface ChosenGoods {
  CarGoodId: string
  Num: Quantity
  GoodsName: string
  ReMark: string
  /** Whole address of its picture. */
  Pic: string
  GoodsTypeName?: string
}

export interface Address {
  Id: string
  UserName: string
  Tel: string
  AddressInfo: string
}

interface Ordered {
  GoodsName: string
  GoodsTypeName: string
  ImageUrl: string
}
export interface CountedGoods extends Ordered {
  Num: number
}
export interface OrderedGoods extends Ordered {
  /** How many were ordered. */
  Stock: number
}

export interface OwnOrder {
  Id: string
  OrderNo: string
  /** 1 waits, 2 on its way, 3 received, 4 rated, 5 cancelled. */
  OrderType: number
}
interface Order {
  fields: { AddressId: string; GoodOrderSureList: { CarGoodId: string }[]; Remark: string }
}

export interface ShortGoods extends Ordered {
  GoodsId: string
  Stock: number
}
export interface StoredGoods {
  GoodsId: string
  GoodsName: string
  Stock: number
  ImageUrl: string
  /** It is off the shelf. */
  IsStatus: boolean
}

export interface GoodsUseService {
  'CommonGoodUse/GoodsTypeList': { get: None; row: { Id: string; GoodsTypeName: string } }

  'GoodsUseTeacher/GetGoodsInfoList': {
    get: { pageIndex: number; search: string; goodTypeId: string; showType: number }
    row: GoodsRow
  }
  'GoodsUseTeacher/GetPersonGoodsInfo': { get: { GoodId: string }; object: GoodsDetail }
  'GoodsUseTeacher/AddGoodCar': { form: { GoodId: string; Num: Quantity; KLNum: number } }
  /** Answers the line that is to be ordered at once. */
  'GoodsUseTeacher/AddOnceGoodCar': { form: { GoodId: string; Num: Quantity; KLNum: number }; object: string }
  'GoodsUseTeacher/GetGoodsCarInfoList': { get: { pageIndex: number }; row: CartLine }
  'GoodsUseTeacher/SureGoodCar': { form: { SureCarList: ChosenGoods[] } }
  'GoodsUseTeacher/ClearGoodCar': { form: { ClearCarList: { CarGoodId: string }[] } }

  'GoodsUseTeacher/GetMyDefaultAddress': { get: None; object: Address }
  'GoodsUseTeacher/GetMyTopAddressList': { get: None; row: Address }
  'GoodsUseTeacher/GetMyAddressList': { get: { pageIndex: number }; row: Address & { IsDefault: boolean } }
  'GoodsUseTeacher/DelMyAddress': { form: { AddressId: string } }
  'GoodsUseTeacher/EditMyAddress': {
    form: { Id?: string; UserName: string; Tel: string; AddressInfo: string; IsDefault: boolean }
  }

  'GoodsUseTeacher/SureOrder': { form: Order['fields'] }
  'GoodsUseTeacher/OnceSureOrder': { form: Order['fields'] }
  'GoodsUseTeacher/GetMyOrderIndexInfo': {
    get: None
    object: { TreatedNum: number; SignedNum: number; CommentedNum: number }
  }
  'GoodsUseTeacher/GetHaveSignOrderList': {
    get: None
    object: { LatelyGoodUseList: { ImageUrl: string; UseDate: string; GoodName: string }[] }
  }
  /** `type`: 0 to 2 are the states 1 to 3, 3 is every state. */
  'GoodsUseTeacher/GetMyOrderList': {
    get: { pageIndex: number; type: number }
    row: OwnOrder & { MyOrderCarList: CountedGoods[] }
  }
  'GoodsUseTeacher/GetMyOrderInfo': {
    get: { OrderId: string }
    object: OwnOrder & Address & { Remark: string; GoodsInfoList: OrderedGoods[] }
  }
  /** `Type`: 0 cancels, 1 confirms the receipt. */
  'GoodsUseTeacher/OperateOrder': { form: { OrderId: string; Type: number } }
  'GoodsUseTeacher/CommentOrder': { form: { Level: number; CommentConent: string; OrderId: string } }

  'GoodsManage/GetHomeInfo': {
    get: { isHome: boolean }
    object: {
      AdmissibleCount: number
      HadDealOrderCount: number
      AllGoodsCount: number
      ShortageGoodsList: ShortGoods[] | null
    }
  }
  /** `orderType`: a state; 0 is every one. */
  'GoodsManage/GetGoodsOrderList': {
    get: { pageIndex: number; orderType: number; search: string }
    row: OwnOrder & { TeacherName: string; GoodsInfoList: OrderedGoods[] }
  }
  'GoodsManage/DealOrder': { form: { OrderId: string } }
  'GoodsManage/GetGoodsOrderDetails': {
    get: { orderId: string }
    object: {
      ReceiveTeacherName: string
      ReceiveTeacherPhone: string
      AddressInfo: string
      GoodsInfoList: OrderedGoods[]
      Remark: string
      /** The requester's rating. */
      ComentRemark: string
      StartLevel: number
      OrderNo: string
      OrderType: number
    }
  }

  'GoodsManage/GetGoodsList': { get: { pageIndex: number; goodsTypeId: string; search: string }; row: StoredGoods }
  /** Takes goods off the shelf, or puts them back. */
  'GoodsManage/SoldOutGood': { form: { GoodId: string } }
  'GoodsManage/DeleteGood': { form: { ShortageGoodList: { GoodId: string }[] } }
  'GoodsManage/GetLacksGoodsList': { get: { pageIndex: number }; row: ShortGoods }
  'GoodsManage/EditShortageGood': { form: { ShortageGoodList: { GoodId: string; Num: Quantity }[] } }
  /** Takes them off the shelf. */
  'GoodsManage/DeleteShortageGood': { form: { ShortageGoodList: { GoodId: string }[] } }
  'GoodsManage/AddGoods': {
    files: {
      GoodsName: string
      GoodsNum: string
      GoodTypeId: string
      LimitCollar: string
      /** Rich text, escaped. */
      remark: string
      /** "null" where there is no photo. */
      ImageUrl: File | 'null'
      ImageUrl1: File | 'null'
    }
  }
}
