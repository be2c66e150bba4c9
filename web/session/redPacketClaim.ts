import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { saveInAppAndView } from '../page/bridge'
import { call } from '../requests/exchange'

/** Stores the key of an opened red packet until it is paid out. An empty key removes it. */
export const saveClaim = (key: string): void => saveInAppAndView(deviceStorage.openedPacketKey, key)

/** `deviceId` is the device that opened the packet. */
export async function payOutClaim(luckyMoneyKey: string, deviceId: string) {
  // The exchange pays once per key, so this is safe to repeat.
  const response = await call(redPackets.settle, { luckyMoneyKey, secret: deviceId })
  if (succeeded(response)) saveClaim('')
  return response
}
