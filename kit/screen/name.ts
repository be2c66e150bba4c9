import { nextPaint } from './motion'
import type { LivePage } from './page'
import { frontPage, stack } from './stack'
import { textOf } from './tabbar'

/** What the document is called before any page is there. */
let app: string | undefined

/** Names the document, and the page in front for users of a screen reader, by what the page says that it is. */
export async function nameScreen(): Promise<void> {
  await nextPaint()
  app ??= document.title
  const page = frontPage()
  if (!page?.element) return
  const name = page.isTab ? textOf(stack.selectedTab.value) : headingOf(page)
  document.title = [name, app].filter(Boolean).join(' · ')
  page.element.setAttribute('aria-label', name)
  for (const view of page.element.querySelectorAll('iframe')) view.title = name
}

/** Of the page itself, or of the web view that fills it. */
function headingOf({ element }: LivePage): string {
  const views = [...(element?.querySelectorAll('iframe') ?? [])].map((view) => view.contentDocument)
  const headings = [element, ...views].map((place) => place?.querySelector('h1')?.textContent?.trim())
  return headings.find(Boolean) ?? ''
}
