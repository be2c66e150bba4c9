/*
 * Drives `freezeWhileHidden` with plain refs, passing `isSeen` itself so that no component is
 * needed.
 */
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import { freezeWhileHidden } from './inView'

test('takes the first value while hidden, and later ones only when visible', () => {
  const price = shallowRef<number>()
  const isSeen = shallowRef(false)
  const shown = freezeWhileHidden(() => price.value, isSeen)
  expect(shown.value).toBeUndefined()
  // No value has been read yet, so even a hidden read still goes through.
  price.value = 1
  expect(shown.value).toBe(1)
  price.value = 2
  expect(shown.value).toBe(1)
  isSeen.value = true
  expect(shown.value).toBe(2)
})
