import { type Envelope, succeeded } from '@common/backend/endpoint'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { call, memberId, onReconnect, toast } from '@common/runtime/runtime'
import { viewStorage } from '@common/runtime/viewStorage'
import type { CoinNetwork } from '@common/records/wallets'
import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useLanguage } from '../../session/useLanguage'
import { isOpen, networksOf } from '../networks/networks'
import { type MemberName, paymentOn } from './payment'

/**
 * The deposit address of a coin. It always belongs to the shown network: coins sent to an address of another network
 * are lost.
 */
export function useDepositAddress(unit: string, firstProtocol: string) {
  const { t } = useLanguage()
  const told = viewStorage.chosenCoin.take()
  const networks = useAsyncData(askForNetworks, memberId)
  const protocol = shallowRef(firstProtocol)
  const network = computed(() => networks.data?.find((each) => each.protocol === protocol.value))
  const isClosed = computed(() => network.value !== undefined && !isOpen(network.value, 'deposit'))

  const name = shallowRef<MemberName>()
  const isAsking = shallowRef(false)
  let turn = 0

  /** The previous page passes the networks, since the list of all coins is long. */
  async function askForNetworks(): Promise<Envelope<CoinNetwork[]>> {
    if (told?.unit === unit) return { code: 0, data: told.networks }
    const answer = await call(wallets.withdrawCoinList)
    return { ...answer, data: answer.data && networksOf(unit, answer.data) }
  }

  /** Reads or creates the member's address on the chosen network. A missing address is created. */
  async function ask(endpoint: typeof transfers.readAddress): Promise<void> {
    const asked = network.value?.protocol
    if (!asked) return toast(t('selectNetwork'))
    const mine = ++turn
    isAsking.value = true
    const answer = await call(endpoint, { protocol: asked })
    if (mine !== turn) return
    const value = succeeded(answer) ? answer.data?.address : undefined
    if (!value && endpoint === transfers.readAddress) return ask(transfers.createAddress)
    isAsking.value = false
    if (value) name.value = { protocol: asked, value: String(value) }
    else toast(t('getRechargeAddressFailed'))
  }

  function load(): void {
    turn++
    name.value = undefined
    isAsking.value = false
    if (networks.data && !isClosed.value) void ask(transfers.readAddress)
  }

  function choose(chosen: CoinNetwork): void {
    protocol.value = chosen.protocol
    load()
  }

  watch(() => networks.data, load)
  const loadMissing = () => void (name.value || isAsking.value || load())
  onScopeDispose(onReconnect(loadMissing))

  return {
    networks,
    network,
    isClosed,
    payment: computed(() => paymentOn(network.value, name.value)),
    isAsking,
    create: () => ask(transfers.createAddress),
    choose,
  }
}
