/*
 * Feeds bag and elf messages into test hubs and checks the records and red dots that
 * `dataHub.elfInfo` derives from them. The hubs are set up again before each test with small
 * tables and every system open; a panel id in `closed` shuts its system. Stones are sent before
 * the elf message, because updateData looks up worn and free stones while it handles that message.
 */
import { beforeEach, expect, test } from 'vitest'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { BagInfoMessage } from '#features/gear/bag/messages'
import { dataHub } from '#hubs'
import { openSystems, rows, testHubs } from '#testing/testHubs'
import { ElfEquipTemplateInfo } from './elfEquipTemplateList'
import { ElfStarTemplateInfo } from './elfStarTemplateList'
import { ElfTemplateInfo } from './elfTemplateList'
import { ElfDataMessage } from './messages'

const [SPARK, DROP] = [1, 2]
/**
 * SPARK's activation item. The star table asks for 10 pieces for star 1 and 20 for star 2.
 */
const PIECE = 60
/** A line of three for place 1, and a stone of place 2. */
const [LOW, MIDDLE, HIGH, OTHER] = [81, 82, 83, 91]

const tables = {
  itemtemplateList: rows(
    ItemTemplateInfo,
    ...[LOW, MIDDLE, HIGH].map(id => ({ id, bag_type: 13, category_id: 81 })),
    { id: OTHER, bag_type: 13, category_id: 82 },
    { id: PIECE, bag_type: 13, category_id: 39 },
  ),
  elfTemplateList: rows(
    ElfTemplateInfo,
    { id: SPARK, quality: 3, oneItemId: PIECE, figureId: 7 },
    { id: DROP, quality: 3, figureId: 8 },
  ),
  elfStarTemplateList: rows(ElfStarTemplateInfo, ...[1, 2].map(star => ({ quality: 3, star, needPiece: star * 10 }))),
  elfEquipTemplateList: rows(
    ElfEquipTemplateInfo,
    { itemId: LOW, place: 1, level: 1 },
    { itemId: MIDDLE, lastItemId: LOW, place: 1, level: 2 },
    { itemId: HIGH, lastItemId: MIDDLE, place: 1, level: 3 },
    { itemId: OTHER, place: 2, level: 1 },
  ),
}

let hubs: ReturnType<typeof testHubs>
let closed: number[]
const elves = () => dataHub.elfInfo

beforeEach(() => {
  hubs = testHubs(tables)
  closed = []
  // The callback reads `closed` at each call, so a test can shut a system later by assigning a new
  // list.
  openSystems((id: number) => !closed.includes(id))
})

const stones = (...list: [id: number, tempId: number, count?: number][]) =>
  hubs.receive(BagInfoMessage, {
    bagType: 13,
    entries: list.map(([id, tempId, count = 1]) => ({ exists: true, id, item: { tempId, details: { count } } })),
  })
const elf = (id: number, level: number, star: number, ...equipIdArray: number[]) =>
  hubs.receive(ElfDataMessage, { elves: [{ id, level, star, equipIdArray }] })

// A merge takes three stones, and the worn one counts. With one more there are two, so the third
// must come from three LOW stones; two LOW are not enough.
test.each<[string, [number, number, number?][], boolean]>([
  ['two more of its kind', [[2, MIDDLE, 2]], true],
  [
    'one more and three of the kind below',
    [
      [2, MIDDLE],
      [3, LOW, 3],
    ],
    true,
  ],
  [
    'one more and two of the kind below',
    [
      [2, MIDDLE],
      [3, LOW, 2],
    ],
    false,
  ],
  ['two that another elf wears', [[9, MIDDLE, 2]], false],
])('a worn stone merges with %s', (_, others, expected) => {
  stones([1, MIDDLE], ...others)
  elf(SPARK, 1, 1, 1)
  // Only the last row puts a stone 9 in the bag. There DROP wears it, so it can't be used for
  // SPARK's merge.
  elf(DROP, 1, 1, 9)
  expect(elves().canEquipSoulUpgrade(dataHub.itemInfoList.getItemInfo(1)!)).toBe(expected)
})

test('an empty place or a worse stone gives the dot, of equals the first is the best', () => {
  stones([1, LOW], [2, MIDDLE], [3, MIDDLE])
  elf(SPARK, 1, 1, 1)
  // Stones 2 and 3 have the same level, and only a higher level replaces the best one found so
  // far.
  expect(elves().getBestEquipByPlace(1)?.id).toBe(2)
  expect(elves().getElfRedDot(SPARK)).toBe(true)
  elf(SPARK, 1, 1, 2)
  // Stone 3 only equals the worn stone 2, and two MIDDLE with one LOW are too few for a merge.
  expect(elves().getElfRedDot(SPARK)).toBe(false)
  stones([4, OTHER])
  // Sent again so that updateData works out the dots with OTHER in the bag. Place 2 is empty, so
  // any stone for it improves the elf.
  elf(SPARK, 1, 1, 2)
  expect(elves().getElfRedDot(SPARK)).toBe(true)
  // These two getters check the system when they are read, so no new message is needed.
  closed = [PanelId.elfSoulStoneTabView]
  expect([elves().getElfRedDot(SPARK), elves().getEquipTotalRedDot()]).toEqual([false, false])
})

test('pieces give their dots for the activation and for the next star', () => {
  const dots = (count: number) => {
    dataHub.itemInfoList.updateItemCountByItemTempId(PIECE, count)
    elves().updateActiveRedRed()
    elves().updateStarlRed()
    return [elves().getActiveRedById(SPARK), elves().getStarRedById(SPARK)]
  }
  // No elf is active yet, so the star dot stays off even when 10 pieces allow the activation.
  expect([dots(9), dots(10)]).toEqual([
    [false, false],
    [true, false],
  ])
  elf(SPARK, 1, 1)
  // At star 1 the activation dot still compares with 10 pieces, while the star dot needs the 20 of
  // star 2.
  expect([dots(10), dots(20)]).toEqual([
    [true, false],
    [true, true],
  ])
  elf(SPARK, 1, 2)
  // Star 2 is the highest in the table, so even 99 pieces give no dot.
  expect(dots(99)).toEqual([false, false])
  closed = [PanelId.elfMainPanel]
  // Only what is told after this point counts, since the earlier calls have already reported this
  // dot.
  const told = hubs.told.length
  elves().updateActiveRedRed()
  expect(hubs.told.slice(told).filter(([, id]) => id === RedDot.jinglingActiveRed)).toEqual([])
})

test('elves that a message leaves out keep what they have', () => {
  stones([1, LOW])
  elf(SPARK, 3, 2, 1)
  elf(DROP, 5, 1)
  expect(elves().getItemInfo(SPARK)).toMatchObject({ level: 3, star: 2, equipIdArray: [1] })
  expect(elves().getHightLevelFigureId()).toBe(8)
  // The message carries no stone ids. readBytes must therefore also drop the stone that was cached
  // for place 1.
  elf(SPARK, 3, 2)
  expect(elves().getItemInfo(SPARK).getEquipInfoMapByPlace(1)).toBeNull()
})
