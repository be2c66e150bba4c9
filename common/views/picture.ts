import { dataAddressOf } from './files'
import { sleep } from '../time/pauses'

/** As sharp as a good phone shows it. */
const scale = 3

/** What draws them: whoever sees something to share may want its picture next. */
export const loadPainter = () => import('modern-screenshot')

interface Wish {
  type?: 'png' | 'jpeg'
  /** As if nobody had scrolled. */
  fromTop?: boolean
  /** In pixels; less than the whole. */
  height?: number
  /** A selector: what means nothing on a picture. What stands below it moves up. */
  without?: string
}

/**
 * A picture of what an element shows, as a data address. What it takes to draw it is given back whatever happens. Fails where
 * the browser can't draw it.
 */
export async function pictureOf(
  element: HTMLElement,
  { type = 'png', fromTop = false, height, without }: Wish = {},
): Promise<string> {
  const { createContext, destroyContext, domToBlob } = await loadPainter()
  const pause = pauses()
  const context = await createContext(element, {
    scale,
    height,
    type: `image/${type}`,
    quality: 0.9,
    timeout: 5000,
    backgroundColor: getComputedStyle(element).getPropertyValue('--surface'),
    filter: (node) => !without || !(node instanceof Element) || !node.matches(without),
    features: { restoreScrollPosition: !fromTop },
    includeStyleProperties: [...getComputedStyle(element)].filter(isSeen),
    onCloneEachNode(node) {
      hideScrollbar(node)
      hideButton(node)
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

/** An icon to tap is none on a picture. Words stay, and so does its place. */
function hideButton(node: Node): void {
  if (node instanceof HTMLElement && node.matches('button[aria-label]')) node.style.opacity = '0'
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
