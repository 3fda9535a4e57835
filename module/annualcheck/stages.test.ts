/*
 * Checks the tables of `stages.ts` through its two functions, `stageRows` for the home screen and
 * `checkCard` for a card. `standing` builds the input from five digits, in which 1 is running, 2
 * over and 3 not begun, and the helpers below turn the result into one short text. So an expected
 * text covers which rows appear, their order, their states and their buttons.
 */
import { expect, test } from 'vitest'
import type { Standing } from './service'
import { checkCard, stageRows } from './stages'

/**
 * One entry per stage, as a row appears only beside dates of its own stage. The dates stay empty
 * because no rule reads them.
 */
const dates = [1, 2, 3, 4, 5].map((CheckDateType) => ({
  CheckDateType,
  CheckDateTypeName: '',
  StartDate: '',
  EndDate: '',
}))
/** The statuses of self-evaluation, groups, school, vote and signature, by their digits. */
const standing = (statuses: string, own: Partial<Standing> = {}): Standing => {
  const [SelfStatus, GroupStatus, SchoolStatus, VoteBallotStatus, FinalSignatureStatus] = [...statuses].map(Number) as [
    number,
    number,
    number,
    number,
    number,
  ]
  // `own` comes last and wins over the digits. `AdminiStatus` follows the fifth digit unless `own`
  // sets it.
  return {
    SelfStatus,
    GroupStatus,
    SchoolStatus,
    VoteBallotStatus,
    FinalSignatureStatus,
    AdminiStatus: FinalSignatureStatus,
    MemberType: 1,
    IsGroupMasterLeader: false,
    GroupIsEvaluation: false,
    TLIsFinishVoteBallot: false,
    IsEvalAdmin: true,
    CheckDateList: dates,
    ...own,
  }
}
/**
 * A disabled button stands in brackets, so `(小组评价)` is shown but can't be used.
 */
const deedTexts = (deeds: { text: string; idle: boolean }[]) =>
  deeds.map(({ text, idle }) => (idle ? `(${text})` : text)).join()

/**
 * States are joined without a gap, so a row with two of them reads 进行中已结束.
 */
const homeText = (own: Standing, role: string) =>
  stageRows(own, role)
    .map(({ title, states, deeds }) =>
      [title, states.map(([text]) => text).join(''), deedTexts(deeds)].join(' ').trimEnd(),
    )
    .join('|')

const leader = { MemberType: 4 }
const bigLeader = { MemberType: 0, IsGroupMasterLeader: true }
const nobody = { MemberType: 0 }

test.each<[string, Partial<Standing>, string, string]>([
  ['13333', {}, '001', '自评 进行中 奖项申报,自评打分|小组互评 未开始|全校互评 未开始|公示名单'],
  ['21333', {}, '', '自评 已结束 查看详情|小组互评 进行中 小组评价|全校互评 未开始|公示名单'],
  [
    '21333',
    leader,
    '004',
    '自评 已结束 查看详情|小组互评 进行中 小组评价|组员考核 进行中 奖项审核,考核打分|全校互评 未开始|投票表决 未开始|公示名单',
  ],
  // Too late for the groups: the button stays for a leader who has not evaluated, but leads nowhere.
  ['22333', leader, '', '自评 已结束 查看详情|小组互评 已结束 (小组评价)|组员考核 已结束|全校互评 未开始|公示名单'],
  ['21133', bigLeader, '', '自评 已结束 查看详情|评优推荐 进行中已结束 结果上报|全校互评 进行中|公示名单'],
  ['22333', nobody, '001,006', '自评 已结束|小组互评 已结束|组长考核 已结束 评价打分|全校互评 未开始|公示名单'],
  ['22133', {}, '', '自评 已结束 查看详情|小组互评 已结束|全校互评 进行中 全校评选|公示名单'],
  [
    '22213',
    { ...nobody, TLIsFinishVoteBallot: true },
    '003,004',
    '自评 已结束|小组互评 已结束|全校互评 已结束|投票表决 进行中 投票表决|公示名单  点击查看',
  ],
  [
    '22221',
    nobody,
    '005',
    '自评 已结束|小组互评 已结束|全校互评 已结束|公示名单  点击查看|评价行政 进行中 评价行政|终审签字 进行中 终审签字',
  ],
])('the home screen at %s for %o with role "%s"', (statuses, own, role, shown) => {
  expect(homeText(standing(statuses, own), role)).toBe(shown)
})

test('codes may be texts, and flags may be missing', () => {
  const bare = { ...standing('21333', leader), IsGroupMasterLeader: undefined, GroupIsEvaluation: undefined }
  // Puts quotes around the codes, as `:1` becomes `:"1"`. The pattern takes one digit, so a number
  // of two digits would break the JSON. The flags set to undefined drop out in `JSON.stringify`.
  const asTexts = JSON.parse(JSON.stringify(bare).replace(/:(\d)/g, ':"$1"')) as Standing
  expect(homeText(asTexts, '')).toBe(homeText(standing('21333', leader), ''))
  expect(checkCard(asTexts, '')).toEqual(checkCard(standing('21333', leader), ''))
})

test('of a published assessment only the public list is shown', () => {
  // The vote has not begun at these digits, so the button would be missing without the third
  // argument.
  const rows = stageRows(standing('13333'), '004,005', true)
  expect(rows.map(({ title, deeds }) => [title, deedTexts(deeds)])).toEqual([['公示名单', '点击查看']])
})

test.each<[string, Partial<Standing>, string, string, string?]>([
  ['13333', {}, '', '自我评价', '进行中'],
  ['23333', {}, '', '(自我评价)', '已完成'],
  ['33333', {}, '', '', '未开始'],
  ['22333', leader, '', '(小组互评)', '已完成'],
  ['21333', leader, '004', '小组互评,考核打分'],
  ['22213', {}, '', '(全校评选)', '已完成'],
  ['22213', {}, '004', '投票表决'],
  ['22221', {}, '005', '公示名单,评价行政,终审签字'],
])('a card among others at %s for %o with role "%s"', (statuses, own, role, deeds, text) => {
  const card = checkCard(standing(statuses, own), role)
  expect([deedTexts(card.deeds), card.state?.[0]]).toEqual([deeds, text])
})
