// @ts-check
import { build, chromium, installPackages, make, stop } from './prepare.mjs'

installPackages()
build()
process.env.CHROMIUM = chromium()
const folder = 'node_modules/.bench'
if (!make(folder, 'bench/run.ts')) stop('The benches could not be built.')
await import(`../${folder}/bench/run.js`)
