import { toast } from '@common/runtime/runtime'
import { onBeforeUnmount, ref } from 'vue'
import type { AccountKind } from '../fields/account/account'
import { useAccount } from '../fields/account/useAccount'
import { expose, post } from '../page/bridge'
import { useLanguage } from '../session/useLanguage'

/** The account fields and the network state, shared by login and registration. */
export function useAuthForm(options: {
  event: 'login_click' | 'register_click'
  expectedKind?: AccountKind
  startCaptcha: () => void
}) {
  const { t } = useLanguage()
  const account = useAccount(options.expectedKind)
  const online = ref(navigator.onLine)

  // The app reports each change of the network.
  const removePageFunction = expose('networkChange', (state: number) => {
    online.value = Number(state) === 1
    if (!online.value) return
    void account.locate()
    options.startCaptcha()
  })
  onBeforeUnmount(removePageFunction)

  /** Returns whether the form can be sent, and shows an error if not. */
  function checkForm(): boolean {
    setTimeout(() => post({ action: 'sendEvent', eventName: options.event }), 1000)
    const error = online.value ? account.error : 'networkError'
    if (error) toast(t(error))
    return !error
  }

  return { account, online, checkForm }
}
