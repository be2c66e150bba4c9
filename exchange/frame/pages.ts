interface Asked {
  pageNo?: string
  pageSize?: string
}

const largestPage = 1000

const cutOut = <Row>(rows: readonly Row[], { pageNo, pageSize }: Asked) => {
  const size = Math.min(largestPage, Math.max(1, Math.floor(Number(pageSize)) || 20))
  const page = Math.max(1, Math.floor(Number(pageNo)) || 1)
  return { size, shown: rows.slice((page - 1) * size, page * size) }
}

/** The asked page of a list whose readers count its rows. Only the rows of that page are written out. */
export const pageOf = <Row, Record>(rows: readonly Row[], asked: Asked, write: (row: Row) => Record) => ({
  content: cutOut(rows, asked).shown.map(write),
  totalElements: rows.length,
})

/** The same where they count its pages: none while the list is empty. */
export const countedPage = <Row, Record>(rows: readonly Row[], asked: Asked, write: (row: Row) => Record) => {
  const { size, shown } = cutOut(rows, asked)
  return { records: shown.map(write), pages: Math.ceil(rows.length / size), total: rows.length }
}
