import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { ActivityTypeId } from '../week/activityTypeId.table'

async function underWay(hand: Hand): Promise<void> {
  await hand.command('gate', { gate: 30 })
  await hand.command('pass', { type: ActivityTypeId.Type_GrowthTrain, exp: 150 })
}

export default [
  { panel: 'growthTrainPanel', account: 'new', prepare: underWay },
  { panel: 'growthTrainPanel', name: 'gifts', account: 'new', prepare: underWay, act: hand => hand.tap('tabList/#3') },
] satisfies Sample[]
