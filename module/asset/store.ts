import { createDraft } from '../../frame/draft'
import type { ChangeFlag, Place } from './service'

/** An asset while it is registered. */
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

/** A change while it is asked for. */
export const change = createDraft('change', () => ({
  ChangeFlag: 1 as ChangeFlag,
  /** The asset's own quantity until one is typed. */
  TotalNum: undefined as string | undefined,
  ChangPlaceId: '' as Place['Id'],
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  Remark: '',
  photo1: '',
  photo2: '',
}))

/** What an inspection has found, before it is signed. */
export const inspection = createDraft('inspection', () => ({ InspectFlag: 1, Remark: '' }))
