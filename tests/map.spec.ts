/*
 * Checks the map screen with a set position, without permission and without its script, and sends
 * raw touches to tell a drag from a tap.
 */
import { onEarth } from '../practice/school/map/town'
import { expect, test } from './school'
import { told } from './steps'

test('a map shows the position of the device, and distinguishes taps from drags', async ({ enter, context }) => {
  // The offsets 180 and 240 give a distance of 300, as 180² + 240² = 300².
  const { lng, lat } = onEarth(180, 240)
  await context.setGeolocation({ longitude: lng, latitude: lat })
  const page = await enter('teacher', 'parts.html#/Map')
  await expect(page.getByText('距学校 300 米')).toBeVisible()

  // Playwright's touchscreen can only tap, so the drag goes through the DevTools protocol.
  const touch = await context.newCDPSession(page)
  const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: [x: number, y: number][]) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: places.map(([x, y]) => ({ x, y })) })
  await finger('touchStart', [100, 200])
  await finger('touchMove', [130, 220])
  await finger('touchMove', [160, 240])
  await finger('touchEnd')
  // Leaves time for an address to appear, in case the drag was taken for a tap.
  await page.waitForTimeout(300)
  await expect(page.locator('.van-cell')).toHaveCount(0)

  await page.touchscreen.tap(100, 200)
  await expect(page.getByText('青木市学林区桂花街15号')).toBeVisible()
})

test('a map shows why there is no position, and when its service cannot be reached', async ({ enter, context }) => {
  await context.clearPermissions()
  const page = await enter('teacher', 'parts.html#/Map')
  await expect(page.getByText('定位失败：6')).toBeVisible()

  await page.route('**/practice/map.js*', (route) => route.abort())
  await page.reload()
  await told(page, '无法连接到服务器，请检查网络是否连接')
})
