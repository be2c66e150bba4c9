import { chromium, type Page } from 'playwright-core'
import { build } from 'vite'
import { afterAll, beforeAll, expect, test } from 'vitest'

// What markup does is decided by a real browser, not by the imitation that the quick tests run in.
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM })
afterAll(() => browser.close())
let page: Page

beforeAll(async () => {
  const built = await build({
    configFile: false,
    logLevel: 'silent',
    define: { 'process.env.NODE_ENV': '"production"' },
    build: { write: false, lib: { entry: 'common/texts/richText.ts', formats: ['iife'], name: 'richText' } },
  })
  const [script] = [built].flat().flatMap((bundle) => ('output' in bundle ? bundle.output : []))
  page = await browser.newPage()
  await page.addScriptTag({ content: script?.type === 'chunk' ? script.code : '' })
})

/** Shows cleaned markup on the page and reads it back. */
const shown = (markup: string) =>
  page.evaluate(async (text) => {
    const { richText } = window as unknown as { richText: { cleanMarkup(markup: string): Promise<string> } }
    document.body.innerHTML = await richText.cleanMarkup(text)
    return document.body.innerHTML
  }, markup)

test('what a message needs stays', async () => {
  const message =
    '<h2>New</h2><p>Read <b>this</b><br>now</p><ul><li>one</li></ul>' +
    '<table><tbody><tr><td colspan="2">1</td></tr></tbody></table><img src="https://a.example/b.png" alt="b">'
  expect(await shown(message)).toBe(message)
})

test.each([
  ['<script>steal()</script>Hello', 'Hello'],
  ['<img src="https://a.example/b.png" onerror="steal()">', '<img src="https://a.example/b.png">'],
  ['<p style="position:fixed;inset:0" class="van-popup" id="app">Hello</p>', '<p>Hello</p>'],
  ['<style>p{display:none}</style><p>Hello</p>', '<p>Hello</p>'],
  ['<form action="https://a.example"><input name="password">Hello</form>', 'Hello'],
  ['<iframe src="https://a.example"></iframe><object data="x"></object>Hello', 'Hello'],
  ['<svg><a href="javascript:steal()">Hello</a></svg>', ''],
])('%s is shown as %s', async (markup, rest) => {
  expect(await shown(markup)).toBe(rest)
})

test.each([
  'javascript:steal()',
  'java\nscript:steal()',
  'data:text/html,steal',
  'intent://x',
  '//a.example',
])('a link to %s leads nowhere', async (address) => {
  expect(await shown(`<a href="${address}">Go</a>`)).not.toContain('href')
})

test('links open outside the app', async () => {
  await shown('<a href="https://a.example/?x=1" target="_self">Go</a>')
  const link = page.getByRole('link')
  expect(await link.getAttribute('href')).toBe('https://a.example/?x=1')
  expect(await link.getAttribute('target')).toBe('_blank')
})
