import { EventType } from '#config/eventType.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ShopsText } from '../shopsText.table'
import type { GourmetSupplyTemplateInfo } from './gourmetSupplyTemplateList'

type View = typeof import('./gourmetSupplyPanel.view').default

const MOST_SHOWN = 999
const ACTIVE_SKILL = 1
const ACTIVE_EFFECT = 500039

const pictureOf = (name: string) => `resources/ui/gourmetSupplyPanel/gourmetSupplyPanel/${name}.png`

/** A kind of food, with the number in the bag. */
export class GourmetSupplySelectItem extends rowsIn<View>('gourmetSupplyPanel').selectItem<GourmetSupplyTemplateInfo> {
  private isSelected = false

  override initUI(): void {
    this.listen(dataHub.gourmetSupplyInfo, EventType.GourmetSupply_Info, this.resetView)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.resetView)
  }

  override resetView(): void {
    this.ui.icon.setSkin(pictureOf(`item${this.data.id}`))
    this.ui.label.setString(`x${Math.min(dataHub.itemInfoList.getItemCount(this.data.itemId), MOST_SHOWN)}`)
    this.ui.selectBg.setVisible(this.isSelected)
  }

  setSelected(flag: boolean): void {
    this.isSelected = flag
    if (this.component) this.resetView()
  }
}

/** A skill that the leader gets from food, with the time left. */
export class GourmetSupplyItem extends rowsIn<View>('gourmetSupplyPanel').item<number> {
  private countDown!: CountDownUtil

  override initUI(): void {
    const { ui, data: skillId } = this
    const cell = managerHub.tCreator.createSkillGrid()
    cell.setSkillData(skillId, ACTIVE_SKILL)
    cell.setSkillIsAction(true)
    cell.setBgVisible(false)
    cell.setTypeLabelVisible(false)
    cell.setParentContent(ui.icon)
    ui.selectBg.setSkin(pictureOf(`skill${this.index + 1}`))
    ui.label1.setString(configHub.skillTemplateList.getSkill(skillId)?.getSkillName() ?? '')
    ui.label3.setStringById(ShopsText.dishSkill, ...configHub.gourmetSupplyTemplateList.getSkillDes(skillId).map(id => text(id)))
    ui.active.spawnEffect(ACTIVE_EFFECT, 40, -53, 0.8)
    this.countDown = countDownOn(ui.label2, TimeFormat.clock)
    this.listen(dataHub.gourmetSupplyInfo, EventType.GourmetSupply_Info, this.resetView)
  }

  override resetView(): void {
    const isActive = dataHub.gourmetSupplyInfo.isActiveSkillId(this.data)
    this.showActive(isActive)
    if (isActive)
      this.countDown.start(dataHub.gourmetSupplyInfo.getSkillRemainTime(this.data), null, this.showActive, false, this)
  }

  private showActive(flag: boolean): void {
    this.ui.active.setVisible(flag)
    this.ui.CZFLJMSZTBhei.setVisible(flag)
    if (!flag) this.countDown.hide()
  }
}
