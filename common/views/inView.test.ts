import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import { freezeWhileHidden } from './inView'

test('what arrives while nobody looks is taken over once, and then stands still until somebody does', () => {
  const price = shallowRef<number>()
  const isSeen = shallowRef(false)
  const shown = freezeWhileHidden(() => price.value, isSeen)
  expect(shown.value).toBeUndefined()
  price.value = 1
  expect(shown.value).toBe(1)
  price.value = 2
  expect(shown.value).toBe(1)
  isSeen.value = true
  expect(shown.value).toBe(2)
})
