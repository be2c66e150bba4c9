const isCertificateError = (code: string) => /CERT|LEAF_SIGNATURE|INVALID_CA|HOSTNAME_MISMATCH/.test(code)
/** The certificate's authority isn't installed on this machine. */
const unknownAuthority = /SELF_SIGNED|UNABLE_TO/

/** Limits the lines about a back end that fails again and again. */
const minFailureIntervalMs = 60_000

/** Limits the lines about refused names, so that a visitor can't fill the disk with made-up ones. */
const maxNames = 50
const nameLifetimeMs = 600_000

/**
 * Logs what the operator can fix: one line when a back end starts to fail, one when it works again, and one for each host or
 * address that the settings don't allow. Lines contain no paths or queries, which are the user's private data.
 */
export function openBackEndLog(writeLine: (line: string) => void) {
  /** The last line about each back end, by origin. */
  const lastReports = new Map<string, { isFailing: boolean; at: number }>()
  /** Refused names and when they were logged, oldest first. */
  const refusedNames = new Map<string, number>()

  return {
    reportResult({ origin }: URL, failure?: unknown): void {
      const isFailing = failure !== undefined
      const { isFailing: wasFailing, at } = lastReports.get(origin) ?? { isFailing: false, at: -Infinity }
      const now = performance.now()
      // Recovery is always logged: it ends the alarm.
      if (isFailing === wasFailing || (isFailing && now - at < minFailureIntervalMs)) return
      lastReports.set(origin, { isFailing, at: now })
      writeLine(isFailing ? describeFailure(origin, failure) : `${origin} answers again.`)
    },
    /** `name` may be forged. */
    reportRefused(name: string, reason: string): void {
      if (refusedNames.has(name)) return
      const now = performance.now()
      const [oldest] = refusedNames
      if (oldest && refusedNames.size >= maxNames) {
        if (now - oldest[1] < nameLifetimeMs) return
        refusedNames.delete(oldest[0])
      }
      refusedNames.set(name, now)
      writeLine(`Refused: "${sanitize(name)}". ${reason}`)
    },
  }
}

function describeFailure(origin: string, failure: unknown): string {
  if (!(failure instanceof Error)) return `${origin} doesn't answer.`
  const code = 'code' in failure ? String(failure.code) : failure.name
  if (!isCertificateError(code)) {
    const reason = failure.name === 'TimeoutError' ? 'no answer in time' : sanitize(failure.message)
    return `${origin} doesn't answer: ${reason}.`
  }
  const help = unknownAuthority.test(code)
    ? 'If an authority of your own has signed it, name its file, and let the phones trust it too: ' +
      'NODE_EXTRA_CA_CERTS=/path/to/authority.pem npm start'
    : 'It needs a valid one.'
  return `The certificate of ${origin} isn't trusted (${sanitize(failure.message)}). ${help}`
}

/** Outside input must not contain control characters for a terminal or fill the disk. */
const sanitize = (text: string) => text.slice(0, 200).replace(/[^ -~]/g, '?')
