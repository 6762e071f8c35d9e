/*
 * Lists the clubs a player can apply to, with the details of the selected one beside a search by
 * name. The common list and a search are requested differently, but both answers arrive through
 * the same event and end in updateList, which picks the selection and rebuilds the rows. Two flags
 * set before a request carry over what the answer itself doesn't tell: that a search is on show,
 * and that the player asked for this list. Once the player has a club, the panel gives way to the
 * main club panel.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { powerText, shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { SocialText } from '../../socialText.table'
import { ClubIconView } from '../clubIconView'
import type { ClubSearchItemInfo } from '../clubItemInfo'
import { isClosed, joinRefusal } from './joinRules'

type View = typeof import('./clubListPanel.view').default

const SHEET = 'resources/ui/clubListPanel/clubListPanel'
/**
 * The y of a row's button. With a power threshold the row also shows label4, so the button sits at
 * 14 instead of 24.
 */
const BUTTON_Y = { alone: 24, aboveThreshold: 14 }

/**
 * A club with 12 of 30 members gives "12/30".
 */
const membersText = (club: ClubSearchItemInfo) => `${club.memCount}/${club.getMaxMemCount()}`

class ClubListItem extends rowsIn<View>('clubListPanel').listItem<ClubSearchItemInfo> {
  private readonly icon = this.own(new ClubIconView())
  private isSelected = false

  override initUI(): void {
    const { ui } = this
    this.icon.setIcon(ui.clubIcon1, ui.clubIcon2)
    ui['shenqing/label'].setStringById(SocialText.applied)
    ui.btn.addTouchCallBack(this.apply, this)
    // Each row listens for itself and redraws from its own record, so the handler needn't find out
    // which club the event is about.
    this.listen(dataHub.clubInfo, E.Club_RequestClub, this.resetView)
  }

  /**
   * Draws the whole row from its record and isSelected, so it can be called again after any change
   * to either.
   */
  override resetView(): void {
    const { ui, data: club } = this
    const hasThreshold = club.checkFight > 0
    ui.img1.setVisible(this.isSelected)
    ui.img2.setVisible(!this.isSelected)
    ui.shenqing.setVisible(club.isRequest)
    ui.btn.setVisible(!club.isRequest)
    ui.btn.setString(text(isClosed(club) ? SocialText.notRecruiting : SocialText.applications))
    // Only a club that recruits and sets no threshold gets the xiaoanniu1 skin.
    ui.btn.setSkin(`${SHEET}/${hasThreshold || isClosed(club) ? 'xiaoanniu2' : 'xiaoanniu1'}.png`)
    this.icon.setIconData(club.iconBiaoZi, club.iconBg)
    ui.label1.setClippedString(club.name)
    ui.label2.setString(membersText(club))
    ui.label3.setString(shortNumber(club.fight))
    // The button and the mark for a sent application take each other's place, so both are moved to
    // the same height.
    for (const node of [ui.btn, ui.shenqing]) node.setPosition(null, hasThreshold ? BUTTON_Y.aboveThreshold : BUTTON_Y.alone)
    ui.label4.setVisible(hasThreshold)
    ui.label4.setStringById(SocialText.powerNeeded, shortNumber(club.checkFight))
  }

  setSelected(flag: boolean): void {
    this.isSelected = flag
    // A row without its component has nothing to draw on yet. The flag is kept and the next
    // resetView uses it.
    if (this.component) this.resetView()
  }

  /**
   * A refusal is found locally and shown as a hint, in which case nothing is sent and the record
   * stays unmarked.
   */
  private apply(): void {
    const club = this.data
    if (club.isRequest) return
    const refusal = joinRefusal(club)
    if (refusal) {
      managerHub.tipsManager.showFloatDesc(refusal)
      return
    }
    // Marked before the answer comes, so a second tap returns early and the button is hidden at
    // once. The mark is on this record only; the next list brings the server's own value.
    club.isRequest = true
    this.resetView()
    managerHub.clubMessageSender.sendRequest(club.guildId)
  }
}

/** The clubs to which a player without a club can apply. */
export class ClubListPanel extends BasePanel<View> {
  private readonly icon = this.own(new ClubIconView())
  private selected: ClubSearchItemInfo | null = null
  /**
   * Tells renew whether the list on show is the result of a search, which it then leaves alone.
   */
  private isSearching = false
  /** Whether the player has asked for the next list, which then shows its start. */
  private isAskedFor = false

  override initUI(): void {
    const { ui } = this
    this.initFrame('img3', 'closeBtn')
    this.icon.setIcon(ui['xinxi/clubIcon1'], ui['xinxi/clubIcon2'])
    ui['sousuo/searchLabel'].setPrompt(text(SocialText.searchClubName), UIConst.color_input_prompt)
    ui['sousuo/MSJMfdan'].addTouchCallBack(this.search, this)
    ui['sousuo/MSJMczan'].addTouchCallBack(this.reset, this)
    ui.btn.addTouchCallBack(() => this.showPanel(P.clubCreatePanel, [dataHub.clubInfo.Open_Type_Create]))
    this.showDetail(null)
  }

  override initEvent(): void {
    this.listen(dataHub.clubInfo, E.Club_SearchList, this.updateList)
    this.listen(dataHub.clubInfo, E.Club_Info, this.enterClub)
  }

  /** Requests the common list if a new log-in has deleted the results of a search. At midnight these results stay. */
  override renew(): void {
    if (this.isSearching && dataHub.clubInfo.getSearchList()) return
    this.isSearching = false
    this.askServer()
  }

  override askServer(): void {
    managerHub.clubMessageSender.sendClubList()
  }

  private updateList(): void {
    const clubs = dataHub.clubInfo.getSearchList() ?? []
    // Each answer has new records. The same list comes again by itself, such as when an application was turned down.
    const shown = this.selected ? !this.isAskedFor && clubs.find(({ guildId }) => guildId === this.selected?.guildId) : clubs[0]
    // With club 7 selected, a repeated list that has club 7 selects its new record. If club 7 is
    // missing, or the player asked for this list, nothing is selected here and the details stay as
    // they were. With no selection yet, the first club is taken, if there is one.
    if (shown) this.select(shown)
    this.ui.noneLayer.setVisible(clubs.length === 0)
    this.ui.list.setRows(clubs, ClubListItem, {
      scrollTo: this.isAskedFor ? 0 : 'same',
      setup: (row, club) => {
        // Records are compared by identity. This works because select has already run and
        // this.selected is the record from the new list.
        row.setSelected(club === this.selected)
        row.addTouchCallBack(() => this.select(club))
      },
    })
    // Cleared last, since both the choice of the selection and the scroll position above depend on
    // it.
    this.isAskedFor = false
  }

  /**
   * During updateList the rows still hold the old records, so none matches here and the setup of
   * the new rows sets the mark. After a tap this loop moves the mark from one row to the other.
   */
  private select(club: ClubSearchItemInfo): void {
    this.selected = club
    for (const row of this.ui.list.getItems() as ClubListItem[]) row.setSelected(row.data === club)
    this.showDetail(club)
  }

  /**
   * With null the texts are emptied, the hint replaces the facts and the icon falls back to 1 for
   * both parts.
   */
  private showDetail(club: ClubSearchItemInfo | null): void {
    const { ui } = this
    ui['xinxi/label4'].setClippedString(club?.name ?? '')
    ui['xinxi/label5'].setString(club ? membersText(club) : '')
    ui['xinxi/label6'].setString(club ? text(SharedText.levelNumber, club.lv) : '')
    ui['xinxi/fight'].setString(club ? powerText(club.fight) : '')
    ui['xinxi/facts'].setVisible(club !== null)
    ui['xinxi/hint'].setVisible(club === null)
    this.icon.setIconData(club?.iconBiaoZi ?? 1, club?.iconBg ?? 1)
  }

  /**
   * The name is read before the input is cleared, and both flags are set before sending so that
   * the answer finds them. An empty name is sent as it is.
   */
  private search(): void {
    const input = this.ui['sousuo/searchLabel']
    const name = input.getCurrentText()
    input.setString('')
    this.isSearching = true
    this.isAskedFor = true
    managerHub.clubMessageSender.sendSearchName(name)
  }

  /**
   * Ends a search: the details are cleared and the common list is requested, to be shown from its
   * start.
   */
  private reset(): void {
    this.ui['sousuo/searchLabel'].setString('')
    this.showDetail(null)
    this.isSearching = false
    this.isAskedFor = true
    this.askServer()
  }

  /** Checks for a club, since the event is also fired when the player still has none. */
  private enterClub(): void {
    if (!dataHub.clubInfo.hasClub()) return
    this.closePanel()
    this.showPanel(P.clubMainPanel)
  }
}
