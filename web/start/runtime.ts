import { setRepeatDialog } from '@common/async/outcome'
import type { BridgeMessage, PageFunctions } from '@common/runtime/bridge'
import { type AppRuntime, installRuntime } from '@common/runtime/runtime'
import { copyText, watchVisibility, isInApp, sharedStore, pages } from '@kit/page'
import { shallowRef } from 'vue'
import { call, listenForResponses } from '../requests/callViaApp'
import { outbox } from '../requests/outbox'
import { refreshMember, memberId } from '../requests/session'
import { expose, post } from '../page/bridge'
import { toast } from '../page/toast'
import { onShown } from '../page/appEvents'

const isShown = shallowRef(true)
const isSeen = shallowRef(true)
/** Called when the exchange can be reached again or the line has changed. */
const reconnectListeners = new Set<() => void>()

const storage: AppRuntime['storage'] = {
  get: (key) => sharedStore.getItem(key) ?? '',
  set: sharedStore.setItem,
  remove: sharedStore.removeItem,
}

export function startRuntime(): void {
  const page = {
    isShown: () => isShown.value,
    isSeen: () => isSeen.value,
    onReturn: onShown,
  }
  watchVisibility((isShownNow, isSeenNow) => {
    refreshMember()
    isShown.value = isShownNow
    isSeen.value = isSeenNow
  })

  const notifyReconnect = () => reconnectListeners.forEach((listener) => listener())
  addEventListener('online', notifyReconnect)
  expose('lineChange', notifyReconnect)
  listenForResponses()
  setRepeatDialog(async (question) => (await import('../views/dialog/ask')).confirm(question))
  installRuntime({
    storage,
    call,
    toast,
    usePageVisibility: () => page,
    memberId,
    onReconnect(listener) {
      reconnectListeners.add(listener)
      return () => reconnectListeners.delete(listener)
    },
    pendingRequests: async () =>
      isInApp ? requestFromApp({ action: 'underway' }, 'ordersUnderway') : outbox.pending(),
    openPage: pages.open,
    async savePicture(src) {
      post({ action: 'saveImg', src })
      return undefined
    },
    copyText,
    pasteText: () =>
      requestFromApp({ action: 'getClipboard', methodName: 'pasterGoogleCode' }, 'pasterGoogleCode'),
  })
  if (!isInApp) outbox.resume()
}

const requestFromApp = <Name extends keyof PageFunctions>(message: BridgeMessage, name: Name) =>
  new Promise<PageFunctions[Name][0]>((resolve) => {
    const stop = expose(name, (...[response]) => {
      stop()
      resolve(response)
    })
    post(message)
  })
