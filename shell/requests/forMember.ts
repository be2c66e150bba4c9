import { memberId } from '@common/runtime/runtime'

/**
 * Never resolves once another member has logged in, so that nothing continues for them that the last one has started. The
 * pages that wait for it are closed by then.
 */
export async function forMember<Value>(promise: Promise<Value>): Promise<Value> {
  const startedBy = memberId()
  const value = await promise
  const member = memberId()
  return startedBy && member && member !== startedBy ? new Promise(() => {}) : value
}
