import { routes } from '@common/routes'
import { notFound } from '../core/context'
import type { ExchangeContext } from '../core/context'

const pageForLink: Record<string, (query: URLSearchParams) => string> = {
  register: (query) => routes.auth.register({ promotionCode: query.get('promotionCode') ?? '' }),
  activity: (query) =>
    routes.activities.home({ id: query.get('id') ?? '', password: query.get('password') ?? '' }),
}

/** The domain of shared links. It has no pages and redirects to the app. */
export function serveSharedLinks(platform: ExchangeContext, appPort?: () => number): void {
  for (const [name, pageFor] of Object.entries(pageForLink))
    platform.plain(`/sites/share/${name}`, (_, query) =>
      appPort ? { type: 'text/html;charset=UTF-8', body: redirectPage(appPort(), pageFor(query)) } : notFound,
    )
}

/** The page uses its own host name, because the server doesn't know how the browser reaches this machine. */
function redirectPage(port: number, page: string): string {
  const { pathname, searchParams } = new URL(page, 'http://app')
  const values = encodeURIComponent(JSON.stringify(Object.fromEntries(searchParams)))
  const link = encodeURIComponent(`tarvello://open?path=${pathname}&params=${values}`)
  return `<!doctype html><meta charset="utf-8"><title>Tarvello</title>
<script>location.replace("http://" + location.hostname + ":${port}/?launch=${link}")</script>`
}
