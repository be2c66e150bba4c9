import { WebView, type EmbeddedView, type WebMessage } from '@kit'
import { h, render, shallowRef } from 'vue'

export interface ViewListeners {
  message?(message: WebMessage): void
  rendered?(): void
  failed?(): void
}

const always = () => true

/** A web view that can be moved to another place on the screen without a reload. */
export class MovableView {
  readonly view: EmbeddedView
  listeners: ViewListeners = {}
  address = ''
  private readonly container = document.createElement('div')
  private readonly isShown = shallowRef<() => boolean>(always)
  private readonly resizeObserver = new ResizeObserver(([place]) => place && this.placeOver(place.target))

  /** `isShown`: whether the page that contains `place` is in front. */
  constructor(place: Element, address: string, isShown = always) {
    this.isShown.value = isShown
    this.container.style.height = '100%'
    place.append(this.container)
    this.view = this.show(address)
  }

  load(address: string): void {
    if (address === this.address) this.view.reload()
    else this.show(address)
  }

  /** Other browsers reload a frame that is moved in the document. */
  static readonly canMove = 'moveBefore' in Element.prototype

  /** Without `moveBefore` the view can still be laid over a place in the same layer. */
  canReach(place: Element): boolean {
    return MovableView.canMove || this.container.parentElement?.contains(place) === true
  }

  /** The layer that contained the view was removed. */
  get isLost(): boolean {
    return !this.container.isConnected
  }

  moveTo(place: Element, isShown = always): void {
    if (MovableView.canMove) place.moveBefore(this.container, null)
    else this.resizeObserver.observe(place)
    this.isShown.value = isShown
  }

  private placeOver(place: Element): void {
    const { width, height } = place.getBoundingClientRect()
    const [x, y] = this.offsetOf(place)
    this.container.style.cssText = `position: absolute; left: ${x}px; top: ${y}px; width: ${width}px; height: ${height}px`
  }

  /** Measured from the layer's corner, because the layer itself may be moving. */
  private offsetOf(place: Element): [x: number, y: number] {
    let [x, y] = [0, 0]
    for (
      let element: Element | null = place;
      element instanceof HTMLElement;
      element = element.offsetParent
    ) {
      if (element === this.container.parentElement) break
      x += element.offsetLeft
      y += element.offsetTop
    }
    return [x, y]
  }

  close(): void {
    this.resizeObserver.disconnect()
    render(null, this.container)
    this.container.remove()
  }

  private show(address: string): EmbeddedView {
    this.address = address
    const view = h(WebView, {
      src: address,
      isShown: () => this.isShown.value(),
      onMessage: (message) => this.listeners.message?.(message),
      onRendered: () => this.listeners.rendered?.(),
      onFailed: () => this.listeners.failed?.(),
    })
    render(view, this.container)
    return view.component?.exposed as EmbeddedView
  }
}
