/*
 * Drives a form that adds a withdrawal address for one coin, or edits the saved one with the given
 * id. The loaded networks and entry fill the fields once; after that the fields belong to the
 * member. An address is saved only after the backend has accepted it on the chosen network. That
 * verdict is stored with the pair it belongs to, so an edit of either field voids it.
 */
import { call, toast } from '@common/runtime/runtime'
import { pages } from '@kit/page'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { addressBook } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { untilPageCloses, useBusy } from '@common/async/busy'
import type { CoinNetwork, SavedAddress } from '@common/records/wallets'
import { computed, reactive, shallowRef, watch } from 'vue'
import { showError, showOutcome } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { sleep } from '@common/time/delays'
import { useLanguage } from '../../session/useLanguage'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import { isOpen, networksOf } from '../networks/networks'

interface FormContext {
  networks: readonly CoinNetwork[]
  entry?: SavedAddress
}

interface CheckedAddress {
  protocol: string
  address: string
  isValid: boolean
}

export function useAddressForm(coin: string, id?: string) {
  const { t } = useLanguage()
  const context = useAsyncData(() => fetchContext(coin, id))

  const entered = reactive({ protocol: '', address: '', tag: '' })
  watch(
    () => context.data,
    (loaded) => {
      const { protocol, address, tag } = loaded?.entry ?? {}
      // Preselects the first network open for withdrawals, but a saved entry keeps its own, even
      // one that has closed.
      const first = loaded?.networks.find((network) => isOpen(network, 'withdrawal'))
      Object.assign(entered, {
        protocol: protocol ?? first?.protocol ?? '',
        address: address ?? '',
        tag: tag ?? '',
      })
    },
    { once: true },
  )
  const networkName = computed(() => {
    const { networks = [], entry } = context.data ?? {}
    const chosen = networks.find(({ protocol }) => protocol === entered.protocol)
    // A saved network missing from the list still shows the name stored with the entry.
    return chosen?.protocolName ?? (entry?.protocol === entered.protocol ? entry.protocolName : '')
  })

  const lastCheck = shallowRef<CheckedAddress>()
  /** Undefined unless exactly this address was checked on this network. */
  const isValid = computed(() => {
    const { protocol, address, isValid: isCheckedValid } = lastCheck.value ?? {}
    return protocol === entered.protocol && address === entered.address ? isCheckedValid : undefined
  })

  /** The running check. A tap on "save" also leaves the field, which starts the same check. */
  let runningCheck: { protocol: string; address: string; response: Promise<Envelope> } | undefined

  async function check(): Promise<Envelope | undefined> {
    const { protocol, address } = entered
    if (!address || !protocol || isValid.value) return undefined
    // Without a running check the first comparison is already unequal, so the address of undefined
    // isn't read.
    if (runningCheck?.protocol !== protocol || runningCheck.address !== address)
      runningCheck = { protocol, address, response: sendCheck(protocol, address) }
    return runningCheck.response
  }

  async function sendCheck(protocol: string, address: string): Promise<Envelope> {
    const response = await call(wallets.checkAddressChain, { protocol, address })
    // Runs after the assignment in check because of the await, and lets the same address be
    // checked again after a refusal or a lost response.
    runningCheck = undefined
    // A lost response says nothing about the address, so it must not count as invalid.
    if (!response.isLost) lastCheck.value = { protocol, address, isValid: succeeded(response) }
    return response
  }

  const saving = useBusy()
  const save = () =>
    saving.run(async () => {
      if (!entered.address) return toast(t('pleaseEnterAddress'))
      if (!entered.protocol) return toast(t('selectNetwork'))
      const checked = await check()
      if (!isValid.value) return checked && showError(checked)

      // No await lies between the test of isValid and this copy, so the saved address is the one
      // checked, even if the fields changed during the check.
      const entry = { ...entered, chainSymbol: coin }
      const saved = t(id ? 'czgg' : 'tianjiagg')
      const response = await (id
        ? call({ ...addressBook.edit, successText: saved }, { ...entry, id })
        : call({ ...addressBook.add, successText: saved }, entry))
      // Comes before showOutcome, since the entry may or may not have been stored.
      if (response.isUnknown) return showUnknownOutcome(response)
      if (!showOutcome(response, saved)) return undefined
      await sleep(500)
      pages.back()
      return untilPageCloses
    })

  return {
    context,
    entered,
    networkName,
    isInvalid: computed(() => isValid.value === false),
    check,
    saving,
    save,
  }
}

async function fetchContext(coin: string, id?: string): Promise<Envelope<FormContext>> {
  const [coins, book] = await Promise.all([
    call(wallets.withdrawCoinList),
    id ? call(addressBook.list, { pageNo: 1, pageSize: 1, id }) : undefined,
  ])
  const refusal = [coins, book].find((response) => response && !succeeded(response))
  const entry = book?.data?.records?.[0]
  // If the entry for an id isn't found though both calls succeed, the result is code 0 without
  // data, so there is nothing to fill the form with.
  if (refusal || (id && !entry)) return { ...refusal, code: refusal?.code ?? 0, data: undefined }
  return { code: 0, data: { networks: coins.data ? networksOf(coin, coins.data) : [], entry } }
}
