import { cleanMarkup } from '@common/texts/richText'

/** Shows markup from outside in an element, each in its turn. The answer settles once the latest is there. */
export function markupIn(element: HTMLElement) {
  let shown = Promise.resolve()
  return {
    show(markup: string): void {
      shown = shown.then(async () => void (element.innerHTML = await cleanMarkup(markup)))
    },
    settled: () => shown,
  }
}
