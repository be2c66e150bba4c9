/*
 * Turns a box's status and open flag into a label and the right to open it. Only status 1 with an
 * `openFlag` other than 1 can be opened; a status without its own case, such as 2, gets no label
 * and stays shut.
 */
import type { MysteryBox } from '@common/records/rewards'
import type { WebTextKey } from '@common/texts/web'

export function boxStatus({ blindBoxStatus, openFlag }: Pick<MysteryBox, 'blindBoxStatus' | 'openFlag'>): {
  text?: WebTextKey
  canOpen: boolean
} {
  switch (blindBoxStatus) {
    case 0:
      return { text: 'activity.to-be-opened', canOpen: false }
    case 1:
      return openFlag === 1
        ? { text: 'activity.opened', canOpen: false }
        : { text: 'activity.open', canOpen: true }
    case 3:
      return { text: 'activity.expired', canOpen: false }
    default:
      return { canOpen: false }
  }
}
