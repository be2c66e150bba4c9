// @ts-check
import { build, installPackages } from './prepare.mjs'

installPackages()
build()
// @ts-ignore: this file exists once the app is built
if (!process.argv.includes('--build-only')) await import('../dist/server/main.js')
