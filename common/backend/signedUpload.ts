import { uuid } from '../records/ids'
import type { UploadSignature } from '../records/wallets'

export function signedUpload(signed: UploadSignature, fileName: string) {
  const { host, dir, accessid, policy, signature } = signed
  // Must be impossible to guess: the store holds identity documents.
  const key = dir + uuid() + (/\.[^.]*$/.exec(fileName)?.[0] ?? '')
  return {
    url: host,
    /** The file has to follow them in the form. */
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
