/** Node's names for what can be wrong with a certificate. */
const isOfCertificate = (code: string) => /CERT|LEAF_SIGNATURE|INVALID_CA|HOSTNAME_MISMATCH/.test(code)
/** Signed by an authority that this machine doesn't know. */
const unknownSigner = /SELF_SIGNED|UNABLE_TO/

/** So long, in ms, a back end that comes and goes is left alone after each line about it. */
const pause = 60_000

/** So many names are remembered, each for `stay` ms at least: a visitor who comes with ever new ones fills no disk. */
const mostNames = 50
const stay = 600_000

/**
 * Tells whoever runs the app what only he can mend: one line when a back end begins to fail and one when it is back, and
 * one for each name or address that the settings don't allow. Never more than the name of a machine, for all that comes
 * after it belongs to the user.
 */
export function openBackEndLog(tell: (line: string) => void) {
  /** What was told last of each back end, by its origin. */
  const told = new Map<string, { fails: boolean; at: number }>()
  /** Names, and when they were told. The oldest come first. */
  const refused = new Map<string, number>()

  return {
    heard({ origin }: URL, failure?: unknown): void {
      const fails = failure !== undefined
      const { fails: failed, at } = told.get(origin) ?? { fails: false, at: -Infinity }
      const now = performance.now()
      // Good news is never kept back: it ends the alarm.
      if (fails === failed || (fails && now - at < pause)) return
      told.set(origin, { fails, at: now })
      tell(fails ? describeFailure(origin, failure) : `${origin} answers again.`)
    },
    /** `name` as it came from outside. */
    refused(name: string, why: string): void {
      if (refused.has(name)) return
      const now = performance.now()
      const [oldest] = refused
      if (oldest && refused.size >= mostNames) {
        if (now - oldest[1] < stay) return
        refused.delete(oldest[0])
      }
      refused.set(name, now)
      tell(`Refused: "${plain(name)}". ${why}`)
    },
  }
}

function describeFailure(origin: string, failure: unknown): string {
  if (!(failure instanceof Error)) return `${origin} doesn't answer.`
  const code = 'code' in failure ? String(failure.code) : failure.name
  if (!isOfCertificate(code)) {
    const reason = failure.name === 'TimeoutError' ? 'no answer in time' : plain(failure.message)
    return `${origin} doesn't answer: ${reason}.`
  }
  const help = unknownSigner.test(code)
    ? 'If an authority of your own has signed it, name its file, and let the phones trust it too: ' +
      'NODE_EXTRA_CA_CERTS=/path/to/authority.pem npm start'
    : 'It needs a valid one.'
  return `The certificate of ${origin} isn't trusted (${plain(failure.message)}). ${help}`
}

/** What comes from outside steers no terminal and fills no disk. */
const plain = (text: string) => text.slice(0, 200).replace(/[^ -~]/g, '?')
