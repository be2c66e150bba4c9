import { type AnswerOf, succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { showError } from '@common/async/outcome'
import { withVerification } from '../verification/withVerification'
import { useLanguage } from '../session/useLanguage'
import { useUserStore } from '../session/userStore'

/** Creates a key for a new authenticator. It is preloaded while the member reads the introduction. */
export function useNewKey() {
  const { busy, run } = useBusy()
  const ask = () => call(security.createAuthenticator)
  let early: ReturnType<typeof ask> | undefined = ask()
  const key = shallowRef<AnswerOf<typeof security.createAuthenticator>>()

  /** Resolves with whether the key was loaded. If not, an error has been shown. */
  const take = () =>
    run(async () => {
      const answer = await withVerification(() => {
        const asked = early ?? ask()
        early = undefined
        return asked
      })
      if (succeeded(answer) && answer.data) key.value = answer.data
      else showError(answer)
      return succeeded(answer)
    })
  return { key, busy, take }
}

export function useAuthenticator() {
  const { t } = useLanguage()
  const store = useUserStore()
  const { busy, run } = useBusy()
  const isBound = computed(() => store.setting.googleStatus === 1)

  /** Updates the stored settings without another request. */
  function note(googleStatus: 0 | 1, words: 'shezhichenggong' | 'authenticatorOff') {
    store.setSetting({ ...store.setting, googleStatus })
    toast(t(words))
  }

  const code = ref('')
  const bind = (savedSecret: string) =>
    run(async () => {
      if (!code.value) return toast(t('qinshurgugeyzm'))
      const answer = await withVerification(() =>
        call(security.bindAuthenticator, { codes: code.value, savedSecret }),
      )
      if (!succeeded(answer)) return showError(answer)
      code.value = ''
      note(1, 'shezhichenggong')
    })

  const isTurningOff = shallowRef(false)
  const proof = reactive({ password: '', codes: '' })
  watch(isTurningOff, () => Object.assign(proof, { password: '', codes: '' }))
  const unbind = () =>
    run(async () => {
      if (!proof.password) return toast(t('loginpwd_no_null'))
      if (!proof.codes) return toast(t('qinshurgugeyzm'))
      const answer = await call(security.unbindAuthenticator, { ...proof })
      if (!succeeded(answer)) return showError(answer)
      isTurningOff.value = false
      note(0, 'authenticatorOff')
    })

  return { isBound, busy, code, bind, isTurningOff, proof, unbind }
}
