/*
 * Builds the starting records of the homeschool service from short tables. Each table row gives
 * days relative to today, and the first... functions turn them into full records with new ids, so
 * the data looks recent whenever it is built. Pupils are named in the tables and looked up for
 * their UserId, so a name must exist among the people. familiesOf, typeNames and leaveTypes are
 * also used for records made later, which keeps those in the same form as the seeds.
 */
import { two } from '../../frame/date'
import { moment, newId } from '../school/core'
import { daysBack, earlierToday, schoolDay } from '../school/days'
import { classes, parentOf, personNamed, pupils } from '../school/people'

// Seed data: invitations, leave, volunteers and enquiries.

interface Family {
  /**
   * Identifies this one invitation; the same pupil has a different Id in each activity.
   */
  Id: string
  /**
   * The pupil's id, which stands for the family.
   */
  UserId: string
  IsRead: boolean
  /** 1 has not answered, 2 accepts, 3 refuses, 4 has come. */
  Status: number
  /**
   * Empty until the family has answered.
   */
  UpdateTime: string
}

/** Invites the families of whole grades and single classes, by their names. */
export const familiesOf = (names: string[]) =>
  pupils()
    .filter(({ Depart }) => {
      // Counts on every pupil's Depart being in classes; otherwise taking the names out of
      // undefined would throw.
      const { ClassName, GradeName } = classes.find(({ ClassId }) => ClassId === Depart)!
      // Goes through the pupils rather than the names, so a pupil whose class and grade are both
      // named still gets one invitation.
      return names.includes(ClassName) || names.includes(GradeName)
    })
    .map(({ UserId }): Family => ({ Id: newId(), UserId, IsRead: false, Status: 1, UpdateTime: '' }))

/**
 * sent counts days back, while day counts forward from today and is negative for the past. names
 * are split at spaces and must match class or grade names exactly.
 */
type ActivityLine = [sent: number, day: number, span: string, theme: string, place: string, names: string, why: string]
// prettier-ignore
const activities: ActivityLine[] = [
  [0, 6, '14:00-16:00', '“我陪孩子读一本书”亲子阅读会', '图书馆学术报告厅', '四年级 五年级', '请和孩子一起带上最近正在读的一本书，现场将有图书交换。'],
  [0, 0, '15:20-16:30', '五年级家长开放日', '明德楼201（五年级(1)班）', '五年级(1)班 五年级(2)班', '走进课堂，看看孩子在学校的一天。\n请从东门进校，手机调至静音。'],
  [3, -1, '18:30-20:00', '家庭教育讲座：怎样和孩子聊一聊情绪', '多功能厅（艺体楼二楼）', '一年级 二年级 三年级 四年级 五年级 六年级', '主讲人为市心理辅导中心的老师，讲座后可以个别咨询。'],
  [9, -5, '08:30-11:30', '亲子运动会', '操场', '一年级 三年级', '请穿运动鞋参加。'],
  [20, -12, '11:40-12:30', '膳食委员会：和校长一起吃午餐', '食堂', '四年级(1)班', '每班两位家长代表，请在食堂门口领取餐券。'],
]

/** Reply status of a family: few replies to the newest invitation, most families attended the old ones. */
const answerOf = (k: number, i: number) =>
  [i % 4 ? 2 : 1, i % 6 === 5 ? 3 : 2, i % 4 ? 4 : 3][k] ?? (i % 8 === 7 ? 3 : i % 9 === 4 ? 2 : 4)

export const firstActivities = () =>
  activities.map(([sent, day, span, Theme, ActivitiesPlaceName, names, Remark], k) => {
    // '14:00-16:00' becomes '14:00' and '16:00', the times for the two schoolDay calls.
    const [start, end] = span.split('-')
    // Two rows were sent today; the first gets the later time, 08:15 against 07:40, so the list
    // stays newest first.
    const CreateTime = sent ? daysBack(sent, '10:40') : earlierToday(k ? '07:40' : '08:15')
    return {
      Id: newId(),
      Theme,
      StartTime: schoolDay(day, start),
      EndTime: schoolDay(day, end),
      ActivitiesPlaceName,
      RecruitNameList: names.split(' '),
      Remark,
      CreateTime,
      families: familiesOf(names.split(' ')).map((one, i) => {
        // The status depends on the positions alone, so it comes out the same on every start. In
        // the activity with k 3, the family at i 0 gets 4, at i 4 gets 2 and at i 7 gets 3.
        const Status = answerOf(k, i)
        // Above 1 means answered, and who has answered has also read. The time of sending serves
        // as the time of the answer.
        return { ...one, Status, IsRead: Status > 1, UpdateTime: Status > 1 ? CreateTime : '' }
      }),
    }
  })
/**
 * Taken from what firstActivities returns, so a field added there must also be set where
 * AddActivityInvite makes an activity.
 */
export type HeldActivity = ReturnType<typeof firstActivities>[number]

/**
 * EnumValue follows from the position, 1 to 4. The leave table below uses these numbers, so a new
 * type belongs at the end; put in the middle, it would shift the meaning of the later ones.
 */
export const leaveTypes = ['上午课程', '午餐午休', '下午课程', '课后服务'].map((Desction, i) => ({
  EnumValue: i + 1,
  Desction,
}))

/**
 * day is relative to today and days is the length including the first. A row without a status is
 * still waiting, with 1.
 */
type LeaveLine = [pupil: string, day: number, days: number, types: number[], why: string, status?: number]
// prettier-ignore
const leaves: LeaveLine[] = [
  ['沈雨彤', 0, 1, [1, 2], '牙疼，上午去市口腔医院复诊，下午返校。'],
  ['何俊杰', 1, 3, [1, 2, 3, 4], '外公八十大寿，全家回老家，落下的功课回来后会补上，已和语文、数学老师说过。'],
  ['梁宇辰', 0, 1, [4], '参加钢琴考级'],
  ['王梓涵', 0, 2, [1, 2, 3], '发烧，在家休息。'],
  ['李子轩', -6, 1, [3, 4], '下午打疫苗', 2],
  ['李子轩', -15, 2, [1, 2, 3, 4], '想去游乐园', 3],
  ['林诗琪', -8, 1, [2], '回家吃午饭', 2],
  ['宋雅琪', -20, 3, [1, 2, 3, 4], '水痘，医生建议隔离。', 2],
]

/**
 * Takes text as well as numbers, since forms send text. The names follow the order of leaveTypes,
 * not of the ids: both [3, 1] and ['1', '3'] give '上午课程、下午课程'. Unknown ids are dropped, and an
 * empty list gives ''.
 */
export const typeNames = (ids: (string | number)[]) =>
  leaveTypes
    .filter(({ EnumValue }) => ids.map(Number).includes(EnumValue))
    .map(({ Desction }) => Desction)
    .join('、')

/**
 * The first day counts, hence the - 1: a day of -20 with 3 days runs from -20 to -18, and a single
 * day starts and ends on the same one.
 */
export const firstLeaves = () =>
  leaves.map(([pupil, day, days, types, ReMark, AttendStatusType = 1]) => ({
    Id: newId(),
    UserId: personNamed(pupil).UserId,
    StartDate: schoolDay(day),
    EndDate: schoolDay(day + days - 1),
    AttendRangeName: typeNames(types),
    ReMark,
    AttendStatusType,
    UpdateUserName: AttendStatusType === 1 ? '' : '许文静',
  }))

/**
 * ago is days back. Without a status the offer is undecided, with 1.
 */
type VolunteerLine = [pupil: string, ago: number, career: string, specialty: string, remark: string, status?: number]
// prettier-ignore
const volunteers: VolunteerLine[] = [
  ['王梓涵', 0, '护士', '急救与包扎', '<p>可以在大型活动中做<b>医疗保障</b>，也愿意给孩子们上一堂急救课。</p>'],
  ['陈思琪', 0, '公交司机', '交通安全', '早上七点半到八点可以在东门协助维持秩序。'],
  ['沈雨彤', 1, '园林设计师', '绿化养护、儿童自然教育、植物标本制作', ''],
  ['李子轩', 4, '程序员', '编程、机器人', '<p>每周四下午有空。</p>', 2],
  ['李子轩', 25, '程序员', '摄影', '可以给活动拍照。', 3],
  ...'赵一诺 刘欣怡 张雨泽 黄诗涵 周宇航 吴佳慧 徐若溪 孙睿哲 杨浩宇 谢博文'.split(' ').map(
    (pupil, i): VolunteerLine => [pupil, 6 + i * 3, ['教师', '厨师', '律师', '消防员', '会计'][i % 5]!, ['书法', '烘焙', '普法宣传', '消防演练', '图书整理'][i % 5]!, '', i % 4 === 3 ? 3 : 2],
  ),
]

export const firstVolunteers = () =>
  volunteers.map(([pupil, ago, Career, Specialty, Remark, ApplyStatus = 1]) => {
    const who = personNamed(pupil)
    // The volunteer is the parent, but the record is filed under the pupil's UserId and name, as
    // AddVolunteerRecord does.
    const { name, phone } = parentOf(who)
    // The offer runs from 3 to 40 days after it was made: with an ago of 25 that is 22 days back
    // to 15 days ahead.
    return {
      Id: newId(),
      UserId: who.UserId,
      CreateUserName: who.UserName,
      ParentName: name,
      Career,
      Phone: phone,
      Specialty,
      StartTime: moment(3 - ago, '07:30'),
      EndTime: moment(40 - ago, '17:00'),
      Remark,
      ApplyStatus,
      CreateTime: moment(-ago, '07:20'),
      // Notices of decisions from a while ago have been seen.
      Status: ago > 14 ? 1 : 2,
    }
  })

/**
 * A row without an answer becomes an enquiry with an empty ReplyContent, which ReplyAdvisoryRecord
 * treats as open.
 */
type EnquiryLine = [pupil: string, ago: number, question: string, answer?: string]
/**
 * Eight pupils below take these four in turn by i % 4, so each question is asked twice.
 */
const often: [question: string, answer?: string][] = [
  ['单元测试的卷子会带回家订正吗？'],
  ['图书馆周末开放吗？', '周六上午九点到十一点半开放，请带好学生证。'],
  ['孩子的水杯忘在教室了，可以晚上来取吗？'],
  ['社团报名还能改吗？', '招新结束前都可以改，请孩子直接找社团的辅导老师。'],
]
// prettier-ignore
const enquiries: EnquiryLine[] = [
  ['沈雨彤', 0, '下周的研学，孩子对花生过敏，学校准备的午餐能不能单独安排？'],
  ['李子轩', 0, '孩子的校服裤子短了，什么时候可以补订？', '每月第一周在总务处登记，下周三到货。'],
  ['张雨泽', 0, '请问二年级的课后服务几点结束？孩子奶奶来接，想提前到校门口等。'],
  ['陈思琪', 0, '校车线路能增加“滨河花园”站点吗？小区里有十几个孩子。'],
  ...'王梓涵 刘欣怡 杨浩宇 赵一诺 黄诗涵 周宇航 吴佳慧 徐若溪'.split(' ').map(
    (pupil, i): EnquiryLine => [pupil, 0, ...often[i % often.length]!],
  ),
  ['李子轩', 3, '请问午休时孩子可以在图书馆看书吗？', '可以，每天 12:20 至 13:10 开放，由值班老师陪同。'],
  ['李子轩', 12, '家长会可以请爷爷参加吗？', '可以的，请提前告诉班主任。'],
]

export const firstEnquiries = () =>
  enquiries.map(([pupil, ago, Problem, ReplyContent = ''], i) => {
    const { UserId, UserName, DepartName } = personNamed(pupil)
    // Each row is three minutes earlier than the one before, so rows of one day stay newest first:
    // i 0 gives 07:58 and i 13 gives 07:19. The minutes would turn negative from i 20 on, so the
    // table can hold 20 rows at most.
    const time = `07:${two(58 - i * 3)}`
    const CreateTime = ago ? daysBack(ago, time) : earlierToday(time)
    return { Id: newId(), UserId, Problem, ReplyContent, CreateTime, CreateUserName: UserName, ClassName: DepartName }
  })

// prettier-ignore
export const helpItems = [
  ['怎样给孩子请假？', '<p>在“家校互动”里点<b>请假申请</b>，选好日期和类型后提交，班主任审批后会有通知。</p><p>临时请假请直接打电话给班主任。</p>'],
  ['孩子的午餐费怎么退？', '<p>请假三天以上的午餐费，会在月底统一退回原账户。</p>'],
  ['转学需要带哪些材料？', '<ol><li>户口簿和家长身份证</li><li>原学校的学籍证明</li><li>预防接种证</li></ol><p>请在工作日到教务处办理。</p>'],
  ['放学后没有人接孩子怎么办？', '<p>可以报名课后服务，每天到 18:00，有老师看护。</p>'],
  ['在哪里可以看到孩子的期末成绩？', '<p>点首页的“教学质量”。</p>'],
].map(([Problem = '', ReplyContent = ''], i) => ({ Id: String(i + 1), Problem, ReplyContent, CreateTime: moment(-30 - i * 17) }))
