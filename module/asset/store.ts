import { createDraft } from '../../frame/draft'
import type { ChangeFlag, Place } from './service'

/** The form of a new asset. */
export const registration = createDraft('registration', () => ({
  AssetsName: '',
  PlaceId: '' as Place['Id'],
  TotalNum: '1',
  MeteringId: '' as Place['Id'],
  TypeId: '' as Place['Id'],
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  photo1: '',
  photo2: '',
}))

/** The form of a change to an asset. */
export const change = createDraft('change', () => ({
  ChangeFlag: 1 as ChangeFlag,
  /** Undefined until the user types one: the form then shows the asset's own. */
  TotalNum: undefined as string | undefined,
  ChangPlaceId: '' as Place['Id'],
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  Remark: '',
  photo1: '',
  photo2: '',
}))

/** The result of an inspection. */
export const inspection = createDraft('inspection', () => ({ InspectFlag: 1, Remark: '' }))
