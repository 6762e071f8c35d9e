/*
 * Builds three lines of rings with eight qualities each, and then their bag items. Each ring names
 * the next quality of its line as its upgrade.
 */
import { PropertyId as P } from '#config/properties/propertyId.table'
import { FUSE_MATERIAL } from '#features/gear/ring/ringInfo'
import { Bag, gear } from '../items/item'
import { inWords } from '../numerals'

/** Names by quality from 1, the ring's fixed property, and its value for each quality. */
const lines: [names: string[], property: number, unit: number][] = [
  [['铁誓指环', '狼牙指环', '鹰隼之戒', '战魂之戒', '狮心之戒', '屠龙之戒', '霸王之戒', '诸神黄昏'], P.attack, 60],
  [['石纹指环', '龟甲指环', '磐石之戒', '壁垒之戒', '守望之戒', '不灭之戒', '圣盾之戒', '永恒壁垒'], P.defence, 12],
  [['草环', '泉水指环', '春芽之戒', '生机之戒', '圣泉之戒', '世界树之戒', '凤凰之戒', '生命起源'], P.hp, 600],
]

/**
 * Must match the number of names in each line and the last index of `offers`.
 */
const HIGHEST_RING = 8
/** By quality: number of property slots, refines allowed, and refines needed for a free choice. */
const offers = [undefined, [1, 200, 50], [1, 200, 50], [2, 180, 45], [2, 160, 40], [3, 150, 35], [4, 120, 30], [5, 100, 25], [5, 80, 20]] as const

const REFINE_STONE = 1208001
/**
 * `line` counts from 0, `quality` from 1, so the first ring is 1402001.
 */
export const ringId = (line: number, quality: number) => 1402000 + line * 100 + quality

export const rings = lines.flatMap(([names, property, unit], line) =>
  names.map((name, i) => {
    const quality = i + 1
    // Index 0 of `offers` is only a filler, because qualities start at 1.
    const [entry_num, reset_times, select_times] = offers[quality]!
    // The property grows with the square of quality: an attack ring of quality 3 gives 60 × 9 =
    // 540. The highest ring has 0 as its upgrade.
    return {
      item_id: ringId(line, quality), name, quality, line, entry_num, entry_id: '', reset_times, select_times,
      prop_list: `${property},${unit * quality * quality}`,
      reset_items: `${REFINE_STONE},${quality * 20}`,
      update_item_id: quality < HIGHEST_RING ? ringId(line, quality + 1) : 0,
    }
  }),
)

export const ringItems = rings.map(({ item_id, name, quality, line }) =>
  gear(item_id, 11, name, `ring${quality}_${line}`, quality, `由英雄穿戴的戒指，${inWords(FUSE_MATERIAL + 1)}枚相同的戒指可以合成更高品质。`, { bag_type: Bag.rings }),
)
