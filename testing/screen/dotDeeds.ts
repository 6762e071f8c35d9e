import { aimAt, findNode, nameOfPanel, type PanelName, shownPanels } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { findNextCanOpen } from '#features/dungeons/gemCopy/gemCopyRules'
import { FloorState } from '#features/dungeons/gemCopy/messages'
import { heroesIn, teamOf } from '#features/heroes/lineUp/lineUpRules'
import { dataHub } from '#hubs'
import { FIGHTING_PLACES } from '#state/heroInfoList'
import { UpBattleType } from '#state/upBattleType.table'
import { goToHero } from './heroTab'
import { leaveReplay } from './modes'
import type { SteppedClient } from './steppedClient'

/** Returns false if there was nothing to do. */
type Deed = (client: SteppedClient) => Promise<boolean>

const isInReach = (path: string) => findNode(path) !== null && typeof aimAt(path) !== 'string'

/** Taps all of these controls that can be reached, in this order. */
const tap =
  (...paths: string[]): Deed =>
  async client => {
    let taps = 0
    for (const path of paths) {
      if (!isInReach(path)) continue
      await client.tap(path)
      taps++
    }
    return taps > 0
  }

/** Taps a node in the first cell of a list where it can be reached. */
const tapIn =
  (list: string, name: string): Deed =>
  async client => {
    const path = client
      .cells(list)
      .map((_, i) => `${list}/#${i}/${name}`)
      .find(isInReach)
    if (path) await client.tap(path)
    return path !== undefined
  }

const fight =
  (path: string): Deed =>
  async client => {
    await client.tap(path)
    await leaveReplay(client)
    await client.run()
    return true
  }

/** Uses all items of the tip. */
const use = tap('root/layer3/btn3', 'root/layer5/btn2')
const like = tap('renList/ren1/likeBtn', 'renList/ren2/likeBtn', 'renList/ren3/likeBtn')

/** These tips open under changing ids, so they are identified by their class. */
type Tip = 'ItemBatchUseTip' | 'ItemBatchPreviewUseTip'

/** Actions that put out the dot on screens where no control has it: fights, choices, questions, the awards of a score. */
const DEEDS: { readonly [panel in PanelName | Tip]?: Deed } = {
  ItemBatchUseTip: use,
  ItemBatchPreviewUseTip: use,
  heroUpStagePreview: tap('btnLayer/upBtn'),
  async heroMainPanel(client) {
    // The rows show only the fighting heroes. The talents of the others are opened from the list of all heroes.
    const hero = [...dataHub.heroInfoList.heroList.values()].find(({ templateId }) => dataHub.talentInfo.hasHeroRed(templateId))
    if (hero) await goToHero(client, hero.getName())
    return hero !== undefined
  },
  talentUpgradePanel: tap('infoLayer/layer3/btn1'),

  gourmetSupplyPanel: tap('btn2'),
  emailContentPanel: tap('getBtn'),
  friendRequestTabView: tap('=全部同意'),
  materialCopyMainPanel: tapIn('floorList', 'card/goBtn'),
  materialCopyInfoPanel: fight('battleBtn'),
  arenaMainPanel: fight('opponentList/#0/fightBtn'),
  async commonCopyMainPanel(client) {
    const copy = client.cells('mapList').findIndex(texts => texts.some(text => /剩余挑战次数：[1-9]/.test(text)))
    return tap(`mapList/#${copy}/mainImg`)(client)
  },
  async commonCopyInfoPanel(client) {
    return !client.text('timesLabel').includes('：0/') && fight('fightBtn')(client)
  },
  bossMainPanel: fight('fightBtn'),
  ShiKongMiJingPanel: tap('btn'),
  shiKongMiJingInfoPanel: fight('battleBtn'),
  sailCopySelectPanel: tap('content/#0'),
  async gemCopyMainPanel(client) {
    const { gemCopyInfo: floor } = dataHub
    while (floor.curState === FloorState.searching && floor.curLeftHp > 0)
      await client.tap(`center/cellLayer/gemCopyMainPanel_girdItem${findNextCanOpen(floor.curDotList!) + 1}`)
    return tap('fightBtn', 'dialogTipPanel:rightBtn')(client)
  },
  gemCopyInfoPanel: fight('battleBtn'),
  leaderCopySelectTeamPanel: tap('downPart/itemList/#0', '=进入副本', 'dialogTipPanel:rightBtn'),
  async leaderCopyMainPanel(client) {
    // The run continues until a hero has been defeated.
    await client.command('nextFight', { win: false })
    await client.tap('downLayer/hero1/cellPos')
    return fight('downLayer/fightBtn')(client)
  },

  touxiangTabView: tap('itemList/#0/#0', 'okBtn'),
  touxiangKuangTabView: tap('itemList/#0/#0', 'okBtn'),

  missionDailyPanel: tap('box1'),
  missionAchievementPanel: tap('boxBtn'),
  adventureTripPanel: tapIn('trackList', 'gridPos'),

  blindBoxPanel: tap('controls/manyBtn'),
  customTenDrawPanel: tap('btn1'),
  customTenRewardPanel: tap('keepBtn', 'dialogTipPanel:rightBtn'),
  madeGiftChoosePanel: tap('itemList/#0/gridPos', 'btn1'),
  functionPreviewPanel: tapIn('itemList', 'gridPos'),
  gemRankAwardPanel: tap('dayAwardBtn'),

  gateRankPanel: like,
  fightRankPanel: like,
  async robCatFoodTabView(client) {
    // An empty bowl opens the list of foods for it.
    await tap(
      'infoLayer/myItemPos1/~暂未收集/icon',
      'infoLayer/myItemPos2/~暂未收集/icon',
      'infoLayer/myItemPos3/~暂未收集/icon',
    )(client)
    return tapIn('infoLayer/itemListView', 'getBtn')(client)
  },
  getCatFoodInfoPanel: tap('btnLayer/getBtn'),
  async heroBattleSelectPanel(client) {
    const isRaid = client.isShown('downPart/sureBtn')
    const placed = () => heroesIn(teamOf(isRaid ? UpBattleType.RobCatFoodBattle : UpBattleType.MainLine)).length
    const [before, most] = [placed(), isRaid ? 1 : FIGHTING_PLACES]
    // Heroes who already fight are listed first.
    const heroes = client.cells('downPart/itemList').map((_, i) => `downPart/itemList/#${i}`)
    for (const hero of heroes.slice(before)) if (placed() < most && isInReach(hero)) await client.tap(hero)
    if (isRaid) await client.tap('downPart/sureBtn')
    return placed() > before
  },
}

/** A tip that floats by covers nothing. */
export const frontPanel = () => shownPanels().find(panel => panel.getPanelId() !== PanelId.targetFloatTip)!

/** Performs the action for the front panel. Returns whether there was something to do. */
export async function doDeed(client: SteppedClient): Promise<boolean> {
  const deed = DEEDS[nameOfPanel(frontPanel()) as PanelName | Tip]
  return deed !== undefined && deed(client)
}
