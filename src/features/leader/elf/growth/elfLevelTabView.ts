import { GuideStep } from '#config/guide/guideStep.table'
import { ItemId } from '#config/items/itemId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, dataHub, managerHub } from '#hubs'
import type { SkillGrid } from '#ui/cells/skillGrid'
import type { TUINode } from '#ui/kit/tuiNode'
import { LeaderText } from '../../leaderText.table'
import { addElfSkillCell, showElfSkill, skillNameOf } from '../elfDrawing'
import type { ElfLevelTemplateInfo } from '../elfLevelTemplateList'
import { levelProperties } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'
import { ElfOperation } from '../messages'
import { ElfGrowthTab, type Offer } from './elfGrowthTab'

const LEVEL_ITEM = ItemId.ELF_LEVEL_ITEM_ID
const SHOWN_PROPERTIES = 3

export class ElfLevelTabView extends ElfGrowthTab {
  private skill!: SkillGrid

  /** The level to show; an inactive elf is shown at its first level. */
  private get level(): number {
    return this.record.level || 1
  }

  private get nextRow(): ElfLevelTemplateInfo | null {
    return configHub.elfLevelTemplateList.getTemp(this.level + 1)
  }

  override initUI(): void {
    super.initUI()
    this.ui.xingxingLayer.hide()
    this.ui['levelLayer/skillDes'].setStringById(LeaderText.levelUpHint)
    this.skill = addElfSkillCell(this.ui['levelLayer/skillLayer/skillPos'])
  }

  protected override offerFor(): Offer {
    const need = this.nextRow?.needNum
    if (need === undefined) return { caption: '已达上限' }
    const held = dataHub.itemInfoList.getItemCount(LEVEL_ITEM)
    return { caption: '升级', cost: { itemId: LEVEL_ITEM, count: `${held}/${need}`, isEnough: held >= need } }
  }

  protected override updatePro(elf: ElfTemplateInfo): void {
    showElfSkill(this.skill, elf)
    this.ui['levelLayer/skillLayer/skillName'].setString(skillNameOf(elf))
    const nextProps = this.nextRow?.propList
    const tiles = levelProperties(this.level).map((now, k) => ({
      name: now.getName(),
      value: shortNumber(now.getValue()),
      gain: nextProps?.[k] && shortNumber(nextProps[k].getValue() - now.getValue()),
    }))
    this.showTiles(this.level, tiles.slice(0, SHOWN_PROPERTIES))
  }

  protected override hasDot(): boolean {
    return dataHub.elfInfo.getLevelRedById(this.record.id)
  }

  protected override raise(elf: ElfTemplateInfo): void {
    const { nextRow } = this
    const { tipsManager } = managerHub
    if (!nextRow) tipsManager.showFloatTip('培养暂达上限')
    else if (dataHub.itemInfoList.isItemEnough(LEVEL_ITEM, nextRow.needNum, true))
      managerHub.elfMessageSender.sendData(ElfOperation.levelUp, elf.id)
    else tipsManager.showItemGetPathTips(LEVEL_ITEM)
  }

  override getGuideNode(): TUINode | null {
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    if (step === GuideStep.Elf_Upgrade_Btn) return this.ui['levelLayer/leveBtn']
    return step === GuideStep.Elf_Up_Battle_One ? this.ui['levelLayer/shangzhenbianji'] : null
  }
}
