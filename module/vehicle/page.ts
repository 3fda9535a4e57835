/*
 * Opens the vehicle page for staff, administrators and drivers with one shared table of screens.
 * The role picks the start screen, and the two possible start screens are imported with the page
 * while the others load on demand.
 */
import { openPage, screen } from '../../frame/page'
import Cindex from './Cindex.vue'
import { Role } from './labels'
import AdminTabs from './parts/AdminTabs.vue'
import Scheduletasks from './Scheduletasks.vue'

/**
 * Shared by `approval` and `vehiclecase`, which therefore show no icon on the left.
 */
const tab = { isShowIconLeft: false }

openPage({
  name: 'vehicle',
  // Compares the whole role text, so a user who holds further roles besides driver starts on
  // `cindex`.
  home: (role) => (role === Role.driver ? 'scheduletasks' : 'cindex'),
  footer: AdminTabs,
  routes: [
    screen('cindex', '首页', Cindex, { rightTitle: '消息', redirect: 'msgcenter' }),
    screen('msgcenter', '消息中心', () => import('./Msgcenter.vue'), { gobackurl: 'cindex' }),
    screen('carbooking', '用车预约', () => import('./Carbooking.vue')),
    screen('personselect', '人员选择', () => import('./Personselect.vue')),
    screen('reserverecord', '预约记录', () => import('./Reserverecord.vue'), { gobackurl: 'cindex' }),
    screen('approval', '审批', () => import('./Approval.vue'), tab),
    screen('vehiclecase', '用车情况', () => import('./Vehiclecase.vue'), tab),
    screen('scheduletasks', '行程任务', Scheduletasks),
  ],
})
