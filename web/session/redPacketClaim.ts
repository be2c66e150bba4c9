import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { saveInAppAndView } from '../page/bridge'
import { call } from '../requests/exchange'

/** Phone and app remember what was found in a red packet until it is paid out; an empty key forgets it. */
export const saveClaim = (key: string): void => saveInAppAndView(deviceStorage.foundShare, key)

/** Has the share paid out to the member who is logged in now. `phone` is the one that it was opened on. */
export async function payOutClaim(luckyMoneyKey: string, phone: string) {
  // However often it is asked, the exchange pays once: a lost answer doesn't cost the member his money.
  const answer = await call(redPackets.settle, { luckyMoneyKey, secret: phone })
  if (succeeded(answer)) saveClaim('')
  return answer
}
