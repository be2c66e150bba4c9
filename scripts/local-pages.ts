import { existsSync, readdirSync } from 'node:fs'

/** Every page the build makes: the native half, and each page that a web view can load from the package. */
export function localPages(): Record<string, string> {
  const pages: Record<string, string> = { index: 'index.html' }
  if (existsSync('hybrid/html'))
    for (const file of readdirSync('hybrid/html'))
      if (file.endsWith('.html')) pages[file.slice(0, -5)] = `hybrid/html/${file}`
  return pages
}
