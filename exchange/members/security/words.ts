import { refuse } from '../../frame/frame'

/** Why what secures an account stays as it is. */
export const no = {
  phoneBound: refuse({
    en: 'Your account already has a phone number.',
    zh_CN: '您的账号已绑定手机号',
    zh_TW: '您的帳號已綁定手機號',
    jp: 'このアカウントにはすでに電話番号が登録されています。',
    kor: '이미 휴대폰 번호가 등록된 계정입니다.',
    vn: 'Tài khoản của bạn đã có số điện thoại.',
  }),
  mailBound: refuse({
    en: 'Your account already has an e-mail address.',
    zh_CN: '您的账号已绑定邮箱',
    zh_TW: '您的帳號已綁定郵箱',
    jp: 'このアカウントにはすでにメールアドレスが登録されています。',
    kor: '이미 이메일이 등록된 계정입니다.',
    vn: 'Tài khoản của bạn đã có địa chỉ email.',
  }),
  authenticatorBound: refuse({
    en: 'Your account already has an authenticator.',
    zh_CN: '您的账号已绑定身份验证器',
    zh_TW: '您的帳號已綁定身分驗證器',
    jp: 'このアカウントにはすでに認証アプリが登録されています。',
    kor: '이미 인증 앱이 등록된 계정입니다.',
    vn: 'Tài khoản của bạn đã có ứng dụng xác thực.',
  }),
  oldSecret: refuse({
    en: 'This key has expired. Please set up the authenticator again.',
    zh_CN: '密钥已过期，请重新设置身份验证器',
    zh_TW: '金鑰已過期，請重新設定身分驗證器',
    jp: 'キーの有効期限が切れました。認証アプリをもう一度設定してください。',
    kor: '키가 만료되었습니다. 인증 앱을 다시 설정해 주세요.',
    vn: 'Khóa này đã hết hạn. Vui lòng thiết lập lại ứng dụng xác thực.',
  }),
  wrongPassword: refuse({
    en: 'The password is wrong.',
    zh_CN: '密码错误',
    zh_TW: '密碼錯誤',
    jp: 'パスワードが正しくありません。',
    kor: '비밀번호가 올바르지 않습니다.',
    vn: 'Mật khẩu không đúng.',
  }),
  samePassword: refuse({
    en: 'The new password must differ from the current one.',
    zh_CN: '新密码不能与当前密码相同',
    zh_TW: '新密碼不能與目前密碼相同',
    jp: '新しいパスワードは現在のものと異なる必要があります。',
    kor: '새 비밀번호는 현재 비밀번호와 달라야 합니다.',
    vn: 'Mật khẩu mới phải khác mật khẩu hiện tại.',
  }),
  hasPassword: refuse({
    en: 'There is a password already.',
    zh_CN: '您已设置过密码',
    zh_TW: '您已設定過密碼',
    jp: 'パスワードはすでに設定されています。',
    kor: '이미 비밀번호가 설정되어 있습니다.',
    vn: 'Mật khẩu đã được đặt trước đó.',
  }),
  weakTransactionPassword: refuse({
    en: 'The password needs 8 to 12 letters and digits, among them a capital letter, a small letter and a digit.',
    zh_CN: '密码须为8至12位字母和数字，并包含大写字母、小写字母和数字',
    zh_TW: '密碼須為8至12位字母和數字，並包含大寫字母、小寫字母和數字',
    jp: 'パスワードは8～12文字の英数字で、大文字・小文字・数字をそれぞれ含めてください。',
    kor: '비밀번호는 영문과 숫자 8~12자이며 대문자, 소문자, 숫자를 모두 포함해야 합니다.',
    vn: 'Mật khẩu cần từ 8 đến 12 chữ cái và chữ số, gồm chữ hoa, chữ thường và chữ số.',
  }),
}
