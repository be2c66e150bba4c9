import { viewStorage } from '@common/runtime/viewStorage'
import { appeals, trades } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { type Appeal, sentenceKinds } from '@common/records/c2c/appeals'
import { interpolate } from '@common/texts/interpolate'
import type { WebTextKey } from '@common/texts/web'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, reactive, shallowRef, watch } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { confirm } from '../../views/dialog/ask'
import { askForTrade, showStepError } from '../trade'
import { evidenceOf, isDecided, isOwn, isStanding } from './appeal'
import { waitForPendingEvidence, withChanges } from './pendingEvidence'

interface Query {
  orderNo: string
  directionName: 'buy' | 'sell'
  editType?: string
}

/** Where the list of orders keeps which of its pages was open. */

/** One side of an order says that something has gone wrong: the form, what both have shown, and the verdict. */
export function useAppeal({ orderNo, directionName, editType }: Query) {
  const { t } = useLanguage()
  const direction = directionName === 'sell' ? 1 : 0
  const ofTrade = { otcOrderNo: orderNo, direction } as const

  const appeal = shallowRef<Appeal>()
  const ask = () => call(appeals.appeal, ofTrade)
  const known = useAsyncData(async () => {
    const answer = await ask()
    // An order without an appeal is an answer, too.
    if (succeeded(answer)) appeal.value = answer.data ?? undefined
    return succeeded(answer) || { ...answer, data: undefined }
  }, memberId)

  const trade = useAsyncData(() => askForTrade({ orderNo, direction }), memberId)
  const kind = () => trade.data && sentenceKinds.reason[trade.data.side]
  const reasons = useAsyncData(() => call(trades.sentences, { templateType: kind() ?? 4 }), kind)

  const isAdding = shallowRef(false)
  const step = computed(() => {
    if (!isStanding(appeal.value)) return 'file'
    return isAdding.value && !isDecided(appeal.value) ? 'add' : 'view'
  })

  // A member who waits for the verdict sees it come, and what the other side shows.
  known.keepFresh(() => (step.value === 'view' && !isDecided(appeal.value) ? 10_000 : undefined))
  usePageVisibility().onReturn(() => void known.renew())

  const typed = reactive({
    reason: undefined as { content: string; selectType: number | string } | undefined,
    what: '',
    contactType: 1 as Appeal['contractType'],
    contact: '',
  })
  const files = reactive({ images: [] as readonly string[], video: [] as readonly string[] })
  const uploads = reactive({ image: false, video: false })

  const evidence = () => ({ appealImages: files.images.join(','), appealVideo: files.video.join(',') })
  /** What the user had shown when they began to add something. */
  let before: readonly string[] = []

  /** Keeps what was sent before and has arrived only now. */
  async function joinEarlier(): Promise<void> {
    await waitForPendingEvidence()
    const { data: now } = await ask()
    if (!now) return
    const { images, video } = evidenceOf(now, memberId()).own
    files.images = withChanges(images, before, files.images)
    if (!files.video.length) files.video = video
  }
  const isUploading = (): WebTextKey | false => (uploads.image || uploads.video) && 'c2c.stillUploading'
  /** The first thing that is missing. */
  const problem = (): WebTextKey | false => {
    if (step.value === 'add')
      return !files.images.length && !uploads.image ? 'c2c.appealRule.pic' : isUploading()
    if (!typed.reason) return 'c2c.appealRule.reason'
    if (!typed.what.trim()) return 'c2c.appealRule.desc'
    if (!typed.contact) return 'c2c.appealRule.contact'
    return isUploading()
  }

  const { busy, run } = useBusy()
  /** One step at a time. */
  async function take(step: Promise<Envelope>, next: string): Promise<undefined> {
    const answer = await step
    if (!succeeded(answer)) {
      await known.renew()
      // What was decided meanwhile is shown here.
      if (isStanding(appeal.value)) return showError(answer) as undefined
      return showStepError({ orderNo, direction }, answer)
    }
    pages.replace(next)
    return untilPageCloses
  }
  const done = routes.c2c.done({ type: 'appeal', orderNo, directionName, pageStep: '1' })

  const submit = () =>
    run(async () => {
      const missing = problem()
      if (missing) return toast(t(missing))
      if (step.value === 'add') {
        await joinEarlier()
        return take(call(appeals.addEvidence, { ...ofTrade, ...evidence() }), done)
      }
      const change = call(appeals.file, {
        ...ofTrade,
        ...evidence(),
        reasonType: typed.reason?.selectType ?? '',
        problemDesc: typed.what,
        contractType: typed.contactType,
        contractInformation: typed.contact,
      })
      return take(change, done)
    })

  const withdraw = () =>
    run(async () => {
      const text = interpolate(t('c2c.cancelAppealTip'), { minutes: 5 })
      const title = t('c2c.appealForm.cancel')
      if (!(await confirm({ title, text, cancel: t('c2c.keep'), confirm: title }))) return
      const page = viewStorage.tradesShown.take()
      const list = routes.c2c.home({ tab: 'order', pageType: page === 'entrust' ? 'entrust' : 'order' })
      return take(call(appeals.withdraw, ofTrade), list)
    })

  /** What the member has shown before stays unless he takes it out. */
  function add(): void {
    if (!appeal.value) return
    const { own } = evidenceOf(appeal.value, memberId())
    before = own.images
    Object.assign(files, { images: own.images, video: own.video })
    isAdding.value = true
  }

  // What is sent takes the place of all that was shown before, so the member doesn't begin with nothing.
  if (editType === 'append') watch(appeal, add, { once: true })

  return {
    known,
    appeal,
    step,
    reasons,
    typed,
    files,
    uploads,
    busy,
    submit,
    withdraw,
    add,
    isInitiator: computed(() => appeal.value !== undefined && isOwn(appeal.value, memberId())),
  }
}
