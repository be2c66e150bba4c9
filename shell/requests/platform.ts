import { bus, phone } from '@kit'
import { clientOf } from './client'

/** The road to the platform back end. */
export const platformClient = clientOf({
  addressKey: 'tarv_lumo_api',
  tokenKey: 'tarv_lumo_token',

  headers(token) {
    const uuid = phone.storage.get('tarv_lumo_uuid')
    return { ...(uuid && { uuid }), ...(token && { 'x-auth-token': token, 'x-token': token }) }
  },

  heard(reply, isCurrent) {
    if (reply.code === 401 && isCurrent) bus.emit('tokenExpired')
  },
})

export const { call: callPlatform } = platformClient
