import { shallowRef } from 'vue'
import type { Router } from 'vue-router'
import { readMemberId, readToken } from '../requests/session'
import { prepareScreen } from './guard'
import { onShown } from '../page/appEvents'

/** The member whose data is on the screen. A change remounts it. */
export function viewerOf(router: Router) {
  const member = shallowRef('')
  let token = ''
  function greet() {
    member.value = readMemberId()
    token = readToken()
  }
  router.afterEach(greet)
  onShown(() => {
    if (token === readToken()) return
    greet()
    void prepareScreen()
  })
  return member
}
