// Generates the tiles of modules and home screens, and the icons of Vant's components: npm run pictures
// To add one, add a line with its name and an icon of the Phosphor set, for a tile also the colour.
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { icons } from '@iconify-json/ph'

// The colour shows the subject of a tile: teaching, office, things and places, people and school life.
const grounds = {
  teaching: ['#62a9f6', '#2f80e4'],
  office: ['#8b97ef', '#5d68d6'],
  things: ['#45bdb3', '#17948e'],
  life: ['#f4a869', '#e37b3c'],
}

/**
 * `ground` picks the two gradient colours and `glyph` is a Phosphor name without its weight,
 * because `draw` appends `-fill`. For example, `['life', 'bowl-food']` becomes the icon
 * `bowl-food-fill` on a gradient from `#f4a869` to `#e37b3c`.
 */
type Tile = [ground: keyof typeof grounds, glyph: string]

/**
 * Each key becomes a file name: `lunch` is written to `img/module/lunch.svg`. Renaming a key
 * therefore creates a new file, and whatever refers to the old name has to change with it.
 */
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
  register: ['office', 'file-arrow-down'],
  draft: ['life', 'note-pencil'],
  application: ['life', 'bowl-food'],
  deputy: ['office', 'stamp'],
  shift: ['things', 'calendar-dots'],
  apply: ['teaching', 'file-plus'],
  approve: ['office', 'seal-check'],
  leave: ['office', 'calendar-x'],
  substitute: ['things', 'user-switch'],
  contact: ['life', 'chat-circle-text'],
  incident: ['life', 'siren'],
  report: ['office', 'presentation-chart'],
  menu: ['life', 'fork-knife'],
  ranking: ['life', 'trophy'],
  contest: ['life', 'trophy'],
  volunteer: ['life', 'hand-heart'],
  publish: ['office', 'megaphone'],
  news: ['office', 'newspaper'],
  invite: ['life', 'envelope-open'],
  members: ['life', 'users'],
  own: ['office', 'identification-card'],
  all: ['things', 'squares-four'],
  vote: ['teaching', 'thumbs-up'],
  selection: ['teaching', 'list-checks'],
  showcase: ['life', 'images'],
  lesson: ['teaching', 'chalkboard-teacher'],
  listen: ['teaching', 'ear'],
  reviews: ['teaching', 'chats'],
  things: ['things', 'cube'],
  inspect: ['things', 'magnifying-glass'],
  buy: ['things', 'shopping-cart'],
  stock: ['things', 'warehouse'],
  results: ['office', 'check-square'],
  score: ['teaching', 'exam'],
  scores: ['teaching', 'chart-polar'],
  trend: ['teaching', 'chart-line'],
  honour: ['life', 'medal-military'],
  project: ['teaching', 'flask'],
  book: ['teaching', 'book'],
  cobook: ['teaching', 'books'],
  paper: ['teaching', 'article'],
  coaching: ['life', 'student'],
  courseware: ['things', 'presentation'],
  teachingaid: ['things', 'compass-tool'],
  learningaid: ['things', 'puzzle-piece'],
  mentoring: ['life', 'handshake'],
  others: ['office', 'dots-three-circle'],
}

/** Logos of the practice school's clubs. */
const clubs: Record<string, Tile> = {
  choir: ['life', 'music-notes'],
  robot: ['teaching', 'robot'],
  basketball: ['life', 'basketball'],
  painting: ['things', 'paint-brush'],
  drama: ['office', 'mask-happy'],
  football: ['things', 'soccer-ball'],
  calligraphy: ['office', 'pen-nib'],
  science: ['teaching', 'flask'],
  press: ['teaching', 'camera'],
  code: ['office', 'code'],
  paper: ['life', 'scissors'],
  stars: ['office', 'planet'],
  garden: ['things', 'plant'],
  chess: ['things', 'crown'],
}

/** Icons that the kit asks for by itself, by its own names. Screens use `<i-ph-name />`. */
const kit: Record<string, string> = {
  arrow: 'caret-right',
  'arrow-left': 'caret-left',
  'arrow-up': 'caret-up',
  'arrow-down': 'caret-down',
  'arrow-double-left': 'caret-double-left',
  'arrow-double-right': 'caret-double-right',
  checked: 'check-circle-fill',
  clear: 'x-circle-fill',
  close: 'x-circle',
  cross: 'x',
  delete: 'trash',
  description: 'file-text',
  edit: 'pencil-simple',
  fail: 'x',
  minus: 'minus-bold',
  photo: 'image',
  'photo-fail': 'image-broken',
  photograph: 'camera',
  plus: 'plus',
  'question-o': 'question',
  search: 'magnifying-glass',
  star: 'star-fill',
  'star-o': 'star',
  success: 'check-bold',
  'warning-o': 'warning-circle',
}

/**
 * Output paths start from the folder above this one, so the script writes to the same places
 * whatever directory it is started in.
 */
const root = join(import.meta.dirname, '..')

/**
 * Returns only the shapes inside an icon, without an `<svg>` element around them; `draw` and
 * `kitStyle` each add their own. The name must include the weight, such as `star-fill`, and is
 * looked up among the icons themselves, not among the set's aliases. An unknown name stops the
 * script, so a typing mistake can't end up as a broken picture.
 */
function glyphOf(name: string) {
  const found = icons.icons[name]
  if (!found) throw new Error(`Phosphor has no icon "${name}"`)
  return found.body
}

/**
 * Writes one SVG for each entry and replaces a file of the same name. Nothing is deleted, so the
 * picture of an entry that was removed from the table stays in the folder until someone removes it
 * by hand.
 */
function draw(folder: string, tiles: Record<string, Tile>) {
  mkdirSync(join(root, folder), { recursive: true })
  for (const [name, [ground, glyph]] of Object.entries(tiles)) {
    const [light, deep] = grounds[ground]
    // A page contains several of these pictures, so the ids must differ.
    const id = `tile-${name}`
    // The gradient runs from the top left corner to the bottom right. Phosphor draws on a square
    // of 256, so a scale of 1.22 makes the glyph about 312 wide; moved by 100, it reaches from 100
    // to 412 and sits in the middle of the 512 square. A change to the scale needs a new offset:
    // half of what is left of 512. The glyph gets a fixed white in place of `currentColor`, so it
    // doesn't take on a text colour.
    const picture = [
      '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512">',
      `<linearGradient id="${id}" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient>`,
      `<rect width="512" height="512" rx="136" fill="url(#${id})"/>`,
      `<g transform="translate(100 100)scale(1.22)">${glyphOf(`${glyph}-fill`).replaceAll('currentColor', '#fff')}</g>`,
      '</svg>\n',
    ]
    writeFileSync(join(root, folder, `${name}.svg`), picture.join(''))
  }
}

/** Icons are masks over the text colour, so they have the colour and size of the text. */
function kitStyle() {
  // Unlike in `draw`, no weight is appended here: `checked` names `check-circle-fill` in full,
  // while `arrow` takes the regular `caret-right`.
  const rules = Object.entries(kit).map(([name, glyph]) => {
    // A mask uses only the opacity of the picture, so the fill colour can go. Double quotes become
    // single ones because the whole picture stands inside `url("...")`, which the first double
    // quote would end.
    const body = glyphOf(glyph).replaceAll(' fill="currentColor"', '').replaceAll('"', "'")
    const picture = `<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 256 256'>${body}</svg>`
    return `.van-icon-${name} { --icon: url("data:image/svg+xml,${picture.replaceAll('<', '%3C').replaceAll('>', '%3E')}") }\n`
  })
  // The rules of the single icons must come last: `.van-icon` and `.van-icon-arrow` weigh the same
  // in CSS, so the later one decides `--icon`. The transparent default hides an icon that has no
  // rule; without it there would be no mask, and a filled box would show. The zero-width space
  // gives `::before` the height of a line of text, and its backslash is doubled so that one
  // reaches the CSS.
  return `/* Written by tools/pictures.ts. */
.van-icon {
  --icon: linear-gradient(transparent, transparent);
  position: relative;
  display: inline-block;
  line-height: 1;
}

.van-icon::before {
  content: '\\200b';
  display: inline-block;
  width: 1em;
  background: currentColor;
  -webkit-mask: var(--icon) center / 1em no-repeat;
  mask: var(--icon) center / 1em no-repeat;
}

/* Centres the tick inside the border of its box. */
.van-checkbox__icon .van-icon::before,
.van-radio__icon .van-icon::before {
  position: relative;
  top: -1px;
}

.van-icon__image {
  display: block;
  width: 1em;
  height: 1em;
  object-fit: contain;
}

${rules.join('')}`
}

// These calls run one after the other, so an unknown glyph stops the script with the earlier
// pictures already written.
draw('img/module', modules)
draw('img/home', home)
draw('practice/school/pictures/club', clubs)
// The text is complete before the file is opened, so a wrong name in `kit` leaves the old
// stylesheet as it was. Otherwise the file is replaced as a whole: changes belong in `kitStyle`,
// since edits made in the CSS are lost on the next run.
writeFileSync(join(root, 'frame/kit-icons.css'), kitStyle())
