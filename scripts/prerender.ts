/*
 * Renders three variants of the first screen to HTML strings, with placeholders where texts
 * belong, and writes them into the page with an inline script that puts one of them together in
 * the browser. Each variant comes from `renderScreen`, which replaces globals such as `document`,
 * so the renders run one after another and not in parallel. The placeholder names found in the
 * markup decide which texts of each language go into the script.
 */
import { readFileSync, writeFileSync } from 'node:fs'
import { createPinia } from 'pinia'
import { createSSRApp } from 'vue'
import { renderToString } from 'vue/server-renderer'
import { loadTexts, type ShellTexts } from '../common/texts'
import { deviceStorage } from '../common/runtime/deviceStorage'
import { languages } from '../common/texts/languages'
import { routes } from '../common/routes'
import { usePhone } from '../kit/phone'
import { startScreen } from '../kit/screen'
import Screen from '../kit/screen/Screen.vue'
import { testPhone } from '../kit/testing'
import Guide from '../shell/account/guide/GuideScreen.vue'
import { seenGuide } from '../shell/account/guide/seen'
import Home from '../shell/home/HomeScreen.vue'
import { startRuntime } from '../shell/realtime/runtime'
import { useI18nStore } from '../shell/session/i18n'
import { useUserStore } from '../shell/session/user'
import { nameTabs, tabs } from '../shell/start/tabs'

/**
 * Renders the first screen into the page, so that it shows before the app's scripts have run. An inline script fills in the
 * texts of the user's language and chooses the screen for a newcomer, a guest or a member.
 */
export async function prerender(page: string): Promise<void> {
  const guest = await renderScreen({ isMember: false })
  const member = await renderScreen({ isMember: true })
  const newcomer = await renderScreen({ start: routes.auth.guide() })
  const names = new Set(
    Array.from((guest + member + newcomer).matchAll(textPlaceholder), ([, name = '']) => name),
  )
  const texts: Record<string, Record<string, string>> = {}
  for (const { value: language } of languages) {
    const dictionary = await loadTexts(language)
    // The script inserts these texts through `innerHTML`, so they must be escaped by then.
    texts[language] = Object.fromEntries(
      Array.from(names, (name) => [name, escapeHtml(findText(dictionary, name))]),
    )
  }
  // A page language of `en-US` finds the key `en_US`; an unknown one leaves the texts empty. The
  // guide's key is checked first, so a member without it still gets the newcomer's screen.
  const script =
    `{const texts=${toScriptJson(texts)}[document.documentElement.lang.replace('-','_')]||{};` +
    `const screen=!localStorage['device:${seenGuide().key}']?${toScriptJson(newcomer)}:` +
    `localStorage['device:${deviceStorage.member.key}']?${toScriptJson(member)}:${toScriptJson(guest)};` +
    `const app=document.getElementById('app');` +
    `app.innerHTML=screen.replace(${textPlaceholder},(_,name)=>texts[name]||'');` +
    `app.onclick=({clientX,clientY})=>app.earlyTap=[clientX,clientY]}`
  const images = new Set(
    Array.from((guest + member).matchAll(/<img [^>]*?\bsrc="([^"]+)"/g), ([, source = '']) => source),
  )
  const links = Array.from(images, (source) => `<link rel="preload" as="image" href="${source}" />\n    `)
  // Replacement functions keep a `$` in the markup or texts from being read as a replacement
  // pattern.
  const html = readFileSync(page, 'utf8')
    .replace('<link', () => `${links.join('')}<link`)
    .replace('</body>', () => `  <script>${script}</script>\n  </body>`)
  writeFileSync(page, html)
}

/** Values from the phone's storage, such as a total. They are left empty, and the app fills them in. */
const phoneOnlyText = /(<span class="live"[^>]*>)[^<]*(<\/span>)/g

/** Stands for a text of the dictionary. */
const textPlaceholder = /⟦([\w.]+)⟧/g

async function renderScreen({
  isMember = false,
  start,
}: {
  isMember?: boolean
  start?: string
}): Promise<string> {
  // The server writes the settings into the page.
  const settings = { textContent: JSON.stringify({ lines: [] }) }
  Object.assign(globalThis, {
    document: { getElementById: () => settings, location: {} },
    addEventListener() {},
  })
  usePhone(testPhone())
  startRuntime()
  // Installing Pinia also makes it the active one, which the store calls below need outside a
  // component. A new one for each render keeps a member's state out of the other variants.
  const app = createSSRApp(Screen).use(createPinia())
  const texts = withPlaceholders(await loadTexts('en_US')) as ShellTexts
  useI18nStore().language = texts
  if (isMember) useUserStore().setQuonUserInfo({ id: 1 })
  nameTabs(texts)
  const pages = {
    [routes.markets.home.path]: async () => ({ default: Home }),
    [routes.auth.guide.path]: async () => ({ default: Guide }),
  }
  await startScreen({ pages, tabs, start })
  return (await renderToString(app)).replace(phoneOnlyText, '$1$2')
}

/**
 * Keeps the shape of the dictionary but puts each text's own path in its place: `{ home: { title:
 * 'Hi' } }` becomes `{ home: { title: '⟦home.title⟧' } }`. `findText` later follows the same
 * dotted path.
 */
function withPlaceholders(texts: object, path = ''): object {
  return Object.fromEntries(
    Object.entries(texts).map(([name, text]) => [
      name,
      typeof text === 'string' ? `⟦${path}${name}⟧` : withPlaceholders(text, `${path}${name}.`),
    ]),
  )
}

/**
 * `Object()` turns a missing group into an empty object, because `Reflect.get` throws on anything
 * else.
 */
const findText = (texts: object, name: string): string =>
  String(name.split('.').reduce<unknown>((group, key) => Reflect.get(Object(group), key), texts))

const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (char) => `&#${char.charCodeAt(0)};`)
const toScriptJson = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c')
