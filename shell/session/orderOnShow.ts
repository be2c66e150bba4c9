import { phone } from '@kit'

/** Here the web half notes which order between members, or which chat about one, somebody has before him. */
const key = 'c2c_page'

/** Nobody is told of what he sees. */
export const isOnShow = (kind: 'order' | 'chat', orderNo: string | number): boolean =>
  phone.storage.get(key) === `${kind}_${orderNo}`

/** For each page that comes in front. */
export const forgetOrderOnShow = (): void => phone.storage.remove(key)
