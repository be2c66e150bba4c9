import { deviceStorage } from '@common/runtime/deviceStorage'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import type { PacketShare, PacketKind } from '@common/records/packets'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { saveInAppAndView } from '../../../page/bridge'
import { showAssets } from '../../../page/tabs'
import { saveClaim, payOutClaim } from '../../../session/redPacketClaim'
import { useLanguage } from '../../../session/useLanguage'
import { keepSentCode } from '../sentCode'
import { phoneId } from './phoneId'

/** The exchange's answer for a packet that opens with a code. */
const codeNeeded = 1002

export interface SharedPacket {
  type: PacketKind
  username?: string
  /** Of the link that has led here. */
  code?: string
  /** What was in it, once it is open. */
  found?: PacketShare & { luckyMoneyKey: string }
}

/** It wasn't opened on this phone yet, it is open, or it wants a code. */
type View = 'closed' | 'open' | 'coded'

const isMember = () => memberId() !== undefined

/** A red packet that was shared. A finder who follows its link opens it here, with or without an account. */
export function useSharedPacket(luckyMoneyNo: string, code: string) {
  const { t } = useLanguage()
  const phone = phoneId()
  const packet = shallowRef<SharedPacket>()
  const view = shallowRef<View>('closed')
  const isShown = shallowRef(false)
  /** Why there is nothing in it for the finder. */
  const refusal = shallowRef('')
  /** It is paid out: the app needn't look again. */
  let isSettled = false
  /** Its finder is logging in, and goes on with it afterwards. */
  let isLeftForLogin = false

  const ask = (secret: string) => call(redPackets.shared, { luckyMoneyNo, secret, isLogin: isMember() })

  function refuse({ msg }: Envelope): void {
    isShown.value = false
    refusal.value = msg || t('czsb')
  }
  function show(shown: SharedPacket): void {
    packet.value = { ...packet.value, ...shown }
    isShown.value = true
  }

  // A phone that isn't named yet sees the packet as it is for everybody: what was opened here before can be opened again.
  // The last share may have been found here, too.
  useAsyncData(async () => {
    const seen = await ask('')
    const isRefused = !seen.isLost && !succeeded(seen) && seen.code !== codeNeeded
    const answer = isRefused ? await ask(await phone) : seen
    if (answer.isLost) return false
    if (answer.code === codeNeeded) {
      view.value = 'coded'
      show({ type: 3, code })
    } else if (succeeded(answer) && answer.data) show(answer.data)
    else refuse(answer)
    return true
  })
  usePageVisibility().onReturn(async () => {
    if (isLeftForLogin && !isMember()) saveInAppAndView(deviceStorage.foundKind, '')
    if (isSettled || !packet.value || !(isShown.value || isLeftForLogin)) return
    const answer = await ask(await phone)
    if (answer.isLost) return
    isLeftForLogin = false
    if (succeeded(answer) && answer.data) show(answer.data)
    else refuse(answer)
  })

  const { busy, run } = useBusy()
  const open = () =>
    run(async () => {
      const shared = { luckyMoneyNo, secret: await phone, isLogin: isMember() }
      // A phone finds one share, however often it looks: a lost answer can be fetched.
      const answer = await call(redPackets.openShared, shared)
      if (!succeeded(answer) || !answer.data) return showError(answer)
      const found = answer.data
      saveClaim(found.luckyMoneyKey)
      if (isMember()) {
        const paid = await pay(found.luckyMoneyKey)
        // What got no answer is asked for again on the way to the assets.
        if (!succeeded(paid) && !paid.isLost) return showError(paid)
      }
      if (!packet.value) return
      packet.value = { ...packet.value, found }
      view.value = packet.value.type === 3 ? 'coded' : 'open'
    })

  async function pay(key: string) {
    const answer = await payOutClaim(key, await phone)
    isSettled = succeeded(answer)
    return answer
  }

  const goToAssets = () =>
    run(async () => {
      const answer = isSettled ? undefined : await pay(packet.value?.found?.luckyMoneyKey ?? '')
      if (answer && !succeeded(answer)) showError(answer)
      // Without a line he can try again. What is refused may have been paid out before: his assets tell that.
      if (answer?.isLost) return undefined
      showAssets('cash')
      return untilPageCloses
    })

  function logIn(): void {
    isShown.value = false
    isLeftForLogin = true
    // It then leads to where codes are entered.
    if (view.value === 'coded') saveInAppAndView(deviceStorage.foundKind, '3')
    if (code) keepSentCode(code)
    pages.open(routes.auth.login())
  }
  function enterCode(): void {
    keepSentCode(code)
    pages.replace(routes.activities.redPackets({ tab: 'receive' }))
  }

  return {
    packet,
    view,
    isShown,
    refusal,
    busy,
    open,
    goToAssets,
    logIn,
    enterCode,
    close: () => void (isShown.value = false),
    closeRefusal: () => void (refusal.value = ''),
  }
}
