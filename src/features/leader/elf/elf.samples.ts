/*
 * Lists the elf panels to open during development, with the parameters and player state for each.
 * Most parameters are functions, so they read the hubs when they are called and not when this
 * module loads.
 */
import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { configHub, dataHub } from '#hubs'

const template = (id: number) => configHub.elfTemplateList.getTemp(id)!
/**
 * Returns a function that makes the selection when called. getItemInfo creates an empty record for
 * an elf the player lacks, so an inactive elf can be selected too.
 */
const select = (id: number) => () => dataHub.elfInfo.setSelectElfItemInfo(dataHub.elfInfo.getItemInfo(id))
/**
 * Elf 3 must wear a stone in place 1. The `!` only satisfies the type checker, so a null would be
 * passed on.
 */
const worn = () => dataHub.elfInfo.getItemInfo(3).getEquipInfoMapByPlace(1)!
const withoutElves = { account: 'new', prepare: (hand: Hand) => hand.command('gate', { gate: 120 }) } as const

async function ownAllAtTheTop(hand: Hand): Promise<void> {
  // Each command is awaited before the next one is sent.
  for (const { id } of configHub.elfTemplateList.getList()) await hand.command('elf', { id, level: 100, star: 10 })
}

export default [
  { panel: 'elfMainPanel' },
  { panel: 'elfMainPanel', name: 'empty', ...withoutElves },
  { panel: 'elfBattlePanel', prepare: ownAllAtTheTop },
  { panel: 'elfBattlePanel', name: 'few' },
  { panel: 'elfBattlePanel', name: 'empty', ...withoutElves },
  { panel: 'elfBasePanel', prepare: ownAllAtTheTop },
  { panel: 'elfLevelTabView', params: select(3), restMs: 5000 },
  { panel: 'elfUpdateStarTabView', params: select(2) },
  { panel: 'elfUpdateStarTabView', name: 'top', prepare: ownAllAtTheTop, params: select(8) },
  { panel: 'elfUpdateStarTabView', name: 'inactive', params: select(7) },
  { panel: 'elfSoulStoneTabView', params: select(3) },
  { panel: 'elfTipsPanel', params: () => [template(8)] },
  { panel: 'elfActivePanel', params: () => [template(4)] },
  { panel: 'elfNewGetPanel', params: () => ({ template: template(6) }), restMs: 3200 },
  { panel: 'elfEquipPanel', params: () => ({ elfId: 3, place: 1 }) },
  { panel: 'elfEquipPanel', name: 'empty', ...withoutElves, params: () => ({ elfId: 1, place: 2 }) },
  { panel: 'elfEquipTipPanel', params: () => ({ itemInfo: worn(), isShowBtn: true }) },
  { panel: 'elfEquipUpgradePanel', params: worn },
] satisfies Sample[]
