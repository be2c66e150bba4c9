/*
 * Pages through the records of the margin account, filtered by kind and period. The loader reads
 * both refs anew for each page, so `setFilter` has to change them before it refreshes.
 */
import { type MarginRecord, wallets } from '@common/backend/wallets'
import { call } from '@common/runtime/runtime'
import { usePages } from '@common/async/paging'
import { shallowRef } from 'vue'
import { marginKinds, marginTimes } from './kinds'

export function useMarginBills() {
  const type = shallowRef(marginKinds[0])
  const time = shallowRef(marginTimes[0])

  // Pages count from 1: page 3 of 10 starts at offset 20. Kind 0 becomes undefined, so no type is
  // asked for.
  const records = usePages<MarginRecord>((page, limit) =>
    call(wallets.marginRecords, {
      offset: (page - 1) * limit,
      limit,
      type: type.value?.code || undefined,
      time: time.value?.code,
    }),
  )

  function setFilter(name: 'type' | 'time', code: number | string) {
    if (name === 'type') type.value = marginKinds.find((kind) => kind.code === code)
    else time.value = marginTimes.find((range) => range.code === code)
    void records.refresh({ clear: true })
  }

  return { records, type, time, setFilter }
}
