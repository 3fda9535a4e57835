/*
 * Pins how typed text becomes a quantity and which exceeded limit is reported first.
 */
import { expect, test } from 'vitest'
import { brokenLimit, typedQuantity } from './limits'

// The limit is applied after the minimum of 1, so a limit of 0 gives 0.
test.each([
  ['', 5, ''],
  ['0', 5, 1],
  ['-3', 5, 3],
  ['8', 3, 3],
  ['8', 0, 0],
  ['8', undefined, 8],
])('"%s" typed with a limit of %s gives "%s"', (text, most, quantity) => {
  expect(typedQuantity(text, most)).toBe(quantity)
})

test.each([
  [9, '粉笔领取数量超过限领数量'],
  [7, '粉笔领取数量超过库存数量'],
  [5, '粉笔领取数量超过剩余可领数量'],
  [4, undefined],
  ['', undefined],
] as const)('of the broken limits the first is told: %s', (quantity, words) => {
  expect(brokenLimit({ GoodsName: '粉笔', LimitCollar: 8, Stock: 6, CanCollar: 4 }, quantity)).toBe(words)
})
