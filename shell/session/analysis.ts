import { deviceStorage } from '@common/runtime/deviceStorage'
import { readSettings } from '@common/runtime/settings'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'

export interface Analytics {
  start(appKey: string, deviceId: string): void
  resume(): void
  sendEvent(event: NamedEvent): void
}

export interface NamedEvent {
  eventName: string
  params?: Record<string, string | number>
}

let service: Analytics | undefined

/**
 * Sets the analytics service of a phone build, before the app starts. A browser has none.
 *
 * @public
 */
export const connectAnalytics = (analytics: Analytics | undefined) => void (service = analytics)

/** Events from before `init`, or without a service, are dropped. */
export const useAnalysisStore = defineStore('analysis', () => {
  const activeService = shallowRef<Analytics>()

  function init() {
    const { analyticsKey } = readSettings()
    if (!service || !analyticsKey) return
    service.start(analyticsKey, deviceStorage.phoneId.get())
    activeService.value = service
  }

  return {
    init,
    resume: () => activeService.value?.resume(),
    sendEvent: (event: NamedEvent) => activeService.value?.sendEvent(event),
  }
})
