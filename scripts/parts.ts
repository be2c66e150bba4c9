import type { Plugin } from 'vite'

/** Has the app's own loader bring the files of every `import()`, in place of the bundler's. */
export const parts = (): Plugin => ({
  name: 'parts',
  apply: 'build',
  enforce: 'pre',
  config: () => ({
    build: {
      modulePreload: {
        polyfill: false,
        // The bundler leaves out a part of one file only.
        resolveDependencies: (file, others, { hostType }) =>
          hostType === 'js' ? [...new Set([file, ...others])] : others,
      },
    },
  }),
  load: {
    order: 'pre',
    filter: { id: /^\0vite\/preload-helper\.js$/ },
    handler: () => `
      import { loadPart } from '@kit/parts'
      export const __vitePreload = loadPart
      export const __vitePreloadThunk = async (...part) => (await loadPart(...part))?.()`,
  },
})
