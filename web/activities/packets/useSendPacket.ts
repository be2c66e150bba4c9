/*
 * Runs the form for a new red packet, from choosing a coin to the packet that was sent. `check`
 * tests the permission and the draft, then stores a copy in `packetToConfirm`; `send` submits that
 * copy with the verification codes, so later edits of the form have no effect on it. `check`
 * therefore has to succeed before `send` does anything. Both go through the same `run`, which also
 * drives `busy`.
 */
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
import { emptyDraft, problemWith, type PacketCoin, packetValue } from './newPacket'
import { problemText } from './problemText'

/** Sends exactly what was shown for confirmation. */
export function useSendPacket() {
  const { t } = useLanguage()
  // Turns wallets into coins for the form; a failed response keeps its other fields but carries no
  // data.
  const coins = useAsyncData(async () => {
    const response = await call(wallets.assets)
    return succeeded(response)
      ? { ...response, data: sendableCoins(response.data ?? []) }
      : { ...response, data: undefined }
  }, memberId)
  usePageVisibility().onReturn(coins.refresh)
  void useUserStore().getSetting() // preloads what `checkPermission` needs

  const draft = reactive({ ...emptyDraft })
  const selectedCoin = shallowRef('')
  // Falls back to the first coin when none is chosen, or when a refresh has dropped the chosen one
  // because its balance is used up.
  const coin = computed(() => coins.data?.find(({ unit }) => unit === selectedCoin.value) ?? coins.data?.[0])
  const problem = computed(() => problemWith(draft, coin.value))

  const { busy, run } = useBusy()
  const packetToConfirm = shallowRef<NewRedPacket>()
  const isConfirming = shallowRef(false)
  const sent = shallowRef<RedPacket>()

  const check = () =>
    run(async () => {
      if (!(await checkPermission('redPacket'))) return
      if (problem.value) return toast(problemText(problem.value))
      // `problemWith` has already reported a missing coin; this line narrows the type for the code
      // below.
      if (!coin.value) return
      const { onlyInvite, password, ...fields } = draft
      // A code typed before the type was switched away from '3' isn't sent along, and an unset
      // `onlyInvite` is left undefined instead of false.
      packetToConfirm.value = {
        ...fields,
        coin: coin.value.unit,
        openTypeText: t(`activity.openType${draft.openType}`),
        typeText: t(`activity.type${draft.type}`),
        password: draft.type === '3' ? password : undefined,
        onlyInvite: onlyInvite || undefined,
        onlyInviteCheck: false,
      }
      isConfirming.value = true
    })

  const send = ({ mail: emailCode, phone: phoneCode, google: googleCode }: Codes) =>
    run(async () => {
      const packet = packetToConfirm.value
      if (!packet) return
      const amount = `${formatDecimal(packet.totalAmount)} ${packet.coin}`
      const endpoint = {
        ...redPackets.create,
        successText: interpolate(t('activity.packetSent'), { amount }),
      }
      const response = await call(endpoint, { ...packet, emailCode, phoneCode, googleCode })
      // A success without data isn't taken as a sent packet: it goes the way of an unknown outcome
      // below.
      const newPacket = succeeded(response) ? response.data : undefined
      if (newPacket) {
        // The code comes from the confirmed packet, so that `linkTo` can put it into the link for
        // `sent`.
        sent.value = { ...newPacket, password: packet.password }
        // Assigning into the reactive object keeps the references that the form holds; replacing
        // it would cut them off.
        Object.assign(draft, emptyDraft)
        selectedCoin.value = ''
      } else if (response.isUnknown || succeeded(response)) {
        isConfirming.value = false
        return showUnknownOutcome(response, routes.activities.redPacketRecords({ tab: 'send' }))
      } else showError(response)
      // The user can correct a wrong code.
      if (newPacket || response.code !== wrongCodeError) isConfirming.value = false
      // The balance may have changed, whether the packet was sent or refused.
      void coins.refresh()
    })

  return {
    coins,
    coin,
    choose: (unit: string) => void (selectedCoin.value = unit),
    draft,
    value: computed(() => packetValue(draft, coin.value)),
    problem,
    busy,
    check,
    packetToConfirm,
    isConfirming,
    send,
    sendCode: (channel: SentChannel) => call(redPackets.sendCode, { sendType: channel === 'mail' ? 1 : 2 }),
    sent,
  }
}

/**
 * The refusal that leaves the confirmation open; other outcomes close it.
 */
const wrongCodeError = 501

/** Omits coins without a price, as a packet has a minimum value. */
const sendableCoins = (spotWallets: readonly SpotWallet[]): PacketCoin[] =>
  spotWallets.flatMap((wallet) => {
    // `flatMap` filters and converts in one pass: a wallet gives either one coin or an empty list,
    // which disappears.
    const { coinId, coin: details } = wallet
    const balance = String(availableIn(wallet))
    // With a rate of 0 any amount would be worth 0 USDT and could never reach the minimum.
    return Number(balance) > 0 && isNumeric(details?.usdRate) && Number(details.usdRate) > 0
      ? [{ unit: coinId, balance, rate: details.usdRate, picture: details.imgUrl }]
      : []
  })
