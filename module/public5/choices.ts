/*
 * Fetches the option lists and has rowsAs map each row to a value and a text, whatever the name
 * field is called in the answer. Nothing is kept here, so each call sends a new request.
 */
import { rowsAs } from '../../frame/answer'
import { sui } from './sui'

// The choices in the forms of an open class.

export const units = () =>
  rowsAs(sui.request('CommonPublicClass/ClassUnitList', {}, 'get'), (row) => ({
    value: row.Id,
    text: row.ClassUnitName,
  }))
export const schoolClasses = () =>
  rowsAs(sui.request('CommonPublicClass/TeachClassList', {}, 'get'), (row) => ({ value: row.Id, text: row.ClassName }))
export const places = () =>
  rowsAs(sui.request('CommonPublicClass/ClassPlaceList', {}, 'get'), (row) => ({
    value: row.Id,
    text: row.ClassPlaceName,
  }))
export const subjects = () =>
  rowsAs(sui.request('CommonPublicClass/SubjectList', {}, 'get'), (row) => ({ value: row.Id, text: row.SubjectName }))
