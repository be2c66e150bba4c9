/*
 * Serves a browser script together with the endpoint that it calls, and later checks the token
 * that the endpoint gave out. The script defines `window.startCaptcha`, which hands the page an
 * object with `show`, `result` and callbacks. A press of the dialog's button fetches a ticket from
 * `/captcha/proof`, and `result()` then returns it as `proof`. The page's server request brings
 * this back as JSON text, and `isSolved` consumes the ticket. On the server the only state is the
 * ticket store, which is shared with other checks.
 */
import type { ExchangeContext } from '../../core/context'
import type { Tickets } from './tickets'

export type Captchas = ReturnType<typeof createCaptchas>

/** Stands in for the external captcha service. Each press of its button creates a single-use token. */
export function createCaptchas(context: ExchangeContext, tickets: Tickets) {
  // `script` is a constant declared further down. That works because it is read when a request
  // arrives, after the module has loaded. The script derives the address of the proof from its
  // own: `/captcha.js` leads to `/captcha/proof`, so both paths must change together.
  context.plain('/captcha.js', () => ({ type: 'text/javascript;charset=UTF-8', body: script }))
  // The purpose and the second argument must equal those in `isSolved`, because `consume` compares
  // both. The body is the bare token, since the script reads it with `answer.text()`.
  context.plain('/captcha/proof', () => ({ type: 'text/plain', body: tickets.issue('captcha', '') }))
  return {
    /** Takes the JSON text that the script returns. */
    isSolved(text: string | undefined): boolean {
      // Finds the token without parsing, so malformed JSON leaves `proof` undefined instead of
      // throwing. The pattern allows no space after the colon, which is how `JSON.stringify`
      // writes it: `{"proof":"abc"}` gives `abc`.
      const [, proof] = /"proof":"(\w+)"/.exec(text ?? '') ?? []
      // A second call with the same text returns false, so call this once per request and keep the
      // result.
      return tickets.consume('captcha', '', proof)
    },
  }
}

// `common/captcha.ts` describes the interface that this script provides.
const script = `(() => {
  const home = new URL('captcha/proof', document.currentScript.src).href
  const texts = {
    eng: ['Security check', 'Please confirm that you are a person.', "I'm not a robot", 'Close'],
    zho: ['安全验证', '请确认您不是机器人。', '我不是机器人', '关闭'],
    'zho-tw': ['安全驗證', '請確認您不是機器人。', '我不是機器人', '關閉'],
    kor: ['보안 확인', '로봇이 아님을 확인해 주세요.', '로봇이 아닙니다', '닫기'],
  }
  const style = \`
    .captcha-cover { position: fixed; inset: 0; z-index: 99999; display: grid; place-items: center;
      padding: 24px; background: rgb(0 0 0 / 40%); font: 15px/1.5 system-ui, sans-serif; }
    .captcha-card { position: relative; box-sizing: border-box; width: 100%; max-width: 320px; padding: 24px;
      border-radius: 16px; background: #fff; color: #1c2233; text-align: center; }
    .captcha-card h2 { margin: 0 32px 8px; font-size: 18px; }
    .captcha-card p { margin: 0 0 20px; color: #596076; }
    .captcha-card button { min-height: 48px; border: 0; border-radius: 12px; font: inherit; cursor: pointer; }
    .captcha-go { width: 100%; background: #375de8; color: #fff; font-weight: 600; }
    .captcha-go[disabled] { opacity: 0.6; }
    .captcha-card .captcha-close { position: absolute; top: 4px; right: 4px; width: 48px; background: none;
      color: #596076; font-size: 22px; }
    .captcha-card:focus { outline: none; }\`

  window.startCaptcha = (settings, started) => {
    if (!/^[0-9a-f]{32}$/i.test(settings.clientId || '')) {
      settings.onError({ msg: 'unknown client id' })
      return
    }
    const [title, hint, go, close] = texts[settings.language] || texts.eng
    const listeners = { ready() {}, success() {}, error() {} }
    let result
    let cover

    const make = (tag, className, text) => Object.assign(document.createElement(tag), { className, textContent: text })
    const hide = () => {
      if (cover) cover.remove()
      cover = undefined
    }
    const show = () => {
      hide()
      result = undefined
      cover = make('div', 'captcha-cover', '')
      const card = make('div', 'captcha-card', '')
      const button = make('button', 'captcha-go', go)
      const cross = make('button', 'captcha-close', '×')
      card.setAttribute('role', 'dialog')
      card.setAttribute('aria-label', title)
      cross.setAttribute('aria-label', close)
      button.type = cross.type = 'button'
      card.tabIndex = -1
      card.append(make('style', '', style), make('h2', '', title), make('p', '', hint), button, cross)
      cover.append(card)
      cover.addEventListener('click', (event) => event.target === cover && hide())
      cross.addEventListener('click', hide)
      cover.addEventListener('keydown', (event) => {
        if (event.key !== 'Escape') return
        event.stopPropagation()
        hide()
      })
      button.addEventListener('click', async () => {
        button.disabled = true
        try {
          const answer = await fetch(home)
          if (!answer.ok) throw new Error(answer.statusText)
          result = { proof: await answer.text() }
        } catch {
          hide()
          listeners.error()
          return
        }
        hide()
        listeners.success()
      })
      // Opens with the next frame, like the real service.
      requestAnimationFrame(() => {
        if (!cover) return
        document.body.append(cover)
        card.focus()
      })
    }

    started({
      onReady: (run) => (listeners.ready = run),
      onSuccess: (run) => (listeners.success = run),
      onError: (run) => (listeners.error = run),
      show,
      result: () => result,
      reset: () => (result = undefined),
    })
    setTimeout(() => listeners.ready())
  }
})()
`
