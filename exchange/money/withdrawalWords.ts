/*
 * Holds what members are told when a withdrawal is refused or comes to nothing, in six languages.
 * Refusals answer a request directly, and those with an amount in them are built when needed. The
 * reasons at the end are bare translations for a withdrawal that had been accepted and failed
 * later, when there is no request left to refuse.
 */
import { refuse } from '../core/context'
import type { Translated } from '../core/wording'
import { words } from '../markets/words'

/**
 * Built once and shared by all requests, so they must not be changed in place. `closed` is also
 * the answer for a network that the coin is not on. The 50,000 in `verifyFirst` is plain text in
 * each language, so a new limit has to be written into all six. Tests compare parts of the English
 * texts.
 */
export const errors = {
  unknownCoin: refuse(words.unknownCoin),
  closed: refuse({
    en: 'Withdrawals on this network are suspended.',
    zh_CN: '该网络暂停提币',
    zh_TW: '該網路暫停提幣',
    jp: 'このネットワークの出金は停止中です。',
    kor: '이 네트워크의 출금이 중단되었습니다.',
    vn: 'Mạng này đang tạm ngừng rút.',
  }),
  badAddress: refuse({
    en: 'This is not an address of the chosen network.',
    zh_CN: '地址与所选网络不匹配',
    zh_TW: '地址與所選網路不匹配',
    jp: '選択したネットワークのアドレスではありません。',
    kor: '선택한 네트워크의 주소가 아닙니다.',
    vn: 'Địa chỉ không thuộc mạng đã chọn.',
  }),
  badAmount: refuse({
    en: 'Please check the amount.',
    zh_CN: '请检查提币数量',
    zh_TW: '請檢查提幣數量',
    jp: '数量をご確認ください。',
    kor: '수량을 확인해 주세요.',
    vn: 'Vui lòng kiểm tra số lượng.',
  }),
  verifyFirst: refuse({
    en: 'Please verify your identity to withdraw more than 50,000 USDT at once.',
    zh_CN: '单笔提币超过 50,000 USDT 需先完成身份认证',
    zh_TW: '單筆提幣超過 50,000 USDT 需先完成身分認證',
    jp: '1回に50,000 USDTを超える出金には本人確認が必要です。',
    kor: '한 번에 50,000 USDT를 초과하여 출금하려면 본인 인증이 필요합니다.',
    vn: 'Hãy xác minh danh tính để rút hơn 50.000 USDT mỗi lần.',
  }),
  unknownWithdrawal: refuse({
    en: 'There is no such withdrawal.',
    zh_CN: '提币记录不存在',
    zh_TW: '提幣紀錄不存在',
    jp: '出金記録が見つかりません。',
    kor: '출금 내역을 찾을 수 없습니다.',
    vn: 'Không tìm thấy lệnh rút.',
  }),
  tooLate: refuse({
    en: 'This withdrawal can no longer be cancelled.',
    zh_CN: '该笔提币已无法取消',
    zh_TW: '該筆提幣已無法取消',
    jp: 'この出金は取り消せません。',
    kor: '더 이상 취소할 수 없는 출금입니다.',
    vn: 'Không thể hủy lệnh rút này nữa.',
  }),
}

/** `amount` includes the coin: "10 USDT". */
export const belowMinimum = (amount: string) =>
  refuse({
    en: `The smallest withdrawal is ${amount}.`,
    zh_CN: `单笔最小提币 ${amount}`,
    zh_TW: `單筆最小提幣 ${amount}`,
    jp: `最小出金額は${amount}です。`,
    kor: `최소 출금 수량은 ${amount}입니다.`,
    vn: `Mức rút tối thiểu là ${amount}.`,
  })
/**
 * As in `belowMinimum`, the amount comes with its coin, since the sentences add none.
 */
export const aboveMaximum = (amount: string) =>
  refuse({
    en: `The largest withdrawal is ${amount}.`,
    zh_CN: `单笔最大提币 ${amount}`,
    zh_TW: `單筆最大提幣 ${amount}`,
    jp: `最大出金額は${amount}です。`,
    kor: `최대 출금 수량은 ${amount}입니다.`,
    vn: `Mức rút tối đa là ${amount}.`,
  })

/**
 * `satisfies` checks that each entry has its translations but keeps the exact keys, so a misspelt
 * reason fails to compile. `rejected` belongs to the review, before anything is sent, and `failed`
 * to the chain, after which the coins are returned.
 */
export const reasons = {
  rejected: {
    en: 'Our risk control does not send coins to this address.',
    zh_CN: '风控审核未通过：该地址存在风险',
    zh_TW: '風控審核未通過：該地址存在風險',
    jp: 'リスク審査により、このアドレスには送金できません。',
    kor: '위험 관리 심사 결과 이 주소로 보낼 수 없습니다.',
    vn: 'Kiểm soát rủi ro không cho phép gửi đến địa chỉ này.',
  },
  failed: {
    en: 'The network did not accept the transaction. The coins are back in your account.',
    zh_CN: '链上交易失败，资产已退回您的账户',
    zh_TW: '鏈上交易失敗，資產已退回您的帳戶',
    jp: 'ネットワークで取引が拒否されました。資産は口座に戻されました。',
    kor: '네트워크에서 거래가 거부되어 자산이 계정으로 반환되었습니다.',
    vn: 'Mạng không chấp nhận giao dịch. Coin đã được hoàn lại.',
  },
} satisfies Record<string, Translated>
