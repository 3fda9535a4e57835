/**
 * Holds the fixed settings of the module pages: port, stored keys, role field and home tile. The
 * `row` helper turns each line of the catalog into a `ModuleRow`, and `moduleOf` finds one by its
 * page name. Nothing changes the table while a page runs. The page name is what identifies a row,
 * since the module number and port of the lunch pages occur twice.
 */
export interface ModuleRow {
  page: string
  /** Title of the page file. */
  title: string
  port: number
  /**
   * A text, because a number would lose the leading zeros of `002`.
   */
  programNo: string
  /**
   * Differs in every row, even between the two lunch pages, so their tokens don't overwrite each
   * other.
   */
  tokenKey: string
  /** Field of the user record that holds the role, and the key it is stored under. */
  roleField: string
  /**
   * Can't be derived from `roleField`: `ExamUserType` is stored under `Sys_Examusertype`, and
   * storage keys are case-sensitive.
   */
  roleKey: string
  /** Only pages that can sign in inside the office messenger have these two. */
  QYPrefix?: string
  /**
   * Given together with `QYPrefix`, and no two rows have the same number.
   */
  QYAppNo?: number
  tile: { text: string; icon: string }
}

/**
 * Nearly all parameters are texts, so the compiler doesn't notice two that are swapped. Rows
 * without the last two arguments still get both fields, as undefined; test the value, not whether
 * the field exists.
 */
const row = (
  programNo: string,
  page: string,
  title: string,
  port: number,
  tokenKey: string,
  roleField: string,
  roleKey: string,
  text: string,
  icon: string,
  QYPrefix?: string,
  QYAppNo?: number,
): ModuleRow => ({
  programNo,
  page,
  title,
  port,
  tokenKey,
  roleField,
  roleKey,
  tile: { text, icon },
  QYPrefix,
  QYAppNo,
})

/** One row for each module page. The two lunch-care pages share a module number. */
// prettier-ignore
export const moduleCatalog: readonly ModuleRow[] = [
  row('002', 'student', '午餐系统', 490, 'WTStudent_TOKEN', 'MiddayUserType', 'Sys_MiddayUserType', '午餐', 'lunch'),
  row('002', 'teacher', '午餐系统', 490, 'WTTeacher_TOKEN', 'MiddayUserType', 'Sys_MiddayUserType', '午餐', 'lunch', 'WTTeacher', 9),
  row('003', 'gongwen', '公文管理', 489, 'GWSys_TOKEN', 'OaUserType', 'GWSys_OaUserType', '公文系统', 'system'),
  row('004', 'course', '校本课程', 488, 'XBKCSys_TOKEN', 'CourseUserType', 'Sys_CourseUserType', '校本课程', 'smallclasse'),
  row('005', 'public5', '公开课', 487, 'GKKSys_TOKEN', 'PClassUserType', 'Sys_PClassUserType', '公开课', 'openclass'),
  row('006', 'examh5', '教学质量', 486, 'JXZLSys_TOKEN', 'ExamUserType', 'Sys_Examusertype', '教学质量', 'analysis', 'JXZL', 3),
  row('007', 'goodsuse', '物品领用', 485, 'WPLYSys_TOKEN', 'GoodUserType', 'Sys_Goodusertype', '物品领用', 'shopping', 'WPLY', 6),
  row('008', 'league', '社团管理', 484, 'LeagueSys_TOKEN', 'LeagueUserType', 'LeagueSys_UserType', '社团管理', 'asae'),
  row('009', 'voting', '投票系统', 483, 'VotingSys_TOKEN', 'VoteUserType', 'Sys_VotingType', '问卷投票', 'questionnaire'),
  row('010', 'asset', '固定资产', 482, 'AssetSys_TOKEN', 'AssetsType', 'Sys_AssetType', '固定资产', 'asset'),
  row('011', 'attend', '考勤请假', 481, 'AttendSys_TOKEN', 'AttendType', 'Sys_AttendType', '考勤请假', 'attend'),
  row('012', 'outactivity', '课外活动系统', 480, 'ActivitySys_TOKEN', 'ActivtyType', 'Sys_ActivityType', '课外活动', 'activity', 'OutActivity', 1),
  row('013', 'venuebook', '场馆预约', 479, 'VenueBookSys_TOKEN', 'SiteBookType', 'Sys_VenueBookType', '场馆预约', 'venuebook'),
  row('014', 'meeting', '会务管理', 478, 'MeetingSys_TOKEN', 'MeetingType', 'Sys_MeetingType', '会务管理', 'meeting'),
  row('015', 'businessfile', '业务档案', 477, 'BusinessFileSys_TOKEN', 'BusinessFileType', 'Sys_BusinessFileType', '业务档案', 'businessfile'),
  row('016', 'homeschool', '家校互动', 476, 'HomeSchoolSys_TOKEN', 'HomeSchoolType', 'Sys_HomeSchoolType', '家校互动', 'homeschool'),
  row('017', 'coursework', '课务管理', 475, 'CourseWorkSys_TOKEN', 'CourseWorkType', 'Sys_CourseWorkType', '课务管理', 'coursework', 'CourseWork', 2),
  row('018', 'vehicle', '用车管理', 474, 'VehicleSys_TOKEN', 'VehicleUseType', 'Sys_VehicleUseType', '用车管理', 'vehicle'),
  row('019', 'purchase', '物品申购', 473, 'PurchaseSys_TOKEN', 'PurchaseType', 'Sys_PurchaseType', '物品申购', 'purchase', 'Purchase', 7),
  row('020', 'annualcheck', '年度考核', 472, 'AnnualCheckSys_TOKEN', 'AnnualCheckType', 'Sys_AnnualCheckType', '年度考核', 'annualcheck', 'AnnualCheck', 8),
  row('021', 'teachachieve', '教学成果', 471, 'TeachAchieveSys_TOKEN', 'AchieveType', 'Sys_TeachAchieveType', '教学成果', 'teachachieve', 'TeachAchieve', 5),
  row('022', 'research', '校本教研', 470, 'ResearchSys_TOKEN', 'ResearchType', 'Sys_ResearchType', '校本教研', 'research', 'Research', 4),
  row('023', 'duty', '值班管理', 469, 'DutySys_TOKEN', 'DutyType', 'Sys_DutyType', '值班管理', 'duty'),
  row('024', 'reception', '外事接待', 468, 'ReceptionSys_TOKEN', 'ReceptionType', 'Sys_ReceptionType', '外事接待', 'reception'),
  row('025', 'competition', '竞赛计分', 467, 'CompetitionSys_TOKEN', 'CompetitionType', 'Sys_CompetitionType', '竞赛计分', 'competition'),
]

/**
 * Stands outside the catalog, so `moduleOf` can't find it. The catalog's ports run from 467 to
 * 490, which leaves this one free.
 */
export const passportPort = 491

/**
 * Throws for an unknown page, so callers never get undefined. `moduleOf('teacher')` gives the
 * second `002` row.
 */
export function moduleOf(page: string): ModuleRow {
  const found = moduleCatalog.find((one) => one.page === page)
  if (!found) throw new Error(`no such page: ${page}`)
  return found
}
