/*
 * Builds the tabs with their inlined icons but with empty labels, since texts depend on the
 * language. The labels are set later by position, again whenever the start code sees the texts
 * change.
 */
import type { ShellTexts } from '@common/texts'
import { routes } from '@common/routes'
import { tabBar } from '@kit/screen'
import type { TabItem } from '@kit/pages'

/** Inlined: separate files would delay the first screen. */
const icons = import.meta.glob<string>('../../common/pictures/tabs/*.svg', {
  query: '?raw',
  import: 'default',
  eager: true,
})
/**
 * A name without a picture gives an empty icon, not an error.
 */
const iconOf = (name: string) => icons[`../../common/pictures/tabs/${name}.svg`] ?? ''

const tab = (path: string, name: string): TabItem => ({
  path,
  text: '',
  icon: iconOf(name),
  selectedIcon: iconOf(`${name}-active`),
})

export const tabs = [
  tab(routes.markets.home(), 'home'),
  tab(routes.markets.quotes(), 'quotes'),
  tab(routes.trading.spot(), 'spot'),
  tab(routes.trading.contract(), 'contract'),
  tab(routes.money.assets(), 'assets'),
]

/**
 * The index is the only link between a label and its tab, so this list must keep the order of
 * `tabs`.
 */
export function nameTabs({ shouye, quotes, spot, contract, zichan }: ShellTexts): void {
  for (const [index, text] of [shouye, quotes, spot, contract, zichan].entries()) tabBar.setText(index, text)
}
