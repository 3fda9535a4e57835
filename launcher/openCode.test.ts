/*
 * Checks which `code` is taken from a page address.
 */
import { expect, test } from 'vitest'
import { openCode } from './openCode'

// `zipcode` yields nothing because the name must follow "?" or "&". A stray "%" stays as it is.
test.each([
  ['https://school.example/index.html?code=a1&state=18#/checkSystem', 'a1'],
  ['https://school.example/index.html?from=x&CODE=a%20b+c#/checkSystem', 'a b c'],
  ['https://school.example/index.html#/checkSystem?code=a1', 'a1'],
  ['https://school.example/index.html?zipcode=9#/checkSystem', ''],
  ['https://school.example/index.html?code=100%#/', '100%'],
  ['https://school.example/index.html', ''],
])('%s', (address, code) => {
  expect(openCode(address)).toBe(code)
})
