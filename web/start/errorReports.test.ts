import { addEventProcessor } from '@sentry/vue'
import { expect, test } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { createMemoryHistory, createRouter } from 'vue-router'
import { reportErrors } from './errorReports'

test('reports an error without the text of its fields', async () => {
  const fail = () => {
    throw new Error('broken')
  }
  const PasswordField = defineComponent({
    name: 'PasswordField',
    props: { modelValue: String },
    setup: () => () => h('button', { onClick: fail }),
  })
  const app = createApp(() => h(PasswordField, { modelValue: 'Practice1' }))
  app.config.errorHandler = () => {}
  const page = document.createElement('div')
  app.mount(page)
  const router = createRouter({ history: createMemoryHistory(), routes: [{ path: '/', component: {} }] })
  const reports: unknown[] = []
  reportErrors(app, router, 'https://key@reports.test/1')
  addEventProcessor((event) => {
    reports.push(event)
    return null
  })

  page.querySelector('button')?.click()
  await expect.poll(() => reports).toHaveLength(1)
  expect(JSON.stringify(reports)).toContain('PasswordField')
  expect(JSON.stringify(reports)).not.toContain('Practice1')
})
