/*
 * Checks that sanitized markup appears in the right order, degrades to escaped text without the
 * sanitizer, and converts to plain text.
 */
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { cleanMarkup, markupToText, useRichText } from './richText'

test('shows the newest text', async () => {
  const source = ref<string | undefined>('<b>old</b>')
  const shown = useRichText(() => source.value)
  source.value = 'plain > old'
  await expect.poll(() => shown.value).toBe('plain > old')
  // This call waits for the same sanitizer as the outdated one, which started earlier and so has
  // finished by now. Without it, a late overwrite could go unnoticed.
  await cleanMarkup('<b>old</b>')
  expect(shown.value).toBe('plain > old')
})

test('shows plain text when the sanitizer fails to load', async () => {
  // The module keeps its loaded sanitizer, so the import below needs a fresh copy to meet the
  // failure.
  vi.resetModules()
  vi.doMock('dompurify', () => Promise.reject(new Error('no connection')))
  const { cleanMarkup } = await import('./richText')
  expect(await cleanMarkup('<p>Fees &lt; 1 %</p><img src="x" onerror="steal()">')).toBe('Fees &lt; 1 %')
})

test.each([
  ['<p>Two</p><p>lines &amp; more</p>', 'Two lines & more'],
  ['of <b>5 USDT</b>.', 'of 5 USDT.'],
  ['<script>steal()</script><img src=x onerror="steal()">Hello', 'Hello'],
  ['&lt;b&gt;typed&lt;/b&gt;', '<b>typed</b>'],
  ['1 < 2', '1 < 2'],
])('converts %s to the plain text %s', (markup, text) => {
  expect(markupToText(markup)).toBe(text)
})
