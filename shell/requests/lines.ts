/*
 * Probes the addresses of the exchange, picks the line to use and reports on the connection.
 * measureLatency turns a failed probe into `undefined`, and checkLine turns that into a rejection,
 * so that Promise.any passes over dead lines in both searches. The report uses the same probe, but
 * one address at a time. Sending a report and loading the base configuration swallow their
 * failures as well.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { withQuery } from '@common/texts/addresses'
import { parseJson, parseRecord } from '@common/records/json'
import { hasCode } from '@common/backend/endpoint'
import { networkReport, getCheckResult } from '@common/backend/networkReport'
import { withTimeout } from '@common/time/delays'
import { monotonicNow } from '@common/time/monotonicNow'
import { phone } from '@kit'
import { requestWithTimeout } from './send'

const lineTimeoutMs = 5000

/** Resolves with the line once the exchange itself responds, even with a refusal. A proxy may respond without it. */
async function checkLine(line: string): Promise<string> {
  const probe = await measureLatency(`${line}/uc/check/login`)
  // A refusal such as 401 still proves that the line works. The code in the body is required too,
  // because an HTML page from a proxy may come with status 200.
  const isAlive = probe && probe.status < 500 && hasCode(parseJson(probe.text))
  return isAlive ? line : Promise.reject(new Error('no response'))
}

/**
 * Returns the first of the list when no line responds. The line in use is only left for a clearly faster one, since
 * pending requests have to be repeated there.
 */
export async function findFastestLine(lines: string[], inUse: string): Promise<string> {
  const startedAt = monotonicNow()
  // All checks start at once; the map lets the one for the line in use be found again below.
  const checks = new Map(lines.map((line) => [line, checkLine(line)]))
  const first = await Promise.any(checks.values()).catch(() => undefined)
  // An empty list ends here too, since Promise.any rejects without entries.
  if (!first) return lines[0] ?? ''
  const preferred = checks.get(inUse)?.catch(() => undefined)
  // The line in use gets half as long again as the winner took. If the first response came after
  // 300 ms, it has 150 ms more and is kept when it responds by 450 ms. If it isn't in the list,
  // the winner is taken.
  return (preferred && (await withTimeout((monotonicNow() - startedAt) / 2, preferred))) ?? first
}

const headStartMs = 1500

export async function findWorkingLine(lines: string[], preferredLine: string): Promise<string | undefined> {
  const preferred = checkLine(preferredLine)
  const preferredOrNone = preferred.catch(() => undefined)
  // A preferred line that fails early ends the wait at once, so the others needn't sit out the
  // 1500 ms.
  const first = await withTimeout(headStartMs, preferredOrNone)
  if (first) return first
  const others = lines.filter((line) => line !== preferredLine)
  // The check of the preferred line stays in the race, so a response after its head start still
  // counts. `undefined` means that no line responded.
  return Promise.any([preferred, ...others.map(checkLine)]).catch(() => undefined)
}

/** `time` is in ms. */
export async function measureLatency(
  url: string,
  timeoutMs = lineTimeoutMs,
): Promise<{ time: number; status: number; text: string } | undefined> {
  // A monotonic clock, so that setting the phone's time during a probe can't distort the result.
  const startedAt = monotonicNow()
  try {
    const { status, text } = await requestWithTimeout(timeoutMs, { method: 'GET', url, isUrgent: true })
    return { time: monotonicNow() - startedAt, status, text }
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

/** Tests one address after the other, so that they don't slow each other down. */
export async function createLineReport(
  { point }: ReportPoint,
  { lines, sites, ...member }: Reporter,
): Promise<object> {
  const result: Record<string, string> = {}
  let isSlow = false
  for (const { name, url } of lines) {
    const probe = await measureLatency(url)
    // Results are keyed by name, so names must differ across lines and sites or the later one
    // replaces the earlier.
    result[name] = probe ? `${probe.time} ms|${getCheckResult(parseJson(probe.text))}` : 'timeout|ERROR'
    // One silent line is enough to set this for good; silent sites don't count.
    isSlow ||= !probe
  }
  for (const { name, url } of sites) {
    const probe = await measureLatency(url)
    result[name] = probe ? `${probe.time} ms` : 'timeout'
  }

  const { system } = phone
  const reporter = {
    ...member,
    type: 0,
    guid: deviceStorage.phoneId.get(),
    platform: system.brand,
    systemVersion: `${system.osName} ${system.osVersion}`,
    model: system.model,
    height: Math.round(system.screenHeight * system.pixelRatio),
    width: Math.round(system.screenWidth * system.pixelRatio),
  } as const
  return networkReport(reporter, { point, result, isSlow })
}

export async function sendReport(address: string, report: object): Promise<void> {
  const request = {
    method: 'POST',
    url: `${address}/api/network`,
    headers: { 'Content-Type': 'application/json' },
  }
  // The report is a courtesy: a failure to send it is dropped, and the caller can't tell.
  await requestWithTimeout(30_000, { ...request, body: { ...report } }).catch(() => {})
}

/** `undefined` unless the configuration is a JSON object. */
export async function loadBaseConfig(objectStore: string): Promise<Record<string, unknown> | undefined> {
  try {
    // The store's address must end with a slash. The time in `v` makes each address new, so no
    // cached copy is served.
    const request = { method: 'GET', url: withQuery(`${objectStore}base.json`, { v: Date.now() }) }
    const { status, text } = await requestWithTimeout(30_000, request)
    return status >= 200 && status <= 299 ? parseRecord(text) : undefined
  } catch {
    return undefined
  }
}
