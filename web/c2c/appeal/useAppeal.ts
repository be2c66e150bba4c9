/*
 * Runs the appeal page of one order: filing an appeal, viewing it, adding evidence and withdrawing
 * it. The loaded appeal decides the step, and the step decides what is checked and sent. Requests
 * that change the appeal share one path, which moves to the next page on success and reloads the
 * appeal on failure to find out what happened. A watcher leaves the page if the other side
 * withdraws meanwhile.
 */
import { appeals, trades } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { type Appeal, templateKinds } from '@common/records/c2c/appeals'
import { interpolate } from '@common/texts/interpolate'
import type { WebTextKey } from '@common/texts/web'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, reactive, shallowRef, watch } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { toastAndLeave } from '../../page/leave'
import { confirm } from '../../views/dialog/ask'
import { fetchTrade, showStepError } from '../trade'
import { evidenceOf, isDecided, isOwn, isActive } from './appeal'
import { waitForPendingEvidence, mergeChanges } from './pendingEvidence'

interface Query {
  orderNo: string
  directionName: 'buy' | 'sell'
  editType?: string
}

export function useAppeal({ orderNo, directionName, editType }: Query) {
  const { t } = useLanguage()
  const direction = directionName === 'sell' ? 1 : 0
  const tradeParams = { otcOrderNo: orderNo, direction } as const

  const appeal = shallowRef<Appeal>()
  const fetchAppeal = () => call(appeals.appeal, tradeParams)
  const load = useAsyncData(async () => {
    // A failed reload keeps the appeal that is already shown; only a successful response can clear
    // it.
    const response = await fetchAppeal()
    // An order without an appeal is a valid response.
    if (succeeded(response)) appeal.value = response.data ?? undefined
    return succeeded(response) || { ...response, data: undefined }
  }, memberId)

  const trade = useAsyncData(() => fetchTrade({ orderNo, direction }), memberId)
  // Reasons differ for buyers and sellers, so they depend on the trade, which tells the user's
  // side.
  const reasonKind = () => trade.data && templateKinds.reason[trade.data.side]
  const reasons = useAsyncData(() => call(trades.templates, { templateType: reasonKind() ?? 4 }), reasonKind)

  const isAdding = shallowRef(false)
  // A withdrawn appeal counts as none, which leads back to filing. A verdict ends adding and
  // returns to the view.
  const step = computed(() => {
    if (!isActive(appeal.value)) return 'file'
    return isAdding.value && !isDecided(appeal.value) ? 'add' : 'view'
  })

  // Polls every 10 s while an undecided appeal is viewed. Filing and adding stop it.
  load.keepFresh(() => (step.value === 'view' && !isDecided(appeal.value) ? 10_000 : undefined))
  usePageVisibility().onReturn(() => void load.refresh())

  const typed = reactive({
    reason: undefined as { content: string; selectType: number | string } | undefined,
    description: '',
    contactType: 1 as Appeal['contractType'],
    contact: '',
  })
  const files = reactive({ images: [] as readonly string[], video: [] as readonly string[] })
  const uploading = reactive({ image: false, video: false })

  // Joined with commas, the form in which `evidenceOf` splits them again.
  const evidence = () => ({ appealImages: files.images.join(','), appealVideo: files.video.join(',') })
  /** The evidence when the user began to add to it. */
  let imagesBefore: readonly string[] = []

  /** Includes evidence that was sent earlier and has arrived only now. */
  async function mergePendingEvidence(): Promise<void> {
    // The wait must come before the fetch, or the fetched evidence could lack what was still on
    // its way and the new request would replace it.
    await waitForPendingEvidence()
    const { data: current } = await fetchAppeal()
    if (!current) return
    const { images, video } = evidenceOf(current, memberId()).own
    // With ["a"] at the start, ["a", "late"] now and ["a", "new"] chosen, this sends a, late and
    // new.
    files.images = mergeChanges(images, imagesBefore, files.images)
    // Videos aren't merged: a chosen one wins, and the one on record is kept if none is chosen.
    if (!files.video.length) files.video = video
  }
  const uploadProblem = (): WebTextKey | false => (uploading.image || uploading.video) && 'c2c.stillUploading'
  // Returns the first thing that keeps the form from being sent. When adding, an image still
  // uploading counts as being on its way, so the user is told to wait rather than to pick one.
  const problem = (): WebTextKey | false => {
    if (step.value === 'add')
      return !files.images.length && !uploading.image ? 'c2c.appealRule.pic' : uploadProblem()
    if (!typed.reason) return 'c2c.appealRule.reason'
    if (!typed.description.trim()) return 'c2c.appealRule.desc'
    if (!typed.contact) return 'c2c.appealRule.contact'
    return uploadProblem()
  }

  const { busy, run } = useBusy()
  const leaveWithdrawn = () => toastAndLeave(t('c2c.appealForm.withdrawn'))
  // Without leaving, the page would turn into the form for a new appeal. During a submission or
  // withdrawal `submitStep` deals with this itself, so the user isn't sent back twice.
  watch(appeal, (now, before) => {
    if (isActive(before) && !isActive(now) && !busy.value) leaveWithdrawn()
  })

  async function submitStep(request: Promise<Envelope>, nextPage: string): Promise<undefined> {
    // Has to be read before the reload below, which may replace the appeal.
    const wasActive = isActive(appeal.value)
    const response = await request
    if (!succeeded(response)) {
      // A refusal often means that the appeal or the order has moved on. If the appeal is still
      // active, the error is shown. If it was active before, it has been withdrawn. If there was
      // none, the order's own state has to explain the refusal.
      await load.refresh()
      // The reloaded page shows the new state of the appeal.
      if (isActive(appeal.value)) return showError(response) as undefined
      if (wasActive) return leaveWithdrawn()
      return showStepError({ orderNo, direction }, response)
    }
    pages.replace(nextPage)
    // Stays busy until the page is gone, so a second tap can't send the request again.
    return untilPageCloses
  }
  const donePage = routes.c2c.done({ type: 'appeal', orderNo, directionName, pageStep: '1' })

  const submit = () =>
    run(async () => {
      const missing = problem()
      if (missing) return toast(t(missing))
      if (step.value === 'add') {
        // Runs before `evidence()` is read, because it changes the files to be sent.
        await mergePendingEvidence()
        return submitStep(call(appeals.addEvidence, { ...tradeParams, ...evidence() }), donePage)
      }
      const request = call(appeals.file, {
        ...tradeParams,
        ...evidence(),
        reasonType: typed.reason?.selectType ?? '',
        problemDesc: typed.description,
        contractType: typed.contactType,
        contractInformation: typed.contact,
      })
      return submitStep(request, donePage)
    })

  const withdraw = () =>
    run(async () => {
      const text = interpolate(t('c2c.cancelAppealTip'), { minutes: 5 })
      const title = t('c2c.appealForm.cancel')
      if (!(await confirm({ title, text, cancel: t('c2c.keep'), confirm: title }))) return
      // Merchants and takers have separate order lists. Until the trade has loaded, the taker's
      // list is used.
      const pageType = trade.data?.role === 'merchant' ? 'entrust' : 'order'
      const list = routes.c2c.home({ tab: 'order', pageType })
      return submitStep(call(appeals.withdraw, tradeParams), list)
    })

  function startAdding(): void {
    if (!appeal.value) return
    const { own } = evidenceOf(appeal.value, memberId())
    // Keeps the starting point for the later merge. It must be the same list the user begins to
    // edit, or untouched images would look added or removed.
    imagesBefore = own.images
    Object.assign(files, { images: own.images, video: own.video })
    isAdding.value = true
  }

  // Opens the form for adding as soon as the appeal has loaded. Just once, as later reloads would
  // overwrite the files that the user has picked.
  if (editType === 'append') watch(appeal, startAdding, { once: true })

  return {
    load,
    appeal,
    step,
    reasons,
    typed,
    files,
    uploading,
    busy,
    submit,
    withdraw,
    startAdding,
    isInitiator: computed(() => appeal.value !== undefined && isOwn(appeal.value, memberId())),
  }
}
