/*
 * Checks both directions of createSui with `fetch` replaced: how fields are encoded for a service,
 * and how an answer's rows end up in ReturnList. The encoding is tested by reading the fields back
 * with readFields.
 */
import { expect, test, vi } from 'vitest'
import { readFields } from '../practice/school/server'
import { createSui, formFields, type None } from './sui'
import './storage.fixture'

// Numbers and booleans come back as texts. An empty list and a file write no pair, so their names
// are absent, while null and undefined write an empty text.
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

// ReturnObject replaces ReturnList only if it is an array and ReturnList has no rows: [8] stays
// beside [7].
test.each([
  [undefined, [7], [7]],
  [[], [7], [7]],
  [[8], [7], [8]],
  [[], { Id: 7 }, []],
])('with the ReturnList %j and the ReturnObject %j the rows are %j', async (ReturnList, ReturnObject, rows) => {
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ IsPass: true, Desc: '', ReturnList, ReturnObject })))
  const sui = createSui<{ 'Common/GetList': { get: None; row: number } }>('index')
  expect(await sui.request('Common/GetList', {}, 'get')).toMatchObject({ ReturnList: rows })
})

test('a multipart form begins with the tenant code, unless the fields give its place', async () => {
  const sent: string[][] = []
  vi.stubGlobal('fetch', async (_: string, { body }: { body: FormData }) => {
    sent.push([...body.keys()])
    return new Response()
  })
  const sui = createSui<{ 'Common/Upload': { files: { id: number; photo: Blob } } }>('index')
  const photo = new Blob(['x'])
  await sui.postImg('Common/Upload', { id: 1, photo })
  // The empty chantCode only marks the place: the spread keeps its position and postImg fills in
  // the tenant code.
  await sui.postImg('Common/Upload', { id: 1, chantCode: '', photo })
  expect(sent).toEqual([
    ['chantCode', 'id', 'photo'],
    ['id', 'chantCode', 'photo'],
  ])
})
