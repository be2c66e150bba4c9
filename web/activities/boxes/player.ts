import type { LottiePlayer } from 'lottie-web'

let player: Promise<LottiePlayer | undefined> | undefined

/** The player of animations, fetched where one is shown. Nothing when it can't be had. */
export const loadPlayer = (): Promise<LottiePlayer | undefined> =>
  (player ??= import('lottie-web/build/player/lottie_light').then(
    ({ default: loaded }) => loaded,
    () => (player = undefined),
  ))
