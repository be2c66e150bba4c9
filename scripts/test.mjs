// @ts-check
import { readFileSync, rmSync } from 'node:fs'
import { installPackages, run } from './prepare.mjs'

/** `npm test` runs everything, `npm test -- WORD` only the tests whose file names hold the word. */
const filter = process.argv.slice(2)

installPackages()

/** @type {Record<string, boolean>} */
const steps = {}
if (!filter.length) {
  steps['types and rules'] = run(['npm', 'run', '--silent', 'check'])
  steps.format = run(['npx', 'prettier', '--check', '--log-level', 'warn', '.'])
}

const report = `node_modules/.tests-${process.pid}.json`
steps.tests = run([
  process.execPath,
  'node_modules/vitest/vitest.mjs',
  'run',
  '--reporter=default',
  '--reporter=json',
  `--outputFile.json=${report}`,
  ...filter,
])

const failedSteps = Object.keys(steps).filter((name) => !steps[name])
if (failedSteps.length) console.log(`Failed: ${failedSteps.join(', ')}.`)
const { passed, failed } = readReport()
console.log(`${passed} passed, ${failed} failed`)
process.exitCode = failedSteps.length || failed || !passed ? 1 : 0

function readReport() {
  try {
    const { numPassedTests, numFailedTests, testResults } = JSON.parse(readFileSync(report, 'utf8'))
    /** @type {{ status: string; assertionResults: { status: string }[] }[]} */
    const files = testResults
    // A file that fails before its first test has no failed test to count.
    const brokenFiles = files.filter(
      ({ status, assertionResults }) =>
        status === 'failed' && !assertionResults.some((test) => test.status === 'failed'),
    )
    return { passed: numPassedTests, failed: numFailedTests + brokenFiles.length }
  } catch {
    return { passed: 0, failed: 0 }
  } finally {
    rmSync(report, { force: true })
  }
}
