/*
 * Mounts real fields with a submit button in a form, clicks the button, and reads which field
 * carries `aria-invalid`. The forms are attached to the document because only attached elements
 * can take the focus, and the mark and the focus have to meet on the same field.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import SelectField from './SelectField.vue'
import SubmitButton from './SubmitButton.vue'
import TextField from './TextField.vue'

afterEach(() => void (document.body.innerHTML = ''))

/** Submits a form with an optional and two required fields, and returns the names of the marked ones. */
async function submitForm(texts: string[], isWrong = false, busy = false) {
  // Without layout, elements have no client rectangles, and `firstInvalidField` would skip every
  // field as invisible. One entry is enough, since it looks at the length only.
  vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
  const field = (label: string, index: number) =>
    h(TextField, {
      label,
      modelValue: texts[index] ?? '',
      isOptional: index === 0,
      isWrong: index === 2 && isWrong,
    })
  const form = mount(
    () => h('form', [...['code', 'name', 'password'].map(field), h(SubmitButton, { busy }, () => 'go')]),
    { attachTo: document.body },
  )
  await form.get('button[type=submit]').trigger('click')
  // Lets a round of timers pass, so that work put off by the click is done before the fields are
  // read.
  await new Promise((resolve) => setTimeout(resolve))
  await flushPromises()
  const marked = form.findAll('[aria-invalid=true]')
  // At most one field may be marked, and it must be the focused one.
  expect(marked.map(({ element }) => element)).toEqual(marked.length ? [document.activeElement] : [])
  return { form, names: marked.map((field) => field.attributes('aria-label')) }
}

test.each([
  ['the first empty required field', ['', '', ''], false, ['name']],
  ['an invalid field', ['', 'anna', '123'], true, ['password']],
  ['no field when all are valid', ['', 'anna', '123'], false, []],
])('marks %s', async (_, texts, isWrong, expected) => {
  expect((await submitForm(texts, isWrong)).names).toEqual(expected)
})

test('marks nothing while the form is submitted, and removes the mark on typing', async () => {
  // The empty list leaves both required fields empty, so only `busy` can keep the mark away. The
  // second call proves that the same form is marked otherwise.
  expect((await submitForm([], false, true)).names).toEqual([])
  const { form } = await submitForm([])
  await form.get('[aria-invalid=true]').setValue('a')
  expect(form.find('[aria-invalid=true]').exists()).toBe(false)
})

test('marks a missing choice until it is tapped', async () => {
  vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
  const fields = () => [h(SelectField, { hint: 'reason' }), h(TextField, { label: 'name', modelValue: '' })]
  const form = mount(() => h('form', [...fields(), h(SubmitButton, () => 'go')]), { attachTo: document.body })
  await form.get('button[type=submit]').trigger('click')
  await new Promise((resolve) => setTimeout(resolve))
  const [marked, ...others] = form.findAll('[aria-invalid=true]')
  // The name is missing as well, but only the first invalid field gets the mark.
  expect([marked?.text(), others]).toEqual(['reason', []])
  // A button fires no `input` event, so `focusField` waits for a click here.
  await marked?.trigger('click')
  expect(form.find('[aria-invalid=true]').exists()).toBe(false)
})
