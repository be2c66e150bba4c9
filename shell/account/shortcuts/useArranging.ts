import { memberStorage } from '@common/runtime/deviceStorage'
import { moved } from '@common/views/sorting'
import { routes } from '@common/routes'
import { usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import type { Shortcut } from '../../session/shortcuts'
import { useRequireLogin } from '../../session/useRequireLogin'
import { useUserStore } from '../../session/user'
import { useQuery } from '../../views/useQuery'
import { isSameOrder, shortcutsOf, withShortcut } from './arranging'

/** A member's shortcuts while he arranges them. Nothing counts until he saves it. */
export function useArranging() {
  const user = useUserStore()
  const page = usePage()
  const member = () => user.quonUserInfo.id
  const catalogue = [
    ...user.commonServiceList,
    ...user.rewardServiceList,
    ...user.tradeServiceList,
    ...user.helpServices,
    ...user.otherServiceList,
  ]

  /** In their order; nothing while nobody arranges them. */
  const codes = shallowRef<readonly string[]>()
  /** The last order that had anything in it: about this one the member is asked when he leaves. */
  let kept: readonly string[] = []
  watch(codes, (now) => now?.length && (kept = now), { flush: 'sync' })
  watch(member, () => (codes.value = undefined))

  const savedCodes = () => user.serviceList.map(({ code }) => code)
  const begin = () => void (member() && (codes.value = savedCodes()))

  /** Only members have shortcuts of their own. A guest who logs in for it goes on afterwards. */
  const forMembers = useRequireLogin()
  const edit = () => forMembers(begin)
  let isComingToEdit = useQuery(routes.account.shortcuts).edit === '1'
  page.onShow(() => {
    if (isComingToEdit) edit()
    isComingToEdit = false
  })

  function keep(shortcuts: Shortcut[]): void {
    user.setServiceList(shortcuts)
    memberStorage({ id: member() }).shortcuts.set(shortcuts)
    codes.value = undefined
  }

  /** False: there is nothing to save. */
  function save(order = codes.value ?? []): boolean {
    const shortcuts = shortcutsOf(order, catalogue)
    if (shortcuts.length) keep(shortcuts)
    return shortcuts.length > 0
  }

  return {
    codes: computed(() => codes.value),
    edit,
    add: (code: string) => void (codes.value &&= withShortcut(codes.value, code)),
    remove: (code: string) => void (codes.value &&= codes.value.filter((each) => each !== code)),
    move: (from: number, to: number) => void (codes.value &&= moved(codes.value, from, to)),
    save,
    saveKept: () => save(kept),
    reset: () => keep(user.defaultList),
    isChanged: () => codes.value !== undefined && !isSameOrder(kept, savedCodes()),
  }
}
