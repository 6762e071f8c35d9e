import { VideoConst as V } from '#battle/replay/videoConst.table'
import { text } from '#core/text/yuyanbaoManager'
import { realmStage } from '#features/dungeons/secretRealm/realmRules'
import { towerPlace } from '#features/dungeons/tower/towerRules'
import { configHub, dataHub } from '#hubs'

type Titles = readonly [title: string, second?: string]

const modeName = (id: 'ADVANCEPRISON_ID' | 'MATERIAL_ID') =>
  configHub.copyTypeTemplateList.getInfo(configHub.copyTypeTemplateList[id])?.name ?? ''

const TITLES: Readonly<Record<number, (gateId: number) => Titles>> = {
  [V.Video_Type1]: gateId => [modeName('ADVANCEPRISON_ID'), text(10000601, ...towerPlace(gateId))],
  [V.Video_Type2]: () => [text(10000616)],
  [V.Video_Type3]: gateId => [text(10000437), text(10000436, ...realmStage(gateId))],
  [V.Video_Type4]: gateId => [modeName('MATERIAL_ID'), configHub.materialCopyTemplateList.getInfo(gateId)?.name],
  [V.Video_Type7]: () => [text(10000715)],
  [V.Video_Type8]: () => [text(10000611)],
  [V.Video_Type9]: () => [text(10000905)],
  [V.Video_Type10]: () => [text(10001098)],
  [V.Video_Type11]: () => [text(10001099)],
  [V.Video_Type12]: () => [text(10001152)],
  [V.Video_Type13]: () => ['魔果庄园'],
  [V.Video_Type14]: () => {
    const { lastFightGroup, lastFightPassIndex } = dataHub.commonCopyInfo
    return [configHub.commonCopyTemplateList.getInfoByGateAndIndex(lastFightGroup, 1)?.name ?? '', `难度：${lastFightPassIndex}`]
  },
  [V.Video_Type15]: () => ['一战到底'],
}

/** Null for a type without titles. */
export const replayTitles = (type: number, gateId: number): Titles | null => TITLES[type]?.(gateId) ?? null
