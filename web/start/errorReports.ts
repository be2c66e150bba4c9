import { addEventProcessor, browserTracingIntegration, init, replayIntegration } from '@sentry/vue'
import type { App } from 'vue'
import type { Router } from 'vue-router'

export function reportErrors(app: App, router: Router, dsn: string): void {
  addEventProcessor(removeQueries)
  init({
    app,
    dsn,
    // Component props include what the user has typed.
    attachProps: false,
    integrations: [
      browserTracingIntegration({ router }),
      replayIntegration({
        maskAllText: true,
        maskAllInputs: true,
        blockAllMedia: true,
        // The initial address may contain a session.
        beforeAddRecordingEvent: removeQueries,
      }),
    ],
    tracesSampleRate: 1,
    replaysSessionSampleRate: 0.1,
    replaysOnErrorSampleRate: 1,
    // The exchange rejects unknown headers.
    tracePropagationTargets: [],
    beforeBreadcrumb: removeQueries,
    beforeSendSpan: removeQueries,
  })
}

/** Queries contain private data: signatures, orders, names. */
function removeQueries<Value>(value: Value): Value {
  const seen = new WeakSet<object>()
  const clean = (part: unknown): unknown => {
    if (typeof part === 'string') return part.replace(/\?[^\s"'<>]+/g, '')
    if (typeof part !== 'object' || !part || seen.has(part)) return part
    seen.add(part)
    for (const [name, nested] of Object.entries(part)) Reflect.set(part, name, clean(nested))
    return part
  }
  return clean(value) as Value
}
