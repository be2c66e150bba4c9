import { WebView, type EmbeddedView, type WebMessage } from '@kit'
import { h, render, shallowRef } from 'vue'

export interface ViewListeners {
  message?(message: WebMessage): void
  drawn?(): void
  failed?(): void
}

const always = () => true

/** A web view that can be moved to another place on the screen with all that runs in it. */
export class HeldView {
  readonly view: EmbeddedView
  /** Whoever has the view hears of it. */
  listeners: ViewListeners = {}
  address = ''
  private readonly box = document.createElement('div')
  private readonly isShown = shallowRef<() => boolean>(always)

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

  static readonly canMove = 'moveBefore' in Element.prototype

  moveTo(place: Element, isShown = always): void {
    place.moveBefore(this.box, null)
    this.isShown.value = isShown
  }

  close(): void {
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
