/*
 * General Chinese wording for lists, buttons, login, toasts, date ranges and verification, which
 * the web texts also take in whole. Its most delicate group tells the user what became of an
 * action whose reply was late or lost. There the wording moves from still looking, through
 * unknown, to one of the final answers: done, refused or never arrived.
 */
import type * as en from '../en/shared'

/**
 * Keep czsb for known failures, since it invites a retry; after a lost reply the action may have
 * taken effect, and outcomeUnknown asks the user to check first. sentBefore and sentUnknown both
 * ask before a repeat, but the first states that the earlier action worked and the second that
 * this could not be confirmed. happenedOnce explains that a repeated submission was carried out a
 * single time. The date choices stop at 90 days, the limit that viewLast90DaysHistory announces.
 */
export const shared: typeof en.shared = {
  // Lists
  no_data: '暂无数据',
  noFinds: '没有找到匹配的结果',
  pullData: '下拉刷新',
  looseData: '松开刷新',
  loading: '加载中…',
  noMore: '没有更多了',
  search: '搜索',
  clear: '清除',

  // Buttons
  confirm: '确定',
  queren: '确认',
  tijiao: '提交',
  quxiao: '取消',
  back: '返回',
  fuzhi: '复制',
  okay: '我知道了',
  openOutside: '在浏览器中打开',
  reloadAgain: '重新加载',

  // Login
  Login: '登录',
  exceptionLogin: '您还未登录',
  register: '注册',

  // Toasts
  loadFail: '加载失败',
  loadFailTip: '请检查您的网络连接',
  networkSwitch: '线路切换',
  networkError: '网络异常，请检查网络后重试',
  fuzhisuccess: '复制成功',
  czsb: '操作失败，请重试',
  czgg: '操作成功',
  outcomeUnknown: '未收到交易所回复，操作可能已生效。请先核对当前显示的内容，再决定是否重试。',
  stillLooking: '交易所响应较慢，收到结果后会立即通知您',
  lookingFor: '正在查询您 {time} 提交的操作…',
  happenedOnce: '您之前已提交过同样的操作，它只执行了一次。如需再来一次，请重新提交。',
  sentBefore: '您在 {time} 已提交过同样的操作，并已生效。要再提交一次吗？',
  sentUnknown: '您在 {time} 已提交过同样的操作，但无法确认是否生效。请先核对。要再提交一次吗？',
  sendAgain: '再次提交',
  doneAfterAll: '您之前提交的操作已经生效',
  refusedAfterAll: '您之前提交的操作被拒绝：{reason}',
  neverArrived: '您之前提交的操作未送达交易所，没有生效',
  stepTooLate: '订单在此操作到达交易所之前已结束，操作未生效',

  // Date range
  filterTime: '选择时间',
  viewLast90DaysHistory: '可查看最近 90 天的记录',
  jin7tian: '近 7 天',
  jin30tian: '近 30 天',
  near90: '近 90 天',
  applyDates: '确定',
  chongzhi: '重置',

  // Verification by a captcha and a code
  safeVerify: '安全验证',
  shoujiyanzheng: '手机验证',
  EmailVerification: '邮箱验证',
  gugeyanzheng: '身份验证器',
  swipeRight: '向右滑动完成拼图',
  newPuzzle: '换一张',
  chooseBindSafeVerify: '选择已绑定的验证方式',
  canUseType: '选择其他验证方式',
  mailbox: '邮箱',
  shoujihaoma: '手机号码',
  // After a number or an address
  canUse: '可用',
  sendCode: '发送验证码',
  cantUse: '以上方式都无法使用？',
  qinglianxikefu: '联系客服',
  /** Of an order with an unknown status. */
  lookedInto: '核实中',

  // Settings
  Preferences: '语言与货币',
  transactionSet: '交易设置',
  General_Setup: '通用设置',
  OrderConfirm: '下单二次确认',
  marketPriceConfirm: '市价全平二次确认',

  // Screens that the shell and the web app link to
  InviteFriends: '邀请好友',
  changjianwenti: '常见问题',
  shareTo: '分享',
  saveTheImage: '保存图片',
  copyLink: '复制链接',
  imageSavedSuccessfully: '图片已保存',
  badPicture: '无法读取该图片，请选择其他图片',
  fileRefused: '该文件无法上传，请选择其他文件',
  imageFailed: '图片生成失败，请重试',
}
