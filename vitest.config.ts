import { defineConfig } from 'vitest/config'

export default defineConfig({ test: { include: ['{frame,launcher,module,practice,gwsite}/**/*.test.ts'] } })
