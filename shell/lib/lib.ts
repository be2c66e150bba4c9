/** Every small function that a screen may call, under one roof. */
export { getQueryString } from '@common/addresses'
export { compositeInput } from '@common/composition'
export { getFloatNumber, getNumber, getPlusMinusFloat, getPlusMinusNumber } from '@common/fields'
export * from '@common/files'
export { uuid } from '@common/ids'
export * from '@common/numbers/arithmetic'
export { fillTemplate, formatTemplate } from '@common/templates'
export * from '@common/values'
export * from './device'

export const drawWindow = (): void => {}
