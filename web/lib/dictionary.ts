import { withQuery } from '@common/addresses'
import { parseJson } from '@common/json'
import { readSettings } from '@common/settings'
import { packOf } from '@common/texts/packs'
import type { WebTexts } from '@common/texts/web'
import { useRootStore } from './rootStore'

type Texts = Partial<WebTexts>

/** How long a screen waits for the service before it takes the texts that came with the app. */
const patience = 3000

const ownPacks = import.meta.glob<Texts>('@common/texts/*/web.ts', { import: 'web' })
/** From the app itself, until the service answers. */
let standIn: Texts | undefined

const isFilled = (texts: Texts) => Object.keys(texts).length > 0

/**
 * Brings the texts of a language: at once when this device has seen them before, with fresh ones following, else as
 * soon as the service answers. Never fails, and asks again at the next screen when there was no answer.
 */
export async function bringTexts(langCode: string): Promise<void> {
  const store = useRootStore()
  if (isFilled(store.language) && store.language !== standIn) return
  const key = `quon_m_${langCode}`
  const kept = localStorage.getItem(key)
  const texts = kept ? asTexts(parseJson(kept)) : undefined
  if (texts) store.setLanguage(texts)

  const fresh = fetchTexts(langCode)
    .then((answer) => {
      const text = JSON.stringify(answer)
      if (!answer || text === kept) return
      store.setLanguage(answer)
      localStorage.setItem(key, text)
    })
    .catch(() => {}) // no answer, or a full device
  if (isFilled(store.language)) return
  await Promise.race([fresh, new Promise((resolve) => setTimeout(resolve, patience))])
  if (isFilled(store.language)) return
  standIn = await ownPacks[`/common/texts/${packOf(langCode)}/web.ts`]?.().catch(() => undefined)
  if (standIn && !isFilled(store.language)) store.setLanguage(standIn)
}

async function fetchTexts(langCode: string): Promise<Texts | undefined> {
  const response = await fetch(withQuery(`${readSettings().dictionary}/api/getLanguage`, { langCode }), {
    credentials: 'omit',
    signal: AbortSignal.timeout(30_000),
  })
  const answer: unknown = await response.json()
  const isGiven = typeof answer === 'object' && answer && 'code' in answer && answer.code === 200
  return isGiven && 'data' in answer ? asTexts(answer.data) : undefined
}

const asTexts = (value: unknown): Texts | undefined =>
  typeof value === 'object' && value && isFilled(value) ? value : undefined
