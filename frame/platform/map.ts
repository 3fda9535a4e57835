import pin from '../../img/place.svg'
import { toast } from '../flow'
import { settings } from '../settings'
import { connectionText } from '../sui'
import { onShow, whileOnShow } from '../visits'
import { loadScript, timeOut } from './script'

export interface MapPoint {
  lng: number
  lat: number
}
export interface MapPlace {
  title: string
  address: string
  point: MapPoint
}

// The part of the map service's script that the client uses.

export interface MapSize {
  width: number
  height: number
}
export interface MapIcon {
  imageUrl: string
  size: MapSize
  anchor: MapSize
}
export interface SearchResult {
  getCurrentNumPois(): number
  getPoi(place: number): MapPlace
}
export interface ServiceMap {
  centerAndZoom(point: MapPoint, zoom: number): void
  addOverlay(overlay: object): void
  clearOverlays(): void
  addControl(control: object): void
  getDistance(a: MapPoint, b: MapPoint): number
  addEventListener(event: 'touchend' | 'click', listener: (event: { point: MapPoint }) => void): void
}
interface MapService {
  Map: new (area: HTMLElement) => ServiceMap
  Point: new (lng: number, lat: number) => MapPoint
  Size: new (width: number, height: number) => MapSize
  Icon: new (picture: string, size: MapSize, options: { imageSize: MapSize; anchor: MapSize }) => MapIcon
  Marker: new (point: MapPoint, options: { icon: MapIcon }) => object
  Circle: new (point: MapPoint, radius: number, look: typeof circleLook) => object
  NavigationControl: new (options: { anchor: unknown; type: unknown }) => object
  Geolocation: new () => {
    getCurrentPosition(
      callback: (found: { point: MapPoint } | null) => void,
      options: { enableHighAccuracy: boolean },
    ): void
    getStatus(): number
  }
  Geocoder: new () => { getLocation(point: MapPoint, callback: (found: { address: string } | null) => void): void }
  LocalSearch: new (
    map: ServiceMap,
    options: { onSearchComplete: (result: SearchResult | null) => void },
  ) => {
    searchNearby(text: string, point: MapPoint): void
    getStatus(): number
  }
}

declare global {
  interface Window {
    BMap?: MapService
    BMAP_ANCHOR_TOP_RIGHT?: unknown
    BMAP_NAVIGATION_CONTROL_SMALL?: unknown
    /** The service calls this when its script is ready. */
    mapReady?: () => void
  }
}

/** Status code of the service for a position that timed out. */
const late = 8
const blue = '#1b6acb'
export const circleLook = { fillColor: blue, strokeColor: blue, strokeWeight: 1, fillOpacity: 0.2, strokeOpacity: 0.2 }

async function mapService() {
  const address = new URL(settings.mapScript, location.href)
  address.searchParams.set('ak', settings.mapKey)
  address.searchParams.set('callback', 'mapReady')
  await loadScript(address.href, (ready) => (window.mapReady = ready))
  return window.BMap!
}

/** Draws a map into an area. Shows the connection toast and returns nothing if the service can't be reached. */
export async function openMap(area: HTMLElement, { zoomControl = false } = {}) {
  const asker = onShow()
  const service = await mapService().catch(() => undefined)
  await whileOnShow(asker)
  if (!service) return void toast(connectionText)
  const map = new service.Map(area)
  const at = ({ lng, lat }: MapPoint) => new service.Point(lng, lat)
  // Starts with the whole country: without a view the service neither draws nor reports taps.
  map.centerAndZoom(at({ lng: 105, lat: 35 }), 5)
  if (zoomControl) {
    const { BMAP_ANCHOR_TOP_RIGHT: anchor, BMAP_NAVIGATION_CONTROL_SMALL: type } = window
    map.addControl(new service.NavigationControl({ anchor, type }))
  }

  return {
    /** The position of the device. Without a point, the status says why. */
    async locate() {
      const answer = await new Promise<{ status: number; point?: MapPoint }>((resolve) => {
        const position = new service.Geolocation()
        position.getCurrentPosition(
          (found) => {
            const status = position.getStatus()
            resolve(status === 0 && found ? { status, point: found.point } : { status })
          },
          { enableHighAccuracy: true },
        )
        // The service never calls back while the user ignores the permission prompt.
        setTimeout(() => resolve({ status: late }), timeOut)
      })
      await whileOnShow(asker)
      return answer
    },

    centre: (point: MapPoint) => map.centerAndZoom(at(point), 14),

    mark(point: MapPoint) {
      const imageSize = new service.Size(30, 30)
      const icon = new service.Icon(pin, imageSize, { imageSize, anchor: new service.Size(15, 28) })
      map.addOverlay(new service.Marker(at(point), { icon }))
    },

    circle(point: MapPoint, radius: number) {
      map.addOverlay(new service.Circle(at(point), radius, circleLook))
    },

    clear: () => map.clearOverlays(),

    /** Metres between two points. */
    distance: (a: MapPoint, b: MapPoint) => map.getDistance(at(a), at(b)),

    /** Places with the address of a point; nothing when it has none or the search failed. */
    placesAt: (point: MapPoint) =>
      new Promise<MapPlace[] | undefined>((resolve) => {
        const search = new service.LocalSearch(map, {
          onSearchComplete: (found) =>
            resolve(
              search.getStatus() === 0 && found
                ? Array.from({ length: found.getCurrentNumPois() }, (_, i) => found.getPoi(i))
                : undefined,
            ),
        })
        new service.Geocoder().getLocation(at(point), (found) =>
          found?.address ? search.searchNearby(found.address, at(point)) : resolve(undefined),
        )
      }),

    /** Calls back for a tap or a click on the map, but not when the map was dragged. */
    onTap(tapped: (point: MapPoint) => void) {
      const places = new Set<string>()
      let touched = 0
      area.addEventListener('touchstart', () => places.clear(), true)
      area.addEventListener(
        'touchmove',
        ({ touches: [finger] }) => places.add(`${finger?.clientX} ${finger?.clientY}`),
        true,
      )
      map.addEventListener('touchend', ({ point }) => {
        touched = Date.now()
        if (places.size < 2) tapped(point)
      })
      // Some phones send a click after each touch; a mouse only sends the click.
      map.addEventListener('click', ({ point }) => {
        if (Date.now() - touched > 1000) tapped(point)
      })
    },
  }
}

export type MapView = NonNullable<Awaited<ReturnType<typeof openMap>>>
