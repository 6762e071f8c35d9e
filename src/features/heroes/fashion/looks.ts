import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { FashionTemplateInfo } from './fashionTemplateList'

/** One way in which a hero can look. */
export interface Look {
  hero: HeroItemInfo
  /** The role that gives name, picture and figure. */
  roleId: number
  /** Null for the hero's own look. */
  skin: FashionTemplateInfo | null
  /** The sheet of its card. */
  picPath: string
}

/** The hero's own look, then its listed skins. */
export function looksOf(hero: HeroItemInfo): Look[] {
  const skins = configHub.fashionTemplateList.getListByRoleId(hero.templateId)
  const own = { hero, roleId: hero.templateId, skin: null, picPath: skins[0]?.picPath ?? '' }
  return [own, ...skins.map(skin => ({ hero, roleId: skin.id, skin, picPath: skin.picPath }))]
}

/** An own look comes with its hero, a skin with its activation. */
export function isUnlocked({ hero, skin }: Look): boolean {
  const { heroInfoList } = dataHub
  return skin ? heroInfoList.fashionActiveList.includes(skin.id) : heroInfoList.getHeroItemInfo(hero.templateId) !== null
}

export const isWorn = (look: Look): boolean => look.hero.skinId === (look.skin?.id ?? 0) && isUnlocked(look)

/** Its item lies in the bag. */
export const isPending = (look: Look): boolean =>
  !isUnlocked(look) && !!dataHub.heroInfoList.getHeroFashionList(look.hero.templateId)?.includes(look.roleId)

export const isLacking = (need: ItemInfo): boolean => dataHub.itemInfoList.getItemCount(need.tempId) < need.getCount()

/** The first that waits to be activated, else the one that is worn. */
export function firstToShow(looks: readonly Look[]): number {
  const pending = looks.findIndex(isPending)
  return Math.max(pending >= 0 ? pending : looks.findIndex(look => look.roleId === look.hero.skinId), 0)
}
