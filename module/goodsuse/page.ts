/*
 * Sets up the goods module's page: its two home screens, the footer and the table of routes. The
 * home screens are imported directly, while the others load on demand. `gobackurl` chains the
 * screens: `myorderdetail` leads to `myorder`, that to `order`, and that to `teacherindex`.
 * `myaddress` works out its target in a function, because it is reached both from `order` and
 * during an order confirmation.
 */
import { openPage, screen } from '../../frame/page'
import Adminindex from './Adminindex.vue'
import { Role } from './labels'
import RequesterTabs from './parts/RequesterTabs.vue'
import { isConfirming } from './store'
import Teacherindex from './Teacherindex.vue'

/**
 * The values are names of screens in the list below, so renaming a screen there means changing it
 * here too.
 */
const catalogue = { gobackurl: 'teacherindex' }
const orders = { gobackurl: 'myorder' }
const admin = { gobackurl: 'adminindex' }

openPage({
  name: 'goodsuse',
  // The whole role value is compared, so anything but "1", an empty role included, starts at
  // `teacherindex`.
  home: (role) => (role === Role.admin ? 'adminindex' : 'teacherindex'),
  homes: ['adminindex', 'teacherindex'],
  footer: RequesterTabs,
  openNotFound: true,
  routes: [
    screen('teacherindex', '首页', Teacherindex, { top: 'none' }),
    screen('goodsDetails', '物品详情', () => import('./GoodsDetails.vue'), { top: 'none' }),
    screen('shoppingCart', '领物车', () => import('./ShoppingCart.vue'), catalogue),
    screen('orderconfirmation', '订单详情', () => import('./Orderconfirmation.vue')),
    screen('myaddress', '收货地址', () => import('./Myaddress.vue'), {
      // An order that waits for its address is one step back.
      gobackurl: () => (isConfirming() ? undefined : 'order'),
      rightTitle: '添加',
      redirect: 'addaddress',
    }),
    screen('addaddress', '新增收货地址', () => import('./Addaddress.vue'), { rightTitle: '保存' }),

    screen('order', '订单', () => import('./Order.vue'), {
      ...catalogue,
      rightTitle: '收货地址',
      redirect: 'myaddress',
    }),
    screen('myorder', '我的订单', () => import('./Myorder.vue'), { gobackurl: 'order' }),
    screen('myorderdetail', '订单详情', () => import('./Myorderdetail.vue'), orders),
    screen('ordercomment', '订单评价', () => import('./Ordercomment.vue'), { ...orders, rightTitle: '发布' }),

    screen('adminindex', '物品领用', Adminindex, { rightTitle: '+ 新增', redirect: 'addgoods' }),
    screen('pending', '待处理', () => import('./Pending.vue'), admin),
    screen('orderlist', '已处理', () => import('./Orderlist.vue'), admin),
    screen('orderdetail', '订单详情', () => import('./Orderdetail.vue')),
    screen('goodlist', '全部物品', () => import('./Goodlist.vue'), admin),
    screen('lacksgoods', '紧缺物品', () => import('./Lacksgoods.vue'), admin),
    screen('addgoods', '添加物品', () => import('./Addgoods.vue'), admin),
  ],
})
