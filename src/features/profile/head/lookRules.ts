import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import type { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { configHub, dataHub } from '#hubs'
import { ProfileText } from '../profileText.table'

/** The differences between the pickers of avatars and frames. */
export interface LookKind {
  type: number
  /** The look that every player has. */
  defaultId: number
  missing: string
  wornId(): number
}

export const HEADS: LookKind = {
  type: ShapeType.head,
  defaultId: 3001,
  missing: '头像数据不存在',
  wornId: () => dataHub.selfPlayerInfo.headId,
}
export const FRAMES: LookKind = {
  type: ShapeType.headKuang,
  defaultId: 4001,
  missing: '头像框数据不存在',
  wornId: () => dataHub.selfPlayerInfo.headKuang,
}

const HERO_HEADS = { first: 3201, last: 4000 }

/** Whether the player owns the look, permanently or for a time that is not over. */
export function isUsable(id: number): boolean {
  const state = dataHub.settingInfo.getHeadState(id)
  return state === 0 || state >= now()
}

/** First the looks that can be activated, then the owned ones, then the rest. */
export function sortedLookIds(type: number): number[] {
  const { settingInfo } = dataHub
  const rank = (id: number) => (settingInfo.canHeadActive(id) ? 0 : settingInfo.getHeadState(id) >= 0 ? 1 : 2)
  const ids = configHub.roleShapeTemplateList.getList(type).map(({ id }) => id)
  return ids.sort((a, b) => rank(a) - rank(b) || a - b)
}

export const neededItemOf = (look: RoleShapeTemplateInfo | null) =>
  configHub.itemtemplateList.getTemp(look?.getNeedItemInfo()?.[0] ?? 0)

export function describeLook(look: RoleShapeTemplateInfo): string {
  const item = neededItemOf(look)
  const isHeroHead = look.type === ShapeType.head && look.id >= HERO_HEADS.first && look.id <= HERO_HEADS.last
  if (!item || !isHeroHead) return item?.description ?? ''
  return text(ProfileText.opensWithHero, configHub.roleTemplateList.getInfo(item.scriptArr[0])?.name ?? '')
}
