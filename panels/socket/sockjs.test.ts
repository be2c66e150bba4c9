import { afterEach, expect, test, vi } from 'vitest'
import { openSockJs } from './sockjs'
import { Wire } from './testing'

afterEach(() => vi.unstubAllGlobals())

test('whoever closes a connection in the middle of a message hears no more of it', () => {
  vi.stubGlobal('WebSocket', Wire)
  const line = openSockJs('http://a.lines/market/market-ws')
  const heard: unknown[] = []
  line.onmessage = ({ data }) => {
    heard.push(data)
    line.close()
  }
  Wire.opened.at(-1)?.onmessage?.({ data: 'o' })
  Wire.opened.at(-1)?.say('first', 'second')
  expect(heard).toEqual(['first'])
})
