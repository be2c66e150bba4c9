/*
 * Lets a caller await the token of a solved puzzle. `solve` opens an attempt and keeps its promise
 * open while `loadPuzzle` fetches a puzzle and `check` sends in the position. A wrong answer loads
 * the next puzzle. Each attempt finishes in `end`, which settles the promise with the token or
 * with nothing.
 */
import { nextTick, onBeforeUnmount, shallowRef } from 'vue'
import { account, type PuzzlePurpose } from '../backend/account'
import { succeeded, type PayloadOf, type Envelope } from '../backend/endpoint'
import { useBusy } from '../async/busy'
import { call } from '../runtime/runtime'
import { translate } from '../texts/translate'

const resultMs = { wrong: 1000, right: 500 }

interface Slide {
  reset(): void
  show(isRight: boolean, text: string): void
}

/** Shows one puzzle after another until one is solved or the user gives up. `onRefused` is called when none can be loaded. */
export function usePuzzle(slide: () => Slide | null | undefined, onRefused: (response: Envelope) => void) {
  const { busy: loading, run } = useBusy()
  const puzzle = shallowRef<PayloadOf<typeof account.puzzle>>()
  const isShown = shallowRef(false)
  // Set only while an attempt is open. Its identity tells a late response whether its attempt is
  // still the current one.
  let purpose: { username: string; type: PuzzlePurpose } | undefined
  let resolveToken = (_token?: string) => {}
  let nextTimer: ReturnType<typeof setTimeout> | undefined

  /** Resolves with a token that is valid once and only for this purpose, or with nothing. */
  async function solve(type: PuzzlePurpose, username = ''): Promise<string | undefined> {
    if (loading.value) return undefined
    // Settles a former attempt with nothing, so that its caller doesn't wait forever.
    end()
    return new Promise((resolve) => {
      purpose = { username, type }
      resolveToken = resolve
      void loadPuzzle()
    })
  }

  const loadPuzzle = () =>
    run(async () => {
      const current = purpose
      if (!current) return
      const response = await call(account.puzzle, current)
      if (purpose !== current) return
      if (!succeeded(response) || !response.data) {
        onRefused(response)
        return end()
      }
      // A reload by hand may come before the timer set after a wrong answer, which would then
      // replace this puzzle too.
      clearTimeout(nextTimer)
      puzzle.value = response.data
      isShown.value = true
      // `slide` may find nothing until the puzzle has been rendered.
      await nextTick()
      slide()?.reset()
    })

  async function check(position: number) {
    const attempted = puzzle.value
    if (!purpose) return
    const response = await call(account.solvePuzzle, { ...purpose, code: position })
    // The user gave up or got another puzzle in the meantime, so this answer no longer counts.
    if (!purpose || puzzle.value !== attempted) return
    const token = succeeded(response) ? response.data : undefined
    slide()?.show(Boolean(token), token ? translate('czgg') : response.msg || translate('czsb'))
    // The verdict stays visible for a moment. The timer hands `token` to `end`, so giving up
    // within that time resolves with nothing.
    nextTimer = token ? setTimeout(end, resultMs.right, token) : setTimeout(loadPuzzle, resultMs.wrong)
  }

  function end(token?: string) {
    clearTimeout(nextTimer)
    purpose = undefined
    isShown.value = false
    resolveToken(token)
  }
  onBeforeUnmount(() => end())

  // `giveUp` passes no argument on, as an event from a listener would be taken for the token.
  return { puzzle, isShown, loading, solve, loadPuzzle, check, giveUp: () => end() }
}
