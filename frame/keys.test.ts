/*
 * Checks which client type `clientEnvironment` stores for a user agent, whatever its letter case.
 */
import { expect, test } from 'vitest'
import { clientEnvironment, getToken, setToken } from './keys'
import './storage.fixture'

test.each([
  ['Mozilla/5.0 (iPhone) Mobile/15E148', '4'],
  ['Mozilla/5.0 (iPhone) MicroMessenger/8.0.2', '1'],
  ['Mozilla/5.0 (iPhone) wxwork/4.1 MicroMessenger/7.0.1', '2'],
  ['Mozilla/5.0 (iPhone) WXWORK/4.1 micromessenger/7.0.1', '2'],
  ['Mozilla/5.0 (iPhone) wxwork/4.1', '4'],
])('%s is the client %s', (agent, type) => {
  // Starts from another value where 2 or 4 is expected, so those rows prove it is overwritten.
  setToken('ApplicationType', 1)
  clientEnvironment(agent)
  expect(getToken('ApplicationType')).toBe(type)
})
