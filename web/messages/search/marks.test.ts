import { plainText } from '@common/richText'
import { expect, test } from 'vitest'
import { partsOf } from './marks'

test.each([
  ['Your DEPOSIT of BTC', 'deposit', ['Your ', 'DEPOSIT', ' of BTC']],
  ['a.b or axb', 'a.b', ['', 'a.b', ' or axb']],
  ['f(x) = 1', '(x', ['f', '(x', ') = 1']],
  ['充值已到账', '到账', ['充值已', '到账', '']],
  ['nothing', 'else', ['nothing']],
])('"%s" holds "%s" where it says so', (text, query, parts) => {
  expect(partsOf(text, query)).toEqual(parts)
})

test.each([
  ['<p>Two</p><p>lines &amp; more</p>', 'Two lines & more'],
  ['of <b>5 USDT</b>.', 'of 5 USDT.'],
  ['<script>steal()</script><img src=x onerror="steal()">Hello', 'Hello'],
  ['&lt;b&gt;typed&lt;/b&gt;', '<b>typed</b>'],
  ['1 < 2', '1 < 2'],
])('%s is in plain words: %s', (markup, words) => {
  expect(plainText(markup)).toBe(words)
})
