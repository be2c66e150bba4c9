import { withQuery } from '@common/addresses'
import { readSettings } from '@common/settings'
import type { WebTexts } from '@common/texts/web'
import { useRootStore } from '../store/root'

/** How long a screen waits for its texts before it opens without them. */
const patience = 6000
/** How soon a screen without texts asks again by itself. */
const pause = 5000

let nextTry: ReturnType<typeof setTimeout> | undefined

/**
 * Brings the texts of a language: at once when this device has seen them before, with fresh ones following, else as
 * soon as the service answers. Never fails, and asks again the next time while there are none.
 */
export async function bringTexts(langCode: string): Promise<void> {
  const store = useRootStore()
  clearTimeout(nextTry)
  if (Object.keys(store.language).length) return
  const key = `quon_m_${langCode}`
  const kept = localStorage.getItem(key)
  const texts = kept ? parseTexts(kept) : undefined
  if (texts) store.setLanguage(texts)

  const fresh = fetchTexts(langCode)
    .catch(() => undefined)
    .then((answer) => {
      if (!answer && !texts) nextTry = setTimeout(() => void bringTexts(langCode), pause)
      const text = JSON.stringify(answer)
      if (!answer || text === kept) return
      store.setLanguage(answer)
      localStorage.setItem(key, text)
    })
    .catch(() => {}) // a full device keeps no texts
  if (!texts) await Promise.race([fresh, new Promise((resolve) => setTimeout(resolve, patience))])
}

async function fetchTexts(langCode: string): Promise<Partial<WebTexts> | undefined> {
  const response = await fetch(withQuery(`${readSettings().dictionary}/api/getLanguage`, { langCode }), {
    credentials: 'omit',
    signal: AbortSignal.timeout(30_000),
  })
  const answer: unknown = await response.json()
  const isGiven = typeof answer === 'object' && answer && 'code' in answer && answer.code === 200
  return isGiven && 'data' in answer ? asTexts(answer.data) : undefined
}

function parseTexts(text: string): Partial<WebTexts> | undefined {
  try {
    return asTexts(JSON.parse(text))
  } catch {
    return undefined
  }
}

const asTexts = (value: unknown): Partial<WebTexts> | undefined =>
  typeof value === 'object' && value && Object.keys(value).length ? value : undefined
