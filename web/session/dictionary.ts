/*
 * Keeps the page's texts in the chosen language, layered from the bundled texts and newer ones of
 * the dictionary service. setPageLanguage shows what the device already has: stored service texts
 * merged over the bundled ones, or the bundled ones alone. refreshTexts asks the service for the
 * store's language, so that has to be set first; it shows a changed answer and stores it for
 * later. Both wait for imports, so pageLanguage and mergedTexts decide whether a finished load may
 * still be shown.
 */
import { storedTexts } from '@common/runtime/viewStorage'
import { withQuery } from '@common/texts/addresses'
import { isRecord, parseJson } from '@common/records/json'
import { readSettings } from '@common/runtime/settings'
import { packOf } from '@common/texts/languages'
import type { WebTexts } from '@common/texts/web'
import { exchangeNow } from '@common/time/exchangeTime'
import { cookies, fetchRelayed } from '@kit/page'
import { useRootStore } from './rootStore'

type Texts = Partial<WebTexts>
type TextRecord = Readonly<Record<string, unknown>>

const packs = import.meta.glob<Texts>('@common/texts/*/web.ts', { import: 'web' })
const english = () => import('@common/texts/en/web').then(({ web }) => web)
/**
 * A language without a pack of its own gets the English one. A failed import gives an empty
 * dictionary, not an error.
 */
const loadBundledTexts = (langCode: string): Promise<Texts> =>
  (packs[`/common/texts/${packOf(langCode)}/web.ts`] ?? english)().catch(() => ({}))

/** The language of each dictionary that includes the service's texts. */
const mergedTexts = new WeakMap<Texts, string>()
let pageLanguage = ''

/** Doesn't wait for new texts of the service: see `refreshTexts`. */
export async function setPageLanguage(langCode: string): Promise<void> {
  const store = useRootStore()
  store.setLangCode(langCode)
  document.documentElement.lang = langCode.replace('_', '-')
  pageLanguage = langCode
  if (mergedTexts.get(store.language) === langCode) return
  const stored = parseTexts(parseJson(storedTexts(langCode).get()))
  if (stored) return showTexts(langCode, stored)
  const bundled = await loadBundledTexts(langCode)
  // During the import the page may have moved on, to another language or to service texts that
  // refreshTexts has shown for this one. An empty pack leaves the previous texts on screen.
  if (isFilled(bundled) && mergedTexts.get(store.language) !== langCode && pageLanguage === langCode)
    store.setLanguage(bundled)
}

async function showTexts(langCode: string, updates: TextRecord): Promise<void> {
  const texts = mergeTexts(await loadBundledTexts(langCode), updates) as Texts
  mergedTexts.set(texts, langCode)
  if (pageLanguage === langCode) useRootStore().setLanguage(texts)
}

/** Shared by all web views until the app restarts: the loaded language, or the requested one and when. */
const requestCookie = 'quon_texts'
const requestTimeoutMs = 30_000

function isRequested(langCode: string): boolean {
  const [language, requestedAt] = cookies.get(requestCookie).split(' ')
  // The value "zh_CN" means loaded. "zh_CN 1000000" means requested at that time and counts until
  // 1030000, so a view that closes during its request doesn't block the others for good.
  return language === langCode && (!requestedAt || exchangeNow() - Number(requestedAt) < requestTimeoutMs)
}

/** Fetches the service's texts once per start of the app; a failed request is repeated by the next screen. */
export async function refreshTexts(): Promise<void> {
  const { langCode } = useRootStore()
  if (isRequested(langCode)) return
  cookies.set(requestCookie, `${langCode} ${exchangeNow()}`)
  const texts = await fetchTexts(langCode).catch(() => undefined)
  if (!texts) return cookies.remove(requestCookie)
  cookies.set(requestCookie, langCode)
  const stored = storedTexts(langCode)
  const text = JSON.stringify(texts)
  if (text === stored.get()) return
  await showTexts(langCode, texts)
  try {
    stored.set(text)
  } catch {
    // storage is full
  }
}

async function fetchTexts(langCode: string): Promise<TextRecord | undefined> {
  const response = await fetchRelayed(
    withQuery(`${readSettings().dictionary}/api/getLanguage`, { langCode }),
    {
      signal: AbortSignal.timeout(requestTimeoutMs),
    },
  )
  const body = parseTexts(await response.json())
  // A readable response isn't enough: without code 200 and a record with at least one entry, the
  // request counts as failed and is repeated later.
  return body?.code === 200 ? parseTexts(body.data) : undefined
}

const isFilled = (texts: TextRecord): boolean => Object.keys(texts).length > 0

const parseTexts = (value: unknown): TextRecord | undefined =>
  isRecord(value) && isFilled(value) ? value : undefined

/** Empty texts and values of another type don't replace the texts below. */
function mergeTexts(base: TextRecord, updates: TextRecord): TextRecord {
  // The copy leaves the bundled pack unchanged for later merges. For example, { a: 'x', b: { c:
  // 'y' } } updated with { a: '', b: { c: 'z' }, d: 'n' } gives { a: 'x', b: { c: 'z' }, d: 'n' }.
  const texts = { ...base }
  for (const [key, text] of Object.entries(updates)) {
    const existing = base[key]
    if (isRecord(text) && typeof existing !== 'string')
      texts[key] = mergeTexts(isRecord(existing) ? existing : {}, text)
    else if (typeof text === 'string' && text && !isRecord(existing)) texts[key] = text
  }
  return texts
}
