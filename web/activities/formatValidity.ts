import { formatTime } from '@common/time/dates'

/** Returns a text such as "2027.01.01 ~ 2027.01.08". */
export const formatValidity = (period: { validityStartTime: number; validityEndTime: number }): string =>
  [period.validityStartTime, period.validityEndTime].map((time) => formatTime(time, 'yyyy.MM.dd')).join(' ~ ')
