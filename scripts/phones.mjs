// @ts-check
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path/posix'

/**
 * What the oldest phones lack on which the app runs: iOS 16.4, Chrome 110 and Firefox 115 (the README names them). An
 * element that is only looked for first, as in `'moveBefore' in element`, does no harm.
 *
 * @type {[pattern: RegExp, help: string][]}
 */
const missing = [
  [/\bURL\.canParse\b/, 'iOS 17: take `urlOf` of @kit/url'],
  [/\bAbortSignal\.any\b/, 'iOS 17.4: take `anyOf` of web/requests'],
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
  [/\bcrypto\.randomUUID\b/, 'missing over plain http: take `uuid` of @common/ids'],
  [
    /^(export )?(const [^=]+= )?await /,
    'WebKit hands over such a module before it has run: use an async function',
  ],
]

/**
 * The same for styles. What is only nicer where it is known, as `text-wrap`, does no harm.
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

const problems = ['kit', 'common', 'shell', 'web', 'panels'].flatMap((room) =>
  readdirSync(room, { recursive: true, encoding: 'utf8' })
    .map((name) => join(room, name.replaceAll('\\', '/')))
    .filter((file) => /\.(ts|vue|css)$/.test(file) && !/(\.test|\/testing)\.ts$/.test(file))
    .flatMap((file) => problemsIn(file, readFileSync(file, 'utf8').split('\n'))),
)
if (problems.length) {
  console.error(`${problems.join('\n')}\n\nWhat older phones lack stands in scripts/phones.mjs.`)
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
  return lines.flatMap((line, at) =>
    (styles >= 0 && at >= styles ? missingStyles : missing)
      .filter(([pattern]) => pattern.test(line) && !isComment(line))
      .map(([, help]) => `${file}:${at + 1} ${line.trim()}\n  ${help}`),
  )
}
