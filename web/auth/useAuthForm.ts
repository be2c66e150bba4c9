import { toast } from '@common/runtime/runtime'
import { onBeforeUnmount, ref } from 'vue'
import type { AccountKind } from '../fields/account/account'
import { useAccount } from '../fields/account/useAccount'
import { expose, post } from '../page/bridge'
import { useLanguage } from '../session/useLanguage'

/** What log-in and registration have in common: the guest's account, and whether there is a network. */
export function useAuthForm(options: {
  event: 'login_click' | 'register_click'
  expectedKind?: AccountKind
  startCaptcha: () => void
}) {
  const { t } = useLanguage()
  const account = useAccount(options.expectedKind)
  const online = ref(navigator.onLine)

  // The app says so whenever the network goes or comes back.
  const stop = expose('networkChange', (state: number) => {
    online.value = Number(state) === 1
    if (!online.value) return
    void account.locate()
    options.startCaptcha()
  })
  onBeforeUnmount(stop)

  /** May the form be sent? If not, the user knows why. */
  function isReady(): boolean {
    setTimeout(() => post({ action: 'sendEvent', eventName: options.event }), 1000)
    const fault = online.value ? account.fault : 'networkError'
    if (fault) toast(t(fault))
    return !fault
  }

  return { account, online, isReady }
}
