/*
 * Answers the service for teachers' achievements from the claims kept in the school's store.
 * Teachers add claims of several kinds, and the person whose turn it is approves or refuses them.
 * The handlers mainly translate: each form has its own field names, which are mapped to the common
 * fields of a claim and back again for the lists. A claim holds its kind as a code such as `002`,
 * whereas requests mostly give the number 2, so the helpers convert between the two. CurrentNode
 * tells how far a claim has come, and the lists filter by it or by the steps taken.
 */
import { Role } from '../../module/teachachieve/labels'
import type { ListedClaim, OwnClaim, TeachAchieveService } from '../../module/teachachieve/service'
import { achievementKinds, addClaim, claims, decide, handlerOf, type Claim } from '../school/achievements'
import { byId, type Handlers, pageOf, Refusal } from '../school/core'
import type { ToDos } from '../school/pages'
import { personById, userRows, type Person, type Roles } from '../school/people'

export const roles: Roles = { staff: '001', leader: Role.approver, section: Role.approver }

export const todos: ToDos = {
  section: [[1, 'approvallist', '唐嘉怡申报的课例获奖等待您的审批']],
}

/**
 * The Ids run from 21 to 26. AddAchieveAppraising looks up the chosen one and stores its text, not
 * its Id, in the claim.
 */
const honours = ['区优秀教师', '市优秀班主任', '师德标兵', '学科带头人', '骨干教师', '先进工作者'].map(
  (ConfigDesc, i) => ({ Id: i + 21, ConfigCode: '', ConfigDesc, Count: 0 }),
)

const ranks = ['国家级', '省级', '市级', '县(区)级']
/**
 * Values run from 1 to 8. Just 学会, value 6, has a second list, which offers the first four ranks
 * again with values 1 to 4.
 */
const levels = [...ranks, '校级', '学会', '民间团体(机构)', '其他'].map((Text, i) => ({
  Value: i + 1,
  Text,
  SecondConfirmLevelList: Text === '学会' ? ranks.map((rank, n) => ({ Value: n + 1, Text: rank })) : [],
}))

/**
 * Keyed by the code with its zeros. GetEnumDataByCode gives an empty list for other codes.
 */
const prefixes: Record<string, string[]> = {
  '002': ['ISBN 978-7-', 'ISBN 978-962-', '内部准印证 '],
  '003': ['CN ', 'ISSN '],
  '005': ['ISBN 978-7-', 'ISBN 978-962-', '内部准印证 '],
}

const kindOf = (typeId: number | string) => byId(achievementKinds, typeId, '未找到该成果类型')
/**
 * The code `004` becomes 4, the form in which clients send a type.
 */
const typeOf = ({ ConfigCode }: Claim) => Number(ConfigCode)
/**
 * The code is compared as text, so it must keep its zeros: `4` would find nothing.
 */
const ownOf = (who: Person, code: string) =>
  claims().filter(({ UserId, ConfigCode }) => UserId === who.UserId && ConfigCode === code)

const own = (claim: Claim): OwnClaim => ({
  Id: claim.Id,
  EnumDataId: typeOf(claim),
  CurrentNode: claim.CurrentNode,
})
/**
 * Lists for approval and results carry the whole claim, with its Id repeated as BusinessId.
 */
const listed = (claim: Claim): ListedClaim => ({ ...claim, BusinessId: claim.Id })

/** Claims that wait for an approver (1), or that the approver has decided (2). */
const before = (who: Person, status: string) =>
  claims().filter((claim) =>
    status === '1'
      ? handlerOf(claim)?.UserId === who.UserId
      : claim.steps.some(({ UserId, CurrentNode }) => UserId === who.UserId && CurrentNode > 1),
  )
/**
 * Here the status is the claim's CurrentNode as text. In `before` it is a choice instead: `1` for
 * waiting claims and any other value for decided ones.
 */
const decidedFor = (who: Person, status: string) =>
  claims().filter(({ UserId, CurrentNode }) => UserId === who.UserId && String(CurrentNode) === status)

/**
 * Kinds without a claim are left out, so an empty list means that there is nothing to show.
 */
const counted = (some: Claim[]) =>
  achievementKinds
    .map((kind) => ({ ...kind, Count: some.filter(({ ConfigCode }) => ConfigCode === kind.ConfigCode).length }))
    .filter(({ Count }) => Count)

/**
 * The type is filtered before the page is cut, so a page isn't thinned out by claims of other
 * types.
 */
const ofType = (some: Claim[], typeId: string, pageIndex: string) =>
  pageOf(some.filter((claim) => String(typeOf(claim)) === typeId).map(listed), pageIndex)

/**
 * The type must match as well as the id. A claim asked for under another type is refused like an
 * unknown one.
 */
function claimOf(typeId: string, id: string) {
  const claim = claims().find((one) => one.Id === id && String(typeOf(one)) === typeId)
  if (!claim) throw new Refusal('未找到该成果')
  return claim
}
const photos = (paths: string[]) => paths.map((ImgUrl) => ({ ImgUrl }))
/**
 * People who were not sent give an empty list. Names are looked up when the claim is added and
 * stored with it.
 */
const named = (ids: string[] = []) => ids.map((id) => ({ UserName: personById(id).UserName }))

/**
 * Fields arrive as texts, or as lists and records of texts, which is why numbers are compared
 * through String or Number. The handlers that add a claim use `void`, so their answer carries no
 * data.
 */
export const service: Handlers<TeachAchieveService> = {
  'AchieveTeacher/GetDynamicList': ({ pageIndex, top }) => {
    // News consists of claims at node 2, the value that an approval passes to `decide`. Each is
    // dated by its last step and the newest comes first; the times are compared as texts, so their
    // format must sort by date.
    const news = claims()
      .filter(({ CurrentNode }) => CurrentNode === 2)
      .map((claim) => ({
        UserName: personById(claim.UserId).UserName,
        Title: `【${kindOf(typeOf(claim)).ConfigDesc}】${claim.ResultProject ?? claim.HonorName}`,
        FileList: [...claim.shown, ...claim.proofs],
        CreateTime: claim.steps[claim.steps.length - 1]!.CreateTime,
      }))
      .sort((a, b) => b.CreateTime.localeCompare(a.CreateTime))
    // With a `top` of `5` the first five are returned and pageIndex is ignored. An empty, missing
    // or zero `top` gives a page instead.
    return Number(top) ? news.slice(0, Number(top)) : pageOf(news, pageIndex)
  },
  'AchieveTeacher/GetEnumDataByCode': ({ configCode }) => ({
    Id: Number(configCode),
    PrefixList: prefixes[configCode] ?? [],
  }),
  'AchieveTeacher/GetUserList': () => userRows(),
  'AchieveTeacher/UpLoadImage': ({ ImageUr }) => ImageUr,

  'AchieveTeacher/AddAchieveProjectResearch': (sent, who) =>
    void addClaim(who, {
      ConfigCode: '001',
      ResultProject: sent.ProjectTitle,
      ProjectUnit: sent.ListItemUnit,
      ListItemTime: sent.ListItemTime,
      OverItemTime: sent.OverItemTime,
      HostList: named(sent.HostIdList),
      ParticipantList: named(sent.JoinIdList),
      proofs: sent.FilePath,
      shown: [],
    }),
  'AchieveTeacher/AddAchievePublication': (sent, who) =>
    void addClaim(who, {
      ConfigCode: kindOf(sent.EnumDataId).ConfigCode,
      ResultProject: sent.PublicationTitle,
      BookNumber: sent.serialNumber,
      PressName: sent.Press,
      PressTime: sent.PublicationTime,
      proofs: sent.FilePath,
      shown: [],
    }),
  'AchieveTeacher/AddAchieveAppraising': (sent, who) =>
    void addClaim(who, {
      ConfigCode: '004',
      HonorName: honours.find(({ Id }) => String(Id) === sent.HonorTypeId)?.ConfigDesc,
      AuthorizedUnit: sent.LicenseUnits,
      WinningTime: sent.WinAwardDate,
      proofs: sent.FilePath,
      shown: [],
    }),
  'AchieveTeacher/AddAchieveWinAward': (sent, who) =>
    void addClaim(who, {
      ConfigCode: kindOf(sent.EnumDataId).ConfigCode,
      ResultProject: sent.AwardTitle,
      AuthorizedUnit: sent.AuthorizedUnit,
      WinningTime: sent.AwardTime,
      proofs: sent.WinFilePath,
      shown: sent.CoursFilePath ?? [],
    }),

  'AchieveTeacher/GetMyProjectResearchList': ({ pageIndex }, who) =>
    pageOf(ownOf(who, '001'), pageIndex).map((claim) => ({
      ...own(claim),
      ProjectTitle: claim.ResultProject ?? '',
      ListItemTime: claim.ListItemTime ?? '',
      OverItemTime: claim.OverItemTime ?? '',
      ListItemUnit: claim.ProjectUnit ?? '',
      HostUserList: claim.HostList?.map(({ UserName }) => UserName) ?? null,
      JoinUserList: claim.ParticipantList?.map(({ UserName }) => UserName) ?? null,
    })),
  'AchieveTeacher/GetMyPublicationList': ({ pageIndex, enumDataCode }, who) =>
    pageOf(ownOf(who, enumDataCode), pageIndex).map((claim) => ({
      ...own(claim),
      PublicationTitle: claim.ResultProject ?? '',
      SerialNumber: claim.BookNumber ?? '',
      Press: claim.PressName ?? '',
      PublicationTime: claim.PressTime ?? '',
    })),
  'AchieveTeacher/GetMyAppraisingList': ({ pageIndex }, who) =>
    pageOf(ownOf(who, '004'), pageIndex).map((claim) => ({
      ...own(claim),
      HonorTypeName: claim.HonorName ?? '',
      WinAwardDate: claim.WinningTime ?? '',
      LicenseUnits: claim.AuthorizedUnit ?? '',
    })),
  'AchieveTeacher/GetMyWinAwardList': ({ pageIndex, enumDataCode }, who) =>
    pageOf(ownOf(who, enumDataCode), pageIndex).map((claim) => ({
      ...own(claim),
      AwardTitle: claim.ResultProject ?? '',
      AuthorizedUnit: claim.AuthorizedUnit ?? '',
      AwardTime: claim.WinningTime ?? '',
    })),

  'AchieveTeacher/GetApprovalResultList': ({ status }, who) => counted(decidedFor(who, status)),
  'AchieveTeacher/GetResultList': ({ typeId, status, pageIndex }, who) =>
    ofType(decidedFor(who, status), typeId, pageIndex),
  'AchieveAdmin/GetApprovalTypeList': ({ category, status }, who) =>
    category === '2' ? honours : counted(before(who, status)),
  'AchieveAdmin/GetApprovalList': ({ typeId, status, pageIndex }, who) =>
    ofType(before(who, status), typeId, pageIndex),
  'AchieveAdmin/GetApprovalDetail': ({ typeId, id }) => {
    const claim = claimOf(typeId, id)
    // The claim's own fields come first and the added ones after them, so an added field would win
    // over one of the same name. CurrentHandler is an empty text when nobody has to act.
    return {
      ...claim,
      UserName: personById(claim.UserId).UserName,
      CurrentHandler: handlerOf(claim)?.UserId ?? '',
      FlowList: claim.steps.map(({ UserId, CurrentNode, CreateTime }) => {
        const { UserName } = personById(UserId)
        // Both names come from the same person, the one who took the step.
        return {
          CreateUserId: UserId,
          CreateUserName: UserName,
          OriginCreateUserName: UserName,
          CurrentNode,
          CreateTime,
        }
      }),
      ImgList: photos(claim.proofs),
      FlieList: photos(claim.shown),
    }
  },
  'AchieveAdmin/GetConfirmLevelList': () => levels,
  'AchieveAdmin/Aduit': ({ Id, TypeId, Status, ConfirmLevel, XueHuiConfirmLevel }, who) => {
    // The checks come before `decide`, so a refused request leaves the claim as it was.
    const claim = claimOf(TypeId, Id)
    // Only the current handler may decide. A claim without a handler fails this test too, so a
    // second attempt after the final decision is refused.
    if (handlerOf(claim)?.UserId !== who.UserId) throw new Refusal('该成果已审批')
    // Here the ConfirmLevel `3` gives 市级. An unknown or missing value gives undefined.
    const level = levels.find(({ Value }) => String(Value) === ConfirmLevel)?.Text
    // The values count from 1 and the list from 0: `2` gives 省级. A missing value becomes NaN,
    // which finds no rank.
    const society = ranks[Number(XueHuiConfirmLevel) - 1]
    // An approval needs a level from either list; a rejection can do without.
    if (Status === '1' && !level && !society) throw new Refusal('请选择认定级别')
    // Status 1 passes on 2 and any other status 3. For an approval the main level takes
    // precedence; without one, a society rank of `2` is recorded as `(学会)省级`.
    decide(claim, Status === '1' ? 2 : 3, level ?? `(学会)${society}`)
  },
}
