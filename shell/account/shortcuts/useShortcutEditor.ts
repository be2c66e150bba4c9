/*
 * Keeps a draft order of service codes beside the member's saved list. Editing starts from the
 * saved codes, each change puts a new array in place of the draft, and saving turns the codes back
 * into shortcuts, writes them to the user store and the member's storage, and ends the draft. The
 * last non-empty draft is remembered apart from it, so it can still be saved when the draft is
 * empty or over.
 */
import { memberStorage } from '@common/runtime/deviceStorage'
import { moved } from '@common/views/sorting'
import { routes } from '@common/routes'
import { usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import type { Shortcut } from '../../session/shortcuts'
import { useRequireLogin } from '../../session/useRequireLogin'
import { useUserStore } from '../../session/user'
import { useQuery } from '../../views/useQuery'
import { isSameOrder, shortcutsOf, addShortcut } from './shortcutList'

export function useShortcutEditor() {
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

  /** `undefined` while not editing. */
  const codes = shallowRef<readonly string[]>()
  /** The last order that wasn't empty, which the user is asked to save when they leave. */
  let lastOrder: readonly string[] = []
  // Sync, so that no order is missed when `codes` changes twice in one tick. After [a, b] and then
  // [], this stays [a, b].
  watch(codes, (order) => order?.length && (lastOrder = order), { flush: 'sync' })
  // A draft belongs to the member who began it.
  watch(member, () => (codes.value = undefined))

  const savedCodes = () => user.serviceList.map(({ code }) => code)
  const begin = () => void (member() && (codes.value = savedCodes()))

  const requireLogin = useRequireLogin()
  const edit = () => requireLogin(begin)
  // Cleared at the first show, so that coming back to the page doesn't start editing again.
  let startsEditing = useQuery(routes.account.shortcuts).edit === '1'
  page.onShow(() => {
    if (startsEditing) edit()
    startsEditing = false
  })

  function apply(shortcuts: Shortcut[]): void {
    user.setServiceList(shortcuts)
    memberStorage({ id: member() }).shortcuts.set(shortcuts)
    codes.value = undefined
  }

  // An order that gives no shortcuts isn't saved: the draft stays open and the result is false.
  function save(order = codes.value ?? []): boolean {
    const shortcuts = shortcutsOf(order, catalogue)
    if (shortcuts.length) apply(shortcuts)
    return shortcuts.length > 0
  }

  return {
    codes: computed(() => codes.value),
    edit,
    // An empty array is truthy, so `&&=` lets codes be added to an emptied draft and does nothing
    // outside editing.
    add: (code: string) => void (codes.value &&= addShortcut(codes.value, code)),
    remove: (code: string) => void (codes.value &&= codes.value.filter((other) => other !== code)),
    move: (from: number, to: number) => void (codes.value &&= moved(codes.value, from, to)),
    save,
    saveLastOrder: () => save(lastOrder),
    reset: () => apply(user.defaultList),
    // Uses the last non-empty order: with [a, b] saved and b, then a removed, it compares [a] with
    // [a, b].
    isChanged: () => codes.value !== undefined && !isSameOrder(lastOrder, savedCodes()),
  }
}
