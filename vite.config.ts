import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import type { Plugin as PostcssPlugin } from 'postcss'
import { defineConfig } from 'vitest/config'
import app from './package.json' with { type: 'json' }
import { compress } from './scripts/compress.ts'
import { firstScreen } from './scripts/firstScreen.ts'
import { listLocalPages } from './scripts/localPages.ts'
import { numberFields } from './scripts/numberFields.ts'
import { parts } from './scripts/parts.ts'

/** In pixels. Nobody has a narrower phone: a screen that seems to be narrower is one that somebody has zoomed in. */
const narrowest = 320
/** In pixels. Up to this width screens show one thing after the other: `@media (--zoomed-in)`, `heightFor`. */
const zoomedInWidth = 290

/**
 * Sizes are written in 1/750 of the screen's width; `--rpx` is one of them (see kit/styles/base.css). Letters never get
 * smaller than on the narrowest phone, or they would shrink for whoever zooms in to read them.
 */
const rpx: PostcssPlugin = {
  postcssPlugin: 'rpx',
  AtRule: {
    media: (rule) => void (rule.params = rule.params.replace('--zoomed-in', `max-width: ${zoomedInWidth}px`)),
  },
  Declaration(declaration) {
    if (!declaration.value.includes('rpx')) return
    declaration.value = declaration.value.replace(/(-?\d*\.?\d+)rpx\b/g, (_, count: string) => {
      const size = `calc(${count} * var(--rpx))`
      const least = (Number(count) * narrowest) / 750
      return declaration.prop === 'font-size' ? `max(${least.toFixed(1)}px, ${size})` : size
    })
  },
}

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig(({ isSsrBuild }) => ({
  define: { appVersion: JSON.stringify(app.version), zoomedInWidth },
  // All components are written with `setup`, so the first screen needn't bring what others would need.
  plugins: [parts(), vue({ features: { optionsAPI: false } }), numberFields(), firstScreen(), compress()],
  resolve: {
    alias: [
      { find: /^@kit$/, replacement: here('./kit/index.ts') },
      { find: /^@kit\//, replacement: here('./kit/') },
      { find: /^@common\//, replacement: here('./common/') },
    ],
  },
  css: { postcss: { plugins: [rpx] } },
  build: {
    outDir: 'dist/app',
    copyPublicDir: !isSsrBuild,
    target: 'es2022',
    rollupOptions: { input: listLocalPages() },
  },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'rooms',
          include: ['{kit,common,shell,web,panels,exchange,server}/**/*.test.ts'],
          environment: 'happy-dom',
          setupFiles: 'scripts/endTimers.ts',
          // Nothing here measures time, and a busy machine is no fault.
          testTimeout: 30_000,
          hookTimeout: 30_000,
          expect: { poll: { timeout: 15_000 } },
        },
      },
      {
        extends: true,
        test: {
          name: 'e2e',
          include: ['e2e/**/*.test.ts'],
          environment: 'node',
          globalSetup: 'e2e/setup.ts',
          // After the quick tests, and few at a time: each has a browser and an exchange of its own.
          sequence: { groupOrder: 1 },
          maxWorkers: '40%',
          // Each step has a limit of its own; this one only ends what hangs.
          testTimeout: 300_000,
          expect: { poll: { timeout: 60_000 } },
          hookTimeout: 120_000,
        },
      },
    ],
  },
}))
