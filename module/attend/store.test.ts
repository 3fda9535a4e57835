/*
 * Expects a parked request to come back only for the form and day it was parked for, until it is
 * cleared.
 */
import { expect, test } from 'vitest'
import { addPerson, clearRecord, fieldsOf, newRecord, parkedRecord, parkRecord } from './store'

const song = { UserId: 180, UserName: '宋玉兰', Administrative: 5 }

test('a request waits whole while a person is picked, for its own form and day alone', () => {
  parkRecord('cardApply', newRecord({ curTime: '2027-03-08', Remark: '', imgUrl2: 'UpLoad/2.jpg' }))
  expect(addPerson('1', song)).toBeUndefined()
  // The id is a text here and a number above, yet it counts as the same person. The next call
  // shows that each list is checked separately.
  expect(addPerson('1', { ...song, UserId: '180' })).toBe('审核人员已存在')
  expect(addPerson('2', song)).toBeUndefined()

  expect(parkedRecord('applyFor')).toBeUndefined()
  expect(parkedRecord('cardApply', '2027-03-09')).toBeUndefined()
  // Only the second image was given, and the list holds no blank for the first.
  expect(fieldsOf(parkedRecord('cardApply', '2027-03-08')!)).toMatchObject({
    HandlerUserIds: [180],
    CcUserIds: [180],
    ImgList: ['UpLoad/2.jpg'],
  })
  clearRecord()
  expect(parkedRecord('cardApply', '2027-03-08')).toBeUndefined()
})
