import { readdirSync } from 'node:fs'

/** Pages that a web view can load from the package, and those in which scripts of outside services run. */
const folders = ['hybrid/html', 'hybrid/guests']

/** Every page the build makes, the native half first. */
export const localPages = (): string[] => [
  'index.html',
  ...folders.flatMap((folder) =>
    readdirSync(folder)
      .filter((file) => file.endsWith('.html'))
      .map((file) => `${folder}/${file}`),
  ),
]
