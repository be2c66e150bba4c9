/*
 * Changes the language while the phone is offline and checks that the zones follow once requests
 * succeed again, with a single call of onRename. The fake server picks the label by the language
 * code in the request's address.
 */
import { showPageWith } from '@kit/screen/testing'
import { afterEach, expect, test, vi } from 'vitest'
import { chooseLanguage } from '../../session/preferences'
import { useI18nStore } from '../../session/i18n'
import { testShell } from '../../testing'
import { useZones } from './useZones'

afterEach(() => void vi.useRealTimers())

test('reloads zones in a new language as soon as the connection is back', async () => {
  const phone = testShell()
  await useI18nStore().setLangCode('en_US')
  let isOffline = false
  phone.http.onRequest = (request) =>
    isOffline
      ? request.fail()
      : request.answer({
          code: 0,
          data: [{ label: request.url.includes('ko_KR') ? '메타버스' : 'Metaverse' }],
        })
  const onRename = vi.fn()
  let result: ReturnType<typeof useZones> | undefined
  showPageWith(() => (result = useZones(onRename)))
  await expect.poll(() => result?.zones.value).toEqual(['Metaverse'])

  // The first load runs in real time. From here on, the test moves the clock, and with it the
  // retries.
  vi.useFakeTimers()
  isOffline = true
  await chooseLanguage('ko_KR')
  await vi.advanceTimersByTimeAsync(3000)
  // While no zones have loaded in the new language, the old names still fit the tickers.
  expect(onRename).not.toHaveBeenCalled()
  isOffline = false
  await vi.advanceTimersByTimeAsync(10_000)
  expect(result?.zones.value).toEqual(['메타버스'])
  // The first load must not count, as it was in the language that useZones started with.
  expect(onRename).toHaveBeenCalledOnce()
})
