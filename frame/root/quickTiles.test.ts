/*
 * Checks which tiles `quickTiles` offers for different sets of stored keys. Each case writes its
 * keys through `tilesFor`, which then builds the tiles from them, and the texts or pages are
 * compared with the expected ones.
 */
import { expect, test } from 'vitest'
import { moduleCatalog } from '../modules'
import { stored } from '../storage.fixture'
import { quickTiles } from './quickTiles'

/**
 * A token under the `tokenKey` of every catalogue entry, so that what is still hidden depends on
 * the other keys.
 */
const granted = Object.fromEntries(moduleCatalog.map(({ tokenKey }) => [tokenKey, 'token']))
function tilesFor(keys: Record<string, string>) {
  for (const [key, value] of Object.entries(keys)) stored.set(key, value)
  return quickTiles()
}
const student = { ...granted, IsStudent: 'true', GWSys_OaUserType: '001' }
const lunch = '午托管理系统'

test.each([
  ['nobody', {}, ''],
  [
    'a student',
    { ...student, Sys_UserState: '0' },
    `${lunch} ${lunch} 校本课程 教学质量系统 社团管理 问卷投票 固定资产 考勤请假 课外活动管理系统 家校互动`,
  ],
  ['a suspended student', { ...student, Sys_UserState: '1' }, `${lunch} 教学质量系统 固定资产 考勤请假 家校互动`],
  [
    'a colleague without a role in documents',
    { IsStudent: 'false', GWSys_TOKEN: 'token', DutySys_TOKEN: 'token' },
    '值班管理',
  ],
  ['a colleague with one', { IsStudent: 'false', GWSys_TOKEN: 'token', GWSys_OaUserType: '001' }, '公文系统'],
  ['a token that was stored empty', { IsStudent: 'false', DutySys_TOKEN: 'undefined' }, ''],
])('%s sees the tiles of their modules', (_, keys, names) => {
  // Joined in order, so a changed order fails too; an empty string means no tiles.
  expect(
    tilesFor(keys)
      .map(({ text }) => text)
      .join(' '),
  ).toBe(names)
})

// The first entry is written out because `lunchPage()` replaces its page; the others keep theirs.
test('a colleague with everything sees all pages, in the order of the catalogue', () => {
  const tiles = tilesFor({ ...granted, IsStudent: 'false', Sys_UserState: '0', GWSys_OaUserType: '001' })
  expect(tiles.map(({ page }) => page)).toEqual(['teacher', ...moduleCatalog.slice(1).map(({ page }) => page)])
})

test.each([
  ['true', 'student'],
  ['false', 'teacher'],
  ['', 'teacher'],
])('with IsStudent %j lunch care opens the page %s', (IsStudent, page) => {
  // Without any tile this compares `undefined` and fails, instead of throwing.
  expect(tilesFor({ WTTeacher_TOKEN: 'token', IsStudent })[0]?.page).toBe(page)
})
