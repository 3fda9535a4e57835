/*
 * Lets a scorer sign in and mark students as passed or failed in a sports event. SaveOpen turns an
 * open code into a token, GetScoringInfo tells the scorer which item is theirs, GetCompetitionItem
 * reads a scanned code, and AddCompetitionStudentScore stores the result. The last two share
 * state.scores and must build its key in the same way.
 */
import type { CompetitionService } from '../../module/competition/service'
import { Refusal, seeded, type Handlers } from '../school/core'
import { newToken, personOfCode } from '../school/passport'
import { people, personByAccount, type Roles } from '../school/people'

export const roles: Roles = { teacher: '001' }

/**
 * The scorer is an account name, resolved to a person when GetScoringInfo looks for the item.
 */
const items = [
  {
    Id: 12,
    scorer: 'teacher',
    name: '一分钟跳绳',
    desc: '<p>每人一次机会，计时<b>一分钟</b>。</p><ol><li>低年级满 80 个为通过</li><li>中高年级满 120 个为通过</li></ol><p>绳子由学生自带，断绳可以重跳一次。</p>',
  },
]
/**
 * Keyed by user id and item id with a space between; "1" is passed and "0" failed. A missing key
 * means not scored yet.
 */
const state = seeded(() => ({ scores: new Map<string, '0' | '1'>() }))

export const service: Handlers<CompetitionService> = {
  'CompetitionCommon/GetAppId': () => ({ AppId: 'practice-visitors' }),
  'CompetitionCommon/SaveOpen': ({ openCode }) => {
    const who = personOfCode(openCode)
    return {
      WxOpenId: `open-${who.account}`,
      CompetitionType: who.roles.competition ?? '',
      Token: newToken(who).Token,
    }
  },
  'CompetitionCommon/GetScoringInfo': (_, who) => {
    // Compares objects, so personByAccount has to return the same instance that the request
    // carries. Someone who scores no item gets undefined.
    const item = items.find(({ scorer }) => personByAccount(scorer) === who)
    return (
      item && {
        Id: item.Id,
        UserName: who.UserName,
        CompetitionThemeName: '青木实验学校第十二届体育节 · 阳光体能达标赛',
        CompetitionItemName: item.name,
        CompetitionDesc: item.desc,
      }
    )
  },
  // The code of a student contains the student number.
  'CompetitionCommon/GetCompetitionItem': ({ deData }) => {
    // The scanned text is the student number and the item id, joined by "&".
    const [number, itemId] = deData.split('&')
    const pupil = people().find(({ IsStudent, UserCode }) => IsStudent && UserCode === number)
    const item = items.find(({ Id }) => String(Id) === itemId)
    if (!pupil || !item) throw new Refusal('二维码无法识别')
    const score = state.scores.get(`${pupil.UserId} ${itemId}`)
    // DeCode leads with the user id, which is what the score key needs; the student number would
    // not match it.
    return {
      DeCode: [pupil.UserId, pupil.UserCode, pupil.UserName, pupil.DepartName, itemId].join('&'),
      HasScoring: score !== undefined,
      CompetitionItemName: item.name,
      StuentScore: score === undefined ? null : score === '1' ? '通过' : '不通过',
    }
  },
  'CompetitionCommon/AddCompetitionStudentScore': ({ Status, StudentId, ItemId }) => {
    const key = `${StudentId} ${ItemId}`
    // A score is final: a second one for the same student and item is refused, not overwritten.
    if (state.scores.has(key)) throw new Refusal('此同学该项目已计过分')
    state.scores.set(key, Status === '1' ? '1' : '0')
  },
  // A drawing with the name of the student, not a real QR code.
  'CompetitionCommon/CreatQRCodeWithParam': ({ dataStr }) => {
    // Takes the second and third parts, which are number and name in the layout of DeCode.
    const [, number, name] = dataStr.split('&')
    const drawn = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 188 188"><path d="M20 20h40v40H20zm108 0h40v40h-40zM20 128h40v40H20z" fill="none" stroke="#1f2329" stroke-width="10"/><text x="94" y="92" text-anchor="middle" font-size="18">${name}</text><text x="94" y="114" text-anchor="middle" font-size="14">${number}</text></svg>`
    // Buffer encodes the text as UTF-8 first, so Chinese names survive base64.
    return { Base64: `data:image/svg+xml;base64,${Buffer.from(drawn).toString('base64')}` }
  },
}
