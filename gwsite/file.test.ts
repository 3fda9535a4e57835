import { expect, test } from 'vitest'
import { askedPath } from './file'

test.each([
  [`?Id=${encodeURIComponent('UpLoad/公文_2027_15号.pdf')}`, 'UpLoad/公文_2027_15号.pdf'],
  [`?Id=${encodeURIComponent('a/100%+b&c=d.pdf')}`, 'a/100%+b&c=d.pdf'],
  // Links of the older form
  ['?Id=UpLoad_2027_%E5%85%AC%E6%96%87+1.pdf', 'UpLoad/2027/公文+1.pdf'],
  ['?Id=undefined', ''],
  ['', ''],
])('%s asks for "%s"', (search, path) => expect(askedPath(search)).toBe(path))
