import { succeeded } from '@common/backend/endpoint'
import { type NewRedPacket, redPackets } from '@common/backend/redPackets'
import { wallets } from '@common/backend/wallets'
import { useBusy } from '@common/async/busy'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { formatDecimal, isNumeric } from '@common/numbers'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import type { Codes, SentChannel } from '@common/verification/channels'
import type { RedPacket } from '@common/records/packets'
import { availableIn, type SpotWallet } from '@common/records/wallets'
import { interpolate } from '@common/texts/interpolate'
import { routes } from '@common/routes'
import { computed, reactive, shallowRef } from 'vue'
import { checkPermission } from '../../verification/permission'
import { useLanguage } from '../../session/useLanguage'
import { useUserStore } from '../../session/userStore'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import { emptyWish, problemWith, type Purse, worthOf } from './newPacket'
import { wordsFor } from './problemText'

/** A red packet on its way out. What is confirmed with codes is exactly what was checked before. */
export function useSending() {
  const { t } = useLanguage()
  const purses = useAsyncData(async () => {
    const answer = await call(wallets.assets)
    return succeeded(answer)
      ? { ...answer, data: pursesIn(answer.data ?? []) }
      : { ...answer, data: undefined }
  }, memberId)
  usePageVisibility().onReturn(purses.renew)
  void useUserStore().getSetting() // asked for again when it is needed

  const wish = reactive({ ...emptyWish })
  const chosen = shallowRef('')
  const purse = computed(() => purses.data?.find(({ coin }) => coin === chosen.value) ?? purses.data?.[0])
  const problem = computed(() => problemWith(wish, purse.value))

  const { busy, run } = useBusy()
  /** Waits for the member's codes. */
  const checked = shallowRef<NewRedPacket>()
  const isWaiting = shallowRef(false)
  /** What has been sent last, for others to be told of. */
  const sent = shallowRef<RedPacket>()

  const check = () =>
    run(async () => {
      if (!(await checkPermission('redPacket'))) return
      if (problem.value) return toast(wordsFor(problem.value))
      if (!purse.value) return
      const { onlyInvite, password, ...rest } = wish
      checked.value = {
        ...rest,
        coin: purse.value.coin,
        openTypeText: t(`activity.openType${wish.openType}`),
        typeText: t(`activity.type${wish.type}`),
        password: wish.type === '3' ? password : undefined,
        onlyInvite: onlyInvite || undefined,
        onlyInviteCheck: false,
      }
      isWaiting.value = true
    })

  const send = ({ mail: emailCode, phone: phoneCode, google: googleCode }: Codes) =>
    run(async () => {
      const packet = checked.value
      if (!packet) return
      const amount = `${formatDecimal(packet.totalAmount)} ${packet.coin}`
      const endpoint = {
        ...redPackets.create,
        successText: interpolate(t('activity.packetSent'), { amount }),
      }
      const answer = await call(endpoint, { ...packet, emailCode, phoneCode, googleCode })
      const made = succeeded(answer) ? answer.data : undefined
      if (made) {
        sent.value = { ...made, password: packet.password }
        Object.assign(wish, emptyWish)
        chosen.value = ''
      } else if (answer.isUnknown || succeeded(answer)) {
        isWaiting.value = false
        return showUnknownOutcome(answer, routes.activities.redPacketRecords({ tab: 'send' }))
      } else showError(answer)
      // A slip in a code costs no new start.
      if (made || answer.code !== wrongCode) isWaiting.value = false
      void purses.renew()
    })

  return {
    purses,
    purse,
    choose: (coin: string) => void (chosen.value = coin),
    wish,
    worth: computed(() => worthOf(wish, purse.value)),
    problem,
    busy,
    check,
    checked,
    isWaiting,
    send,
    sendCode: (channel: SentChannel) => call(redPackets.sendCode, { sendType: channel === 'mail' ? 1 : 2 }),
    sent,
  }
}

const wrongCode = 501

/** Coins that are worth nothing to anybody stay at home. */
const pursesIn = (spot: readonly SpotWallet[]): Purse[] =>
  spot.flatMap((wallet) => {
    const { coinId, coin } = wallet
    const balance = String(availableIn(wallet))
    return Number(balance) > 0 && isNumeric(coin?.usdRate) && Number(coin.usdRate) > 0
      ? [{ coin: coinId, balance, rate: coin.usdRate, picture: coin.imgUrl }]
      : []
  })
