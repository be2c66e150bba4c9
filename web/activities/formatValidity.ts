/*
 * Joins the first and last day of a period with a tilde, leaving out times.
 */
import { formatTime } from '@common/time/dates'

export const formatValidity = (period: { validityStartTime: number; validityEndTime: number }): string =>
  [period.validityStartTime, period.validityEndTime].map((time) => formatTime(time, 'yyyy.MM.dd')).join(' ~ ')
