import type { BridgeMessage, PageFunctions } from '@common/halves/bridge'
import { type Half, installHalf } from '@common/halves/half'
import { copyText, followShown, isInApp, lasting, pages } from '@kit/page'
import { shallowRef } from 'vue'
import { call, listenForAnswers } from '../requests/callViaApp'
import { confirmRepeatsBy, outbox } from '../requests/exchange'
import { lookForMember, memberId } from '../requests/session'
import { expose, post } from '../page/bridge'
import { toast } from '../page/toast'
import { whenShown } from '../page/heard'

const isShown = shallowRef(true)
const isSeen = shallowRef(true)
/** The listeners that want to know of a new way to the exchange. */
const ways = new Set<() => void>()

const storage: Half['storage'] = {
  get: (key) => lasting.getItem(key) ?? '',
  set: lasting.setItem,
  remove: lasting.removeItem,
}

/** From now on what both halves share works for the web one. */
export function startHalf(): void {
  const page = {
    isShown: () => isShown.value,
    isSeen: () => isSeen.value,
    onReturn: whenShown,
  }
  followShown((isShownNow, isSeenNow) => {
    lookForMember()
    isShown.value = isShownNow
    isSeen.value = isSeenNow
  })

  const tellWays = () => ways.forEach((listener) => listener())
  addEventListener('online', tellWays)
  expose('lineChange', tellWays)
  listenForAnswers()
  confirmRepeatsBy(async (question) => (await import('../views/dialog/ask')).confirm(question))
  installHalf({
    storage,
    call,
    toast,
    usePage: () => page,
    memberId,
    onNewWay(listener) {
      ways.add(listener)
      return () => ways.delete(listener)
    },
    underway: async () => (isInApp ? askApp({ action: 'underway' }, 'ordersUnderway') : outbox.pending()),
    openPage: pages.open,
    async savePicture(src) {
      post({ action: 'saveImg', src })
      return undefined
    },
    copyText,
    pasteText: () => askApp({ action: 'getClipboard', methodName: 'pasterGoogleCode' }, 'pasterGoogleCode'),
  })
  if (!isInApp) outbox.resume()
}

/** The app answers by calling a function of the page. */
const askApp = <Name extends keyof PageFunctions>(question: BridgeMessage, name: Name) =>
  new Promise<PageFunctions[Name][0]>((resolve) => {
    const stop = expose(name, (...[answer]) => {
      stop()
      resolve(answer)
    })
    post(question)
  })
