import { expect, test } from 'vitest'
import { middleOf, obstacleOf } from '#boot/dev/nodePaths'
import { wardrobeItems } from '#content/tables/leader/wardrobe'
import { stage } from '#engine'
import { managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { screenClient } from '../screenClient'

// Faults that the random player has found. What a seed does changes with every new button, so each is kept as its own steps.

test('a wardrobe piece that is only shown, as in a preview of awards, has its tip', async () => {
  const client = await screenClient()
  const piece = ItemInfo.of(wardrobeItems[0].id)
  managerHub.tipsManager.showMountTip(piece)
  await client.shown('mountEquipTip')
  expect(client.texts('mountEquipTip:')).toContain(piece.getItemName())
})

test('the rules close without an error while their text still springs back', async () => {
  const client = await screenClient()
  await client.open('playerRullerPanel', { desc: '规则<br/>'.repeat(60) })
  const { x, y } = middleOf(client.node('scrollView'))
  stage.pointers.down(1, x, y)
  for (const dy of [50, 150, 300]) {
    stage.pointers.move(1, x, y + dy)
    await client.run(30)
  }
  stage.pointers.up(1, x, y + 300)
  await client.tapOutside()
  expect(client.isOpen('playerRullerPanel')).toBe(false)
})

test('taps do not go through the log-in view to the screen of the player who has left', async () => {
  const client = await screenClient({ height: 1600 })
  const icons = ['mainMenu:down/icon6', 'fightPanel:down/dialogBtn'].map(path => client.node(path))
  managerHub.sdkApi.switchAccountCallback()
  await client.shown('startLoginPanel')
  expect(icons.map(obstacleOf)).toEqual([expect.stringMatching(/covered|hidden/), expect.stringMatching(/covered|hidden/)])
})
