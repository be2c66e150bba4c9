import { createPopup, startScreen } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { formatPosition } from './position'
import { holdings } from './testing'
import { type PositionSheet, usePositionSheet } from './usePositionSheet'

test('a sheet on its way out changes nothing more, whoever still taps', async () => {
  testShell()
  const [opened] = formatPosition(holdings(), undefined, 1)
  let sheet: PositionSheet | undefined
  const setup = () => {
    sheet = opened && usePositionSheet(opened)
    return () => null
  }
  await startScreen({
    pages: {
      '/home': async () => ({ default: { render: () => null } }),
      '/sheet': async () => ({ default: { setup } }),
    },
    tabs: [],
  })
  const screen = mount(Screen)
  createPopup('/sheet').show()
  await vi.waitFor(() => expect(sheet?.isOpen).toBe(true))
  const change = vi.fn(async () => sheet?.close())
  await sheet?.run(change)
  await sheet?.run(change)
  expect(change).toHaveBeenCalledTimes(1)
  screen.unmount()
})
