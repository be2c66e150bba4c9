import { callPlatform } from '../requests/platform'
import { platform } from '@common/backend/platform'
import { type ResponseOf, succeeded } from '@common/backend/endpoint'
import { showError } from '@common/async/outcome'
import { phone, toast } from '@kit'
import { shallowRef } from 'vue'
import { useTexts } from '../session/i18n'

export const fetchLatestPackage = async () => packageFrom(await callPlatform(platform.checkDodu))

const packageFrom = (response: ResponseOf<typeof platform.checkDodu>) =>
  succeeded(response, 200) ? response.data : undefined

export function useUpdate() {
  const t = useTexts()
  const releaseNotes = shallowRef<string[]>()
  const progressPercent = shallowRef<number>()

  async function check(): Promise<void> {
    const response = await callPlatform(platform.checkDodu)
    const found = packageFrom(response)
    if (found?.dodu) releaseNotes.value = found.text ?? []
    else if (found) toast(t.value.already_new)
    else showError(response)
  }

  async function install(): Promise<void> {
    if (progressPercent.value !== undefined) return
    progressPercent.value = 0
    const found = await fetchLatestPackage()
    const address = found?.dodu ? decodeBase64(found.bool) : ''
    const { isInstalled } = address.startsWith('https://')
      ? await phone.runtime.install(address, (share) => (progressPercent.value = Math.floor(share * 100)))
      : { isInstalled: false }
    if (isInstalled) {
      setTimeout(phone.runtime.restart, 500)
      return
    }
    releaseNotes.value = progressPercent.value = undefined
    toast(t.value.update.fail)
  }

  /** An installation that has started can't be cancelled. */
  function postpone(): void {
    if (progressPercent.value === undefined) releaseNotes.value = undefined
  }

  return { releaseNotes, progressPercent, check, install, postpone }
}

function decodeBase64(text: string): string {
  try {
    return atob(text)
  } catch {
    return ''
  }
}
