// The installed app around the page. In a browser or a messenger there is none, and none of its code is loaded.

/** The app puts its bridge into every page before the page's own code runs. */
const runtime = async () => ('Capacitor' in window ? import('@capacitor/app') : undefined)

/** Takes over the phone's back button. */
export async function onBackButton(handler: () => void) {
  await (await runtime())?.App.addListener('backButton', handler)
}

export async function quitApp() {
  await (await runtime())?.App.exitApp()
}
