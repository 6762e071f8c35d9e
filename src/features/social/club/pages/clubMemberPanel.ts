import { EventType as E } from '#config/eventType.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { escapeMarkup } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { SocialText } from '../../socialText.table'
import type { ClubMemberInfo } from '../clubMembers'
import { type MemberOperation, Opt_RenMingFuHuiZhang, operationsOn } from './memberOperations'
import { showPersonHead } from './personHead'

type View = typeof import('./clubMemberPanel.view').default

const [ONLINE, OFFLINE] = [OnPaper.good, '#7c4a21']
const MENU = { padding: 16, step: 62, gap: 8, pointerDrop: 40 }
/** Longest name in a question, in characters. */
const LONGEST_NAME = 16
/** The buttons of the menu, by slot. */
const MENU_BUTTONS = ['group/btn1', 'group/btn2', 'group/btn3', 'group/btn4'] as const

function shortened(name: string): string {
  const characters = [...name]
  return characters.length > LONGEST_NAME ? `${characters.slice(0, LONGEST_NAME).join('')}…` : name
}

class ClubMemberItem extends rowsIn<View>('clubMemberPanel').listItem<ClubMemberInfo> {
  openMenu = (): void => {}

  override initUI(): void {
    showPersonHead(this.ui.head, this.data)
    this.ui.diandiandian.addTouchCallBack(() => this.openMenu())
    // The player's own duty arrives with `Club_Info`, before or after the members' duties.
    this.listen(dataHub.clubInfo, [E.Club_MemTypeUpdate, E.Club_Info], this.resetView)
  }

  override resetView(): void {
    const { ui, data: member } = this
    ui.ownBg.setVisible(member.userId === dataHub.selfPlayerInfo.userId)
    ui.label1.setClippedString(member.name)
    ui.label2.setString(shortNumber(member.fight))
    ui.label3.setString(dataHub.clubInfo.getDutyColorStr(member.duty))
    ui.label4.setString(member.getOnlineStr())
    ui.label4.setColor(member.onlineTime === 0 ? ONLINE : OFFLINE)
    ui.diandiandian.setVisible(operationsOn(member).length > 0)
  }
}

/** The members of the player's club, with a menu for its leaders. */
export class ClubMemberPanel extends BasePanel<View> {
  override initUI(): void {
    this.ui.menuMask.addTouchCallBack(this.closeMenu, this)
  }

  override initEvent(): void {
    this.listen(dataHub.clubInfo, [E.Club_MemInfo, E.Club_DetailInfo], this.updateList)
  }

  override setParams(): void {
    super.setParams()
    this.updateList()
  }

  private updateList(): void {
    this.ui.list.setRows(dataHub.clubInfo.getMemberList(), ClubMemberItem, {
      scrollTo: 'same',
      setup: (row, member, index) => {
        row.openMenu = () => this.openMenu(member, index)
      },
    })
  }

  private openMenu(member: ClubMemberInfo, index: number): void {
    const { ui } = this
    const operations = operationsOn(member)
    if (operations.length === 0) return
    for (const path of MENU_BUTTONS) ui[path].hide()
    operations.forEach((operation, i) => {
      const button = ui[MENU_BUTTONS[operation.slot]]
      button.show()
      button.setString(text(operation.label))
      button.setPosition(null, MENU.padding + i * MENU.step)
      button.addTouchCallBack(() => this.confirm(operation, member))
    })
    const height = 2 * MENU.padding + operations.length * MENU.step - MENU.gap
    const rowTop = ui.list.getPosition().y + ui.list.getItemPosY(index) - ui.list.getScrollPos().y
    for (const node of [ui.group, ui['group/bg']]) node.setSize(null, height)
    ui.group.setPosition(null, Math.max(rowTop - height / 2, 0))
    ui['group/pointer'].setPosition(null, height / 2 + MENU.pointerDrop)
    ui.group.show()
    ui.menuMask.show()
  }

  private closeMenu(): void {
    // The player may answer the question after the panel was closed.
    if (this.destroyed) return
    this.ui.group.hide()
    this.ui.menuMask.hide()
  }

  private confirm({ slot, title, question, duty }: MemberOperation, { userId, name }: ClubMemberInfo): void {
    const { tipsManager, clubMessageSender } = managerHub
    if (slot === Opt_RenMingFuHuiZhang && dataHub.clubInfo.isMaxVicePresidentCount()) {
      tipsManager.showFloatDesc(SocialText.viceChairmenFull)
      this.closeMenu()
      return
    }
    tipsManager.showDialogTip2({
      title: text(title),
      desc: text(question, escapeMarkup(shortened(name))),
      onBtn1Click: () => {
        if (duty === undefined) clubMessageSender.sendKick(userId)
        else clubMessageSender.sendMemTypeUpdate(userId, duty)
        this.closeMenu()
      },
      onBtn2Click: () => this.closeMenu(),
      onClose: () => this.closeMenu(),
    })
  }
}
