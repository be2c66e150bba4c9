// @ts-check
import { build, installPackages } from './prepare.mjs'

installPackages()
build()
// @ts-ignore: it is there once the app is built
await import('../dist/server/main.js')
