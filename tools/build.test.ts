/*
 * Resolves the Vite config for a mode, then checks its variables or the CSS that comes out,
 * without building the client.
 */
import { preprocessCSS, resolveConfig } from 'vite'
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => vi.unstubAllEnvs())

test('the practice build ignores the settings of a school', async () => {
  // Vite prefers `VITE_` variables of the process to those in env files, so these stubs would
  // normally win.
  vi.stubEnv('VITE_API_HOST', 'api.school.example')
  vi.stubEnv('VITE_TENANT_CODE', 'school')
  const { env } = await resolveConfig({}, 'build', 'practice')
  expect(env.VITE_API_HOST).toBe('/service')
  expect(env).not.toHaveProperty('VITE_TENANT_CODE')
})

test('long words also break on Safari before 15.4', async () => {
  const config = await resolveConfig({}, 'build', 'production')
  const { code } = await preprocessCSS('p { overflow-wrap: anywhere }', 'a.css', config)
  expect(code).toMatch(/word-break: break-word;\s*overflow-wrap: anywhere/)
})
