/*
 * Takes a security record as loaded once it has a key, whatever its value.
 */
import type { SecurityRecord } from '@common/records/member'

export const isLoaded = (record: Partial<SecurityRecord>): boolean => Object.keys(record).length > 0
