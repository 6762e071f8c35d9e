import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { HeroFigure } from '#features/heroes/widgets/heroFigure'
import { drawHeroHeader } from '#features/heroes/widgets/heroHeader'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { Holds, Layout, MadeBy, otherHeroTab } from '#view'
import type { OtherPlayerInfo } from '../playerInfo/otherPlayerInfo'

/** `viewKind` is a `ViewKind`. `player` is missing in the player's own profile. */
export type OtherHeroParams = readonly [hero: HeroItemInfo, viewKind: number, player?: OtherPlayerInfo | null]

/** The common nodes of all views made with `otherHeroTab`. */
type Face = MadeBy<typeof otherHeroTab<[]>>

/** A read-only tab about one hero of a profile. It draws the header, the subclass the rest. */
export abstract class OtherHeroTab<V extends Layout & Holds<Face>> extends BasePanel<V, OtherHeroParams> {
  protected readonly showsFigureAndPower: boolean = true
  private readonly figure = new HeroFigure({ scale: 0.8, offset: [200, 230], greet: true })

  protected get hero(): HeroItemInfo {
    return this.params[0]
  }

  override setParams(params?: OtherHeroParams | null): void {
    super.setParams(params)
    if (!this.params) return
    this.drawHeader(this.hero)
    this.drawHero(this.hero)
  }

  protected abstract drawHero(hero: HeroItemInfo): void

  /** Uses the getters, since they return the partner's values for a link hero. */
  protected growthOf(hero: HeroItemInfo): { level: number; stars: number } {
    return { level: hero.getLevel(), stars: hero.getStarCount() }
  }

  private drawHeader(hero: HeroItemInfo): void {
    const { ui } = this as TUINode as TUINode<Face>
    ui.nameLabel.setString(`${hero.getName()}+${hero.stage}`)
    ui.nameLabel.setQuaityColor(hero.getNameQuality(), true, true)
    ui.jinsemingzikuang.setVisible(hero.isMaxTalentTuPo())
    ui.careerIcon.setCommonSkin(UIConst.getHeroCareerIconByCareer(hero.getCareer()))
    ui.careerLabel.setString(UIConst.getHeroCareerNameByCareer(hero.getCareer()))
    drawHeroHeader(ui.header, hero, false, this.growthOf(hero))
    for (const node of [ui.combatBg, ui.combatLabel]) node.setVisible(this.showsFigureAndPower)
    if (!this.showsFigureAndPower) return
    ui.combatLabel.setStringById(SharedText.powerShort, shortNumber(hero.combat))
    this.figure.showHero(ui.rolePos, hero)
  }
}
