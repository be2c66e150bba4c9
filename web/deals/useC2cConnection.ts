import { type C2cConnection, type ConnectionOptions, openC2cConnection } from '@common/backend/c2cLine'
import { onReconnect, usePageVisibility } from '@common/runtime/runtime'
import { readSettings } from '@common/runtime/settings'
import { sockets } from '@kit/page'
import { onScopeDispose } from 'vue'

/** The line of a web screen to whom the member trades with, for as long as the screen is there. */
export function useC2cConnection(needs: Pick<ConnectionOptions, 'channels' | 'hear'>): C2cConnection {
  const line = openC2cConnection({
    ...needs,
    open: (handlers) => sockets.open(readSettings().c2cSocket, handlers),
    isSeen: usePageVisibility().isSeen,
  })
  onScopeDispose(onReconnect(line.renew))
  return line
}
