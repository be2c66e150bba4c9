import { uuid } from '@common/records/ids'
import { expose, post } from '../../../page/bridge'

/** Names this phone to the exchange: what a guest finds in a red packet waits for him here. The app keeps the name. */
export const phoneId = (): Promise<string> =>
  new Promise((resolve) => {
    const stop = expose('getUidKey', (stored) => {
      stop()
      const id = stored || uuid()
      post({ action: 'setStorage', key: 'RD_UID', content: id })
      resolve(id)
    })
    post({ action: 'getStorage', key: 'RD_UID', methodName: 'getUidKey' })
  })
