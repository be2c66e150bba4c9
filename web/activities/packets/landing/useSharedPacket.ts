import { deviceStorage } from '@common/runtime/deviceStorage'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { uuid } from '@common/records/ids'
import type { PacketShare, PacketKind } from '@common/records/packets'
import { viewStorage } from '@common/runtime/viewStorage'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { expose, readFromApp, saveInApp, saveInAppAndView } from '../../../page/bridge'
import { showAssets } from '../../../page/tabs'
import { saveClaim, payOutClaim } from '../../../session/redPacketClaim'
import { useLanguage } from '../../../session/useLanguage'

const codeRequiredError = 1002

export interface SharedPacket {
  type: PacketKind
  username?: string
  code?: string
  share?: PacketShare & { luckyMoneyKey: string }
}

type PacketView = 'closed' | 'open' | 'coded'

/** Returns the ID under which the exchange keeps a guest's share for this phone. The app stores it. */
const getPhoneId = (): Promise<string> =>
  new Promise((resolve) => {
    const stop = expose('getUidKey', (stored) => {
      stop()
      const id = stored || uuid()
      saveInApp(deviceStorage.openedPacketPhone, id)
      resolve(id)
    })
    readFromApp(deviceStorage.openedPacketPhone, 'getUidKey')
  })

const isMember = () => memberId() !== undefined

export function useSharedPacket(luckyMoneyNo: string, code: string) {
  const { t } = useLanguage()
  const phoneId = getPhoneId()
  const packet = shallowRef<SharedPacket>()
  const view = shallowRef<PacketView>('closed')
  const isShown = shallowRef(false)
  const refusal = shallowRef('')
  let isPaidOut = false
  let isLoggingIn = false

  const fetchPacket = (secret: string) =>
    call(redPackets.shared, { luckyMoneyNo, secret, isLogin: isMember() })

  function showRefusal({ msg }: Envelope): void {
    isShown.value = false
    refusal.value = msg || t('czsb')
  }
  function show(shown: SharedPacket): void {
    packet.value = { ...packet.value, ...shown }
    isShown.value = true
  }

  // The first request omits the phone ID, so that a packet that was opened on this phone can be opened again.
  // After a refusal the ID is sent: this phone may have received the last share.
  useAsyncData(async () => {
    const publicResponse = await fetchPacket('')
    const isRefused =
      !publicResponse.isLost && !succeeded(publicResponse) && publicResponse.code !== codeRequiredError
    const response = isRefused ? await fetchPacket(await phoneId) : publicResponse
    if (response.isLost) return false
    if (response.code === codeRequiredError) {
      view.value = 'coded'
      show({ type: 3, code })
    } else if (succeeded(response) && response.data) show(response.data)
    else showRefusal(response)
    return true
  })
  usePageVisibility().onReturn(async () => {
    if (isLoggingIn && !isMember()) saveInAppAndView(deviceStorage.openedPacketType, '')
    if (isPaidOut || !packet.value || !(isShown.value || isLoggingIn)) return
    const response = await fetchPacket(await phoneId)
    if (response.isLost) return
    isLoggingIn = false
    if (succeeded(response) && response.data) show(response.data)
    else showRefusal(response)
  })

  const { busy, run } = useBusy()
  const open = () =>
    run(async () => {
      const shared = { luckyMoneyNo, secret: await phoneId, isLogin: isMember() }
      // Safe to repeat after a lost response: each phone gets one share.
      const response = await call(redPackets.openShared, shared)
      if (!succeeded(response) || !response.data) return showError(response)
      const share = response.data
      saveClaim(share.luckyMoneyKey)
      if (isMember()) {
        const payment = await payOut(share.luckyMoneyKey)
        // After a lost response, the payment is requested again by `openAssets`.
        if (!succeeded(payment) && !payment.isLost) return showError(payment)
      }
      if (!packet.value) return
      packet.value = { ...packet.value, share }
      view.value = packet.value.type === 3 ? 'coded' : 'open'
    })

  async function payOut(key: string) {
    const response = await payOutClaim(key, await phoneId)
    isPaidOut = succeeded(response)
    return response
  }

  const openAssets = () =>
    run(async () => {
      const response = isPaidOut ? undefined : await payOut(packet.value?.share?.luckyMoneyKey ?? '')
      if (response && !succeeded(response)) showError(response)
      // After a lost response the user can retry. A refused share may have been paid out before, which the assets show.
      if (response?.isLost) return undefined
      showAssets('cash')
      return untilPageCloses
    })

  function logIn(): void {
    isShown.value = false
    isLoggingIn = true
    // After the login, the app opens the page for codes.
    if (view.value === 'coded') saveInAppAndView(deviceStorage.openedPacketType, '3')
    if (code) viewStorage.openedPacketCode.set(code)
    pages.open(routes.auth.login())
  }
  function enterCode(): void {
    viewStorage.openedPacketCode.set(code)
    pages.replace(routes.activities.redPackets({ tab: 'receive' }))
  }

  return {
    packet,
    view,
    isShown,
    refusal,
    busy,
    open,
    openAssets,
    logIn,
    enterCode,
    close: () => void (isShown.value = false),
    closeRefusal: () => void (refusal.value = ''),
  }
}
