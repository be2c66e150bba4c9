/*
 * Gives polling an interval of 15 seconds while the component is in view and some row is pending,
 * otherwise `undefined`.
 */
import type { Pages } from '../async/paging'
import { usePolling } from '../async/usePolling'
import { useInView } from './inView'

const pollIntervalMs = 15_000

export function pollRows<Row>({ rows, catchUp }: Pages<Row>, isPending: (row: Row) => boolean): void {
  const isInView = useInView()
  usePolling(
    async () => catchUp(),
    () => (isInView.value && rows.value.some(isPending) ? pollIntervalMs : undefined),
  )
}
