/*
 * Loads the player on first use and shares one promise among callers. A failed import resolves to
 * undefined and clears the promise, so the next call tries again.
 */
import type { LottiePlayer } from 'lottie-web'

let player: Promise<LottiePlayer | undefined> | undefined

export const loadPlayer = (): Promise<LottiePlayer | undefined> =>
  (player ??= import('lottie-web/build/player/lottie_light').then(
    ({ default: loaded }) => loaded,
    () => (player = undefined),
  ))
