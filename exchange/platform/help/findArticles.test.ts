/*
 * Checks that findArticles leads people from their own words to the right article. The titles go
 * through its lookup of known questions, the free questions through its scoring, and the last test
 * expects no article at all. Expected articles are given by name and turned into ids by articleId,
 * so a new number in articleList needs no change here. The tests run on the real help texts, so a
 * question or keyword added for one article can shift the weights and fail a case about another.
 */
import { packs } from '@common/texts/languages'
import { expect, test } from 'vitest'
import { articleId, articleList } from '.'
import { findArticles } from './findArticles'
import { helpTexts } from './texts'

test.each(packs)('finds an article by its title in %s', (pack) => {
  for (const [id, name] of Object.values(articleList).flat()) {
    // Titles are known questions, so this ends at the lookup and never gets to scoring. It fails
    // if a title, once normalized, equals a later known question of another topic, because the
    // later entry replaces it in the Map.
    const found = findArticles(helpTexts(pack).articles[name].title, pack)
    expect(found, name).toEqual({ ids: [String(id)], isClear: true })
  }
})

// None of these is a known question.
test.each([
  ['en', 'my withdrawal has been processing since this morning, can i stop it?', 'withdraw'],
  ['en', "what does it cost to send usdt to my friend's wallet", 'fees'],
  ['en', "i clicked paid but the seller still hasn't sent the bitcoin", 'appeal'],
  ['en', "can't log in because i don't have my old phone anymore", 'lostAuthenticator'],
  ['en', 'how do i place an order that only buys at 90000', 'orders'],
  ['zh_CN', '平台客服会打电话问验证码吗', 'code'],
  ['zh_CN', '我想把账号的手机号改成新的', 'contact'],
  ['zh_CN', '提现为什么要审核这么久', 'withdraw'],
  ['zh_CN', '买了比特币之后在哪儿能看到', 'buy'],
  ['zh_CN', '合约多久收一次资金费用', 'funding'],
  ['zh_TW', '為什麼我不能把幣轉出去', 'locked'],
  ['zh_TW', '充值的時候選錯了網路該怎麼辦', 'networks'],
  ['zh_TW', '我付了款但訂單自動取消，錢拿得回來嗎', 'paidTooLate'],
  ['zh_TW', '合約的手續費怎麼計算', 'fees'],
  ['zh_TW', '帳號想刪掉，請問怎麼做', 'closeAccount'],
  ['jp', '他の取引所から送ったコインがまだ着金していません', 'missing'],
  ['jp', '出金にはいくら手数料がかかりますか', 'fees'],
  ['jp', '二段階認証のアプリを消してしまいログインできない', 'lostAuthenticator'],
  ['jp', 'レバレッジをかけすぎるとどうなりますか', 'futures'],
  ['jp', '売った代金を受け取る銀行口座を登録したい', 'sellToMember'],
  ['kor', '판매자가 돈을 받고도 코인을 안 보내 줍니다', 'appeal'],
  ['kor', '비밀번호 바꾼 뒤로 출금이 막혔는데 언제 풀리나요', 'locked'],
  ['kor', '여권으로 본인 확인이 자꾸 거절돼요', 'identity'],
  ['kor', '친구한테 추천하면 뭐가 좋아요', 'invite'],
  ['kor', '걸어 둔 지정가 주문을 취소하고 싶습니다', 'orders'],
  ['vn', 'tôi chuyển nhầm mạng thì có lấy lại được usdt không', 'networks'],
  ['vn', 'quên không ghi memo khi nạp xrp', 'memo'],
  ['vn', 'bán bitcoin lấy tiền về tài khoản ngân hàng kiểu gì', 'sellToMember'],
  ['vn', 'lệnh rút của tôi đang chờ duyệt, có hủy được không', 'withdraw'],
  ['vn', 'có người nhắn tin xin mã xác minh của tôi', 'code'],
] as const)('answers in %s “%s” with the article “%s” among the first two', (pack, question, name) => {
  // The pack is passed as the language, so English questions are scored by the English texts
  // alone, while the others also get the English scores where those are higher.
  const { ids, isClear } = findArticles(question, pack)
  // A clear answer is all the user gets, so it has to be right by itself. With scores of 2.4 and
  // 1.1 the lead is 1.3 and only the first id counts; with 1.5 and 1.1 the user chooses, and the
  // second may be the right one.
  expect(ids.slice(0, isClear ? 1 : 2)).toContain(articleId(name))
})

// The list is empty either because the question belongs to the topic "none", which has no id, or
// because no topic reaches minScore.
test.each(['How are you?', 'asdf'])('finds no article for “%s”', (question) => {
  expect(findArticles(question, 'en').ids).toEqual([])
})
