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
import { onMemberChange } from '../../session/onMemberChange'
import { useUserStore } from '../../session/user'
import { confirm as ask } from '../../views/dialog/confirm'
import { showError, showLoadError } from '@common/async/outcome'
import { showTransferOutcome } from '../sending'
import {
  accountsOf,
  endsTrial,
  otherAccount,
  sourceFor,
  transferOf,
  wholeAmount,
  type Accounts,
} from './transfer'

/** How often, in ms, the figures are asked for: what futures can spare follows the price. */
const pause = 3000

/** The USDT in both accounts. A member who comes back sees at once what is known of them. */
const useFunds = defineStore('transferFunds', () => {
  const user = useUserStore()
  const member = () => user.quonUserInfo.id
  const accounts = shallowRef<Accounts>()
  const next = staleGuard(member)
  watch(member, () => (accounts.value = undefined), { flush: 'sync' })

  async function load(): Promise<boolean | Envelope> {
    const isWanted = next()
    const [spot, contract] = await Promise.all([call(wallets.assetsCoin), call(wallets.swapWallet)])
    if (!isWanted()) return false
    if (!succeeded(spot)) return { ...spot, data: undefined }
    if (!succeeded(contract)) return { ...contract, data: undefined }
    if (!hasValues(spot.data, 'balance') || !hasValues(contract.data, 'balance')) return false
    accounts.value = accountsOf(spot.data, contract.data)
    return true
  }

  return { accounts, load }
})

/** Moves USDT between the spot and the contract account; `type` says where the member comes from. */
export function useTransfer(type?: string) {
  const t = useTexts()
  const page = usePage()
  const user = useUserStore()
  const funds = useFunds()
  const { busy, run } = useBusy()
  const figures = useAsyncData(funds.load, () => user.quonUserInfo.id)
  figures.keepFresh(pause)

  const source = shallowRef(sourceFor(type))
  const typed = shallowRef('')
  /** All there is: until the member types, the amount follows what the account can spare. */
  const takesAll = shallowRef(false)
  const amount = computed({
    get: () => (takesAll.value && funds.accounts ? wholeAmount(funds.accounts[source.value]) : typed.value),
    set(text) {
      takesAll.value = false
      typed.value = text
    },
  })
  onMemberChange(() => (amount.value = ''))

  function turn(): void {
    source.value = otherAccount[source.value]
    amount.value = ''
  }

  const confirm = () =>
    run(async () => {
      // As it was confirmed: the user may go on typing.
      const [entered, from, member] = [parseTypedAmount(amount.value), source.value, user.quonUserInfo.id]
      const isAll = takesAll.value
      if (!entered?.greaterThan(0)) return toast(t.value.canNotBeEmpty)
      if (!funds.accounts) await figures.again()
      if (!funds.accounts) return showLoadError(figures)
      if (from === 'contract' && !(await mayLeave(entered))) return
      if (isAll) await figures.again()
      // A member who has logged in meanwhile never asked for this.
      if (member !== user.quonUserInfo.id) return
      const sum = isAll ? Decimal.min(entered, wholeAmount(funds.accounts[from])) : entered
      await send(transferOf(sum, from, funds.accounts))
    })

  /** Some trials end when money leaves the contract account. The member is asked first. */
  async function mayLeave(sum: Decimal): Promise<boolean> {
    const tips = await call(wallets.activityTransferTips)
    if (!succeeded(tips)) showError(tips)
    else if (!endsTrial(sum, tips.data)) return true
    else if (page.isShown()) return ask({ text: t.value['transfer-tips-for-contract-activity'] })
    else toast(t.value.transferFail) // on another page he is asked nothing
    return false
  }

  async function send(transfer: WalletTransfer): Promise<void> {
    const text = typed.value
    const answer = await call(wallets.walletTrans, transfer)
    const mayBeDone = succeeded(answer) || answer.isUnknown
    // What was typed meanwhile belongs to the next one.
    if (mayBeDone && typed.value === text) amount.value = ''
    const shown = figures.again()
    await showTransferOutcome(answer, {
      page,
      done: t.value.huazhuanchenggong,
      failed: t.value.transferFail,
      showBills,
    })
    await shown
  }

  const showBills = () => pages.open(routes.records.bills())

  return {
    source,
    target: computed(() => otherAccount[source.value]),
    /** What the source has; nothing until that is known. */
    available: computed(() => funds.accounts?.[source.value]),
    picture: computed(() => funds.accounts?.picture),
    amount,
    busy,
    turn,
    takeAll: () => void (takesAll.value = true),
    confirm,
    showBills,
  }
}
