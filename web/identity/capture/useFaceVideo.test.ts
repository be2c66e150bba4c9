/*
 * Tests the video check from the file to the verdict, with simulated replies for the signature,
 * the object store and the exchange's check. The cases cover the size limit, the state after each
 * kind of failure and a view that closes early.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { defineComponent } from 'vue'
import { expect, test, vi } from 'vitest'
import { testPage } from '../../testing'
import { maxVideoBytes, useFaceVideo } from './useFaceVideo'

const signed = {
  accessid: '',
  policy: '',
  signature: '',
  dir: 'Common/7/',
  host: 'https://store.test/up',
  expire: 0,
}

/**
 * `result` is the reply to the check itself; undefined simulates a lost one.
 */
function openView(result: object | undefined) {
  const requests = testPage(({ url }) => {
    if (url.includes('/oss/signature')) return { body: { code: 0, data: signed } }
    if (url.includes('store.test')) return { body: '' }
    return result && { body: result }
  })
  const onVerified = vi.fn()
  // Assigned during setup, as the composable needs a component for its unmount hook.
  let face: ReturnType<typeof useFaceVideo> | undefined
  const screen = mount(
    defineComponent(() => {
      face = useFaceVideo(onVerified)
      return () => null
    }),
  )
  if (!face) throw new Error('there is no view')
  return { screen, face, onVerified, requests }
}
const video = (size: number) => new File([new Uint8Array(size)], 'clip.mov', { type: 'video/quicktime' })

test('accepts a video of the maximum size, but no larger one', async () => {
  const { face, requests, onVerified } = openView({ code: 0, data: { passed: true, featureImgUrl: 'face' } })
  // One byte too many is refused before any request, even the one for the signature.
  await face.check(video(maxVideoBytes + 1))
  expect(requests).toHaveLength(0)
  await face.check(video(maxVideoBytes))
  expect(onVerified).toHaveBeenCalledExactlyOnceWith('face')
})

// Only a verdict of "not passed" gives 'unclear'. A refused or lost check says nothing about the
// video, so the state returns to 'ready'.
test.each([
  ['not recognised', { code: 0, data: { passed: false, featureImgUrl: '' } }, 'unclear'],
  ['refused', { code: 1 }, 'ready'],
  ['lost', undefined, 'ready'],
])('after a video that was %s, another one can be recorded', async (_, checked, state) => {
  const { face } = openView(checked)
  await face.check(video(3))
  expect(face.state.value).toBe(state)
})

test('ignores the result when the view has closed', async () => {
  const { screen, face, onVerified } = openView({ code: 0, data: { passed: true, featureImgUrl: 'face' } })
  // Not awaited yet, so that the view closes while the check is still running.
  const checked = face.check(video(3))
  screen.unmount()
  await checked
  await flushPromises()
  expect(onVerified).not.toHaveBeenCalled()
})
