import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { FashionTemplateInfo } from './fashionTemplateList'

/** A look of a hero: its own or a skin. */
export interface Look {
  hero: HeroItemInfo
  /** The role that gives name, picture and figure. */
  roleId: number
  /** Null for the hero's own look. */
  skin: FashionTemplateInfo | null
  /** The sheet of its card. */
  picPath: string
}

/** The hero's own look, followed by its skins. */
export function looksOf(hero: HeroItemInfo): Look[] {
  const skins = configHub.fashionTemplateList.getListByRoleId(hero.templateId)
  const ownLook = { hero, roleId: hero.templateId, skin: null, picPath: skins[0]?.picPath ?? '' }
  return [ownLook, ...skins.map(skin => ({ hero, roleId: skin.id, skin, picPath: skin.picPath }))]
}

/** A hero's own look is unlocked with him, a skin by its activation. */
export function isUnlocked({ hero, skin }: Look): boolean {
  const { heroInfoList } = dataHub
  return skin ? heroInfoList.fashionActiveList.includes(skin.id) : heroInfoList.getHeroItemInfo(hero.templateId) !== null
}

export const isWorn = (look: Look): boolean => look.hero.skinId === (look.skin?.id ?? 0) && isUnlocked(look)

/** Whether the skin's item is in the bag. */
export const isPending = (look: Look): boolean =>
  !isUnlocked(look) && !!dataHub.heroInfoList.getHeroFashionList(look.hero.templateId)?.includes(look.roleId)

export const isLacking = (need: ItemInfo): boolean => dataHub.itemInfoList.getItemCount(need.tempId) < need.getCount()

/** The first look that can be activated, else the worn one. */
export function firstToShow(looks: readonly Look[]): number {
  const pending = looks.findIndex(isPending)
  return Math.max(pending >= 0 ? pending : looks.findIndex(look => look.roleId === look.hero.skinId), 0)
}
