import type { Component } from 'vue'
import { screen, startPage } from '../../frame/app'
import Footer from './own/Footer.vue'

// Every shared part with the settings that pages use: to look at while building one, and for its tests.
// Each file beside this one is a screen of the page "parts.html".

const files = import.meta.glob<{ default: Component }>('./*.vue')
const screens = Object.entries(files).map(([file, code]) => {
  const name = file.slice(2, -4)
  return screen(name, name, code, { authLogin: false })
})

startPage(
  { name: 'parts', home: () => 'Index', footer: Footer },
  [{ path: '/', redirect: '/Index' }, ...screens],
  () => true,
)
