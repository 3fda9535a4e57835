/*
 * Runs `tools/contract.ts` as its own process on a made-up recording, then checks its exit code
 * and printed lines. The recording lives in a temporary folder, which is removed before the first
 * assertion, so a failed one leaves no files behind.
 */
import { spawnSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { root } from './pages'

const user = { UserCode: 7 }
const recorded: [path: string, status: number, text: string][] = [
  ['491/CommonPassport/GetPrograms', 200, JSON.stringify({ IsPass: true, ReturnObject: { User: user } })],
  ['491/CommonPassport/IsLogin', 200, JSON.stringify({ IsPass: false, Desc: '请重新登录' })],
  ['491/CommonPassport/Login', 502, '<h1>Bad gateway</h1>'],
  ['489/Sponsor/ReadFileToByte?filepath=a.pdf', 200, 'JVBERi0='],
  ['481/UpLoad/1.png', 200, 'PNG'],
]

test('recorded answers that differ from the types are named', { timeout: 60_000 }, () => {
  const entries = recorded.map(([path, status, text]) => ({
    request: { method: 'GET', url: `https://api.school.example:${path}` },
    response: { status, content: { size: text.length, text } },
  }))
  const folder = mkdtempSync(join(tmpdir(), 'contract-'))
  const file = join(folder, 'recorded.har')
  writeFileSync(file, JSON.stringify({ log: { entries } }))
  const command = ['node_modules/tsx/dist/cli.mjs', 'tools/contract.ts', file]
  const { status, stdout } = spawnSync(process.execPath, command, { cwd: root, encoding: 'utf8' })
  rmSync(folder, { recursive: true })

  expect(status).toBe(1)
  expect(stdout).toContain('CommonPassport/GetPrograms: object.User.UserCode is number, not string')
  expect(stdout).toContain('CommonPassport/Login: the answer is not JSON with IsPass (status 502)')
  // `object.User is` would mean that the whole record was reported instead of the field inside it.
  expect(stdout).not.toMatch(/object\.User is|IsLogin|ReadFile|UpLoad/)
  // GetPrograms, IsLogin and Login count. IsLogin has `IsPass: false`, so its fields are not
  // compared; the PDF and the picture are skipped before counting.
  expect(stdout).toContain('Compared answers: 3')
})
