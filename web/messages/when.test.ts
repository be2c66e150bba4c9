/*
 * Checks the label for each range of age, seen from a fixed noon on 15 June: 50 hours earlier is
 * 10:00 on the 13th, shown with its date.
 */
import { format } from '@common/time/dates'
import { expect, test } from 'vitest'
import { whenSaid } from './when'

const now = new Date(2027, 5, 15, 12).getTime()
const hoursAgo = (hours: number) => now - hours * 3_600_000

test.each([
  [-1, '13:00'], // another clock than ours
  [10, '02:00'],
  [30, 'Yesterday'],
  [50, '06/13 10:00'],
  [400 * 24, format(new Date(hoursAgo(400 * 24)), 'yyyy/MM/dd hh:mm')],
])('what was said %s hours ago is from "%s"', (hours, label) => {
  expect(whenSaid(hoursAgo(hours), 'Yesterday', now)).toBe(label)
})
