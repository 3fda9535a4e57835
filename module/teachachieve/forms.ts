/*
 * Describes, as data, how each kind of claim is filled in, checked and sent. `forms` maps a kind's
 * code to its `ClaimForm`; projects and honours have forms of their own, while `publication` and
 * `award` build those of similar kinds from a few texts. All forms read the same `Claim` fields,
 * which `send` renames to what the request for that kind expects.
 */
import type { Done } from '../../frame/answer'
import type { Needs } from '../../frame/flow'
import type { Id } from '../../frame/text'
import type { Claim } from './store'
import { sui } from './sui'

// The form of each kind of claim: its groups of fields with their labels, the checks in their order, and the request.

export interface ClaimForm {
  /**
   * Keys are fields of the claim, values their labels. `names` is excluded because it holds the
   * texts of chosen items and is no input of its own.
   */
  groups: Partial<Record<Exclude<keyof Claim, 'names'>, string>>[]
  /**
   * Rows pair a value or condition with the message for its failure. Where a third text is given,
   * it repeats the field's label.
   */
  needs: (claim: Claim) => Needs
  send: (claim: Claim, EnumDataId: Id) => Done
  /** The request needs no `EnumDataId`: its path names the kind. */
  untyped?: true
}

/** Placeholders that differ from the label. */
export const placeholders: Record<string, string> = { 刊号: '刊号编码' }

/**
 * Requests take bare user ids, while the claim keeps whole picked users.
 */
const ids = (people: Claim['hosts']) => people.map(({ UserId }) => UserId)

const project: ClaimForm = {
  untyped: true,
  groups: [
    { name: '课题名称', begun: '立项时间', ended: '结题时间', unit: '立项单位' },
    { hosts: '课题主持人', members: '课题参与人' },
    { proofs: '立项证书' },
  ],
  // The times are compared as text, which gives the right order only while both are zero-padded
  // and start with the year, as in the draft's "y-m-d h:i". On one day 08:00 to 09:30 passes, and
  // so do equal times. Lists are handed over as they are; an empty array is truthy, so refusing it
  // is up to the code that evaluates `Needs`.
  needs: (claim) => [
    [claim.name, '课题名称不能为空'],
    [claim.begun, '请选择立项时间'],
    [claim.ended, '请选择结题时间'],
    [claim.begun <= claim.ended, '立项时间不能大于结题时间'],
    [claim.unit, '请输入立项单位'],
    [claim.hosts, '请选择主持人'],
    [claim.members, '请选择参会人员', '课题参与人'],
    [claim.proofs, '请上传证书'],
  ],
  send: (claim) =>
    sui.request(
      'AchieveTeacher/AddAchieveProjectResearch',
      {
        ProjectTitle: claim.name,
        ListItemTime: claim.begun,
        ListItemUnit: claim.unit,
        OverItemTime: claim.ended,
        HostIdList: ids(claim.hosts),
        JoinIdList: ids(claim.members),
        FilePath: claim.proofs,
      },
      'post',
    ),
}

const honour: ClaimForm = {
  untyped: true,
  groups: [{ honour: '荣誉名称', date: '获奖时间', unit: '授奖单位', remark: '备注' }, { proofs: '获奖证书' }],
  // `remark` has no row here, so it may stay empty.
  needs: (claim) => [
    [claim.honour, '请选择荣誉名称'],
    [claim.date, '请选择获奖时间'],
    [claim.unit, '请录入获奖单位'],
    [claim.proofs, '请上传证书'],
  ],
  send: (claim) =>
    sui.request(
      'AchieveTeacher/AddAchieveAppraising',
      {
        HonorTypeId: claim.honour,
        WinAwardDate: claim.date,
        LicenseUnits: claim.unit,
        Remark: claim.remark,
        FilePath: claim.proofs,
      },
      'post',
    ),
}

/**
 * `number` is the word for the number and also builds the prefix texts: 书号 gives the label 书号类型
 * and the message 书号类型不能空. `asked` changes only the prompt for the name and defaults to the label.
 */
const publication = (name: string, number: string, date: string, proofs: string, asked = name): ClaimForm => ({
  groups: [{ name, prefix: `${number}类型`, number, unit: '出版社', date }, { proofs }],
  needs: (claim) => [
    [claim.name, `请输入${asked}`],
    [claim.prefix, `${number}类型不能空`],
    [claim.number, `${number}不能空`],
    [claim.date, '请选择出版时间', date],
    [claim.unit, '出版社不能为空'],
    [claim.proofs, '请上传证书', proofs],
  ],
  // Prefix and number are joined without a separator: "A" and "12" are sent as "A12".
  send: (claim, EnumDataId) =>
    sui.request(
      'AchieveTeacher/AddAchievePublication',
      {
        EnumDataId,
        PublicationTitle: claim.name,
        serialNumber: claim.prefix + claim.number,
        PublicationTime: claim.date,
        Press: claim.unit,
        FilePath: claim.proofs,
      },
      'post',
    ),
})

/** An award. `made` is what the teacher has made for it, which needs photos of its own. */
const award = (name: string, { asked = name, made = '' } = {}): ClaimForm => ({
  groups: [
    { name, unit: '授奖单位', date: '获奖时间' },
    { proofs: '获奖证书' },
    ...(made ? [{ shown: `${made}展示` }] : []),
  ],
  // The last row demands photos only where `made` is set. For 006 it is empty, so the condition is
  // true; for 009 it is 学具, and `claim.shown` itself is tested.
  needs: (claim) => [
    [claim.name, `请输入${asked}`],
    [claim.date, '请选择获奖时间'],
    [claim.unit, '请录入授权单位'],
    [claim.proofs, '请上传证书'],
    [!made || claim.shown, `请上传展示${made}`, `${made}展示`],
  ],
  // `CoursFilePath` goes along for awards without `made` too, since the request type requires it.
  send: (claim, EnumDataId) =>
    sui.request(
      'AchieveTeacher/AddAchieveWinAward',
      {
        EnumDataId,
        AwardTitle: claim.name,
        AuthorizedUnit: claim.unit,
        AwardTime: claim.date,
        WinFilePath: claim.proofs,
        CoursFilePath: claim.shown,
      },
      'post',
    ),
})

/** By the code of the kind. */
export const forms: Record<string, ClaimForm> = {
  '001': project,
  '002': publication('著作名称', '书号', '出版时间', '著作封面'),
  '003': publication('论文名称', '刊号', '发表时间', '论文首页', '书籍名称'),
  '004': honour,
  '005': publication('书籍名称', '书号', '出版时间', '参编证明'),
  '006': award('课例名称'),
  '007': award('赛事名称'),
  '008': award('赛事名称'),
  '009': award('学具名称', { made: '学具' }),
  '010': award('教具名称', { made: '教具' }),
  '011': award('课件名称', { made: '课件' }),
  '012': award('奖励名称', { asked: '获奖名称' }),
  '013': award('奖励名称', { asked: '获奖名称' }),
}
