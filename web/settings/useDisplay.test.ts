/*
 * Checks which languages are offered once the dictionary service has been asked.
 */
import { languages } from '@common/texts/languages'
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { testPage } from '../testing'
import { useDisplay } from './useDisplay'

test.each([
  ['offers what the native half lacks as well', [{ value: 'ja_JP' }, { value: 'zh_CN' }], ['zh_CN']],
  ['says nothing', undefined, languages.map(({ value }) => value)],
])('the dictionary service %s', async (_, data, offered) => {
  // Without data the handler gives no response, and the built-in list must stay.
  testPage(() => data && { body: { code: 200, data } })
  const display = useDisplay()
  await flushPromises()
  // The list can change after useDisplay has returned, so the result is polled.
  await expect.poll(() => display.languages.value.map(({ value }) => value)).toEqual(offered)
})
