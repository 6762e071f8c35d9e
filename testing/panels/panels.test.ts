import { expect, test } from 'vitest'
import { samples } from '#boot/dev/samples'
import { panelRows } from '#config/panels/panelRecords.table'
import { configHub, managerHub } from '#hubs'
import { screenClient } from '../screenClient'
import { checkSample } from './checkSample'

// The checks of `npm run panels` that need no canvas, on a tall screen; the browser tests run them at the design height.

test('each sample has a name of its own', () => {
  const ids = samples.map(sample => sample.id)
  expect(ids.filter((id, i) => ids.indexOf(id) !== i)).toEqual([])
})

for (const sample of samples)
  test(`${sample.folder} ${sample.id}`, async () => {
    const client = await screenClient({ account: sample.account, height: 1600 })
    expect(await checkSample(client, sample)).toEqual([])
  })

test('a panel that is not built opens its placeholder', async () => {
  const client = await screenClient()
  const { uiManager, systemOpenTester } = managerHub
  systemOpenTester.isCanShow = () => true
  for (const [id, name, , , host] of panelRows) {
    const { panelInfoList } = configHub
    if (host !== null || panelInfoList.getGroupList(id) || uiManager.isBuilt(panelInfoList.getPanelInfo(id)!)) continue
    uiManager.showPanel(id)
    // The replay's own panels lie in a layer that is hidden while none plays.
    if (panelInfoList.isNoDisposePanel(id)) await client.until(() => uiManager.hasShowPanel(id))
    else await client.shown(name)
    uiManager.closePanel(id)
  }
})
