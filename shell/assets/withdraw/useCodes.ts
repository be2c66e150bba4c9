/*
 * Sorts the channels for verifying a withdrawal by the preference kept on the device, and requests
 * the codes that have to be sent.
 */
import { wallets } from '@common/backend/wallets'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { type Channel, channelNames, type SentChannel, twoCodes } from '@common/verification/channels'
import { computed } from 'vue'
import { call } from '../../requests/exchange'
import { useUserStore } from '../../session/user'

/** How the device stores the member's preferred second channel. */
const storedValues: Partial<Record<Channel, string>> = { phone: '2', google: '3' }

export function useCodes() {
  const user = useUserStore()
  // Read once per call of useCodes(), so a preference stored by prefer() doesn't reorder the
  // channels already in use.
  const preferred = deviceStorage.preferredChannel.get()
  // With '3' stored, google gets 0, phone 1 and mail 2, so google leads its group.
  const rank = (channel: Channel) => (storedValues[channel] === preferred ? 0 : channel === 'phone' ? 1 : 2)

  return {
    required: computed(() =>
      twoCodes(user.userSetting).map((channels) => channels.toSorted((a, b) => rank(a) - rank(b))),
    ),
    names: computed(() => channelNames(user.userSetting)),
    send: (channel: SentChannel) => call(wallets.withdrawCode, { type: channel === 'mail' ? 1 : 2 }),
    prefer(channel: Channel): void {
      // A channel without a stored value leaves the earlier preference in place.
      const value = storedValues[channel]
      if (value) deviceStorage.preferredChannel.set(value)
    },
  }
}
