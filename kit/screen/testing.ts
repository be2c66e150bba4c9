import { mount, type VueWrapper } from '@vue/test-utils'
import { defineComponent, type Component } from 'vue'
import Screen from './Screen.vue'
import { startScreen } from '.'

const path = '/only'

/** Mounts a component as the only page of an app. */
export function showPage(component: Component): VueWrapper {
  void startScreen({
    pages: { [path]: async () => ({ default: component }) },
    tabs: [{ path, text: '', icon: '', selectedIcon: '' }],
  })
  return mount(Screen)
}

/** Runs a composable that uses `usePage`. */
export const showPageWith = (use: () => void): VueWrapper =>
  showPage(defineComponent(() => (use(), () => [])))
