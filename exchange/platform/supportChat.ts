import { codeOf } from '@common/texts/languages'
import type { ExchangeContext, PlainResponse } from '../core/context'
import { translations, inLanguage, type Translated } from '../core/wording'
import { readArticle } from './help'
import { findArticles } from './help/findArticles'

const words = {
  hello: translations(
    'Hello! Ask us anything, in a few words.',
    '您好！请用一句话描述您的问题。',
    '您好！請用一句話描述您的問題。',
    'こんにちは。ご質問を短い言葉でお書きください。',
    '안녕하세요! 궁금한 점을 짧게 적어 주세요.',
    'Xin chào! Hãy viết ngắn gọn điều bạn muốn hỏi.',
  ),
  unclear: translations(
    'Please choose what you mean. If nothing fits, ask in other words.',
    '请选择您想了解的问题。如果都不符合，请换一种说法。',
    '請選擇您想了解的問題。如果都不符合，請換一種說法。',
    'ご質問に近いものをお選びください。当てはまらない場合は、別の言葉でお書きください。',
    '궁금한 내용을 골라 주세요. 맞는 것이 없으면 다른 말로 적어 주세요.',
    'Hãy chọn điều bạn muốn hỏi. Nếu không đúng, vui lòng diễn đạt cách khác.',
  ),
  unknown: translations(
    'We can’t answer that right away. Please write us a ticket: somebody will look into it.',
    '这个问题暂时无法立即解答。请提交工单，我们会有专人为您处理。',
    '這個問題暫時無法立即解答。請提交工單，我們會有專人為您處理。',
    'すぐにはお答えできません。お問い合わせフォームからお送りいただければ、担当者が確認します。',
    '바로 답변드리기 어려운 질문입니다. 문의를 남겨 주시면 담당자가 확인하겠습니다.',
    'Chúng tôi chưa thể trả lời ngay. Hãy gửi yêu cầu hỗ trợ, sẽ có người xem xét.',
  ),
  lost: translations(
    'Your message didn’t get through. Please send it again.',
    '消息发送失败，请重新发送。',
    '訊息傳送失敗，請重新傳送。',
    '送信できませんでした。もう一度お送りください。',
    '메시지를 보내지 못했습니다. 다시 보내 주세요.',
    'Tin nhắn chưa gửi được. Vui lòng gửi lại.',
  ),
  hint: translations('Message', '输入消息', '輸入訊息', 'メッセージ', '메시지', 'Tin nhắn'),
  send: translations('Send', '发送', '傳送', '送信', '보내기', 'Gửi'),
  end: translations('End chat', '结束对话', '結束對話', 'チャットを終了', '상담 종료', 'Kết thúc trò chuyện'),
}

/** Codes of the chat service; simplified Chinese is the default. Vietnamese arrives as an empty string. */
const languages: Partial<Record<string, string>> = { en: 'en', tw: 'zh_TW', ja: 'jp', ko: 'kor', '': 'vn' }

/** Stands in for the external chat service, and answers with help articles. */
export function serveSupportChat(context: ExchangeContext): void {
  const json = (value: unknown): PlainResponse => ({
    type: 'application/json;charset=UTF-8',
    body: JSON.stringify(value),
  })
  const languageOf = (query: URLSearchParams) => languages[query.get('language') ?? 'zh'] ?? 'zh_CN'

  context.plain('/support/chat.js', () => ({ type: 'text/javascript;charset=UTF-8', body: script }))
  context.plain('/support/words', (_, query) =>
    json({
      ...Object.fromEntries(
        Object.entries(words).map(([name, text]) => [name, inLanguage(text, languageOf(query))]),
      ),
      lang: codeOf(languageOf(query)).replace('_', '-'),
    }),
  )
  /** Takes a question, or the id of a chosen article. */
  context.plain('/support/answer', async (_, query) => {
    const language = languageOf(query)
    const toHtml = (text: Translated) => `<p>${inLanguage(text, language)}</p>`
    const chosen = query.get('article')
    const { ids, isClear } = chosen
      ? { ids: [chosen], isClear: true }
      : findArticles(query.get('question') ?? '', language)
    const articles = await Promise.all(ids.slice(0, isClear ? 1 : 2).map((id) => readArticle(id, language)))
    const [best] = articles
    if (!best) return json({ content: toHtml(words.unknown) })
    if (isClear) return json(best)
    return json({
      content: toHtml(words.unclear),
      choices: articles.map((article, index) => ({ id: ids[index], title: article?.title })),
    })
  })
}

// `common/support/service.ts` describes the interface that this script provides.
const script = `(() => {
  const home = new URL('.', document.currentScript.src)
  const facts = { visitor: {} }
  let setVisibility = () => {}
  const make = (tag, text = '', more = {}) =>
    Object.assign(document.createElement(tag), { textContent: text, ...more })
  const request = async (path, query) => {
    const address = new URL(path, home)
    if ('language' in facts) address.searchParams.set('language', facts.language)
    for (const name in query) address.searchParams.set(name, query[name])
    const answer = await fetch(address)
    if (!answer.ok) throw new Error(answer.statusText)
    return answer.json()
  }
  const delay = (time) => new Promise((resolve) => setTimeout(resolve, time))

  async function show() {
    let words
    for (let tries = 0; !words; tries++) {
      words = await request('words').catch(() => undefined)
      if (!words) await delay(Math.min(1000 * 2 ** tries, 15000))
    }
    document.documentElement.lang = words.lang
    const log = make('div', '', { role: 'log' })
    const form = make('form')
    const field = make('input', '', { placeholder: words.hint, maxLength: 200, autocomplete: 'off', enterKeyHint: 'send' })
    const end = make('button', words.end, { type: 'button', className: 'end', onclick: () => setVisibility('hidden') })
    const send = make('button', words.send)
    field.setAttribute('aria-label', words.hint)
    form.append(field, send)
    document.body.append(make('style', \`
      html, body { height: 100%; margin: 0; } :lang(ko) { word-break: keep-all; }
      body { display: flex; flex-direction: column; background: #f6f7fa; color: #333;
        font: 15px/1.5 system-ui, sans-serif; }
      [role=log] { flex: 1; overflow-y: auto; padding: 16px; overflow-wrap: anywhere; }
      [role=log] > div { width: fit-content; max-width: 82%; margin-bottom: 12px; padding: 10px 14px;
        border-radius: 16px; background: #fff; }
      [role=log] > .own { margin-left: auto; background: #375de8; color: #fff; }
      b { font-weight: 600; } p, ol { margin: 0; } p + *, ol + *, b + p, b + ol, li + li { margin-top: 8px; }
      ol { padding-left: 1.4em; list-style: decimal; }
      [role=log] button { display: block; width: 100%; height: auto; min-height: 44px; margin-top: 8px; padding: 10px 14px;
        border-radius: 12px; background: #eef2ff; color: #2b4ecb; text-align: start; }
      form { display: flex; gap: 8px; padding: 8px 16px 16px; background: #fff; }
      input { flex: 1; min-width: 0; height: 44px; padding: 0 16px; border: 0; border-radius: 22px;
        background: #f2f4f8; font: inherit; font-size: 16px; }
      button { min-width: 64px; height: 44px; padding: 0 16px; border: 0; border-radius: 22px;
        background: #375de8; color: #fff; font: inherit; font-weight: 600; }
      button:disabled { opacity: 0.5; }
      .end { background: #fff; color: #5c6370; font-size: 13px; font-weight: 400; border-radius: 0; }\`), log, end, form)

    /** Scrolls to the beginning of a long answer. */
    const append = (bubble) => {
      log.append(bubble)
      log.scrollTo({ top: bubble.offsetTop - log.offsetTop - 16, behavior: 'smooth' })
      return bubble
    }
    const addMessage = (text, more) => append(make('div', text, more))
    addMessage(words.hello)
    const answer = async (text, query) => {
      if (send.disabled) return false
      send.disabled = true
      const sent = addMessage(text, { className: 'own' })
      try {
        const [{ title, content, choices = [] }] = await Promise.all([request('answer', query), delay(900)])
        const bubble = make('div')
        bubble.innerHTML = content
        if (title) bubble.prepend(make('b', title))
        for (const { id, title } of choices)
          bubble.append(make('button', title, { type: 'button', onclick: () => answer(title, { article: id }) }))
        append(bubble)
        return true
      } catch {
        sent.remove()
        addMessage(words.lost)
        return false
      } finally {
        send.disabled = false
      }
    }
    form.onsubmit = async (event) => {
      event.preventDefault()
      const question = field.value.trim()
      if (!question || send.disabled) return
      field.value = ''
      if (!(await answer(question, { question })) && !field.value) field.value = question
    }
    setVisibility('visible')
  }

  const run = (command, value) => {
    if (command === 'onVisibility') setVisibility = value
    else if (command === 'onReady') setTimeout(value)
    else if (command === 'show') void show()
    else facts[command] = value
  }
  for (const [command, value] of window.supportChat.waiting) run(command, value)
  window.supportChat = run
})()
`
