/*
 * Opens the teacher's file with its index screen and two lists that lead back to it and load on
 * demand.
 */
import { openPage, screen } from '../../frame/page'
import Index from './Index.vue'

openPage({
  name: 'businessfile',
  home: () => 'index',
  routes: [
    screen('index', '首页', Index),
    screen('publicclasslist', '公开课', () => import('./Publicclasslist.vue'), { gobackurl: 'index' }),
    screen('courselist', '开发课程', () => import('./Courselist.vue'), { gobackurl: 'index' }),
  ],
})
