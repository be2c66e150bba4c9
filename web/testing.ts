/*
 * Gives a test a fresh page and a place to run composables. `testPage` clears stored state, starts
 * the runtime and replaces the global `fetch` with one that records requests and answers from a
 * callback. `openScreen` runs a setup function without a component and stops its effects when the
 * test ends.
 */
import type { Settings } from '@common/runtime/settings'
import { invalidateReads } from '@common/backend/readRequests'
import { cookies, viewStore } from '@kit/page'
import { testFetch } from '@kit/page/testing'
import { createPinia, setActivePinia } from 'pinia'
import { onTestFinished, vi } from 'vitest'
import { effectScope } from 'vue'
import { resetOutbox } from './requests/outbox'
import { startRuntime } from './start/runtime'

const settings: Partial<Settings> = {
  lines: ['https://a.lines.test', 'https://b.lines.test'],
  countries: 'https://countries.test/IPCountry',
  dictionary: 'https://dictionary.test',
  helpSite: 'https://help.test',
  platform: 'https://platform.test',
  reports: 'https://reports.test',
  shareSite: 'https://share.test',
}

/** The response of a back end; undefined is a lost request. */
type TestResponse = { body: unknown; status?: number; headers?: Record<string, string> } | undefined

/** Opens a new web view, whose requests get the responses of `answer`. Returns the requests. */
export function testPage(
  answer: (request: Request) => TestResponse | Promise<TestResponse> = () => undefined,
) {
  document.head.innerHTML = `<script type="application/json" id="settings">${JSON.stringify(settings)}</script>`
  localStorage.clear()
  viewStore.clear()
  for (const name of ['quon_token', 'quon_key', 'quon_id', 'quon_texts']) cookies.remove(name)
  setActivePinia(createPinia())
  invalidateReads() // no cached responses of earlier tests
  resetOutbox()
  startRuntime()

  // The caller gets this same array, so it keeps growing as the tested code sends requests.
  const requests: Request[] = []
  const fetch = testFetch(async (request) => {
    requests.push(request)
    // A body can be read only once, so `answer` reads a clone and the recorded request stays
    // readable.
    const response = await answer(request.clone())
    // A real `fetch` also rejects with a TypeError when the network fails.
    if (!response) throw new TypeError('Failed to fetch')
    const { body, status, headers } = response
    return new Response(typeof body === 'string' ? body : JSON.stringify(body), { status, headers })
  })
  vi.stubGlobal('fetch', fetch)
  return requests
}

export function openScreen<Parts extends object>(setup: () => Parts): Parts {
  const screen = effectScope()
  // Registered before the setup runs, so effects are stopped even if it throws.
  onTestFinished(() => screen.stop())
  const state = screen.run(setup)
  if (!state) throw new Error('the setup gives nothing')
  return state
}
