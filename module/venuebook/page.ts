/*
 * Opens the venue booking page, where slots picked on `subscribe` are applied for on `applyfor`.
 * The two share the `picks` draft, and `applyfor` is guarded by it: without slots, or with a day
 * before today, the user is sent back to `subscribe`, keeping `frm` so the form that asked for the
 * venue is still known.
 */
import { startOfDay } from '../../frame/date'
import { openPage, screen } from '../../frame/page'
import { picks } from './store'
import Teacherindex from './Teacherindex.vue'

/**
 * Spread into the three booking screens, so each of them leads to `applyforRecord`.
 */
const records = { rightTitle: '预约记录', redirect: 'applyforRecord' }

openPage({
  name: 'venuebook',
  home: () => 'teacherindex',
  search: true,
  backHomeWhenFro: true,
  routes: [
    screen('teacherindex', '首页', Teacherindex, { top: 'banner', rightTitle: '场馆预约', redirect: 'subscribe' }),
    screen('teachermore', '更多', () => import('./Teachermore.vue')),
    screen('subscribe', '场馆预约', () => import('./Subscribe.vue'), { gobackurl: 'teacherindex', ...records }),
    screen('applyfor', '场馆申请', () => import('./Applyfor.vue'), {
      ...records,
      // Without picked slots, as after a new sign-in, there is nothing to apply for. Past days can't be booked.
      allow: ({ query: { frm } }) =>
        (picks.waiting?.slots.length && startOfDay(picks.waiting.date) >= startOfDay()) || {
          name: 'subscribe',
          query: frm ? { frm } : {},
          replace: true,
        },
    }),
    screen('addapplyfor', '场馆申请', () => import('./Addapplyfor.vue'), records),
    screen('applyforRecord', '预约记录', () => import('./ApplyforRecord.vue'), { gobackurl: 'teacherindex' }),
    screen('subscribeDetails', '预约详情', () => import('./SubscribeDetails.vue')),
    screen('message', '消息通知', () => import('./Message.vue')),
  ],
})
