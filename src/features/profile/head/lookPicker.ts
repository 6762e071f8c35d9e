import { EventType as E } from '#config/eventType.table'
import { ItemStateType } from '#config/items/itemStateType'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { HeadItem } from '#ui/widgets/headItem'
import { ProfileText } from '../profileText.table'
import { describeLook, FRAMES, HEADS, isUsable, type LookKind, neededItemOf, sortedLookIds } from './lookRules'
import { CELLS_PER_ROW, type Picker, TouxiangRowItem } from './touxiangItem'

type View = typeof import('./touxiangTabView.view').default

const CELL_SHEET = 'resources/ui/touxiangTabView/touxiangTabView.atlas'
/** Room above and below the rows for the frame of the selected cell. */
const RIM = 5

/** Previews, activates and wears the looks of one kind. */
abstract class LookPicker extends BasePanel<View> implements Picker {
  abstract readonly kind: LookKind
  selectedId: number | null = null
  private head!: HeadItem
  private hasList = false

  override initUI(): void {
    this.loadSheet(CELL_SHEET, () => {})
    this.head = this.own(new HeadItem(this.ui.headPos))
    this.ui.itemList.setPadding(RIM, 0, RIM)
    this.ui.okBtn.addTouchCallBack(this.onBtnClick, this)
  }

  override initEvent(): void {
    this.listen(dataHub.settingInfo, [E.Player_UpdateHeadState, E.Player_UpdateHead], this.onLooksUpdate)
    managerHub.headMessageSender.requestHeadState(this.kind.type)
  }

  select(id: number): void {
    if (id === this.selectedId) return
    this.selectedId = id
    this.onLooksUpdate(this.kind.type)
  }

  /** Updates the cells without sorting them again, so that no cell moves while the player taps. */
  private onLooksUpdate(type: number): void {
    if (type !== this.kind.type) return
    if (this.hasList) for (const row of this.ui.itemList.getItems() as TouxiangRowItem[]) row.updateCells()
    else this.createList()
    this.resetView()
  }

  private createList(): void {
    const ids = sortedLookIds(this.kind.type)
    const rows = Array.from({ length: Math.ceil(ids.length / CELLS_PER_ROW) }, (_, row) => ({
      picker: this,
      ids: ids.slice(row * CELLS_PER_ROW, (row + 1) * CELLS_PER_ROW),
    }))
    this.hasList = true
    this.ui.itemList.setRows(rows, TouxiangRowItem)
  }

  /** Shows the selected look in the preview, or the worn one. */
  override resetView(): void {
    const { ui, kind, selectedId } = this
    const { roleShapeTemplateList: looks } = configHub
    const { headId, headKuang, userSex } = dataHub.selfPlayerInfo
    const wanted = selectedId ?? kind.wornId()
    if (!looks.getTemp(wanted)) managerHub.log(kind.missing, wanted)
    const look = looks.getTemp(wanted) ?? looks.getTemp(kind.defaultId)
    ui.okBtn.setVisible(selectedId !== null)
    ui.hintLabel.setVisible(selectedId === null)
    if (!look) return
    this.head.setHeadInfo(kind === HEADS ? look.id : headId, kind === HEADS ? headKuang : look.id, userSex)
    ui.nameLabel.setString(look.name)
    ui.descLabel.setString(describeLook(look))
    this.drawState(look.id)
  }

  private drawState(id: number): void {
    const { okBtn, stateLabel } = this.ui
    const { settingInfo, systemDateInfo } = dataHub
    const [isOwned, canActivate, until] = [isUsable(id), settingInfo.canHeadActive(id), settingInfo.getHeadState(id)]
    stateLabel.setVisible(isOwned)
    okBtn.setCommonSkin(isOwned || canActivate ? 'btn_btn202' : 'btn_btn201')
    if (!isOwned) {
      okBtn.setString(text(canActivate ? SharedText.activate : SharedText.notActivated))
      return
    }
    okBtn.setString(text(id === this.kind.wornId() ? SharedText.worn : SharedText.wear))
    if (until === 0) stateLabel.setStringById(ProfileText.ownedForever)
    else stateLabel.setStringById(ProfileText.lookTimeLeft, systemDateInfo.secondsToDateString4(until - now()))
  }

  private onBtnClick(): void {
    const { kind, selectedId: id } = this
    if (id === null) return
    if (isUsable(id)) {
      if (id !== kind.wornId()) managerHub.headMessageSender.sendSetHead(kind.type, id)
    } else if (dataHub.settingInfo.canHeadActive(id)) this.activate(id)
    else managerHub.tipsManager.showFloatDesc(ProfileText.lookNotOwned)
  }

  private activate(id: number): void {
    const template = neededItemOf(configHub.roleShapeTemplateList.getTemp(id))
    const item = template && dataHub.itemInfoList.getItemInfoByTempId(template.id)
    if (!template || !item) return
    if (this.kind !== HEADS || !ItemStateType.isHeroFashion(template.category_id)) {
      managerHub.bagMessageSender.sendUseItem(item.getBagType(), item.id, template.single_use_amount)
      return
    }
    // A hero's avatar comes with the hero's skin, which is activated on the hero's screen.
    const hero = dataHub.heroInfoList.getHeroItemInfo(template.heroSkin.heroId)
    if (hero) this.showPanel(PanelId.heroFashionPanel, hero)
    managerHub.uiManager.closePanel(this.getPanelId())
  }
}

export class TouxiangTabView extends LookPicker {
  readonly kind = HEADS
}

export class TouxiangKuangTabView extends LookPicker {
  readonly kind = FRAMES
}
