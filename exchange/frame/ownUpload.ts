import type { Call, MemberCall } from './frame'

type Uploader = Pick<MemberCall<object>, 'member'> & Pick<Call<object>, 'objectStore'>

/**
 * Has this member put the file into the object store himself? Whatever lies elsewhere could be another picture by the time
 * that somebody looks at it, and would tell its owner who does.
 */
export const isOwnUpload = (address: string | undefined, { member, objectStore }: Uploader): boolean =>
  (address?.startsWith(`${objectStore}uploads/`) ?? false) &&
  (address?.includes(`/${member.user.id}/`) ?? false)

/** Of addresses that are joined by commas, those of his own files. */
export const ownUploads = (addresses = '', uploader: Uploader): string[] =>
  addresses.split(',').filter((address) => isOwnUpload(address, uploader))
