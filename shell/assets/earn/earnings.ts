/*
 * Keeps a member's earn holdings for the two tabs. `load` requests both kinds side by side and
 * assigns them together, provided that the member it started for is still there.
 */
import { earn } from '@common/backend/earn'
import { allOf, type Envelope, succeeded } from '@common/backend/endpoint'
import { staleGuard } from '@common/async/staleGuard'
import type { EarnHolding, EarnKind } from '@common/records/earn'
import { defineStore } from 'pinia'
import { shallowReactive, watch } from 'vue'
import { call } from '../../requests/exchange'
import { useUserStore } from '../../session/user'

export type EarnTab = 'current' | 'fixed'
/**
 * The tab names are this app's own; requests name the kind by these numbers.
 */
const kindCodes: Record<EarnTab, EarnKind> = { fixed: 0, current: 1 }

export const useEarnings = defineStore('earnings', () => {
  const user = useUserStore()
  const member = () => user.quonUserInfo.uid
  const holdings = shallowReactive<Partial<Record<EarnTab, readonly EarnHolding[]>>>({})
  const startRequest = staleGuard(member)
  // Sync, so that the new member's uid never stands beside the former member's holdings, not even
  // within one tick.
  watch(member, () => void (holdings.current = holdings.fixed = undefined), { flush: 'sync' })

  /** A kind that fails to load keeps its last data. */
  async function load(): Promise<boolean | Envelope> {
    if (!member()) return false
    const isCurrent = startRequest()
    const [fixed, current] = await Promise.all([
      call(earn.holdings, { type: kindCodes.fixed }),
      call(earn.holdings, { type: kindCodes.current }),
    ])
    if (!isCurrent()) return false
    // An answer without records gives an empty list. `undefined` is left for a kind that hasn't
    // loaded yet.
    if (succeeded(fixed)) holdings.fixed = fixed.data?.records ?? []
    if (succeeded(current)) holdings.current = current.data?.records ?? []
    return allOf([fixed, current])
  }

  return { holdings, load }
})
