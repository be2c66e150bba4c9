/*
 * Holds the Traditional Chinese texts for closing an account: consequences, obstacles and the
 * identity check.
 */
import type * as en from '../../en/web/logout'

/**
 * The entries from `positions` to `auditing` are obstacles that complete the heading `reasonList`,
 * so each is a full sentence. `{coins}` lists the assets given up.
 */
export const logout: typeof en.logout = {
  name: '註銷帳號',
  result: '此操作無法復原。',
  aftermath1: '您將無法再登入，所有裝置都會登出。',
  aftermath2: '優惠券、獎勵及小額餘額將作廢。',
  aftermath3: '您將無法再查看歷史紀錄，請提前保存所需內容。',
  aftermath4: '手機號碼和信箱可用於註冊新帳號。',
  iknow: '我已瞭解註銷的後果',

  // Requirements
  resultFail: '暫時無法註銷帳號',
  reasonList: '請先處理以下事項：',
  positions: '您有未平倉的合約。',
  orders: '您有未完成的委託或提幣。',
  awaited: '您還有未完成的訂單、廣告或申訴，或有紅包尚未入帳。',
  earnings: '您有正在理財的資產。',
  assets: '帳號內仍有資產，請先提取。',
  locked: '24 小時內曾變更安全設定。',
  auditing: '您的身分認證正在審核中。',
  ok: '知道了',

  // Confirming the identity
  begin: '請驗證是您本人操作',
  selectVerify: '請選擇接收驗證碼的方式',
  csUs: '以上方式都無法使用？',
  cs: '聯絡客服',
  confirm: '繼續',
  plsUsePhone: '驗證碼將發送到您的手機',
  plsUseMail: '驗證碼將發送到您的信箱',
  getCode: '取得驗證碼',
  loginPassword: '登入密碼',
  givesUp: '您將放棄帳號中剩餘的資產：{coins}。',
  logoutSuccess: '帳號已註銷',
}
