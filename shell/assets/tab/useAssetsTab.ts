/*
 * Runs the assets tab: the open account, the loading of balances and earnings, and the latest
 * deposit. One loader covers all accounts and is kept fresh at an interval, while a deposit under
 * way is polled separately and refreshes the accounts when it arrives. Other screens choose the
 * account through device storage, read at each show of the page, or through the `switch_property`
 * event.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { allOf, type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { statusOf } from '@common/money/chainRecords'
import type { DepositRecord } from '@common/records/wallets'
import { bus, usePage } from '@kit'
import { shallowRef, watch } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useNetwork } from '../../realtime/useNetwork'
import { usePolling } from '@common/async/usePolling'
import { call } from '../../requests/exchange'
import { clearVisibleOrder } from '../../session/visibleOrder'
import { refreshRecord, refreshSecurity } from '../../session/refreshMember'
import { useUserStore } from '../../session/user'
import { useAccounts } from '../accounts'
import { useEarnings } from '../earn/earnings'
import { usePrivacy } from '../privacy'

declare module '@kit/bus' {
  interface BusEvents {
    /** Shows one of the accounts on the assets tab, by its index. */
    switch_property: number
  }
}

/**
 * `switch_property` counts in this order, so moving an entry changes which account an index opens.
 */
const tabCodes = ['overview', 'cash', 'contract', 'financial'] as const
export type Tab = (typeof tabCodes)[number]

/** Values that other screens store on the device to open an account. */
const storedTabs: Record<string, Tab> = { cash: 'cash', financial: 'financial', defi: 'financial' }

const depositPollMs = 5000
const refreshIntervalMs = 10_000

export function useAssetsTab() {
  const page = usePage()
  const user = useUserStore()
  const accounts = useAccounts()
  const earnings = useEarnings()
  const hasNetwork = useNetwork()
  const member = () => user.quonUserInfo.uid || undefined

  const active = shallowRef<Tab>('overview')
  const isPulled = shallowRef(false)
  const deposit = shallowRef<DepositRecord>()

  async function loadDeposit(): Promise<void> {
    const response = await call(wallets.rechargeRecord)
    if (!succeeded(response)) return
    // Must be compared before the next line replaces the deposit. Only a change from 0 to 1 seen
    // here counts; a deposit that is already at 1 when first loaded causes no extra refresh.
    const hasArrived = deposit.value?.status === 0 && response.data?.status === 1
    // An answer without an id means that there is no deposit to show.
    deposit.value = response.data?.id ? response.data : undefined
    if (hasArrived) await accounts.refresh()
  }
  // A status that `statusOf` doesn't know counts as unfinished, so polling goes on.
  const isInProgress = () =>
    member() !== undefined && deposit.value !== undefined && !statusOf('deposit', deposit.value)?.end
  usePolling(loadDeposit, () => (isInProgress() ? depositPollMs : undefined))

  /** Loads everything at once, so that the tab changes only once. */
  async function loadAll(): Promise<boolean | Envelope> {
    // Not awaited, so a slow or failed deposit record neither holds up the balances nor changes
    // the result.
    void loadDeposit()
    return allOf(await Promise.all([accounts.refresh({ anew: isPulled.value }), earnings.load()]))
  }
  const load = useAsyncData(loadAll, member)
  load.keepFresh(refreshIntervalMs)

  async function pull(): Promise<void> {
    // Set before the refresh, because `loadAll` reads it to ask for new prices. Loads at the
    // interval find it false and may use cached ones.
    isPulled.value = true
    await load.refresh()
    isPulled.value = false
  }

  function openStoredTab(): void {
    const stored = deviceStorage.assetsTab.take()
    // Nothing stored leaves the open account as it is, while an unknown value opens the overview.
    // "defi" opens the financial account.
    if (stored) active.value = storedTabs[stored] ?? 'overview'
  }
  bus.on('switch_property', (index) => {
    // The event is the newer choice; a stored one would replace it at the next show.
    deviceStorage.assetsTab.remove()
    active.value = tabCodes[index] ?? 'overview'
  })

  page.onShow(() => {
    openStoredTab()
    clearVisibleOrder()
    usePrivacy().restore()
    if (!member()) return
    void refreshRecord()
    void refreshSecurity()
  })
  // Sync, so that the new member never sees the former one's deposit, and its polling ends.
  watch(member, () => (deposit.value = undefined), { flush: 'sync' })

  return { active, isPulled, pull, load, deposit, hasNetwork }
}
