import { shallowRef } from 'vue'
import type { Router } from 'vue-router'
import { readMemberId, readToken } from '../requests/session'
import { prepareScreen } from './guard'
import { whenShown } from '../page/heard'

/** The member to whom the screen is shown. Who comes back to it as somebody else finds nothing of the last one on it. */
export function viewerOf(router: Router) {
  const member = shallowRef('')
  let token = ''
  function greet() {
    member.value = readMemberId()
    token = readToken()
  }
  router.afterEach(greet)
  whenShown(() => {
    if (token === readToken()) return
    greet()
    void prepareScreen()
  })
  return member
}
