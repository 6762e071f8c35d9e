/*
 * Opens the leader's screen through a whole client and checks that its figure wears wings, plays
 * "show", and is destroyed together with the wings once all screens are closed.
 */
import { expect, test, vi } from 'vitest'
import { screenClient } from '#testing/screenClient'
import { UIModel } from './uiModel'

test("the leader's screen shows a figure that greets and wears its wings, and that ends with the screen", async () => {
  const client = await screenClient()
  await client.tap('mainMenu:down/icon3')
  await client.shown('heroMainPanel')
  await client.run()
  const loads = vi.spyOn(UIModel.prototype, 'startLoad')
  await client.tap('myInfoLayer/touchArea')
  await client.shown('roleUpgradePanel')
  // The screen creates the model itself, so the test takes the object on which startLoad was last
  // called.
  const model = loads.mock.contexts.at(-1) as UIModel
  const wings = await client.until(() => model.getBone('CB_GD')?.find('wings'))
  expect(model.getModel()!.animator!.state).toBe('show')
  await client.closeAll()
  expect([model.destroyed, wings.destroyed]).toEqual([true, true])
})
