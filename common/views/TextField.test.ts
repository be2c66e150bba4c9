import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import TextField from './TextField.vue'

function field(holds?: 'code' | 'secret') {
  const view = mount(TextField, {
    props: {
      label: 'memo',
      holds,
      modelValue: '',
      'onUpdate:modelValue': (modelValue: string) => view.setProps({ modelValue }),
    },
  })
  const input = view.get('input')
  return { input, seen: () => [input.element.value, view.props('modelValue')] }
}

test.each([
  [undefined, '\u2066 River\u200b Bank ', ' River Bank ', 'River Bank'],
  ['code', ' １０４\u202c ', ' 104 ', '104'],
  ['secret', ' Pa\u200bss１ ', ' Pa\u200bss１ ', ' Pa\u200bss１ '],
] as const)(
  'a field for a %s that is given %j shows "%s" and holds "%s"',
  async (holds, text, shown, held) => {
    const { input, seen } = field(holds)
    await input.setValue(text)
    expect(seen()).toEqual([shown, held])
    await input.trigger('blur')
    expect(seen()).toEqual([held, held])
  },
)

test('nothing is written among the letters of an input method', async () => {
  const { input, seen } = field()
  input.element.value = 'ni\u2006hao\u200b'
  input.element.dispatchEvent(new InputEvent('input', { isComposing: true }))
  await input.trigger('keyup')
  expect(seen()).toEqual(['ni\u2006hao\u200b', 'ni hao'])
  input.element.value = '你好'
  await input.trigger('compositionend')
  expect(seen()).toEqual(['你好', '你好'])
})
