/*
 * Runs one row through `achievementLines` under several codes and wordings, and compares each card
 * as a single string, so that labels, values and their order are checked together.
 */
import { expect, test } from 'vitest'
import { achievementLines, type Achievement } from './achievements'

/**
 * The end date is null and there is no participant list, so the project cases also show how empty
 * values come out: the label stays, without a value.
 */
const row: Achievement = {
  ResultProject: '小学古诗教学',
  HonorName: '优秀教师',
  ConfirmLevelName: '市级',
  AuthorizedUnit: '市教育局',
  WinningTime: '2026-05-04T00:00:00',
  BookNumber: '11-1234',
  PressName: '教育出版社',
  PressTime: '2026-03-02 09:05',
  ProjectUnit: '区教研室',
  ListItemTime: '2025-09-01',
  OverItemTime: null,
  HostList: [{ UserName: '宋玉兰' }, { UserName: '周敏' }],
}

// '004' takes its name from `HonorName`, the others from `ResultProject`. '014' has no label, so
// it gives no lines.
test.each([
  [
    '001',
    {},
    '课题名称 小学古诗教学|立项时间 2025.09.01 00:00|结题时间|立项单位 区教研室|课题主持人 宋玉兰、周敏|课题参与人',
  ],
  [
    '001',
    { file: true },
    '课题名称 小学古诗教学|获奖级别 市级|立项单位 区教研室|立项时间 2025.09.01 00:00|结题时间|课题主持人 宋玉兰、周敏|课题参与人',
  ],
  [
    '001',
    { project: 'y年m月d日' },
    '课题名称 小学古诗教学|立项时间 2025年09月01日|结题时间|立项单位 区教研室|课题主持人 宋玉兰、周敏|课题参与人',
  ],
  ['003', { date: 'y.m.d h:i' }, '论文名称 小学古诗教学|刊号 11-1234|出版社 教育出版社|发表时间 2026.03.02 09:05'],
  ['005', { published: '出版日期' }, '书籍名称 小学古诗教学|书号 11-1234|出版社 教育出版社|出版时间 2026.03.02'],
  ['004', {}, '荣誉名称 优秀教师|获奖时间 2026.05.04|授奖单位 市教育局'],
  ['010', { file: true }, '教具名称 小学古诗教学|获奖级别 市级|授权单位 市教育局|获奖时间 2026.05.04'],
  ['014', {}, ''],
])('an achievement of kind %s told with %o', (code, wording, lines) => {
  // An empty value leaves "结题时间 " after the join; `trim` removes that space.
  expect(
    achievementLines(code, row, wording)
      .map((line) => line.join(' ').trim())
      .join('|'),
  ).toBe(lines)
})
