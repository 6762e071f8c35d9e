import { dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { HeroesText } from '../heroesText.table'
import { HeroFigure, plainLeaderFigure } from '../widgets/heroFigure'
import { LEADER } from '../widgets/offerButton'
import { ROW_STEP, TITLE_EFFECT } from '../widgets/resultPanel'
import { heroChanges, leaderChanges, skillOfStage } from './stageChange'
import { HeroUpStageUpProItem, NewSkill, StageRows } from './stageRows'

type View = typeof import('./upStageReturnView.view').default

const INFO = 'popup/infoLayer'
const LAYOUT = {
  leader: { height: 1028, infoY: 108, podiumY: 500, rowsY: 690 },
  hero: { height: 1083, infoY: 80.5, podiumY: 542, rowsY: 718 },
}
/** Height below the window, which the button needs. */
const BELOW_WINDOW = 142
const BUTTON_ROOM = 90

/** A simpler result of a stage-up: a window without animated rows. */
export class HeroUpgradeReturnView extends BasePanel<View, number> {
  private readonly _roleModel = new HeroFigure({ scale: 0.8 })
  private readonly _upProItemList = new StageRows(HeroUpStageUpProItem, ROW_STEP)
  private readonly _skillGrid = new NewSkill()

  override initUI(): void {
    const { ui } = this
    this.initFrame('popup/panelBg', `${INFO}/closeBtn`)
    ui[INFO].spawnEffect(TITLE_EFFECT, 338, 115)
    ui[`${INFO}/stageLabel`].setAnchor(0.5, 0.5)
    ui[`${INFO}/stageLabel`].playScaleAnim(2, 1, 800)
  }

  override setParams(heroId = LEADER): void {
    super.setParams(heroId)
    const { ui } = this
    const { userStage } = dataHub.selfPlayerInfo
    const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    if (hero) this._roleModel.showHero(ui[`${INFO}/rolePos`], hero, { offset: [100, 230] })
    else this._roleModel.show(ui[`${INFO}/rolePos`], plainLeaderFigure(), { offset: [130, 185] })
    ui[`${INFO}/stageLabel`].setStringById(HeroesText.stageReached, hero?.stage ?? userStage)
    this._skillGrid.show(ui[`${INFO}/newSkillLayer`], hero ? skillOfStage(hero, hero.stage, hero.starCount) : undefined)
    this._upProItemList.show(ui[`${INFO}/propPos`], hero ? heroChanges(hero, 'last') : leaderChanges('last'))
    const { height, infoY, podiumY, rowsY } = hero ? LAYOUT.hero : LAYOUT.leader
    ui['popup/panelBg'].setSize(null, height)
    ui['popup/panelBg'].setPosition(null, (ui.popup.getSize().y - height) / 2)
    ui[INFO].setPosition(null, infoY)
    ui[`${INFO}/ground`].setSize(null, height - BELOW_WINDOW)
    ui[`${INFO}/podium`].setPosition(null, podiumY)
    ui[`${INFO}/propPos`].setPosition(null, rowsY)
    ui[`${INFO}/closeBtn`].setPosition(null, height - BUTTON_ROOM)
  }
}
