import { getOrMake } from '#core/maps'
import { setFields } from '#core/record'
import { configHub } from '#hubs'
import { PanelId } from './panelId.table'
import { PanelInfo } from './panelInfo'
import { panelRecords } from './panelRecords'

const P = PanelId

/** Panels that open with the main menu, by the order of its icons. */
const mainPanels = [P.fightPanel, P.leaderMainPanel, P.heroMainPanel, P.equipMainPanel, P.blindBoxPanel, P.copyMainPanel]
const leaderTabs: readonly number[] = [P.leaderEquipTabView, P.mountEquipTabView, P.wingEquipTabView]
const alwaysPreloaded: readonly number[] = [
  P.heroMainPanel,
  P.equipMainPanel,
  P.blindBoxPanel,
  P.copyMainPanel,
  P.leaderMainPanel,
]
const keptForever: readonly number[] = [P.videoFightPanel, P.videoBossFightPanel]
const withTransition: readonly number[] = [
  P.advancePrisonMainPanel,
  P.materialCopyMainPanel,
  P.ShiKongMiJingPanel,
  P.arenaMainPanel,
  P.videoFightPanel,
  P.videoBossFightPanel,
  P.bossMainPanel,
]

type Ids = { readonly [Name in keyof typeof PanelId]: number }
export interface PanelInfoList extends Ids {}

/** Every screen of the game by its id; the ids themselves are fields of the list. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the constructor copies every id
export class PanelInfoList {
  readonly mainPanelIdList: readonly number[] = mainPanels
  /** What the start loads ahead: panels that sleep when closed and main views, then the tabs of those. */
  readonly preLoadList: PanelInfo[] = []
  readonly preTabLoadList: PanelInfo[] = []
  private readonly _list = new Map<number, PanelInfo>()
  private readonly _groupList = new Map<number, number[]>()
  private readonly temporary = new Set<number>()
  private sortIndexList = new Map<number, number>()

  constructor() {
    setFields(this as PanelInfoList, PanelId)
    const preloaded = new Set<number>()
    for (const { id: panelId, panelClass, view, group, layer, adapt, opacity, flags } of panelRecords) {
      const is = (flag: string) => flags.includes(flag)
      const info = new PanelInfo(
        ...([panelId, group, panelClass, view, !is('s'), layer, adapt, opacity, is('d'), is('t'), !is('v')] as const),
        is('p') ? 2000 : undefined,
        is('k') || undefined,
      )
      this.addPanelInfo(info)
      if (info.donotDispose || alwaysPreloaded.includes(panelId)) {
        this.preLoadList.push(info)
        preloaded.add(panelId)
      } else if (group !== null && preloaded.has(group)) this.preTabLoadList.push(info)
    }
  }

  addPanelInfo(info: PanelInfo): void {
    this._list.set(info.panelId, info)
    if (info.groupId !== null) getOrMake(this._groupList, info.groupId, () => []).push(info.panelId)
  }

  /** Removes only temporary records: the others are needed to open the panel again. */
  removePanelInfo(panelId: number): void {
    if (this.temporary.delete(panelId)) this._list.delete(panelId)
  }

  getPanelInfo(panelId: number): PanelInfo | null {
    return this._list.get(panelId) ?? null
  }

  /** The tabs of a host in their order; none for other panels. */
  getGroupList(groupId: number): readonly number[] | undefined {
    return this._groupList.get(groupId)
  }

  getMainPanelId(iconIndex: number): number {
    return this.mainPanelIdList[iconIndex]
  }

  getIsInMainTab(panelId: number): boolean {
    return leaderTabs.includes(panelId)
  }

  /** A copy of the first record of that class under a new id, so that several such panels may be open at once. */
  addTempPanelInfo(panelId: number, panelClass: string): void {
    for (const info of this._list.values()) {
      if (info.panelClass !== panelClass) continue
      this.addPanelInfo(info.clone(panelId))
      this.temporary.add(panelId)
      return
    }
  }

  initLoginOpenPanelSortIndex(): void {
    this.sortIndexList = new Map()
  }

  /** The gate that opens the panel's system: greetings of a log-in come in this order. */
  getLoginOpenPanelIdSortIndex(panelId: number): number {
    return getOrMake(this.sortIndexList, panelId, () => configHub.systemOpenTemplateList.getTmpByPanelId(panelId)?.open_gate ?? 0)
  }

  showClowPanelId(panelId: number): boolean {
    return withTransition.includes(panelId)
  }

  showClowResultId(_panelId: number): boolean {
    return false
  }

  /** Whether the panel is made once, and then only hidden and shown. */
  isNoDisposePanel(panelId: number): boolean {
    return keptForever.includes(panelId)
  }

  /** Whether everything else closes before this panel opens. */
  needCloseOtherPanel(panelId: number): boolean {
    return panelId === P.fightPanel || leaderTabs.includes(panelId)
  }
}
