/*
 * Runs the cleaning of markup from `common/texts/richText.ts` in Chromium and checks what is left
 * of it. Vite bundles the module in memory into a script that defines the global `richText`, and a
 * single page with this script serves all tests. `render` replaces the body of that page at each
 * call, so the tests can't run side by side. Expectations apply to the markup as the browser
 * writes it out after parsing.
 */
import { chromium, type Page } from 'playwright-core'
import { build } from 'vite'
import { afterAll, beforeAll, expect, test } from 'vitest'

// In a real browser, because the DOM of the unit tests parses markup differently.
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
  // `build` can return one result or several, and its type also allows a watcher, which has no
  // `output`. The first output is taken as the script.
  const [script] = [built].flat().flatMap((bundle) => ('output' in bundle ? bundle.output : []))
  page = await browser.newPage()
  await page.addScriptTag({ content: script?.type === 'chunk' ? script.code : '' })
})

/** Renders sanitized markup and returns it as the browser has parsed it. */
const render = (markup: string) =>
  page.evaluate(async (text) => {
    // This function runs in the page and can't see variables of the test, so the markup is passed
    // as an argument.
    const { richText } = window as unknown as { richText: { cleanMarkup(markup: string): Promise<string> } }
    document.body.innerHTML = await richText.cleanMarkup(text)
    return document.body.innerHTML
  }, markup)

test('keeps the formatting of messages', async () => {
  const message =
    '<h2>New</h2><p>Read <b>this</b><br>now</p><ul><li>one</li></ul>' +
    '<table><tbody><tr><td colspan="2">1</td></tr></tbody></table><img src="https://a.example/b.png" alt="b">'
  // The message has to be written as the browser would write it, with `tbody` and double quotes,
  // or it would differ although nothing was removed.
  expect(await render(message)).toBe(message)
})

test.each([
  ['<script>steal()</script>Hello', 'Hello'],
  ['<img src="https://a.example/b.png" onerror="steal()">', '<img src="https://a.example/b.png">'],
  ['<p style="position:fixed;inset:0" class="van-popup" id="app">Hello</p>', '<p>Hello</p>'],
  ['<style>p{display:none}</style><p>Hello</p>', '<p>Hello</p>'],
  ['<form action="https://a.example"><input name="password">Hello</form>', 'Hello'],
  ['<iframe src="https://a.example"></iframe><object data="x"></object>Hello', 'Hello'],
  ['<svg><a href="javascript:steal()">Hello</a></svg>', ''],
])('renders %s as %s', async (markup, expected) => {
  expect(await render(markup)).toBe(expected)
})

// Browsers drop line breaks within an address, so the second one is still a script. The last one
// has no scheme and takes over that of the page.
test.each([
  'javascript:steal()',
  'java\nscript:steal()',
  'data:text/html,steal',
  'intent://x',
  '//a.example',
])('removes the address of a link to %s', async (address) => {
  expect(await render(`<a href="${address}">Go</a>`)).not.toContain('href')
})

test('opens links outside the app', async () => {
  await render('<a href="https://a.example/?x=1" target="_self">Go</a>')
  const link = page.getByRole('link')
  expect(await link.getAttribute('href')).toBe('https://a.example/?x=1')
  expect(await link.getAttribute('target')).toBe('_blank')
})
