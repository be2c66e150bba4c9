/*
 * Mounts the funding table and posts a message once the page is ready.
 */
import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import { installPageScript, post, whenReady } from '@kit/page'
import { createApp } from 'vue'
import FundingTable from './FundingTable.vue'

installPageScript()
createApp(FundingTable).mount('#table')
whenReady(() => post({ action: 'message' }))
