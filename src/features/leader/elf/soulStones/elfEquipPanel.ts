/*
 * Lets the player pick a soul stone for one place of one elf and sends the choice off. The params
 * name the elf and the place, and the worn stone is looked up in the elf data on each access, so
 * the panel holds no copy of its own that could grow stale. Setting params, a change of the bag
 * and new elf data all lead to updateBagList, which redraws the worn stone and the stones to
 * choose from. A confirmed choice is checked against the worn stone, sent, and the panel closes.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { StoneChoicePanel } from '#features/gear/gem/stoneChoicePanel'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelParams } from '#ui/panels/panelClasses'
import { LeaderText } from '../../leaderText.table'
import { stonesToChoose } from '../elfRules'
import { PLACE_NAMES, soulStones } from './soulStones'

type Params = PanelParams['elfEquipPanel']

/** Chooses the soul stone for one place of an elf. */
export class ElfEquipPanel extends StoneChoicePanel<Params> {
  protected override readonly kind = soulStones

  protected override get worn(): ItemInfo | null {
    return dataHub.elfInfo.getItemInfo(this.params.elfId).getEquipInfoMapByPlace(this.params.place)
  }

  override initUI(): void {
    super.initUI()
    const { ui } = this
    ui.title.setStringById(LeaderText.setSoulStone)
    ui.title2.setStringById(LeaderText.soulStonesToChoose)
    ui.downLabel.setStringById(LeaderText.holdForStone)
    ui.downLabel.show()
    ui.elfobtainBtn.show()
    ui.elfobtainBtn.addTouchCallBack(this.onElfobtainBtnClick, this)
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.onItemUpdate)
    // After a new log-in the bag arrives before the elves, whose data says which stones are worn.
    this.listen(dataHub.elfInfo, EventType.Elf_Data_Update, this.updateBagList)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    // Places count from 1 and the array from 0, so place 1 reads entry 0 and place 4 reads entry
    // 3.
    const placeName = text(PLACE_NAMES[params.place - 1])
    this.ui['noneLayer/noneLabel'].setStringById(LeaderText.noStoneToSet, placeName)
    this.ui.noEquipLabel.setStringById(LeaderText.stoneNotSet, placeName)
    this.updateBagList()
  }

  private onItemUpdate(bagTypes: readonly number[]): void {
    // The event lists the bag types that changed; a change that leaves the crystallize bag out
    // does not rebuild the list here.
    if (bagTypes.includes(configHub.itemtemplateList.BAG_TYPE_CRYSTALLIZE)) this.updateBagList()
  }

  private updateBagList(): void {
    this.updateCurItem()
    this.choice.show(stonesToChoose(this.params.place))
  }

  private updateCurItem(): void {
    this.cell.setData(this.worn, this.params.place)
    this.drawCurrent()
  }

  /** Opens the common copy, where soul stones can be won. */
  private onElfobtainBtnClick(): void {
    this.showPanel(PanelId.commonCopyMainPanel)
  }

  protected override onCurItemClick(): void {
    if (this.worn) super.onCurItemClick()
    else managerHub.tipsManager.showFloatDesc(LeaderText.chooseStoneFirst)
  }

  protected override canWear(stone: ItemInfo): boolean {
    // An empty place takes any stone. Otherwise isEquipBetter compares the candidate with the worn
    // stone, and wearSelected relies on the same answer.
    return !this.worn || dataHub.elfInfo.isEquipBetter(this.worn, stone)
  }

  protected override wearSelected(): void {
    const chosen = this.choice.selected
    // The empty choice is ruled out first, because canWear needs a stone to compare.
    if (!chosen) managerHub.tipsManager.showFloatDesc(LeaderText.chooseStoneFirst)
    else if (!this.canWear(chosen)) managerHub.tipsManager.showFloatDesc(LeaderText.onlyHigherStones)
    else {
      managerHub.elfMessageSender.sendElfEquipMove(chosen.id, this.params.elfId)
      this.closePanel()
    }
  }
}
