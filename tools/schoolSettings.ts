/**
 * Removes a school's settings from the environment. The practice build and the unit tests have settings of their own;
 * otherwise they would send requests to the real services of that school.
 */
export function ignoreSchoolSettings() {
  for (const name of Object.keys(process.env)) if (name.startsWith('VITE_')) delete process.env[name]
}
