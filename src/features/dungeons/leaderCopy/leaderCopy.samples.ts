import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { BUFF_POTIONS, nextGate, SKILL_ITEMS } from './leaderCopyRules'

const [RAGE, TOUGHNESS] = BUFF_POTIONS
const [COURAGE, GUARD] = SKILL_ITEMS

const runBehind = (gate: number) => async (hand: Hand) => {
  await hand.command('leaderCopy', { gate, life: [0, 45, 80] })
  for (const [item, count] of [
    [RAGE, 3],
    [TOUGHNESS, 2],
    [COURAGE, 10],
    [GUARD, 3],
  ])
    await hand.command('give', { item, count })
  managerHub.copyMessageSender.sendLeaderCopyUseItem(RAGE, 1)
  managerHub.copyMessageSender.sendLeaderCopyFight([...dataHub.leaderCopyInfo.heroList.keys()][1])
}

export default [
  { panel: 'leaderCopyMainPanel', prepare: runBehind(6) },
  { panel: 'leaderCopyMainPanel', name: 'shop', prepare: runBehind(18) },
  {
    panel: 'leaderCopySelectTeamPanel',
    async act(hand) {
      for (const index of [0, 1, 2]) await hand.tap(`downPart/itemList/#${index}`)
    },
  },
  { panel: 'leaderCopyInfoPanel', params: () => [nextGate()!] },
  { panel: 'leaderCopySkillTip', prepare: runBehind(6), params: () => [configHub.leaderCopyItemTemplateList.getInfo(GUARD)!] },
  {
    panel: 'leaderCopySkillTip',
    name: 'potion',
    prepare: runBehind(6),
    params: () => [configHub.leaderCopyItemTemplateList.getInfo(RAGE)!],
  },
  { panel: 'leaderCopyWinPanel', params: () => [[ItemInfo.of(RAGE, 1), ItemInfo.of(GUARD, 1)]] },
  { panel: 'leaderCopyFailPanel', prepare: runBehind(6), params: () => [null] },
] satisfies Sample[]
