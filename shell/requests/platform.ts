/*
 * Calls the platform with the shared options, its own address and token, and no signer. The token
 * goes out under two header names, and only code 401 in the current session emits `tokenExpired`;
 * stored session values are left alone.
 */
import { createClient } from '@common/backend/client'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus } from '@kit'
import { sharedClientOptions, originHeaders } from './clientOptions'

export const callPlatform = createClient({
  ...sharedClientOptions(deviceStorage.platform, deviceStorage.platformToken),

  headers(token) {
    const uuid = deviceStorage.platformPhoneId.get()
    return {
      ...originHeaders(),
      ...(uuid && { uuid }),
      ...(token && { 'x-auth-token': token, 'x-token': token }),
    }
  },

  onResponse(reply, _, isCurrent) {
    if (reply.code === 401 && isCurrent) bus.emit('tokenExpired')
  },
})
