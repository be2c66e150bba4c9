import { uuid } from '../records/ids'
import type { UploadSignature } from '../records/wallets'

/** How a file gets into the object store with a signature of the exchange, and where it lies afterwards. */
export function signedUpload(signed: UploadSignature, fileName: string) {
  const { host, dir, accessid, policy, signature } = signed
  // Nobody can guess it: what members show of themselves lies there.
  const key = dir + uuid() + (/\.[^.]*$/.exec(fileName)?.[0] ?? '')
  return {
    url: host,
    /** The file goes after them. */
    fields: {
      OSSAccessKeyId: accessid,
      policy,
      Signature: signature,
      key,
      success_action_status: '200',
    },
    address: `${host}/${key}`,
  }
}
