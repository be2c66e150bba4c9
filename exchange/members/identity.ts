/*
 * Simulates the check of identity documents and face videos, with results that can be set in
 * advance. An application is either decided at once or marked as pending and decided by a timer;
 * both ways write the outcome into the member's security record and tell the listeners. One result
 * can wait at a time, and it is used up by the first request that it fits. Without one, complete
 * documents and videos pass.
 */
import { identity } from '@common/backend/security'
import type { SecurityRecord } from '@common/records/member'
import { refuse } from '../core/context'
import type { ExchangeContext, Member } from '../core/context'
import { isOwnUpload } from '../core/ownUpload'
import { normalizeText } from '../core/plainText'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { countryNamed } from './countries'

const reviewMs = 30_000
/**
 * Compared with `twoCode`; applications for this country also need `handHeldIdCard`.
 */
const countryWithFacePhoto = 'CN'

/** "failed" is immediate, "rejected" comes from the staff, "unclear" applies to the next face video. */
export type Review = 'verified' | 'failed' | 'rejected' | 'unclear'

const unreadablePictures: Translated = {
  en: 'The pictures are too dark to read the document.',
  zh_CN: '照片过暗，无法识别证件信息',
  zh_TW: '照片過暗，無法識別證件資訊',
  jp: '画像が暗く、書類の内容を確認できません。',
  kor: '사진이 어두워 신분증을 확인할 수 없습니다.',
  vn: 'Ảnh quá tối nên không đọc được giấy tờ.',
}
const incomplete = refuse({
  en: 'Some of your details or pictures are missing. Please start again.',
  zh_CN: '认证资料不完整，请重新提交',
  zh_TW: '認證資料不完整，請重新提交',
  jp: '情報または画像が不足しています。最初からやり直してください。',
  kor: '정보나 사진이 누락되었습니다. 처음부터 다시 진행해 주세요.',
  vn: 'Thông tin hoặc ảnh còn thiếu. Vui lòng thực hiện lại từ đầu.',
})

/** By default, documents are accepted after a while. */
export function serveIdentity(context: ExchangeContext) {
  const listeners: ((member: Member, refusal?: Translated) => void)[] = []
  const notify = (member: Member, refusal?: Translated) => listeners.forEach((read) => read(member, refusal))
  let next: Review | undefined
  // Takes the waiting result if the request can use it; otherwise it stays for a later one. An
  // 'unclear' thus survives an application with documents.
  function takeResult(...fitting: Review[]): Review | undefined {
    const review = next && fitting.includes(next) ? next : undefined
    if (review) next = undefined
    return review
  }

  context.answerMember(identity.checkVideo, ({ fields: { url }, member, objectStore }) => {
    if (!isOwnUpload(url, { member, objectStore })) return incomplete
    return takeResult('unclear')
      ? { passed: false, featureImgUrl: '' }
      : { passed: true, featureImgUrl: `${url}?x-oss-process=video/snapshot,t_1000,f_jpg` }
  })

  context.answerMember(identity.apply, ({ fields, member, language, objectStore }) => {
    const { security, user } = member
    // A repeated request after a lost response.
    if (security.realVerified) return 'VERIFIED'
    // Goes before the waiting result is taken, so a repetition neither starts a second timer nor
    // uses up a result.
    if (security.realAuditing) return 'AUDITING'

    const [realName, idCard] = [normalizeText(fields.realName), normalizeText(fields.idCard)]
    const { idCardFront, idCardBack, handHeldIdCard, cardType, applyCountry } = fields
    const country = countryNamed(applyCountry)
    const pictures = [
      idCardFront,
      idCardBack,
      ...(country?.twoCode === countryWithFacePhoto ? [handHeldIdCard] : []),
    ]
    if (
      !realName ||
      !idCard ||
      Math.max(realName.length, idCard.length) > 100 ||
      !country ||
      !pictures.every((pictureUrl) => isOwnUpload(pictureUrl, { member, objectStore }))
    )
      return incomplete

    // Runs at once or from the timer, with the details of this request. The last four characters
    // of the document number are hidden: 'G12345678' is kept as 'G1234****', and a number of up to
    // four characters as '****'.
    const pass = () => {
      Object.assign(security, {
        realAuditing: 0,
        realVerified: 1,
        realNameStatus: 'VERIFIED',
        realNameRejectReason: null,
        realName,
        idCard: idCard.replace(/.{1,4}$/, '****'),
        realNameCardType: cardType === '2' ? 2 : 1,
        realNameCountry: country.name,
      } satisfies Partial<SecurityRecord>)
      notify(member)
    }
    // Leaves `realVerified` as it was, so the member can apply again. The reason is in the
    // language of this request, even if the timer fires later.
    const reject = () => {
      Object.assign(security, {
        realAuditing: 0,
        realNameRejectReason: `rejectReason=${inLanguage(unreadablePictures, language)}`,
      } satisfies Partial<SecurityRecord>)
      notify(member, unreadablePictures)
    }

    const review = takeResult('verified', 'failed', 'rejected')
    if (review === 'failed') {
      reject()
      return refuse(unreadablePictures, 5000)
    }
    if (review === 'verified') {
      pass()
      return 'VERIFIED'
    }
    // Marks the application as pending until the timer fires; an earlier rejection no longer shows
    // meanwhile.
    security.realAuditing = 1
    security.realNameRejectReason = null
    context.clock.after(reviewMs, review === 'rejected' ? reject : pass)
    context.log(
      `identity check of ${user.username}: ${review === 'rejected' ? 'rejected' : 'passed'} in ${reviewMs / 1000} seconds`,
    )
    return 'AUDITING'
  })

  return {
    // Replaces a result that is still waiting.
    setNextReview: (review: Review) => void (next = review),
    /** Called with the reason of a rejection, or without one for success. */
    onReview: (read: (typeof listeners)[number]) => void listeners.push(read),
  }
}
