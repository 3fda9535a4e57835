/*
 * Answers the lunch module's requests, each under its own name, from the store and the duty rules
 * in care. Applications, leave and substitutions are added as waiting records, listed page by page
 * for whoever decides, and then moved on by one shared decision step. Checks, notes and
 * evaluations are tied to a class and a day, and for checks and notes the class comes from the
 * sender's duty, not from the request. Records are changed in place, so the next request sees the
 * result. Anything not allowed ends in a Refusal.
 */
import { addDays } from '../../frame/date'
import type { LunchService } from '../../module/lunch/service'
import { inObject, newId, now, pageOf, Refusal, rightNow, unescaped, type Handlers } from '../school/core'
import { readLooseList } from '../school/looseList'
import type { ToDos } from '../school/pages'
import { classes, personById, pupils, type Person, type Roles } from '../school/people'
import * as lunch from './care'
import { care, dayText, today } from './care'

// This service has two pages: one for teachers, one for pupils and their parents.
export const pages = ['teacher', 'student']

/**
 * A person may hold several codes, joined by commas. The search for deputies looks for 002 or 004
 * in this text.
 */
export const roles: Roles = { staff: '002', pupil: '001', admin: '003', leader: '003', section: '002,004', head: '004' }

// prettier-ignore
export const todos: ToDos = {
  head: [
    [0, 'approvalWTApply', '沈雨彤等三名学生的午餐申请等待您审批'],
    [0, 'coupleBack', '值班教师唐嘉怡给您留言'],
  ],
}

// prettier-ignore
const menu = {
  MonDay: ['番茄牛腩', '清炒西兰花', '紫菜蛋花汤', '杂粮饭', '苹果'],
  TuesDay: ['香菇滑鸡', '蒜蓉油麦菜', '冬瓜排骨汤', '米饭', '香蕉'],
  WednesDay: ['清蒸鲈鱼（三至六年级为去骨鱼柳）', '家常豆腐', '玉米胡萝卜汤', '米饭', '橙子'],
  ThursDay: ['土豆烧肉', '手撕包菜', '番茄豆腐汤', '南瓜饭', '酸奶'],
  FriDay: ['肉酱意面', '凉拌黄瓜', '奶油蘑菇汤', '哈密瓜'],
}

/**
 * Levels count from 0, so 0 is A and 3 is D.
 */
const letters = 'ABCD'
const span = ({ from, to }: { from: string; to: string }) => ({
  StartDate: `${from}T00:00:00`,
  EndDate: `${to}T00:00:00`,
})

/**
 * The opposite of span, for dates that come in. They are kept as sent and compared as text, so the
 * sender must use y-m-d. Start and end may be the same day.
 */
function spanOf({ StartDate, EndDate }: { StartDate: string; EndDate: string }) {
  if (EndDate < StartDate) throw new Refusal('结束时间不能早于开始时间')
  return { from: StartDate, to: EndDate }
}

/**
 * Returns the person, so that the test can stand inside the record being built and refuse before
 * anything is stored.
 */
function pupil(who: Person) {
  if (!who.IsStudent) throw new Refusal('只有学生可以申请')
  return who
}

/** Applies a decision to pending records. */
function decide<T extends { Id: string; state: number }>(
  rows: T[],
  waiting: number,
  { CheckStr, Type }: { CheckStr: string; Type: string },
  states: [refused: number, agreed: number],
  more: (row: T, reason: string) => void = () => {},
) {
  // Looks up all records before changing one. If a single record is gone or no longer waiting, the
  // whole batch is refused and nothing has changed.
  const decisions = readLooseList<'Id' | 'ReMark'>(CheckStr).map(({ Id, ReMark }) => {
    const row = rows.find((one) => one.Id === Id && one.state === waiting)
    if (!row) throw new Refusal('有记录已被审批，请刷新后重试')
    return { row, ReMark }
  })
  for (const { row, ReMark } of decisions) {
    // Type is an index into states: "0" takes the refused state, "1" the agreed one. For
    // applications, [5, 2] makes "1" lead to payment; for leave and substitutions, [2, 0] makes it
    // lead to 0.
    row.state = states[Number(Type)]!
    more(row, ReMark)
  }
}

const leaveRow = (one: lunch.Leave) => ({
  ...span(one),
  Id: one.Id,
  StudentName: one.pupil.UserName,
  ReMark: one.reason,
  AttendStatusType: one.state,
})
/**
 * Holds leave in every state. The callers separate what still waits from what has been decided.
 */
const leavesOf = (who: Person) => care.leaves.filter((one) => one.pupil.Depart === lunch.ledBy(who))

/**
 * The fields that messages and incidents share. The text itself is added by messageRow or
 * incidentRow, as each list expects it under a different name.
 */
const noteRow = ({ Id, author, ClassId, answer }: lunch.Note) => ({
  Id,
  DutyTeacher: author.UserName,
  DutyTeacherId: author.UserId,
  MiddayClassId: ClassId,
  IsReply: answer ? 1 : 0,
  ReplyReMark: answer,
})
const messageRow = (one: lunch.Note) => ({ ...noteRow(one), ContactReMark: one.text, HeadMaster: one.answeredBy })
const incidentRow = (one: lunch.Note) => ({ ...noteRow(one), ReMark: one.text, ImageList: one.pictures })

function write(notes: lunch.Note[], author: Person, text: string, picture = '') {
  // Only someone on duty today can write, deputies included. dutyOf refuses the others before the
  // note is added.
  const ClassId = lunch.dutyOf(author, today())
  // A form without a picture may send the word "null", which must not be kept as a file name.
  const pictures = picture && picture !== 'null' ? [picture] : []
  // New notes go to the front, so they appear on the first page.
  notes.unshift({ Id: newId(), author, ClassId, text: unescaped(text), pictures, answer: '', answeredBy: '' })
}
function reply(notes: lunch.Note[], id: string, text: string, who: Person) {
  const note = notes.find((one) => one.Id === id)
  // A note can be answered once. An unknown id gets the same refusal.
  if (!note || note.answer) throw new Refusal('该记录已回复')
  Object.assign(note, { answer: text, answeredBy: who.UserName })
}

/**
 * The state goes out under two names, both with the same number.
 */
const substitutionRow = (one: lunch.Substitution) => ({
  ...span(one),
  Id: one.Id,
  ApplyUserName: one.applicant.UserName,
  UserName: one.deputy.UserName,
  ReMark: one.reason,
  StatusType: one.state,
  StatusTypeID: one.state,
})
function substitute(
  applicant: Person,
  sent: { StartDate: string; EndDate: string; SubUserID: string },
  reason: string,
  arranged: boolean,
) {
  // An arranged substitution is agreed from the start, so onDuty can use it at once. One that a
  // teacher asks for waits in state 1. spanOf comes first and throws on reversed dates before the
  // list changes.
  care.substitutions.unshift({
    ...spanOf(sent),
    Id: newId(),
    applicant,
    deputy: personById(sent.SubUserID),
    state: arranged ? 0 : 1,
    reason,
    arranged,
  })
}

/**
 * Form values arrive as text. The levels must become numbers because they later serve as indexes
 * into the letters.
 */
const levelsOf = (one: {
  CEvaluateLevel: string
  TEvaluateLevel: string
  ClassReMark: string
  TeacherReMark: string
}) => ({
  CEvaluateLevel: Number(one.CEvaluateLevel),
  TEvaluateLevel: Number(one.TEvaluateLevel),
  ClassReMark: unescaped(one.ClassReMark),
  TeacherReMark: unescaped(one.TeacherReMark),
})

export const service: Handlers<LunchService> = {
  'Home/LocalTerm': () => span(lunch.termSpan()),
  'Home/CookBookDetail': () => menu,
  'Home/DayClassEvaluationDetail': () =>
    inObject(
      lunch
        .gradesOf(({ ClassId, ClassName }) => {
          // Compared with undefined further down, because level 0 is a real result, the letter A.
          const level = lunch.evaluationOf(ClassId, today())?.CEvaluateLevel
          return { ClassName, Result: level === undefined ? '暂无评价' : letters[level]! }
        })
        .map(({ GradeName, rows }) => ({ GradeName, ClassList: rows })),
    ),

  'Apply/SaveWuTuoApply': (sent, who) => {
    const wanted = spanOf(sent)
    // Refused applications don't stand in the way of a new one. The test below counts shared end
    // days as overlap: if one runs from the 1st to the 10th, another from the 10th to the 20th is
    // turned down.
    const running = care.applications.filter((one) => one.pupil === pupil(who) && one.state !== 5)
    if (running.some(({ from, to }) => from <= wanted.to && wanted.from <= to))
      throw new Refusal('您在该时间段内已申请午托，请勿重复提交')
    care.applications.unshift({ ...wanted, Id: newId(), pupil: who, state: 0, reason: '' })
  },
  'Apply/MiddayApplyList': ({ pageIndex }, who) =>
    pageOf(
      care.applications.filter((one) => one.pupil === who),
      pageIndex,
    ).map((one) => ({
      ...span(one),
      Id: one.Id,
      Student: { UserName: who.UserName },
      MiddayType: one.state,
      ReMark: one.reason,
    })),
  'MiddayManager/GetPayInfo': ({ ApplyId }, who) => {
    // The pupil is part of the search, so an application of someone else is treated as not found.
    const found = care.applications.find((one) => one.Id === ApplyId && one.pupil === who)
    if (!found) throw new Refusal('申请记录不存在')
    const meals = lunch.mealsIn(found)
    // The sum follows from the weekdays in the span: 20 meals at 18 each make 360. The time to pay
    // runs for seven days from the moment of asking.
    return {
      WuToJYValue: `午托费含午餐和午间看护，每天18元，共${meals}天。请使用学校收款码缴费，并保留缴费凭证。`,
      PayMoney: meals * 18,
      PayLaterDate: dayText(addDays(now(), 7)),
    }
  },
  'Apply/Image': ({ applyId, file }, who) => {
    // Only an application waiting for payment can move on. The picture has to be there, but it
    // isn't stored.
    const found = care.applications.find((one) => one.Id === applyId && one.pupil === who && one.state === 2)
    if (!found || !file) throw new Refusal('该申请无需缴费')
    // From state 3 on, expected counts the pupil for lunch.
    found.state = 3
  },
  'MiddayManager/MiddayApplyList': ({ pageIndex }, who) =>
    pageOf(
      care.applications.filter((one) => one.state === 0 && one.pupil.Depart === lunch.ledBy(who)),
      pageIndex,
    ).map((one) => ({ ...span(one), Id: one.Id, StudentName: one.pupil.UserName })),
  'MiddayManager/MiddayApplyCheck': (sent) =>
    decide(care.applications, 0, sent, [5, 2], (one, reason) => (one.reason = reason)),
  'MiddayManager/GetMiddayApplyInfoList': (_, who) => {
    // Counts applications that are neither refused nor over, including those still waiting for
    // approval or payment.
    const applied = care.applications.filter(({ state, to }) => state !== 5 && to >= today()).map((one) => one.pupil)
    return inObject(
      pupils(lunch.ledBy(who)).map((one) => ({
        StudentName: one.UserName,
        ApplyStatus: applied.includes(one) ? 1 : 0,
      })),
    )
  },

  'Attend/SaveWuTuoAttend': (sent, who) => {
    care.leaves.unshift({ ...spanOf(sent), Id: newId(), pupil: pupil(who), state: 1, reason: sent.ReMark })
  },
  'Attend/AttendRecordList': ({ pageIndex }, who) =>
    pageOf(
      care.leaves.filter((one) => one.pupil === who),
      pageIndex,
    ).map((one) => ({ ...span(one), Student: { UserName: who.UserName }, AttendStatusType: one.state })),
  'MiddayManager/AttendStudentApplyList': ({ pageIndex }, who) =>
    pageOf(
      leavesOf(who).filter((one) => one.state === 1),
      pageIndex,
    ).map(leaveRow),
  'MiddayManager/AttendStudentCheck': (sent) => decide(care.leaves, 1, sent, [2, 0]),
  'MiddayManager/HeadAttendStudentApplyList': ({ pageIndex }, who) =>
    pageOf(
      leavesOf(who).filter((one) => one.state !== 1),
      pageIndex,
    ).map(leaveRow),

  'MiddayManager/AttendUserList': ({ CheckDate }, who) => {
    const day = dayText(CheckDate)
    // Today is allowed, later days are not. The comparison works on text, as both sides come from
    // dayText.
    if (day > today()) throw new Refusal('当天的午餐值班还没有开始')
    return inObject(
      lunch.expected(lunch.dutyOf(who, day), day).map(({ UserId, UserName }) => ({ Id: UserId, UserName })),
    )
  },
  'MiddayManager/MiddayClassCheck': ({ EvaluateLevel, ReMark, AttendStudentStr, DateTime }, who) => {
    const day = dayText(DateTime)
    const pupilsThere = readLooseList<'userId' | 'isAttend'>(AttendStudentStr)
    // Stops an empty list from being stored as a check in which nobody is absent.
    if (!pupilsThere.length) throw new Refusal('考勤学生不能为空')
    const ClassId = lunch.dutyOf(who, day)
    // Finds made-up checks as well, so past days of the term are already taken for classes with a
    // duty teacher.
    if (lunch.checkOf(ClassId, day)) throw new Refusal('该班级当天的出勤检查已提交')
    // Only the text "false" marks a pupil as absent. The time is cut to 16 characters, which
    // leaves the date, hours and minutes.
    lunch.writeCheck(ClassId, day, {
      absent: pupilsThere.filter(({ isAttend }) => isAttend === 'false').map(({ userId }) => userId),
      level: Number(EvaluateLevel),
      remark: unescaped(ReMark),
      time: rightNow().replace('T', ' ').slice(0, 16),
    })
  },
  'MiddayManager/GetDutyCheckReportList': ({ date }) => {
    const day = dayText(date)
    // Outside the current term there are no rows, not even empty ones for each grade.
    if (!lunch.inTerm(day)) return []
    return lunch
      .gradesOf(({ ClassId, ClassName }) => {
        const check = lunch.checkOf(ClassId, day)
        const count = lunch.expected(ClassId, day).length
        // Without a check the actual number is 0, and IsEvaluateLevel tells this apart from a
        // class where everyone was absent. With 30 expected and 2 absent it is 28.
        return {
          MiddayClassId: ClassId,
          ClassName,
          DutyTeacherName: lunch.onDuty(ClassId, day)?.UserName ?? '',
          IsEvaluateLevel: Boolean(check),
          ActualStudent: check ? count - check.absent.length : 0,
          ShouldBeStudent: count,
        }
      })
      .map(({ GradeName, rows }) => ({ GradeName, ReportClassModel: rows }))
  },
  'MiddayManager/GetMiddayClassInfo': ({ ClassId, DateTime }) => {
    const day = dayText(DateTime)
    const check = lunch.checkOf(ClassId, day)
    // The caller gets undefined, not a refusal, when the class hasn't been checked.
    if (!check) return undefined
    const TotalNum = lunch.expected(ClassId, day).length
    // Pupils on leave are listed but not part of TotalNum, since expected has already left them
    // out. Only those absent without leave lower RealNum.
    return {
      TotalNum,
      RealNum: TotalNum - check.absent.length,
      MiddayDate: check.time,
      AbsenceStudentList: check.absent.map((id) => personById(id).UserName),
      AttendStudentList: lunch
        .onLeave(ClassId, day)
        .map((one) => ({ StudentName: one.pupil.UserName, AttendReason: one.reason })),
      ClassEvaluate: letters[check.level]!,
      ReMark: check.remark,
    }
  },

  'MiddayManager/ContactMasterAdd': ({ ContactReMark }, who) => write(care.messages, who, ContactReMark),
  'MiddayManager/ContactTeacherList': ({ pageIndex }, who) =>
    pageOf(
      care.messages.filter(({ author }) => author === who),
      pageIndex,
    ).map(messageRow),
  'MiddayManager/ContactHeadTeacherList': ({ pageIndex }, who) =>
    pageOf(
      care.messages.filter(({ ClassId }) => ClassId === lunch.ledBy(who)),
      pageIndex,
    ).map(messageRow),
  'MiddayManager/ReplyMasterAdd': ({ ReId, ReplyReMark }, who) => reply(care.messages, ReId, ReplyReMark, who),

  'MiddayManager/EmergenciesReportAdd': ({ remark, file }, who) => write(care.incidents, who, remark, file),
  'MiddayManager/EmergenciesReportList': ({ pageIndex }, who) =>
    pageOf(
      care.incidents.filter(({ author }) => author === who),
      pageIndex,
    ).map(incidentRow),
  'MiddayManager/AdminEmergenciesReportList': ({ pageIndex }) => pageOf(care.incidents, pageIndex).map(incidentRow),
  'MiddayManager/ReplyAdminAdd': ({ ReportId, ReplyReMark }, who) => reply(care.incidents, ReportId, ReplyReMark, who),

  'MiddayManager/SubClassUserList': (_, who) =>
    inObject(lunch.deputies(who).map(({ UserId, UserName }) => ({ Id: UserId, UserName }))),
  'MiddayManager/SubClassTeacherAdd': (sent, who) => substitute(who, sent, unescaped(sent.ReMark), false),
  'MiddayManager/SubClassAdminAdd': (sent, who) => substitute(who, sent, sent.ReMark, true),
  'MiddayManager/SubClassApplyList': ({ pageIndex }, who) =>
    pageOf(
      care.substitutions.filter(({ applicant, arranged }) => applicant === who && !arranged),
      pageIndex,
    ).map(substitutionRow),
  'MiddayManager/SubClassAdminList': ({ pageIndex }) =>
    pageOf(
      care.substitutions.filter(({ arranged }) => arranged),
      pageIndex,
    ).map(substitutionRow),
  'MiddayManager/SubClassTeacherApplyList': ({ pageIndex }) =>
    pageOf(
      care.substitutions.filter(({ state }) => state === 1),
      pageIndex,
    ).map(substitutionRow),
  'MiddayManager/SubClassTeacherCheck': (sent) => decide(care.substitutions, 1, sent, [2, 0]),
  'MiddayManager/SubClassTeacherList': ({ pageIndex }) =>
    pageOf(
      care.substitutions.filter(({ state, arranged }) => state !== 1 && !arranged),
      pageIndex,
    ).map(substitutionRow),

  'MiddayManager/MiddayTeacherClassList': ({ dateTime }) => {
    const day = dayText(dateTime)
    if (!lunch.inTerm(day)) return []
    return lunch
      .gradesOf(({ ClassId, ClassName }) => {
        // May be undefined for the class without a regular teacher, so id and name fall back to
        // empty text.
        const teacher = lunch.onDuty(ClassId, day)
        return {
          ClassId,
          ClassName,
          TeacherId: teacher?.UserId ?? '',
          TeacherName: teacher?.UserName ?? '',
          IsHasEvaluate: Boolean(lunch.evaluationOf(ClassId, day)),
        }
      })
      .map(({ GradeName, rows }) => ({ GradeName, EvaluateClassModel: rows }))
  },
  'MiddayManager/NewAdminClassEvaluate': ({ DateTime, ClassEvaluateList }) => {
    // Replaces whatever was stored for the class and day, with the picture set to empty.
    for (const one of ClassEvaluateList) lunch.evaluate(one.ClassId, dayText(DateTime), { ...levelsOf(one), Image: '' })
  },
  'MiddayManager/GetClassEvaluation': ({ middayClassId, dateTime }) =>
    lunch.evaluationOf(middayClassId, dayText(dateTime)),
  'MiddayManager/AdminClassEvaluate': ({ file, ClassId, DateTime, ...levels }) => {
    if (!classes.some((one) => one.ClassId === ClassId)) throw new Refusal('班级不存在')
    const day = dayText(DateTime)
    // The word "null" means that no new picture was sent, and the earlier one stays. It has to be
    // read before evaluate replaces the record.
    const Image = file === 'null' ? (lunch.evaluationOf(ClassId, day)?.Image ?? '') : file
    lunch.evaluate(ClassId, day, { ...levelsOf(levels), Image })
  },
}
