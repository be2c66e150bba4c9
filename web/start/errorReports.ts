import { addEventProcessor, browserTracingIntegration, init, replayIntegration } from '@sentry/vue'
import type { App } from 'vue'
import type { Router } from 'vue-router'

/** Reports errors and slow screens of this page to the service behind `dsn`. */
export function reportErrors(app: App, router: Router, dsn: string): void {
  addEventProcessor(withoutQueries)
  init({
    app,
    dsn,
    // Fields are components too, and their properties are what the member has typed.
    attachProps: false,
    integrations: [
      browserTracingIntegration({ router }),
      replayIntegration({
        maskAllText: true,
        maskAllInputs: true,
        blockAllMedia: true,
        // The browser still knows the address that the page was opened with, session and all.
        beforeAddRecordingEvent: withoutQueries,
      }),
    ],
    tracesSampleRate: 1,
    replaysSessionSampleRate: 0.1,
    replaysOnErrorSampleRate: 1,
    // The exchange takes no headers that it doesn't know.
    tracePropagationTargets: [],
    beforeBreadcrumb: withoutQueries,
    beforeSendSpan: withoutQueries,
  })
}

/** Queries hold what belongs to the member alone: signatures, orders, names. */
function withoutQueries<Value>(value: Value): Value {
  const seen = new WeakSet<object>()
  const clean = (part: unknown): unknown => {
    if (typeof part === 'string') return part.replace(/\?[^\s"'<>]+/g, '')
    if (typeof part !== 'object' || !part || seen.has(part)) return part
    seen.add(part)
    for (const [name, inner] of Object.entries(part)) Reflect.set(part, name, clean(inner))
    return part
  }
  return clean(value) as Value
}
