/*
 * Runs votes, elections and surveys on one model: a theme with questions, and ballots whose marks
 * point to a question by `VoteQueLinkId` and to an option by id. An owner creates a theme and can
 * change its questions until it starts; then people in its groups submit ballots within the time
 * and their limit. Status, counts and voters aren't stored but worked out from the clock and
 * `state.ballots` at each call, so clearing the ballots resets the results. The three families of
 * handlers share `create` and `vote` and differ mainly in the forms they read.
 */
import { readDate } from '../../frame/date'
import type { CountedQuestion, ThemeRow, VotingService, WholeTheme } from '../../module/voting/service'
import { byId, type Handlers, newId, now, pageOf, passed, Refusal, rightNow, seeded, type Sent } from '../school/core'
import { classLedBy, grades, people, personById, type Person, type Roles } from '../school/people'
import { seedBallots, seedThemes, type Ballot, type Question, type Theme } from './seed'

export const roles: Roles = { staff: '2', pupil: '2', admin: '1' }

/**
 * A theme stores these ids in `groups`, and `has` decides membership anew at each call. The grades
 * follow from id 4 in the order of `grades`, so another order would point stored themes at other
 * grades.
 */
const groups = [
  { Id: '1', GroupName: '全体教职工', has: ({ IsStudent }: Person) => !IsStudent },
  { Id: '2', GroupName: '班主任', has: (who: Person) => Boolean(classLedBy(who)) },
  { Id: '3', GroupName: '全体学生及家长', has: ({ IsStudent }: Person) => IsStudent },
  ...grades.map(({ GradeName }, i) => ({
    Id: String(4 + i),
    GroupName: `${GradeName}学生及家长`,
    // Relies on a pupil's `DepartName` starting with the name of the grade.
    has: ({ IsStudent, DepartName }: Person) => IsStudent && DepartName.startsWith(GradeName),
  })),
]
/**
 * `Code` is the key in a theme's `settings`. Codes 001 to 004 count as on with any non-empty
 * value, while 007 and 008 are read by their value.
 */
const settings = [
  { Id: '31', Code: '001', DescText: '公开票数', ControlType: 5, ValueType: 1, No: 1 },
  { Id: '32', Code: '002', DescText: '公开得票比例', ControlType: 5, ValueType: 1, No: 2 },
  { Id: '33', Code: '003', DescText: '公开投票人', ControlType: 5, ValueType: 1, No: 3 },
  { Id: '34', Code: '004', DescText: '结束后投票人可查看详情', ControlType: 5, ValueType: 1, No: 4 },
  { Id: '37', Code: '007', DescText: '计票方式', ControlType: 2, ValueType: 2, No: 5 },
  { Id: '38', Code: '008', DescText: '每人投票数', ControlType: 1, ValueType: 2, No: 6 },
]

/**
 * One matching group is enough. Being the owner gives no right to vote.
 */
const mayVote = (theme: Theme, who: Person) => groups.some(({ Id, has }) => theme.groups.includes(Id) && has(who))
const votersOf = (theme: Theme) => people().filter((who) => mayVote(theme, who))

const state = seeded(() => {
  const themes = seedThemes()
  return { themes, ballots: seedBallots(themes, votersOf) }
})

const themeOf = (id: string) => byId(state.themes, id, '该投票不存在')
function ownTheme(id: string, who: Person) {
  const theme = themeOf(id)
  if (theme.owner !== who.UserId) throw new Refusal('只有发起人可以操作')
  return theme
}
/**
 * Stored ballots refer to the ids of questions and options, so edits to those go through here and
 * stop once votes can come in.
 */
function unbegun(id: string, who: Person) {
  const theme = ownTheme(id, who)
  if (statusOf(theme) !== 3) throw new Refusal('投票已开始，不能修改')
  return theme
}
/**
 * A question's id arrives without its theme, so all themes are searched. The second `find` can't
 * fail, because the theme was picked with the same match.
 */
function questionOf(match: (question: Question) => boolean) {
  const theme = state.themes.find(({ questions }) => questions.some(match))
  if (!theme) throw new Refusal('该题目不存在')
  return { theme, question: theme.questions.find(match)! }
}

/**
 * 3 is not begun, 1 running, 2 ended. The exact start and end moments both count as running.
 */
function statusOf({ StartTime, EndTime }: Theme) {
  if (now() < readDate(StartTime)!) return 3
  return now() > readDate(EndTime)! ? 2 : 1
}
const ballotsOf = (theme: Theme) => state.ballots.filter((ballot) => ballot.theme === theme.Id)
/**
 * Counts people, not ballots: someone who votes on three days is one voter.
 */
const votersSoFar = (theme: Theme) => new Set(ballotsOf(theme).map(({ who }) => who)).size

const isDaily = ({ settings: set }: Theme) => set['007'] === '2'
/**
 * Without the setting, one ballot is allowed.
 */
const limitOf = ({ settings: set }: Theme) => Number(set['008'] ?? 1)
const today = () => rightNow().slice(0, 10)
/**
 * True only when the limit is used up, not after a first vote. With a limit of 2 and daily
 * counting, two ballots today give true, and tomorrow the count begins at 0 again. Without daily
 * counting, older ballots go on counting.
 */
function hasVoted(theme: Theme, who: Person) {
  const own = ballotsOf(theme).filter(
    (ballot) => ballot.who === who.UserId && (!isDaily(theme) || ballot.day === today()),
  )
  return own.length >= limitOf(theme)
}

const rowOf = (theme: Theme): ThemeRow => ({
  Id: theme.Id,
  VotingImg: theme.VotingImg,
  ThemeName: theme.ThemeName,
  VotingCount: votersSoFar(theme),
  Status: statusOf(theme),
})
/**
 * Owners also see themes they can't vote in. Filtering comes before paging, so a page is filled
 * with matching rows; without `top` it has a size of 10.
 */
function rowsFor(who: Person, { pageIndex, top }: { pageIndex: string; top?: string }, of: (theme: Theme) => boolean) {
  const rows = state.themes.filter((theme) => (mayVote(theme, who) || theme.owner === who.UserId) && of(theme))
  return pageOf(rows, pageIndex, Number(top ?? 10)).map(rowOf)
}

/** The ballots with an answer to a question, or with one certain option. An own answer counts as the option "". */
const choosersOf = (theme: Theme, link: string, chosen?: string) =>
  ballotsOf(theme).filter(({ marks }) =>
    marks.some((mark) => mark.link === link && (chosen === undefined || mark.chosen === chosen)),
  )
const voter = ({ who }: Ballot) => {
  const { HeadImg, UserName } = personById(who)
  return { HeadImg, UserName }
}
/**
 * `IsAnonymous` is the reverse of its setting, so a theme without 003 is anonymous.
 */
const shownOf = ({ settings: set }: Theme) => ({
  IsShowNum: Boolean(set['001']),
  IsShowPercent: Boolean(set['002']),
  IsAnonymous: !set['003'],
})

const ruleOf = ({ ChooseFlag, ChooseMin, ChooseMax }: Question) => ({ ChooseFlag, ChooseMin, ChooseMax })
const questionRow = (theme: Theme, question: Question, who: Person): CountedQuestion => {
  const { Id, VoteQueLinkId, Title, own, picture, options } = question
  // The ballots that answer this question at all, sent as `VotingCount` with every option. Two
  // ballots, one marking A and B, the other only A, give 2 here, 2 for A and 1 for B, so the
  // options can add up to more than this number.
  const all = choosersOf(theme, VoteQueLinkId).length
  return {
    Id,
    VoteQueLinkId,
    Title,
    No: theme.questions.indexOf(question) + 1,
    ...ruleOf(question),
    ...shownOf(theme),
    IsSelfDefined: own,
    IsMyCreateVote: theme.owner === who.UserId,
    ImgList: picture ? [{ Id: `${Id}1`, FilePath: picture }] : [],
    OptionList: options.map((option, i) => {
      const choosers = choosersOf(theme, VoteQueLinkId, option.Id)
      return { ...option, No: i + 1, HasVoteCount: choosers.length, VotingCount: all, UserList: choosers.map(voter) }
    }),
    RulesList: question.ChooseFlag === 4 ? [{ RulesType: 1, RulesValue: question.required ? 'True' : 'False' }] : [],
  }
}
function questionPage(
  { themeId, pageIndex, pageSize }: { themeId: string; pageIndex: string; pageSize: string },
  who: Person,
) {
  const theme = themeOf(themeId)
  const rows = pageOf(theme.questions, pageIndex, Number(pageSize))
  // `Count` covers the whole theme, not just the page, so the caller can tell whether more
  // questions follow.
  return passed(
    rows.map((question) => questionRow(theme, question, who)),
    { Count: theme.questions.length },
  )
}

const numbersOf = (sent: { ChooseFlag: string; ChooseMin: string; ChooseMax: string }) => ({
  ChooseFlag: Number(sent.ChooseFlag),
  ChooseMin: Number(sent.ChooseMin),
  ChooseMax: Number(sent.ChooseMax),
})
/** A form doesn't contain empty lists. */
const listed = <T>(list: T[] | undefined) => list ?? []

/**
 * Refuses wrong times before it returns anything, so callers that pass the result straight on
 * leave the state unchanged in that case. Id, owner and publication aren't in the result, so an
 * edit keeps them.
 */
function themeFields({ VotingThemeInfo: sent, ...more }: Sent<WholeTheme>) {
  if (readDate(sent.EndTime)! <= readDate(sent.StartTime)!) throw new Refusal('结束时间要晚于开始时间')
  return {
    ThemeName: sent.ThemeName,
    VotingType: Number(sent.VotingType),
    VotingImg: sent.VotingImgUrl,
    StartTime: sent.StartTime,
    EndTime: sent.EndTime,
    Remark: sent.Remark,
    ...numbersOf(sent),
    settings: Object.fromEntries(listed(more.ConfigList).map(({ Code, ConfigValue }) => [Code, ConfigValue])),
    groups: listed(more.VoteGroupLinkList).map(({ GroupId }) => GroupId),
  }
}
/**
 * A function and not a constant, because each question needs ids and an options array of its own.
 * Election candidates are made from it too and keep the empty options.
 */
const blankQuestion = () => ({
  Id: newId(),
  VoteQueLinkId: newId(),
  ChooseFlag: 1,
  ChooseMin: 0,
  ChooseMax: 0,
  picture: '',
  options: [],
  own: false,
  required: false,
})
type SentQuestions = Sent<VotingService['MultipleChoice/AddChoQuestionTheme']['form']['AddQuestionMainList']>
/**
 * The blank comes first, so that the sent fields replace its defaults. Yes-or-no values arrive as
 * text and are compared with "true".
 */
const newQuestions = (sent: SentQuestions) =>
  listed(sent).map((question) => ({
    ...blankQuestion(),
    Title: question.Title,
    ...numbersOf(question),
    picture: question.ImageUrl,
    options: listed(question.OptionList).map(({ OptionName }) => ({ Id: newId(), OptionName })),
    own: question.IsSelfDefined === 'true',
    required: listed(question.RulesLinkList)[0]?.RulesValue === 'true',
  }))

/**
 * The new theme goes to the front of the list and isn't among the results until its owner calls
 * `UpdateDisplayResult`.
 */
function create(sent: Sent<WholeTheme>, who: Person, questions: Question[]) {
  if (who.roles.voting !== '1') throw new Refusal('您没有发起投票的权限')
  state.themes.unshift({ Id: newId(), owner: who.UserId, ...themeFields(sent), questions, published: false })
}

/**
 * All marks of one submission form a single ballot, so a form with five questions uses up one vote
 * of the limit. The checks come before the push, so a refused vote leaves no trace.
 */
function vote(id: string, who: Person, marks: Ballot['marks']) {
  const theme = themeOf(id)
  if (statusOf(theme) !== 1) throw new Refusal('不在投票时间内')
  if (!mayVote(theme, who)) throw new Refusal('您不在投票对象范围内')
  if (hasVoted(theme, who)) throw new Refusal('您的投票次数已用完')
  state.ballots.push({ theme: id, who: who.UserId, day: today(), marks })
}
type SentAnswers = VotingService['MultipleChoice/AddMultipleChoice']['form']
/**
 * A mark with an empty `chosen` is an own answer; `GetUserVoteById` later lists the `text` of just
 * those marks.
 */
const answer = ({ ThemeId, MultipleChoiceList }: Sent<SentAnswers>, who: Person) =>
  vote(
    ThemeId,
    who,
    MultipleChoiceList.map(({ VoteQueLinkId, BusinessId, SelfDefinedContent }) => ({
      link: VoteQueLinkId,
      chosen: BusinessId,
      text: SelfDefinedContent,
    })),
  )

const candidateRow = ({ Id, Title, picture }: Question, i: number) => ({ Id, No: i + 1, Title, ImgPath: picture })

export const service: Handlers<VotingService> = {
  'VotingCommon/GetVotingList': (sent, who) => rowsFor(who, sent, (theme) => statusOf(theme) === Number(sent.status)),
  'VotingCommon/GetMyVotingList': (sent, who) => rowsFor(who, sent, (theme) => mayVote(theme, who)),
  'VotingCommon/GetVoteResultList': (sent, who) => rowsFor(who, sent, ({ published }) => published),
  'VotingCommon/GetFaQiDataList': ({ pageIndex }, who) =>
    pageOf(
      state.themes.filter(({ owner }) => owner === who.UserId),
      pageIndex,
    ).map((theme) => ({
      Id: theme.Id,
      ThemeName: theme.ThemeName,
      VotingType: theme.VotingType,
      StartTime: theme.StartTime,
      EndTime: theme.EndTime,
      Remark: theme.Remark,
      Status: statusOf(theme),
      VoteGroupStr: groups
        .filter(({ Id }) => theme.groups.includes(Id))
        .map(({ GroupName }) => GroupName)
        .join('、'),
    })),
  'VotingCommon/GetVotingThemeInfo': ({ Id }, who) => {
    const theme = themeOf(Id)
    // Can have a fraction: from 08:00 to 20:00 two days later is 2.5, which `TotalDay` rounds up
    // to 3 when votes are counted daily.
    const days = (Number(readDate(theme.EndTime)) - Number(readDate(theme.StartTime))) / 86400000
    // Splits off what isn't sent as it is stored. A field added to `Theme` goes out with `fields`
    // unless it is split off here too.
    const { settings: set, groups: _, questions, owner, published, ...fields } = theme
    return {
      ...fields,
      ...rowOf(theme),
      QuestionCount: questions.length,
      IsMyCreateVote: owner === who.UserId,
      IsMyJoinVote: mayVote(theme, who),
      IsDisplayResult: published,
      IsShangXian: hasVoted(theme, who),
      IsVoteResult: Boolean(set['004']),
      VoteNum: limitOf(theme),
      TotalDay: isDaily(theme) ? Math.ceil(days) : 1,
      VotingUserCount: votersOf(theme).length,
    }
  },
  'VotingCommon/UpdateDisplayResult': ({ ThemeId }, who) => void (ownTheme(ThemeId, who).published = true),
  'VotingCommon/ClearUserVote': ({ ThemeId }, who) => {
    // Called only for its refusal, which stops everybody but the owner.
    ownTheme(ThemeId, who)
    // While the theme is running, people can then vote again, since `hasVoted` counts these
    // ballots.
    state.ballots = state.ballots.filter(({ theme }) => theme !== ThemeId)
  },
  'VotingCommon/GetVotingSettingList': () => settings,
  'VotingCommon/GetVotingGroupList': () => groups.map(({ Id, GroupName }) => ({ Id, GroupName })),
  'VotingCommon/GetVotingConfigDetail': ({ themId }) => {
    const theme = themeOf(themId)
    // Settings without a value are left out, and `Code` goes out under the name `DictionaryCode`.
    return {
      VotingConfigList: settings.flatMap(({ Code, ...item }) =>
        theme.settings[Code] ? [{ ...item, DictionaryCode: Code, ConfigValue: theme.settings[Code] }] : [],
      ),
      VotingGroupList: theme.groups.map((Id) => ({ Id })),
    }
  },
  'VotingCommon/GetOptionsList': () => [
    { Flag: 1, FlagName: '单选' },
    { Flag: 2, FlagName: '多选不限' },
    { Flag: 3, FlagName: '多选' },
  ],
  'VotingCommon/UpLoadImage': ({ ImageUrl }) => ImageUrl,
  'VotingCommon/GetUserVoteById': ({ voteLinkId }) =>
    state.ballots.flatMap(({ marks }) =>
      marks
        .filter(({ link, chosen }) => link === voteLinkId && !chosen)
        .map(({ text }) => ({ SelfDefinedContent: text })),
    ),

  'MultipleChoice/AddChoQuestionTheme': (sent, who) => create(sent, who, newQuestions(sent.AddQuestionMainList)),
  'MultipleChoice/GetChoQuestionList': questionPage,
  'MultipleChoice/GetChoQuestionMainById': ({ questionMainId }, who) => {
    const { theme, question } = questionOf(({ Id }) => Id === questionMainId)
    return questionRow(theme, question, who)
  },
  'MultipleChoice/EditChoQuestionMainById': (sent, who) => {
    const { theme, question } = questionOf(({ Id }) => Id === sent.Id)
    // `questionOf` finds questions of any owner, so the right to edit has to be checked here,
    // before the first change.
    unbegun(theme.Id, who)
    const changed = listed(sent.OptionList)
    const removed = listed(sent.DelOptionList).map(({ Id }) => Id)
    // Untouched options get their present place as `No`, so that they can be sorted together with
    // changed and added ones. If A, B and C get a new option with `No` 2, the result is A, B, new,
    // C, because the sort is stable and added options come last before it. Kept options retain
    // their ids.
    const options = question.options
      .map(({ Id, OptionName }, i) => changed.find((one) => one.Id === Id) ?? { Id, OptionName, No: String(i + 1) })
      .filter(({ Id }) => !removed.includes(Id))
      .concat(listed(sent.AddOptionList).map((option) => ({ ...option, Id: newId() })))
      .sort((a, b) => Number(a.No) - Number(b.No))
    // Changes the object in place, because the theme's list holds it. `No` is dropped, as places
    // are counted from the array order when shown.
    Object.assign(question, {
      Title: sent.Title,
      ...numbersOf(sent),
      picture: sent.ImgList[0]?.FilePath ?? '',
      options: options.map(({ Id, OptionName }) => ({ Id, OptionName })),
    })
  },
  'MultipleChoice/DelChoQuestionMain': ({ Id }, who) => {
    const { theme, question } = questionOf((one) => one.Id === Id)
    unbegun(theme.Id, who)
    theme.questions.splice(theme.questions.indexOf(question), 1)
  },
  'MultipleChoice/EditChoQuestionMainNo': (sent, who) => {
    const theme = unbegun(sent.VotingThemeInfo.Id ?? '', who)
    const sentQuestions = listed(sent.ChoQuestionMainList)
    // One id from another theme refuses the whole edit, before the theme or the order is touched.
    if (sentQuestions.some(({ Id }) => !theme.questions.some((one) => one.Id === Id))) throw new Refusal('该题目不存在')
    const place = (Id: string) => Number(sentQuestions.find((one) => one.Id === Id)?.No)
    Object.assign(theme, themeFields(sent))
    theme.questions.sort((a, b) => place(a.Id) - place(b.Id))
  },
  'MultipleChoice/AddMultipleChoice': answer,
  'MultipleChoice/GetChoQuestionResult': (sent, who) =>
    pageOf(themeOf(sent.themeId).questions, sent.pageIndex, Number(sent.pageSize)).map((question) =>
      questionRow(themeOf(sent.themeId), question, who),
    ),
  'MultipleChoice/GetSubjectVoterList': ({ voteQueLinkId, businessId }) => {
    const { theme } = questionOf(({ VoteQueLinkId }) => VoteQueLinkId === voteQueLinkId)
    return choosersOf(theme, voteQueLinkId, businessId).map(voter)
  },

  'Election/AddEleQuestionTheme': (sent, who) =>
    create(
      sent,
      who,
      listed(sent.AddQuestionList).map(({ Title, ImgPath = '' }) => ({ ...blankQuestion(), Title, picture: ImgPath })),
    ),
  'Election/EditEleQuestionTheme': (sent, who) => {
    const theme = unbegun(sent.VotingThemeInfo.Id ?? '', who)
    // Known candidates keep their ids and link, an unknown id starts from a blank. The sent list
    // replaces the old one, so its order counts, and a candidate missing from it is removed.
    const questions = listed(sent.AddQuestionList).map(({ Id, Title, ImgPath }) => ({
      ...(theme.questions.find((one) => one.Id === Id) ?? blankQuestion()),
      Title,
      picture: ImgPath,
    }))
    Object.assign(theme, themeFields(sent), { questions })
  },
  'Election/GetElectionAllList': ({ themeId }) => themeOf(themeId).questions.map(candidateRow),
  'Election/GetElectionList': ({ themeId, pageIndex }) => {
    const theme = themeOf(themeId)
    // Numbered before paging, so the numbers go on across pages. `VotingCount` is the number of
    // people who have voted in the theme, whereas in `questionRow` it is the ballots for the one
    // question.
    const rows = theme.questions.map((question, i) => {
      // No option is passed, since any mark on a candidate's link is a vote for them.
      const choosers = choosersOf(theme, question.VoteQueLinkId)
      return {
        ...candidateRow(question, i),
        ...shownOf(theme),
        VoteQueLinkId: question.VoteQueLinkId,
        HasVoteCount: choosers.length,
        VotingCount: votersSoFar(theme),
        UserList: choosers.map(voter),
      }
    })
    return pageOf(rows, pageIndex)
  },
  'Election/AddUserVote': ({ ThemeId, UserList }, who) =>
    vote(
      ThemeId,
      who,
      UserList.map(({ VoteQueLinkId, BusinessId }) => ({ link: VoteQueLinkId, chosen: BusinessId, text: '' })),
    ),
  'Election/GetElectionUserList': ({ voteQueLinkId }) => {
    // The call names only the link, so the theme whose ballots are searched has to be found
    // through the question.
    const { theme } = questionOf(({ VoteQueLinkId }) => VoteQueLinkId === voteQueLinkId)
    return choosersOf(theme, voteQueLinkId).map(voter)
  },

  'InfoMessage/AddInfoMessageTheme': (sent, who) => create(sent, who, newQuestions(sent.AddQuestionMainList)),
  'InfoMessage/GetInfoMessageQuestionList': questionPage,
  'InfoMessage/AddInfoMessageChoice': answer,
}
