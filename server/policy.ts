import { createHash } from 'node:crypto'

/**
 * What a page of the app may run: the files beside it and the scripts that were built into it, told by their content.
 * Should markup from a back end ever get past its cleaning, nothing in it comes to life.
 */
export function policyOf(page: string): string {
  const scripts = Array.from(page.matchAll(/<script>(.*?)<\/script>/gs), ([, script = '']) => script)
  const known = scripts.map((script) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`)
  return [
    // The reader of QR codes is WebAssembly.
    ['script-src', "'self'", "'wasm-unsafe-eval'", ...known].join(' '),
    // The recorder of error reports packs its recordings in a worker that it writes itself.
    "worker-src 'self' blob:",
    "object-src 'none'",
    "base-uri 'none'",
    // Scripts send what is typed. A form that sends anything by itself isn't the app's.
    "form-action 'none'",
    "frame-ancestors 'self'",
  ].join('; ')
}

/** Pages in which scripts of outside services run lie here. */
const guestFolder = '/hybrid/guests/'

export const isForGuests = (path: string) => path.startsWith(guestFolder)

/**
 * An outside service may run what it likes and reaches nothing: for the browser its page is of no site at all. Links
 * that it shows open beside the app, if the frame around it lets them.
 */
export const guestPolicy =
  "sandbox allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox; frame-ancestors 'self'"
