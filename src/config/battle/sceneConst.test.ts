import { expect, test } from 'vitest'
import { MD5 } from '#core/binary/md5'
import { SceneConst } from './sceneConst.table'

test('no code has changed: skill and buff tables that others have made hold them as numbers', () => {
  const codes = Object.entries(SceneConst).filter(([name]) => /^[a-z]/.test(name))
  // A new code needs a new hash.
  expect(new MD5().hash(JSON.stringify(codes))).toBe('338bbba7e35372335a005cefe1e78937')
})
