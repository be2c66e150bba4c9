/*
 * Shows the markup passed to `setContent`, later calls after earlier ones.
 */
import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import { createMarkupView } from '../markupView'

/** The text of an agreement. */

installPageScript()
// Without a `#text` element the markup replaces the content of the body.
expose('setContent', createMarkupView(document.getElementById('text') ?? document.body).show)
whenReady(() => post({ action: 'message' }))
