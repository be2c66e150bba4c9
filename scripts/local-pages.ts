import { readdirSync } from 'node:fs'

/** Pages that a web view can load from the package, and those in which scripts of outside services run. */
const folders = ['hybrid/html', 'hybrid/guests']

/** Every page the build makes, the native half first. */
export function localPages(): Record<string, string> {
  const pages: Record<string, string> = { index: 'index.html' }
  for (const folder of folders)
    for (const file of readdirSync(folder))
      if (file.endsWith('.html')) pages[file.slice(0, -5)] = `${folder}/${file}`
  return pages
}
