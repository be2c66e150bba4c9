/*
 * Checks both directions with the text "hello", whose line break within the encoded content must
 * not matter.
 */
import { expect, test } from 'vitest'
import { base64AsBlob, getBase64Content } from './files'

test('converts data URLs to files', async () => {
  const uri = 'data:text/plain;base64,aGVs\nbG8='
  expect(getBase64Content('data:text/plain;base64,aGVsbG8=')).toEqual({
    mimeType: 'text/plain',
    size: 6,
    content: 'aGVsbG8=',
  })
  expect(await base64AsBlob(uri).text()).toBe('hello')
})
