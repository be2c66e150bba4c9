import { callPlatform } from '../requests/platform'
import { platform } from '@common/backend/platform'
import { type ReplyOf, succeeded } from '@common/backend/endpoint'
import { showError } from '@common/async/outcome'
import { phone, toast } from '@kit'
import { shallowRef } from 'vue'
import { useTexts } from '../session/i18n'

/** What there is to install, if the platform says so. */
export const newestPackage = async () => packageIn(await callPlatform(platform.checkDodu))

const packageIn = (answer: ReplyOf<typeof platform.checkDodu>) =>
  succeeded(answer, 200) ? answer.data : undefined

/** Looks for a newer package of the app and installs it. */
export function useUpdate() {
  const t = useTexts()
  /** What is new, while the dialog is open. */
  const news = shallowRef<string[]>()
  /** From 0 to 100, once the user has said yes. */
  const progress = shallowRef<number>()

  async function check(): Promise<void> {
    const answer = await callPlatform(platform.checkDodu)
    const found = packageIn(answer)
    if (found?.dodu) news.value = found.text ?? []
    else if (found) toast(t.value.already_new)
    else showError(answer)
  }

  async function install(): Promise<void> {
    if (progress.value !== undefined) return
    progress.value = 0
    const found = await newestPackage()
    const address = found?.dodu ? decoded(found.bool) : ''
    const { isInstalled } = address.startsWith('https://')
      ? await phone.runtime.install(address, (share) => (progress.value = Math.floor(share * 100)))
      : { isInstalled: false }
    if (isInstalled) {
      setTimeout(phone.runtime.restart, 500)
      return
    }
    news.value = progress.value = undefined
    toast(t.value.update.fail)
  }

  /** For another time. What is on its way already can't be called back. */
  function postpone(): void {
    if (progress.value === undefined) news.value = undefined
  }

  return { news, progress, check, install, postpone }
}

function decoded(text: string): string {
  try {
    return atob(text)
  } catch {
    return ''
  }
}
