/*
 * Gives the home tab the member's total as masked, formatted text. The stored total fills in until
 * the accounts module has been imported and has a sum; from then on the live value wins and is
 * polled. Member and currency together form the key under which it is loaded.
 */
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

const pollIntervalMs = 10_000

/** Starts with the stored total; the accounts load after the first screen. */
export function useTotalAssets() {
  const root = useRootStore()
  const user = useUserStore()
  // Only the type is imported above, so the module itself stays out of the first load.
  const accounts: ShallowRef<ReturnType<typeof useAccounts> | undefined> = shallowRef()
  const privacy = usePrivacy()

  // A total stored in another currency would appear under the wrong symbol, so it is left blank
  // instead.
  const storedTotal = computed(() => {
    const uid = user.quonUserInfo.uid
    const stored = memberStorage({ uid })
    return uid && stored.totalsCurrency.get() === root.quonCurrency ? stored.total.get() : ''
  })
  // A live total of zero becomes '0' and stands; only a missing one falls back to the stored
  // total.
  const total = computed(() => accounts.value?.all?.toString() ?? storedTotal.value)

  const member = computed(() => user.quonUserInfo.uid)
  watch(member, (uid) => void (uid && loadAccounts()), { immediate: true })
  async function loadAccounts(): Promise<void> {
    await idleTime()
    const { useAccounts } = await loadWithRetry(() => import('../../assets/accounts'))
    // When the member changes, this runs again; the accounts already created are kept.
    accounts.value ??= useAccounts()
  }

  // Undefined for guests and before the accounts are there. Otherwise it is, for example, 'A USD',
  // and changes with either part.
  const loadKey = () => (accounts.value && member.value ? `${member.value} ${root.quonCurrency}` : undefined)
  const load = useAsyncData(
    async () => (await accounts.value?.refresh()) === true && accounts.value?.all !== undefined,
    loadKey,
  )

  load.keepFresh(pollIntervalMs)
  usePage().onShow(privacy.restore)

  return {
    privacy,
    // Does nothing as long as there is no key.
    refresh: async () => void (loadKey() && (await load.refresh())),
    text: computed(() =>
      privacy.mask(formatDecimal(total.value, 2, { sign: root.quonCurrencySymbol, isPadded: true })),
    ),
  }
}
