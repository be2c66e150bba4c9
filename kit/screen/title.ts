import { nextPaint } from './motion'
import type { LivePage } from './page'
import { frontPage, stack } from './stack'
import { textOf } from './tabbar'

/** The document's title before the first page. */
let appName: string | undefined

/** Sets the document's title and the page's label for screen readers to the heading of the page in front. */
export async function updateTitle(): Promise<void> {
  await nextPaint()
  appName ??= document.title
  const page = frontPage()
  if (!page?.element) return
  const name = page.isTab ? textOf(stack.selectedTab.value) : headingOf(page)
  document.title = [name, appName].filter(Boolean).join(' · ')
  page.element.setAttribute('aria-label', name)
  for (const view of page.element.querySelectorAll('iframe')) view.title = name
}

function headingOf({ element }: LivePage): string {
  const views = [...(element?.querySelectorAll('iframe') ?? [])].map((view) => view.contentDocument)
  const headings = [element, ...views].map((place) => place?.querySelector('h1')?.textContent?.trim())
  return headings.find(Boolean) ?? ''
}
