// @ts-check
import { build, installPackages } from './prepare.mjs'

installPackages()
build()
// @ts-ignore: it is there once the app is built
if (!process.argv.includes('--build-only')) await import('../dist/server/main.js')
