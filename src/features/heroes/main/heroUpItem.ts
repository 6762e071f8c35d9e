import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { HeroGrid } from '#ui/cells/heroGrid'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { lacksPartner, linkHeroOf, partnerOf, withStage } from '../growth/heroRules'
import { awakeningNoticeOf, heroOffer } from '../growth/levelOffer'
import { HeroesText } from '../heroesText.table'
import { OpenType } from '../info/heroTab'
import { drawStars, starsIn } from '../widgets/fiveStars'
import { showHeroCell } from '../widgets/heroCell'
import { drawOffer, takeHeroOffer } from '../widgets/offerButton'
import { LevelBar } from './levelBar'
import { Placeholder } from './lineUpRows'

type View = typeof import('./heroMainPanel.view').default

const PLACEHOLDER_TEXTS: Readonly<Record<number, number>> = {
  [Placeholder.noTeam]: HeroesText.noHeroesYet,
  [Placeholder.reserveLocked]: HeroesText.reserveLocked,
  [Placeholder.reserveEmpty]: HeroesText.reserveFree,
}
const BUTTON = { x: 457, y: 16, yBelowPair: 41 }
const LINK_EFFECT = 500066

/** One hero of the line-up with its level-up button, or a `Placeholder`. */
export class HeroUpItem extends rowsIn<View>('heroMainPanel').heroUpItem<number> {
  private _heroInfo: HeroItemInfo | null = null
  private readonly bar = new LevelBar()
  private cell: HeroGrid | null = null
  private linkEffect: EffectObj2D | null = null

  override initUI(): void {
    const { ui } = this
    const { uiManager } = managerHub
    ui.bg.addTouchCallBack(() => this._heroInfo || uiManager.showPanel(PanelId.heroBattleSelectPanel))
    ui['infoLayer/touchArea'].addTouchCallBack(this.openHero, this)
    ui['infoLayer/upBtn'].addTouchCallBack(() => this._heroInfo && takeHeroOffer(this._heroInfo))
    ui['infoLayer/linkBtn'].addTouchCallBack(() => uiManager.showPanel(PanelId.heroLinkPanel, [this.data]))
    ui['infoLayer/linkBtn'].setReddot(true)

    const { equipInfoList, gemInfoList, heroInfoList, ringInfo, selfPlayerInfo, talentInfo } = dataHub
    this.listen(selfPlayerInfo.moneyInfo, E.Player_Money_Update, this.updateOffer)
    this.listen(selfPlayerInfo, E.Player_Level_Update, this.btnInfoUpdate)
    this.listen(managerHub.gameDispatcher, E.Player_AwakenStage_Update, this.btnInfoUpdate)
    this.listen(heroInfoList, E.HeroList_Link_Update, this.btnInfoUpdate)
    this.listen(talentInfo, E.Talent_Red, this.updateRedDot)
    this.listen(equipInfoList, E.Artifact_Red_Update, this.updateRedDot)
    this.listen(ringInfo, E.Ring_RedDot_Update, this.updateRedDot)
    this.listen(gemInfoList, E.Gem_RedDot_Update, this.updateRedDot)
    this.listen(
      heroInfoList,
      [E.HeroUpgrade_RedDot, E.HeroBag_RedDot_Update, E.HeroItemInfo_Skin_Add, E.HeroStarPattern_RedDot],
      this.updateRedDot,
    )
  }

  /** Listens to the record of the row's hero. */
  override resetView(): void {
    this.unlisten(this._heroInfo)
    this._heroInfo = dataHub.heroInfoList.getHeroItemInfo(this.data)
    this.listen(this._heroInfo, E.HeroItemInfo_Update, this.updateView)
    this.bar.forget()
    this.updateView()
  }

  /** Returns null until the leader's new level has arrived, since a tap on the button would be refused. */
  override getGuideNode(): TUINode | null {
    const { component, _heroInfo: hero } = this
    const isEarly = hero && heroOffer(hero).kind === 'leaderLevel' && managerHub.socketManager.awaitsAnswer(0)
    return component && !isEarly ? this.ui['infoLayer/upBtn'] : null
  }

  private updateView(): void {
    const { ui, _heroInfo: hero } = this
    ui.infoLayer.setVisible(hero !== null)
    ui.emptyLayer.setVisible(hero === null)
    if (!hero) {
      ui['emptyLayer/label'].setStringById(PLACEHOLDER_TEXTS[this.data] ?? PLACEHOLDER_TEXTS[Placeholder.noTeam])
      ui['emptyLayer/lock'].setVisible(this.data === Placeholder.reserveLocked)
      ui['emptyLayer/plus'].setVisible(this.data !== Placeholder.reserveLocked)
      return
    }
    this.cell = showHeroCell(ui['infoLayer/cellPos'], hero, cell => cell.setStarVisible(false))
    ui['infoLayer/nameLabel'].setString(withStage(hero.getName(), hero.stage))
    ui['infoLayer/nameLabel'].setQuaityColor(hero.getNameQuality(), true, true)
    ui['infoLayer/combatLabel'].setString(`${text(SharedText.powerName)}：${shortNumber(hero.getCombat())}`)
    drawStars(starsIn(ui['infoLayer/starLayer']), hero.getStarCount())
    this.btnInfoUpdate()
    this.updateRedDot()
  }

  private btnInfoUpdate(): void {
    const hero = this._heroInfo
    if (!hero) return
    const stages = configHub.stageTemplateList
    const stage = hero.getStage()
    this.updateLinkLayout(hero, this.updateJuexing(hero))
    this.bar.show(this.ui['infoLayer/barLayer'], hero.getLevel(), stages.getHeroTemp(stage - 1, 0), stages.getHeroTemp(stage))
    this.updateOffer()
  }

  /** Returns whether the hero can still be upgraded on its own. */
  private updateJuexing(hero: HeroItemInfo): boolean {
    const label = this.ui['infoLayer/juexingLabel']
    const noticeId = awakeningNoticeOf(hero)
    label.setVisible(noticeId > 0)
    if (noticeId) label.setStringById(noticeId)
    return noticeId === 0
  }

  private updateLinkLayout(hero: HeroItemInfo, mayRise: boolean): void {
    const { ui } = this
    const [linkHero, partner] = hero.isLinkHero() ? [hero, partnerOf(hero)] : [linkHeroOf(hero), hero]
    const isPair = linkHero !== null && partner !== null
    const asksForLink = mayRise && lacksPartner(hero)
    ui['infoLayer/linkLayer'].setVisible(mayRise && isPair)
    ui['infoLayer/upBtn'].setVisible(mayRise && !asksForLink)
    ui['infoLayer/upBtn'].setPosition(BUTTON.x, isPair ? BUTTON.yBelowPair : BUTTON.y)
    ui['infoLayer/linkBtn'].setVisible(asksForLink)
    this.linkEffect?.dispose()
    this.linkEffect = asksForLink ? ui['infoLayer/linkBtn'].spawnEffect(LINK_EFFECT, 85, 50) : null
    if (!isPair) return
    const bare = (cell: HeroGrid) => {
      cell.setShowLv(false)
      cell.setStarVisible(false)
    }
    showHeroCell(ui['infoLayer/linkLayer/cell1'], linkHero, bare)
    showHeroCell(ui['infoLayer/linkLayer/cell2'], partner, bare)
  }

  private updateOffer(): void {
    if (this._heroInfo) drawOffer(this.ui['infoLayer/upBtn'], heroOffer(this._heroInfo))
  }

  private updateRedDot(): void {
    if (!this._heroInfo) return
    const { gemInfoList, heroInfoList, talentInfo } = dataHub
    const id = this.data
    const canGrow =
      talentInfo.hasHeroRed(id) ||
      gemInfoList.getHeroRedDot(id) ||
      heroInfoList.canUpStarHero(id) ||
      heroInfoList.getHeroSkinRed(id) ||
      heroInfoList.getStarPatternRedByHeroId(id)
    this.cell?.setReddot(canGrow, 125, -17)
    this.ui['infoLayer/upBtn'].setReddot(heroInfoList.getHeroUpgradeRedDot(id))
  }

  private openHero(): void {
    const tabId = dataHub.heroInfoList.canUpStarHero(this.data) ? PanelId.heroUpStarPanel : PanelId.heroUpgradePanel
    managerHub.uiManager.showPanel(tabId, [this.data, OpenType.bag])
  }
}
