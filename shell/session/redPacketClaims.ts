import { deviceStorage } from '@common/runtime/deviceStorage'
import type { RedPacketClaim } from '@common/records/packets'
import { exchangeNow } from '@common/time/exchangeTime'
import { useUserStore } from './user'

const maxClaimAgeMs = 7 * 24 * 3_600_000

const saveClaims = (claims: readonly RedPacketClaim[]) =>
  deviceStorage.redPacketClaims.set(claims.length ? claims : undefined)
const otherClaims = (key: string) =>
  (deviceStorage.redPacketClaims.get() ?? []).filter((claim) => claim.key !== key)

/** Saves what was found in a red packet on this phone until it is paid out, even after a logout. */
export function saveClaim(key: string): void {
  const member = useUserStore().quonUserInfo.id
  const phone = deviceStorage.openedPacketPhone.get()
  saveClaims([
    ...otherClaims(key),
    { key, phone, member, isGuests: member === undefined, foundAt: exchangeNow() },
  ])
}

/**
 * Returns what is to be paid to a member. What was found by a guest counts as the member's, who may be the same person.
 */
export function claimsOf(member: number): readonly RedPacketClaim[] {
  // Earlier versions of the app stored only the last one.
  const last = deviceStorage.openedPacketKey.get()
  if (last && !deviceStorage.redPacketClaims.get()?.some(({ key }) => key === last)) saveClaim(last)
  const now = exchangeNow()
  const claims = (deviceStorage.redPacketClaims.get() ?? [])
    .filter(({ foundAt = now }) => now - foundAt < maxClaimAgeMs)
    .map((claim) =>
      claim.member === undefined && !claim.refusedTo?.includes(member)
        ? { ...claim, member, isGuests: true, foundAt: claim.foundAt ?? now }
        : claim,
    )
  saveClaims(claims)
  return claims.filter((claim) => claim.member === member)
}

/** The exchange has refused to pay this member. What a guest has found is offered to the next member who logs in. */
export function rejectClaim(claim: RedPacketClaim, member: number): void {
  if (!claim.isGuests) return removeClaim(claim.key)
  const refusedTo = [...(claim.refusedTo ?? []), member]
  saveClaims([...otherClaims(claim.key), { ...claim, member: undefined, refusedTo }])
}

export function removeClaim(key: string): void {
  saveClaims(otherClaims(key))
  if (deviceStorage.openedPacketKey.get() === key) deviceStorage.openedPacketKey.remove()
}

/** Keeps the phone's guest id after a logout while a guest's claim is open, because the claim's link refers to it. */
export function keepPhoneName(): void {
  const openClaim = deviceStorage.redPacketClaims.get()?.find(({ isGuests }) => isGuests)
  if (openClaim) deviceStorage.openedPacketPhone.set(openClaim.phone)
}
