/*
 * Draws one hero's tab and answers whether any gear of a hero has a red dot. Setting the id
 * fetches the live hero object and listens to it, so name, quality, skin and dot follow its
 * updates until another id is set. The panel reuses the same dot test for its scroll hints.
 */
import { EventType } from '#config/eventType.table'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { TabBtn } from '#ui/tabs/tabBtn'
import type { RowOf } from '#view'

type Row = RowOf<typeof import('./equipMainPanel.view').default, 'heroItem'>

const DOT = { x: 125, y: 33 }

export function hasGearDot(heroId: number): boolean {
  const { equipInfoList: gear, ringInfo } = dataHub
  return gear.getArtifactRedDotByHeroId(heroId) || ringInfo.getRingRedDotByHeroId(heroId) || gear.getEquipRedDotByHeroId(heroId)
}

/** The tab of one hero of the line-up; its data is the hero's id. */
export class EquipMainHeroItem extends TabBtn<Row> {
  private hero: HeroItemInfo | null = null

  override setData(heroId: number): void {
    super.setData(heroId)
    // Let go of the previous hero first, or its updates would go on redrawing a tab that now shows
    // another one.
    this.unlisten(this.hero)
    this.hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    this.listen(this.hero, [EventType.HeroItemInfo_Update, EventType.HeroItemInfo_Skin_Update], this.resetView)
    this.resetView()
  }

  override resetView(): void {
    const { hero } = this
    if (!this.component || !hero) return
    const stage = hero.getStage()
    // A skin id of 0 falls back to the hero's own template. Without a template the icon stays as
    // it was.
    const look = configHub.roleTemplateList.getInfo(hero.skinId || hero.templateId)
    this.ui.label.setString(stage > 0 ? `${hero.getName()}+${stage}` : hero.getName())
    this.ui.label.setQuaityColor(hero.getNameQuality(), true, true)
    if (look) this.ui.icon.loadSheetPic(look.tabIcon[0], look.iconName)
    this.updateRedDot()
  }

  /** The name keeps the colour of its quality. */
  override updateSelect(): void {
    this.ui.bg1.setVisible(!this.isSelected)
    this.ui.bg2.setVisible(!!this.isSelected)
  }

  updateRedDot(): void {
    this.setReddot(hasGearDot(this.getData()), DOT.x, DOT.y)
  }
}
