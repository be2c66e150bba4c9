import { WebView, type EmbeddedView, type WebMessage } from '@kit'
import { h, render, shallowRef } from 'vue'

export interface ViewListeners {
  message?(message: WebMessage): void
  drawn?(): void
  failed?(): void
}

const always = () => true

/** A web view that can be taken to another place on the screen with all that runs in it. */
export class MovableView {
  readonly view: EmbeddedView
  /** Whoever has the view hears of it. */
  listeners: ViewListeners = {}
  address = ''
  private readonly box = document.createElement('div')
  private readonly isShown = shallowRef<() => boolean>(always)
  private readonly follower = new ResizeObserver(([place]) => place && this.layOver(place.target))

  /** `isShown` tells whether the page with this place is in front. */
  constructor(place: Element, address: string, isShown = always) {
    this.isShown.value = isShown
    this.box.style.height = '100%'
    place.append(this.box)
    this.view = this.show(address)
  }

  /** Shows a page in the same view, anew if it is the one that is there. */
  load(address: string): void {
    if (address === this.address) this.view.reload()
    else this.show(address)
  }

  /** Elsewhere a view that is moved in the document starts anew. */
  static readonly canMove = 'moveBefore' in Element.prototype

  /** Browsers that can't move it may still lay it over a place in the same layer. */
  canReach(place: Element): boolean {
    return MovableView.canMove || this.box.parentElement?.contains(place) === true
  }

  /** Has the layer gone that it was in? */
  get isLost(): boolean {
    return !this.box.isConnected
  }

  moveTo(place: Element, isShown = always): void {
    if (MovableView.canMove) place.moveBefore(this.box, null)
    else this.follower.observe(place)
    this.isShown.value = isShown
  }

  private layOver(place: Element): void {
    const { width, height } = place.getBoundingClientRect()
    const [x, y] = this.wayTo(place)
    this.box.style.cssText = `position: absolute; left: ${x}px; top: ${y}px; width: ${width}px; height: ${height}px`
  }

  /** From the corner of the layer. On the screen the layer may still be on its way in, and further with each look. */
  private wayTo(place: Element): [x: number, y: number] {
    let [x, y] = [0, 0]
    for (let part: Element | null = place; part instanceof HTMLElement; part = part.offsetParent) {
      if (part === this.box.parentElement) break
      x += part.offsetLeft
      y += part.offsetTop
    }
    return [x, y]
  }

  close(): void {
    this.follower.disconnect()
    render(null, this.box)
    this.box.remove()
  }

  private show(address: string): EmbeddedView {
    this.address = address
    const view = h(WebView, {
      src: address,
      isShown: () => this.isShown.value(),
      onMessage: (message) => this.listeners.message?.(message),
      onDrawn: () => this.listeners.drawn?.(),
      onFailed: () => this.listeners.failed?.(),
    })
    render(view, this.box)
    return view.component?.exposed as EmbeddedView
  }
}
