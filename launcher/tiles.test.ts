/*
 * Checks the way from a passport answer to the tiles on the launcher. `answer` derives the module
 * tokens from a user and a list of program numbers, `tokens` reads back which modules received
 * one, and the later tests ask `showsTile` and `showsProgram`, which depend on those tokens.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { deriveModuleTokens } from '../frame/signin/session'
import { setToken } from '../frame/keys'
import { moduleCatalog } from '../frame/modules'
import type { PassportUser } from '../frame/passport'
import { stored } from '../frame/storage.fixture'
import { showsProgram, showsTile } from './tiles'

beforeEach(() => {
  vi.stubGlobal('location', { origin: '' })
  setToken('Login_TOKEN', 'mine')
})

/** Stores the keys that follow from an answer of the passport service. */
function answer(user: Record<string, unknown>, programs = moduleCatalog.map((one) => one.programNo)) {
  deriveModuleTokens({
    User: user as PassportUser,
    ProgramList: programs.map((ProgramNo) => ({ ProgramNo, ProgramName: '' })),
  })
}
const tokens = () => moduleCatalog.filter(({ tokenKey }) => stored.get(tokenKey) === 'mine').map(({ page }) => page)

// Both fields get the same value, so a row with one page shows that the modules judge it
// differently: -1 opens `competition` but not `attend`, as a number or as text.
test.each([
  ['002,003', ['attend', 'competition']],
  [0, ['attend', 'competition']],
  [-1, ['competition']],
  ['-1', ['competition']],
  ['null', []],
  ['', []],
  [null, []],
  [undefined, []],
])('the role %j opens %j', (role, pages) => {
  answer({ AttendType: role, CompetitionType: role })
  expect(tokens()).toEqual(pages)
})

test('a module opens only in a school that has it, and lunch care on the page for the user', () => {
  // `AttendType` has a valid role here, but the school's list lacks that module, so no token
  // follows.
  answer({ MiddayUserType: 1, AttendType: '002', DutyType: '001', IsStudent: true }, ['002', '023', '099'])
  expect(tokens()).toEqual(['student', 'duty'])
})

/**
 * Gives every module a role, so that only the kind of user decides in the table below.
 */
const everyRole = Object.fromEntries(moduleCatalog.map(({ roleField }) => [roleField, '001']))
const forStaff = moduleCatalog.map(({ page }) => page).filter((page) => page !== 'student')

// `course` needs state 0 or type 5, so leave hides it except for type 5, which also counts as
// text.
test.each([
  ['a student', { IsStudent: true, UserState: 0 }, 'student examh5 voting outactivity homeschool competition'],
  ['a suspended student', { IsStudent: true, UserState: 1 }, 'examh5 homeschool competition'],
  ['a colleague', { IsStudent: false, UserState: 0, UserType: 2 }, forStaff.join(' ')],
  ['a colleague on leave', { IsStudent: false, UserState: 1 }, forStaff.filter((page) => page !== 'course').join(' ')],
  ['a colleague on leave of type 5', { IsStudent: false, UserState: 1, UserType: '5' }, forStaff.join(' ')],
  ['somebody unknown', { UserState: 0 }, 'teacher examh5 voting outactivity homeschool competition'],
])('%s sees their tiles', (_who, user, pages) => {
  answer({ ...everyRole, ...user })
  expect(
    moduleCatalog
      .filter(({ page }) => showsTile(page))
      .map(({ page }) => page)
      .join(' '),
  ).toBe(pages)
})

test('without a token there is no tile, whatever the role', () => {
  answer({ ...everyRole, IsStudent: false, UserState: 0 }, ['002'])
  expect([showsProgram('002'), showsProgram('011'), showsProgram('099')]).toEqual([true, false, false])
})
