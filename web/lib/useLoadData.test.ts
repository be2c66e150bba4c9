/*
 * Pages through 45 rows held in memory with `useLoadData`, whose default size of 30 makes a full
 * first page and a second one of 15. The fake service records each query in `asked`, so the test
 * sees what was requested as well as what was listed.
 */
import { expect, test } from 'vitest'
import { useLoadData } from './useLoadData'

const rows = Array.from({ length: 45 }, (_, index) => index + 1)

test('pages follow each other, and one that failed is asked again', async () => {
  const asked: unknown[] = []
  let isDown = false
  const { loadData, onLoad, onRefresh, onReset, setQueryData } = useLoadData(
    async (query: { pageNo: number; pageSize: number; status?: number }) => {
      asked.push(query)
      const { pageNo, pageSize } = query
      const page = rows.slice((pageNo - 1) * pageSize, pageNo * pageSize)
      return isDown ? { code: 1 } : { code: 0, data: { records: page, total: rows.length } }
    },
  )
  await onLoad()
  expect(loadData).toMatchObject({ finished: false, loading: false, list: rows.slice(0, 30) })

  isDown = true
  // The first call fails; the second sends nothing, because `failed` is still set, so `asked`
  // stays at two.
  await onLoad()
  await onLoad()
  expect(asked).toHaveLength(2) // not in a loop
  expect(loadData.failed).toBe(true)
  isDown = loadData.failed = false
  await onLoad()
  expect(loadData).toMatchObject({ finished: true, list: rows })

  // Neither this nor `onReset` asks anything; the next `onLoad` does, with page 1 and the new
  // filter.
  setQueryData({ status: 1 })
  onReset()
  await onLoad()
  expect(asked.at(-1)).toEqual({ pageNo: 1, pageSize: 30, status: 1 })
  expect(loadData.list).toHaveLength(30)
  await onRefresh(true)
  expect(asked.at(-1)).toMatchObject({ pageNo: 1 })
})
