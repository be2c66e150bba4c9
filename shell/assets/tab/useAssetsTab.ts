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
    /** The member wants to see one of the accounts of the assets tab, by its place. */
    switch_property: number
  }
}

const tabCodes = ['overview', 'cash', 'contract', 'financial'] as const
export type Tab = (typeof tabCodes)[number]

/** What other screens leave on the device to name an account. */
const wantedTabs: Record<string, Tab> = { cash: 'cash', financial: 'financial', defi: 'financial' }

const pause = 5000
/** Money that comes or moves is seen so soon, in ms, by whoever looks at his accounts. */
const fresh = 10_000

/** The accounts of the assets tab, brought up to date whenever somebody looks at them. */
export function useAssetsTab() {
  const page = usePage()
  const user = useUserStore()
  const accounts = useAccounts()
  const earnings = useEarnings()
  const hasNetwork = useNetwork()
  const member = () => user.quonUserInfo.uid || undefined

  const active = shallowRef<Tab>('overview')
  const isPulled = shallowRef(false)
  /** The last one, for as long as it is news. */
  const deposit = shallowRef<DepositRecord>()

  async function loadDeposit(): Promise<void> {
    const owner = member()
    const answer = await call(wallets.rechargeRecord)
    if (!succeeded(answer) || owner !== member()) return
    const hasArrived = deposit.value?.status === 0 && answer.data?.status === 1
    deposit.value = answer.data?.id ? answer.data : undefined
    if (hasArrived) await accounts.refresh()
  }
  const isOnItsWay = () =>
    member() !== undefined && deposit.value !== undefined && !statusOf('deposit', deposit.value)?.end
  usePolling(loadDeposit, () => (isOnItsWay() ? pause : undefined))

  /** All that the tab shows comes at once. */
  async function loadAll(): Promise<boolean | Envelope> {
    void loadDeposit()
    return allOf(await Promise.all([accounts.refresh({ anew: isPulled.value }), earnings.load()]))
  }
  const load = useAsyncData(loadAll, member)
  load.keepFresh(fresh)

  async function pull(): Promise<void> {
    isPulled.value = true
    await load.renew()
    isPulled.value = false
  }

  function takeHandOver(): void {
    const wanted = deviceStorage.assetsTab.take()
    if (wanted) active.value = wantedTabs[wanted] ?? 'overview'
  }
  bus.on('switch_property', (place) => {
    deviceStorage.assetsTab.forget()
    active.value = tabCodes[place] ?? 'overview'
  })

  page.onShow(() => {
    takeHandOver()
    clearVisibleOrder()
    usePrivacy().look()
    if (!member()) return
    void refreshRecord()
    void refreshSecurity()
  })
  watch(member, () => (deposit.value = undefined), { flush: 'sync' })

  return { active, isPulled, pull, load, deposit, hasNetwork }
}
