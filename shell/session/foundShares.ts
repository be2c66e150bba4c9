import { kept } from '@common/halves/kept'
import type { FoundShare } from '@common/records/packets'
import { useUserStore } from './user'

const save = (shares: readonly FoundShare[]) => kept.foundShares.set(shares.length ? shares : undefined)
const others = (key: string) => (kept.foundShares.get() ?? []).filter((share) => share.key !== key)

/** Somebody has found something in a red packet on this phone. It is his until he has got it, whoever logs out or in. */
export function keepShare(key: string): void {
  const share = { key, phone: kept.finder.get(), member: useUserStore().quonUserInfo.id }
  save([...others(key), share])
}

/** What guests have found belongs to whoever logs in first. */
export function sharesOf(member: number): readonly FoundShare[] {
  // One from before the app kept them all.
  const last = kept.foundShare.get()
  if (last && !kept.foundShares.get()?.some(({ key }) => key === last)) keepShare(last)
  const all = (kept.foundShares.get() ?? []).map((share) => ({ ...share, member: share.member ?? member }))
  save(all)
  return all.filter((share) => share.member === member)
}

/** It is paid, or never will be. */
export function forgetShare(key: string): void {
  save(others(key))
  if (kept.foundShare.get() === key) kept.foundShare.forget()
}
