/*
 * Checks the scan button of a sample page with browser dialogs in place of a camera: accepting one
 * returns a code, dismissing one means nothing was scanned.
 */
import { expect, loseOnce, test } from './school'
import { told } from './steps'

test('the messenger scans a code, and is authorised for the address without its route', async ({
  enter,
  page,
  school,
}) => {
  await enter('teacher', 'parts.html?from=poster#/Scan')
  const scan = page.getByRole('button', { name: '扫一扫' })
  // The request and the dialog both follow from the click, so both listeners come first. The
  // address to be signed keeps its query but loses `#/Scan`.
  const signing = page.waitForRequest('**/CheckWxJSSDK*')
  page.once('dialog', (dialog) => dialog.accept('签到 12'))
  await scan.click()
  const asked = new URL((await signing).url())
  expect(asked.searchParams.get('urlStr')).toBe(`${school}/parts.html?from=poster`)
  await expect(page.getByText('签到 12')).toBeVisible()

  page.once('dialog', (dialog) => dialog.dismiss())
  await scan.click()
  await expect(page.getByText('没有扫描')).toBeVisible()
})

test('without the messenger’s script a toast appears, and the user can try again', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Scan')
  await loseOnce(page, 'practice/messenger.js')
  const scan = page.getByRole('button', { name: '扫一扫' })
  await scan.click()
  await told(page, '无法连接到服务器，请检查网络是否连接')
  page.once('dialog', (dialog) => dialog.accept('签到 12'))
  await scan.click()
  await expect(page.getByText('签到 12')).toBeVisible()
})
