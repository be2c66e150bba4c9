import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import { markupIn } from '../markup'

/** The text of an agreement, which scrolls. */

installPageScript()
expose('setContent', markupIn(document.getElementById('text') ?? document.body).show)
whenReady(() => post({ action: 'message' }))
