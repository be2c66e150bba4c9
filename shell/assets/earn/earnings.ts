import { earn } from '@common/backend/earn'
import { allOf, type Envelope, succeeded } from '@common/backend/endpoint'
import { staleGuard } from '@common/async/staleGuard'
import type { EarnHolding, EarnKind } from '@common/records/earn'
import { defineStore } from 'pinia'
import { shallowReactive, watch } from 'vue'
import { call } from '../../requests/exchange'
import { useUserStore } from '../../session/user'

export type EarnTab = 'current' | 'fixed'
const kinds: Record<EarnTab, EarnKind> = { fixed: 0, current: 1 }

/** What the member has put into earn products. Nothing for a kind that isn't known yet. */
export const useEarnings = defineStore('earnings', () => {
  const user = useUserStore()
  const member = () => user.quonUserInfo.uid
  const held = shallowReactive<Partial<Record<EarnTab, readonly EarnHolding[]>>>({})
  const next = staleGuard(member)
  watch(member, () => void (held.current = held.fixed = undefined), { flush: 'sync' })

  /** A kind that can't be had stays as it was. */
  async function load(): Promise<boolean | Envelope> {
    if (!member()) return false
    const isWanted = next()
    const [fixed, current] = await Promise.all([
      call(earn.holdings, { type: kinds.fixed }),
      call(earn.holdings, { type: kinds.current }),
    ])
    if (!isWanted()) return false
    if (succeeded(fixed)) held.fixed = fixed.data?.records ?? []
    if (succeeded(current)) held.current = current.data?.records ?? []
    return allOf([fixed, current])
  }

  return { held, load }
})
