import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import type { Hand } from './hand'
import type { PanelName } from './nodePaths'

/** Who plays: the showcase, a new player, or nobody, which leaves the client at the log-in view. */
export type Account = 'showcase' | 'new' | 'none'

/**
 * One way to show a panel with data in it. A `*.samples.ts` beside the panel lists them:
 *
 *     export default [
 *       { panel: 'emailPanel', prepare: hand => hand.command('mail', { count: 12 }) },
 *       { panel: 'settingPanel', name: 'new', account: 'new' },
 *       { panel: 'emailContentPanel', params: () => dataHub.emailInfo.getAllEamilInfo()[0] },
 *     ] satisfies Sample[]
 *
 * Each sample gets a client and a server of its own. The steps run in the order below.
 */
export interface AnySample {
  panel: PanelName
  /** Tells several samples of one panel apart. */
  name?: string
  /** The showcase unless told otherwise. */
  account?: Account
  /** Makes the state: commands, requests, taps. What has opened meanwhile is closed afterwards. */
  prepare?(hand: Hand): unknown
  /** The panel's parameters. */
  params?(): unknown
  /** Opens the panel in place of `showPanel` with `params`. It runs a second time to find what piles up. */
  open?(hand: Hand): unknown
  /** `open` can't be done twice, since it uses something up. */
  once?: boolean
  /** Taps in the open panel that lead to the state to be shown. */
  act?(hand: Hand): unknown
  /** Game time until the panel is looked at; 1500 unless told otherwise. */
  restMs?: number
}

type Typed = { [Name in keyof PanelParams]: { panel: Name; params?(): PanelParams[Name] } }[keyof PanelParams]

/** With the parameters that its panel declares. Functions that make samples for several panels answer `AnySample`. */
export type Sample = Omit<AnySample, 'panel' | 'params'> &
  (Typed | { panel: Exclude<PanelName, keyof PanelParams>; params?(): unknown })

export const idOf = ({ panel, name }: AnySample): string => (name ? `${panel}.${name}` : panel)

export async function prepareSample(hand: Hand, sample: AnySample): Promise<void> {
  if (!sample.prepare) return
  await sample.prepare(hand)
  await hand.run()
  if (sample.account !== 'none') await hand.closeAll()
}

export async function openSample(hand: Hand, sample: AnySample): Promise<void> {
  if (sample.open) await sample.open(hand)
  else managerHub.uiManager.showPanel(PanelId[sample.panel] as number, sample.params?.())
  await hand.shown(sample.panel)
}
