import { useBusy } from '@common/busy'
import { defineStore } from 'pinia'

/**
 * The member's money leaves an account once at a time, from the tap to the answer, whatever page he has gone to
 * meanwhile: `sending.run(() => call(…))`.
 */
export const useSending = defineStore('sending', useBusy)
