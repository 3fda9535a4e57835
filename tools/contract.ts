// Compares recorded answers of the real services with the types in service.ts: npm run contract -- recorded.har
// Prints the path and field of every difference, but no values, which may be personal data. Fields without a type are
// ignored, and so are pictures and files.
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import ts from 'typescript'
import { moduleOf, passportPort } from '../frame/modules.ts'
import { root } from './pages.ts'

interface Recorded {
  request: { method: string; url: string }
  response: { status: number; content: { size: number; text?: string; encoding?: string } }
}

/** For each service its port, the name of its type, and the file that declares it. */
const senders = readdirSync(join(root, 'module')).map((folder) => `module/${folder}/sui.ts`)
const services = ['frame/passport.ts', ...senders.filter((file) => existsSync(join(root, file)))].map((file) => {
  const [, type = '', page = ''] = /createSui<(\w+)>\('(\w+)'\)/.exec(readFileSync(join(root, file), 'utf8')) ?? []
  const declared = file.endsWith('sui.ts') ? join(dirname(file), 'service.ts') : file
  return { port: page === 'index' ? passportPort : moduleOf(page).port, type, file: join(root, declared) }
})
const { options } = ts.parseJsonConfigFileContent(
  ts.readConfigFile(join(root, 'tsconfig.json'), ts.sys.readFile).config,
  ts.sys,
  root,
)
const program = ts.createProgram(
  services.map(({ file }) => file),
  options,
)
const types = program.getTypeChecker()

function contractOf(port: number, path: string) {
  const service = services.find((one) => one.port === port)!
  const file = types.getSymbolAtLocation(program.getSourceFile(service.file)!)!
  const type = types.getExportsOfModule(file).find(({ name }) => name === service.type)!
  const call = types.getDeclaredTypeOfSymbol(type).getProperty(path)
  return call && types.getTypeOfSymbol(call)
}

const kindOf = (value: unknown) => (value === null ? 'null' : Array.isArray(value) ? 'list' : typeof value)
const isRecord = (type: ts.Type) =>
  Boolean(type.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection)) && !types.isArrayType(type)

/** Lists the fields of a value that don't match its type. */
function differences(type: ts.Type, value: unknown, field: string): string[] {
  if (type.flags & (ts.TypeFlags.Any | ts.TypeFlags.Unknown)) return []
  if (type.isUnion()) {
    // A record is compared with the records of the type, a list with its lists: only they name the wrong field.
    const kind = kindOf(value)
    const alike = type.types.filter((one) =>
      kind === 'object' ? isRecord(one) : kind === 'list' && types.isArrayType(one),
    )
    const each = (alike.length ? alike : type.types).map((one) => differences(one, value, field))
    const fewest = each.reduce((best, next) => (next.length < best.length ? next : best))
    return fewest.length && !alike.length ? [wrong(type, value, field)] : fewest
  }
  if (types.isArrayType(type) && Array.isArray(value)) {
    const row = types.getTypeArguments(type as ts.TypeReference)[0]!
    return value.flatMap((one) => differences(row, one, `${field}[]`))
  }
  if (isRecord(type) && kindOf(value) === 'object') {
    const record = value as Record<string, unknown>
    return type.getProperties().flatMap((property) => {
      const name = `${field}.${property.name}`
      if (property.name in record) return differences(types.getTypeOfSymbol(property), record[property.name], name)
      return property.flags & ts.SymbolFlags.Optional ? [] : [`${name} is missing`]
    })
  }
  const isRight = [kindOf(value), JSON.stringify(value)].includes(types.typeToString(type))
  return isRight ? [] : [wrong(type, value, field)]
}
const wrong = (type: ts.Type, value: unknown, field: string) =>
  `${field} is ${kindOf(value)}, not ${types.typeToString(type)}`

/** The record that an answer holds, or nothing if it holds something else. */
function recordOf(text: string) {
  try {
    const value: unknown = JSON.parse(text)
    return kindOf(value) === 'object' ? (value as Record<string, unknown>) : undefined
  } catch {
    return undefined
  }
}

const found = new Set<string>()
let compared = 0
const { log } = JSON.parse(readFileSync(process.argv[2] ?? 'recorded.har', 'utf8')) as { log: { entries: Recorded[] } }
// Services have a port, or a folder named after it if they share an origin.
const address = new RegExp(`[:/](${services.map(({ port }) => port).join('|')})/+([^?]+)`)
for (const { request, response } of log.entries) {
  const [, port, path] = address.exec(request.url) ?? []
  const { size, text = '', encoding } = response.content
  // A cancelled request has no status. An answer without text, but with a size, was saved without its content.
  const isRecorded = response.status > 0 && (text || !size)
  if (!port || !path || request.method === 'OPTIONS' || !isRecorded) continue
  const contract = contractOf(Number(port), path)
  const answer = recordOf(encoding === 'base64' ? Buffer.from(text, 'base64').toString() : text)
  // Pictures and files have no contract, or one that says `text`.
  if (contract ? contract.getProperty('text') : !answer) continue
  compared += 1
  if (!contract) found.add(`${path} is not in any service.ts`)
  else if (typeof answer?.IsPass !== 'boolean')
    found.add(`${path}: the answer is not JSON with IsPass (status ${response.status})`)
  if (!contract || !answer?.IsPass) continue
  const [row, object] = ['row', 'object'].map((name) => contract.getProperty(name))
  const list = [answer.ReturnList, answer.ReturnObject].find((one) => Array.isArray(one) && one.length) ?? []
  const given = row ? (list as unknown[]) : object && answer.ReturnObject !== null ? [answer.ReturnObject] : []
  for (const one of given)
    for (const difference of differences(types.getTypeOfSymbol((row ?? object)!), one, row ? 'row' : 'object'))
      found.add(`${path}: ${difference}`)
}
if (!compared) found.add('The file holds no answers of the services. Save it with content.')
console.log([...found].sort().join('\n') || 'All recorded answers match.')
console.log(`Compared answers: ${compared}`)
process.exitCode = found.size ? 1 : 0
