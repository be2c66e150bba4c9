import { identity } from '@common/backend/security'
import type { SecurityRecord } from '@common/records/member'
import { refuse } from '../core/frame'
import type { ExchangeContext, Member } from '../core/frame'
import { isOwnUpload } from '../core/ownUpload'
import { normalizeText } from '../core/plainText'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { countryNamed } from './countries'

/** So long a person looks at papers. */
const reviewTime = 30_000
/** An app that runs in mainland China also has the member's face looked at. */
const withFace = 'CN'

/**
 * What becomes of papers: they pass at once, are refused at once, or are refused by the staff who look at them.
 * "unclear" is about the next video of a face.
 */
export type Review = 'verified' | 'failed' | 'rejected' | 'unclear'

const unreadable: Translated = {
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

/** How members prove who they are. Unless somebody decides otherwise, papers are looked at for a while and pass. */
export function identityArea(frame: ExchangeContext) {
  const readers: ((member: Member, refusal?: Translated) => void)[] = []
  const tell = (member: Member, refusal?: Translated) => readers.forEach((read) => read(member, refusal))
  let next: Review | undefined
  function decided(...fitting: Review[]): Review | undefined {
    const review = next && fitting.includes(next) ? next : undefined
    if (review) next = undefined
    return review
  }

  frame.answerMember(identity.checkVideo, ({ fields: { url }, member, objectStore }) => {
    if (!isOwnUpload(url, { member, objectStore })) return incomplete
    return decided('unclear')
      ? { passed: false, featureImgUrl: '' }
      : { passed: true, featureImgUrl: `${url}?x-oss-process=video/snapshot,t_1000,f_jpg` }
  })

  frame.answerMember(identity.apply, ({ fields, member, language, objectStore }) => {
    const { security, user } = member
    // Papers that are here already may come again when their answer was lost.
    if (security.realVerified) return 'VERIFIED'
    if (security.realAuditing) return 'AUDITING'

    const [realName, idCard] = [normalizeText(fields.realName), normalizeText(fields.idCard)]
    const { idCardFront, idCardBack, handHeldIdCard, cardType, applyCountry } = fields
    const country = countryNamed(applyCountry)
    const pictures = [idCardFront, idCardBack, ...(country?.twoCode === withFace ? [handHeldIdCard] : [])]
    if (
      !realName ||
      !idCard ||
      Math.max(realName.length, idCard.length) > 100 ||
      !country ||
      !pictures.every((each) => isOwnUpload(each, { member, objectStore }))
    )
      return incomplete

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
      tell(member)
    }
    const reject = () => {
      Object.assign(security, {
        realAuditing: 0,
        realNameRejectReason: `rejectReason=${inLanguage(unreadable, language)}`,
      } satisfies Partial<SecurityRecord>)
      tell(member, unreadable)
    }

    const review = decided('verified', 'failed', 'rejected')
    if (review === 'failed') {
      reject()
      return refuse(unreadable, 5000)
    }
    if (review === 'verified') {
      pass()
      return 'VERIFIED'
    }
    security.realAuditing = 1
    security.realNameRejectReason = null
    frame.clock.after(reviewTime, review === 'rejected' ? reject : pass)
    frame.log(
      `papers of ${user.username}: ${review === 'rejected' ? 'refused' : 'passed'} in ${reviewTime / 1000} seconds`,
    )
    return 'AUDITING'
  })

  return {
    decideNext: (review: Review) => void (next = review),
    /** Hears whose papers have passed, or why they haven't. */
    onReview: (read: (typeof readers)[number]) => void readers.push(read),
  }
}
