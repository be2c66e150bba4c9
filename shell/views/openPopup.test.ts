import { bus, pages, startScreen } from '@kit'
import { popups } from '@kit/screen/popups'
import { beforeEach, expect, test } from 'vitest'
import { testShell } from '../testing'
import { openPopup } from './openPopup'
import { popup } from './popups'

const question = popup<object, number>('/ask')

beforeEach(async () => {
  testShell()
  const page = async () => ({ default: { render: () => null } })
  await startScreen({ pages: { '/ask': page, '/home': page }, tabs: [] })
})

const open = () => popups.at(-1)?.window

test('an answer reaches the one who asked, and only once', async () => {
  const first = openPopup(question)
  const firstWindow = open()
  const second = openPopup(question, { eventName: 'chosen' })
  bus.emit('chosen', 0)
  open()?.close()
  expect(await second).toBe(0)
  firstWindow?.close()
  expect(await first).toBeUndefined()
  expect(pages.current()).toBe('')
})

test('two quick taps open it once', async () => {
  const first = openPopup(question)
  expect(await openPopup(question)).toBeUndefined()
  expect(popups.filter(({ isOpen }) => isOpen.value)).toHaveLength(1)
  open()?.close()
  await first
  void openPopup(question)
  expect(popups.filter(({ isOpen }) => isOpen.value)).toHaveLength(1)
})
