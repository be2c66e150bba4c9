import { shallowRef } from 'vue'
import type { Pages } from '../asking/paging'
import { usePolling } from '../asking/usePolling'
import { useInView } from './inView'

// In ms.
/** From one look to the next. */
const pause = 15_000
/** After something that got no answer, people come here to see what has become of it. It may take so long to appear. */
const expected = 120_000
const shortPause = 4000

/** As long as something in a list is under way, or may still come, whoever looks at it sees how that goes on. */
export function followRows<Row>(
  { rows, catchUp }: Pages<Row>,
  isUnderWay: (row: Row) => boolean = () => false,
): void {
  const isInView = useInView()
  const since = Date.now()
  const isNew = shallowRef(true)
  usePolling(
    async () => {
      isNew.value = Date.now() - since < expected
      catchUp()
    },
    () => {
      if (!isInView.value) return undefined
      if (isNew.value) return shortPause
      return rows.value.some(isUnderWay) ? pause : undefined
    },
  )
}
