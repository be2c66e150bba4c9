import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import SelectField from './SelectField.vue'
import SubmitButton from './SubmitButton.vue'
import TextField from './TextField.vue'

afterEach(() => void (document.body.innerHTML = ''))

/** A form of three fields, of which the first may be empty. Answers which is marked after a tap on the button. */
async function send(texts: string[], isWrong = false, busy = false) {
  vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
  const field = (label: string, at: number) =>
    h(TextField, { label, modelValue: texts[at] ?? '', isOptional: at === 0, isWrong: at === 2 && isWrong })
  const form = mount(
    () => h('form', [...['code', 'name', 'password'].map(field), h(SubmitButton, { busy }, () => 'go')]),
    { attachTo: document.body },
  )
  await form.get('button[type=submit]').trigger('click')
  await new Promise((resolve) => setTimeout(resolve))
  await flushPromises()
  const marked = form.findAll('[aria-invalid=true]')
  expect(marked.map(({ element }) => element)).toEqual(marked.length ? [document.activeElement] : [])
  return { form, names: marked.map((each) => each.attributes('aria-label')) }
}

test.each([
  ['the first that is empty', ['', '', ''], false, ['name']],
  ['one that won’t do', ['', 'anna', '123'], true, ['password']],
  ['none when all is well', ['', 'anna', '123'], false, []],
])('a form that can’t be sent shows which field is to blame: %s', async (_, texts, isWrong, expected) => {
  expect((await send(texts, isWrong)).names).toEqual(expected)
})

test('a form on its way is left alone, and whoever writes on is no longer blamed', async () => {
  expect((await send([], false, true)).names).toEqual([])
  const { form } = await send([])
  await form.get('[aria-invalid=true]').setValue('a')
  expect(form.find('[aria-invalid=true]').exists()).toBe(false)
})

test('where something has to be chosen first, that is shown until somebody sees to it', async () => {
  vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
  const fields = () => [h(SelectField, { hint: 'reason' }), h(TextField, { label: 'name', modelValue: '' })]
  const form = mount(() => h('form', [...fields(), h(SubmitButton, () => 'go')]), { attachTo: document.body })
  await form.get('button[type=submit]').trigger('click')
  await new Promise((resolve) => setTimeout(resolve))
  const [marked, ...others] = form.findAll('[aria-invalid=true]')
  expect([marked?.text(), others]).toEqual(['reason', []])
  await marked?.trigger('click')
  expect(form.find('[aria-invalid=true]').exists()).toBe(false)
})
