import type { Limits, Quantity } from './service'

export const mostOf = ({ Stock, LimitCollar, CanCollar }: Limits) => Math.min(Stock, LimitCollar, CanCollar)

const limits: [field: keyof Limits, words: string][] = [
  ['LimitCollar', '领取数量超过限领数量'],
  ['Stock', '领取数量超过库存数量'],
  ['CanCollar', '领取数量超过剩余可领数量'],
]
/** A message for the first limit that a quantity exceeds. */
export function brokenLimit(line: Limits & { GoodsName: string }, quantity: Quantity) {
  const broken = limits.find(([field]) => Number(quantity) > line[field])
  return broken && `${line.GoodsName}${broken[1]}`
}

/** The quantity for a typed text: a whole number from 1 to `most`, or empty. */
export function typedQuantity(text: string, most = Infinity): Quantity {
  const digits = text.replace(/\D/g, '')
  return digits && Math.min(Math.max(1, Number(digits)), most)
}
