import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import NumberField from './NumberField.vue'

function field(modelValue = '') {
  const view = mount(NumberField, {
    props: {
      label: 'Amount',
      modelValue,
      'onUpdate:modelValue': (modelValue: string) => view.setProps({ modelValue }),
    },
  })
  const input = view.get('input')
  return { view, input, seen: () => [input.element.value, view.props('modelValue')] }
}

/** A key of a keyboard that doesn't say beforehand what it is going to do. */
async function key(input: ReturnType<typeof field>['input'], data: string) {
  const { element } = input
  element.value += data
  element.dispatchEvent(new InputEvent('input', { data, inputType: 'insertText' }))
  await input.trigger('keyup')
}

test('what is still unfinished stays in the field, while its owner has the number', async () => {
  const { input, seen } = field()
  for (const data of '.50') await key(input, data)
  expect(seen()).toEqual(['.50', '0.50'])
  await key(input, '5')
  expect(seen()).toEqual(['.50', '0.50'])
  await input.trigger('blur')
  expect(seen()).toEqual(['0.50', '0.50'])
})

test('undoing brings back what stood there, and joins nothing to a number that was tidied since', async () => {
  const { input, seen } = field()
  const undo = async (text: string) => {
    input.element.dispatchEvent(new InputEvent('beforeinput', { inputType: 'historyUndo' }))
    input.element.value = text
    input.element.dispatchEvent(new InputEvent('input', { inputType: 'historyUndo' }))
    await input.trigger('keyup')
    return seen()
  }
  for (const data of '007') await key(input, data)
  await input.trigger('blur')
  expect(await undo('725')).toEqual(['7', '7'])
  expect(await undo('00')).toEqual(['00', '0'])
})

test('what somebody else puts into the field replaces what was typed', async () => {
  const { view, input, seen } = field()
  await key(input, '7')
  await view.setProps({ modelValue: '12.3' })
  expect(seen()).toEqual(['12.3', '12.3'])
  await input.setValue('1,250.555 USDT')
  expect(seen()).toEqual(['1250.55', '1250.55'])
  await input.setValue('')
  expect(seen()).toEqual(['', ''])
})
