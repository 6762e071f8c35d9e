import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { activityPages, type ListPage } from '../week/activityPages'
import { ActivityTypeId as A, type activities, type NamesOf } from '../week/activityTypeId.table'
import type { WeekBasePanel } from './weekBasePanel'

type Ids = typeof PanelId
type PageId = (typeof activities)[NamesOf<ListPage['kind']>]['page']
type PanelName = { [Name in keyof Ids]: Ids[Name] extends PageId ? Name : never }[keyof Ids]

const pages = (Object.keys(PanelId) as PanelName[]).filter(name => activityPages.has(PanelId[name]))

/** The week's and month's pages exist only inside their hosts. */
async function openPage(hand: Hand, name: PanelName): Promise<void> {
  const { host } = activityPages.get(PanelId[name])!
  if (!host) return hand.open(name)
  await hand.open(host === PanelId.weekBasePanel ? 'weekBasePanel' : 'monthBasePanel')
  const tabs = managerHub.uiManager.getPanel(host) as WeekBasePanel
  tabs.select(PanelId[name])
}

export default [
  ...pages.map(panel => ({ panel, open: (hand: Hand) => openPage(hand, panel) })),
  { panel: 'weekBasePanel' },
  { panel: 'monthBasePanel' },
  { panel: 'wishEasterEggTabView', prepare: hand => hand.command('finishTargets', { type: A.Week_WishAchieve, more: 60 }) },
  { panel: 'boxEasterEggTabView', prepare: hand => hand.command('finishTargets', { type: A.Week_BlindBoxAchieve, more: 12 }) },
  { panel: 'targetFloatTip', params: () => [dataHub.activityInfo.getTargetInfoByType(A.Week_WishAchieve)!, 0], restMs: 300 },
] satisfies Sample[]
