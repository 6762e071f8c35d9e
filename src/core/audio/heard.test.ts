import { expect, test, vi } from 'vitest'
import { screenClient } from '#testing/screenClient'

const address = (id: number) => `resources/res/audio/${id}.mp3`
const [CLICK, FANFARE] = [1001, 1006].map(address)

test('cards and switches click once, as buttons do, and each kind of victory has its fanfare', async () => {
  const client = await screenClient()
  const play = vi.spyOn(client.services.sound, 'playSound')
  const heard = () => play.mock.calls.splice(0).map(([url]) => url)
  for (const [panel, node] of [
    ['heroMainPanel', 'heroList/#0/infoLayer/touchArea'],
    ['heroMainPanel', 'myInfoLayer/touchArea'],
    ['heroBagPanel', 'listview/#0'],
    ['normalShopPanel', 'itemList/#0/bg'],
    ['emailPanel', 'emailList/#2/bg'],
    ['settingPanel', 'row1/toggle'],
    ['settingPanel', 'check2'],
    ['copyMainPanel', 'itemListView/~地下迷宫'],
  ] as const) {
    await client.open(panel)
    heard()
    await client.tap(node)
    expect([node, heard()]).toEqual([node, [CLICK]])
    await client.closeAll()
  }

  await client.open('settingPanel')
  await client.tap('row2/toggle')
  expect(heard()).toEqual([])
  await client.tap('row2/toggle')
  expect(heard()).toEqual([CLICK])

  for (const [panel, params] of [
    ['bossWinPanel', [[]]],
    ['sailCopyWinPanel', []],
    ['farmWinPanel', []],
    ['advancePrisonWinPanel', []],
  ] as const) {
    await client.open(panel, params)
    expect([panel, heard()]).toEqual([panel, [FANFARE]])
    await client.closeAll()
  }
})
