import { createApp, defineComponent, h } from 'vue'
import { createRouter, createWebHashHistory, RouterView } from 'vue-router'
import { Cell } from 'vant'
import 'vant/es/cell/style/index'

// The least that a page of this client can be: what `npm run speed` holds the others against.
const home = defineComponent({ render: () => h('main', h(Cell, { title: '空白页' })) })
const router = createRouter({ history: createWebHashHistory(), routes: [{ path: '/', component: home }] })

createApp(RouterView).use(router).mount('#empty')
