import { keptTexts } from '@common/runtime/viewStorage'
import { withQuery } from '@common/texts/addresses'
import { isRecord, parseJson } from '@common/records/json'
import { readSettings } from '@common/runtime/settings'
import { packOf } from '@common/texts/languages'
import type { WebTexts } from '@common/texts/web'
import { exchangeNow } from '@common/time/exchangeTime'
import { cookies, fetchRelayed } from '@kit/page'
import { useRootStore } from './rootStore'

type Texts = Partial<WebTexts>
type Given = Readonly<Record<string, unknown>>

const packs = import.meta.glob<Texts>('@common/texts/*/web.ts', { import: 'web' })
const english = () => import('@common/texts/en/web').then(({ web }) => web)
const ownTexts = (langCode: string): Promise<Texts> =>
  (packs[`/common/texts/${packOf(langCode)}/web.ts`] ?? english)().catch(() => ({}))

/** Dictionaries that the service has had its say in, each with its language. */
const complete = new WeakMap<Texts, string>()
let wanted = ''

/**
 * From now on the page speaks this language: with the texts that the service has sent last, or the app's own.
 * It doesn't wait for fresh ones, see `renewTexts`.
 */
export async function setPageLanguage(langCode: string): Promise<void> {
  const store = useRootStore()
  store.setLangCode(langCode)
  document.documentElement.lang = langCode.replace('_', '-')
  wanted = langCode
  if (complete.get(store.language) === langCode) return
  const known = asGiven(parseJson(keptTexts(langCode).get()))
  if (known) return show(langCode, known)
  const own = await ownTexts(langCode)
  if (isFilled(own) && complete.get(store.language) !== langCode && wanted === langCode)
    store.setLanguage(own)
}

/** What the service says lies over the app's own texts, which say what it doesn't know. */
async function show(langCode: string, given: Given): Promise<void> {
  const texts = laidOver(await ownTexts(langCode), given) as Texts
  complete.set(texts, langCode)
  if (wanted === langCode) useRootStore().setLanguage(texts)
}

/** All web screens of one start know it: the language whose texts have come, or since when they are on their way. */
const asked = 'quon_texts'
const waitForTexts = 30_000

function isAskedFor(langCode: string): boolean {
  const [language, since] = cookies.get(asked).split(' ')
  return language === langCode && (!since || exchangeNow() - Number(since) < waitForTexts)
}

/**
 * Asks the service for its texts, once in each start of the app. Called when a screen stands, since no screen waits for
 * them, and again at the next one where there was no answer.
 */
export async function renewTexts(): Promise<void> {
  const { langCode } = useRootStore()
  if (isAskedFor(langCode)) return
  cookies.set(asked, `${langCode} ${exchangeNow()}`)
  const answer = await fetchTexts(langCode).catch(() => undefined)
  if (!answer) return cookies.remove(asked)
  cookies.set(asked, langCode)
  const last = keptTexts(langCode)
  const text = JSON.stringify(answer)
  if (text === last.get()) return
  await show(langCode, answer)
  try {
    last.set(text)
  } catch {
    // a full device
  }
}

async function fetchTexts(langCode: string): Promise<Given | undefined> {
  const response = await fetchRelayed(
    withQuery(`${readSettings().dictionary}/api/getLanguage`, { langCode }),
    {
      signal: AbortSignal.timeout(waitForTexts),
    },
  )
  const answer = asGiven(await response.json())
  return answer?.code === 200 ? asGiven(answer.data) : undefined
}

const isFilled = (texts: Given): boolean => Object.keys(texts).length > 0

const asGiven = (value: unknown): Given | undefined =>
  isRecord(value) && isFilled(value) ? value : undefined

/** One dictionary over another. An empty text hides nothing, and neither does what isn't one. */
function laidOver(below: Given, above: Given): Given {
  const texts = { ...below }
  for (const [key, text] of Object.entries(above)) {
    const under = below[key]
    if (isRecord(text) && typeof under !== 'string') texts[key] = laidOver(isRecord(under) ? under : {}, text)
    else if (typeof text === 'string' && text && !isRecord(under)) texts[key] = text
  }
  return texts
}
