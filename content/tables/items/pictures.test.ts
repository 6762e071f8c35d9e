import { expect, test } from 'vitest'
import { Bag, type ItemRow } from './item'
import items from './items.table'

/** The words of a title are its name alone, so all titles are the same laurel. */
const TITLE = 320

test('no two materials in the bag share a picture', () => {
  const namesOf = new Map<string, string[]>()
  for (const { name, pic, sheet_pic, bag_type, category_id } of items.rows as readonly ItemRow[]) {
    if (bag_type !== Bag.materials || category_id === TITLE) continue
    const picture = `${sheet_pic}/${pic}`
    namesOf.set(picture, [...(namesOf.get(picture) ?? []), name])
  }
  expect([...namesOf].filter(([, names]) => names.length > 1)).toEqual([])
})
