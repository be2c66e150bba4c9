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

const packs = import.meta.glob<Texts>('@common/texts/* The language of each dictionary that includes the service's texts. */
const complete = new WeakMap<Texts, string>()
let wanted = ''

/**
 * Shows the page in this language, with the stored texts of the service or the bundled ones.
 * Doesn't wait for new ones: see `renewTexts`.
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

/** Texts that the service lacks come from the bundled dictionary. */
async function show(langCode: string, given: Given): Promise<void> {
  const texts = laidOver(await ownTexts(langCode), given) as Texts
  complete.set(texts, langCode)
  if (wanted === langCode) useRootStore().setLanguage(texts)
}

/** Shared by all web views until the app restarts: the loaded language, or the requested one and when. */
const asked = 'quon_texts'
const waitForTexts = 30_000

function isAskedFor(langCode: string): boolean {
  const [language, since] = cookies.get(asked).split(' ')
  return language === langCode && (!since || exchangeNow() - Number(since) < waitForTexts)
}

/** Fetches the service's texts once per start of the app; a failed request is repeated by the next screen. */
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
    // storage is full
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

/** Empty texts and values of another type don't replace the texts below. */
function laidOver(below: Given, above: Given): Given {
  const texts = { ...below }
  for (const [key, text] of Object.entries(above)) {
    const under = below[key]
    if (isRecord(text) && typeof under !== 'string') texts[key] = laidOver(isRecord(under) ? under : {}, text)
    else if (typeof text === 'string' && text && !isRecord(under)) texts[key] = text
  }
  return texts
}
