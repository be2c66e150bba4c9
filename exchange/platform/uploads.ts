/*
 * Keeps uploaded pictures and videos in memory and serves them at public addresses. A member first
 * gets a signed policy that names a folder and an end time; the form sent to the object store must
 * carry it back, and isSigned() checks it without any record of issued signatures. Pictures can
 * also go through the exchange, which picks the name itself. Both ways pass safeFile() and end in
 * storeFile(), so they share the same files, hashes and memory limit.
 */
import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import { account } from '@common/backend/account'
import { multipart } from '@common/backend/endpoint'
import { uuid } from '@common/records/ids'
import { notFound, refuse } from '../core/context'
import type { ExchangeContext, PlainResponse } from '../core/context'
import { isFile } from '../core/body'
import type { UploadedFile } from '../core/body'

/** The file follows these fields. */
interface Upload {
  OSSAccessKeyId: string
  policy: string
  Signature: string
  key: string
  success_action_status: string
}

const accessId = 'practice'
const signatureLifetimeMs = 10 * 60_000
/** Memory limit. The oldest files are deleted first. */
const maxTotalBytes = 256 * 1024 * 1024

const forbidden = refuse('Forbidden', 403, undefined, 403)
const alreadyExists = refuse('The object already exists', 409, undefined, 409)
const noPicture = refuse({
  en: 'Please choose a picture of up to 20 MB.',
  zh_CN: '请选择 20MB 以内的图片',
  zh_TW: '請選擇 20MB 以內的圖片',
  jp: '20MB以内の画像を選択してください。',
  kor: '20MB 이하의 사진을 선택해 주세요.',
  vn: 'Vui lòng chọn ảnh không quá 20 MB.',
})

/** Uploads of members: directly into the object store with a signature, or pictures through the exchange. */
export function serveUploads(exchange: ExchangeContext, store: ExchangeContext) {
  // A Map keeps the order of first insertion, and storeFile() relies on it to find the oldest.
  // Storing a key again while it is present doesn't make it younger.
  const files = new Map<string, UploadedFile>()
  /** Hashes outlive the files, so that an address never shows another picture. */
  const hashes = new Map<string, string>()
  // Made anew on each call of serveUploads(), so signatures from an earlier run no longer match.
  const secret = randomBytes(32)
  const sign = (policy: string) => createHmac('sha256', secret).update(policy).digest('base64')

  /** Returns false if another file has this name. The same file may arrive again after a lost response. */
  function storeFile(key: string, file: UploadedFile): boolean {
    // The type is hashed too: the same bytes under another type count as another file.
    const hash = createHash('sha256').update(`${file.type} `).update(file.bytes).digest('base64')
    // A key without a hash falls back to the new hash and passes.
    if ((hashes.get(key) ?? hash) !== hash) return false
    hashes.set(key, hash)
    files.set(key, file)
    let size = 0
    for (const { bytes } of files.values()) size += bytes.length
    // With 250 MB stored and 10 MB arriving, the oldest files go until at most 256 MB remain.
    // Their hashes stay.
    for (const [oldest, { bytes }] of files) {
      if (size <= maxTotalBytes) break
      files.delete(oldest)
      size -= bytes.length
    }
    return true
  }

  exchange.answerMember(account.uploadSignature, ({ fields, member, objectStore }) => {
    // 'Photo_Common' for member 7 gives 'Photo_Common/7/'. A missing folder, or one with slashes
    // or dots, becomes 'Common'. The id comes from the session, not from the request.
    const folder = /^\w{1,32}$/.test(fields.dir ?? '') ? fields.dir : 'Common'
    const dir = `${folder}/${member.user.id}/`
    const until = exchange.clock.now() + signatureLifetimeMs
    const policy = Buffer.from(JSON.stringify({ dir, until })).toString('base64')
    return {
      accessid: accessId,
      policy,
      signature: sign(policy),
      dir,
      host: `${objectStore}uploads`,
      expire: Math.floor(until / 1000),
    }
  })

  exchange.answerMember(account.uploadImage, ({ body, member, objectStore }) => {
    const file = safeFile(body)
    if (!file?.type.startsWith('image/')) return noPicture
    // The random name makes a clash practically impossible, so the result of storeFile() isn't
    // checked. 'cat.png' contributes '.png', a name without an extension nothing.
    const key = `Photo/${member.user.id}/${uuid()}${/\.\w+$/.exec(file.name)?.[0] ?? ''}`
    storeFile(key, file)
    return `${objectStore}uploads/${key}`
  })

  function isSigned({ OSSAccessKeyId, policy = '', Signature = '', key = '' }: Partial<Upload>): boolean {
    // This must come before JSON.parse: past this line the policy is text that sign() has covered,
    // so it has the expected form.
    if (OSSAccessKeyId !== accessId || !isSame(Signature, sign(policy))) return false
    const { dir, until } = JSON.parse(Buffer.from(policy, 'base64').toString()) as {
      dir: string
      until: number
    }
    // A key outside the folder leaves an empty name, which the pattern below rejects because it
    // needs at least one character. Slashes are rejected too, so subfolders are impossible.
    const name = key.startsWith(dir) ? key.slice(dir.length) : ''
    return until > store.clock.now() && /^[\w-]+(\.\w+)?$/.test(name)
  }
  store.answer(
    multipart<Upload>('/objects/uploads'),
    ({ fields, body }) => {
      const file = safeFile(body)
      if (!isSigned(fields) || !file || !fields.key) return forbidden
      return storeFile(fields.key, file) ? undefined : alreadyExists
    },
    isSigned,
  )

  store.plain('/objects/uploads/', (path, query) => {
    const file = files.get(decodeURIComponent(path.slice('/objects/uploads/'.length)))
    if (!file) return notFound
    // Checked after the lookup, so a preview of an unknown file is still not found.
    if (query.get('x-oss-process')?.startsWith('video/snapshot')) return videoPreview
    return { type: file.type, body: file.bytes, isImmutable: true }
  })
}

/** Refuses files that a browser could execute. */
function safeFile(body: unknown): UploadedFile | undefined {
  // The body can have any shape, so 'file' is looked up step by step. The pattern excludes types
  // that begin with 'image/svg' in any case, and anything other than images and videos, such as
  // 'text/html'.
  const file = typeof body === 'object' && body !== null && 'file' in body ? body.file : undefined
  return isFile(file) && /^(image\/(?!svg)|video\/)[\w.+-]+$/i.test(file.type) ? file : undefined
}

const isSame = (one: string, other: string) =>
  one.length === other.length && timingSafeEqual(Buffer.from(one), Buffer.from(other))

const videoPreview: PlainResponse = {
  type: 'image/svg+xml',
  body:
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120"><path fill="#333b4d" d="M0 0h120v120H0z"/>' +
    '<path fill="#fff" d="m48 38 34 22-34 22z"/></svg>',
  isImmutable: true,
}
