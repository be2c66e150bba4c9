export interface Reporter {
  /** 0: shell, 1: web app. */
  type: 0 | 1
  /** Missing for a guest. */
  uid?: string
  isLoggedIn: boolean
  guid: string
  version?: string
  platform: string
  systemVersion: string
  browser?: string
  model: string
  /** In device pixels. */
  height: number
  width: number
}

export interface Findings {
  point: string
  /** Results by line, or an error message. */
  result: Readonly<Record<string, string>> | string
  isSlow: boolean
}

/** The service expects the misspelt names. */
export const networkReport = (reporter: Reporter, { point, result, isSlow }: Findings) => ({
  uid: reporter.uid ?? '',
  guid: reporter.guid,
  type: reporter.type,
  version: reporter.version ?? '',
  platform: reporter.platform,
  platform_verision: reporter.systemVersion,
  browser: reporter.browser ?? '',
  model: reporter.model,
  resolution: `${reporter.height}x${reporter.width}`,
  result: typeof result === 'string' ? result : JSON.stringify(result),
  point,
  is_slow: isSlow ? 1 : 0,
  is_login: reporter.isLoggedIn ? 1 : 0,
})

/** The check is sent as a guest, and a healthy exchange refuses that. So a refusal means "OK". */
export const getCheckResult = (response: unknown): 'OK' | 'ERROR' =>
  typeof response === 'object' && response && 'code' in response && response.code ? 'OK' : 'ERROR'
