import type { Plugin } from 'vite'

/** Loads the files of every `import()` with the app's own loader, which retries them, instead of the bundler's. */
export const chunkLoader = (): Plugin => ({
  name: 'chunk-loader',
  apply: 'build',
  enforce: 'pre',
  config: () => ({
    build: {
      modulePreload: {
        polyfill: false,
        // The bundler leaves out chunks of a single file.
        resolveDependencies: (file, others, { hostType }) =>
          hostType === 'js' ? [...new Set([file, ...others])] : others,
      },
    },
  }),
  load: {
    order: 'pre',
    filter: { id: /^\0vite\/preload-helper\.js$/ },
    handler: () => `
      import { loadChunk } from '@kit/chunks'
      export const __vitePreload = loadChunk
      export const __vitePreloadThunk = async (...chunk) => (await loadChunk(...chunk))?.()`,
  },
})
