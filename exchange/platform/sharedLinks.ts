import { ways } from '@common/ways'
import { notThere } from '../frame/frame'
import type { Frame } from '../frame/frame'

/** What members share by a link, and the page of the app that opens it. */
const shared: Record<string, (query: URLSearchParams) => string> = {
  register: (query) => ways.entrance.register({ promotionCode: query.get('promotionCode') ?? '' }),
  activity: (query) =>
    ways.activities.home({ id: query.get('id') ?? '', password: query.get('password') ?? '' }),
}

/** The site that shared links name: it has no pages of its own and leads on into the app. */
export function sharedLinks(platform: Frame, appPort?: () => number): void {
  for (const [name, pageFor] of Object.entries(shared))
    platform.plain(`/sites/share/${name}`, (_, query) =>
      appPort ? { type: 'text/html;charset=UTF-8', body: leadTo(appPort(), pageFor(query)) } : notThere,
    )
}

/** Only the browser knows by which name it has reached this machine. */
function leadTo(port: number, page: string): string {
  const { pathname, searchParams } = new URL(page, 'http://app')
  const values = encodeURIComponent(JSON.stringify(Object.fromEntries(searchParams)))
  const link = encodeURIComponent(`tarvello://open?path=${pathname}&params=${values}`)
  return `<!doctype html><meta charset="utf-8"><title>Tarvello</title>
<script>location.replace("http://" + location.hostname + ":${port}/?launch=${link}")</script>`
}
