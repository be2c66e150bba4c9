/*
 * Runs the media handlers against a simulated device and checks the exact calls that a page
 * receives. The device holds a picture of five bytes and the code "bc1" unless a test changes
 * them. `send` plays the page, and `closePage` holds the listener that the handlers registered for
 * its end.
 */
import type { BridgeMessage } from '@common/runtime/bridge'
import { beforeEach, expect, test, vi } from 'vitest'
import { handleMessage } from './messages'
import { restore } from '../session/restore'
import { testShell } from '../testing'
import { mediaHandlers } from './media'

let device: ReturnType<typeof testShell>
let closePage: () => void
const call = vi.fn()

beforeEach(async () => {
  device = testShell()
  await restore()
  device.media.file = new File(['12345'], 'cat.png', { type: 'image/png' })
  device.media.code = 'bc1'
  call.mockClear()
})

function send(message: BridgeMessage) {
  // Each message creates new handlers, so `closePage` belongs to the latest one sent.
  const page = { onUnload: (listener: () => void) => (closePage = listener) }
  handleMessage({ ...message }, mediaHandlers(call, page as never))
}

const names = { success: 'appUploadSuccess', fail: 'appUploadFail', oversize: 'oversize' }

// A limit of 4 is one byte less than the file has. Only the request with an `idx` gets it back as
// the last argument.
test.each<[BridgeMessage, unknown[]]>([
  [{ action: 'photo', idx: 2, maxLimit: 4 }, ['photoFail', 'MaxSizeLimit', 2]],
  [{ action: 'videoUpload', maxLimit: 4 }, ['videoUniFail', 'MaxSizeLimit']],
  [{ action: 'uploadFile', type: 'image', maxLimit: 4, ...names }, ['oversize']],
  [{ action: 'scan' }, ['acceptCode', 'bc1']],
  [
    { action: 'requirePermission', permissionCode: 'android.permission.CAMERA', methodName: 'startCamera' },
    ['startCamera'],
  ],
])('responds to %o with %o', async (message, response) => {
  send(message)
  await expect.poll(() => call).toHaveBeenCalledExactlyOnceWith(...response)
})

// The pick is confirmed before the slower compression starts, so the order of the two calls
// matters. "MTIzNDU=" is the file's content "12345" in Base64.
test('reports a picked picture at once, then sends the picture or a translated error', async () => {
  send({ action: 'photo', idx: 1 })
  await expect
    .poll(() => call.mock.calls)
    .toEqual([
      ['filePicked', 1],
      ['setPhoto', 'data:image/png;base64,MTIzNDU=', 1],
    ])
  device.media.compressPicture = () => Promise.reject(new Error('no picture'))
  send({ action: 'photo', idx: 2 })
  // Looks at the last call only, because the pick with index 2 was confirmed before the
  // compression failed.
  await expect
    .poll(() => call)
    .toHaveBeenLastCalledWith('photoFail', "This picture can't be read. Please choose another one.", 2)
})

test('sends no response when the user cancels or denies the camera', async () => {
  device.media.file = device.media.code = undefined
  device.media.isCameraAllowed = false
  send({ action: 'photo', idx: 1 })
  send({ action: 'scan' })
  send({ action: 'requirePermission', permissionCode: '', methodName: 'startCamera' })
  // Absence can't be polled for. A timer runs after the promise callbacks already waiting, so a
  // wrong reply would have come by then.
  await new Promise((resolve) => setTimeout(resolve))
  expect(call).not.toHaveBeenCalled()
})

test('aborts an upload when its page is closed', async () => {
  send({ action: 'uploadFile', type: 'video', ...names })
  // The upload takes two requests, and the second is sent only after the signature is answered.
  // Closing the page earlier would test another request.
  await expect.poll(() => device.http.last('/uc/oss/signature')).toBeDefined()
  const data = { host: 'https://objects.test/up', dir: 'Video/', accessid: '', policy: '', signature: '' }
  device.http.last('/uc/oss/signature').answer({ code: 0, data })
  await expect.poll(() => device.http.last('objects.test')).toBeDefined()
  closePage()
  expect(device.http.last('objects.test').aborted).toBe(true)
})
