import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import type { Plugin as PostcssPlugin } from 'postcss'
import { defineConfig } from 'vitest/config'
import app from './package.json' with { type: 'json' }
import { compress } from './scripts/compress.ts'
import { firstScreen } from './scripts/firstScreen.ts'
import { listLocalPages } from './scripts/localPages.ts'
import { numberFields } from './scripts/numberFields.ts'
import { chunkLoader } from './scripts/chunkLoader.ts'

/** In pixels. No phone is narrower: a narrower viewport means that the user has zoomed in. */
const minPhoneWidth = 320
/** In pixels. Up to this width screens use a single column: `@media (--zoomed-in)`, `heightFor`. */
const zoomedInWidth = 290

/**
 * Converts `rpx`, 1/750 of the screen's width (see `--rpx` in kit/styles/base.css). Font sizes have a minimum, since text would
 * otherwise shrink when the user zooms in.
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
      const minSize = (Number(count) * minPhoneWidth) / 750
      return declaration.prop === 'font-size' ? `max(${minSize.toFixed(1)}px, ${size})` : size
    })
  },
}

const resolvePath = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig(({ isSsrBuild }) => ({
  define: { appVersion: JSON.stringify(app.version), zoomedInWidth },
  // No component uses the Options API. Leaving it out makes the first screen smaller.
  plugins: [
    chunkLoader(),
    vue({ features: { optionsAPI: false } }),
    numberFields(),
    firstScreen(),
    compress(),
  ],
  resolve: {
    alias: [
      { find: /^@kit$/, replacement: resolvePath('./kit/index.ts') },
      { find: /^@kit\//, replacement: resolvePath('./kit/') },
      { find: /^@common\//, replacement: resolvePath('./common/') },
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
          // No test measures time, and the machine may be busy.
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
          // After the unit tests, and few at a time: each file starts a browser and an exchange.
          sequence: { groupOrder: 1 },
          maxWorkers: '40%',
          // Only ends tests that hang.
          testTimeout: 300_000,
          expect: { poll: { timeout: 60_000 } },
          hookTimeout: 120_000,
        },
      },
    ],
  },
}))
