import { rowsAs } from '../../frame/answer'
import type { Place } from './service'
import { sui } from './sui'

// The choices of the forms and filters.

const placeOf = ({ Id, PlaceName }: Place) => ({ value: Id, text: PlaceName })

export const places = () => rowsAs(sui.request('AssetsCommon/AssetPlaceList', {}, 'get'), placeOf)
/** Places of the user's own assets. */
export const ownPlaces = () => rowsAs(sui.request('AssetsCommon/MyAssetPlaceList', {}, 'get'), placeOf)
export const directorPlaces = () => rowsAs(sui.request('AssetsCommon/MasterAssetPlaceList', {}, 'get'), placeOf)
export const types = () =>
  rowsAs(sui.request('AssetsCommon/AssetTypeList', {}, 'get'), (row) => ({ value: row.Id, text: row.AssetTypeName }))
export const units = () =>
  rowsAs(sui.request('AssetsCommon/AssetMeteringList', {}, 'get'), (row) => ({ value: row.Id, text: row.MeteringName }))

/** Fields that ask for the changes of all types, places, states and kinds. */
export const everyChange = { typeId: '', placeId: '', applyStatus: -1, changFlag: -1 } as const

export const upload = (ImageUrl: File) => sui.postImg('AssetsCommon/UpLoadImage', { ImageUrl })
