import { expect, test } from 'vitest'
import { MD5 } from '#core/binary/md5'
import { BIRTH_VALUES, BirthMode } from './birthModes.table'
import { CALL_VALUES, CallEffect } from './callEffects.table'
import { EFFECT_NAMES } from './effectValues'
import { SceneConst } from './sceneConst.table'
import { CONDITION_VALUES, MAIN_TARGET_VALUES, TARGET_VALUES } from './targetValues.table'
import { TRIGGER_NAMES } from './triggerValues'

// Skill and buff tables that others have made hold them as numbers, in this order. Only new codes may change the sum.
test('no code of the battle has changed, nor the order of its values', () => {
  const values = [EFFECT_NAMES, TRIGGER_NAMES, CONDITION_VALUES, MAIN_TARGET_VALUES, TARGET_VALUES, BIRTH_VALUES, CALL_VALUES]
  expect(new MD5().hash(JSON.stringify([SceneConst, BirthMode, CallEffect, values]))).toBe('ee000fda0a8dfec76706c4a4ec665881')
})
