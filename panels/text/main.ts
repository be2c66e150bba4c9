/*
 * Shows markup in the page and, on `showAll`, expands it and reports its full height.
 */
import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import { createMarkupView } from '../markupView'

/** The first lines of a text, which can be expanded. */

installPageScript()
const text = document.getElementById('text') ?? document.body
const markup = createMarkupView(text)

expose('setHtml', markup.show)
expose('showAll', async () => {
  // Markup is inserted asynchronously; measuring before that would miss the latest text.
  await markup.settled()
  // Must come before `offsetHeight`, which then measures the expanded layout.
  text.classList.add('whole')
  post({ action: 'getHeight', height: text.offsetHeight })
})
whenReady(() => post({ action: 'message' }))
