import { existsSync, readFileSync } from 'node:fs'
import { isIP } from 'node:net'
import { isRecord } from '@common/records/json'
import type { Settings } from '@common/runtime/settings'

/** Whatever a person has written down; the rest comes from the practice exchange. */
export type OwnSettings = {
  [Name in keyof Settings]?: Settings[Name] extends unknown[] ? Settings[Name] : Partial<Settings[Name]>
} & {
  /** The names under which people open the app, beside `localhost` and addresses. No page needs to know them. */
  servedAs?: string[]
  /** The addresses of the proxies in front of the app that are believed when they say for whom they ask. */
  proxy?: string
}

/** What a setting holds. An empty text always fits: it switches off whatever the setting is for. */
interface Kind {
  called: string
  fits(text: string): boolean
  /** As the app expects it, however it was written down. */
  tidy(text: string): string
}

type KindsOf<Value> = Value extends string
  ? Kind
  : Value extends string[]
    ? [Kind]
    : { readonly [Name in keyof Value]: KindsOf<Value[Name]> }

const isAddress = (text: string, schemes: RegExp) => schemes.test(text) && URL.canParse(text)
const isHost = (text: string) => URL.canParse(`https://${text}`) && new URL(`https://${text}`).host === text

const text: Kind = { called: 'a text', fits: () => true, tidy: (text) => text }
const host: Kind = { ...text, called: 'a host such as "www.example.com"', fits: isHost }
/** The app goes by the name alone, on whichever port it is opened. */
const name: Kind = {
  ...text,
  called: 'the name of a host, without a port or a "*"',
  fits: (text) => isHost(text) && !/[:*]/.test(text),
}
const ips: Kind = {
  ...text,
  called: 'the address of a machine such as "10.0.0.2", or several with commas between them',
  fits: (text) => text.split(',').every((address) => isIP(address.trim()) > 0),
}
const key: Kind = { ...text, called: '16 characters long', fits: ({ length }) => length === 16 }
const address: Kind = {
  ...text,
  called: 'a whole address',
  fits: (text) => isAddress(text, /^https?:\/\//i),
}
/** Paths are put after it. */
const base: Kind = {
  called: 'a whole address without "?" or "#"',
  fits: (text) => address.fits(text) && !/[?#]/.test(text),
  tidy: (text) => text.replace(/\/+$/, ''),
}
const folder: Kind = { ...base, tidy: (text) => text.replace(/\/*$/, '/') }
const socket: Kind = {
  ...base,
  fits: (text) => isAddress(text, /^(https?|wss?):\/\//i) && !/[?#]/.test(text),
}

const kinds: KindsOf<Settings> = {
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

/** Without these, nobody can use the app of another back end. */
const needed = ['platform', 'objectStore', 'reports', 'countries', 'dictionary', 'c2cSocket'] as const

/** The practice exchange takes the seven ports after it. */
const maxPort = 65_535 - 7

export function readPort(text: string): number {
  if (/^\d+$/.test(text) && Number(text) <= maxPort) return Number(text)
  throw new Error(`PORT must be a number up to ${maxPort}, and not "${text}". Without it the app takes 4800`)
}

/** Reads the file and says what is wrong with it, rather than leave the app to stumble over it. */
export function readOwnSettings(file: string): OwnSettings {
  if (!existsSync(file)) throw new Error(`there is no settings file ${file}`)
  const own = readJson(file)
  const faults = [...misfits(own, { ...kinds, servedAs: [name], proxy: ips })]
  if (!faults.length) faults.push(...gaps(own as OwnSettings))
  if (faults.length) throw new Error(`${file}: ${faults.join('; ')}`)
  return own as OwnSettings
}

function readJson(file: string): unknown {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch (failure) {
    throw new Error(`${file} can't be read: ${failure instanceof Error ? failure.message : String(failure)}`)
  }
}

const isKind = (pattern: unknown): pattern is Kind => isRecord(pattern) && typeof pattern.fits === 'function'

function* misfits(value: unknown, pattern: unknown, name = ''): Generator<string> {
  if (Array.isArray(pattern)) {
    if (Array.isArray(value)) for (const each of value) yield* misfits(each, pattern[0], name)
    else yield `"${name}" must be a list`
  } else if (isKind(pattern)) {
    if (typeof value !== 'string') yield `"${name}" must be a text`
    else if (value && !pattern.fits(value)) yield `"${name}" must be ${pattern.called}, and not "${value}"`
  } else if (!isRecord(value))
    yield name ? `"${name}" must be a record` : 'it must hold names with their values, as in {"lines": [ … ]}'
  else
    for (const [each, inner] of Object.entries(value)) {
      if (isRecord(pattern) && Object.hasOwn(pattern, each)) yield* misfits(inner, pattern[each], each)
      else yield `nothing is called "${each}"`
    }
}

/** What has to be there because something else is. */
function* gaps(own: OwnSettings): Generator<string> {
  const { lines, captcha = {}, customerService = {} } = own
  if (lines && !lines.some(Boolean)) yield '"lines" must hold an address'
  const missing = lines ? needed.filter((name) => !own[name]) : []
  if (missing.length) yield `beside "lines" there must be "${missing.join('", "')}"`
  if (captcha.script && !captcha.clientId) yield '"captcha" needs a "clientId" beside its "script"'
  if (customerService.script && !customerService.enterprise)
    yield '"customerService" needs an "enterprise" beside its "script"'
}

/** What phones reach by themselves: sockets, uploads, pictures, scripts of outside services. */
const direct = ['lines', 'objectStore', 'c2cSocket', 'captcha', 'customerService', 'errorReporting'] as const

/**
 * Settings that don't work where the app comes by https, as it does to those who open it under a name of its own: browsers
 * load nothing by plain http into such a page.
 */
export const tooPlain = (own: OwnSettings): string[] =>
  own.servedAs?.length ? direct.filter((name) => /"(http|ws):/i.test(JSON.stringify(own[name] ?? ''))) : []

/** What the app of another back end has to do without, because the settings don't say a word about it. */
export const leftOut = (own: OwnSettings): string[] =>
  own.lines ? Object.keys(kinds).filter((name) => !Object.hasOwn(own, name)) : []

/** The settings of a page: what was written down, over what the practice exchange says, if one runs. */
export const completeSettings = (own: OwnSettings, practice?: Settings) =>
  completed(own, practice, kinds) as Settings

function completed(own: unknown, practice: unknown, pattern: unknown): unknown {
  if (isKind(pattern)) {
    const text = own ?? practice
    return typeof text === 'string' && text ? pattern.tidy(text) : ''
  }
  if (Array.isArray(pattern)) {
    const list = own ?? practice
    return Array.isArray(list) ? list.filter(Boolean).map((each) => completed(each, '', pattern[0])) : []
  }
  const partOf = (value: unknown, name: string) => (isRecord(value) ? value[name] : undefined)
  return Object.fromEntries(
    Object.entries(isRecord(pattern) ? pattern : {}).map(([name, inner]) => [
      name,
      completed(partOf(own, name), partOf(practice, name), inner),
    ]),
  )
}

/** The origins of all http addresses in the settings. Nothing else is reached on the app's behalf. */
export function namedOrigins(settings: unknown): Set<string> {
  if (typeof settings === 'string')
    return new Set(/^https?:\/\//i.test(settings) && URL.canParse(settings) ? [new URL(settings).origin] : [])
  if (typeof settings !== 'object' || settings === null) return new Set()
  return new Set(Object.values(settings).flatMap((value) => [...namedOrigins(value)]))
}
