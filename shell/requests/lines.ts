import { deviceStorage } from '@common/runtime/deviceStorage'
import { withQuery } from '@common/texts/addresses'
import { parseJson, parseRecord } from '@common/records/json'
import { hasCode } from '@common/backend/endpoint'
import { networkReport, verdictOn } from '@common/backend/networkReport'
import { within } from '@common/time/pauses'
import { monotonicNow } from '@common/time/monotonicNow'
import { phone } from '@kit'
import { requestWithTimeout } from './send'

const waitForLine = 5000

/**
 * Resolves with the line once the exchange answers there, even if only with a refusal. What stands in front of a line may
 * be quick to say that nothing is behind it.
 */
async function answered(line: string): Promise<string> {
  const probe = await measureLatency(`${line}/uc/check/login`)
  const isAlive = probe && probe.status < 500 && hasCode(parseJson(probe.text))
  return isAlive ? line : Promise.reject(new Error('no answer'))
}

/**
 * The line that answers first. When all are dead, the first of the list. The one in use is left only for one that is clearly
 * faster, since all that is under way has to be asked for again there.
 */
export async function findFastestLine(lines: string[], inUse: string): Promise<string> {
  const start = monotonicNow()
  const answers = new Map(lines.map((line) => [line, answered(line)]))
  const first = await Promise.any(answers.values()).catch(() => undefined)
  if (!first) return lines[0] ?? ''
  const own = answers.get(inUse)?.catch(() => undefined)
  return (own && (await within((monotonicNow() - start) / 2, own))) ?? first
}

/** So long, in ms, the wanted line is alone in the race. */
const headStart = 1500

/** The wanted line as long as it lives, else the one that answers first; nothing when all are dead. */
export async function findWorkingLine(lines: string[], wanted: string): Promise<string | undefined> {
  const own = answered(wanted)
  const sought = own.catch(() => undefined)
  const first = await within(headStart, sought)
  if (first) return first
  const others = lines.filter((line) => line !== wanted)
  return Promise.any([own, ...others.map(answered)]).catch(() => undefined)
}

/** How long an address takes to answer and what it says; nothing when it doesn't answer. */
export async function measureLatency(
  url: string,
  atMost = waitForLine,
): Promise<{ time: number; status: number; text: string } | undefined> {
  const start = monotonicNow()
  try {
    const { status, text } = await requestWithTimeout(atMost, { method: 'GET', url, overtakes: true })
    return { time: monotonicNow() - start, status, text }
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

/** Tries every address, one after the other, and says how they do. */
export async function reportOnLines(
  { point }: ReportPoint,
  { lines, sites, ...member }: Reporter,
): Promise<object> {
  const result: Record<string, string> = {}
  let isSlow = false
  for (const { name, url } of lines) {
    const probe = await measureLatency(url)
    result[name] = probe ? `${probe.time} ms|${verdictOn(parseJson(probe.text))}` : 'timeout|ERROR'
    isSlow ||= !probe
  }
  for (const { name, url } of sites) {
    const probe = await measureLatency(url)
    result[name] = probe ? `${probe.time} ms` : 'timeout'
  }

  const { system } = phone
  const from = {
    ...member,
    type: 0,
    guid: deviceStorage.phoneId.get(),
    platform: system.brand,
    systemVersion: `${system.osName} ${system.osVersion}`,
    model: system.model,
    height: Math.round(system.screenHeight * system.pixelRatio),
    width: Math.round(system.screenWidth * system.pixelRatio),
  } as const
  return networkReport(from, { point, result, isSlow })
}

export async function sendReport(address: string, report: object): Promise<void> {
  const request = {
    method: 'POST',
    url: `${address}/api/network`,
    headers: { 'Content-Type': 'application/json' },
  }
  await requestWithTimeout(30_000, { ...request, body: { ...report } }).catch(() => {})
}

/** The configuration that lies in the object store; nothing unless a JSON object arrives. */
export async function loadBaseConfig(objectStore: string): Promise<Record<string, unknown> | undefined> {
  try {
    const request = { method: 'GET', url: withQuery(`${objectStore}base.json`, { v: Date.now() }) }
    const { status, text } = await requestWithTimeout(30_000, request)
    return status >= 200 && status <= 299 ? parseRecord(text) : undefined
  } catch {
    return undefined
  }
}
