import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { screenClient } from '#testing/screenClient'

test('the arrows of the ways to an item page to the end and back', async () => {
  const client = await screenClient()
  await client.open('useItemGetPathPanel', ItemId.MONEY_ITEMID_GOLD)
  // An arrow can be tapped only while there is more in its direction.
  for (const arrow of ['MHJMJTyou', 'MHJMJTzuo', 'MHJMJTyou']) await client.tap(arrow)
  await expect(client.tap('MHJMJTyou')).rejects.toThrow()
})
