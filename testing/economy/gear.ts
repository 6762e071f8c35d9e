import { ItemId } from '#config/items/itemId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { ArtifactEquipRequest, GemEquipRequest } from '#features/gear/equip/messages'
import {
  RingEquipRequest,
  RingOneKeyFuseRequest,
  RingRefineRequest,
  RingRefineResultMessage,
  RingRefineResultRequest,
} from '#features/gear/ring/messages'
import { configHub, dataHub } from '#hubs'
import { itemById, itemsOf } from '#server/features/gear/bag'
import { heroOf } from '#server/features/heroes/roster'
import { inTurn, type Seat } from './seat'

/** Bag types. */
const [ARTIFACTS, RINGS, GEMS] = [6, 7, 8]
const PLACES = [1, 2]
/** The mode of a refine after which the player chooses between the old and the new property. */
const COMPARE = 2
const WANTED: readonly number[] = [P.attackRate, P.hpRate, P.hurtAdd, P.hurtAnti]

export const qualityOf = (itemId: number): number => configHub.itemtemplateList.getTemp(itemId)?.quality ?? 0
const team = () => dataHub.heroInfoList.getBattleHeroIds().map(id => dataHub.heroInfoList.getHeroItemInfo(id)!)
const bestOf = ({ player }: Seat, bagType: number) =>
  itemsOf(player)
    .filter(item => item.bagType === bagType)
    .sort((a, b) => qualityOf(b.tempId) - qualityOf(a.tempId))

/** Gives artifacts and gems to the heroes who have none. */
async function fillPlaces(seat: Seat): Promise<void> {
  const free = (bagType: number) => bestOf(seat, bagType).filter(item => !item.equippedHeroId)
  for (const { templateId: heroId } of team().filter(hero => !hero.artifactId)) {
    const [best] = free(ARTIFACTS)
    if (best) await seat.ask(ArtifactEquipRequest, { from: 0, to: heroId, itemId: best.id })
  }
  for (const { templateId: heroId, gemList } of team())
    if (gemList.length === 0) for (const { id } of free(GEMS).slice(0, 4)) await seat.ask(GemEquipRequest, { itemId: id, heroId })
}

/** Gives the best rings to the team. */
async function wearRings(seat: Seat): Promise<void> {
  const { ask, player } = seat
  await ask(RingOneKeyFuseRequest, { ringId: 0 })
  const places = team().flatMap(({ templateId: heroId }) => PLACES.map(place => ({ heroId, place })))
  for (const [i, ring] of bestOf(seat, RINGS).slice(0, places.length).entries()) {
    const { heroId, place } = places[i]
    if (heroOf(player, heroId)!.rings[place - 1] !== ring.id) await ask(RingEquipRequest, { ringId: ring.id, place, heroId })
  }
}

const rankOf = (propertyId: number): number => {
  const { quality, prop_type } = configHub.ringPropertyTemplateList.getTemp(propertyId)!
  return quality + (WANTED.includes(prop_type) ? 0.5 : 0)
}

/** Refines until each property is of its ring's quality and of a wanted kind. */
async function refineRings({ ask, have, lastOf, player }: Seat): Promise<void> {
  const rings = team().flatMap(({ templateId }) => heroOf(player, templateId)!.rings.filter(id => id > 0))
  for (const ringId of rings) {
    const { tempId, ringPropertyList: properties = [] } = itemById(player, ringId)!
    const { quality } = configHub.ringTemplateList.getTemp(tempId)!
    for (let slot = 1; slot <= properties.length; slot++)
      while (rankOf(properties[slot - 1]) <= quality) {
        const before = have(ItemId.XILIAN_STONE_TEMPLATE_ID)
        await ask(RingRefineRequest, { ringId, mode: COMPARE, slot })
        if (have(ItemId.XILIAN_STONE_TEMPLATE_ID) === before) return
        const [{ propertyId }] = lastOf(RingRefineResultMessage)!.results
        const better = rankOf(propertyId) > rankOf(properties[slot - 1]) ? propertyId : properties[slot - 1]
        await ask(RingRefineResultRequest, { ringId, propertyId: better })
      }
  }
}

export const handOutGear = inTurn(fillPlaces, wearRings, refineRings)
