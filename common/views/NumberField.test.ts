/*
 * Tests the two values of `NumberField`: the text in the input, which may be unfinished, and the
 * number that its caller gets. `mountField` plays the caller by writing each update back into the
 * prop, and `values` returns both, the text first.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import NumberField from './NumberField.vue'

function mountField(modelValue = '') {
  const view = mount(NumberField, {
    props: {
      label: 'Amount',
      modelValue,
      'onUpdate:modelValue': (modelValue: string) => view.setProps({ modelValue }),
    },
  })
  const input = view.get('input')
  return { view, input, values: () => [input.element.value, view.props('modelValue')] }
}

/** Types with a keyboard that sends no `beforeinput`. */
async function pressKey(input: ReturnType<typeof mountField>['input'], data: string) {
  const { element } = input
  // A script has to change the text itself, as a dispatched event types nothing.
  element.value += data
  element.dispatchEvent(new InputEvent('input', { data, inputType: 'insertText' }))
  await input.trigger('keyup')
}

test('keeps an unfinished text in the field, and gives its caller the number', async () => {
  const { input, values } = mountField()
  for (const data of '.50') await pressKey(input, data)
  expect(values()).toEqual(['.50', '0.50'])
  // A third decimal is refused, so both values stay as they were.
  await pressKey(input, '5')
  expect(values()).toEqual(['.50', '0.50'])
  // Leaving the field replaces the unfinished text by the number.
  await input.trigger('blur')
  expect(values()).toEqual(['0.50', '0.50'])
})

test('undoes to the previous text, and ignores undo texts that never stood in the field', async () => {
  const { input, values } = mountField()
  const undo = async (text: string) => {
    // The browser announces an undo, changes the text and then reports it. The helper keeps to
    // that order.
    input.element.dispatchEvent(new InputEvent('beforeinput', { inputType: 'historyUndo' }))
    input.element.value = text
    input.element.dispatchEvent(new InputEvent('input', { inputType: 'historyUndo' }))
    await input.trigger('keyup')
    return values()
  }
  for (const data of '007') await pressKey(input, data)
  await input.trigger('blur')
  // The field has held `0`, `00`, `007` and, after the blur, `7`. So `725` is ignored, while `00`
  // comes back as text, with `0` for the caller.
  expect(await undo('725')).toEqual(['7', '7'])
  expect(await undo('00')).toEqual(['00', '0'])
})

test('replaces the typed text by a value from outside', async () => {
  const { view, input, values } = mountField()
  await pressKey(input, '7')
  await view.setProps({ modelValue: '12.3' })
  expect(values()).toEqual(['12.3', '12.3'])
  // The separator and the unit are dropped, and the third decimal is cut off, not rounded:
  // 1250.555 becomes 1250.55.
  await input.setValue('1,250.555 USDT')
  expect(values()).toEqual(['1250.55', '1250.55'])
  await input.setValue('')
  expect(values()).toEqual(['', ''])
})
