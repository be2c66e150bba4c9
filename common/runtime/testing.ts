/*
 * Installs an in-memory runtime for the code under test and returns controls that play the user's
 * part. Both sides share the same refs and listener sets: covering the page or logging in changes
 * what the code reads at once, and returning or reconnecting runs the listeners it has registered.
 * Overrides are spread last, so each one replaces a whole member, such as all of `storage`.
 */
import { effectScope, shallowRef } from 'vue'
import { installRuntime, type AppRuntime } from './runtime'

/** Installs a runtime for a test: a visible page, a guest, and a connection that loses every request. */
export function testRuntime(overrides: Partial<AppRuntime> = {}) {
  const isShown = shallowRef(true)
  const isAppShown = shallowRef(true)
  const member = shallowRef<string>()
  const returnListeners = new Set<() => void>()
  const reconnectListeners = new Set<() => void>()
  const pageScope = effectScope()
  const notifyReturn = () => returnListeners.forEach((listener) => listener())

  const stored = new Map<string, string>()

  installRuntime({
    storage: {
      // Stored formats take the empty text as their cue for a default, so a missing key must not
      // read as undefined.
      get: (key) => stored.get(key) ?? '',
      set: (key, text) => void stored.set(key, text),
      remove: (key) => void stored.delete(key),
    },
    call: (async () => ({ code: 500, isLost: true })) as AppRuntime['call'],
    toast() {},
    usePageVisibility: () => ({
      isShown: () => isShown.value,
      isSeen: () => isShown.value && isAppShown.value,
      onReturn: (listener) => void returnListeners.add(listener),
    }),
    memberId: () => member.value,
    onReconnect(listener) {
      reconnectListeners.add(listener)
      return () => reconnectListeners.delete(listener)
    },
    pendingRequests: async () => [],
    openPage() {},
    savePicture: async () => true,
    copyText: async () => true,
    pasteText: async () => '',
    ...overrides,
  })

  return {
    setup<Value>(runSetup: () => Value): Value {
      // A stopped scope doesn't run the function and yields undefined, so a setup must return some
      // other value to be told apart from that.
      const value = pageScope.run(runSetup)
      if (value === undefined) throw new Error('the page is closed, or its setup returns nothing')
      return value
    },
    cover: () => void (isShown.value = false),
    uncover() {
      isShown.value = true
      notifyReturn()
    },
    hideApp: () => void (isAppShown.value = false),
    showApp() {
      isAppShown.value = true
      // While another page still covers this one, the user doesn't see it yet, so the listeners
      // wait for `uncover`.
      if (isShown.value) notifyReturn()
    },
    close: () => pageScope.stop(),
    logIn: (id?: string) => void (member.value = id),
    reconnect: () => reconnectListeners.forEach((listener) => listener()),
  }
}
