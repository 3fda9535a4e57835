/*
 * Builds fixed levels and categories in the shapes of the service's answers.
 */
import type { Category, ConfirmLevel } from '../service'
import { kinds } from '../kinds'

// Fixed content of the placeholder screens.

const ranks = ['国家级', '省级', '市级', '县(区)级'].map((Text, i) => ({ Value: i + 1, Text }))
/**
 * Values run from 1 to 8; 学会 gets 6 and alone carries the four ranks.
 */
export const levels: ConfirmLevel[] = [...ranks.map(({ Text }) => Text), '校级', '学会', '民间团体(机构)', '其他'].map(
  (Text, i) => ({ Value: i + 1, Text, SecondConfirmLevelList: Text === '学会' ? ranks : null }),
)

/**
 * Every fourth kind from the first on (001, 005, 009, 013) gets 0 instead of `count`.
 */
export const categories = (count: number): Category[] =>
  kinds.map(({ code, title }, i) => ({ Id: code, ConfigCode: code, ConfigDesc: title, Count: i % 4 ? count : 0 }))
