import { beforeEach, expect, test, vi } from 'vitest'
import type { Encryptor } from './encryption'
import { browserStorage } from './storage'

const sealer: Encryptor = {
  seal: async (name, text) => btoa(`${name}|${text}`),
  async unseal(name, sealed) {
    const [owner, text = ''] = atob(sealed).split('|')
    if (owner !== name) throw new Error('sealed for another name')
    return text
  },
}
const start = (openSeal: () => Promise<Encryptor | undefined> = async () => sealer) =>
  browserStorage(['token', 'key'], openSeal)

beforeEach(() => localStorage.clear())

test('secrets come back after a restart, and never lie on the device in the clear', async () => {
  const storage = await start()
  storage.set('token', 'abc123')
  storage.set('language', 'en_US')
  expect(storage.get('token')).toBe('abc123')
  await storage.settled()
  expect(JSON.stringify(localStorage)).not.toContain('abc123')

  const again = await start()
  expect(again.get('token')).toBe('abc123')
  expect(again.get('language')).toBe('en_US')
  again.remove('token')
  expect((await start()).get('token')).toBe('')
})

test('the latest of several quick writes stays, and is the only one that is encrypted', async () => {
  const seal = vi.spyOn(sealer, 'seal')
  const storage = await start()
  storage.set('token', 'first')
  storage.set('token', 'second')
  storage.set('key', 'gone')
  storage.remove('key')
  await storage.settled()
  expect(seal).toHaveBeenCalledExactlyOnceWith('token', 'second')
  const again = await start()
  expect([again.get('token'), again.get('key')]).toEqual(['second', ''])
})

test('a start without sealed values waits for no key', async () => {
  const openSeal = vi.fn(async () => sealer)
  localStorage.setItem('device:language', 'en_US')
  await start(openSeal)
  expect(openSeal).not.toHaveBeenCalled()
})

test.each(['plain text', btoa('key|moved here from another name')])(
  'a secret that was not sealed here counts as absent: %s',
  async (stored) => {
    localStorage.setItem('device:token', stored)
    expect((await start()).get('token')).toBe('')
    expect(localStorage.getItem('device:token')).toBeNull()
  },
)

test('without cryptography secrets live as long as the page', async () => {
  const storage = await start(async () => undefined)
  storage.set('token', 'abc123')
  await storage.settled()
  expect(storage.get('token')).toBe('abc123')
  expect(localStorage).toHaveLength(0)
})

test('a log-out in another tab counts here too', async () => {
  const storage = await start()
  storage.set('token', 'abc123')
  await storage.settled()
  const heard: string[] = []
  storage.onElsewhere('token', () => heard.push(storage.get('token')))
  localStorage.removeItem('device:token')
  for (const key of ['device:language', 'device:token']) dispatchEvent(new StorageEvent('storage', { key }))
  await expect.poll(() => heard).toEqual([''])
})

test('what finds no room on the device is kept until the page ends', async () => {
  const storage = await start()
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  storage.set('language', 'en_US')
  full.mockRestore()
  expect(storage.get('language')).toBe('en_US')
})
