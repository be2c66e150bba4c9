// @ts-check
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path/posix'

/** The address of a native page, of a web screen in its host, and the route of a web screen. */
const addressPattern = /(['"`])\/pages\/|common\?page=|\bpath: '\/\w/

// Routes check the parameters of each address. An address written out in a screen would escape that.
const problems = ['shell', 'web', 'common'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => join(folder, name.replaceAll('\\', '/')))
    .filter(
      (file) =>
        /\.(ts|vue)$/.test(file) && !/\.test\.ts$|^common\/(routes|backend)\/|^shell\/pages\//.test(file),
    )
    .flatMap((file) => problemsIn(file, readFileSync(file, 'utf8'))),
)
if (problems.length) {
  console.error(
    `${problems.join('\n')}\n\nOnly common/routes, popups.ts and shell/pages may contain addresses.`,
  )
  process.exitCode = 1
}

/**
 * @param {string} file
 * @param {string} text
 */
function problemsIn(file, text) {
  const definesPopups = /\bpopup[<(]/.test(text)
  const lines = definesPopups ? [] : text.split('\n')
  return lines.flatMap((line, index) =>
    addressPattern.test(line) ? [`${file}:${index + 1} writes an address: ${line.trim()}`] : [],
  )
}
