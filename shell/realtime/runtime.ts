import type { Call } from '@common/backend/endpoint'
import { installRuntime } from '@common/runtime/runtime'
import { readingTimeMs } from '@common/texts/readingTime'
import { pages, phone, toast, usePage } from '@kit'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { useUserStore } from '../session/user'
import { onReconnect } from './connectionLoss'

// Loaded on demand: the first screen appears before any request.
const loadExchange = () => loadWithRetry(() => import('../requests/exchange'))
const call = (async (endpoint, ...fields) => (await loadExchange()).call(endpoint, ...fields)) as Call

export const startRuntime = (): void =>
  installRuntime({
    storage: phone.storage,
    call,
    // An empty or missing text shows no toast.
    toast: (text) => text && toast(text, { durationMs: readingTimeMs(text) }),
    usePageVisibility: usePage,
    memberId() {
      const { isLoggedIn, quonUserInfo } = useUserStore()
      // `uid` stands in only for an `id` that is null or undefined, so an id of 0 still gives "0".
      return isLoggedIn ? String(quonUserInfo.id ?? quonUserInfo.uid) : undefined
    },
    onReconnect,
    pendingRequests: async () => (await loadWithRetry(() => import('../requests/outbox'))).outbox.pending(),
    openPage: pages.open,
    savePicture: (picture) => phone.media.savePicture(picture, `Tarvello-${Date.now()}.png`),
    copyText: phone.clipboard.write,
    pasteText: phone.clipboard.read,
  })
