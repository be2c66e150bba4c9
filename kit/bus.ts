import { onScopeDispose } from 'vue'

/**
 * The events of the native pages, by name. Each room adds its own:
 * `declare module '@kit/bus' { interface BusEvents { quon_login: void } }`
 */
// oxlint-disable-next-line typescript/no-empty-object-type
export interface BusEvents {}

type Known = keyof BusEvents
type Listener = (value: never) => void

/**
 * What is listened to in the setup of a page or component, or in a page's moments, ends with it by itself; from
 * anywhere else a listener stays until it is taken off.
 *
 * Synchronous, in order of registration, and one failing listener doesn't stop the rest. A pop-up answers on a
 * name that its caller chose, so names outside `BusEvents` are allowed and carry what the caller expects.
 */
class Bus {
  private listeners = new Map<string, Listener[]>()
  private demands = new Map<string, (isHeard: boolean) => void>()

  on<Name extends Known>(name: Name, listener: (value: BusEvents[Name]) => void): () => void
  on<Value>(name: string, listener: (value: Value) => void): () => void
  on(name: string, listener: Listener): () => void {
    const others = this.listeners.get(name)
    this.listeners.set(name, [...(others ?? []), listener])
    if (!others) this.demands.get(name)?.(true)
    const stop = () => this.off(name, listener)
    onScopeDispose(stop, true)
    return stop
  }

  once<Name extends Known>(name: Name, listener: (value: BusEvents[Name]) => void): () => void
  once<Value>(name: string, listener: (value: Value) => void): () => void
  once(name: string, listener: Listener): () => void {
    const stop = this.on(name, (value: never) => {
      stop()
      listener(value)
    })
    return stop
  }

  /** Drops one listener or, without one, all that listen to the name. */
  off(name: string, listener?: Listener): void {
    const left = listener ? (this.listeners.get(name) ?? []).filter((each) => each !== listener) : []
    if (left.length) this.listeners.set(name, left)
    else if (this.listeners.delete(name)) this.demands.get(name)?.(false)
  }

  /**
   * For a name that costs its source something: tells whether anybody listens, now and with the first listener that
   * comes and the last that goes.
   */
  onDemand(name: string, tell: (isHeard: boolean) => void): void {
    this.demands.set(name, tell)
    tell(this.listeners.has(name))
  }

  emit<Name extends Known>(
    name: Name,
    ...value: BusEvents[Name] extends void ? [] : [value: BusEvents[Name]]
  ): void
  emit(name: string, value?: unknown): void
  emit(name: string, value?: unknown): void {
    for (const listener of this.listeners.get(name) ?? []) {
      try {
        listener(value as never)
      } catch (failure) {
        reportError(failure)
      }
    }
  }
}

export const bus = new Bus()
