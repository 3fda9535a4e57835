/*
 * Registers the voting screens with their titles, components, header actions and conditions for
 * entering. The home screen is imported at once, the others when they are first opened. Screens
 * that depend on earlier input share one theme draft: their `allow` inspects it and returns either
 * true or the route to open instead. This enforces the order of creation, in which the kind
 * precedes the settings and both precede the questions.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { openPage, roleValue, screen } from '../../frame/page'
import { sameId } from '../../frame/text'
import Index from './Index.vue'
import { listTitle } from './lists'
import { lackOf, themeDraft } from './store'

/**
 * The role value for which the header action is shown.
 */
const creator = 1
/** Hides the header action from other users. The screens themselves are open to everybody. */
const forCreators = { isShowIconRight: () => sameId(roleValue(), creator) }
const answering = { gobackurl: 'index' }

// These screens write to the draft of a theme. Without one the screen opens where it begins.
const begin = { name: 'createvote', replace: true }
/**
 * A new draft has kind 0, which counts as not chosen, so the settings stay closed until a kind is
 * picked.
 */
const withKind = { allow: () => Boolean(themeDraft.waiting?.kind) || begin }
/**
 * Routes spread this first, so a property written after it wins: `adjust` shows the left icon
 * again but keeps the check.
 */
const questions = {
  isShowIconLeft: false,
  // A draft alone is not enough here. As long as `lackOf` reports something, such as a missing
  // cover, the user is sent to the start of creation.
  allow: () => (themeDraft.waiting && !lackOf(themeDraft.waiting)) || begin,
}
const stored = {
  // The draft must belong to the theme in the query. If it is absent or holds another theme,
  // `editvote` opens with the same query, so the id is not lost on the way.
  allow: ({ query }: RouteLocationNormalized) =>
    (themeDraft.waiting && themeDraft.waiting.id === query.id) || { name: 'editvote', query, replace: true },
}

openPage({
  name: 'voting',
  home: () => 'index',
  backHomeWhenFro: true,
  forget: ['IsStudent'],
  routes: [
    screen('index', '首页', Index, { rightTitle: '发起投票', redirect: 'createvote', ...forCreators }),
    screen(
      'votelist',
      ({ query }) => listTitle(query.status),
      () => import('./Votelist.vue'),
    ),
    screen('votedetails', '详情', () => import('./Votedetails.vue')),
    screen('resultdetails', '投票公布', () => import('./Resultdetails.vue')),

    // Creating a theme.
    screen('createvote', '创建投票', () => import('./Createvote.vue'), {
      gobackurl: 'index',
      rightTitle: '创建投票记录',
      redirect: 'faqiRecord',
      ...forCreators,
    }),
    screen('faqiRecord', '创建投票记录', () => import('./FaqiRecord.vue'), { gobackurl: 'createvote' }),
    screen('votesset', '投票设置', () => import('./Votesset.vue'), withKind),
    screen('addmultiplechoice', '创建题目', () => import('./Addmultiplechoice.vue'), questions),
    screen('adjust', '调整顺序', () => import('./Adjust.vue'), { ...questions, isShowIconLeft: true }),
    screen('addelection', '创建题目', () => import('./Addelection.vue'), questions),
    screen('addinfomessage', '创建题目', () => import('./Addinfomessage.vue'), questions),

    // Editing a theme that has not started.
    screen('editvote', '修改投票', () => import('./Editvote.vue')),
    screen('adjustedit', '调整顺序', () => import('./Adjustedit.vue'), stored),
    screen('editdetails', '修改题目', () => import('./Editdetails.vue')),
    screen('editelection', '修改题目', () => import('./Editelection.vue'), { ...stored, isShowIconLeft: false }),

    // Answering.
    screen('muitipleanswer', '答题', () => import('./Muitipleanswer.vue'), answering),
    screen('electionanswer', '答题', () => import('./Electionanswer.vue'), answering),
    screen('infomessageanswer', '答题', () => import('./Infomessageanswer.vue'), answering),

    // Results.
    screen('muitiplestatistics', '投票统计', () => import('./Muitiplestatistics.vue')),
    screen('electionstatistics', '投票统计', () => import('./Electionstatistics.vue')),
    screen('muitipleuservote', '投票用户', () => import('./Muitipleuservote.vue')),
    screen('electionuservote', '投票用户', () => import('./Electionuservote.vue')),
    screen('muitipleresult', '统计结果', () => import('./Muitipleresult.vue')),
    screen('statisticslist', '统计', () => import('./Statisticslist.vue')),
  ],
})
