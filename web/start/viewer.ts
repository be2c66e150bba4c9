import { shallowRef } from 'vue'
import type { Router } from 'vue-router'
import { readMemberId, readToken } from '../requests/session'
import { prepareScreen } from './guard'
import { onShown } from '../page/appEvents'

/** The member to whom the screen is shown. The next one, or a guest, finds nothing of him on it. */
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
