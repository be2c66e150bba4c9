import { deviceStorage } from '@common/runtime/deviceStorage'

/** The member isn't told of what he sees. */
export const isOrderVisible = (kind: 'order' | 'chat', orderNo: string | number): boolean =>
  deviceStorage.orderOnShow.get() === `${kind}_${orderNo}`

/** For each page that comes in front. */
export const clearVisibleOrder = (): void => deviceStorage.orderOnShow.forget()
