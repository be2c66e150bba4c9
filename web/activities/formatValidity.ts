import { formatTime } from '@common/time/dates'

/** From when until when something can be used, as days: "2027.01.01 ~ 2027.01.08". */
export const daysOf = (valid: { validityStartTime: number; validityEndTime: number }): string =>
  [valid.validityStartTime, valid.validityEndTime].map((time) => formatTime(time, 'yyyy.MM.dd')).join(' ~ ')
