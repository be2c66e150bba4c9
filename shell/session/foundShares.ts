import { kept } from '@common/halves/kept'
import type { FoundShare } from '@common/records/packets'
import { exchangeNow } from '@common/time/exchangeTime'
import { useUserStore } from './user'

/** In ms. No red packet waits longer for those who have opened it. */
const longestWait = 7 * 24 * 3_600_000

const save = (shares: readonly FoundShare[]) => kept.foundShares.set(shares.length ? shares : undefined)
const others = (key: string) => (kept.foundShares.get() ?? []).filter((share) => share.key !== key)

/** Something was found in a red packet on this phone. It is its finder's until he has it, whoever logs out or in. */
export function keepShare(key: string): void {
  const member = useUserStore().quonUserInfo.id
  const phone = kept.finder.get()
  save([...others(key), { key, phone, member, isGuests: member === undefined, foundAt: exchangeNow() }])
}

/**
 * What is to be paid to a member: what he has found, and what a guest has, who may be the same person. As long as the
 * app doesn't know whether the member has got that, it is kept for him.
 */
export function sharesOf(member: number): readonly FoundShare[] {
  // One from before the app kept them all.
  const last = kept.foundShare.get()
  if (last && !kept.foundShares.get()?.some(({ key }) => key === last)) keepShare(last)
  const now = exchangeNow()
  const all = (kept.foundShares.get() ?? [])
    .filter(({ foundAt = now }) => now - foundAt < longestWait)
    .map((share) =>
      share.member === undefined && !share.refusedTo?.includes(member)
        ? { ...share, member, isGuests: true, foundAt: share.foundAt ?? now }
        : share,
    )
  save(all)
  return all.filter((share) => share.member === member)
}

/** The exchange doesn't pay it to this member. What a guest has found waits for the next one: this isn't its finder. */
export function refuseShare(share: FoundShare, member: number): void {
  if (!share.isGuests) return forgetShare(share.key)
  const refusedTo = [...(share.refusedTo ?? []), member]
  save([...others(share.key), { ...share, member: undefined, refusedTo }])
}

/** It is paid, or never will be. */
export function forgetShare(key: string): void {
  save(others(key))
  if (kept.foundShare.get() === key) kept.foundShare.forget()
}

/** After a log-out the phone is called as before while something waits here for a guest: so its link still shows it. */
export function keepPhoneName(): void {
  const waiting = kept.foundShares.get()?.find(({ isGuests }) => isGuests)
  if (waiting) kept.finder.set(waiting.phone)
}
