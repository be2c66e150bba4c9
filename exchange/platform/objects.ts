import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { notThere } from '../frame/frame'
import type { Frame, PlainAnswer } from '../frame/frame'

/** The object store: the app's base configuration, and flags. Other areas put coins, banners and uploads into it. */
export function objectStore(context: Frame) {
  context.plain('/objects/', (path) => {
    if (path === '/objects/base.json') return { type: 'application/json', body: '{"defi":{}}' }
    const [, flag] = /^\/objects\/country\/([A-Z]{2})\.png$/.exec(path) ?? []
    return flag ? flagPicture(flag) : notThere
  })
}

/** Flags are asked for as pictures of another kind; browsers go by the type that they are told. */
function flagPicture(twoCode: string): PlainAnswer {
  try {
    const home = dirname(createRequire(import.meta.url).resolve('country-flag-icons/package.json'))
    const body = readFileSync(join(home, '3x2', `${twoCode}.svg`))
    return { type: 'image/svg+xml', body, lasting: true }
  } catch {
    return notThere
  }
}
