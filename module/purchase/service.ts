import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

export interface StoredPhoto {
  ImgId: Id
  ImgUrl: string
}

interface Goods {
  Id: Id
  GoodsName: string
  GoodsTypeId: Id
  GoodsTypeName: string
  /** Estimated. */
  UnitFee: number
  TotalNum: number
  GoodsUnit: string
  /** The purpose. */
  Remark: string
  /** The price that was paid. */
  RealUnitFee: number
  RealTotalFee: number
}
export interface PurchaseGoods extends Goods {
  ImgList: StoredPhoto[] | null
}
/** A line in the answers for handlers. */
export interface HandledGoods extends Goods {
  ImageList: StoredPhoto[] | null
}

export interface FlowStep {
  No: number
  CreateUserId: Id
  CreateUserName: string
  /** 0 pending, 1 in approval, 2 agreed, 3 refused. */
  CurrentNode: number
  /** When it was decided, or when the waiting began. */
  CreateTime: string
  HandlRemark: string
}

interface Request {
  Id: Id
  CreateUserId: Id
  CreateUserName: string
  CreateTime: string
  UpdateTime: string
  /** 1 in approval, 2 approved, 3 refused; 4 in an approver's list: decided by this approver. */
  CurrentNode: number
  /** The approver whose turn it is. */
  CurrentHandler: Id
  /** 1 being bought, 2 bought. */
  AttnStatus: number
  /** Name of the buyer. */
  AttnUeseName: string
  /** 1 for use, 2 into stock. */
  PurchaseType: number
}
export interface PurchaseRequest extends Request {
  PurchaseGoodList: PurchaseGoods[] | null
  FlowList: FlowStep[] | null
}
export interface HandledRequest extends Request {
  PurchaseDetailList: HandledGoods[] | null
}

interface BoughtLine {
  Id: Id
  RealUnitFee: number
  TotalNum: number
  RealTotalFee: number
  /** Paths of new photos. */
  ImageUrl: string[]
  DelImgIdList: Id[]
}

export interface PurchaseService {
  'PurchaseTeacher/GetMyNewNoticeList': { get: { pageIndex: number; top: number }; row: PurchaseRequest }

  'PurchaseTeacher/GetPurchaseGoodsList': { get: { pageIndex: number }; row: PurchaseGoods }
  'PurchaseTeacher/GetPurchaseGoodsDetails': { get: { purchaseGoodsId: string }; object: PurchaseGoods }
  'PurchaseTeacher/GoodsTypeList': { get: None; row: { Id: Id; GoodsTypeName: string } }
  'PurchaseTeacher/AddPurchaseGoods': {
    form: {
      /** Only when a line is edited. */
      Id?: Id
      GoodsName: string
      GoodsTypeId: Id
      UnitFee: string
      TotalNum: string
      GoodsUnit: string
      Remark: string
      /** Paths of new photos. */
      ImgList: string[]
      DelImgIdList: Id[]
    }
  }
  'PurchaseTeacher/DelPurchaseGoods': { form: { PurchaseGoodsIdList: Id[] } }
  'PurchaseTeacher/AddPurchase': { json: { PurchaseType: number | string; PurchaseGoodsList: PurchaseGoods[] } }
  'PurchaseTeacher/UpLoadImage': { files: { systemName: string; ImageUrl: File }; object: string }

  /** `node`: 1 in approval, 2 approved, 4 decided; `attStatus`: 1 being bought, 2 bought; -1 is all. */
  'PurchaseTeacher/GetMyPurchaseList': {
    get: { pageIndex: number; node: number; attStatus: number }
    row: PurchaseRequest
  }
  'PurchaseTeacher/GetPurchaseDetail': { get: { purchaseId: string }; object: PurchaseRequest }

  /** `approvalStatus`: 1 waiting for this approver, 2 decided by this approver. */
  'PurchaseAudit/GetPurchaseApprovalList': {
    get: { pageIndex: number; approvalStatus: number }
    row: PurchaseRequest
  }
  'PurchaseAudit/GetPurchaseApprovalDetails': { get: { purchaseId: string }; object: PurchaseRequest }
  /** `Status`: 1 agrees, 2 refuses. */
  'PurchaseAudit/PurchaseApproval': { form: { PurchaseId: string; Status: number; HandlRemark: string } }

  /** `attnStatus`: 0 still to be bought, 1 bought. */
  'PurchaseOperator/GetOperatePurchaseList': { get: { pageIndex: number; attnStatus: number }; row: HandledRequest }
  'PurchaseOperator/GetOperatePurchaseInfo': { get: { pid: string }; object: HandledRequest }
  'PurchaseOperator/BuyPurchaseOperate': { form: { Id: Id; DataList: BoughtLine[] } }
}
