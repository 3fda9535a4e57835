/*
 * Checks the rules of research activities and meetings by calling the handlers of both services by
 * their paths. Each test starts from fresh seed data under a fixed clock, so counts and dates can
 * be expected exactly. Tests about activities first announce one as the admin and go on with its
 * id, while those about meetings use the seeded ones. Most rules are seen from two sides, the
 * organiser's lists and what a member opens or sends.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { formFields } from '../../frame/sui'
import { htmlEncode } from '../../frame/text'
import { startAnew } from './core'
import { service as meeting } from '../meeting'
import { personByAccount } from './people'
import { service as research } from '../research'
import { readFields } from './server'

const [admin, teacher, teacher2] = ['admin', 'teacher', 'teacher2'].map(personByAccount) as [Who, Who, Who]
type Who = ReturnType<typeof personByAccount>

beforeEach(() => {
  // Month 4 is May, so the clock stands at Thursday, 20 May 2027, 9:00. Only Date is replaced, and
  // real timers keep running. The clock is set before startAnew because seed days are counted from
  // today.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 4, 20, 9) })
  startAnew()
})

const announced = {
  ResearchName: '古诗新教',
  ResearchPlaceId: '2',
  HostId: admin.UserId,
  Presenter: '宋玉兰',
  ResearchTypeId: '1',
  ResearchDate: '2027-05-21',
  StartTime: '2027-05-21 10:30',
  EndTime: '2027-05-21 11:30',
  Content: '带上课本\n准时到场',
  MemberIds: [teacher.UserId, teacher2.UserId],
}

/** Fields as the server receives them from a form of the client. */
const arrived = <T extends object>(fields: T) => readFields(formFields(fields)) as unknown as T

/**
 * The new activity is read back as the first row, since new events go to the front of the list.
 * Its id is returned as text, as the requests below send it.
 */
async function announce() {
  await research['ResearchTeacher/ActivityInitiated'](arrived(announced), admin)
  const [newest] = await research['ResearchCommon/GetSponsorResearchsList'](
    { pageIndex: '1', researchTypeId: '', placeId: '', researchDate: '' },
    admin,
  )
  return String(newest!.Id)
}

describe('who has read an activity', () => {
  // Status '1' asks for readers, whose rows carry 2, and '2' asks for the others, whose rows carry
  // 1.
  const members = async (researchId: string, status: string) =>
    (await research['ResearchCommon/GetResearchMemberList']({ pageIndex: '1', researchId, status }, admin)).map(
      ({ UserName, Status }) => [UserName, Status],
    )

  test('is asked for by the opposite of the numbers that rows carry, and changed by opening the detail alone', async () => {
    const id = await announce()
    expect(await members(id, '1')).toEqual([])
    await research['ResearchTeacher/GetYSResearchsNoticeList']({ pageIndex: '1' }, teacher)
    expect(await members(id, '2')).toEqual([
      [teacher.UserName, 1],
      [teacher2.UserName, 1],
    ])

    await research['ResearchCommon/GetYSResearchsDetailById']({ researchId: id }, teacher)
    expect(await members(id, '1')).toEqual([[teacher.UserName, 2]])
    expect(await members(id, '2')).toEqual([[teacher2.UserName, 1]])
  })

  test('is reminded by the record of the member, never by the user', async () => {
    const id = await announce()
    const remind = (ResearchMemberList: string[]) =>
      research['ResearchCommon/ResearchRemind']({ ResearchId: id, ResearchMemberList }, admin)
    // Ids are compared with those of member records, so a user's id is refused. The refusal is
    // thrown at once, not as a rejected promise, so expect takes a function here.
    expect(() => remind([teacher.UserId])).toThrow('所选人员不在名单中')
    const [row] = await research['ResearchCommon/GetResearchMemberList'](
      { pageIndex: '1', researchId: id, status: '2' },
      admin,
    )
    expect(() => remind([String(row!.Id)])).not.toThrow()
  })
})

test('a post arrives escaped and is listed as it was written, to others under its own kind', async () => {
  const id = await announce()
  // The sentence has escaped brackets of its own, so it shows that decoding happens exactly once.
  // Without decoding the paragraph tags would stay escaped, and after a second round the b would
  // become a tag.
  const written = '<p>板书用 &lt;b&gt; 标出重点</p>'
  await research['ResearchTeacher/AddResearchFeedback'](
    { ChantCode: '', Flag: '2', Content: htmlEncode(written), ResearchId: id, ImgList: ['UpLoad/1.jpg'] },
    teacher,
  )
  const posts = (flag: string) =>
    research['ResearchTeacher/GetResearchFeedbackList'](
      { pageIndex: '1', flag, researchsId: id, isSelf: undefined },
      admin,
    )
  expect(await posts('1')).toEqual([])
  expect(await posts('2')).toMatchObject([{ Content: written, ImgList: ['UpLoad/1.jpg'], ResearchsName: '古诗新教' }])
})

describe('a meeting', () => {
  const statistics = async (startDate: string, endDate: string) =>
    (await meeting['MeetingTeacher/GetMeetingStatistics']({ startDate, endDate }, admin)).reduce(
      (sum, one) => sum + one.MeetingTypeCount,
      0,
    )

  test('is counted in whole months, the last one included', async () => {
    // Both dates are the same day, yet 8 meetings are counted, because the range is taken by
    // month.
    const may = await statistics('2027/5/1', '2027/5/1')
    expect(may).toBe(8)
    expect(await statistics('2027/05/1', '2027/05/1')).toBe(may)
    expect(await statistics('2027/04/1', '2027/05/1')).toBe(may + (await statistics('2027/4/1', '2027/4/1')))
  })

  test('stays unanswered when its member opens it; leave is entered in the attendance', async () => {
    const [notice] = await meeting['MeetingTeacher/GetMeetingNoticeList']({ pageIndex: '1' }, teacher)
    const meetingId = String(notice!.Id)
    const detail = async () => (await meeting['MeetingCommon/GetMeetingDetailById']({ meetingId }, teacher))?.Status
    // Opened twice, since only the second answer could show a status changed by the first opening.
    expect([await detail(), await detail()]).toEqual([1, 1])

    await meeting['MeetingCommon/Reply']({ MeetingId: meetingId, Status: '3', Remark: '外出学习' }, teacher)
    expect(await detail()).toBe(3)
    const attendance = await meeting['MeetingCommon/GetMemberAttendList']({ meetingId }, admin)
    expect(attendance.find((one) => one.UserId === teacher.UserId)?.AttendType).toBe('1')
  })

  test.each([
    ['2027/05/20', '09:00', '12:00', 2],
    ['2027/05/20', '14:00', '15:00', 0],
    ['2027-05-21', '14:00', '15:00', 1],
    ['2027-05-21', '11:00', '14:00', 0],
  ])('on %s from %s to %s finds as many booked rooms as hold the whole time', async (day, start, end, count) => {
    // The rows mix slashes and hyphens, so both forms of a date have to be understood.
    const fields = { applyStartDate: `${day} ${start}`, applyEndDate: `${day} ${end}` }
    expect(await meeting['MeetingCommon/GetMyPlaceListByDate'](fields, admin)).toHaveLength(count)
  })
})
