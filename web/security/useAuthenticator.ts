/*
 * Covers both ends of an authenticator's use: useNewKey fetches a key to show, and
 * useAuthenticator binds one with a code or removes it with a password and a code. Each action
 * runs inside run from useBusy, and a failed response ends in showError. A successful binding or
 * removal is written to the user store, from which isBound is computed, so the bound state is not
 * kept a second time here.
 */
import { type PayloadOf, succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { showError } from '@common/async/outcome'
import { withVerification } from '../verification/withVerification'
import { useLanguage } from '../session/useLanguage'
import { useUserStore } from '../session/userStore'

/** The key is preloaded while the member reads the introduction. */
export function useNewKey() {
  const { busy, run } = useBusy()
  const fetchKey = () => call(security.createAuthenticator)
  let preloaded: ReturnType<typeof fetchKey> | undefined = fetchKey()
  const key = shallowRef<PayloadOf<typeof security.createAuthenticator>>()

  /** Resolves with whether the key was loaded. If not, an error has been shown. */
  const loadKey = () =>
    run(async () => {
      const response = await withVerification(() => {
        const request = preloaded ?? fetchKey()
        // Cleared on first use: if withVerification calls the function again, it gets a fresh
        // request and not the response already used.
        preloaded = undefined
        return request
      })
      if (succeeded(response) && response.data) key.value = response.data
      else showError(response)
      return succeeded(response)
    })
  return { key, busy, loadKey }
}

export function useAuthenticator() {
  const { t } = useLanguage()
  const store = useUserStore()
  const { busy, run } = useBusy()
  const isBound = computed(() => store.setting.googleStatus === 1)

  function updateStatus(googleStatus: 0 | 1, textKey: 'shezhichenggong' | 'authenticatorOff') {
    // The setting is replaced by a copy with the new status, so the other settings stay as they
    // were.
    store.setSetting({ ...store.setting, googleStatus })
    toast(t(textKey))
  }

  const code = ref('')
  const bind = (savedSecret: string) =>
    run(async () => {
      if (!code.value) return toast(t('qinshurgugeyzm'))
      const response = await withVerification(() =>
        call(security.bindAuthenticator, { codes: code.value, savedSecret }),
      )
      if (!succeeded(response)) return showError(response)
      // Cleared after success alone, so a refused code stays in the field.
      code.value = ''
      updateStatus(1, 'shezhichenggong')
    })

  const isConfirmingRemoval = shallowRef(false)
  const credentials = reactive({ password: '', codes: '' })
  // Fires on opening and on closing, so neither a cancelled nor a finished removal leaves the
  // password behind.
  watch(isConfirmingRemoval, () => Object.assign(credentials, { password: '', codes: '' }))
  const unbind = () =>
    run(async () => {
      if (!credentials.password) return toast(t('loginpwd_no_null'))
      if (!credentials.codes) return toast(t('qinshurgugeyzm'))
      const response = await call(security.unbindAuthenticator, { ...credentials })
      if (!succeeded(response)) return showError(response)
      isConfirmingRemoval.value = false
      updateStatus(0, 'authenticatorOff')
    })

  return { isBound, busy, code, bind, isConfirmingRemoval, credentials, unbind }
}
