import { thisHost, type Settings } from '@common/runtime/settings'
import { startServer, writeSettings } from '.'
import { completeSettings } from './settings'

/**
 * The back end of an app that comes from its sources: carries its requests and runs the practice exchange. Resolves with
 * what writes the settings into a page.
 */
export async function startBackEnd(port: number): Promise<(page: string) => string> {
  const { exchange } = await startServer({
    port,
    // It serves none of them.
    folder: 'public',
    exchange: { firstPort: port + 1, isApp: () => true },
  })
  const settings: Settings = completeSettings({}, exchange?.settings(thisHost))
  return (page) => writeSettings(page, settings, 'development')
}
