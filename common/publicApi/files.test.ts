/*
 * Tests downloads and the conversion of content to blobs, with a stubbed fetch and a mocked click
 * on the link.
 */
import { expect, test, vi } from 'vitest'
import { downloadFile, getBlobData } from './files'

test('saves nothing when the server refuses the file', async () => {
  // The status 404 makes getStaticFile throw before downloadFile creates a link, so the click
  // count is still zero when the data URL is saved.
  vi.stubGlobal('fetch', async () => new Response('gone', { status: 404 }))
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  const save = downloadFile({ file: '/a.pdf', fileName: 'a.pdf', isRemote: true })
  await expect(save).rejects.toMatchObject({ code: 404 })
  expect(click).not.toHaveBeenCalled()
  await downloadFile({ file: 'data:text/plain;base64,aGk=', fileName: 'a.txt' })
  expect(click).toHaveBeenCalledOnce()
  vi.unstubAllGlobals()
})

test('converts buffers and data URLs to files', async () => {
  // The type passed as an argument wins over the one in the data URL.
  expect(getBlobData('data:text/plain;base64,aGVsbG8=', 'image/png')?.type).toBe('image/png')
  expect(await getBlobData(new Uint8Array([104, 105]))?.text()).toBe('hi')
  expect(getBlobData('hello')).toBeUndefined()
})
