import { deviceStorage } from '@common/runtime/deviceStorage'
import type { RedPacketClaim } from '@common/records/packets'
import { exchangeNow } from '@common/time/exchangeTime'
import { useUserStore } from './user'

/** In ms. No red packet waits longer for those who have opened it. */
const longestWait = 7 * 24 * 3_600_000

const save = (shares: readonly RedPacketClaim[]) =>
  deviceStorage.foundShares.set(shares.length ? shares : undefined)
const others = (key: string) => (deviceStorage.foundShares.get() ?? []).filter((share) => share.key !== key)

/** Something was found in a red packet on this phone. It is its finder's until he has it, whoever logs out or in. */
export function saveClaim(key: string): void {
  const member = useUserStore().quonUserInfo.id
  const phone = deviceStorage.finder.get()
  save([...others(key), { key, phone, member, isGuests: member === undefined, foundAt: exchangeNow() }])
}

/**
 * What is to be paid to a member: what he has found, and what a guest has, who may be the same person. As long as the
 * app doesn't know whether the member has got that, it is kept for him.
 */
export function claimsOf(member: number): readonly RedPacketClaim[] {
  // One from before the app kept them all.
  const last = deviceStorage.foundShare.get()
  if (last && !deviceStorage.foundShares.get()?.some(({ key }) => key === last)) saveClaim(last)
  const now = exchangeNow()
  const all = (deviceStorage.foundShares.get() ?? [])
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
export function rejectClaim(share: RedPacketClaim, member: number): void {
  if (!share.isGuests) return removeClaim(share.key)
  const refusedTo = [...(share.refusedTo ?? []), member]
  save([...others(share.key), { ...share, member: undefined, refusedTo }])
}

/** It is paid, or never will be. */
export function removeClaim(key: string): void {
  save(others(key))
  if (deviceStorage.foundShare.get() === key) deviceStorage.foundShare.forget()
}

/** After a log-out the phone is called as before while something waits here for a guest: so its link still shows it. */
export function keepPhoneName(): void {
  const waiting = deviceStorage.foundShares.get()?.find(({ isGuests }) => isGuests)
  if (waiting) deviceStorage.finder.set(waiting.phone)
}
