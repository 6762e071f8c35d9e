import { VideoConst as V } from '#battle/replay/videoConst.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { realmStage } from '#features/dungeons/secretRealm/realmRules'
import { towerPlace } from '#features/dungeons/tower/towerRules'
import { configHub, dataHub } from '#hubs'
import { HomeText } from '../homeText.table'

type Titles = readonly [title?: string, second?: string]

const modeName = (id: 'ADVANCEPRISON_ID' | 'MATERIAL_ID') =>
  configHub.copyTypeTemplateList.getInfo(configHub.copyTypeTemplateList[id])?.name ?? ''

const TITLES: Readonly<Record<number, (gateId: number) => Titles>> = {
  [V.Video_Type1]: gateId => [modeName('ADVANCEPRISON_ID'), text(SharedText.chapterGate, ...towerPlace(gateId))],
  [V.Video_Type2]: () => [text(HomeText.arena)],
  [V.Video_Type3]: gateId => [text(HomeText.secretRealm), text(SharedText.floorAndGate, ...realmStage(gateId))],
  [V.Video_Type4]: gateId => [modeName('MATERIAL_ID'), configHub.materialCopyTemplateList.getInfo(gateId)?.name],
  [V.Video_Type7]: () => [text(HomeText.clubBoss)],
  [V.Video_Type8]: () => [text(SharedText.catFoodRaid)],
  [V.Video_Type9]: () => [text(HomeText.gemRealm)],
  [V.Video_Type10]: () => [text(SharedText.setSail)],
  [V.Video_Type11]: () => [text(SharedText.valorLadder)],
  [V.Video_Type12]: () => [text(SharedText.islandWar)],
  [V.Video_Type13]: () => ['魔果庄园'],
  [V.Video_Type14]: () => {
    const { lastFightGroup, lastFightPassIndex } = dataHub.commonCopyInfo
    return [configHub.commonCopyTemplateList.getInfoByGateAndIndex(lastFightGroup, 1)?.name ?? '', `难度：${lastFightPassIndex}`]
  },
  [V.Video_Type15]: () => ['一战到底'],
}

export const replayTitles = (type: number, gateId: number): Titles => TITLES[type]?.(gateId) ?? []
