import { deviceStorage } from '@common/runtime/deviceStorage'
import { call } from '../requests/exchange'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { signedUpload } from '@common/backend/signedUpload'
import { errorText } from '@common/async/outcome'
import { translate } from '@common/texts/translate'
import { phone, waiting } from '@kit'
import { parseUrl } from '@kit/url'
import { useRootStore } from '../session/root'

export type Folder = 'Photo_Common' | 'Video_Common'
type Uploaded = { address: string } | { reason: string }

/** Resolves with the file's address, or with a translated error. */
export async function upload(file: File, folder: Folder, signal: AbortSignal): Promise<Uploaded> {
  waiting.show()
  try {
    const { data, ...response } = await call(account.uploadSignature, { dir: folder })
    if (!succeeded(response) || !data) return { reason: errorText(response) }
    if (signal.aborted) return { reason: '' }

    const { address, ...upload } = signedUpload(data, file.name)
    const task = phone.http.upload({
      ...upload,
      headers: uploadHeaders(upload.url),
      file,
      progress: (fraction) => waiting.show(`${Math.floor(fraction * 100)} %`),
    })
    signal.addEventListener('abort', task.abort, { once: true })
    const { status } = await task.response
    return status === 200 ? { address } : { reason: translate(status < 500 ? 'fileRefused' : 'czsb') }
  } catch {
    return { reason: signal.aborted ? '' : translate('networkError') }
  } finally {
    waiting.close()
  }
}

/** The object store only needs the signature. The session token is sent to the exchange alone. */
function uploadHeaders(host: string): Record<string, string> {
  const isExchange = parseUrl(host)?.origin === new URL(useRootStore().exchangeUrl).origin
  return isExchange ? { 'x-auth-token': deviceStorage.token.get() } : {}
}
