import { dataAddressOf } from './files'
import { sleep } from '../time/delays'

const pixelRatio = 3

/** Call it in advance where the user can share something. */
export const loadRenderer = () => import('modern-screenshot')

interface PictureOptions {
  type?: 'png' | 'jpeg'
  fromTop?: boolean
  /** In pixels. Cuts off the rest. */
  height?: number
  /** A selector of elements that are left out. */
  without?: string
}

/** Renders an element, and resolves with a data URL. Rejects where the browser can't do that. */
export async function pictureOf(
  element: HTMLElement,
  { type = 'png', fromTop = false, height, without }: PictureOptions = {},
): Promise<string> {
  const { createContext, destroyContext, domToBlob } = await loadRenderer()
  const yieldToScreen = createYield()
  const context = await createContext(element, {
    scale: pixelRatio,
    height,
    type: `image/${type}`,
    quality: 0.9,
    timeout: 5000,
    backgroundColor: getComputedStyle(element).getPropertyValue('--surface'),
    filter: (node) => !without || !(node instanceof Element) || !node.matches(without),
    features: { restoreScrollPosition: !fromTop },
    includeStyleProperties: [...getComputedStyle(element)].filter(isVisibleStyle),
    onCloneEachNode(node) {
      hideScrollbar(node)
      hideButton(node)
      return yieldToScreen()
    },
    onCreateForeignObjectSvg: yieldToScreen,
    // The app uses the system font.
    font: false,
  })
  // Keeps styles that equal the defaults of this browser: the one that draws the picture may have others, such as margins.
  context.defaultComputedStyles = Object.assign(new Map(), { has: () => true, get: () => new Map() })
  try {
    return await dataAddressOf(await domToBlob(context))
  } finally {
    destroyContext(context)
  }
}

/** Some browsers draw scrollbars into the picture. */
function hideScrollbar(node: Node): void {
  if (node instanceof HTMLElement) node.style.setProperty('scrollbar-width', 'none')
}

function hideButton(node: Node): void {
  if (node instanceof HTMLElement && node.matches('button[aria-label]')) node.style.opacity = '0'
}

/** Prefixes of styles that don't change the picture. Copying them would cost time for every element. */
const invisibleStyles =
  `anchor animation break caret column-rule contain corner counter cursor hyph interest marker math offset
  orphans overscroll page pointer position- print reading resize row-rule ruby scroll speak text-emphasis text-spacing
  timeline touch transition trigger user- view- widows will-`.split(/\s+/)
/** Logical properties, which repeat the physical ones, and the path of an SVG element. */
const repeatedStyles = /^d$|(^|-)(block|inline)(-|$)|^border-(start|end)/

const isVisibleStyle = (style: string) =>
  !repeatedStyles.test(style) && !invisibleStyles.some((prefix) => style.startsWith(prefix))

/** Short enough for a slow phone to do it between two frames. */
const maxWorkMs = 6

/** Returns a function that pauses the work when it has taken too long, so that animations continue. */
function createYield(): () => Promise<void> {
  let startedAt = performance.now()
  return async () => {
    if (performance.now() - startedAt < maxWorkMs) return
    await sleep(0)
    startedAt = performance.now()
  }
}
