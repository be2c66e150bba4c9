import { deviceStorage } from '@common/runtime/deviceStorage'
import { readSettings } from '@common/runtime/settings'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'

/** The analytics service of a build, as the app uses it. */
export interface Analytics {
  /** The device id stands for the user. */
  start(appKey: string, deviceId: string): void
  /** The app is in use again. */
  resume(): void
  sendEvent(event: NamedEvent): void
}

export interface NamedEvent {
  eventName: string
  params?: Record<string, string | number>
}

let service: Analytics | undefined

/**
 * A phone build names its analytics service here, before the app starts. A browser has none.
 *
 * @public
 */
export const connectAnalytics = (analytics: Analytics | undefined) => void (service = analytics)

/** The one door to the analytics service. Events from before `init`, or without a service, are dropped. */
export const useAnalysisStore = defineStore('analysis', () => {
  const handle = shallowRef<Analytics>()

  function init() {
    const { analyticsKey } = readSettings()
    if (!service || !analyticsKey) return
    service.start(analyticsKey, deviceStorage.phoneId.get())
    handle.value = service
  }

  return {
    init,
    resume: () => handle.value?.resume(),
    sendEvent: (event: NamedEvent) => handle.value?.sendEvent(event),
  }
})
