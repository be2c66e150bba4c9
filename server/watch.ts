/** Node's names for what can be wrong with a certificate. */
const isOfCertificate = (code: string) => /CERT|LEAF_SIGNATURE|INVALID_CA|HOSTNAME_MISMATCH/.test(code)
/** Signed by somebody whom this machine doesn't know. */
const unknownSigner = /SELF_SIGNED|UNABLE_TO/

/** So many different names are told. Whoever knocks with ever new ones isn't worth more lines. */
const mostNames = 50

/**
 * Tells whoever runs the app what only he can mend: one line when a back end begins to fail and one when it is back, and
 * one for each name or address that the settings don't allow. Never more than the name of a machine, for all that comes
 * after it belongs to the user.
 */
export function openWatch(tell: (line: string) => void) {
  /** Back ends that gave no answer the last time, by their origin. */
  const failing = new Set<string>()
  const refused = new Set<string>()

  return {
    heard({ origin }: URL, failure?: unknown): void {
      if (failure === undefined) {
        if (failing.delete(origin)) tell(`${origin} answers again.`)
        return
      }
      if (failing.has(origin)) return
      failing.add(origin)
      tell(describeFailure(origin, failure))
    },
    /** `name` as it came from outside: nothing in it may steer a terminal. */
    refused(name: string, why: string): void {
      if (refused.size >= mostNames || refused.has(name)) return
      refused.add(name)
      tell(`Refused: ${JSON.stringify(name.slice(0, 100))}. ${why}`)
    },
  }
}

function describeFailure(origin: string, failure: unknown): string {
  if (!(failure instanceof Error)) return `${origin} doesn't answer.`
  const code = 'code' in failure ? String(failure.code) : failure.name
  if (!isOfCertificate(code)) {
    const reason = failure.name === 'TimeoutError' ? 'no answer in time' : failure.message
    return `${origin} doesn't answer: ${reason}.`
  }
  const help = unknownSigner.test(code)
    ? 'If an authority of your own has signed it, name its file, and let the phones trust it too: ' +
      'NODE_EXTRA_CA_CERTS=/path/to/authority.pem npm start'
    : 'It needs a valid one.'
  return `The certificate of ${origin} isn't trusted (${failure.message}). ${help}`
}
