import { onScopeDispose } from 'vue'

/**
 * The events of the native pages, by name. Each folder adds its own:
 * `declare module '@kit/bus' { interface BusEvents { quon_login: void } }`
 */
// oxlint-disable-next-line typescript/no-empty-object-type
export interface BusEvents {}

type EventName = keyof BusEvents
type Listener = (value: never) => void

/**
 * Calls listeners synchronously, in order of registration; one that fails doesn't stop the rest. Listeners added in the
 * setup or lifecycle of a page or component are removed with it, all others only by `off`.
 *
 * A pop-up emits its result under a name that its caller chose, so names outside `BusEvents` are allowed.
 */
class Bus {
  private listeners = new Map<string, Listener[]>()
  private demandListeners = new Map<string, (hasListeners: boolean) => void>()

  on<Name extends EventName>(name: Name, listener: (value: BusEvents[Name]) => void): () => void
  on<Value>(name: string, listener: (value: Value) => void): () => void
  on(name: string, listener: Listener): () => void {
    const existing = this.listeners.get(name)
    this.listeners.set(name, [...(existing ?? []), listener])
    if (!existing) this.demandListeners.get(name)?.(true)
    const stop = () => this.off(name, listener)
    onScopeDispose(stop, true)
    return stop
  }

  once<Name extends EventName>(name: Name, listener: (value: BusEvents[Name]) => void): () => void
  once<Value>(name: string, listener: (value: Value) => void): () => void
  once(name: string, listener: Listener): () => void {
    const stop = this.on(name, (value: never) => {
      stop()
      listener(value)
    })
    return stop
  }

  /** Without `listener`, removes all listeners of the name. */
  off(name: string, listener?: Listener): void {
    const remaining = listener ? (this.listeners.get(name) ?? []).filter((other) => other !== listener) : []
    if (remaining.length) this.listeners.set(name, remaining)
    else if (this.listeners.delete(name)) this.demandListeners.get(name)?.(false)
  }

  /** Reports whether the event has listeners, now and at each change, so that its source can stop while it has none. */
  onDemand(name: string, listener: (hasListeners: boolean) => void): void {
    this.demandListeners.set(name, listener)
    listener(this.listeners.has(name))
  }

  emit<Name extends EventName>(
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
