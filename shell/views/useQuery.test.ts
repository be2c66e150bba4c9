/*
 * Opens the help page twice on a mounted screen, and collects the title that each setup reads from
 * its query.
 */
import { routes } from '@common/routes'
import { pages, startScreen } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { useQuery } from './useQuery'

test('reads encoded and unencoded query values', async () => {
  testShell()
  const titles: string[] = []
  const setup = () => {
    titles.push(useQuery(routes.help.outside).title)
    return () => null
  }
  const { path } = routes.help.outside
  await startScreen({ pages: { [path]: async () => ({ default: { setup } }) }, tabs: [] })
  const screen = mount(Screen)
  pages.open(routes.help.outside({ title: 'Help & more', url: 'https://help.test' }))
  // Here the percent sign is followed by a space, which is no valid escape, so the text has to
  // come through undecoded.
  pages.open(`${path}?title=100% safe`)
  await vi.waitFor(() => expect(titles).toEqual(['Help & more', '100% safe']))
  screen.unmount()
})
