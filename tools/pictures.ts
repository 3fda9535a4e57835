// Draws the tiles of the modules and of their home screens: npm run pictures
// A new tile is one line: its name, its colour and a filled glyph of the Phosphor set.
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { icons } from '@iconify-json/ph'

// Colours tell what a tile is about: teaching, the office, things and places, people and life at school.
const grounds = {
  teaching: ['#62a9f6', '#2f80e4'],
  office: ['#8b97ef', '#5d68d6'],
  things: ['#45bdb3', '#17948e'],
  life: ['#f4a869', '#e37b3c'],
}

type Tile = [ground: keyof typeof grounds, glyph: string]

const modules: Record<string, Tile> = {
  lunch: ['life', 'bowl-food'],
  system: ['office', 'file-text'],
  smallclasse: ['teaching', 'book-open-text'],
  openclass: ['teaching', 'chalkboard-teacher'],
  analysis: ['teaching', 'chart-line-up'],
  shopping: ['things', 'package'],
  asae: ['life', 'palette'],
  questionnaire: ['life', 'list-checks'],
  asset: ['things', 'desktop'],
  attend: ['office', 'clock'],
  activity: ['life', 'soccer-ball'],
  venuebook: ['things', 'buildings'],
  meeting: ['office', 'users-three'],
  businessfile: ['office', 'folders'],
  homeschool: ['life', 'chats-circle'],
  coursework: ['teaching', 'calendar-dots'],
  vehicle: ['things', 'car'],
  purchase: ['things', 'shopping-cart'],
  annualcheck: ['office', 'list-star'],
  teachachieve: ['teaching', 'certificate'],
  research: ['teaching', 'lightbulb'],
  duty: ['office', 'shield-check'],
  reception: ['life', 'handshake'],
  competition: ['life', 'trophy'],
}

/** What one does from a module's home screen; the same deed has the same tile in every module. */
const home: Record<string, Tile> = {
  start: ['teaching', 'calendar-plus'],
  plan: ['teaching', 'clipboard-text'],
  notice: ['life', 'bell-ringing'],
  reading: ['office', 'eye'],
  feedback: ['office', 'chat-centered-text'],
  rollcall: ['things', 'user-check'],
  attendance: ['things', 'calendar-check'],
  statistics: ['teaching', 'chart-pie-slice'],
  impression: ['life', 'heart'],
  suggestion: ['teaching', 'pencil-line'],
  carriedout: ['things', 'check-circle'],
  inplace: ['things', 'map-pin'],
  grading: ['life', 'star'],
  grades: ['life', 'medal'],
}

const root = join(import.meta.dirname, '../img')

function draw(folder: string, tiles: Record<string, Tile>) {
  mkdirSync(join(root, folder), { recursive: true })
  for (const [name, [ground, glyph]] of Object.entries(tiles)) {
    const shape = icons.icons[`${glyph}-fill`]
    if (!shape) throw new Error(`${name}: the set has no filled glyph "${glyph}"`)
    const [light, deep] = grounds[ground]
    const picture = [
      '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512">',
      `<linearGradient id="a" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient>`,
      '<rect width="512" height="512" rx="136" fill="url(#a)"/>',
      `<g transform="translate(100 100)scale(1.22)">${shape.body.replaceAll('currentColor', '#fff')}</g>`,
      '</svg>\n',
    ]
    writeFileSync(join(root, folder, `${name}.svg`), picture.join(''))
  }
}

draw('.', modules)
draw('home', home)
