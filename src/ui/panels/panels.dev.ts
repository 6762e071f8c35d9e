import { LiveHand } from '#boot/dev/liveHand'
import { openSample, prepareSample } from '#boot/dev/sample'
import { samples } from '#boot/dev/samples'
import { PanelId } from '#config/panels/panelId.table'
import type { SidePage } from '#engine/browser/sidePages'
import { configHub, managerHub } from '#hubs'

/** Reads a panel's id from "20", "bagPanel" or "20 bagPanel". */
function idOf(text: string): number {
  const [first] = text.split(' ')
  const id = Number(first) || PanelId[first as keyof typeof PanelId]
  if (!configHub.panelInfoList.getPanelInfo(id)) throw new Error(`no panel "${text}"`)
  return id
}

/** Opens a sample for the player who is logged in, even if the sample names another account. */
async function showSample(id: string): Promise<void> {
  const sample = samples.find(({ id: sampleId }) => sampleId === id)
  if (!sample) throw new Error(`no sample "${id}"`)
  const hand = new LiveHand()
  await prepareSample(hand, sample)
  await openSample(hand, sample)
  await sample.act?.(hand)
}

const panel = { name: 'id or name', choices: () => Object.entries(PanelId).map(([name, id]) => `${id} ${name}`) }

export default {
  title: 'Panels',
  actions: [
    {
      name: 'Open',
      fields: [panel, { name: 'parameters, as JSON' }],
      run: (id, params) => managerHub.uiManager.showPanel(idOf(id), params ? JSON.parse(params) : undefined),
    },
    { name: 'Show', fields: [{ name: 'sample', choices: () => samples.map(sample => sample.id) }], run: showSample },
    { name: 'Close', fields: [panel], run: id => managerHub.uiManager.closePanel(idOf(id)) },
    { name: 'Close all', run: () => managerHub.uiManager.closeAllPanel() },
    {
      name: 'Follow',
      fields: [{ name: 'jump link', value: '1$52$0$$0$0$0$100' }],
      run: link => managerHub.triggerManager.doTriggerByStr(link),
    },
  ],
} satisfies SidePage
