import { expect, test } from 'vitest'
import { Bag, type ItemRow } from './item'
import items from './items.table'

/** The category of titles. All titles have the same picture, a laurel, since they differ only in their names. */
const TITLE = 320
/** The sheet of heroes' faces. A hero and his fragments have the same picture. */
const FACES = 'roleIcon/'

function sharedPictures(kindOf: (row: ItemRow) => string | number): [picture: string, kinds: unknown[]][] {
  const kinds = new Map<string, Set<string | number>>()
  for (const row of items.rows as readonly ItemRow[]) {
    const picture = `${row.sheet_pic}/${row.pic}`
    if (!picture.startsWith(FACES)) kinds.set(picture, (kinds.get(picture) ?? new Set()).add(kindOf(row)))
  }
  return [...kinds].filter(([, of]) => of.size > 1).map(([picture, of]) => [picture, [...of]])
}

test('things of different kinds never share a picture', () => {
  expect(sharedPictures(({ category_id }) => category_id)).toEqual([])
})

test('no two materials in the bag share a picture', () => {
  const isMaterial = ({ bag_type, category_id }: ItemRow) => bag_type === Bag.materials && category_id !== TITLE
  expect(sharedPictures(row => (isMaterial(row) ? row.name : row.category_id))).toEqual([])
})
