import { wallets } from '@common/backend/wallets'
import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Channel, SentChannel } from '@common/verification/channels'
import { channelNames, twoCodes } from '@common/verification/wanted'
import { computed } from 'vue'
import { call } from '../../requests/exchange'
import { useUserStore } from '../../session/user'

/** How the phone remembers the second proof that its member likes best. */
const marks: Partial<Record<Channel, string>> = { phone: '2', google: '3' }

/** The codes that confirm a withdrawal, and where they can come from. */
export function useCodes() {
  const user = useUserStore()
  const liked = deviceStorage.likedProof.get()
  /** What the member likes best is offered first; otherwise it is his phone. */
  const rank = (channel: Channel) => (marks[channel] === liked ? 0 : channel === 'phone' ? 1 : 2)

  return {
    wanted: computed(() =>
      twoCodes(user.userSetting).map((channels) => channels.toSorted((a, b) => rank(a) - rank(b))),
    ),
    names: computed(() => channelNames(user.userSetting)),
    send: (channel: SentChannel) => call(wallets.withdrawCode, { type: channel === 'mail' ? 1 : 2 }),
    prefer(channel: Channel): void {
      const mark = marks[channel]
      if (mark) deviceStorage.likedProof.set(mark)
    },
  }
}
