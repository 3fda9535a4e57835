// Functions of the installed app. In a browser or a messenger they do nothing, and the app's code is not loaded.

/** The app defines `Capacitor` in every page before the page's own code runs. */
const runtime = async () => ('Capacitor' in window ? import('@capacitor/app') : undefined)

/** Takes over the phone's back button. */
export async function onBackButton(handler: () => void) {
  await (await runtime())?.App.addListener('backButton', handler)
}

export async function quitApp() {
  await (await runtime())?.App.exitApp()
}
