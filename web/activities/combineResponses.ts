import { type Envelope, succeeded } from '@common/backend/endpoint'

/** Two answers that a tab needs at the same time: what there is to be had, and how far the member is. */
export async function together<First, Second>(
  asked: readonly [Promise<Envelope<First>>, Promise<Envelope<Second>>],
): Promise<Envelope<{ offered: First; progress: Second }>> {
  const [offered, progress] = await Promise.all(asked)
  const refusal = [offered, progress].find((answer) => !succeeded(answer))
  if (refusal) return { ...refusal, data: undefined }
  return offered.data && progress.data
    ? { code: 0, data: { offered: offered.data, progress: progress.data } }
    : { code: 0 }
}
