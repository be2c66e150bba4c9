/*
 * Mounts a pager with three pages and checks that every page except the one named by `modelValue`
 * carries the `inert` attribute.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import Pager from './Pager.vue'

test('makes the pages beside the visible one inert', () => {
  const pager = mount(Pager<string>, {
    props: { pages: ['left', 'middle', 'right'], modelValue: 'left' },
    slots: { default: ({ page }: { page: string }) => page },
  })
  expect(pager.findAll('section').map((page) => page.attributes('inert') !== undefined)).toEqual([
    false,
    true,
    true,
  ])
})
