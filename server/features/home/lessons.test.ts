import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { awardBySex, tripRows } from '#features/activities/trip/tripRules'
import { RealmLock } from '#features/dungeons/secretRealm/realmRules'
import { Raise } from '#features/heroes/growth/levelOffer'
import { ElfOperation } from '#features/leader/elf/messages'
import { configHub, dataHub, managerHub } from '#hubs'
import { playingClient } from '#testing/testClient'
import { itemsOf, take } from '../gear/bag'
import { hasReached } from './openings'

const isLit = (redDotId: number) => () => managerHub.redDotManager.getPopCountById(redDotId) > 0
const itemCount = (itemId: number) => dataHub.itemInfoList.getItemCount(itemId)
const has = (itemId: number) => () => itemCount(itemId) > 0
/** For lessons that only show something, or tell what to do with what comes later. */
const TOLD = () => true

/** Whether the player can do at once what a lesson is about, by the lesson's name. */
const SUBJECTS: Readonly<Record<string, () => boolean>> = {
  远征: TOLD,
  神秘的援军: TOLD,
  英雄升级: isLit(R.hero),
  主线任务: () => !!dataHub.missionInfoList.getMainTaskItemInfo(),
  盲盒: isLit(R.blindBoxCount),
  装备: isLit(R.equip),
  挂机收益: TOLD,
  许愿池: isLit(R.wishBox),
  美食补给: isLit(R.gourmetSupply),
  孵蛋小屋: isLit(R.eggHouse),
  首充豪礼: isLit(R.firstRecharge),
  公会: TOLD,
  功能预告: isLit(R.funcPreview),
  主角: isLit(R.leaderEquipWearRed),
  // Its last award is an outfit for the leader's own sex.
  冒险旅程: () =>
    [1, 2].every(sex => {
      const { tempId } = awardBySex(tripRows().at(-1)!.awardList, sex)
      return configHub.roleShapeTemplateList.getAll().some(look => look.getNeedItemInfo(sex)?.[0] === tempId)
    }),
  决斗场: isLit(R.arenaFight),
  地下迷宫: has(ItemId.ADVANCE_PRISON_TICKET),
  首领讨伐: isLit(R.dayBoss),
  失落秘境: isLit(R.materialCopy),
  百炼秘境: isLit(R.commonCopy),
  时空幻域: isLit(R.shiKongMiJingTodayFight),
  秘境花园: has(ItemId.LIAN_DAO_ID),
  宝石秘境: isLit(R.gemCopyHp),
  扬帆远航: isLit(R.sailCountRed),
  英勇天梯: TOLD,
  一战到底: isLit(R.leaderCopyFight),
  天赋: isLit(R.talent),
  宝石: () => dataHub.gemInfoList.getGemTotalRedDot(),
  坐骑: isLit(R.mountStageRed),
  羽翼: isLit(R.wingStageRed),
  精灵: isLit(R.jinglingActiveRed),
  星纹: has(ItemId.STARPATTERN_CHOUJIANG_ID),
  藏品: isLit(R.collection),
  魂石: isLit(R.JinglingEquipUpRedDot),
  英雄契约: isLit(R.heroLink),
  羁绊: TOLD,
  共鸣: TOLD,
  戒指: () => dataHub.ringInfo.getRingRedDot(),
  英雄升星: TOLD,
  头衔: () => {
    const [{ tempId, count }] = configHub.titleTemplateList.getTemp(1)!.needItems
    return itemCount(tempId) >= count
  },
}

test('what a lesson is about can be done at once, also by a player who has used everything up', async () => {
  const { client, game, player } = await playingClient({}, 'newcomer')
  const { commonMessageSender, bagMessageSender, elfMessageSender } = managerHub
  const { elfInfo, itemInfoList, selfPlayerInfo: self } = dataHub
  const lessons = configHub.guideTemplateList.getAll()
  const missing: string[] = []
  while (self.currentGateId < Math.max(...lessons.map(step => step.gate_id))) {
    const gate = self.currentGateId + 1
    const names = new Set(lessons.flatMap(step => (step.gate_id === gate ? step.sysName : [])))
    const unused = itemsOf(player).filter(item => !item.place && !item.equippedHeroId)
    if (names.size > 0) for (const { tempId, count = 1 } of unused) take(player, [{ itemId: tempId, count }])
    if (hasReached(player, PanelId.ShiKongMiJingPanel)) game.command(player, 'realm', { failures: RealmLock.mostFailures })
    game.setTime(game.clock.now + 5000)
    commonMessageSender.sendGatePass()
    await client.until(() => self.currentGateId === gate)
    if (names.size === 0) continue

    await client.run(500)
    for (const { id, template, count } of itemInfoList.getItemList(configHub.itemtemplateList.BAG_TYPE_Gift))
      if (template?.can_use) bagMessageSender.sendUseItem(template.bag_type, id, count)
    await client.run(3000)
    for (const name of names) if (!SUBJECTS[name]?.()) missing.push(`${name}, gate ${gate}`)
    // Equipment needs the leader's level, and soul stones an elf.
    commonMessageSender.sendPlayerLevelUp(Raise.level, 1)
    for (const { id } of configHub.elfTemplateList.getAll())
      if (elfInfo.getActiveRedById(id)) elfMessageSender.sendData(ElfOperation.activate, id)
  }
  expect(missing).toEqual([])
})
