/*
 * Measures how the exchange's lines respond and posts the findings to the reports service.
 * reportLines asks the lines through checkNetwork and collects the results by name, while
 * reportError passes on an error text. Both end in sendReport, which adds the member, the device
 * and the screen. checkNetwork turns a failure into a result, so one dead line doesn't stop the
 * report.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { uuid } from '@common/records/ids'
import { parseJson } from '@common/records/json'
import { type Findings, networkReport, getCheckResult } from '@common/backend/networkReport'
import { readSettings } from '@common/runtime/settings'
import { fetchRelayed } from '@kit/page'
import { useUserStore } from './userStore'
import { readBrowserInfo, getSystem } from './browser'

async function checkNetwork(url: string): Promise<{ time: string; data?: unknown }> {
  const startedAt = Date.now()
  try {
    const response = await fetchRelayed(url, { signal: AbortSignal.timeout(5000) })
    if (!response.ok) return { time: 'timeout' }
    const text = await response.text()
    // The time includes reading the body. A body that isn't JSON is kept as text.
    return { time: `${Date.now() - startedAt} ms`, data: parseJson(text) ?? text }
  } catch {
    return { time: 'timeout' }
  }
}

export async function reportLines(
  point: string,
  lines: readonly { name: string; url: string }[],
): Promise<void> {
  const result: Record<string, string> = {}
  let isSlow = false
  // The checks run one after another, so they don't distort each other's times, but each dead line
  // can add five seconds.
  for (const { name, url } of lines) {
    const { time, data } = await checkNetwork(url)
    result[name] = time
    // Only a failed check makes the report slow: a reply after 4900 ms doesn't, while a 404 after
    // 20 ms does, since checkNetwork reports that as a timeout.
    if (time === 'timeout') isSlow = true
    else result[`${name}_data`] = getCheckResult(data)
  }
  await sendReport(readPhoneId(), { point, result, isSlow })
}

/**
 * Without a stored phone id, each error report gets a new random one.
 */
export const reportError = (point: string, error: string): Promise<void> =>
  sendReport(readPhoneId() || uuid(), { point, result: error, isSlow: true })

const readPhoneId = () => deviceStorage.phoneId.get()

/** A lost report isn't sent again. */
async function sendReport(guid: string, findings: Findings): Promise<void> {
  const { userInfo } = useUserStore()
  const { browserName, osVersion, deviceName } = readBrowserInfo()
  // The screen is given in device pixels: a width of 390 at a ratio of 3 is sent as 1170. A
  // version such as 17_2 is sent as 17.2.
  const from = {
    type: 1,
    uid: userInfo.uid,
    isLoggedIn: Boolean(userInfo.id),
    guid,
    platform: getSystem().isiOS ? 'iOS' : 'android',
    systemVersion: osVersion.replaceAll('_', '.'),
    browser: browserName,
    model: deviceName,
    height: screen.height * devicePixelRatio,
    width: screen.width * devicePixelRatio,
  } as const
  await fetchRelayed(`${readSettings().reports}/api/network`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(networkReport(from, findings)),
  }).catch(() => {})
}
