/*
 * Replaces the key database with a fake whose first opening fails, and checks that the encryptor
 * still works.
 */
import { expect, test, vi } from 'vitest'
import { openEncryptor } from './encryption'

test('opens the key database again after one failure, which keeps the user logged in', async () => {
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  function fakeRequest(result?: object) {
    const request = { result, error: new Error('Connection lost'), onsuccess() {}, onerror() {} }
    // Answers in a microtask, after the caller has set its handlers; without a result it fails.
    queueMicrotask(() => (result ? request.onsuccess() : request.onerror()))
    return request
  }
  const keys = { get: () => fakeRequest(key) }
  const database = { transaction: () => ({ objectStore: () => keys }), close() {} }
  const open = vi.fn(() => fakeRequest(database)).mockImplementationOnce(() => fakeRequest())
  vi.stubGlobal('indexedDB', { open })
  const encryptor = await openEncryptor()
  // The encryptor already holds its key and needs the database no more.
  vi.unstubAllGlobals()
  expect(await encryptor?.decrypt('token', await encryptor.encrypt('token', 'abc123'))).toBe('abc123')
})
