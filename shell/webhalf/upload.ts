/*
 * Uploads a file in two steps: the exchange signs the upload, then the file goes straight to the
 * host named in that answer. Failures come back as a `reason` instead of being thrown, and the
 * waiting notice is closed on each way out.
 */
import { call } from '../requests/exchange'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { uuid } from '@common/ids'
import { phone, waiting } from '@kit'
import { useRootStore } from '../session/root'

export type Uploaded = { address: string } | { reason: string }

/** Lays a file into the object store. `signal` calls it off. */
export async function upload(
  file: File,
  folder: 'Photo_Common' | 'Video_Common',
  signal: AbortSignal,
): Promise<Uploaded> {
  waiting.show()
  try {
    const { data, ...answer } = await call(account.uploadSignature, { dir: folder })
    if (!succeeded(answer) || !data) return { reason: answer.message ?? answer.msg ?? '' }
    const { host, dir, accessid, policy, signature } = data
    // A new id keeps files of the same name apart, and only the last extension is kept: "a.tar.gz"
    // ends in ".gz", a name without a dot gets none.
    const key = dir + uuid() + (/\.[^.]*$/.exec(file.name)?.[0] ?? '')
    // An abort during the signature request has already fired its event, so the listener added
    // below would never hear it.
    if (signal.aborted) return { reason: '' }

    const task = phone.http.upload({
      url: host,
      headers: storeHeaders(host),
      fields: {
        OSSAccessKeyId: accessid,
        policy,
        Signature: signature,
        key,
        success_action_status: '200',
      },
      file,
      // Rounded down, so that 100 % doesn't appear before the whole file is sent: 0.999 shows 99
      // %.
      progress: (share) => waiting.show(`${Math.floor(share * 100)} %`),
    })
    signal.addEventListener('abort', task.abort, { once: true })
    const { status } = await task.answer
    return status === 200 ? { address: `${host}/${key}` } : { reason: `status ${status}` }
  } catch (failure) {
    return { reason: failure instanceof Error ? failure.message : String(failure) }
  } finally {
    waiting.close()
  }
}

/** The signature is all that the store needs. The session goes along only to the exchange itself. */
function storeHeaders(host: string): Record<string, string> {
  // Origins are compared whole, so another scheme or port counts as a different site and gets no
  // token. `canParse` comes first because `new URL` throws on a malformed host.
  const isExchange = URL.canParse(host) && new URL(host).origin === new URL(useRootStore().exchangeUrl).origin
  return isExchange ? { 'x-auth-token': phone.storage.get('quon_token') } : {}
}
