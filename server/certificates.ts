/** Node's names for what can be wrong with a certificate. */
const faults = /CERT|LEAF_SIGNATURE|INVALID_CA|HOSTNAME_MISMATCH/
/** Signed by somebody whom this machine doesn't know. */
const unknownSigner = /SELF_SIGNED|UNABLE_TO/

/**
 * Hears of failed requests and tells, once for each back end, when it was its certificate: to people on their phones
 * that looks like a dead line, and only whoever runs the app can mend it.
 */
export function watchCertificates(tell: (line: string) => void) {
  const told = new Set<string>()
  return ({ origin }: URL, failure: unknown): void => {
    if (!(failure instanceof Error && 'code' in failure) || told.has(origin)) return
    const code = String(failure.code)
    if (!faults.test(code)) return
    told.add(origin)
    const help = unknownSigner.test(code)
      ? 'If an authority of your own has signed it, name its file, and let the phones trust it too: ' +
        'NODE_EXTRA_CA_CERTS=/path/to/authority.pem npm start'
      : 'It needs a valid one.'
    tell(`The certificate of ${origin} isn't trusted (${failure.message}). ${help}`)
  }
}
