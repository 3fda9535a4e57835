/*
 * Pins down who may do what with a document, and how its row is marked, by tables of role, stage
 * and handler. Incoming documents are tested by `ProgressType`, internal ones by
 * `SendProgressType`. The acting user has id 12 throughout the action tests, so the other ids
 * stand for other people.
 */
import { expect, test } from 'vitest'
import { GetInternalFlowName, GetReProTypeName } from './labels'
import {
  incomingActions,
  internalActions,
  internalStampOf,
  isPureUndertaker,
  isUrgent,
  mayUrge,
  stampOf,
} from './rules'

/**
 * Joins with a comma, so one action gives its bare text and no action gives "".
 */
const texts = (actions: readonly { text: string }[]) => actions.map(({ text }) => text).join()

// Handlers must match as whole ids: "123" and "112;5" contain "12" but give user 12 nothing.
// Holding the id is not enough either, since the role has to fit the stage: "003" alone may not
// act at stage 30.
test.each([
  // role, stage, current handlers, actions and urging of user 12
  ['002', 10, '12', '批示', false],
  ['002', 10, '7,12', '批示', false],
  ['002', 10, '123', '', false],
  ['002', 10, '112;5', '', false],
  ['002', 10, '', '', false],
  ['001,002', 10, '12', '批示', true],
  ['001', 10, '7', '', true],
  ['003', 20, '12', '承办', false],
  ['005', 20, '12', '', false],
  ['003,005', 30, '12,7', '落实承办', false],
  ['003', 30, '12', '', false],
  ['002', 40, '12', '审核', false],
  ['004', 50, '12', '签发', false],
  ['002,003', 50, '12', '', false],
  ['001,002,003,004,005', 90, '12', '', false],
  ['', 10, '12', '', false],
  ['undefined', 10, '12', '', false],
])('role "%s" at stage %i with handlers "%s" may: %s', (role, ProgressType, CurFollowUserIds, actions, urges) => {
  const who = { role, userId: '12' }
  expect(texts(incomingActions({ ProgressType, CurFollowUserIds }, who))).toBe(actions)
  // No handlers are passed, so urging rests on role and stage: "001" may urge at 10 although user
  // 7 holds the document, but not at 90.
  expect(mayUrge({ ProgressType }, who)).toBe(urges)
})

// The first step in the list decides: [1, 0, 10] offers signing to "004" and no longer offers
// "002" the review that [0, 10] does.
test.each([
  ['002', [0, 10], 12, '审核'],
  ['002', [0, 10], 123, ''],
  ['001', [0, 10], 12, ''],
  ['001,002', [1, 0, 10], 12, ''],
  ['004', [1, 0, 10], 12, '签发'],
  ['002,004', [2, 10], 12, ''],
  ['004', [90, 70, 0, 10], 12, ''],
  ['002', [], 12, ''],
])('role "%s" at the internal steps %j of user %i may: %s', (role, stages, FollowUperId, actions) => {
  // Every step gets the same handler, as a number, while `userId` is text; the ids must still
  // match.
  const internalDocumentInfoDto = stages.map((SendProgressType) => ({
    Id: SendProgressType,
    SendProgressType,
    FollowUperId,
    FollowUperName: '',
    ProgressDate: '',
  }))
  expect(texts(internalActions({ internalDocumentInfoDto }, { role, userId: '12' }))).toBe(actions)
})

test('pure undertakers hold nothing but the two undertaking roles', () => {
  // "001,003" must drop out, because one further role is enough to end the restriction.
  const roles = ['003', '005', '003,005', '005,003', '001,003', '002', '-1', '']
  expect(roles.filter(isPureUndertaker)).toEqual(['003', '005', '003,005', '005,003'])
})

// Badge and colour differ: "001,002" at stage 40 is urgent when urged, yet its stamp stays plain,
// while "002" alone gets "late".
test.each([
  // role, stage, refused at review, urged: badge and stamp, which is orange if the document waits for the user
  ['003', 20, false, true, true, '承办中'],
  ['004', 20, false, true, false, '承办中'],
  ['002', 40, false, true, true, '审核中 late'],
  ['001,002', 40, false, true, true, '审核中'],
  ['002', 50, false, false, false, '签发中'],
  ['003', 20, false, false, false, '承办中'],
  ['003,005', 20, true, false, false, '审核不通过 bad'],
  ['001', 20, true, false, false, undefined],
  ['001', 90, false, false, false, '完结 good'],
  ['001', 1, false, false, false, undefined],
])('the row of role "%s" at stage %i, refused %s, urged %s', (role, ProgressType, IsNoPass, IsUrge, urgent, stamp) => {
  const row = { Id: 1, ReceiptTitle: '', ReceiptDate: '', ReceiptOffice: '', ProgressType, IsNoPass, IsUrge }
  expect(isUrgent(row, role)).toBe(urgent)
  // A stamp is a text with an optional tone, so joining gives "审核中 late" or just "承办中". Without a
  // stamp the result is undefined, not "".
  expect(stampOf(row, role)?.join(' ')).toBe(stamp)
})

test.each([
  ['002', 0, '审核中 late'],
  ['004', 0, '审核中'],
  ['001,002', 0, '审核中'],
  ['004', 1, '签发中 late'],
])('the internal row of role "%s" at stage %i has the stamp: %s', (role, SendProgressType, stamp) => {
  const row = { Id: 1, ManuscriptTitle: '', DraftingDate: '', FileNo: '', SendProgressType }
  expect(internalStampOf(row, role)?.join(' ')).toBe(stamp)
})

test('codes without a name give the empty text', () => {
  // 60 is a known stage with an empty name and 0 is no stage at all; both must give "".
  expect([10, 30, 90, 0, 60].map(GetReProTypeName)).toEqual(['批示', '落实承办', '完结', '', ''])
  expect([0, 2, 70, 3].map(GetInternalFlowName)).toEqual(['批示人', '审核人', '签发人', ''])
})
