/*
 * Sample states in which the material copy's panels can be opened during development, some with a
 * command that prepares the player's progress first.
 */
import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'
import { awardsIn, difficultiesOf } from './materialRules'

/**
 * Index 11 is the twelfth difficulty of group 1, matching `passed: 12` below.
 */
const row = () => difficultiesOf(1)[11]

async function afterFight(hand: Hand): Promise<void> {
  await hand.command('material', { passed: 12 })
  dataHub.materialCopyInfo.currentGroupId = 1
}

export default [
  { panel: 'materialCopyMainPanel' },
  { panel: 'materialCopyMainPanel', name: 'first', prepare: hand => hand.command('material', { passed: 0, tickets: 0 }) },
  { panel: 'materialCopyInfoPanel', params: () => [row()] },
  {
    panel: 'materialCopyWinPanel',
    prepare: afterFight,
    params: () => [awardsIn(`${row().firstPassAwards}|${row().passAwards}`)],
  },
] satisfies Sample[]
