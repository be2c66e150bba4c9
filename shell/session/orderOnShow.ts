import { kept } from '@common/halves/kept'

/** The member isn't told of what he sees. */
export const isOnShow = (kind: 'order' | 'chat', orderNo: string | number): boolean =>
  kept.orderOnShow.get() === `${kind}_${orderNo}`

/** For each page that comes in front. */
export const forgetOrderOnShow = (): void => kept.orderOnShow.forget()
