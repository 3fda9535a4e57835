import { rowsAs } from '../../frame/answer'
import { sui } from './sui'

// What the forms and filters of several screens choose from.

const placeOf = ({ Id, PlaceName }: { Id: number | string; PlaceName: string }) => ({ value: Id, text: PlaceName })

export const places = () => rowsAs(sui.request('AssetsCommon/AssetPlaceList', {}, 'get'), placeOf)
/** Where the user's own things stand. */
export const ownPlaces = () => rowsAs(sui.request('AssetsCommon/MyAssetPlaceList', {}, 'get'), placeOf)
export const directorPlaces = () => rowsAs(sui.request('AssetsCommon/MasterAssetPlaceList', {}, 'get'), placeOf)
export const types = () =>
  rowsAs(sui.request('AssetsCommon/AssetTypeList', {}, 'get'), (row) => ({ value: row.Id, text: row.AssetTypeName }))
export const units = () =>
  rowsAs(sui.request('AssetsCommon/AssetMeteringList', {}, 'get'), (row) => ({ value: row.Id, text: row.MeteringName }))

/** The filter that lets every change through. */
export const everyChange = { typeId: '', placeId: '', applyStatus: -1, changFlag: -1 } as const

export const upload = (ImageUrl: File) => sui.postImg('AssetsCommon/UpLoadImage', { ImageUrl })
