import { kept } from '@common/halves/kept'
import { uuid } from '@common/records/ids'
import { askApp, expose, leaveForApp } from '../../../page/bridge'

/** Names this phone to the exchange: what a guest finds in a red packet waits for him here. The app keeps the name. */
export const phoneId = (): Promise<string> =>
  new Promise((resolve) => {
    const stop = expose('getUidKey', (stored) => {
      stop()
      const id = stored || uuid()
      leaveForApp(kept.finder, id)
      resolve(id)
    })
    askApp(kept.finder, 'getUidKey')
  })
