import { deviceStorage } from '@common/runtime/deviceStorage'

/** No notices are shown for an order or chat that the user is looking at. */
export const isOrderVisible = (kind: 'order' | 'chat', orderNo: string | number): boolean =>
  deviceStorage.visibleOrder.get() === `${kind}_${orderNo}`

/** Every page calls this when it is shown. */
export const clearVisibleOrder = (): void => deviceStorage.visibleOrder.remove()
