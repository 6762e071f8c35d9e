/*
 * Lists the sailing panels as samples together with the steps that bring them up. Some are reached
 * by a tap on the sailing map, others enter the map first and then take parameters built from the
 * tables.
 */
import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { dataHub, managerHub } from '#hubs'
import { piratesOf } from './sailRules'

const COPY = 12

async function enter(hand: Hand): Promise<void> {
  managerHub.sailCopyMessageSender.sendEnterSail(dataHub.sailInfo.currentInsideId)
  await hand.shown('sailCopyMainPanel')
  await hand.run()
}

/**
 * Gives the `open` step that a sample spreads into its entry.
 */
const fromMap = (path: string) => ({ open: (hand: Hand) => enter(hand).then(() => hand.tap(path)) })
/**
 * Pirates count from 1, so `pirate(5)` reads element 4. The tables are read when the inner
 * function is called, not while this module loads.
 */
const pirate = (index: number) => () => [COPY, piratesOf(COPY)[index - 1]] as const
/**
 * Element 5 is pirate 6; at most two of his conditions count as met.
 */
const won = () =>
  [{ copyId: COPY, pirateIndex: 6, isFirstWin: true, met: piratesOf(COPY)[5].check_star_list.slice(0, 2) }] as const

export default [
  { panel: 'sailCopyMainPanel', open: enter },
  { panel: 'sailCopyMainPanel', name: 'met', open: enter, act: hand => hand.tap('downLayer/goupBtn').then(() => hand.run(1500)) },
  { panel: 'sailCopySelectPanel', ...fromMap('downLayer/selectBtn') },
  {
    panel: 'sailCopySelectPanel',
    name: 'boxes',
    ...fromMap('downLayer/selectBtn'),
    act: hand => hand.tap(`content/~${COPY}/box2`),
  },
  { panel: 'sailCopyRankPanel', ...fromMap('downLayer/rankBtn'), act: hand => hand.run(1500) },
  {
    panel: 'sailCopyRankPanel',
    name: 'unranked',
    account: 'new',
    prepare: hand => hand.command('gate', { gate: 100 }),
    ...fromMap('downLayer/rankBtn'),
  },
  { panel: 'sailCopyFastGoPanel', ...fromMap('downLayer/fastBtn') },
  { panel: 'sailCopyFightInfoPanel', prepare: enter, params: pirate(5) },
  { panel: 'sailCopyPassLogPanel', prepare: enter, params: pirate(5) },
  { panel: 'sailCopyWinPanel', prepare: enter, params: won },
] satisfies Sample[]
