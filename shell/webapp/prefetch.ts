import { fetchFiles } from '@kit'
import { useI18nStore } from '../session/i18n'

const webPage = '/hybrid/html/single.html'

interface Files {
  texts: Record<string, string[]>
  logIn: string[]
}

export const prefetchWebApp = (isLogIn: boolean): Promise<void> =>
  fetchFiles(
    filesOf(webPage, (html) => {
      const { texts, logIn }: Files = JSON.parse(/id="files">(.*?)</.exec(html)?.[1] ?? '{}')
      return [...(texts?.[useI18nStore().langCode] ?? []), ...((isLogIn && logIn) || [])]
    }),
  ).catch(() => {}) // files that fail are requested again when needed

/** Lets the page start offline. */
export const fetchLocalPage = (page: string): Promise<void> => fetchFiles(filesOf(page)).catch(() => {})

async function filesOf(page: string, findMore: (html: string) => string[] = () => []): Promise<string[]> {
  const version = document.getElementById('settings')?.dataset.version
  if (!version) return []
  const html = await (await fetch(`${page}?v=${version}`)).text()
  const linked = Array.from(html.matchAll(/(?:src|href)="\/(assets\/[^"]+)"/g), ([, file = '']) => file)
  return [...linked, ...findMore(html)].map((file) => `/${file}`)
}
