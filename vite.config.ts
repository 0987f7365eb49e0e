import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import UnoCSS from 'unocss/vite'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { rpxToRem } from './uno.config.ts'

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  plugins: [
    vue(),
    UnoCSS(),
    // Pages name the components they show; these are the folders that are searched.
    Components({
      dirs: ['src/framework', 'src/components', 'src/features'],
      resolvers: [VantResolver()],
      dts: 'components.d.ts',
    }),
  ],
  css: {
    postcss: {
      plugins: [{ postcssPlugin: 'rpx', Declaration: (line) => void (line.value = rpxToRem(line.value)) }],
    },
  },
  build: { outDir: 'dist/app', target: ['chrome87', 'safari14'], chunkSizeWarningLimit: 1200 },
  test: { include: ['src/**/*.test.ts', 'service/**/*.test.ts'] },
})
