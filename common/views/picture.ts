import { dataAddressOf } from './files'
import { sleep } from '../asking/pauses'

/** As sharp as a good phone shows it. */
const scale = 3

/** What draws them: whoever sees something to share may want its picture next. */
export const loadPainter = () => import('modern-screenshot')

/**
 * A picture of what an element shows, as a data address: as it is scrolled, or `fromTop`. What it takes to draw it is given
 * back whatever happens. Fails where the browser can't draw it.
 */
export async function pictureOf(
  element: HTMLElement,
  { type = 'png', fromTop = false }: { type?: 'png' | 'jpeg'; fromTop?: boolean } = {},
): Promise<string> {
  const { createContext, destroyContext, domToBlob } = await loadPainter()
  const pause = pauses()
  const context = await createContext(element, {
    scale,
    type: `image/${type}`,
    quality: 0.9,
    timeout: 5000,
    backgroundColor: getComputedStyle(element).getPropertyValue('--surface'),
    features: { restoreScrollPosition: !fromTop },
    includeStyleProperties: [...getComputedStyle(element)].filter(isSeen),
    onCloneEachNode(node) {
      hideScrollbar(node)
      return pause()
    },
    onCreateForeignObjectSvg: pause,
    // The app draws with the phone's own.
    font: false,
  })
  // What the picture leaves out of an element's style is up to the browser that draws it, and some add margins.
  context.defaultComputedStyles = Object.assign(new Map(), { has: () => true, get: () => new Map() })
  try {
    return await dataAddressOf(await domToBlob(context))
  } finally {
    destroyContext(context)
  }
}

/** Some browsers give every scroller of a picture its bar. */
function hideScrollbar(node: Node): void {
  if (node instanceof HTMLElement) node.style.setProperty('scrollbar-width', 'none')
}

/** Styles that no picture shows, by how their names begin. To copy one costs time on every element. */
const unseen =
  `anchor animation break caret column-rule contain corner counter cursor hyph interest marker math offset
  orphans overscroll page pointer position- print reading resize row-rule ruby scroll speak text-emphasis text-spacing
  timeline touch transition trigger user- view- widows will-`.split(/\s+/)
/** The edges by the direction of the text, which say no more than left and right. The shape of a path is no style. */
const repeated = /^d$|(^|-)(block|inline)(-|$)|^border-(start|end)/

const isSeen = (style: string) => !repeated.test(style) && !unseen.some((start) => style.startsWith(start))

/** In ms. A slow phone does as much between two frames. */
const workload = 6

/** Lets others have their turn once this has been at work for a while: the screen goes on moving meanwhile. */
function pauses(): () => Promise<void> {
  let start = performance.now()
  return async () => {
    if (performance.now() - start < workload) return
    await sleep(0)
    start = performance.now()
  }
}
