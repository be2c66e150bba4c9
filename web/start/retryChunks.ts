import { retryDelay } from '@common/time/delays'
import { computed, shallowRef } from 'vue'
import type { Router } from 'vue-router'

/** Retries loading the code of a screen until the user goes elsewhere. */
export function retryChunks(router: Router) {
  const failures = shallowRef(0)
  let currentPath = ''
  let retryTimer: ReturnType<typeof setTimeout> | undefined

  const go = (path: string) => void router.replace(path).catch(() => {})

  router.beforeEach(({ fullPath }) => {
    currentPath = fullPath
    clearTimeout(retryTimer)
  })
  router.onError((_, { fullPath }) => {
    if (fullPath === currentPath) retryTimer = setTimeout(() => go(fullPath), retryDelay(++failures.value))
  })
  router.afterEach(() => void (failures.value = 0))

  return {
    go,
    hasFailed: computed(() => failures.value > 1),
  }
}
