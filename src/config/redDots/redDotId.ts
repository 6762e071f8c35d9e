import { setFields } from '#core/record'
import { configHub } from '#hubs'
import type { PanelInfo } from '../panels/panelInfo'
import { clientRedDotType, ItemRedDotType, RedDot } from './redDotId.table'
import { iconPops, panelPops } from './redDotPlaces.table'

/** Icons from here on are the tabs at the bottom of the main menu. */
const FIRST_TAB = 10000

type Ids = typeof RedDot
export interface RedDotId extends Ids {}

/** What the screens ask about notification counts: which of them belong to a panel, a tab or an icon. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the constructor copies every id
export class RedDotId {
  readonly ItemRedDotType = ItemRedDotType
  readonly clientRedDotType = clientRedDotType
  /** By panel id. */
  readonly panelPops = new Map<number, readonly number[]>()
  /** By id of the icon. */
  readonly iconPops = new Map<number, readonly number[]>()

  constructor() {
    setFields(this as RedDotId, RedDot)
  }

  init(): void {
    this.initPanelPops()
    this.initIconPops()
  }

  initPanelPops(): void {
    for (const [panelId, redDotIds] of panelPops) this.panelPops.set(panelId, redDotIds)
  }

  initIconPops(): void {
    for (const [iconId, redDotIds] of iconPops) this.iconPops.set(iconId, redDotIds)
  }

  getPopsByPanelId(panelId: number): readonly number[] {
    return this.panelPops.get(panelId) ?? []
  }

  getPopsByIconId(iconId: number): readonly number[] {
    return this.iconPops.get(iconId) ?? []
  }

  /** Icons with dots in one of the bars around the battle. */
  getIconIdsByGroup(group: number): number[] {
    const { iconTemplateList } = configHub
    return [...this.iconPops.keys()].filter(id => id < FIRST_TAB && iconTemplateList.getInfo(id)?.group === group)
  }

  /** The first panel that shows the dot. */
  getPanelInfoByRedId(redDotId: number): PanelInfo | null {
    for (const [panelId, ids] of this.panelPops) if (ids.includes(redDotId)) return configHub.panelInfoList.getPanelInfo(panelId)
    return null
  }
}
