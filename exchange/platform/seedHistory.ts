/*
 * Gives a member a past: support tickets that are filed while the clock runs up to the present,
 * and a mailbox full of statements. Tickets go through the support desk and statements through the
 * mailbox, just as new ones would.
 */
import { day, hour } from '../core/clock'
import type { Clock } from '../core/clock'
import { translations } from '../core/wording'
import type { Mailbox } from './messages'
import type { SupportDesk } from './supportDesk'

/** The clock stands `since` ms before the present. */
export function fileTickets(
  { file, reply, close }: SupportDesk,
  clock: Clock,
  since: number,
  member: number,
  mail: string,
): void {
  // Runs 24 days before the present. With `since` at 30 days that is 6 days from now on this
  // clock; `since` has to be at least 24 days, or the delay turns negative.
  clock.after(since - 24 * day, () => {
    const comment = translations(
      'My withdrawal of 450 USDT failed. Where is the money now?',
      '我提取 450 USDT 失败了，资金现在在哪里？',
      '我提領 450 USDT 失敗了，資金現在在哪裡？',
      '450 USDTの出金に失敗しました。お金は今どこにありますか？',
      '450 USDT 출금이 실패했습니다. 돈은 지금 어디에 있나요?',
      'Lệnh rút 450 USDT của tôi thất bại. Tiền của tôi đang ở đâu?',
    )
    const ticket = file(member, { kind: 1, mail, comment })
    // Set from inside the callback, so the delay counts from the filing of the ticket, whose value
    // it needs.
    clock.after(hour, () => {
      const thanks = translations(
        'It is in my spot account again. Thank you!',
        '已退回现货账户，谢谢！',
        '已退回現貨帳戶，謝謝！',
        '現物口座に戻っていました。ありがとうございます！',
        '현물 계정으로 돌아왔네요. 감사합니다!',
        'Tiền đã về ví giao ngay. Cảm ơn!',
      )
      reply(ticket, thanks)
    })
    // An hour after the reply, so that the ticket is still open when the member writes.
    clock.after(2 * hour, () => close(ticket))
  })
  // Nothing here replies to this ticket or closes it, so it stays open as a recent case.
  clock.after(since - 2 * day, () => {
    const comment = translations(
      'The seller has been paid and does not release the coins. What can I do?',
      '我已付款，卖家迟迟不放币，该怎么办？',
      '我已付款，賣家遲遲不放幣，該怎麼辦？',
      '支払ったのに、売り手がコインをリリースしてくれません。どうすればよいですか？',
      '입금했는데 판매자가 코인을 보내지 않습니다. 어떻게 해야 하나요?',
      'Tôi đã trả tiền nhưng người bán không mở khóa coin. Tôi phải làm gì?',
    )
    file(member, { kind: 3, mail, comment })
  })
}

/**
 * All statements may be sent at the same clock time; `notify` spaces them a millisecond apart, and
 * the highest number ends up newest.
 */
export function fillMailbox(mailbox: Mailbox, member: number, count: number): void {
  for (let number = 1; number <= count; number++) {
    // Between one and four lines, for statements of different lengths: number 3 gets four, 3.0 to
    // 3.3, and number 4 only 4.0.
    const lines = Array.from({ length: 1 + (number % 4) }, (_, line) => `<li>Trade ${number}.${line}</li>`)
    mailbox.notify(member, {
      title: `Statement ${number}`,
      content: `<p>What you have traded on day <b>${number}</b>:</p><ul>${lines.join('')}</ul>`,
    })
  }
}
