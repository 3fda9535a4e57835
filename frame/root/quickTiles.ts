import { moduleCatalog } from '../modules'
import { everyone, lunchPage, showsTile, unlessSuspended, type TileRule } from '../tiles'

/** Who sees a tile here, if that differs from the shared rules in `frame/tiles.ts`. */
const rules: Record<string, TileRule> = {
  course: unlessSuspended,
  league: unlessSuspended,
  asset: everyone,
  attend: everyone,
}

/** Texts that differ from the launcher's. */
const names: Record<string, string> = {
  student: '午托管理系统',
  teacher: '午托管理系统',
  examh5: '教学质量系统',
  outactivity: '课外活动管理系统',
}

/** Modules that the user may open, according to the stored keys. */
export const quickTiles = () =>
  moduleCatalog
    .filter(({ page }) => showsTile(page, rules[page]))
    .map(({ page, programNo, tile }) => ({
      page: programNo === '002' ? lunchPage() : page,
      text: names[page] ?? tile.text,
      icon: tile.icon,
    }))
