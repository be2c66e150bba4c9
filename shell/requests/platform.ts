import { clientOf } from '@common/backend/client'
import { kept } from '@common/halves/kept'
import { bus } from '@kit'
import { native, origin } from './native'

/** Asks the platform back end. */
export const callPlatform = clientOf({
  ...native(kept.platform, kept.platformToken),

  headers(token) {
    const uuid = kept.platformPhoneId.get()
    return { ...origin(), ...(uuid && { uuid }), ...(token && { 'x-auth-token': token, 'x-token': token }) }
  },

  heard(reply, _, isCurrent) {
    if (reply.code === 401 && isCurrent) bus.emit('tokenExpired')
  },
})
