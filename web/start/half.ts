import { installHalf } from '@common/half'
import { followShown, pages } from '@kit/page'
import { shallowRef } from 'vue'
import { call } from '../requests/exchange'
import { lookForMember, memberId } from '../requests/session'
import { toast } from '../page/toast'
import { whenShown } from './whenShown'

const isShown = shallowRef(true)
const isAppShown = shallowRef(true)

/** From now on what both halves share works for the web one. */
export function startHalf(): void {
  const page = {
    isShown: () => isShown.value,
    isSeen: () => isShown.value && isAppShown.value,
    onReturn: whenShown,
  }
  const seeApp = () => void (isAppShown.value = !document.hidden)
  seeApp()
  document.addEventListener('visibilitychange', seeApp)
  followShown((isShownNow) => {
    lookForMember()
    isShown.value = isShownNow
  })

  installHalf({
    call,
    toast,
    usePage: () => page,
    memberId,
    onNewWay(listener) {
      addEventListener('online', listener)
      return () => removeEventListener('online', listener)
    },
    openPage: pages.open,
  })
}
