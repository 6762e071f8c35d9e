import { VideoConst } from '#battle/replay/videoConst.table'
import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'

const ITEMS = [ItemId.MONEY_ITEMID_COOPER, ItemId.MONEY_ITEMID_GOLD, ItemId.STAGE_STONE_TEMPLATE_ID, ItemId.EQUIP_STONE]
const awards = (count: number) => Array.from({ length: count }, (_, i) => ItemInfo.of(ITEMS[i % ITEMS.length], 36_000 >> (2 * i)))
const record = () => dataHub.videoList.getVideo(1)

async function openStatistics(hand: Hand): Promise<void> {
  const { videoId } = (await hand.command('replay', { type: VideoConst.Video_Type11, win: true })) as { videoId: number }
  await hand.tap('videoFightPanel:btnLayer/tiaoguo')
  managerHub.videoMessageSender.sendGetBattleDetailData(VideoConst.Video_Type11, 0, [videoId])
}

export default [
  { panel: 'winPanel', params: () => [awards(3), record()] },
  { panel: 'winPanel', name: 'many', params: () => [awards(7)] },
  { panel: 'gateWinPanel', params: () => [text(SharedText.gate, 307), awards(6)] },
  { panel: 'failPanel' },
  { panel: 'gateFailPanel', params: () => [text(SharedText.fightLost)] },
  { panel: 'failStateReplayPanel', params: () => [record()] },
  { panel: 'fightResultDataPanel', once: true, open: hand => openStatistics(hand) },
] satisfies Sample[]
