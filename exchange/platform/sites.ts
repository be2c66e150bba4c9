import { helpCategories } from '@common/help/sections'
import { loadTexts } from '@common/texts'
import { codeOf } from '@common/texts/languages'
import { webTexts } from '@common/texts/web'
import { day } from '../core/clock'
import { notFound } from '../core/context'
import type { ExchangeContext, PlainResponse } from '../core/context'
import { inLanguage } from '../core/wording'
import { articleList, readArticle } from './help'
import { findArticles } from './help/findArticles'
import { announcementHtml, announcements, type Announcement } from './announcements'

/** Category ids that the app uses. */
const announcementsCategory = '8195216295695'
/**
 * Opens a short page of selected articles instead of the whole help centre.
 */
const moneyCategory = '8257083835407'
/**
 * Shown in this order. Each number must have an article that `readArticle` finds, or its link
 * would read "undefined".
 */
const moneyArticles = [102, 104, 112, 113, 131, 132]

/** The websites in the practice settings: help, announcements, and social networks. */
export function serveSites(context: ExchangeContext): void {
  // Announcements have ages, not dates. Counting back from one fixed moment keeps their dates the
  // same however long the exchange runs.
  const start = context.clock.now()
  const dateOf = (announcement: Announcement, language: string) => {
    const date = new Date(start - announcement.ageInDays * day)
    // The fixed time zone makes the day independent of the machine on which the server runs.
    return `<time>${date.toLocaleDateString(languageTag(language), { dateStyle: 'medium', timeZone: 'Asia/Shanghai' })}</time>`
  }

  // Without a title this is the announcement centre, named in the reader's language. Community
  // pages pass their own title, which then stays visible inside the app too.
  async function announcementsPage(language: string, title?: string): Promise<PlainResponse> {
    const { noticeCenter } = await loadTexts(language)
    const list = announcements.map((announcement) => {
      const [name, body] = [
        inLanguage(announcement.title, language),
        announcementHtml(announcement, language),
      ]
      return `<details><summary>${name}${dateOf(announcement, language)}</summary>${body}</details>`
    })
    return page(title ?? noticeCenter, list.join('') + (title ? '' : hideTitleScript), language)
  }

  context.plain('/sites/help/', async (path, query) => {
    // For `/sites/help/hc/zh-cn/articles/104` this gives the locale `zh-cn`, the kind `articles`
    // and the id `104`. Kind and id are missing on the home page, where `id` becomes empty.
    const [, locale = '', kind, id = ''] = /\/hc\/([\w-]+)(?:\/(\w+)\/(\w+))?/.exec(path) ?? []
    const [language = '', region = ''] = locale.split('-')
    // Web addresses write `zh-cn`, the texts are stored under `zh_CN`.
    const langCode = `${language}_${region.toUpperCase()}`
    const home = `/sites/help/hc/${locale}`
    const question = query.get('question')
    // Has to come before the page is chosen: the search script asks the address of the page it is
    // on, adding only the question. An empty question is still a search, hence the comparison with
    // null.
    if (question !== null) return searchResult(question, langCode)
    if (kind === 'articles') return articlePage(id, langCode)
    if (id === announcementsCategory) return announcementsPage(langCode)
    // Categories that aren't known here lead to the help centre's home page.
    return id === moneyCategory ? moneyPage(langCode, home) : helpPage(langCode, home)
  })

  context.plain('/sites/notice', (path, query, liked) => {
    // An explicit language wins; a missing or empty one falls back to the language that comes with
    // the request.
    const language = query.get('lang') || liked
    // In `/sites/notice/2` the fourth piece is `2`, as the path begins with a slash.
    const number = path.split('/')[3]
    if (!number) return announcementsPage(language)
    // The number is the position in `announcements`. Anything else, including text that isn't a
    // number, finds nothing and shows the full list.
    const announcement = announcements[Number(number)]
    if (!announcement) return announcementsPage(language)
    const content = dateOf(announcement, language) + announcementHtml(announcement, language)
    return page(inLanguage(announcement.title, language), content, language)
  })

  // Explains C2C trades to buyers, or to sellers (4).
  context.plain('/sites/share/video', (_, query, language) =>
    articlePage(query.get('type') === '4' ? '182' : '181', language),
  )

  // The last part of the path names the network. Stripping all but letters, digits and underscores
  // matters because `page` puts the title into the HTML as it is.
  context.plain('/sites/community/', (path, _, language) =>
    announcementsPage(language, `Tarvello · ${path.split('/').at(-1)?.replace(/\W/g, '')}`),
  )

  // This prefix also spans the addresses above; the page is for those that none of them takes.
  context.plain('/sites/', () => ({ type: 'text/html;charset=UTF-8', body: otherPage }))
}

const articleLinks = async (numbers: readonly number[], language: string, home: string) => {
  const links = numbers.map(async (id) => {
    // Articles are read side by side, and `Promise.all` still returns the links in the order of
    // `numbers`. Both scripts depend on `data-id`: one to filter the rows, the other to tell the
    // app what to open.
    const article = await readArticle(String(id), language)
    return `<li><a href="${home}/articles/${id}" data-id="${id}">${article?.title}</a></li>`
  })
  return `<ul>${(await Promise.all(links)).join('')}</ul>`
}

/** The same sections as in the app, where articles open in the app's own page. */
async function helpPage(language: string, home: string): Promise<PlainResponse> {
  const texts = webTexts(language)
  const sections = helpCategories.map(async ({ id, title }) => {
    // A category without a list counts as empty, and an empty one gets no heading.
    const numbers = (articleList[id] ?? []).map(([number]) => number)
    return numbers.length
      ? `<section><h2>${texts[title]}</h2>${await articleLinks(numbers, language, home)}</section>`
      : ''
  })
  const hint = texts.pleaseEnterYourQuestion
  const field = `<input type="search" maxlength="200" placeholder="${hint}" aria-label="${hint}">`
  const nothing = `<p id="nothing" role="status" hidden>${texts.noFinds}</p>`
  // The scripts come last because the search script looks up the field and the `nothing` line as
  // soon as it runs.
  return page(
    texts.HelpCenterTitle,
    [field, nothing, ...(await Promise.all(sections)), searchScript, openArticleScript].join(''),
    language,
  )
}

async function moneyPage(language: string, home: string): Promise<PlainResponse> {
  const texts = webTexts(language)
  const links = await articleLinks(moneyArticles, language, home)
  // The link back to the help centre has no `data-id`, so the script leaves it alone and it works
  // as an ordinary link.
  return page(
    texts.HelpCenterTitle,
    `${links}<p><a href="${home}">${texts.HelpCenter}</a></p>${openArticleScript}`,
    language,
  )
}

function searchResult(question: string, language: string): PlainResponse {
  const { ids, isClear } = findArticles(question, language)
  // A clear match returns a single article, otherwise up to three: five ids become the first
  // three. The script compares them with `data-id`, which is text, so the ids have to be strings.
  return { type: 'application/json;charset=UTF-8', body: JSON.stringify(ids.slice(0, isClear ? 1 : 3)) }
}

async function articlePage(id: string, language: string): Promise<PlainResponse> {
  const article = await readArticle(id, language)
  return article ? page(article.title, article.content, language) : notFound
}

/**
 * HTML and the date functions expect a hyphen: `zh_CN` becomes `zh-CN`.
 */
const languageTag = (language: string) => codeOf(language).replace('_', '-')

/**
 * Inserts title and content unchanged, so callers must pass text that is already valid HTML.
 * `styles` is declared further down, which works because pages are built only once the module has
 * loaded.
 */
const page = (title: string, content: string, language: string): PlainResponse => ({
  type: 'text/html;charset=UTF-8',
  body: `<!doctype html><html lang="${languageTag(language)}"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${title}</title><style>${styles}</style>
<h1>${title}</h1>${content}</html>`,
})

/** Matches the app, which places a button over the lower right corner. */
const styles = `
  body { max-width: 40em; margin: 0 auto; padding: 20px 16px 80px; color: #333; font: 16px/1.6 system-ui, sans-serif;
    overflow-wrap: anywhere; }
  h1 { margin: 0 0 16px; color: #14171f; font-size: 22px; line-height: 1.25; }
  h2 { margin: 24px 0 4px; color: #5c6370; font-size: 13px; font-weight: 500; }
  p, ol { margin: 0 0 12px; }
  ol { padding-left: 1.5em; }
  ul { margin: 0; padding: 0; list-style: none; }
  li + li { margin-top: 4px; }
  ul a, summary { display: block; padding: 12px 0; border-bottom: 1px solid #eee; color: inherit;
    line-height: 1.4; text-decoration: none; cursor: pointer; }
  summary { font-weight: 600; }
  summary::after { float: right; margin-top: -22px; color: #6a717e; font-weight: 400; content: '+'; }
  [open] > summary::after { content: '−'; }
  time { display: block; margin: 0 0 12px; color: #6a717e; font-size: 13px; font-weight: 400; }
  summary time { margin: 2px 0 0; }
  details[open] summary { border: 0; }
  details p { color: #5c6370; }
  input { box-sizing: border-box; width: 100%; height: 44px; padding: 0 16px; border: 0; border-radius: 22px;
    background: #f2f4f8; font: inherit; }
  [hidden] { display: none; }`

/**
 * Waits 250 ms after a keystroke, and numbers each input so that only the latest one changes the
 * page. If "w" is followed by "wi" 100 ms later, the first finds `latest` at 2 instead of 1 and
 * stops; the second check does the same for answers that arrive late. An emptied field skips the
 * wait and shows every row. A failed request counts as no ids, which leaves the search within the
 * titles. Sections without visible rows are hidden, and the `nothing` line appears once all of
 * them are.
 */
const searchScript = `<script>
  const nothing = document.getElementById('nothing')
  let latest = 0
  document.querySelector('input').addEventListener('input', async ({ target }) => {
    const question = target.value.trim()
    const current = ++latest
    await new Promise((resolve) => setTimeout(resolve, question ? 250 : 0))
    if (current !== latest) return
    const found = question && (await find(question))
    if (current !== latest) return
    const isWanted = ({ dataset, textContent }) =>
      !question || found?.includes(dataset.id) || textContent.toLowerCase().includes(question.toLowerCase())
    for (const section of document.querySelectorAll('section')) {
      const rows = [...section.querySelectorAll('li')]
      for (const row of rows) row.hidden = !isWanted(row.firstChild)
      section.hidden = rows.every((row) => row.hidden)
    }
    nothing.hidden = Boolean(document.querySelector('section:not([hidden])'))
  })
  const find = (question) =>
    fetch('?' + new URLSearchParams({ question })).then((response) => response.json()).catch(() => [])
</script>`

/** Hides the title inside the app, which shows its own. */
const hideTitleScript = `<script>
  document.querySelector('h1').hidden = parent !== window
</script>`

/**
 * On its own in a browser tab, `parent` is the window itself and the link opens normally. In a
 * frame the click is stopped and the id goes to the surrounding page. The links contain only text,
 * so the clicked element is the link that carries the id.
 */
const openArticleScript = `<script>
  document.addEventListener('click', (event) => {
    const { id } = event.target.dataset
    if (!id || parent === window) return
    event.preventDefault()
    parent.postMessage({ action: 'article', id }, '*')
  })
</script>`

/** Shown for all other outside addresses of the practice settings. */
const otherPage = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Practice exchange</title>
<body style="font: 16px/1.6 system-ui; max-width: 32em; margin: 15vh auto; padding: 0 24px; color: #1c2233">
<h1 style="font-size: 22px">Practice exchange</h1>
<p>Everything here is for trying the app: prices are made up, and no real money moves. It has no web site of its
own; with your settings in place, shared links and block explorers open here.</p>`
