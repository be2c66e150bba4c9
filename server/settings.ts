import { existsSync, readFileSync } from 'node:fs'
import { isIP } from 'node:net'
import { isRecord } from '@common/records/json'
import type { Settings } from '@common/runtime/settings'

/** The settings file. The practice exchange provides what it omits. */
export type OwnSettings = {
  [Name in keyof Settings]?: Settings[Name] extends unknown[] ? Settings[Name] : Partial<Settings[Name]>
} & {
  /** The host names under which people open the app, besides `localhost` and IP addresses. Not sent to pages. */
  servedAs?: string[]
  /** The IP addresses of trusted proxies in front of the app, whose `x-forwarded-for` is used. */
  proxy?: string
}

/** The format of a setting. An empty text is always valid: it switches the feature off. */
interface Format {
  description: string
  isValid(text: string): boolean
  normalize(text: string): string
}

type FormatsOf<Value> = Value extends string
  ? Format
  : Value extends string[]
    ? [Format]
    : { readonly [Name in keyof Value]: FormatsOf<Value[Name]> }

const isAddress = (text: string, schemes: RegExp) => schemes.test(text) && URL.canParse(text)
const isHost = (text: string) => URL.canParse(`https://${text}`) && new URL(`https://${text}`).host === text

const text: Format = { description: 'a text', isValid: () => true, normalize: (text) => text }
const host: Format = { ...text, description: 'a host such as "www.example.com"', isValid: isHost }
/** Without a port: the app allows a name on all ports. */
const name: Format = {
  ...text,
  description: 'the name of a host, without a port or a "*"',
  isValid: (text) => isHost(text) && !/[:*]/.test(text),
}
const ips: Format = {
  ...text,
  description: 'the address of a machine such as "10.0.0.2", or several with commas between them',
  isValid: (text) => text.split(',').every((address) => isIP(address.trim()) > 0),
}
const key: Format = { ...text, description: '16 characters long', isValid: ({ length }) => length === 16 }
const address: Format = {
  ...text,
  description: 'a whole address',
  isValid: (text) => isAddress(text, /^https?:\/\//i),
}
/** Paths are appended to it. */
const base: Format = {
  description: 'a whole address without "?" or "#"',
  isValid: (text) => address.isValid(text) && !/[?#]/.test(text),
  normalize: (text) => text.replace(/\/+$/, ''),
}
const folder: Format = { ...base, normalize: (text) => text.replace(/\/*$/, '/') }
const socket: Format = {
  ...base,
  isValid: (text) => isAddress(text, /^(https?|wss?):\/\//i) && !/[?#]/.test(text),
}

const formats: FormatsOf<Settings> = {
  lines: [base],
  platform: base,
  objectStore: folder,
  reports: base,
  countries: address,
  dictionary: base,
  shareSite: base,
  helpSite: base,
  community: { twitter: address, telegram: address, facebook: address },
  c2cSocket: socket,
  paySignKey: key,
  referenceSites: { domestic: address, international: address },
  coinDataSite: text,
  ownSites: [host],
  analyticsKey: text,
  errorReporting: address,
  captcha: { script: address, clientId: text },
  customerService: { script: address, enterprise: text },
}

/** The app can't work with another back end without these. */
const requiredSettings = [
  'platform',
  'objectStore',
  'reports',
  'countries',
  'dictionary',
  'c2cSocket',
] as const

/** The practice exchange uses the seven ports after the app's. */
const maxPort = 65_535 - 7

export function readPort(text: string): number {
  if (/^\d+$/.test(text) && Number(text) <= maxPort) return Number(text)
  throw new Error(`PORT must be a number up to ${maxPort}, and not "${text}". Without it the app takes 4800`)
}

/** Reads and checks the settings file. Throws with a list of all mistakes in it. */
export function readOwnSettings(file: string): OwnSettings {
  if (!existsSync(file)) throw new Error(`there is no settings file ${file}`)
  const ownSettings = readJson(file)
  const faults = [...findInvalid(ownSettings, { ...formats, servedAs: [name], proxy: ips })]
  if (!faults.length) faults.push(...findGaps(ownSettings as OwnSettings))
  if (faults.length) throw new Error(`${file}: ${faults.join('; ')}`)
  return ownSettings as OwnSettings
}

function readJson(file: string): unknown {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch (failure) {
    throw new Error(`${file} can't be read: ${failure instanceof Error ? failure.message : String(failure)}`)
  }
}

const isFormat = (pattern: unknown): pattern is Format =>
  isRecord(pattern) && typeof pattern.isValid === 'function'

function* findInvalid(value: unknown, pattern: unknown, name = ''): Generator<string> {
  if (Array.isArray(pattern)) {
    if (Array.isArray(value)) for (const item of value) yield* findInvalid(item, pattern[0], name)
    else yield `"${name}" must be a list`
  } else if (isFormat(pattern)) {
    if (typeof value !== 'string') yield `"${name}" must be a text`
    else if (value && !pattern.isValid(value))
      yield `"${name}" must be ${pattern.description}, and not "${value}"`
  } else if (!isRecord(value))
    yield name ? `"${name}" must be a record` : 'it must hold names with their values, as in {"lines": [ … ]}'
  else
    for (const [key, inner] of Object.entries(value)) {
      if (isRecord(pattern) && Object.hasOwn(pattern, key)) yield* findInvalid(inner, pattern[key], key)
      else yield `nothing is called "${key}"`
    }
}

function* findGaps(ownSettings: OwnSettings): Generator<string> {
  const { lines, captcha = {}, customerService = {} } = ownSettings
  if (lines && !lines.some(Boolean)) yield '"lines" must hold an address'
  const missing = lines ? requiredSettings.filter((name) => !ownSettings[name]) : []
  if (missing.length) yield `beside "lines" there must be "${missing.join('", "')}"`
  if (captcha.script && !captcha.clientId) yield '"captcha" needs a "clientId" beside its "script"'
  if (customerService.script && !customerService.enterprise)
    yield '"customerService" needs an "enterprise" beside its "script"'
}

/** Phones connect to these directly: sockets, uploads, pictures, scripts of outside services. */
const directlyReached = [
  'lines',
  'objectStore',
  'c2cSocket',
  'captcha',
  'customerService',
  'errorReporting',
] as const

/** Finds plain http addresses, which browsers block on https pages. With host names in `servedAs` the app is served by https. */
export const findPlainHttp = (ownSettings: OwnSettings): string[] =>
  ownSettings.servedAs?.length
    ? directlyReached.filter((name) => /"(http|ws):/i.test(JSON.stringify(ownSettings[name] ?? '')))
    : []

/** Finds settings of another back end that the file omits, so that the app lacks their features. */
export const findMissing = (ownSettings: OwnSettings): string[] =>
  ownSettings.lines ? Object.keys(formats).filter((name) => !Object.hasOwn(ownSettings, name)) : []

export const completeSettings = (ownSettings: OwnSettings, exchangeSettings?: Settings) =>
  completeValue(ownSettings, exchangeSettings, formats) as Settings

function completeValue(value: unknown, fallback: unknown, pattern: unknown): unknown {
  if (isFormat(pattern)) {
    const text = value ?? fallback
    return typeof text === 'string' && text ? pattern.normalize(text) : ''
  }
  if (Array.isArray(pattern)) {
    const list = value ?? fallback
    return Array.isArray(list) ? list.filter(Boolean).map((item) => completeValue(item, '', pattern[0])) : []
  }
  const partOf = (parent: unknown, name: string) => (isRecord(parent) ? parent[name] : undefined)
  return Object.fromEntries(
    Object.entries(isRecord(pattern) ? pattern : {}).map(([name, inner]) => [
      name,
      completeValue(partOf(value, name), partOf(fallback, name), inner),
    ]),
  )
}

/** The relay connects to no other origins. */
export function findOrigins(settings: unknown): Set<string> {
  if (typeof settings === 'string')
    return new Set(/^https?:\/\//i.test(settings) && URL.canParse(settings) ? [new URL(settings).origin] : [])
  if (typeof settings !== 'object' || settings === null) return new Set()
  return new Set(Object.values(settings).flatMap((value) => [...findOrigins(value)]))
}
