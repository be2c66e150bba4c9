import { readFileSync, writeFileSync } from 'node:fs'
import { createPinia } from 'pinia'
import { createSSRApp } from 'vue'
import { renderToString } from 'vue/server-renderer'
import { loadTexts, type ShellTexts } from '../common/texts'
import { kept } from '../common/halves/kept'
import { languages } from '../common/texts/languages'
import { ways } from '../common/ways'
import { usePhone } from '../kit/phone'
import { startScreen } from '../kit/screen'
import Screen from '../kit/screen/Screen.vue'
import { testPhone } from '../kit/testing'
import Guide from '../shell/account/guide/GuideScreen.vue'
import { seenGuide } from '../shell/account/guide/seen'
import Home from '../shell/home/HomeScreen.vue'
import { startHalf } from '../shell/live/half'
import { useI18nStore } from '../shell/session/i18n'
import { useUserStore } from '../shell/session/user'
import { nameTabs, tabs } from '../shell/start/tabs'

/**
 * Lays the first screen into the page, as the app itself draws it, so that people see it before any script has run.
 * The page fills in the texts of its language, and shows a newcomer and a member what they are to see.
 */
export async function drawFirstPicture(page: string): Promise<void> {
  const guest = await draw({ isMember: false })
  const member = await draw({ isMember: true })
  const newcomer = await draw({ start: ways.entrance.guide() })
  const names = new Set(Array.from((guest + member + newcomer).matchAll(place), ([, name = '']) => name))
  const texts: Record<string, Record<string, string>> = {}
  for (const { value: language } of languages) {
    const all = await loadTexts(language)
    texts[language] = Object.fromEntries(Array.from(names, (name) => [name, escaped(textAt(all, name))]))
  }
  const script =
    `{const texts=${inScript(texts)}[document.documentElement.lang.replace('-','_')]||{};` +
    `const picture=!localStorage['device:${seenGuide().key}']?${inScript(newcomer)}:` +
    `localStorage['device:${kept.member.key}']?${inScript(member)}:${inScript(guest)};` +
    `const app=document.getElementById('app');` +
    `app.innerHTML=picture.replace(${place},(_,name)=>texts[name]||'');` +
    `app.onclick=({clientX,clientY})=>app.earlyTap=[clientX,clientY]}`
  const images = new Set(
    Array.from((guest + member).matchAll(/<img [^>]*?\bsrc="([^"]+)"/g), ([, source = '']) => source),
  )
  const links = Array.from(images, (source) => `<link rel="preload" as="image" href="${source}" />\n    `)
  const html = readFileSync(page, 'utf8')
    .replace('<link', () => `${links.join('')}<link`)
    .replace('</body>', () => `  <script>${script}</script>\n  </body>`)
  writeFileSync(page, html)
}

/** What only the phone knows, such as a total: it keeps its place, and the app fills it in. */
const live = /(<span class="live"[^>]*>)[^<]*(<\/span>)/g

/** Where a text of the dictionary belongs. */
const place = /⟦([\w.]+)⟧/g

async function draw({ isMember = false, start }: { isMember?: boolean; start?: string }): Promise<string> {
  // Settings are written into the page when it is served.
  const settings = { textContent: JSON.stringify({ lines: [] }) }
  Object.assign(globalThis, {
    document: { getElementById: () => settings, location: {} },
    addEventListener() {},
  })
  usePhone(testPhone())
  startHalf()
  const app = createSSRApp(Screen).use(createPinia())
  const texts = places(await loadTexts('en_US')) as ShellTexts
  useI18nStore().language = texts
  if (isMember) useUserStore().setQuonUserInfo({ id: 1 })
  nameTabs(texts)
  const pages = {
    [ways.markets.home.path]: async () => ({ default: Home }),
    [ways.entrance.guide.path]: async () => ({ default: Guide }),
  }
  await startScreen({ pages, tabs, start })
  return (await renderToString(app)).replace(live, '$1$2')
}

/** The same dictionary with the name of each text in its place. */
function places(texts: object, path = ''): object {
  return Object.fromEntries(
    Object.entries(texts).map(([name, text]) => [
      name,
      typeof text === 'string' ? `⟦${path}${name}⟧` : places(text, `${path}${name}.`),
    ]),
  )
}

const textAt = (texts: object, name: string): string =>
  String(name.split('.').reduce<unknown>((group, part) => Reflect.get(Object(group), part), texts))

const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)
const inScript = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c')
