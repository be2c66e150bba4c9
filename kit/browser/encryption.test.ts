import { expect, test, vi } from 'vitest'
import { openEncryptor } from './encryption'

test('a database that fails once costs nobody his session', async () => {
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  function answered(result?: object) {
    const request = { result, error: new Error('Connection lost'), onsuccess() {}, onerror() {} }
    queueMicrotask(() => (result ? request.onsuccess() : request.onerror()))
    return request
  }
  const keys = { get: () => answered(key) }
  const database = { transaction: () => ({ objectStore: () => keys }), close() {} }
  const open = vi.fn(() => answered(database)).mockImplementationOnce(() => answered())
  vi.stubGlobal('indexedDB', { open })
  const sealer = await openEncryptor()
  vi.unstubAllGlobals()
  expect(await sealer?.unseal('token', await sealer.seal('token', 'abc123'))).toBe('abc123')
})
