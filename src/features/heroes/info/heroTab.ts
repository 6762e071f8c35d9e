import { EventType } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import type { Layout } from '#view'
import { lineUpIds } from '../growth/heroRules'
import type { HeroInfoBasePanel } from './heroInfoBasePanel'

/** Which heroes the host pages through. */
export const OpenType = { lineUp: 0, bag: 1 } as const

/** A hero's template id, alone or with an `OpenType`. Without an id the first hero of the line-up is shown. */
export type HeroTabParams = number | readonly number[] | undefined

/**
 * Base of the tabs of the hero panel: passes the hero of its parameters to the host, then follows the host's selection and the
 * selected record. A subclass that overrides `initEvent` must call the base method.
 */
export abstract class HeroTab<V extends Layout> extends BasePanel<V, HeroTabParams> {
  /** The selected hero; null until the first selection after opening. */
  protected _curHeroInfo: HeroItemInfo | null = null
  /** Whether a reserve hero opens the list of reserves instead of that of places 1 to 5. */
  protected readonly listsReserves: boolean = false

  /** Called when a hero is selected, even the same one again. Listeners on its record are removed at the next selection. */
  protected abstract onSelect(hero: HeroItemInfo): void
  /** Called when the selected record has changed. */
  protected abstract onHeroUpdate(hero: HeroItemInfo): void

  override initEvent(): void {
    this._curHeroInfo = null
    this.listen(managerHub.gameDispatcher, EventType.HeroInfoPanel_Select, this.selectHeroCb)
  }

  override setParams(params?: HeroTabParams): void {
    super.setParams(params)
    const [askedId = 0, openType] = typeof params === 'number' ? [params] : (params ?? [])
    const heroId = askedId > 0 ? askedId : (lineUpIds()[0] ?? 0)
    const host = managerHub.uiManager.getBasePanel(this.getPanelId()) as HeroInfoBasePanel
    const place = heroId && dataHub.heroInfoList.getHeroBattlePlaceByTempId(heroId)
    if (openType === OpenType.bag) host.initBagHeroList()
    else if (place > 0) host.initBattleHeroList(this.listsReserves ? place : undefined)
    host.setSelectHeroId(heroId)
  }

  /** Wraps a handler that needs a selected hero. Store the result: each call returns a new function. */
  protected withHero(handler: (hero: HeroItemInfo) => void): () => void {
    return () => {
      if (this._curHeroInfo) handler.call(this, this._curHeroInfo)
    }
  }

  private selectHeroCb(heroId: number): void {
    this.unlisten(this._curHeroInfo)
    const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    this._curHeroInfo = hero
    if (!hero) return
    this.listen(hero, EventType.HeroItemInfo_Update, this.withHero(this.onHeroUpdate))
    this.onSelect(hero)
  }
}
