/*
 * Offers the classes of a map service as window.BMap and draws the map as SVG inside the element
 * that the page supplies. Positions are kept as longitude and latitude, turned into metres on a
 * plane for calculation, and scaled to pixels from the current centre and zoom. Dragging, zooming,
 * resizing and changed overlays all end in the same redraw. Position, address and search answer
 * through callbacks. At the end the script calls the function named in its own address, so the
 * classes must be in place by then.
 */
import type { circleLook, MapIcon, MapPoint, MapSize, SearchResult, ServiceMap } from '../../../frame/platform/map'
import { addressAt, distance, onEarth, onPlane, places, school, streets } from './town'

// Mock of the map service's script, with a small drawn town and the browser's position. It runs in the client's page.

type Place = (point: MapPoint) => [x: number, y: number]
/**
 * An object on the map. `place` converts a point to a position on the screen, `scale` is the number of pixels for a
 * metre.
 */
interface Overlay {
  draw(place: Place, scale: number): string
}

/**
 * Metres from the school to the edge of the drawn ground, and also the farthest centre that the
 * map accepts.
 */
const far = 20000
/**
 * The white stroke is painted before the fill and forms a halo that keeps labels readable on any
 * ground.
 */
const font = `font-family="sans-serif" text-anchor="middle" paint-order="stroke" stroke="#fff" stroke-width="3"`

/** Streets, river, park and campus, in metres. */
function ground() {
  const lines = (main: boolean, width: number, color: string) =>
    streets
      .filter((street) => Boolean(street.main) === main)
      .map(({ at, north }) => (north ? `M${at} ${-far}V${far}` : `M${-far} ${at}H${far}`))
      .map((path) => `<path d="${path}" stroke="${color}" stroke-width="${width}" />`)
      .join('')
  // Later shapes cover earlier ones, so streets cross the river and the campus lies over the
  // streets. Main streets are drawn twice, 30 and then 24 metres wide, which leaves an edge of 3
  // metres on each side.
  return `
    <defs><pattern id="town" width="150" height="120" patternUnits="userSpaceOnUse" patternTransform="translate(20 35)">
      <rect width="150" height="120" fill="#f4f2ed" />
      <path d="M0 4H150M4 0V120" stroke="#fff" stroke-width="8" />
      <path d="M22 24h44v26H22zM84 22h46v16H84zM24 72h30v30H24zM76 62h54v38H76z" fill="#eae6de" />
    </pattern></defs>
    <rect x="${-far}" y="${-far}" width="${2 * far}" height="${2 * far}" fill="url(#town)" />
    <path d="M${-far} 640C-900 640-500 520-100 590S700 700 1100 600L${far} 600" stroke="#b9dcf2" stroke-width="90" fill="none" />
    <rect x="-215" y="178" width="412" height="286" rx="30" fill="#d3ebcb" />
    <path d="M-120 300q70-70 140-10t120-20q30 90-60 110t-140 0-60-80z" fill="#b9dcf2" />
    ${lines(false, 16, '#fff')}${lines(true, 30, '#f0d9a0')}${lines(true, 24, '#fff0c4')}
    <rect x="-190" y="-130" width="370" height="258" rx="10" fill="#dce8fb" stroke="#9dbdea" stroke-width="3" />
    <rect x="-165" y="-80" width="130" height="170" rx="60" fill="#e0a489" />
    <rect x="-145" y="-60" width="90" height="130" rx="42" fill="#a9d69b" />
    <path d="M-10-105h165v34H-10zM-10-40h34V60h-34zM121-40h34V60h-34zM45 78h60v26H45z" fill="#a9c3ea" />`
}

class TownMap implements ServiceMap {
  private centre = school
  private zoom = 14
  private overlays: Overlay[] = []
  /**
   * Whether the pointer has moved since it was last pressed. It tells a click that ends a drag
   * from a real one.
   */
  private dragged = false
  private readonly svg: SVGElement

  constructor(private readonly area: HTMLElement) {
    // The drawing takes no pointer events, so they have the area itself as their target, which
    // addEventListener relies on. The first group holds the ground, the second labels and
    // overlays.
    area.innerHTML = '<svg width="100%" height="100%" display="block" pointer-events="none"><g /><g /></svg>'
    area.style.cssText += ';overflow:hidden;touch-action:none;user-select:none;cursor:grab'
    // The zoom buttons are positioned absolutely and need the area as their reference.
    if (getComputedStyle(area).position === 'static') area.style.position = 'relative'
    this.svg = area.querySelector('svg')!
    this.svg.firstElementChild!.innerHTML = ground()
    // The observer also reports once when it starts, which gives the first drawing.
    new ResizeObserver(() => this.draw()).observe(area)
    let finger = { clientX: 0, clientY: 0 }
    area.addEventListener('pointerdown', (event) => {
      finger = event
      this.dragged = false
    })
    area.addEventListener('pointermove', (event) => {
      // Skips a mouse that hovers without a button, and further fingers.
      if (!event.buttons || !event.isPrimary) return
      const [right, down] = [event.clientX - finger.clientX, event.clientY - finger.clientY]
      const [east, south] = onPlane(this.centre)
      // The ground follows the finger, so the centre moves the other way: at zoom 14, 10 pixels to
      // the right move it 40 metres west.
      this.centre = onEarth(east - right / this.scale, south - down / this.scale)
      this.dragged ||= right !== 0 || down !== 0
      finger = event
      this.draw()
    })
  }

  private get scale() {
    // Pixels for a metre: 1 at zoom 16, a quarter at 14. Each step doubles or halves it.
    return 2 ** (this.zoom - 16)
  }

  private draw() {
    const [width, height] = [this.area.clientWidth, this.area.clientHeight]
    const [east, south] = onPlane(this.centre)
    const place: Place = (point) => {
      const [x, y] = onPlane(point)
      return [(x - east) * this.scale + width / 2, (y - south) * this.scale + height / 2]
    }
    const words = (text: string, [x, y]: [number, number], color: string, size = 11) =>
      `<text x="${x}" y="${y}" fill="${color}" font-size="${size}" ${font}>${text}</text>`
    const [below, above] = this.svg.children
    // The ground is drawn once in metres around the school, and here only moved and scaled. The
    // scale applies first, then the shift to the school's place on the screen.
    below!.setAttribute('transform', `translate(${place(school)}) scale(${this.scale})`)
    const close = this.zoom >= 14
    // This layer is rebuilt in pixels each time, so labels keep their size at every zoom. Overlays
    // come last and lie above the labels.
    above!.innerHTML = [
      ...(close ? streets : []).map(({ name, at, north }) =>
        words(name, place(north ? onEarth(at, -190) : onEarth(-340, at + 5)), '#8a7f68', 10),
      ),
      ...(close ? places.slice(2) : []).map(({ title, point }) => words(title, place(point), '#5c6470')),
      words(places[0]!.title, place(school), '#2b5ca8', 13),
      ...this.overlays.map((one) => one.draw(place, this.scale)),
    ].join('')
  }

  /**
   * The reverse of place in draw: at zoom 14, a point 50 pixels right of the middle is 200 metres
   * east of the centre.
   */
  private pointAt(x: number, y: number) {
    const frame = this.area.getBoundingClientRect()
    const [east, south] = onPlane(this.centre)
    return onEarth(
      east + (x - frame.left - frame.width / 2) / this.scale,
      south + (y - frame.top - frame.height / 2) / this.scale,
    )
  }

  centerAndZoom(point: MapPoint, zoom: number) {
    // The map always shows the town.
    if (distance(point, school) > far) return this.draw()
    // Zoom stays between 11 and 18, that is between 1/32 and 4 pixels for a metre.
    Object.assign(this, { centre: point, zoom: Math.min(18, Math.max(11, zoom)) })
    this.draw()
  }
  addOverlay(overlay: object) {
    this.overlays.push(overlay as Overlay)
    this.draw()
  }
  clearOverlays() {
    this.overlays = []
    this.draw()
  }
  addControl(control: object) {
    // The buttons go through centerAndZoom and so keep to its limits.
    this.area.append((control as NavigationControl).draw((by) => this.centerAndZoom(this.centre, this.zoom + by)))
  }
  getDistance = distance

  addEventListener(event: 'touchend' | 'click', listener: (event: { point: MapPoint }) => void) {
    this.area.addEventListener(event, (sent) => {
      // Events from the zoom buttons have another target and are left out. Only clicks are checked
      // for a drag.
      if (sent.target !== this.area || (event === 'click' && this.dragged)) return
      // When a finger is lifted, its position is found in changedTouches alone.
      const { clientX, clientY } = 'changedTouches' in sent ? sent.changedTouches[0]! : sent
      listener({ point: this.pointAt(clientX, clientY) })
    })
  }
}

class Point implements MapPoint {
  constructor(
    readonly lng: number,
    readonly lat: number,
  ) {}
}

class Size implements MapSize {
  constructor(
    readonly width: number,
    readonly height: number,
  ) {}
}

class Icon implements MapIcon {
  /**
   * The spot within the image, in pixels from its top left corner, that lies on the marked point.
   */
  readonly anchor: MapSize
  constructor(
    readonly imageUrl: string,
    readonly size: MapSize,
    options: { anchor: MapSize },
  ) {
    this.anchor = options.anchor
  }
}

class Marker implements Overlay {
  constructor(
    private readonly point: MapPoint,
    private readonly options: { icon: MapIcon },
  ) {}
  draw(place: Place) {
    const { imageUrl, size, anchor } = this.options.icon
    const [x, y] = place(this.point)
    // With the point at 100, 80 and an anchor of 12, 30, the image starts at 88, 50. Its size
    // doesn't change with the zoom.
    const at = `x="${x - anchor.width}" y="${y - anchor.height}"`
    return `<image href="${imageUrl}" ${at} width="${size.width}" height="${size.height}" />`
  }
}

class Circle implements Overlay {
  constructor(
    private readonly point: MapPoint,
    private readonly radius: number,
    private readonly look: typeof circleLook,
  ) {}
  draw(place: Place, scale: number) {
    const [x, y] = place(this.point)
    const { fillColor, fillOpacity, strokeColor, strokeWeight } = this.look
    // The radius is in metres and grows with the zoom: 500 metres are 125 pixels at zoom 14. The
    // line keeps its width.
    return `<circle cx="${x}" cy="${y}" r="${this.radius * scale}" fill="${fillColor}" fill-opacity="${fillOpacity}"
      stroke="${strokeColor}" stroke-width="${strokeWeight}" />`
  }
}

class NavigationControl {
  draw(zoomBy: (steps: number) => void) {
    const bar = document.createElement('div')
    bar.style.cssText = 'position:absolute;top:12px;right:12px;display:grid;gap:8px'
    for (const [sign, name, steps] of [
      ['+', '放大', 1],
      ['−', '缩小', -1],
    ] as const) {
      const button = document.createElement('button')
      Object.assign(button, { type: 'button', textContent: sign, ariaLabel: name })
      button.style.cssText = 'width:44px;height:44px;border:0;border-radius:8px;background:#fff;font-size:22px'
      button.addEventListener('click', () => zoomBy(steps))
      bar.append(button)
    }
    return bar
  }
}

const status = { success: 0, unknownPlace: 2, refused: 6, late: 8 }

class Geolocation {
  private status = status.success
  getStatus = () => this.status

  getCurrentPosition(callback: (found: { point: MapPoint } | null) => void, options: PositionOptions) {
    // The timeout stands after the options and replaces one given there.
    navigator.geolocation.getCurrentPosition(
      ({ coords: { longitude: lng, latitude: lat } }) => {
        // The town doesn't exist, so users who are far away are placed at the school.
        const here = new Point(lng, lat)
        callback({ point: distance(here, school) > 100000 ? school : here })
      },
      ({ code }) => {
        // The browser's codes are 1 for refused, 2 for unavailable and 3 for too late; the first
        // entry only fills index 0. The status is set before the callback, which can then ask for
        // it.
        this.status = [status.unknownPlace, status.refused, status.unknownPlace, status.late][code]!
        callback(null)
      },
      { ...options, timeout: 10000 },
    )
  }
}

class Geocoder {
  getLocation(point: MapPoint, callback: (found: { address: string }) => void) {
    // The delay makes the answer arrive after the call has returned, as it would from a network.
    setTimeout(() => callback({ address: addressAt(point) }), 50)
  }
}

class LocalSearch {
  constructor(
    _map: ServiceMap,
    private readonly options: { onSearchComplete: (result: SearchResult) => void },
  ) {}
  getStatus = () => status.success

  /** Returns places nearby, whatever the search text. */
  searchNearby(_text: string, point: MapPoint) {
    const near = places.filter((one) => distance(one.point, point) < 3000)
    near.sort((a, b) => distance(a.point, point) - distance(b.point, point))
    // Keeps the eight nearest. The filter has made a new array, so sorting and cutting leave the
    // shared list of places as it is.
    near.splice(8)
    const found = { getCurrentNumPois: () => near.length, getPoi: (i: number) => near[i]! }
    setTimeout(() => this.options.onSearchComplete(found), 50)
  }
}

window.BMap = {
  Map: TownMap,
  Point,
  Size,
  Icon,
  Marker,
  Circle,
  NavigationControl,
  Geolocation,
  Geocoder,
  LocalSearch,
}
/**
 * The browser sets currentScript only while a classic script first runs, so it must be read here
 * and not in a later callback.
 */
const { src } = document.currentScript as HTMLScriptElement
const ready = new URL(src).searchParams.get('callback') as 'mapReady'
window[ready]?.()
