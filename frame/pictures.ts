const files = import.meta.glob<string>('../img/module/*.svg', { eager: true, import: 'default', query: '?raw' })

/** The picture of a module for a `<TilePicture>`, by the `icon` of its row in modules.ts. */
export const modulePicture = (icon: string) => files[`../img/module/${icon}.svg`] ?? ''
