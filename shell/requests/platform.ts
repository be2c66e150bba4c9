import { kept } from '@common/halves/kept'
import { bus } from '@kit'
import { clientOf } from './client'

/** The road to the platform back end. */
export const platformClient = clientOf({
  address: kept.platform,
  token: kept.platformToken,

  headers(token) {
    const uuid = kept.platformPhoneId.get()
    return { ...(uuid && { uuid }), ...(token && { 'x-auth-token': token, 'x-token': token }) }
  },

  heard(reply, isCurrent) {
    if (reply.code === 401 && isCurrent) bus.emit('tokenExpired')
  },
})

export const { call: callPlatform } = platformClient
