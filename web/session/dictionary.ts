import { keptTexts } from '@common/halves/keptInPages'
import { withQuery } from '@common/texts/addresses'
import { isFields, parseJson } from '@common/records/json'
import { within } from '@common/asking/pauses'
import { readSettings } from '@common/halves/settings'
import { packOf } from '@common/texts/languages'
import type { WebTexts } from '@common/texts/web'
import { fetchRelayed } from '@kit/page'
import { useRootStore } from './rootStore'

type Texts = Partial<WebTexts>
type Given = Readonly<Record<string, unknown>>

/** How long a screen waits for the service before it takes the texts that came with the app. */
const patience = 3000

const packs = import.meta.glob<Texts>('@common/texts/*/web.ts', { import: 'web' })
const english = () => import('@common/texts/en/web').then(({ web }) => web)
const ownTexts = (langCode: string): Promise<Texts> =>
  (packs[`/common/texts/${packOf(langCode)}/web.ts`] ?? english)().catch(() => ({}))

/** Dictionaries that the service has had its say in, each with its language. */
const complete = new WeakMap<Texts, string>()
let wanted = ''

/** From now on the page speaks this language. */
export function speak(langCode: string): Promise<void> {
  useRootStore().setLangCode(langCode)
  document.documentElement.lang = langCode.replace('_', '-')
  return bringTexts(langCode)
}

/**
 * Brings the texts of a language: at once when this device has seen them before, with fresh ones following, else as
 * soon as the service answers. They lie over the app's own, which say what the service doesn't know. Never fails, and
 * asks again at the next screen when there was no answer.
 */
async function bringTexts(langCode: string): Promise<void> {
  const store = useRootStore()
  wanted = langCode
  const isThere = () => complete.get(store.language) === langCode
  if (isThere()) return
  const own = ownTexts(langCode)
  const show = async (given: Given) => {
    const texts = laidOver(await own, given) as Texts
    complete.set(texts, langCode)
    if (wanted === langCode) store.setLanguage(texts)
  }

  const last = keptTexts(langCode)
  const kept = last.get()
  const fresh = fetchTexts(langCode)
    .then(async (answer) => {
      const text = JSON.stringify(answer)
      if (!answer || text === kept) return
      await show(answer)
      last.set(text)
    })
    .catch(() => {}) // no answer, or a full device
  const known = asGiven(parseJson(kept))
  if (known) return show(known)
  // Somebody who reads already hears the new language at once; a first screen is worth a moment.
  if (!isFilled(store.language)) await within(patience, fresh)
  const standIn = await own
  if (isFilled(standIn) && !isThere() && wanted === langCode) store.setLanguage(standIn)
}

async function fetchTexts(langCode: string): Promise<Given | undefined> {
  const response = await fetchRelayed(
    withQuery(`${readSettings().dictionary}/api/getLanguage`, { langCode }),
    {
      signal: AbortSignal.timeout(30_000),
    },
  )
  const answer = asGiven(await response.json())
  return answer?.code === 200 ? asGiven(answer.data) : undefined
}

const isFilled = (texts: Given): boolean => Object.keys(texts).length > 0

const asGiven = (value: unknown): Given | undefined =>
  isFields(value) && isFilled(value) ? value : undefined

/** One dictionary over another. An empty text hides nothing, and neither does what isn't one. */
function laidOver(below: Given, above: Given): Given {
  const texts = { ...below }
  for (const [key, text] of Object.entries(above)) {
    const under = below[key]
    if (isFields(text) && typeof under !== 'string') texts[key] = laidOver(isFields(under) ? under : {}, text)
    else if (typeof text === 'string' && text && !isFields(under)) texts[key] = text
  }
  return texts
}
