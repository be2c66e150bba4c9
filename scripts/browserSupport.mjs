// @ts-check
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path/posix'

/**
 * What the oldest supported browsers lack: iOS 16.4, Chrome 110 and Firefox 115 (see the README). Feature tests such as
 * `'moveBefore' in element` are allowed.
 *
 * @type {[pattern: RegExp, help: string][]}
 */
const missingFeatures = [
  [/\bURL\.canParse\b/, 'iOS 17: use `parseUrl` from @kit/url'],
  [/\bAbortSignal\.any\b/, 'iOS 17.4: see `firstAbort` in web/requests/storeFile.ts'],
  [/\bPromise\.(withResolvers|try)\b/, 'iOS 17.4'],
  [/\b(Object|Map)\.groupBy\b/, 'iOS 17.4'],
  [/\bArray\.fromAsync\b/, 'Chrome 121'],
  [/\bnavigator\.userActivation\b/, 'Firefox 120'],
  [/\.checkVisibility\(/, 'iOS 17.4'],
  [/\.(union|intersection|difference|is(Subset|Superset|Disjoint)\w+)\(/, 'Firefox 127'],
  [
    /\.(values|keys|entries)\(\)\.(map|filter|some|every|find|reduce|toArray)\(/,
    'Firefox 131: spread it first',
  ],
  [/['"]scrollend['"]/, 'iOS 26'],
  [/\bcrypto\.randomUUID\b/, 'missing over plain http: use `uuid` from @common/records/ids'],
  [
    /^(export )?(const [^=]+= )?await /,
    'WebKit provides such a module before it has run: use an async function',
  ],
]

/**
 * The same for styles. Styles that only refine the layout, such as `text-wrap`, are allowed.
 *
 * @type {[pattern: RegExp, help: string][]}
 */
const missingStyles = [
  [/:has\(/, 'Firefox 121: give the outer element a class'],
  [/\bcolor-mix\(/, 'Chrome 111'],
  [/\blight-dark\(/, 'iOS 17.5'],
  [/:\s*linear\(/, 'iOS 17.2'],
  [/\d(lh|rlh)\b/, 'Firefox 120'],
  [/\bsubgrid\b/, 'Chrome 117'],
  [/@(property|scope|starting-style)\b/, 'Firefox 128'],
]

const problems = ['kit', 'common', 'shell', 'web', 'panels'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => join(folder, name.replaceAll('\\', '/')))
    .filter((file) => /\.(ts|vue|css)$/.test(file) && !/(\.test|\/testing)\.ts$/.test(file))
    .flatMap((file) => problemsIn(file, readFileSync(file, 'utf8').split('\n'))),
)
if (problems.length) {
  console.error(`${problems.join('\n')}\n\nWhat older browsers lack is listed in ${import.meta.filename}.`)
  process.exitCode = 1
}

/** @param {string} line */
function isComment(line) {
  return /^\s*(\/?\*|\/\/)/.test(line)
}

/**
 * @param {string} file
 * @param {string[]} lines
 */
function problemsIn(file, lines) {
  const styles = file.endsWith('.css') ? 0 : lines.findIndex((line) => line.startsWith('<style'))
  return lines.flatMap((line, index) =>
    (styles >= 0 && index >= styles ? missingStyles : missingFeatures)
      .filter(([pattern]) => pattern.test(line) && !isComment(line))
      .map(([, help]) => `${file}:${index + 1} ${line.trim()}\n  ${help}`),
  )
}
