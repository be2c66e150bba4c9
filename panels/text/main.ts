import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import { markupIn } from '../markup'

/** The first lines of a text, which can be opened. */

installPageScript()
const text = document.getElementById('text') ?? document.body
const markup = markupIn(text)

expose('setHtml', markup.show)
expose('showAll', async () => {
  await markup.settled()
  text.classList.add('whole')
  post({ action: 'getHeight', height: text.offsetHeight })
})
whenReady(() => post({ action: 'message' }))
