// A plain writer of PDF files. It names the standard Chinese font and embeds none, as many offices' programs do,
// so a reader needs the character maps to show a single letter.

const [width, height] = [595, 842]
const perLine = 26
const perPage = 24

export interface Text {
  title: string
  paragraphs: string[]
}

const hex = (text: string) =>
  Array.from({ length: text.length }, (_, i) => text.charCodeAt(i).toString(16).padStart(4, '0')).join('')
const write = (text: string, size: number, x: number, y: number) =>
  `BT /F1 ${size} Tf ${x} ${y} Td <${hex(text)}> Tj ET\n`

/** Punctuation may stick out at the end of a line, but never begins one. */
const linesOf = (text: string, length: number) => text.match(new RegExp(`.{1,${length}}[，。；：、]?`, 'gu')) ?? []

const picture = (size: number, colours: string, data: string, more = '') =>
  `<< /Type /XObject /Subtype /Image /Width ${size} /Height ${size} /ColorSpace /${colours} /BitsPerComponent 8 /Filter /ASCIIHexDecode /Length ${data.length + 1} ${more}>>\nstream\n${data}>\nendstream`

/** The school's round mark, which every page shares: red, and clear where nothing is drawn. */
function mark(mask: number) {
  const size = 48
  const drawn = (_: unknown, i: number) => {
    const away = Math.hypot((i % size) - size / 2, Math.floor(i / size) - size / 2) / size
    return away < 0.2 || (away > 0.38 && away < 0.48) ? 'ff' : '00'
  }
  return [
    picture(size, 'DeviceRGB', 'c00000'.repeat(size * size), `/SMask ${mask} 0 R `),
    picture(size, 'DeviceGray', Array.from({ length: size * size }, drawn).join('')),
  ]
}

/** One page for each part of a text, and as many more as its lines need. */
export function makePdf(texts: Text[]): Uint8Array {
  const pages = texts.flatMap(({ title, paragraphs }) => {
    const lines = paragraphs.flatMap((text) => linesOf(`　　${text}`, perLine))
    return Array.from({ length: Math.max(1, Math.ceil(lines.length / perPage)) }, (_, i) => ({
      heads: i === 0 ? linesOf(title, 22) : [],
      lines: lines.slice(i * perPage, (i + 1) * perPage),
    }))
  })
  const firstPage = 8
  const kids = pages.map((_, i) => `${firstPage + 2 * i} 0 R`).join(' ')
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${kids}] /MediaBox [0 0 ${width} ${height}] /Resources << /Font << /F1 3 0 R >> /XObject << /M1 6 0 R >> >> >>`,
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [4 0 R] >>',
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> /FontDescriptor 5 0 R /DW 1000 /W [1 95 500] >>',
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>',
    ...mark(7),
    ...pages.flatMap(({ heads, lines }, i) => {
      const content = [
        `q 28 0 0 28 64 ${height - 62} cm /M1 Do Q\n`,
        write('青木实验学校', 11, 100, height - 52),
        ...heads.map((line, row) => write(line, 20, (width - 20 * line.length) / 2, height - 110 - 28 * row)),
        ...lines.map((line, row) => write(line, 18, 64, height - 122 - 28 * heads.length - 27 * row)),
        write(`第 ${i + 1} 页`, 10, width / 2 - 18, 30),
      ].join('')
      return [
        `<< /Type /Page /Parent 2 0 R /Contents ${firstPage + 2 * i + 1} 0 R >>`,
        `<< /Length ${content.length} >>\nstream\n${content}endstream`,
      ]
    }),
  ]

  let file = '%PDF-1.4\n'
  const places = objects.map((object, i) => {
    const place = file.length
    file += `${i + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const table = file.length
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`
  return Buffer.from(file, 'latin1')
}
