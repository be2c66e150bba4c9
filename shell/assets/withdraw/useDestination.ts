/*
 * Holds where a withdrawal goes: address, memo and network. An address can be typed, scanned or
 * picked up from the device when the page is shown; the last two go through setDestination(),
 * which sets the memo as well. A memo that came with an address is remembered, so that a change of
 * address removes it but leaves a typed one alone.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { parseDestination, type Destination } from '@common/money/destination'
import type { CoinNetwork, DecimalValue } from '@common/records/wallets'
import { routes } from '@common/routes'
import { pages, phone, toast, usePage } from '@kit'
import { computed, reactive, shallowRef, watch } from 'vue'
import { useTexts } from '../../session/i18n'
import { openPopup } from '../../views/openPopup'
import { scanText } from '../../views/scanText'
import { assetPopups } from '../popups'

export function useDestination(coinCode: string, networks: () => readonly CoinNetwork[]) {
  const t = useTexts()

  const entered = reactive({ address: '', memo: '' })
  // The memo that came with the address, or empty. Once the member edits the field, the two differ
  // and the watcher keeps its hands off.
  let addressMemo = ''
  const setAddressMemo = (memo: string) => void (entered.memo = addressMemo = memo)
  // Has to run within the assignment of the address. Any later, it would find the new memo from
  // setDestination() and delete that.
  watch(
    () => entered.address,
    () => addressMemo && entered.memo === addressMemo && setAddressMemo(''),
    { flush: 'sync' },
  )
  function setDestination({ address, memo = '' }: Destination): void {
    entered.address = address
    setAddressMemo(memo)
  }

  /** Ignored if the coin doesn't have this network. */
  const chosenProtocol = shallowRef('')
  // A chosen network stays chosen even if it is closed for withdrawals; only the fallback looks
  // for an open one.
  const network = computed(
    () =>
      networks().find(({ protocol }) => protocol === chosenProtocol.value) ??
      networks().find(({ isWithdraw }) => isWithdraw === 'IS_TRUE'),
  )

  // The address book of the web app stores its choice on the device.
  usePage().onShow(() => {
    const [address, protocol] = [deviceStorage.chosenAddress.take(), deviceStorage.chosenNetwork.take()]
    if (address) setDestination(parseDestination(address))
    // An empty list may just not be loaded yet, so the stored protocol is accepted then.
    const isAvailable = !networks().length || networks().some((candidate) => candidate.protocol === protocol)
    if (protocol && isAvailable) chosenProtocol.value = protocol
  })

  async function scan(): Promise<void> {
    if (!(await phone.media.askForCamera())) return toast(t.value.xiangjiquanxian, { place: 'middle' })
    const code = await scanText()
    if (code) setDestination(parseDestination(code))
  }

  async function chooseNetwork(coinRate?: DecimalValue): Promise<void> {
    const { protocol } = network.value ?? {}
    const chosen = await openPopup(assetPopups.network, {
      list: networks(),
      protocol,
      unit: coinCode,
      unitRate: coinRate,
    })
    // Without an answer from the popup the earlier choice stays.
    chosenProtocol.value = chosen ?? chosenProtocol.value
  }

  return {
    entered,
    network,
    takeMemo: setAddressMemo,
    scan,
    chooseNetwork,
    openBook: () => pages.open(routes.money.addressBook({ coin: coinCode })),
  }
}
