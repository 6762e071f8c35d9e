import { expect, test } from 'vitest'
import { MD5 } from '#core/binary/md5'
import { SceneConst } from './sceneConst.table'

test('no code of the battle has changed: skill and buff tables that others have made hold them as numbers', () => {
  expect(new MD5().hash(JSON.stringify(SceneConst))).toBe('905148dfb7167efb96aa19dada92afe0')
})
