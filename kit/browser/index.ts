import type { Phone } from '../phone'
import { browserClipboard, browserHaptics, browserKeyboard, browserNetwork, openOutside } from './device'
import { relayedHttp } from './http'
import { browserMedia } from './media'
import { browserRuntime } from './runtime'
import { workerSockets } from './workerSockets'
import { browserStorage } from './storage'
import { browserSystem, type ScreenMeasures } from './system'

export type { ScreenMeasures } from './system'

interface BrowserPhoneOptions {
  appId: string
  version: string
  /** Storage keys whose values never lie on the device in the clear. */
  secrets: string[]
  /** Read whenever the app asks, so it may be an object that keeps up with the screen. */
  measures: ScreenMeasures
  /** Where the process that serves the app takes requests to its back ends. */
  relay?: string
}

/** A phone made of what a browser has. It is there at once unless sealed values wait on the device. */
export async function browserPhone(options: BrowserPhoneOptions): Promise<Phone> {
  const storage = await browserStorage(options.secrets)
  return {
    system: browserSystem(options.measures),
    runtime: browserRuntime(options.appId, options.version, storage),
    storage,
    http: relayedHttp(options.relay),
    sockets: workerSockets(),
    network: browserNetwork(),
    clipboard: browserClipboard,
    keyboard: browserKeyboard(),
    haptics: browserHaptics,
    media: browserMedia,
    openOutside,
  }
}
