import { expect, test } from 'vitest'
import { readFields } from '../practice/school/server'
import { formFields } from './sui'

test.each([
  [
    { name: '张三 & 李四=朋友', pageIndex: 1, top: false },
    { name: '张三 & 李四=朋友', pageIndex: '1', top: 'false' },
  ],
  [{ Ids: [7, '8'] }, { Ids: ['7', '8'] }],
  [{ List: [{ UserId: 7, Tags: ['a'] }, { UserId: 8 }] }, { List: [{ UserId: '7', Tags: ['a'] }, { UserId: '8' }] }],
  [
    { empty: [], none: null, missing: undefined },
    { none: '', missing: '' },
  ],
  [{ photo: new Blob(['x']), id: 1 }, { id: '1' }],
])('a service reads %j as it was meant', (fields, read) => {
  expect({ ...readFields(formFields(fields)) }).toEqual(read)
})
