import type { MapPlace, MapPoint } from '../../../frame/platform/map'

// The town around the school. Positions are in metres east and south of the school's centre.

export const school: MapPoint = { lng: 120.1552, lat: 30.2741 }
const degree = { lng: 111320 * Math.cos((school.lat * Math.PI) / 180), lat: 111320 }

export const onPlane = ({ lng, lat }: MapPoint): [east: number, south: number] => [
  (lng - school.lng) * degree.lng,
  (school.lat - lat) * degree.lat,
]
export const onEarth = (east: number, south: number): MapPoint => ({
  lng: school.lng + east / degree.lng,
  lat: school.lat - south / degree.lat,
})

export function distance(a: MapPoint, b: MapPoint) {
  const [[ax, ay], [bx, by]] = [onPlane(a), onPlane(b)]
  return Math.hypot(ax - bx, ay - by)
}

/** Streets from north to south or from west to east, with their distance from the school's centre in metres. */
export const streets: { name: string; at: number; north?: boolean; main?: boolean }[] = [
  { name: '学林路', at: -230, north: true },
  { name: '青木大道', at: 215, north: true, main: true },
  { name: '梧桐路', at: 640, north: true },
  { name: '桂花街', at: -660, north: true },
  { name: '文汇街', at: -300 },
  { name: '书香路', at: 155, main: true },
  { name: '滨河路', at: 480 },
  { name: '育才街', at: -700 },
]

const place = (title: string, address: string, east: number, south: number): MapPlace => ({
  title,
  address: `青木市学林区${address}`,
  point: onEarth(east, south),
})

export const places = [
  place('青木实验学校', '书香路18号', 0, 0),
  place('青木实验学校（东门）', '青木大道96号', 160, 40),
  place('书香路地铁站', '书香路与青木大道交叉口', 240, 185),
  place('青木市图书馆', '学林路35号', -350, -60),
  place('文汇书城', '文汇街102号', 70, -335),
  place('青木市民中心', '青木大道188号', 420, -130),
  place('学林社区卫生服务中心', '学林路61号', -440, 250),
  place('梧桐里小区', '梧桐路27号', 440, 320),
  place('青溪公园', '滨河路9号', -10, 320),
  place('滨河体育馆', '滨河路42号', -480, 430),
  place('青木市教育局', '文汇街200号', 500, -420),
  place('翠湖幼儿园', '桂花街15号', -520, -420),
]

/** The address of a point: the nearest street, and a number that increases along it. */
export function addressAt(point: MapPoint) {
  const [east, south] = onPlane(point)
  const away = ({ at, north }: (typeof streets)[number]) => Math.abs((north ? east : south) - at)
  const street = streets.reduce((nearest, one) => (away(one) < away(nearest) ? one : nearest))
  const along = street.north ? south : east
  return `青木市学林区${street.name}${Math.round(Math.abs(along) / 10) + 1}号`
}
