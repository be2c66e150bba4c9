/*
 * Mounts one component as the only page and tab of a started screen, for tests.
 */
import { mount, type VueWrapper } from '@vue/test-utils'
import { defineComponent, type Component } from 'vue'
import Screen from './Screen.vue'
import { startScreen } from '.'

const path = '/only'

export function showPage(component: Component): VueWrapper {
  // The start isn't awaited and the page comes from a promise, so wait before looking for its
  // content.
  void startScreen({
    pages: { [path]: async () => ({ default: component }) },
    tabs: [{ path, text: '', icon: '', selectedIcon: '' }],
  })
  return mount(Screen)
}

export const showPageWith = (use: () => void): VueWrapper =>
  showPage(defineComponent(() => (use(), () => [])))
