import { useI18nStore } from '../session/i18n'

const page = '/hybrid/html/single.html'

/** What the page says about its own files; the build has written it there. */
interface Files {
  texts: Record<string, string[]>
  logIn: string[]
}

/**
 * Brings the files of the web half while the native page that shows it is still on its way. The browser keeps them, and
 * what is lost here is asked for again when it is needed.
 */
export async function fetchWebHalf(isLogIn: boolean): Promise<void> {
  const version = document.getElementById('settings')?.dataset.version
  if (!version) return
  try {
    const text = await (await fetch(`${page}?v=${version}`)).text()
    const named = Array.from(text.matchAll(/(?:src|href)="\/(assets\/[^"]+)"/g), ([, file = '']) => file)
    const { texts, logIn }: Files = JSON.parse(/id="files">(.*?)</.exec(text)?.[1] ?? '')
    const files = [...named, ...(texts[useI18nStore().langCode] ?? []), ...(isLogIn ? logIn : [])]
    await Promise.all(files.map((file) => fetch(`/${file}`)))
  } catch {
    // a bad line
  }
}
