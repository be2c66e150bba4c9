import type { Call } from '@common/backend/endpoint'
import { installRuntime } from '@common/runtime/runtime'
import { readingTimeMs } from '@common/texts/readingTime'
import { pages, phone, toast, usePage } from '@kit'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { useUserStore } from '../session/user'
import { onReconnect } from './connectionLoss'

/** The first screen is there before anything can be asked. */
const exchange = () => loadWithRetry(() => import('../requests/exchange'))
const call = (async (endpoint, ...fields) => (await exchange()).call(endpoint, ...fields)) as Call

/** From now on what both halves share works for the native one. */
export const startRuntime = (): void =>
  installRuntime({
    storage: phone.storage,
    call,
    toast: (text) => text && toast(text, { duration: readingTimeMs(text) }),
    usePageVisibility: usePage,
    memberId() {
      const { isLoggedIn, quonUserInfo } = useUserStore()
      return isLoggedIn ? String(quonUserInfo.id ?? quonUserInfo.uid) : undefined
    },
    onReconnect,
    pendingRequests: async () => (await loadWithRetry(() => import('../requests/outbox'))).outbox.pending(),
    openPage: pages.open,
    savePicture: (picture) => phone.media.savePicture(picture, `Tarvello-${Date.now()}.png`),
    copyText: phone.clipboard.write,
    pasteText: phone.clipboard.read,
  })
