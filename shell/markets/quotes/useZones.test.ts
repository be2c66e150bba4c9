import { showPageWith } from '@kit/screen/testing'
import { afterEach, expect, test, vi } from 'vitest'
import { chooseLanguage } from '../../session/preferences'
import { useI18nStore } from '../../session/i18n'
import { testShell } from '../../testing'
import { useZones } from './useZones'

afterEach(() => void vi.useRealTimers())

test('zones whose names were lost with a new language come as soon as the line is back', async () => {
  const phone = testShell()
  await useI18nStore().setLangCode('en_US')
  let isBroken = false
  phone.http.onRequest = (request) =>
    isBroken
      ? request.fail()
      : request.answer({
          code: 0,
          data: [{ label: request.url.includes('ko_KR') ? '메타버스' : 'Metaverse' }],
        })
  const renamed = vi.fn()
  let shown: ReturnType<typeof useZones> | undefined
  showPageWith(() => (shown = useZones(renamed)))
  await expect.poll(() => shown?.zones.value).toEqual(['Metaverse'])

  vi.useFakeTimers()
  isBroken = true
  await chooseLanguage('ko_KR')
  await vi.advanceTimersByTimeAsync(3000)
  expect(renamed).not.toHaveBeenCalled()
  isBroken = false
  await vi.advanceTimersByTimeAsync(10_000)
  expect(shown?.zones.value).toEqual(['메타버스'])
  expect(renamed).toHaveBeenCalledOnce()
})
