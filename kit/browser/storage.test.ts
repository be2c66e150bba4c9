/*
 * Runs the storage on `localStorage` with a simple fake encryptor. Opening a second storage plays
 * the part of a restart: it has its own memory and knows only what was written before. Secrets are
 * written asynchronously, so tests await `settled` before they reopen the storage or inspect what
 * it wrote.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Encryptor } from './encryption'
import { browserStorage } from './storage'

/**
 * Encodes name and text together, `token|abc123` for example, so that decrypting under another
 * name can throw.
 */
const encryptor: Encryptor = {
  encrypt: async (name, text) => btoa(`${name}|${text}`),
  async decrypt(name, encrypted) {
    const [owner, text = ''] = atob(encrypted).split('|')
    if (owner !== name) throw new Error('encrypted under another name')
    return text
  },
}
const openStorage = (openEncryptor: () => Promise<Encryptor | undefined> = async () => encryptor) =>
  browserStorage(['token', 'key'], openEncryptor)

beforeEach(() => localStorage.clear())

test('restores secrets after a restart and never stores them in plain text', async () => {
  const storage = await openStorage()
  storage.set('token', 'abc123')
  storage.set('language', 'en_US')
  expect(storage.get('token')).toBe('abc123')
  await storage.settled()
  expect(JSON.stringify(localStorage)).not.toContain('abc123')

  const reopened = await openStorage()
  expect(reopened.get('token')).toBe('abc123')
  expect(reopened.get('language')).toBe('en_US')
  // A removal reaches `localStorage` at once, so the next storage can open without waiting for
  // `settled`.
  reopened.remove('token')
  expect((await openStorage()).get('token')).toBe('')
})

test('encrypts and keeps only the latest of several quick writes', async () => {
  const encrypt = vi.spyOn(encryptor, 'encrypt')
  const storage = await openStorage()
  // Each write first waits for the key, then compares its text with the memory. By then `token`
  // holds `second` and `key` is gone, so the writes of `first` and `gone` stop before encryption.
  storage.set('token', 'first')
  storage.set('token', 'second')
  storage.set('key', 'gone')
  storage.remove('key')
  await storage.settled()
  expect(encrypt).toHaveBeenCalledExactlyOnceWith('token', 'second')
  const reopened = await openStorage()
  expect([reopened.get('token'), reopened.get('key')]).toEqual(['second', ''])
})

test('does not open the key at the start without stored secrets', async () => {
  const openEncryptor = vi.fn(async () => encryptor)
  localStorage.setItem('device:language', 'en_US')
  await openStorage(openEncryptor)
  expect(openEncryptor).not.toHaveBeenCalled()
})

// The first value fails in `atob`, which ignores the space and finds nine characters, an
// impossible length for Base64. The second decodes, but its owner is `key`, not `token`.
test.each(['plain text', btoa('key|moved here from another name')])(
  'discards a secret that was not encrypted here: %s',
  async (stored) => {
    localStorage.setItem('device:token', stored)
    expect((await openStorage()).get('token')).toBe('')
    expect(localStorage.getItem('device:token')).toBeNull()
  },
)

test('keeps secrets in memory only, without cryptography', async () => {
  // With no encryptor the write ends in removing the stored entry, so no plain text is left
  // behind.
  const storage = await openStorage(async () => undefined)
  storage.set('token', 'abc123')
  await storage.settled()
  expect(storage.get('token')).toBe('abc123')
  expect(localStorage).toHaveLength(0)
})

test('follows a logout in another tab', async () => {
  const storage = await openStorage()
  storage.set('token', 'abc123')
  await storage.settled()
  const tokens: string[] = []
  storage.onChangeInOtherTab('token', () => tokens.push(storage.get('token')))
  localStorage.removeItem('device:token')
  // The browser sends no storage event to the tab that made the change, so the test dispatches it.
  // `device:language` is neither a secret nor listened to here and must not call the listener.
  for (const key of ['device:language', 'device:token']) dispatchEvent(new StorageEvent('storage', { key }))
  await expect.poll(() => tokens).toEqual([''])
})

test('keeps values in memory when the storage is full', async () => {
  const storage = await openStorage()
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  // The failed write puts the value in memory, where `get` looks first.
  storage.set('language', 'en_US')
  full.mockRestore()
  expect(storage.get('language')).toBe('en_US')
})
