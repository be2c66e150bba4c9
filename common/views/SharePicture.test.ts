import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { testRuntime } from '../runtime/testing'
import SharePicture from './SharePicture.vue'

vi.mock('./picture', () => ({
  pictureOf: async () => 'data:image/png;base64,AA==',
  loadPainter: async () => {},
}))

test.each([
  [true, 1],
  [undefined, 1],
  [false, 0],
])('a picture whose saving answers %s counts as saved %i times', async (answer, times) => {
  const toast = vi.fn()
  testRuntime({ toast, savePicture: async () => answer })
  const sheet = mount(SharePicture)
  await sheet.get('button').trigger('click')
  await flushPromises()
  expect(sheet.emitted('saved') ?? []).toHaveLength(times)
  // Where the app says so itself, nobody says it twice.
  expect(toast).toHaveBeenCalledTimes(answer === undefined ? 0 : 1)
})
