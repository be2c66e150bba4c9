import type { Phone } from '../phone'
import { browserClipboard, browserHaptics, browserKeyboard, browserNetwork, openOutside } from './device'
import { relayedHttp } from './http'
import { browserMedia } from './media'
import { browserRuntime } from './runtime'
import { workerSockets } from './workerSockets'
import { browserStorage } from './storage'
import { browserSystem, type ScreenMeasures } from './system'

interface BrowserPhoneOptions {
  appId: string
  version: string
  /** Storage keys whose values are stored encrypted. */
  secrets: string[]
  /** Read at each access, so the values may change. */
  measures: ScreenMeasures
  /** The address at which the app's server takes requests to the back ends. */
  relay?: string
}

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
