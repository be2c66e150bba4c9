import type { Call, MemberCall } from './context'

type Uploader = Pick<MemberCall<object>, 'member'> & Pick<Call<object>, 'objectStore'>

/** Files elsewhere could change later, and would reveal who views them. */
export const isOwnUpload = (address: string | undefined, { member, objectStore }: Uploader): boolean =>
  (address?.startsWith(`${objectStore}uploads/`) ?? false) &&
  (address?.includes(`/${member.user.id}/`) ?? false)

export const filterOwnUploads = (addresses = '', uploader: Uploader): string[] =>
  addresses.split(',').filter((address) => isOwnUpload(address, uploader))
