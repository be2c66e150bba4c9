import type { Pages } from '../async/paging'
import { usePolling } from '../async/usePolling'
import { useInView } from './inView'

/** From one look to the next, in ms. */
const pause = 15_000

/** As long as something in a list is under way, whoever looks at it sees how that goes on. */
export function pollRows<Row>({ rows, catchUp }: Pages<Row>, isUnderWay: (row: Row) => boolean): void {
  const isInView = useInView()
  usePolling(
    async () => catchUp(),
    () => (isInView.value && rows.value.some(isUnderWay) ? pause : undefined),
  )
}
