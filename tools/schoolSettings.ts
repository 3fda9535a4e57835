import type { Plugin } from 'vite'

/**
 * Removes a school's settings from the environment. The practice build and the unit tests have settings of their own;
 * otherwise they would send requests to the real services of that school.
 */
export function ignoreSchoolSettings() {
  for (const name of Object.keys(process.env)) if (name.startsWith('VITE_')) delete process.env[name]
}

/** Warns at the end of a build that lacks the settings without which the client can't reach the school. */
export const missingSettings: Plugin = {
  name: 'missing-settings',
  apply: (_config, { command, mode }) => command === 'build' && mode !== 'practice',
  closeBundle() {
    const { env, logger } = this.environment.config
    const missing = ['VITE_API_HOST', 'VITE_WEB_HOST', 'VITE_TENANT_CODE'].filter((name) => !env[name])
    if (missing.length)
      logger.warn(
        `\nThe client needs these settings to reach the school: ${missing.join(', ')}. The README explains them.`,
      )
  },
}
