import { expect, test, vi } from 'vitest'
import { base64AsBlob, downloadFile, getBase64Content, getBlobData } from './files'

test('data addresses become files', async () => {
  const uri = 'data:text/plain;base64,aGVs\nbG8='
  expect(getBase64Content('data:text/plain;base64,aGVsbG8=')).toEqual({
    mimeType: 'text/plain',
    size: 6,
    content: 'aGVsbG8=',
  })
  expect(await base64AsBlob(uri).text()).toBe('hello')
  expect(getBlobData(uri, 'image/png')?.type).toBe('image/png')
  expect(await getBlobData(new Uint8Array([104, 105]))?.text()).toBe('hi')
  expect(getBlobData('hello')).toBeUndefined()
})

test('a file that the server refuses is not saved', async () => {
  vi.stubGlobal('fetch', async () => new Response('gone', { status: 404 }))
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  const save = downloadFile({ file: '/a.pdf', fileName: 'a.pdf', isRemote: true })
  await expect(save).rejects.toMatchObject({ code: 404 })
  expect(click).not.toHaveBeenCalled()
  await downloadFile({ file: 'data:text/plain;base64,aGk=', fileName: 'a.txt' })
  expect(click).toHaveBeenCalledOnce()
  vi.unstubAllGlobals()
})
