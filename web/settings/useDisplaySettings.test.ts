import { languages } from '@common/texts/languages'
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { testPage } from '../testing'
import { useDisplaySettings } from './useDisplaySettings'

test.each([
  [
    'only the languages that the service and the app have',
    [{ value: 'ja_JP' }, { value: 'zh_CN' }],
    ['zh_CN'],
  ],
  [
    "all languages of the app when the service doesn't respond",
    undefined,
    languages.map(({ value }) => value),
  ],
])('offers %s', async (_, data, offered) => {
  testPage(() => data && { body: { code: 200, data } })
  const display = useDisplaySettings()
  await flushPromises()
  await expect.poll(() => display.languages.value.map(({ value }) => value)).toEqual(offered)
})
