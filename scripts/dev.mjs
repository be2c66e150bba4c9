// @ts-check
import { createServer, createServerModuleRunner } from 'vite'
import { installPackages } from './prepare.mjs'

/** `npm run dev` shows a saved change in the browser without a build. The practice exchange has to be started anew for one. */
installPackages()

const port = Number(process.env.PORT || 4800)

/** @type {(page: string) => string} */
let writeSettings

const server = await createServer({
  // Pages that are opened later on would bring packages that the first one doesn't know, and reload the app.
  optimizeDeps: { entries: ['index.html', 'hybrid/*/*.html'] },
  server: {
    port,
    strictPort: true,
    proxy: { '/relay': { target: `http://127.0.0.1:${port + 1}`, changeOrigin: false } },
  },
  plugins: [{ name: 'settings', transformIndexHtml: (page) => writeSettings(page) }],
})
const { startBackEnd } = await createServerModuleRunner(server.environments.ssr).import('/server/dev.ts')
writeSettings = await startBackEnd(port + 1)
await server.listen()
server.printUrls()
