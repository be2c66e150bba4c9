import { createHash } from 'node:crypto'

/**
 * Allows only the app's own files and the inline scripts of the build, by their hash. Markup of a back end can't run scripts,
 * even if it passes the sanitizer.
 */
export function createPolicy(page: string): string {
  const scripts = Array.from(page.matchAll(/<script>(.*?)<\/script>/gs), ([, script = '']) => script)
  const scriptHashes = scripts.map(
    (script) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
  )
  return [
    // For the QR code reader, which is WebAssembly.
    ['script-src', "'self'", "'wasm-unsafe-eval'", ...scriptHashes].join(' '),
    // Error reporting compresses its recordings in a worker from a blob.
    "worker-src 'self' blob:",
    "object-src 'none'",
    "base-uri 'none'",
    // The app sends input only by scripts.
    "form-action 'none'",
    "frame-ancestors 'self'",
  ].join('; ')
}

/** Contains the pages that run scripts of outside services. */
const sandboxFolder = '/hybrid/guests/'

export const isSandboxed = (path: string) => path.startsWith(sandboxFolder)

/** Gives the page an origin of its own, so that its scripts reach nothing of the app. Links may open in a new tab. */
export const sandboxPolicy =
  "sandbox allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox; frame-ancestors 'self'"
