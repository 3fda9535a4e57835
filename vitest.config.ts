import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { ignoreSchoolSettings } from './tools/schoolSettings.ts'

ignoreSchoolSettings()

export default defineConfig({
  plugins: [vue()],
  // Without .env.local, which may hold the settings of a school.
  envDir: false,
  test: { include: ['{frame,launcher,module,practice,gwsite,tools}/**/*.test.ts'] },
})
