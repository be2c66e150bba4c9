import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import { installPageScript, report, whenReady } from '@kit/page'
import { createApp } from 'vue'
import Editor from './Editor.vue'

/** Arranges and deletes favourites. It changes nothing itself, but reports what the user wants. */

installPageScript()
createApp(Editor).mount('#editor')
whenReady(() => report('message'))
