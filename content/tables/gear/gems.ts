/*
 * Builds twelve levels for each of four gem places, and then one bag item for each gem. Both share
 * the id from `gemId`, and each gem points to the one a level below it.
 */
import { PropertyId as P } from '#config/properties/propertyId.table'
import { gemLine } from '#features/gear/gem/gemTemplateList'
import type { ItemPicture } from '../../sheets/items.table'
import { Bag, item } from '../items/item'
import { inWords } from '../numerals'

/** By place: name, picture, property and its value at level 1. */
const places: [name: string, pic: ItemPicture, property: number, unit: number][] = [
  ['烈焰宝石', 'gemRuby', P.attack, 40],
  ['碧海宝石', 'sapphire', P.defence, 8],
  ['翡翠宝石', 'gemLeaf', P.hp, 400],
  ['紫晶宝石', 'gemViolet', P.finalHurtAdd, 30],
]

/** The second property of each place, and the level that brings it. */
const BONUSES = [P.attackRate, P.defenceRate, P.hpRate, P.critical]
/**
 * The bonus grows by 20 a level, from 20 at level 4 to 180 at level 12.
 */
const BONUS_FROM = 4
const HIGHEST_GEM = 12
export const gemId = (place: number, level: number) => 1403000 + place * 100 + level
/**
 * Level 4 gives quality 3. Levels 10 to 12 all have quality 8 because of the cap.
 */
const qualityOf = (level: number) => Math.min(8, Math.ceil(level * 0.75))

export const gems = places.flatMap(([name, pic, property, unit], i) =>
  Array.from({ length: HIGHEST_GEM }, (_, below) => {
    const [place, level] = [i + 1, below + 1]
    // `below` is also the previous level, so level 1 gets 0 as `last_item_id`. A level 5 ruby has
    // 262 attack (40 × 1.6⁴, rounded) and a bonus of 40.
    return {
      item_id: gemId(place, level), last_item_id: below && gemId(place, below), place, level, name: `${level}级${name}`, pic,
      prop_list: `${property},${Math.round(unit * 1.6 ** below)}${level >= BONUS_FROM ? `|${BONUSES[i]},${20 * (level - BONUS_FROM + 1)}` : ''}`,
    }
  }),
)

export const gemItems = gems.map(({ item_id, place, level, name, pic }) =>
  item(item_id, 30 + place, name, pic, qualityOf(level), `镶嵌在英雄身上的宝石，${inWords(gemLine.count)}颗相同的宝石可以合成更高一级。`, { bag_type: Bag.gems }),
)
