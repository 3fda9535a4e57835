import { createApp, defineComponent, h } from 'vue'
import { createRouter, createWebHashHistory, RouterView } from 'vue-router'
import { Cell } from 'vant'
import 'vant/es/cell/style/index'

// An empty page. `npm run speed` compares the other pages with it.
const home = defineComponent({ render: () => h('main', h(Cell, { title: '空白页' })) })
const router = createRouter({ history: createWebHashHistory(), routes: [{ path: '/', component: home }] })

createApp(RouterView).use(router).mount('#empty')
