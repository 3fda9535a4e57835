const files = import.meta.glob<string>(['../img/*.svg', '!../img/{404,banner-*,clockin,place}.svg'], {
  eager: true,
  import: 'default',
})

/** The picture of a module, by the icon that its row in the catalogue names. */
export const modulePicture = (icon: string) => files[`../img/${icon}.svg`] ?? ''
