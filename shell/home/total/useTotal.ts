import { memberStorage } from '@common/runtime/deviceStorage'
import { formatDecimal } from '@common/numbers'
import { idleTime, usePage } from '@kit'
import { computed, shallowRef, watch, type ShallowRef } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { useRootStore } from '../../session/root'
import { useUserStore } from '../../session/user'
import type { useAccounts } from '../../assets/accounts'
import { usePrivacy } from '../../assets/privacy'

/** Prices move, and money may come. */
const pollIntervalMs = 10_000

/**
 * What the member owns, in his currency: at first what was known last time, then what the exchange says. The accounts
 * themselves come once the first screen stands.
 */
export function useTotal() {
  const root = useRootStore()
  const user = useUserStore()
  const accounts: ShallowRef<ReturnType<typeof useAccounts> | undefined> = shallowRef()
  const privacy = usePrivacy()

  /** From the last visit, as long as it was counted in the same currency. */
  const remembered = computed(() => {
    const uid = user.quonUserInfo.uid
    const last = memberStorage({ uid })
    return uid && last.totalsCurrency.get() === root.quonCurrency ? last.total.get() : ''
  })
  const total = computed(() => accounts.value?.all?.toString() ?? remembered.value)

  const member = computed(() => user.quonUserInfo.uid)
  watch(member, (uid) => void (uid && bring()), { immediate: true })
  async function bring(): Promise<void> {
    await idleTime()
    const { useAccounts } = await loadWithRetry(() => import('../../assets/accounts'))
    accounts.value ??= useAccounts()
  }

  const wanted = () => (accounts.value && member.value ? `${member.value} ${root.quonCurrency}` : undefined)
  const load = useAsyncData(
    async () => (await accounts.value?.refresh()) === true && accounts.value?.all !== undefined,
    wanted,
  )

  load.keepFresh(pollIntervalMs)
  usePage().onShow(privacy.look)

  return {
    privacy,
    refresh: async () => void (wanted() && (await load.renew())),
    text: computed(() =>
      privacy.shown(formatDecimal(total.value, 2, { sign: root.quonCurrencySymbol, isPadded: true })),
    ),
  }
}
