import { nextTick, onBeforeUnmount, shallowRef } from 'vue'
import { account, type PuzzlePurpose } from '../backend/account'
import { succeeded, type AnswerOf, type Envelope } from '../backend/endpoint'
import { useBusy } from '../async/busy'
import { call } from '../runtime/runtime'
import { translate } from '../texts/translate'

/** Long enough to read what was wrong. */
const pauseAfterMiss = 1000
const pauseAfterHit = 500

interface Slide {
  /** Another picture has come. */
  reset(): void
  show(isRight: boolean, text: string): void
}

/**
 * The exchange's own puzzle: one after the other, until one is solved or the user gives up. `refused` is called when
 * there is none to be had.
 */
export function usePuzzle(slide: () => Slide | null | undefined, refused: (answer: Envelope) => void) {
  const { busy: loading, run } = useBusy()
  const puzzle = shallowRef<AnswerOf<typeof account.puzzle>>()
  const isShown = shallowRef(false)
  /** What the puzzle is for, until it is solved or given up. */
  let wanted: { username: string; type: PuzzlePurpose } | undefined
  let answer = (_proof?: string) => {}
  let next: ReturnType<typeof setTimeout> | undefined

  /** Resolves with a proof that counts once and for this purpose alone, or with nothing. */
  async function solve(type: PuzzlePurpose, username = ''): Promise<string | undefined> {
    if (loading.value) return undefined
    end()
    return new Promise((resolve) => {
      wanted = { username, type }
      answer = resolve
      void draw()
    })
  }

  const draw = () =>
    run(async () => {
      const asked = wanted
      if (!asked) return
      const drawn = await call(account.puzzle, asked)
      if (wanted !== asked) return
      if (!succeeded(drawn) || !drawn.data) {
        refused(drawn)
        return end()
      }
      clearTimeout(next)
      puzzle.value = drawn.data
      isShown.value = true
      await nextTick()
      slide()?.reset()
    })

  async function judge(position: number) {
    const tried = puzzle.value
    if (!wanted) return
    const judged = await call(account.solvePuzzle, { ...wanted, code: position })
    if (!wanted || puzzle.value !== tried) return
    const proof = succeeded(judged) ? judged.data : undefined
    slide()?.show(Boolean(proof), proof ? translate('czgg') : judged.msg || translate('czsb'))
    next = proof ? setTimeout(end, pauseAfterHit, proof) : setTimeout(draw, pauseAfterMiss)
  }

  function end(proof?: string) {
    clearTimeout(next)
    wanted = undefined
    isShown.value = false
    answer(proof)
  }
  onBeforeUnmount(() => end())

  return { puzzle, isShown, loading, solve, draw, judge, giveUp: () => end() }
}
