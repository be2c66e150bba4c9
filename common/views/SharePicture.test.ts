/*
 * Replaces the picture renderer by a stub and the app's saving by a fixed result, then presses the
 * button and counts the `saved` events and the toasts.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { testRuntime } from '../runtime/testing'
import SharePicture from './SharePicture.vue'

// Vitest hoists this call above the imports, so the component already gets the stub.
vi.mock('./picture', () => ({
  pictureOf: async () => 'data:image/png;base64,AA==',
  loadRenderer: async () => {},
}))

test.each([
  [true, 1],
  [undefined, 1],
  [false, 0],
])('emits `saved` for a result of %s: %i times', async (result, times) => {
  const toast = vi.fn()
  testRuntime({ toast, savePicture: async () => result })
  const sheet = mount(SharePicture)
  await sheet.get('button').trigger('click')
  await flushPromises()
  expect(sheet.emitted('saved') ?? []).toHaveLength(times)
  // Without a result, the app has shown the outcome itself.
  expect(toast).toHaveBeenCalledTimes(result === undefined ? 0 : 1)
})
