import { webTexts } from '@common/texts/web'
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { useRootStore } from '../../session/rootStore'
import { notice } from '../../page/toast'
import { testPage } from '../../testing'
import UploadField from './UploadField.vue'

const { post } = vi.hoisted(() => ({ post: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post }))

const picture = (text: string) => `data:image/png;base64,${btoa(text)}`

/** Pending uploads by the content of their picture. */
let pendingUploads: Map<string, (response: object) => void>
let isOffline = false

beforeEach(() => {
  post.mockClear()
  notice.value = undefined
  pendingUploads = new Map()
  testPage(async (request) => {
    const file = (await request.formData()).get('file') as File
    const name = await file.text()
    const body = await new Promise<object>((resolve) => pendingUploads.set(name, resolve))
    return isOffline ? undefined : { body }
  })
  useRootStore().setLanguage(webTexts('en'))
})

function mountField(maxCount = 1) {
  const view = mount(UploadField, {
    props: {
      label: 'Proof',
      kind: 'picture' as const,
      maxCount,
      modelValue: [],
      'onUpdate:modelValue': (files) => view.setProps({ modelValue: files }),
    },
  })
  return {
    view,
    files: () => view.props('modelValue'),
    async pick(text: string) {
      await view.get('.tile').trigger('click')
      const idx = post.mock.lastCall?.[0].idx as number
      Reflect.get(window, 'setPhoto')(picture(text), idx)
      await expect.poll(() => [...pendingUploads.keys()]).toContain(text)
    },
    async respond(text: string, response: object = { code: 0, data: `https://store.test/${text}.png` }) {
      pendingUploads.get(text)?.(response)
      await flushPromises()
    },
  }
}

test('replaces the picture with the last one picked', async () => {
  const { files, pick, respond } = mountField()
  await pick('first')
  await respond('first')
  expect(files()).toEqual(['https://store.test/first.png'])
  await pick('second')
  expect(files()).toEqual([])
  await respond('second')
  expect(files()).toEqual(['https://store.test/second.png'])
})

test('ignores an upload that was removed', async () => {
  const { view, files, pick, respond } = mountField()
  await pick('cat')
  await view.get('.remove').trigger('click')
  await respond('cat')
  expect(files()).toEqual([])
  expect(view.find('.empty').exists()).toBe(true)
})

test('keeps several pictures, up to the maximum', async () => {
  const { view, files, pick, respond } = mountField(2)
  await pick('one')
  await respond('one')
  await view.get('.empty').trigger('click')
  Reflect.get(window, 'setPhoto')(picture('two'), post.mock.lastCall?.[0].idx)
  await expect.poll(() => pendingUploads.size).toBe(2)
  await respond('two')
  expect(files()).toHaveLength(2)
  expect(view.find('.empty').exists()).toBe(false)
})

test('retries a lost upload by a tap', async () => {
  const { view, files, pick, respond } = mountField()
  await pick('cat')
  isOffline = true
  await respond('cat')
  expect(files()).toEqual([])
  // The form can't be sent without it.
  expect(view.emitted('update:busy')?.at(-1)).toEqual([true])
  isOffline = false
  pendingUploads.clear()
  await view.get('.tile').trigger('click')
  await expect.poll(() => pendingUploads.size).toBe(1)
  await respond('cat')
  expect(files()).toEqual(['https://store.test/cat.png'])
  expect(view.emitted('update:busy')?.at(-1)).toEqual([false])
})

test('is busy from the moment of picking, also while another field is used', async () => {
  const { view, files, respond } = mountField()
  const other = mountField()
  const app = (name: string, ...values: unknown[]) => Reflect.get(window, name)(...values)
  await view.get('.tile').trigger('click')
  const idx = post.mock.lastCall?.[0].idx as number
  app('filePicked', idx)
  await flushPromises()
  expect(view.emitted('update:busy')).toEqual([[true]])
  expect(view.find('.empty').exists()).toBe(false)

  await other.pick('dog')
  app('setPhoto', picture('cat'), idx)
  await expect.poll(() => [...pendingUploads.keys()]).toEqual(['dog', 'cat'])
  await respond('cat')
  expect(files()).toEqual(['https://store.test/cat.png'])
  await other.respond('dog')
  expect(other.files()).toEqual(['https://store.test/dog.png'])
})

test('shows an error for large or refused pictures', async () => {
  const { view, files, pick, respond } = mountField()
  await view.get('.tile').trigger('click')
  Reflect.get(window, 'photoFail')('MaxSizeLimit')
  expect(notice.value).toEqual({ text: 'Photos can be up to 20M' })
  await pick('cat')
  await respond('cat', { code: 1, message: 'No cats' })
  expect(notice.value).toEqual({ text: 'No cats' })
  expect(files()).toEqual([])
})

test("isn't busy after it was removed", async () => {
  const { view, pick } = mountField()
  let isBusy
  await view.setProps({ 'onUpdate:busy': (now: boolean) => (isBusy = now) })
  await pick('cat')
  expect(isBusy).toBe(true)
  view.unmount()
  expect(isBusy).toBe(false)
})
