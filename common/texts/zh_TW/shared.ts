/*
 * Traditional Chinese wording used across screens: lists, common buttons, toasts, date ranges,
 * verification and settings. A large part of the toasts deals with operations whose answer from
 * the exchange is late or missing.
 */
import type * as en from '../en/shared'

/**
 * The texts about uncertain operations must keep their difference, since users decide by them
 * whether to repeat a step. outcomeUnknown asks them to check first, stillLooking promises a later
 * notice, and happenedOnce says that a repeated request took effect a single time. sentBefore and
 * sentUnknown both offer to submit again, but only the first states that the earlier request
 * worked. doneAfterAll, refusedAfterAll and neverArrived report how it ended. {time} and {reason}
 * have to survive any rewording.
 */
export const shared: typeof en.shared = {
  // Lists
  no_data: '暫無資料',
  noFinds: '找不到相符的結果',
  pullData: '下拉更新',
  looseData: '放開更新',
  loading: '載入中…',
  noMore: '沒有更多了',
  search: '搜尋',
  clear: '清除',

  // Buttons
  confirm: '確定',
  queren: '確認',
  tijiao: '提交',
  quxiao: '取消',
  back: '返回',
  fuzhi: '複製',
  okay: '我知道了',
  openOutside: '在瀏覽器中開啟',
  reloadAgain: '重新載入',

  // Login
  Login: '登入',
  exceptionLogin: '您尚未登入',
  register: '註冊',

  // Toasts
  loadFail: '載入失敗',
  loadFailTip: '請檢查您的網路連線',
  networkSwitch: '線路切換',
  networkError: '網路異常，請檢查網路後再試',
  fuzhisuccess: '已複製',
  czsb: '操作失敗，請再試一次',
  czgg: '操作成功',
  outcomeUnknown: '未收到交易所回覆，操作可能已生效。請先核對目前顯示的內容，再決定是否重試。',
  stillLooking: '交易所回應較慢，收到結果後會立即通知您',
  lookingFor: '正在查詢您 {time} 提交的操作…',
  happenedOnce: '您先前已提交過同樣的操作，它只執行了一次。如需再來一次，請重新提交。',
  sentBefore: '您在 {time} 已提交過同樣的操作，並已生效。要再提交一次嗎？',
  sentUnknown: '您在 {time} 已提交過同樣的操作，但無法確認是否生效。請先核對。要再提交一次嗎？',
  sendAgain: '再次提交',
  doneAfterAll: '您先前提交的操作已經生效',
  refusedAfterAll: '您先前提交的操作被拒絕：{reason}',
  neverArrived: '您先前提交的操作未送達交易所，沒有生效',
  stepTooLate: '訂單在此操作送達交易所之前已結束，操作未生效',

  // Date range
  filterTime: '選擇日期',
  viewLast90DaysHistory: '可查看最近 90 天的紀錄',
  jin7tian: '近 7 天',
  jin30tian: '近 30 天',
  near90: '近 90 天',
  applyDates: '確定',
  chongzhi: '重設',

  // Verification by a captcha and a code
  safeVerify: '安全驗證',
  shoujiyanzheng: '手機驗證',
  EmailVerification: '信箱驗證',
  gugeyanzheng: '驗證器',
  swipeRight: '向右滑動完成拼圖',
  newPuzzle: '換一張',
  chooseBindSafeVerify: '選擇已綁定的驗證方式',
  canUseType: '選擇其他驗證方式',
  mailbox: '信箱',
  shoujihaoma: '手機號碼',
  // After a number or an address
  canUse: '可用',
  sendCode: '發送驗證碼',
  cantUse: '以上方式都無法使用？',
  qinglianxikefu: '聯絡客服',
  /** Of an order with an unknown status. */
  lookedInto: '核實中',

  // Settings
  Preferences: '語言與貨幣',
  transactionSet: '交易設定',
  General_Setup: '一般設定',
  OrderConfirm: '下單二次確認',
  marketPriceConfirm: '市價全平二次確認',

  // Screens that the shell and the web app link to
  InviteFriends: '邀請好友',
  changjianwenti: '常見問題',
  shareTo: '分享',
  saveTheImage: '儲存圖片',
  copyLink: '複製連結',
  imageSavedSuccessfully: '圖片已儲存',
  badPicture: '無法讀取此圖片，請選擇其他圖片',
  fileRefused: '此檔案無法上傳，請選擇其他檔案',
  imageFailed: '圖片產生失敗，請再試一次',
}
