import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import { installPageScript, emitTitleEvent, whenReady } from '@kit/page'
import { createApp } from 'vue'
import Editor from './Editor.vue'

/** Sorts and deletes favourites. It only reports the changes; the native page saves them. */

installPageScript()
createApp(Editor).mount('#editor')
whenReady(() => emitTitleEvent('message'))
