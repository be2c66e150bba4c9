import { effectScope, shallowRef } from 'vue'
import { installRuntime, type AppRuntime } from './runtime'

/** A half of the app for a test: a page in front, a guest, and a line that loses everything. `preview` takes the place of any of it. */
export function testRuntime(given: Partial<AppRuntime> = {}) {
  const isShown = shallowRef(true)
  const isAppShown = shallowRef(true)
  const member = shallowRef<string>()
  const returns = new Set<() => void>()
  const ways = new Set<() => void>()
  const screen = effectScope()
  const comeBack = () => returns.forEach((listener) => listener())

  const texts = new Map<string, string>()

  installRuntime({
    storage: {
      get: (key) => texts.get(key) ?? '',
      set: (key, text) => void texts.set(key, text),
      remove: (key) => void texts.delete(key),
    },
    call: (async () => ({ code: 500, isLost: true })) as AppRuntime['call'],
    toast() {},
    usePageVisibility: () => ({
      isShown: () => isShown.value,
      isSeen: () => isShown.value && isAppShown.value,
      onReturn: (listener) => void returns.add(listener),
    }),
    memberId: () => member.value,
    onReconnect(listener) {
      ways.add(listener)
      return () => ways.delete(listener)
    },
    pendingRequests: async () => [],
    openPage() {},
    savePicture: async () => true,
    copyText: async () => true,
    pasteText: async () => '',
    ...given,
  })

  return {
    /** Runs the setup of a part of the page. */
    setup<Value>(step: () => Value): Value {
      const value = screen.run(step)
      if (value === undefined) throw new Error('the page is closed, or its setup gives nothing')
      return value
    },
    cover: () => void (isShown.value = false),
    uncover() {
      isShown.value = true
      comeBack()
    },
    hideApp: () => void (isAppShown.value = false),
    showApp() {
      isAppShown.value = true
      if (isShown.value) comeBack()
    },
    close: () => screen.stop(),
    logIn: (id?: string) => void (member.value = id),
    findNewWay: () => ways.forEach((listener) => listener()),
  }
}
