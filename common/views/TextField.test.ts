/*
 * Types into a text field whose emitted value is fed back as its prop, as `v-model` does, and
 * compares what the input shows with what the page receives.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import TextField from './TextField.vue'

function mountField(holds?: 'code' | 'secret') {
  const view = mount(TextField, {
    props: {
      label: 'memo',
      holds,
      modelValue: '',
      'onUpdate:modelValue': (modelValue: string) => view.setProps({ modelValue }),
    },
  })
  const input = view.get('input')
  // The shown text comes first, the emitted one second.
  return { input, values: () => [input.element.value, view.props('modelValue')] }
}

test.each([
  [undefined, '\u2066 River\u200b Bank ', ' River Bank ', 'River Bank'],
  ['code', ' １０４\u202c ', ' 104 ', '104'],
  ['secret', ' Pa\u200bss１ ', ' Pa\u200bss１ ', ' Pa\u200bss１ '],
] as const)(
  'with `holds` %s and %j typed, shows "%s" and emits "%s"',
  async (holds, text, shown, emitted) => {
    // Outer spaces stay visible while typing, or nobody could type a space between two words.
    // After `blur`, both values agree. A secret passes through unchanged, even with invisible
    // characters.
    const { input, values } = mountField(holds)
    await input.setValue(text)
    expect(values()).toEqual([shown, emitted])
    await input.trigger('blur')
    expect(values()).toEqual([emitted, emitted])
  },
)

test('leaves the text alone while an input method composes it', async () => {
  const { input, values } = mountField()
  input.element.value = 'ni\u2006hao\u200b'
  input.element.dispatchEvent(new InputEvent('input', { isComposing: true }))
  await input.trigger('keyup')
  // Rewriting the input would break the composition, so only the emitted text is tidied.
  expect(values()).toEqual(['ni\u2006hao\u200b', 'ni hao'])
  input.element.value = '你好'
  await input.trigger('compositionend')
  expect(values()).toEqual(['你好', '你好'])
})
