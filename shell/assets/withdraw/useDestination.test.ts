import { pages, startScreen, usePage } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { defineComponent } from 'vue'
import { testShell } from '../../testing'
import { useDestination } from './useDestination'

async function open(): Promise<ReturnType<typeof useDestination>> {
  testShell()
  return new Promise((resolve) => {
    const of = (setup: () => void) => async () => ({ default: defineComponent(() => (setup(), () => [])) })
    void startScreen({
      pages: {
        '/home': of(() => void usePage()),
        '/form': of(() => resolve(useDestination('XRP', () => []))),
      },
      tabs: [{ path: '/home', text: '', icon: '', selectedIcon: '' }],
    })
    mount(Screen)
    pages.open('/form')
  })
}

test('a memo that came along with an address leaves with it, and one that was typed stays', async () => {
  const { entered, takeMemo } = await open()
  entered.address = 'rShop'
  takeMemo('104')
  entered.address = 'rFriend'
  expect(entered.memo).toBe('')
  entered.memo = '7'
  entered.address = 'rFriends'
  expect(entered.memo).toBe('7')
})
