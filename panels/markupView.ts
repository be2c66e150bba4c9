import { cleanMarkup } from '@common/texts/richText'

/** Shows foreign markup in an element, in the order of the calls. `settled` resolves once the last one is shown. */
export function createMarkupView(element: HTMLElement) {
  let lastShown = Promise.resolve()
  return {
    show(markup: string): void {
      lastShown = lastShown.then(async () => void (element.innerHTML = await cleanMarkup(markup)))
    },
    settled: () => lastShown,
  }
}
