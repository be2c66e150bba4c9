/*
 * Shared base of the login and registration forms: it holds the account, follows the connection
 * and checks the input before submitting.
 */
import { toast } from '@common/runtime/runtime'
import { onBeforeUnmount, ref } from 'vue'
import type { AccountKind } from '../fields/account/account'
import { useAccount } from '../fields/account/useAccount'
import { expose, post } from '../page/bridge'
import { useLanguage } from '../session/useLanguage'

export function useAuthForm(options: {
  event: 'login_click' | 'register_click'
  expectedKind?: AccountKind
  startCaptcha: () => void
}) {
  const { t } = useLanguage()
  const account = useAccount(options.expectedKind)
  const online = ref(navigator.onLine)

  // When the connection returns, the country lookup and the captcha start again. Number() also
  // accepts the state as '1'.
  const removePageFunction = expose('networkChange', (state: number) => {
    online.value = Number(state) === 1
    if (!online.value) return
    void account.locate()
    options.startCaptcha()
  })
  onBeforeUnmount(removePageFunction)

  function checkForm(): boolean {
    // Sent a second after the tap, whether or not the form is valid.
    setTimeout(() => post({ action: 'sendEvent', eventName: options.event }), 1000)
    // Being offline outranks errors in the account.
    const error = online.value ? account.error : 'networkError'
    if (error) toast(t(error))
    return !error
  }

  return { account, online, checkForm }
}
