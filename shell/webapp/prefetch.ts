import { fetchFiles } from '@kit'
import { useI18nStore } from '../session/i18n'

const webPage = '/hybrid/html/single.html'

/** What the page says about its own files; the build has written it there. */
interface Files {
  texts: Record<string, string[]>
  logIn: string[]
}

/** Brings the files of the web half while the native page that shows it is still on its way. */
export const prefetchWebApp = (isLogIn: boolean): Promise<void> =>
  fetchFiles(
    namesIn(webPage, (html) => {
      const { texts, logIn }: Files = JSON.parse(/id="files">(.*?)</.exec(html)?.[1] ?? '{}')
      return [...(texts?.[useI18nStore().langCode] ?? []), ...((isLogIn && logIn) || [])]
    }),
  ).catch(() => {}) // what is lost here is requested again when it is needed

/** Brings a local page and its files, so that it can be started without the line. */
export const fetchLocalPage = (page: string): Promise<void> => fetchFiles(namesIn(page)).catch(() => {})

async function namesIn(page: string, more: (html: string) => string[] = () => []): Promise<string[]> {
  const version = document.getElementById('settings')?.dataset.version
  if (!version) return []
  const html = await (await fetch(`${page}?v=${version}`)).text()
  const named = Array.from(html.matchAll(/(?:src|href)="\/(assets\/[^"]+)"/g), ([, file = '']) => file)
  return [...named, ...more(html)].map((file) => `/${file}`)
}
