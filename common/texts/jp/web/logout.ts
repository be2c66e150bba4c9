/*
 * Japanese texts for closing an account: the consequences, the conditions that block it, the
 * identity check by code and the final confirmation.
 */
import type * as en from '../../en/web/logout'

/**
 * csUs breaks off so that cs can finish the line. The conditions ask for balances to be withdrawn
 * first, yet aftermath2 says small ones are lost, and {coins} in givesUp names what is given up.
 */
export const logout: typeof en.logout = {
  name: 'アカウントの解約',
  result: 'この操作は取り消せません。',
  aftermath1: 'ログインできなくなり、すべての端末からログアウトします。',
  aftermath2: 'クーポン、特典、少額の残高は失われます。',
  aftermath3: '履歴を確認できなくなります。必要なものは先に保存してください。',
  aftermath4: '電話番号とメールアドレスは、新しいアカウントに使えます。',
  iknow: '内容を理解しました',

  // Requirements
  resultFail: 'まだ解約できません',
  reasonList: '先に次の点をご確認ください。',
  positions: '未決済のポジションがあります。',
  orders: '処理中の注文または出金があります。',
  awaited: '進行中の注文・広告・異議申し立て、または受け取り前のレッドパケットがあります。',
  earnings: '運用中の資産があります。',
  assets: '残高があります。先に出金してください。',
  locked: '24時間以内にセキュリティ設定が変更されています。',
  auditing: '本人確認の審査中です。',
  ok: 'OK',

  // Confirming the identity
  begin: 'ご本人であることの確認',
  selectVerify: 'コードの送信先を選んでください',
  csUs: 'どれも使えない場合は',
  cs: 'サポートに連絡',
  confirm: '次へ',
  plsUsePhone: '電話番号にコードを送信します',
  plsUseMail: 'メールアドレスにコードを送信します',
  getCode: 'コードを送信',
  loginPassword: 'ログインパスワード',
  givesUp: 'アカウントに残っている資産（{coins}）は失われます。',
  logoutSuccess: 'アカウントを解約しました',
}
