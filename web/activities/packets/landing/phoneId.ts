import { deviceStorage } from '@common/runtime/deviceStorage'
import { uuid } from '@common/records/ids'
import { readFromApp, expose, saveInApp } from '../../../page/bridge'

/** Names this phone to the exchange: what a guest finds in a red packet waits for him here. The app keeps the name. */
export const phoneId = (): Promise<string> =>
  new Promise((resolve) => {
    const stop = expose('getUidKey', (stored) => {
      stop()
      const id = stored || uuid()
      saveInApp(deviceStorage.finder, id)
      resolve(id)
    })
    readFromApp(deviceStorage.finder, 'getUidKey')
  })
