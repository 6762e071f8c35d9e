import { expect, test } from 'vitest'
import { NumType as N } from '#config/battle/numType'
import { testBattle } from '#testing/testBattle'
import { BloodValue } from '../bloodValue'
import { BuffItemInfo } from '../buff/buffItemInfo'
import { FighterTrack } from './fighterTrack'
import { VideoConst as V } from './videoConst.table'
import { VideoFrameData } from './videoFrameData'

/** A fighter with 1000 HP. `written` takes the frames since its last call, each as type and parameters behind the object id. */
function tracked() {
  const battle = testBattle({ buffs: [{ id: 101 }, { id: 102 }] })
  const fighter = battle.add()
  const frames: number[][] = []
  const track = new FighterTrack(fighter, (type, _objId, ...params) => {
    frames.push([type, ...params])
    return new VideoFrameData()
  })
  track.sync()
  frames.length = 0
  return { battle, fighter, track, written: () => frames.splice(0) }
}

// biome-ignore format: a table
test.each([
  ['each hit keeps its number, overkill included', [[N.common, -600], [N.crit, -900]], 0,    [[N.common, -600], [N.crit, -900]]],
  ['a blocked hit is a common one',                [[N.duck, -300]],                   700,  [[N.common, -300]]],
  ['saved at 1, the applied loss is written',      [[N.crit, -600], [N.common, -900]], 1,    [[N.crit, -999]]],
  ['misses and shields have frames of their own',  [[N.miss, 0], [N.shield, -50]],     1000, []],
  ['immunity is a word',                           [[N.mianyi, 0]],                    1000, [[N.mianyi, 0]]],
])('%s', (_name, records, hp, numbers) => {
  const { fighter, track, written } = tracked()
  fighter.setCurHp(hp)
  track.blood(records.map(([type, dhp]) => new BloodValue(type, dhp)), hp - 1000)
  track.sync()
  expect(written()).toEqual(numbers.map(number => [V.Update_Blood, ...number]))
})

test('a lock that comes in the step of a hit is written before it', () => {
  const { fighter, track, written } = tracked()
  fighter.setLockHp(400)
  fighter.setCurHp(300)
  track.blood([new BloodValue(N.common, -100)], -100)
  expect(written()).toEqual([
    [V.Update_Max_Hp, 400, 400],
    [V.Update_Blood, N.common, -100],
  ])
})

test('a buff group goes off with its last buff, under the id last added', () => {
  const { battle, fighter, track, written } = tracked()
  const buffs = [101, 102].map(id => {
    const buff = new BuffItemInfo()
    buff.setTemplateId(id, battle.scene)
    fighter.buffInfo.addBuff(buff)
    track.buffAdded(buff)
    return buff
  })
  written()
  const offs = buffs.toReversed().map(buff => {
    fighter.buffInfo.takeOut(buff)
    track.buffRemoved(buff)
    return written()
  })
  expect(offs).toEqual([[], [[V.Update_Buff, 0, 102]]])
})

test('a walk that an attack does not stop is taken up again, and ends on its exact place', () => {
  const { battle, fighter, track, written } = tracked()
  const goal = { x: 1, y: 0.5 }
  fighter.setPath([goal])
  track.walk(goal)
  track.attack(0, 7, 0)
  track.endStep()
  battle.run(1000)
  track.endStep()
  const walking = [V.Update_Move, 100, 50, 0]
  expect(written()).toEqual([walking, [V.Use_Skill, 0, 7, 1], walking, [V.Update_Move, 100, 50, 1]])
})
