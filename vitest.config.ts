import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  plugins: [vue()],
  test: { include: ['{frame,launcher,module,practice,gwsite}/**/*.test.ts'] },
})
