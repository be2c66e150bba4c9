/**
 * Cuts one page out of a complete list of rows and converts only the rows shown. The page fields
 * arrive as text from a request, so both exported functions share one slicing step that turns them
 * into usable numbers.
 */
interface PageFields {
  pageNo?: string
  pageSize?: string
}

const maxPageSize = 1000

const sliceRows = <Row>(rows: readonly Row[], { pageNo, pageSize }: PageFields) => {
  // Missing, non-numeric and zero sizes become 20, "-3" becomes 1 and "5000" becomes 1000.
  const size = Math.min(maxPageSize, Math.max(1, Math.floor(Number(pageSize)) || 20))
  const page = Math.max(1, Math.floor(Number(pageNo)) || 1)
  // Page 2 with size 20 takes the rows at indexes 20 to 39, and a page past the end is empty.
  return { size, shown: rows.slice((page - 1) * size, page * size) }
}

/** With the total number of rows. */
export const toPage = <Row, Record>(
  rows: readonly Row[],
  fields: PageFields,
  write: (row: Row) => Record,
) => ({
  content: sliceRows(rows, fields).shown.map(write),
  totalElements: rows.length,
})

/** With the number of pages. */
export const toCountedPage = <Row, Record>(
  rows: readonly Row[],
  fields: PageFields,
  write: (row: Row) => Record,
) => {
  const { size, shown } = sliceRows(rows, fields)
  return { records: shown.map(write), pages: Math.ceil(rows.length / size), total: rows.length }
}
