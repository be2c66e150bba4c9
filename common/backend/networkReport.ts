/** Where a report on the lines comes from: the half of the app, its user and his phone. */
export interface Reporter {
  /** 0 the native half, 1 the web half. */
  type: 0 | 1
  /** Who is logged in, if anybody. */
  uid?: string
  isLoggedIn: boolean
  /** The phone's own name for itself. */
  guid: string
  version?: string
  platform: string
  systemVersion: string
  browser?: string
  model: string
  /** In pixels of the phone. */
  height: number
  width: number
}

export interface Findings {
  point: string
  /** By line, or what went wrong. */
  result: Readonly<Record<string, string>> | string
  isSlow: boolean
}

/** What the network-report service takes. Its names are misspelt. */
export const networkReport = (from: Reporter, { point, result, isSlow }: Findings) => ({
  uid: from.uid ?? '',
  guid: from.guid,
  type: from.type,
  version: from.version ?? '',
  platform: from.platform,
  platform_verision: from.systemVersion,
  browser: from.browser ?? '',
  model: from.model,
  resolution: `${from.height}x${from.width}`,
  result: typeof result === 'string' ? result : JSON.stringify(result),
  point,
  is_slow: isSlow ? 1 : 0,
  is_login: from.isLoggedIn ? 1 : 0,
})

/** A guest's probe is refused by a healthy exchange, so the service reads a refusal as "OK". */
export const verdictOn = (answer: unknown): 'OK' | 'ERROR' =>
  typeof answer === 'object' && answer && 'code' in answer && answer.code ? 'OK' : 'ERROR'
