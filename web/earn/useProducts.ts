import { pageOf, usePages } from '@common/async/paging'
import { earn } from '@common/backend/earn'
import type { EarnKind, EarnProduct } from '@common/records/earn'
import { call } from '@common/runtime/runtime'
import { computed } from 'vue'

export function useProducts(type: EarnKind, search: () => string) {
  const products = usePages<EarnProduct>(
    async (pageNo, pageSize) => pageOf(await call(earn.products, { pageNo, pageSize, type })),
    1000,
  )
  const query = computed(() => search().toLowerCase())
  const rows = computed(() =>
    products.rows.value.filter(({ symbol }) => symbol.toLowerCase().includes(query.value)),
  )
  return { ...products, rows }
}
