import { ItemCategory } from '#config/items/itemId.table'
import { SkinActiveMessage, SkinActiveRequest, SkinSelectMessage, SkinSelectRequest } from '#features/gear/bag/messages'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import { needs, take } from '../gear/bag'
import { giveLook } from '../growth/looks'
import { heroOf, tellHeroes } from './roster'

const [QUIET, NEW] = [0, 1]

const state = playerState('skins', () => ({ active: [] as number[] }))

needs[ItemCategory.HERO_FASHION] = (player, { heroSkin }) => (state(player).active.includes(heroSkin.skinId) ? 0 : 1)

/** Skins of heroes. */
export const skins: Feature = {
  login: { heroes: player => player.send(SkinActiveMessage, { flag: QUIET, skinIds: state(player).active }) },
  requests: [
    on(SkinActiveRequest, (player, { skinId }) => {
      const skin = configHub.fashionTemplateList.getTemp(skinId)
      const { active } = state(player)
      if (
        !skin ||
        active.includes(skinId) ||
        !take(
          player,
          skin.need_item.map(([itemId, count]) => ({ itemId, count })),
        )
      )
        return
      active.push(skinId)
      player.send(SkinActiveMessage, { flag: NEW, skinIds: [skinId] })
      const head = configHub.roleShapeTemplateList.getIdByItemTempInfoId(skin.need_item[0][0])
      if (head) giveLook(player, head)
      if (heroOf(player, skin.roleId)) tellHeroes(player, [skin.roleId])
    }),
    on(SkinSelectRequest, (player, { heroId, skinId }) => {
      const hero = heroOf(player, heroId)
      const isOwn = configHub.fashionTemplateList.getTemp(skinId)?.roleId === heroId && state(player).active.includes(skinId)
      if (!hero || (skinId !== 0 && !isOwn)) return
      hero.skinId = skinId
      player.send(SkinSelectMessage, { heroId, skinId })
    }),
  ],
  heroPropertys: (player, heroId) =>
    state(player)
      .active.flatMap(id => configHub.fashionTemplateList.getTemp(id) ?? [])
      .flatMap(skin => (skin.roleId === heroId ? skin.property : [])),
}
