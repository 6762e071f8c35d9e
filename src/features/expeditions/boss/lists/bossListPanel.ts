import { PanelId } from '#config/panels/panelId.table'
import { MemberPanel } from '#features/social/club/memberPanel'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { BossTemplateInfo } from '../bossTemplateList'
import { BossKind } from '../messages'

type View = typeof import('./bossListPanel.view').default

class BossListItem extends rowsIn<View>('bossListPanel').itemLayer<{ boss: BossTemplateInfo; currentIndex: number }> {
  override initUI(): void {
    const { ui } = this
    const { boss, currentIndex } = this.data
    const role = configHub.roleTemplateList.getInfo(boss.showRoleId)
    const [isKilled, isCurrent] = [boss.index < currentIndex, boss.index === currentIndex]
    if (role) ui.bossImg.loadSheetPic(role.iconSheetName, role.iconName)
    ui.bossImg.setColor(isCurrent ? '#ffffff' : '#000000')
    ui.suozhezhao.setVisible(!isCurrent)
    ui.yijisha.setVisible(isKilled)
    ui.lock.setVisible(!isKilled && !isCurrent)
    ui.tip.setVisible(isKilled || isCurrent)
    ui.sortLabel.setString(boss.index)
    ui.nameLabel.setString(role?.name ?? '')
    ui.tip.addTouchCallBack(() =>
      managerHub.uiManager.showPanel(PanelId.bossDCRankPanel, [BossKind.club, isKilled ? boss.id : null]),
    )
  }
}

/** The sequence of club bosses. All are locked while the current one is unknown. */
export class BossListPanel extends MemberPanel<View> {
  override initUI(): void {
    const table = configHub.bossTemplateList
    const currentIndex = dataHub.bossInfo.getBossTemp(BossKind.club)?.index ?? 0
    const cards = table.getTypeList(BossKind.club).map(({ id }) => ({ boss: table.getItem(id)!, currentIndex }))
    this.initFrame('di', 'DTSKDtips01dagban')
    this.ui.content.setRows(cards, BossListItem)
  }
}
