import { dataHub } from '#hubs'
import { HeroesText } from '../heroesText.table'
import { HeroFigure } from '../widgets/heroFigure'
import { LEADER } from '../widgets/offerButton'
import { ResultPanel, ROW_STEP } from '../widgets/resultPanel'
import { heroChanges, leaderChanges, skillOfStage } from './stageChange'
import { HeroUpStageUpProItem, NewSkill, StageRows } from './stageRows'

type View = typeof import('./heroUpStagePanel.view').default

const STAGE_BLOCK = { alone: 123, besideSkill: 181, y: 35 }

/** Shown when a hero or the leader has reached the next stage. */
export class HeroUpStageReturnPanel extends ResultPanel<View, number> {
  private readonly _roleModel = new HeroFigure({ scale: 0.8 })
  private readonly _upProItemList = new StageRows(HeroUpStageUpProItem, ROW_STEP)
  private readonly _skillGrid = new NewSkill()

  override setParams(heroId = LEADER): void {
    super.setParams(heroId)
    const { ui } = this
    const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    const stage = hero?.getStage() ?? dataHub.selfPlayerInfo.userStage
    const skill = hero ? skillOfStage(hero, stage) : undefined
    if (hero) this._roleModel.showHero(ui.role, hero, { offset: [163, 150] })
    else this._roleModel.showLeader(ui.role, { offset: [160, 155] })
    ui['middleLayer/stageInfo/stage'].setStringById(HeroesText.stageReached, stage)
    ui['middleLayer/stageInfo'].setPosition(skill ? STAGE_BLOCK.besideSkill : STAGE_BLOCK.alone, STAGE_BLOCK.y)
    this._skillGrid.show(ui['middleLayer/skillInfo'], skill)
    this._upProItemList.show(ui.propLayer, hero ? heroChanges(hero, 'last') : leaderChanges('last'))
    this.playAnim(this._upProItemList.rows)
  }
}
