import type { ShellTexts } from '@common/texts'
import { routes } from '@common/routes'
import { tabBar } from '@kit/screen'
import type { TabItem } from '@kit/pages'

/** Drawn in place: a picture file each would hold up the first screen. */
const pictures = import.meta.glob<string>('../../common/pictures/tabs/*.svg', {
  query: '?raw',
  import: 'default',
  eager: true,
})
const picture = (name: string) => pictures[`../../common/pictures/tabs/${name}.svg`] ?? ''

const tab = (path: string, name: string): TabItem => ({
  path,
  text: '',
  icon: picture(name),
  selectedIcon: picture(`${name}-active`),
})

export const tabs = [
  tab(routes.markets.home(), 'home'),
  tab(routes.markets.quotes(), 'quotes'),
  tab(routes.trading.spot(), 'spot'),
  tab(routes.trading.contract(), 'contract'),
  tab(routes.money.assets(), 'assets'),
]

export function nameTabs({ shouye, quotes, spot, contract, zichan }: ShellTexts): void {
  for (const [index, text] of [shouye, quotes, spot, contract, zichan].entries()) tabBar.setText(index, text)
}
