/*
 * Holds the state of the transfer form and carries out the transfer. A store loads both accounts
 * of the member, and the form polls it, so the available amount stays fresh. `confirm` takes a
 * snapshot of the form, makes sure that balances are there, asks about a trial if money leaves the
 * contract account, and then sends. After the response it clears the field where that is right,
 * reloads the balances and shows the outcome.
 */
import { useBusy } from '@common/async/busy'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets, type WalletTransfer } from '@common/backend/wallets'
import { hasValues } from '@common/records/json'
import { staleGuard } from '@common/async/staleGuard'
import { Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { routes } from '@common/routes'
import { pages, toast, usePage } from '@kit'
import { defineStore } from 'pinia'
import { computed, shallowRef, watch } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { confirm as ask } from '../../views/dialog/confirm'
import { showError, showLoadError } from '@common/async/outcome'
import { showTransferOutcome } from '../transferOutcome'
import {
  accountsOf,
  endsTrial,
  otherAccount,
  sourceFor,
  transferOf,
  maxAmount,
  type Accounts,
} from './transfer'

/** The available contract balance follows the market. */
const pollIntervalMs = 3000

const useFunds = defineStore('transferFunds', () => {
  const user = useUserStore()
  const member = () => user.quonUserInfo.id
  const accounts = shallowRef<Accounts>()
  // Ties a request to the member who started it, so that a late response can't fill in the
  // accounts of somebody else.
  const startRequest = staleGuard(member)
  // Runs synchronously, so no code sees the accounts of the previous member after a change.
  watch(member, () => (accounts.value = undefined), { flush: 'sync' })

  // Resolves to `true` after storing new accounts, to the failed response so that its reason can
  // be shown, or to `false` if the responses are outdated or lack a balance.
  async function load(): Promise<boolean | Envelope> {
    const isCurrent = startRequest()
    const [spot, contract] = await Promise.all([call(wallets.spotWallet), call(wallets.swapWallet)])
    if (!isCurrent()) return false
    if (!succeeded(spot)) return { ...spot, data: undefined }
    if (!succeeded(contract)) return { ...contract, data: undefined }
    if (!hasValues(spot.data, 'balance') || !hasValues(contract.data, 'balance')) return false
    accounts.value = accountsOf(spot.data, contract.data)
    return true
  }

  return { accounts, load }
})

/** `type` is the account that the user comes from. */
export function useTransfer(type?: string) {
  const t = useTexts()
  const page = usePage()
  const user = useUserStore()
  const funds = useFunds()
  const { busy, run } = useBusy()
  const balances = useAsyncData(funds.load, () => user.quonUserInfo.id)
  balances.keepFresh(pollIntervalMs)

  const source = shallowRef(sourceFor(type))
  const typedAmount = shallowRef('')
  /** Until the user types, the amount follows the available balance. */
  const isAllChosen = shallowRef(false)
  const amount = computed({
    // Before the accounts are loaded, "all" falls back to the typed text.
    get: () =>
      isAllChosen.value && funds.accounts ? maxAmount(funds.accounts[source.value]) : typedAmount.value,
    set(text) {
      isAllChosen.value = false
      typedAmount.value = text
    },
  })

  function swapAccounts(): void {
    source.value = otherAccount[source.value]
    amount.value = ''
  }

  // The order matters: the question about the trial can stay open for long, so the balance for
  // "all" is reloaded after it, right before sending.
  const confirm = () =>
    run(async () => {
      // The user may change the form while the transfer is being sent.
      const [entered, from] = [parseTypedAmount(amount.value), source.value]
      const isAll = isAllChosen.value
      // Stops text that isn't a number as well as zero and negative amounts.
      if (!entered?.greaterThan(0)) return toast(t.value.canNotBeEmpty)
      if (!funds.accounts) await balances.again()
      if (!funds.accounts) return showLoadError(balances)
      if (from === 'contract' && !(await confirmTrialEnd(entered))) return
      if (isAll) await balances.again()
      // Never more than the user confirmed, and never more than is there now: with 100.5 confirmed
      // and 60 left, 60 is sent.
      const amountToSend = isAll ? Decimal.min(entered, maxAmount(funds.accounts[from])) : entered
      await send(transferOf(amountToSend, from, funds.accounts))
    })

  /** Some trials end when money leaves the contract account. */
  async function confirmTrialEnd(sum: Decimal): Promise<boolean> {
    // Without a readable answer the transfer doesn't go on, since it might end a trial unasked.
    const tips = await call(wallets.activityTransferTips)
    if (!succeeded(tips)) showError(tips)
    else if (!endsTrial(sum, tips.data)) return true
    else if (page.isShown()) return ask({ text: t.value['transfer-tips-for-contract-activity'] })
    else toast(t.value.transferFail) // no dialog opens on another page
    return false
  }

  async function send(transfer: WalletTransfer): Promise<void> {
    // With "all" chosen this text doesn't change by itself, so the comparison below holds and the
    // field is cleared too.
    const text = typedAmount.value
    const response = await call(wallets.transfer, transfer)
    // An unknown outcome counts as done here, so that the same amount doesn't stay ready for a
    // second transfer.
    const mayBeDone = succeeded(response) || response.isUnknown
    // The user may have typed another amount meanwhile.
    if (mayBeDone && typedAmount.value === text) amount.value = ''
    // Started before the outcome is shown, because that can wait for a dialog. It is awaited at
    // the end, so the form stays busy until the balances are reloaded.
    const refreshed = balances.again()
    await showTransferOutcome(response, {
      page,
      done: t.value.huazhuanchenggong,
      failed: t.value.transferFail,
      showBills,
    })
    await refreshed
  }

  const showBills = () => pages.open(routes.records.bills())

  return {
    source,
    target: computed(() => otherAccount[source.value]),
    available: computed(() => funds.accounts?.[source.value]),
    picture: computed(() => funds.accounts?.picture),
    amount,
    busy,
    swapAccounts,
    // Sets no number: `amount` is calculated from the balance from now on, until the user types or
    // swaps the accounts.
    fillMax: () => void (isAllChosen.value = true),
    confirm,
    showBills,
  }
}
