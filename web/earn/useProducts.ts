import { earn } from '@common/backend/earn'
import { call } from '@common/runtime/runtime'
import { pageOf, usePages } from '@common/async/paging'
import type { EarnKind, EarnProduct } from '@common/records/earn'
import { computed } from 'vue'

export function useProducts(type: EarnKind, letters: () => string) {
  const products = usePages<EarnProduct>(
    async (pageNo, pageSize) => pageOf(await call(earn.products, { pageNo, pageSize, type })),
    1000,
  )
  const wanted = computed(() => letters().toLowerCase())
  const rows = computed(() =>
    products.rows.value.filter(({ symbol }) => symbol.toLowerCase().includes(wanted.value)),
  )
  return { ...products, rows }
}
