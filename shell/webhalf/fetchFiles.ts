const page = '/hybrid/html/single.html'

/**
 * Brings the files of the web half while the native page that shows it is still on its way. The browser keeps them, and
 * what is lost here is asked for again when it is needed.
 */
export async function fetchWebHalf(): Promise<void> {
  const version = document.getElementById('settings')?.dataset.version
  if (!version) return
  try {
    const text = await (await fetch(`${page}?v=${version}`)).text()
    const files = text.matchAll(/(?:src|href)="(\/assets\/[^"]+)"/g)
    await Promise.all(Array.from(files, ([, file = '']) => fetch(file)))
  } catch {
    // a bad line
  }
}
