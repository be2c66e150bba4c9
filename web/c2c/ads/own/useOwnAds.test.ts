/*
 * Runs ad actions against a fake exchange that keeps its own state, so that lost replies and
 * interference from another phone can be played through. Each test starts an action, answers the
 * dialog it opens, and then looks at the requests, the final state or the notice.
 */
import type { OwnAd } from '@common/records/c2c/ads'
import { webTexts } from '@common/texts/web'
import { nextTick } from 'vue'
import { expect, test } from 'vitest'
import { notice } from '../../../page/toast'
import { useRootStore } from '../../../session/rootStore'
import { testPage } from '../../../testing'
import { useAdActions } from './useOwnAds'

const ad = { advertiseNo: 'A7', advertiseStatus: true } as OwnAd

/**
 * Waits a tick for the dialog to render, then clicks the last button in the document, which is the
 * confirming one.
 */
async function confirmDialog() {
  await nextTick()
  const buttons = [...document.querySelectorAll('button')]
  buttons.at(-1)?.click()
}

// The state is read before anything is sent. An ad already offline therefore needs one request,
// and toggling it would have put it back online.
test.each([
  ['toggles an ad that is on the market', true, ['detail', 'off-or-put', 'detail']],
  ['leaves an ad that another phone has taken off the market', false, ['detail']],
])('%s', async (_, advertiseStatus, expectedRequests) => {
  const requests = testPage(({ url }) => {
    if (url.includes('off-or-put')) advertiseStatus = !advertiseStatus
    return { body: { code: 0, data: { ...ad, advertiseStatus } } }
  })
  // The list is refreshed in both cases, even when nothing had to be toggled.
  let isListRefreshed = false
  const { runAction } = useAdActions(() => (isListRefreshed = true))
  const done = runAction(ad, 'offline')
  await confirmDialog()
  await done
  expect(requests.map(({ url }) => new URL(url).pathname.split('/').at(-1))).toEqual(expectedRequests)
  expect(isListRefreshed).toBe(true)
})

// The first toggle has no net effect, so the check still finds the ad online. After a random delay
// the second one takes it offline, which makes two toggles.
test('reaches the wanted state when another phone toggles at the same moment', async () => {
  let isOnline = true
  let toggles = 0
  testPage(({ url }) => {
    // The other phone checked before as well, and undoes the first change.
    if (url.includes('off-or-put') && ++toggles > 1) isOnline = !isOnline
    return { body: { code: 0, data: { ...ad, advertiseStatus: isOnline } } }
  })
  const done = useAdActions(() => {}).runAction(ad, 'offline')
  await confirmDialog()
  await done
  expect([isOnline, toggles]).toEqual([false, 2])
})

// In both cases the reply to the deletion proves nothing, so success has to come from looking the
// ad up afterwards.
test.each([
  ['when the response is lost', undefined],
  ['when another phone has just deleted it', { code: 1, message: 'None' }],
])('reports an ad as deleted %s', async (_, response) => {
  let exists = true
  testPage(({ url }) => {
    if (url.includes('/list')) return { body: { code: 0, data: { records: exists ? [ad] : [] } } }
    // Once deleted, the single ad is refused with an error, and the empty list has to confirm that
    // it is gone.
    if (!url.includes('/del')) return { body: exists ? { code: 0, data: ad } : { code: 1, message: 'None' } }
    exists = false
    return response && { body: response }
  })
  useRootStore().setLanguage(webTexts('en'))
  const done = useAdActions(() => {}).runAction(ad, 'remove')
  await confirmDialog()
  await done
  expect(notice.value?.text).toBe('The ad is deleted')
})

test.each([
  ['mentions the held coins of an ad that sells', 'seller', true],
  ['mentions no held coins for an ad that buys', 'buyer', false],
] as const)('%s', async (_, side, isMentioned) => {
  testPage()
  useRootStore().setLanguage(webTexts('en'))
  // These are the two actions with a separate text for ads that buy.
  for (const action of ['offline', 'pause'] as const) {
    const done = useAdActions(() => {}).runAction({ ...ad, side }, action)
    await nextTick()
    const dialog = document.querySelector('[role=dialog]')
    expect(dialog?.textContent.includes('coins')).toBe(isMentioned)
    // Answers the dialog so that this run ends before the next action opens its own.
    dialog?.querySelector('button')?.click()
    await done
  }
})
