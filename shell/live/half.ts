/*
 * Gives the shared half what it needs from the native shell: storage, calls to the exchange,
 * toasts, the member's id, pictures and the clipboard. The request modules are imported only when
 * a call is made or the outbox is looked into, so nothing here pulls them in beforehand.
 */
import type { Call } from '@common/backend/endpoint'
import { installHalf } from '@common/halves/half'
import { readingTime } from '@common/texts/readingTime'
import { pages, phone, toast, usePage } from '@kit'
import { arrived } from '@common/asking/arrived'
import { useUserStore } from '../session/user'
import { onNewWay } from './lostTouch'

/** The first screen is there before anything can be asked. */
const exchange = () => arrived(() => import('../requests/exchange'))
const call = (async (endpoint, ...fields) => (await exchange()).call(endpoint, ...fields)) as Call

/** From now on what both halves share works for the native one. */
export const startHalf = (): void =>
  installHalf({
    storage: phone.storage,
    call,
    toast: (text) => text && toast(text, { duration: readingTime(text) }),
    usePage,
    // `uid` steps in only where `id` is null or undefined, so an id of 0 still gives "0".
    memberId() {
      const { isLoggedIn, quonUserInfo } = useUserStore()
      return isLoggedIn ? String(quonUserInfo.id ?? quonUserInfo.uid) : undefined
    },
    onNewWay,
    underway: async () => (await arrived(() => import('../requests/outbox'))).outbox.pending(),
    openPage: pages.open,
    savePicture: (picture) => phone.media.savePicture(picture, `Tarvello-${Date.now()}.png`),
    copyText: phone.clipboard.write,
    pasteText: phone.clipboard.read,
  })
