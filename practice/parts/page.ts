import type { Component } from 'vue'
import { screen, startPage } from '../../frame/app'
import Footer from './own/Footer.vue'

// parts.html shows the shared components with the settings that pages use, for developers and for tests. Each .vue file in
// this folder is a screen of it.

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
