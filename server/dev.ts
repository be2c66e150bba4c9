import { thisHost, type Settings } from '@common/runtime/settings'
import { startServer, insertSettings } from '.'
import { completeSettings } from './settings'

/** Resolves with a function that writes the settings into a page. */
export async function startBackEnd(port: number): Promise<(page: string) => string> {
  const { exchange } = await startServer({
    port,
    // Required, but the development server serves the files.
    folder: 'public',
    exchange: { firstPort: port + 1, isApp: () => true },
  })
  const settings: Settings = completeSettings({}, exchange?.settings(thisHost))
  return (page) => insertSettings(page, settings, 'development')
}
