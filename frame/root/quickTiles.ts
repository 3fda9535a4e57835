import { moduleCatalog } from '../modules'
import { everyone, lunchPage, showsTile, unlessSuspended, type TileRule } from '../tiles'

/** Where the quick switch shows more than other places with tiles. */
const rules: Record<string, TileRule> = {
  course: unlessSuspended,
  league: unlessSuspended,
  asset: everyone,
  attend: everyone,
}

/** Names that differ from the launcher's. */
const names: Record<string, string> = {
  student: '午托管理系统',
  teacher: '午托管理系统',
  examh5: '教学质量系统',
  outactivity: '课外活动管理系统',
}

/** The modules that the user may switch to, from the stored keys alone. */
export const quickTiles = () =>
  moduleCatalog
    .filter(({ page }) => showsTile(page, rules[page]))
    .map(({ page, programNo, tile }) => ({
      page: programNo === '002' ? lunchPage() : page,
      text: names[page] ?? tile.text,
      icon: tile.icon,
    }))
