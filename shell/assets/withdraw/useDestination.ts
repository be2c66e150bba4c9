import { deviceStorage } from '@common/runtime/deviceStorage'
import { parseDestination, type Destination } from '@common/money/destination'
import type { CoinNetwork, DecimalValue } from '@common/records/wallets'
import { routes } from '@common/routes'
import { pages, phone, toast, usePage } from '@kit'
import { computed, reactive, shallowRef, watch } from 'vue'
import { useTexts } from '../../session/i18n'
import { openPopup } from '../../views/openPopup'
import { scannedText } from '../../views/scanned'
import { assetPopups } from '../popups'

/** Where a coin goes: typed, scanned, or chosen in the member's address book; and on which of its networks. */
export function useDestination(unit: string, networks: () => readonly CoinNetwork[]) {
  const t = useTexts()

  const entered = reactive({ address: '', memo: '' })
  /** Came along with the address, and belongs to no other. */
  let itsMemo = ''
  const takeMemo = (memo: string) => void (entered.memo = itsMemo = memo)
  watch(
    () => entered.address,
    () => itsMemo && entered.memo === itsMemo && takeMemo(''),
    { flush: 'sync' },
  )
  function goTo({ address, memo = '' }: Destination): void {
    entered.address = address
    takeMemo(memo)
  }

  /** The network that the member wants. It counts only where the coin has it. */
  const wanted = shallowRef('')
  const network = computed(
    () =>
      networks().find(({ protocol }) => protocol === wanted.value) ??
      networks().find(({ isWithdraw }) => isWithdraw === 'IS_TRUE'),
  )

  /** The address book of the web half leaves here what was chosen in it. */
  usePage().onShow(() => {
    const [address, protocol] = [deviceStorage.chosenAddress.take(), deviceStorage.chosenNetwork.take()]
    if (address) goTo(parseDestination(address))
    const fits = !networks().length || networks().some((each) => each.protocol === protocol)
    if (protocol && fits) wanted.value = protocol
  })

  async function scan(): Promise<void> {
    if (!(await phone.media.askForCamera())) return toast(t.value.xiangjiquanxian, { place: 'middle' })
    const code = await scannedText()
    if (code) goTo(parseDestination(code))
  }

  /** `unitRate` is what the coin is worth in US dollars. */
  async function chooseNetwork(unitRate?: DecimalValue): Promise<void> {
    const { protocol } = network.value ?? {}
    const chosen = await openPopup(assetPopups.network, { list: networks(), protocol, unit, unitRate })
    wanted.value = chosen ?? wanted.value
  }

  return {
    entered,
    network,
    takeMemo,
    scan,
    chooseNetwork,
    openBook: () => pages.open(routes.money.addressBook({ coin: unit })),
    forget: () => goTo({ address: '' }),
  }
}
