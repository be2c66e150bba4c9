import { withQuery } from '@common/addresses'
import { phone } from '@kit'
import { answerWithin } from './adapter'
import { parseRecord } from '@common/json'

const patience = 5000

/** The line that answers first, whatever it says. On a tie, and when all are dead, the first of the list. */
export async function fastestLine(lines: string[]): Promise<string> {
  const times = await Promise.all(
    lines.map(async (url) => {
      const probe = await probed(url)
      return probe ? probe.time : 1_000_000
    }),
  )
  return lines[times.indexOf(Math.min(...times))] ?? ''
}

/** How long an address takes to answer and what it says; nothing when it doesn't answer. */
export async function probed(
  url: string,
  within = patience,
): Promise<{ time: number; text: string } | undefined> {
  const start = Date.now()
  try {
    const { text } = await answerWithin(within, { method: 'GET', url })
    return { time: Date.now() - start, text }
  } catch {
    return undefined
  }
}

export interface ReportPoint {
  point: 'Home' | 'Network' | 'Personal'
}

interface Reporter {
  uid?: string
  isLoggedIn: boolean
  version: string
  lines: { name: string; url: string }[]
  sites: { name: string; url: string }[]
}

/** What the network-report service wants to know. Its names are misspelt on the wire. */
export async function networkReport(
  { point }: ReportPoint,
  { uid, isLoggedIn, version, lines, sites }: Reporter,
) {
  const result: Record<string, string> = {}
  let isSlow = false
  for (const { name, url } of lines) {
    const probe = await probed(url)
    result[name] = probe ? `${probe.time} ms|${refused(probe.text) ? 'OK' : 'ERROR'}` : 'timeout|ERROR'
    isSlow ||= !probe
  }
  for (const { name, url } of sites) {
    const probe = await probed(url)
    result[name] = probe ? `${probe.time} ms` : 'timeout'
  }

  const { system, storage } = phone
  return {
    uid: uid ?? '',
    guid: storage.get('Tarvello_OPENID'),
    type: 0,
    version,
    platform: system.brand,
    platform_verision: `${system.osName} ${system.osVersion}`,
    browser: '',
    model: system.model,
    resolution: `${pixels(system.screenHeight)}x${pixels(system.screenWidth)}`,
    result: JSON.stringify(result),
    point,
    is_slow: isSlow ? 1 : 0,
    is_login: isLoggedIn ? 1 : 0,
  }
}

const pixels = (size: number) => Math.round(size * phone.system.pixelRatio)

/** A guest's probe is refused by a healthy exchange, so the service reads a refusal as "OK". */
const refused = (text: string) => Boolean(parseRecord(text)?.code)

export async function sendReport(address: string, report: object): Promise<void> {
  const request = {
    method: 'POST',
    url: `${address}/api/network`,
    headers: { 'Content-Type': 'application/json' },
  }
  await answerWithin(30_000, { ...request, body: { ...report } }).catch(() => {})
}

/** The configuration that lies in the object store; nothing unless a JSON object arrives. */
export async function loadBaseConfig(objectStore: string): Promise<Record<string, unknown> | undefined> {
  try {
    const request = { method: 'GET', url: withQuery(`${objectStore}base.json`, { v: Date.now() }) }
    const { status, text } = await answerWithin(30_000, request)
    return status >= 200 && status <= 299 ? parseRecord(text) : undefined
  } catch {
    return undefined
  }
}
