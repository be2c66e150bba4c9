import { existsSync, readFileSync } from 'node:fs'
import type { Settings } from '@common/settings'

/** Whatever a person has written down; the rest comes from the practice exchange. */
export type OwnSettings = {
  [Name in keyof Settings]?: Settings[Name] extends unknown[] ? Settings[Name] : Partial<Settings[Name]>
}

/** Another back end brings all its addresses along. Empty keys switch their services off. */
const bare: Settings = {
  lines: [],
  platform: '',
  objectStore: '',
  reports: '',
  countries: '',
  dictionary: '',
  shareSite: '',
  helpSite: '',
  c2cSocket: '',
  paySignKey: '',
  referenceSites: { domestic: '', international: '' },
  coinDataSite: '',
  ownSites: [],
  analyticsKey: '',
  errorReporting: '',
  captcha: { script: '', clientId: '' },
  customerService: { script: '', enterprise: '' },
}

const needed = ['platform', 'objectStore', 'reports', 'countries', 'dictionary', 'c2cSocket'] as const

const isAddress = (value: unknown) =>
  typeof value === 'string' && /^(https?|wss?):\/\//.test(value) && URL.canParse(value)

/** Reads the file and says what is wrong with it, rather than leave the app to stumble over it. */
export function readOwnSettings(file: string): OwnSettings {
  if (!existsSync(file)) throw new Error(`there is no settings file ${file}`)
  const own: unknown = JSON.parse(readFileSync(file, 'utf8'))
  const faults = [...misfits(own, bare)]
  if (isNamed(own) && Array.isArray(own.lines)) {
    if (!own.lines.length || !own.lines.every(isAddress)) faults.push('"lines" must hold whole addresses')
    for (const name of needed)
      if (!isAddress(own[name])) faults.push(`beside "lines", "${name}" must be a whole address`)
  }
  if (faults.length) throw new Error(`${file}: ${faults.join('; ')}`)
  return own as OwnSettings
}

const isNamed = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

function* misfits(value: unknown, pattern: unknown, name = ''): Generator<string> {
  if (Array.isArray(pattern)) {
    if (!Array.isArray(value) || value.some((each) => typeof each !== 'string'))
      yield `"${name}" must be a list of texts`
  } else if (isNamed(pattern)) {
    if (!isNamed(value)) yield `"${name}" must be a record`
    else
      for (const [each, inner] of Object.entries(value)) {
        if (each in pattern) yield* misfits(inner, pattern[each], each)
        else yield `nothing is called "${each}"`
      }
  } else if (typeof value !== 'string') yield `"${name}" must be a text`
}

/** The settings of a page: what was written down, over what the practice exchange says, if one runs. */
export function completeSettings(own: OwnSettings, practice: Settings = bare): Settings {
  const settings: Settings = {
    ...practice,
    ...own,
    referenceSites: { ...practice.referenceSites, ...own.referenceSites },
    captcha: { ...practice.captcha, ...own.captcha },
    customerService: { ...practice.customerService, ...own.customerService },
  }
  return {
    ...settings,
    lines: settings.lines.map((line) => line.replace(/\/+$/, '')),
    platform: settings.platform.replace(/\/+$/, ''),
    objectStore: settings.objectStore.replace(/\/*$/, '/'),
  }
}

/** The origins of all http addresses in the settings. Nothing else is reached on the app's behalf. */
export function namedOrigins(settings: unknown): Set<string> {
  if (typeof settings === 'string')
    return new Set(/^https?:\/\//i.test(settings) && URL.canParse(settings) ? [new URL(settings).origin] : [])
  if (typeof settings !== 'object' || settings === null) return new Set()
  return new Set(Object.values(settings).flatMap((value) => [...namedOrigins(value)]))
}
