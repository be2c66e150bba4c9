import { readSettings } from '@common/settings'
import { uuid } from '@common/ids'
import { useRootStore } from './rootStore'
import { useUserStore } from './userStore'
import { browserInfo, getSystem } from './browser'

/** How long an address takes to answer, and what it says. */
export async function checkNetwork(url: string): Promise<{ time: string; data?: unknown }> {
  const start = Date.now()
  try {
    const response = await fetch(url, { credentials: 'include', signal: AbortSignal.timeout(5000) })
    if (!response.ok) return { time: 'timeout' }
    const text = await response.text()
    return { time: `${Date.now() - start} ms`, data: parsed(text) }
  } catch {
    return { time: 'timeout' }
  }
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Tries every line, one after the other, and reports how they do. */
export async function reportLines(point: string): Promise<void> {
  const result: Record<string, string> = {}
  let isSlow = false
  for (const { name, url } of useRootStore().serviceList) {
    const { time, data } = await checkNetwork(url)
    result[name] = time
    if (time === 'timeout') isSlow = true
    // A guest's probe is refused by a healthy exchange.
    else {
      const isRefused = typeof data === 'object' && data && 'code' in data && data.code
      result[`${name}_data`] = isRefused ? 'OK' : 'ERROR'
    }
  }
  await send({ result: JSON.stringify(result), point, isSlow, guid: storedId() })
}

/** Reports what went wrong at a point, at once. */
export const reportError = (point: string, error: string): Promise<void> =>
  send({ result: error, point, isSlow: true, guid: storedId() || uuid() })

const storedId = () => localStorage.getItem('Tarvello_OPENID') ?? ''

/** Nobody waits for a report, and a lost one is no loss. The service's names are misspelt. */
async function send(report: { result: string; point: string; isSlow: boolean; guid: string }) {
  const { userInfo } = useUserStore()
  const { browserName, osVersion, deviceName } = browserInfo()
  const body = {
    uid: userInfo.uid ?? '',
    guid: report.guid,
    type: 1,
    version: '',
    platform: getSystem().isiOS ? 'iOS' : 'android',
    platform_verision: osVersion.replaceAll('_', '.'),
    browser: browserName,
    model: deviceName,
    resolution: `${screen.height * devicePixelRatio}x${screen.width * devicePixelRatio}`,
    result: report.result,
    point: report.point,
    is_slow: report.isSlow ? 1 : 0,
    is_login: userInfo.id ? 1 : 0,
  }
  await fetch(`${readSettings().reports}/api/network`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
    credentials: 'omit',
    keepalive: true,
  }).catch(() => {})
}
