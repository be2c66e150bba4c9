import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { identity } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { readSettings } from '@common/runtime/settings'
import { routes } from '@common/routes'
import { isInApp, pages } from '@kit/page'
import { computed, onBeforeUnmount, reactive, shallowRef } from 'vue'
import { useCountries } from '../fields/countries/useCountries'
import { dataOf, showLoadError } from '@common/async/outcome'
import { expose, post } from '../page/bridge'
import { readMemberId, readSigningKey, readToken } from '../requests/session'
import { useLanguage } from '../session/useLanguage'
import { explain } from '../views/dialog/ask'
import { browserLink } from './browserLink'
import { leavePerson, missingIn, type Person, takePerson } from './person'
import { refusalReason, identityStatus } from './status'

/**
 * - `refused`: the exchange doesn't take the papers, and says why.
 * - `unsent`: they got lost on their way, and can go out again as they are.
 */
export interface Outcome {
  kind: 'verified' | 'reviewed' | 'refused' | 'unsent'
  reason: string
}

type Query = Partial<ReturnType<typeof routes.security.identitySteps.read>>

/**
 * From name and number over the pictures to an answer. The query names the document that has been chosen. It also says who
 * the member is where he goes on in the browser of his phone; in the app he says so himself.
 */
export function useVerification({ twoCode = '', cardType: document, ...query }: Query) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const countries = useCountries()
  const cardType = document === '2' ? '2' : '1'
  const known: Partial<typeof query> = isInApp ? { ...takePerson() } : query
  const given = (name: keyof typeof query) => known[name] ?? ''

  const stage = shallowRef<'person' | 'guide' | 'photos' | 'face' | 'answered'>(
    given('step') === '2' ? 'guide' : 'person',
  )
  const person = reactive<Person>({ name: given('name'), surname: given('surname'), idCard: given('idCard') })
  const country = computed(
    () => countries.list.find((each) => each.twoCode === twoCode)?.zhName ?? given('country'),
  )
  const pictures = { front: '', back: '', face: '' }
  /** Missing while the papers are on their way. */
  const outcome = shallowRef<Outcome>()

  const toGuide = () =>
    run(async () => {
      const missing = missingIn(person)
      if (missing) return toast(t(missing))
      if (!countries.list.length) await countries.load.again()
      if (country.value) stage.value = 'guide'
      else if (countries.list.length) toast(t('czsb'))
      else showLoadError(countries.load)
    })

  // The app asks the phone for its camera, and says nothing when the member doesn't want that.
  const stop = expose('startCamera', () => void (stage.value === 'guide' && (stage.value = 'photos')))
  onBeforeUnmount(stop)

  async function openCamera(): Promise<void> {
    post({
      action: 'requirePermission',
      permissionCode: 'android.permission.CAMERA',
      methodName: 'startCamera',
    })
    const permission = await navigator.permissions?.query({ name: 'camera' }).catch(() => undefined)
    let isTold = false
    const tell = () => {
      if (isTold || permission?.state !== 'denied' || stage.value !== 'guide') return
      isTold = true
      void explain({ text: t('kyc.cameraNotFound') })
    }
    permission?.addEventListener('change', tell, { once: true })
    setTimeout(tell, 1000)
  }

  /** Mainland China wants to see the member's face as well. */
  function keep(picture: keyof typeof pictures, address: string): void {
    pictures[picture] = address
    if (picture === 'front') return
    if (picture === 'back' && twoCode === 'CN') stage.value = 'face'
    else void send()
  }

  async function send(): Promise<void> {
    stage.value = 'answered'
    outcome.value = undefined
    outcome.value = await sent()
  }

  async function sent(): Promise<Outcome> {
    const answer = await call(identity.apply, {
      realName: person.surname + person.name,
      idCard: person.idCard,
      idCardFront: pictures.front,
      idCardBack: pictures.back,
      handHeldIdCard: pictures.face,
      cardType,
      applyCountry: country.value,
    })
    if (!succeeded(answer) && !answer.isLost) {
      // Only what the exchange has found in the papers is told on the screen alone.
      if (answer.code !== 5000) toast(answer.msg)
      return { kind: 'refused', reason: answer.msg ?? '' }
    }
    if (answer.data === 'VERIFIED') return { kind: 'verified', reason: '' }
    if (answer.data === 'AUDITING') return { kind: 'reviewed', reason: '' }
    // A lost answer, or one that doesn't say it all: the member's record knows.
    const record = await dataOf(call(account.userSetting))
    const standing = record && identityStatus(record)
    if (standing && standing !== 'open') return { kind: standing, reason: '' }
    if (answer.isLost) return { kind: 'unsent', reason: answer.msg ?? '' }
    return { kind: 'refused', reason: refusalReason(record?.realNameRejectReason) }
  }

  /** To the page before this one, where he may choose another document. What he has typed stays. */
  function chooseAgain(): void {
    leavePerson(person)
    pages.back()
  }

  return {
    stage,
    person,
    outcome,
    busy,
    toGuide,
    openCamera,
    keep,
    send,
    chooseAgain,
    browserLink: computed(() =>
      browserLink(
        readSettings().shareSite,
        { ...person, twoCode, cardType, country: country.value },
        { token: readToken(), id: readMemberId(), key: readSigningKey() },
      ),
    ),
  }
}
