// @ts-check
import { build, chromium, installPackages, buildEntries, stop } from './prepare.mjs'

installPackages()
build()
process.env.CHROMIUM = chromium()
const buildFolder = 'node_modules/.bench'
if (!buildEntries(buildFolder, 'bench/run.ts')) stop('The benches could not be built.')
// Importing the built file runs it in this process, where it can read `CHROMIUM` set above.
await import(`../${buildFolder}/bench/run.js`)
