// @ts-check
import { createServer, createServerModuleRunner } from 'vite'
import { installPackages } from './prepare.mjs'

/** `npm run dev` shows a saved change in the browser without a build. Changes to the practice exchange need a restart. */
installPackages()

const port = Number(process.env.PORT || 4800)

/** @type {(page: string) => string} */
let writeSettings

const server = await createServer({
  // Packages that are first found in a page opened later would reload the app.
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
