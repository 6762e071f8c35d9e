import { expect, test, vi } from 'vitest'
import { testHubs } from '../../../tools/testHubs'
import { EventType } from '../../config/eventType.table'
import { RedDot } from '../../config/redDotId.table'
import { dataHub, managerHub } from '../../hubs'
import { EquipRedDotTester } from './equip/equipRedDotTester'
import { StarPatternLuckyMessage } from './starPattern/messages'
import { StarPatternRedDotTester } from './starPattern/starPatternRedDotTester'

test('the equipment menu adds up artifacts, equipment and rings, and heroes have all of them looked at', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const hubs = testHubs()
  const counts = () =>
    hubs.told.splice(0).flatMap(([name, id, count]) => (name === 'changePopCount' && id === RedDot.equip ? [count] : []))
  const { equipInfoList, heroInfoList, ringInfo, selfPlayerInfo } = dataHub
  new EquipRedDotTester(managerHub.redDotManager)
  heroInfoList.event(EventType.HeroList_Update)
  expect(counts()).toEqual([0, 0, 0])
  const dots = vi.spyOn(ringInfo, 'getRingRedDot').mockReturnValue(true)
  selfPlayerInfo.updateLevelStage(5, 0)
  expect(counts()).toEqual([1])
  dots.mockReturnValue(false)
  vi.spyOn(equipInfoList, 'getArtifactRedDot').mockReturnValue(true)
  ringInfo.checkRingRedDot()
  expect(counts()).toEqual([1])
})

test('the lucky bar lights its dot when it is full', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const hubs = testHubs()
  vi.spyOn(dataHub.starPatternInfo, 'getOneLuckyAllValue').mockReturnValue(100)
  new StarPatternRedDotTester(managerHub.redDotManager)
  for (const value of [99, 100]) hubs.receive(StarPatternLuckyMessage, { value })
  expect(hubs.told.slice(-2)).toEqual([
    ['changePopCount', RedDot.starPattrenLucky, 0],
    ['changePopCount', RedDot.starPattrenLucky, 1],
  ])
})
