/*
 * Waits for two requests together and merges their envelopes: if either failed, the first failure
 * in tuple order is returned without data; data appears only when both parts have it.
 */
import { type Envelope, succeeded } from '@common/backend/endpoint'

export async function combineResponses<First, Second>(
  requests: readonly [Promise<Envelope<First>>, Promise<Envelope<Second>>],
): Promise<Envelope<{ offered: First; progress: Second }>> {
  const [offered, progress] = await Promise.all(requests)
  const refusal = [offered, progress].find((response) => !succeeded(response))
  if (refusal) return { ...refusal, data: undefined }
  return offered.data && progress.data
    ? { code: 0, data: { offered: offered.data, progress: progress.data } }
    : { code: 0 }
}
