/*
 * Mounts the directives in small components and checks what reaches the element and the model.
 * `mountField` builds an input and returns helpers that imitate a user, because synthetic events
 * don't change a field's text by themselves. Typing and pasting both end in `insert`, which works
 * at the current selection, so a second call continues where the last one left the caret.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { defineComponent, h, nextTick, ref, vModelText, withDirectives } from 'vue'
import { moneyDirective, vDatetime, vNumber, vNumberInput, type ShownNumber } from '.'

test('updates an element with its bound number', async () => {
  const number = ref<ShownNumber>({ data: 123456789.5, showSmallLength: 8 })
  const vMoney = moneyDirective(() => ({ code: 'cny', symbol: '¥' }))
  const time = new Date(2024, 2, 7, 14, 5)
  const view = mount(
    defineComponent(() => () => [
      withDirectives(h('b'), [[vNumber, number.value]]),
      withDirectives(h('i'), [[vDatetime, { data: time.getTime() / 1000 }]]),
      withDirectives(h('u'), [[vMoney, { data: number.value.data }]]),
    ]),
  )
  // The three elements' texts run together without a separator: the number, the time 03/07 14:05,
  // and the amount with its symbol.
  expect(view.text()).toBe('123,456,789.503/07 14:05¥ 123,456,789.5')
  number.value = { data: 1, showSmallLength: 8 }
  await nextTick()
  expect(view.text()).toBe('103/07 14:05¥ 1')
  expect(view.get('b').classes()).toContain('f-sm')
})

type Modifiers = Partial<Record<'point' | 'minus' | 'separat', true>>

function mountField(modifiers: Modifiers, decimals?: number) {
  // The render function reads the model, so each change to it renders the field again and runs the
  // directives' update hooks.
  const model = ref('')
  const binding = ref(decimals === undefined ? undefined : { decimals })
  const view = mount(
    defineComponent(
      () => () =>
        withDirectives(h('input', { 'onUpdate:modelValue': (text: string) => (model.value = text) }), [
          [vModelText, model.value],
          [vNumberInput, binding.value, '', modifiers],
        ]),
    ),
    { attachTo: document.body },
  )
  const input = view.get('input').element

  // Replaces the selection, moves the caret behind the new text and only then sends `input`, so
  // that listeners find the field as after a real edit.
  function insert(text: string, inputType: string) {
    const [start, end] = [input.selectionStart ?? 0, input.selectionEnd ?? 0]
    input.value = input.value.slice(0, start) + text + input.value.slice(end)
    input.setSelectionRange(start + text.length, start + text.length)
    const data = inputType === 'insertText' ? text : null
    input.dispatchEvent(new InputEvent('input', { bubbles: true, inputType, data }))
  }
  // `dispatchEvent` returns false once a listener has prevented the default, and the key is then
  // not inserted here. Without `cancelable` no listener could prevent it.
  function type(keys: string) {
    for (const key of keys) {
      const press = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })
      if (input.dispatchEvent(press)) insert(key, 'insertText')
    }
    return model.value
  }
  return { input, model, binding, type, paste: (text: string) => insert(text, 'insertFromPaste') }
}

// Without the `point` modifier "1.5" becomes 15, even though two decimals are bound.
test.each<[keys: string, Modifiers, decimals: number | undefined, result: string]>([
  ['1.234.5', { point: true }, 2, '1.23'],
  ['1.5', {}, 2, '15'],
  ['-5-', {}, undefined, '5'],
  ['-.5-', { minus: true, point: true }, undefined, '-5'],
  ['1,25', { point: true }, 2, '1.25'],
  ['1234.059', { point: true, separat: true }, 2, '1,234.05'],
  ['12345678901234567890', { separat: true }, undefined, '12,345,678,901,234,567,890'],
])(
  'typing "%s" into a field with %o and %s decimals results in "%s"',
  (keys, modifiers, decimals, result) => {
    const { type, input } = mountField(modifiers, decimals)
    expect(type(keys)).toBe(result)
    expect(input.value).toBe(result)
  },
)

// Unlike typing, pasting drops the fraction from a whole number: "-7.9" gives 7, not 79. Surplus
// decimals are cut, not rounded, so .56789 becomes .5678.
test('cleans a pasted text before it reaches the model', () => {
  const whole = mountField({})
  whole.paste('-7.9')
  expect(whole.model.value).toBe('7')
  const amount = mountField({ point: true }, 4)
  amount.paste('1,234.56789')
  expect(amount.model.value).toBe('1234.5678')
})

// The 1 typed before 234,567 adds a comma behind the caret, which therefore stays at 1. The x is
// ignored, and the 9 lands right after the 1.
test('keeps the caret position while grouping digits', () => {
  const { input, type } = mountField({ point: true, separat: true }, 2)
  type('234567')
  input.setSelectionRange(0, 0)
  type('1')
  expect(input.value).toBe('1,234,567')
  expect(input.selectionStart).toBe(1)
  type('x9')
  expect(input.value).toBe('19,234,567')
})

// The field holds 1.23 when the limit rises to 4. Of the keys 4567 only 4 and 5 still fit.
test('applies a new number of decimals at once', async () => {
  const { binding, type } = mountField({ point: true }, 2)
  expect(type('1.234')).toBe('1.23')
  binding.value = { decimals: 4 }
  await nextTick()
  expect(type('4567')).toBe('1.2345')
})
