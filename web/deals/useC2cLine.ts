import { type C2cLine, type LineNeeds, openC2cLine } from '@common/c2cLine'
import { readSettings } from '@common/settings'
import { sockets } from '@kit/page'
import { onScopeDispose, shallowRef } from 'vue'

/** The line of a web screen to whom the member trades with, for as long as the screen is there. */
export function useC2cLine(needs: Pick<LineNeeds, 'channels' | 'hear'>): C2cLine {
  const isSeen = shallowRef(!document.hidden)
  const look = () => void (isSeen.value = !document.hidden)
  const line = openC2cLine({
    ...needs,
    open: (handlers) => sockets.open(readSettings().c2cSocket, handlers),
    isSeen: () => isSeen.value,
  })
  document.addEventListener('visibilitychange', look)
  addEventListener('online', line.renew)
  onScopeDispose(() => {
    document.removeEventListener('visibilitychange', look)
    removeEventListener('online', line.renew)
  })
  return line
}
