/*
 * Uploads a file in two steps: the exchange signs the upload, then the browser posts the file with
 * the signed fields to the address derived from that signature. Every outcome after signing
 * becomes an envelope, so callers handle refusals and lost connections alike.
 */
import { account } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { signedUpload } from '@common/backend/signedUpload'
import { translate } from '@common/texts/translate'
import { call, lostResponse } from './exchange'

interface Options {
  /** The exchange has a default folder. */
  folder?: 'IDCard' | 'PaymentPhoto'
  signal?: AbortSignal
  /** Without it an upload never times out, as for videos. */
  timeoutMs?: number
}

export async function storeFile(file: File, options: Options = {}): Promise<Envelope<string>> {
  const { folder, signal, timeoutMs } = options
  const signed = await call(account.uploadSignature, { dir: folder })
  // Success without data can't be used either. Its code 0 becomes 500, or the caller would take it
  // for a stored file.
  if (!succeeded(signed) || !signed.data)
    return { code: signed.code || 500, msg: signed.msg, isLost: signed.isLost }

  const { url, fields, address } = signedUpload(signed.data, file.name)
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append('file', file)
  // A missing signal and a missing or zero timeout are filtered out here.
  const signals = [signal, timeoutMs && AbortSignal.timeout(timeoutMs)].filter(
    (each) => each instanceof AbortSignal,
  )
  // Only 200 counts as stored. A 403 gives "fileRefused", a 503 the other text, and a failed or
  // aborted request ends as a lost response.
  return fetch(url, { method: 'POST', body: form, credentials: 'omit', signal: firstAbort(signals) })
    .then(({ status }) =>
      status === 200
        ? { code: 0, data: address }
        : { code: 500, msg: translate(status < 500 ? 'fileRefused' : 'czsb') },
    )
    .catch(lostResponse)
}

/** Like `AbortSignal.any`, which older web views lack. */
function firstAbort(signals: readonly AbortSignal[]): AbortSignal {
  const controller = new AbortController()
  for (const signal of signals) {
    const abort = () => controller.abort(signal.reason)
    // A signal that has already aborted fires no further event, so it is passed on at once.
    if (signal.aborted) abort()
    else signal.addEventListener('abort', abort, { once: true })
  }
  return controller.signal
}
