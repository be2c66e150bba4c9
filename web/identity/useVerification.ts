/*
 * Drives the identity check from the person's details over the guide and the pictures to an
 * outcome. `stage` says which part is shown: openGuide checks the person and the country, the
 * app's startCamera call opens the pictures, and savePicture sends once the last one is there. The
 * person, the pictures and the country stay in the closure, so send can repeat a lost request with
 * the same documents.
 */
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
import { identityStatus } from '@common/verification/identityStatus'
import { expose, post } from '../page/bridge'
import { readMemberId, readSigningKey, readToken } from '../requests/session'
import { useLanguage } from '../session/useLanguage'
import { explain } from '../views/dialog/ask'
import { browserLink } from './browserLink'
import { savePerson, missingField, type Person, takePerson } from './person'
import { refusalReason } from './refusalReason'

/**
 * - `rejected`: by the exchange, with a reason.
 * - `unsent`: the request was lost and can be repeated.
 */
export interface VerificationResult {
  kind: 'verified' | 'inReview' | 'rejected' | 'unsent'
  reason: string
}

type Query = Partial<ReturnType<typeof routes.security.identitySteps.read>>

/**
 * Collects the person and the pictures, and sends them. The query names the document. In the phone's browser it also
 * has the person; in the app that would be unsafe.
 */
export function useVerification({ twoCode = '', cardType: document, ...query }: Query) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const countries = useCountries()
  // Anything but '2', a missing type included, counts as '1'.
  const cardType = document === '2' ? '2' : '1'
  // In the app the whole query is ignored here, and the details come from what chooseDocument
  // saved before.
  const parameters: Partial<typeof query> = isInApp ? { ...takePerson() } : query
  const readParameter = (name: keyof typeof query) => parameters[name] ?? ''

  const stage = shallowRef<'person' | 'guide' | 'photos' | 'face' | 'outcome'>(
    readParameter('step') === '2' ? 'guide' : 'person',
  )
  const person = reactive<Person>({
    name: readParameter('name'),
    surname: readParameter('surname'),
    idCard: readParameter('idCard'),
  })
  // The list's name wins. The query's country only fills in while the list is empty or lacks the
  // code.
  const country = computed(
    () => countries.list.find((each) => each.twoCode === twoCode)?.zhName ?? readParameter('country'),
  )
  const pictures = { front: '', back: '', face: '' }
  const outcome = shallowRef<VerificationResult>()

  const openGuide = () =>
    run(async () => {
      // The order matters: the person is checked before any loading, and the list is loaded only
      // if it is empty. After that, no country means either an unknown code in a loaded list or a
      // failed load, and each has its own message.
      const missing = missingField(person)
      if (missing) return toast(t(missing))
      if (!countries.list.length) await countries.load.again()
      if (country.value) stage.value = 'guide'
      else if (countries.list.length) toast(t('czsb'))
      else showLoadError(countries.load)
    })

  // The app calls this when the camera is allowed, but never reports a refusal.
  const stop = expose('startCamera', () => void (stage.value === 'guide' && (stage.value = 'photos')))
  // Vue ties this hook to the component being set up, so useVerification has to be called during
  // setup.
  onBeforeUnmount(stop)

  // Asks the app for the camera, then watches the browser's own permission, the one place where a
  // refusal can be noticed.
  async function openCamera(): Promise<void> {
    post({
      action: 'requirePermission',
      permissionCode: 'android.permission.CAMERA',
      methodName: 'startCamera',
    })
    // Without the permissions API, or when it rejects this name, `permission` is undefined and
    // nothing is explained.
    const permission = await navigator.permissions?.query({ name: 'camera' }).catch(() => undefined)
    let isExplained = false
    const explainMissingCamera = () => {
      // Both the event and the timer come here, so the flag keeps the dialog to one. Once the
      // stage has left the guide, the camera was allowed.
      if (isExplained || permission?.state !== 'denied' || stage.value !== 'guide') return
      isExplained = true
      void explain({ text: t('kyc.cameraNotFound') })
    }
    permission?.addEventListener('change', explainMissingCamera, { once: true })
    // A permission that was denied earlier fires no change event, so it is looked at once more
    // after a second.
    setTimeout(explainMissingCamera, 1000)
  }

  /** Documents of mainland China need a video of the face as well. */
  function savePicture(picture: keyof typeof pictures, address: string): void {
    pictures[picture] = address
    // The front never sends; the back does, or the face for CN. The front therefore has to be
    // saved before them.
    if (picture === 'front') return
    if (picture === 'back' && twoCode === 'CN') stage.value = 'face'
    else void send()
  }

  async function send(): Promise<void> {
    stage.value = 'outcome'
    // Cleared first, so a repeated sending doesn't show the former outcome while it runs.
    outcome.value = undefined
    outcome.value = await submitDocuments()
  }

  async function submitDocuments(): Promise<VerificationResult> {
    // The surname comes first and without a space: Lee and Ann are sent as LeeAnn.
    const response = await call(identity.apply, {
      realName: person.surname + person.name,
      idCard: person.idCard,
      idCardFront: pictures.front,
      idCardBack: pictures.back,
      handHeldIdCard: pictures.face,
      cardType,
      applyCountry: country.value,
    })
    // Only a refusal that really came back ends here; a lost response goes on to the record below.
    if (!succeeded(response) && !response.isLost) {
      // Code 5000 is a reason that the screen shows by itself.
      if (response.code !== 5000) toast(response.msg)
      return { kind: 'rejected', reason: response.msg ?? '' }
    }
    if (response.data === 'VERIFIED') return { kind: 'verified', reason: '' }
    if (response.data === 'AUDITING') return { kind: 'inReview', reason: '' }
    // The response was lost or incomplete, so check the member's record.
    const record = await dataOf(call(account.userSetting))
    const status = record && identityStatus(record)
    if (status === 'verified' || status === 'inReview') return { kind: status, reason: '' }
    // Reached when the record shows no arrival or couldn't be read either, so sending again is
    // offered.
    if (response.isLost) return { kind: 'unsent', reason: response.msg ?? '' }
    return { kind: 'rejected', reason: refusalReason(record?.realNameRejectReason) }
  }

  function chooseDocument(): void {
    // Saved before leaving, so that the next useVerification in the app can take the person up
    // again.
    savePerson(person)
    pages.back()
  }

  return {
    stage,
    person,
    outcome,
    busy,
    openGuide,
    openCamera,
    savePicture,
    send,
    chooseDocument,
    browserLink: computed(() =>
      browserLink(
        readSettings().shareSite,
        { ...person, twoCode, cardType, country: country.value },
        { token: readToken(), id: readMemberId(), key: readSigningKey() },
      ),
    ),
  }
}
