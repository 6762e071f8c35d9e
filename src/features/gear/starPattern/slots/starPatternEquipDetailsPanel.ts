import { powerText } from '#core/text/sharedTexts'
import { isInLineUp } from '#features/heroes/info/tabDots'
import { showHeroCell } from '#features/heroes/widgets/heroCell'
import { dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { rowsIn } from '#ui/kit/listRow'
import { fitDialogToList } from '#ui/kit/resizeDialog'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { wearerLimitOf } from '../starPatternRules'
import { drawSummary, drawWearers } from './patternSummary'

type View = typeof import('./starPatternEquipDetailsPanel.view').default
type Params = PanelParams['starPatternEquipDetailsPanel']

/** Room for three wearers and part of the fourth. */
const MAX_LIST_HEIGHT = 460

class StarPatternEquipDetailsItem extends rowsIn<View>('starPatternEquipDetailsPanel').item<HeroItemInfo> {
  onTake: ((hero: HeroItemInfo) => void) | null = null

  override initUI(): void {
    this.ui.takeBtn.addTouchCallBack(() => this.onTake?.(this.data))
  }

  override resetView(): void {
    const { ui, data: hero } = this
    showHeroCell(ui.heroPos, hero)
    ui.nameLabel.setString(hero.getName())
    ui.combatLabel.setString(powerText(hero.getCombat()))
    ui.fightState.setVisible(isInLineUp(hero))
  }
}

/** The wearers of a pattern that has reached its limit. The player chooses one who takes it off. */
export class StarPatternEquipDetailsPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const [pattern] = this.params
    const wearers = dataHub.heroInfoList
      .getStarPatternWearHeroInfoList(pattern.starType)
      .sort((a, b) => Number(isInLineUp(b)) - Number(isInLineUp(a)) || b.getCombat() - a.getCombat())
    drawSummary(this.ui, pattern)
    drawWearers(this.ui, pattern, wearerLimitOf(pattern))
    this.ui.heroList.setRows(wearers, StarPatternEquipDetailsItem, {
      setup: row => {
        row.onTake = giver => this.listItemClick(giver)
      },
    })
    fitDialogToList(this.ui.bg, this.ui.heroList, MAX_LIST_HEIGHT)
  }

  private listItemClick(giver: HeroItemInfo): void {
    const sender = managerHub.starPatternMessageSender
    const [{ starType }, { templateId }, place, samePlace] = this.params
    if (samePlace > 0) sender.sendStarPatternEquipWear(0, [], templateId, [samePlace])
    sender.sendStarPatternEquipWear(templateId, [[place, starType]], giver.templateId, [giver.getStarPatterPlaceByType(starType)])
    this.closePanel()
  }
}
