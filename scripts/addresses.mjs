// @ts-check
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path/posix'

/** A native page, a web screen in its host, and the route of a web screen. */
const written = /(['"`])\/pages\/|common\?page=|\bpath: '\/\w/

// Screens come by their addresses through `ways`, which knows what each of them wants to be told.
const problems = ['shell', 'web', 'common'].flatMap((room) =>
  readdirSync(room, { recursive: true, encoding: 'utf8' })
    .map((name) => join(room, name.replaceAll('\\', '/')))
    .filter(
      (file) =>
        /\.(ts|vue)$/.test(file) && !/\.test\.ts$|^common\/(ways|backend)\/|^shell\/pages\//.test(file),
    )
    .flatMap((file) => problemsIn(file, readFileSync(file, 'utf8'))),
)
if (problems.length) {
  console.error(
    `${problems.join('\n')}\n\nAddresses stand in common/ways, those of pop-ups in popups.ts, and their screens in shell/pages.`,
  )
  process.exitCode = 1
}

/**
 * @param {string} file
 * @param {string} text
 */
function problemsIn(file, text) {
  const describesPopups = /\bpopup[<(]/.test(text)
  const lines = describesPopups ? [] : text.split('\n')
  return lines.flatMap((line, at) =>
    written.test(line) ? [`${file}:${at + 1} writes an address: ${line.trim()}`] : [],
  )
}
