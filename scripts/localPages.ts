import { readdirSync } from 'node:fs'

/** The pages for web views, and those that run scripts of other services. */
const folders = ['hybrid/html', 'hybrid/guests']

/** Lists every page of the build, the shell first. */
export const listLocalPages = (): string[] => [
  'index.html',
  ...folders.flatMap((folder) =>
    readdirSync(folder)
      .filter((file) => file.endsWith('.html'))
      .map((file) => `${folder}/${file}`),
  ),
]
