/*
 * Runs the club's main screen: a summary plate, up to six buildings that lead to other panels, and
 * a short preview of the club chat. The ENTRANCES table drives the buildings; initUI connects each
 * row to its images once, and updateGate decides again and again which of them are visible. Both
 * setParams and renew lead to enter(), which sends a player without a club to the club list and
 * otherwise fills the screen and calls openUI. Later changes arrive as events that redraw only the
 * part concerned.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { powerText } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { BossSystem } from '#state/systemOpenTester'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { ChatLineKind, FightMenuChatItem } from '#ui/widgets/fightMenuChatItem'
import { ChannelType } from '../chat/channelType'
import { SocialText } from '../socialText.table'
import { ClubIconView } from './clubIconView'

type View = typeof import('./clubMainPanel.view').default

/**
 * Number of messages shown, and the distance between rows: they sit at y 0 and y 35.
 */
const CHAT = { lines: 2, step: 35 }
const PRESSED_SCALE = 1.04
/** Position of the red dot on a name plate. */
const DOT = { x: 184, y: -8 }

/**
 * One row of the table below. Without isShown the building is always visible; with it, the
 * function is asked again on each updateGate.
 */
interface Entrance {
  /**
   * A union of literals, not a plain number, so that the path built from it in initUI can be
   * checked against the node names of the view.
   */
  place: 1 | 2 | 3 | 4 | 5 | 6
  name: number
  dots?: readonly number[]
  isShown?(): boolean
  enter(): void
}

/**
 * Entrances with this check are still connected in initUI like the others; updateGate merely keeps
 * them hidden.
 */
const never = () => false
const openDetails = () => managerHub.uiManager.showPanel(P.clubInfoPanel)
const ENTRANCES: readonly Entrance[] = [
  { place: 1, name: SocialText.clubDetails, dots: [RedDot.clubApply, RedDot.clubSign], enter: openDetails },
  { place: 2, name: SocialText.clubShop, isShown: never, enter: () => managerHub.uiManager.showPanel(P.clubShopPanel) },
  {
    place: 3,
    name: SocialText.clubSkills,
    dots: [RedDot.clubSKill],
    // The hub is read when the player taps, not while this table is being built at load time.
    enter: () => managerHub.uiManager.showPanel(P.clubSkillPanel),
  },
  { place: 4, name: SocialText.clubLog, enter: () => managerHub.uiManager.showPanel(P.clubLogPanel) },
  {
    place: 5,
    name: SocialText.clubWar,
    isShown: never,
    enter: () => managerHub.tipsManager.showFloatDesc(SocialText.notOpenYet),
  },
  {
    place: 6,
    name: SocialText.clubBoss,
    dots: [RedDot.clubBoss],
    isShown: () => dataHub.clubInfo.isClubBossOpen(),
    enter: () => managerHub.uiManager.showPanel(P.bossMainPanel, [BossSystem.club]),
  },
]

/** A building with its name plate. */
class ClubMainEnterItem {
  /**
   * The order matters, since setName uses index 1 and registerRedDotIds index 2. While this is
   * null, before setEnter and after dispose, the methods below do nothing.
   */
  private parts: [picture: TUIImage, label: TUILabel, plate: TUINode] | null = null

  setEnter(picture: TUIImage, label: TUILabel, plate: TUINode): void {
    this.parts = [picture, label, plate]
    picture.setClickScale(true)
    picture.setScaleParams(PRESSED_SCALE)
  }

  setName(name: string): void {
    this.parts?.[1].setString(name)
  }

  setVisible(flag: boolean): void {
    for (const part of this.parts ?? []) part.setVisible(flag)
  }

  addTouchCallBack(handler: (entrance: ClubMainEnterItem) => void): void {
    // All three parts react, so a tap on the name or the plate works like one on the building.
    for (const part of this.parts ?? []) part.addTouchCallBack(() => handler(this))
  }

  registerRedDotIds(ids: readonly number[]): void {
    this.parts?.[2].registerRedDotIds(ids, true, DOT.x, DOT.y)
  }

  dispose(): void {
    this.parts = null
  }
}

/** The main screen of the player's club, with a building for each function. */
export class ClubMainPanel extends BasePanel<View> {
  private readonly icon = this.own(new ClubIconView())
  /**
   * Item i belongs to row i of ENTRANCES. The items start without images and receive them in
   * initUI.
   */
  private readonly entrances = ENTRANCES.map(() => this.own(new ClubMainEnterItem()))
  private chatLines: FightMenuChatItem[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'xia/backBtn')
    ENTRANCES.forEach(({ place, name, dots = [], enter }, i) => {
      // Place 3 gives 'center/enter3'. The const assertion keeps that literal type, without which
      // the lookups in ui would see a plain string.
      const [item, at] = [this.entrances[i], `center/enter${place}` as const]
      item.setEnter(ui[`${at}/bg`], ui[`${at}/name`], ui[`${at}/landi`])
      item.setName(text(name))
      item.addTouchCallBack(enter)
      item.registerRedDotIds(dots)
    })
    // The emblem goes first and the flag second; in this view the emblem is clubIcon2 and the flag
    // clubIcon1.
    this.icon.setIcon(ui['info/clubIcon2'], ui['info/clubIcon1'])
    ui['info/shangxx'].addTouchCallBack(openDetails)
    ui['xia/chat'].addTouchCallBack(() => this.showPanel(P.chatGuildPanel))
  }

  override initEvent(): void {
    this.listen(dataHub.clubInfo, [E.Club_Info, E.Club_EditorName, E.Club_IconUpdate], this.updateSummary)
    this.listen(dataHub.chatInfo, E.Chat_Fight_Update, this.updateChat)
    this.listen(dataHub.selfPlayerInfo, E.Gate_Update, this.updateGate)
  }

  override removeEvent(): void {
    // Counterpart of openUI in enter(). The chat rows are created by hand, so they are also
    // disposed by hand here.
    managerHub.clubMessageSender.closeUI()
    this.clearChat()
  }

  override setParams(): void {
    super.setParams()
    this.enter()
  }

  override renew(): void {
    this.enter()
  }

  /** Checks whether the player has a club, since jump links open this panel without checking it. */
  private enter(): void {
    if (!dataHub.clubInfo.hasClub()) {
      this.closePanel()
      this.showPanel(P.clubListPanel)
      // Leaving here keeps the screen from being filled and openUI from being called for a player
      // without a club.
      return
    }
    this.updateSummary()
    this.updateGate()
    managerHub.clubMessageSender.openUI()
  }

  private updateSummary(): void {
    const { guildName, memCount, fight, iconBiaoZi, iconBg } = dataHub.clubInfo.getClubInfo()
    this.ui['info/label1'].setClippedString(guildName)
    this.ui['info/label2'].setString(powerText(fight))
    this.ui['info/label3'].setString(memCount)
    this.icon.setIconData(iconBiaoZi, iconBg)
  }

  private updateGate(): void {
    // A missing isShown yields undefined, which becomes true; a check that returns false stays
    // false, because ?? replaces only null and undefined.
    for (const [i, { isShown }] of ENTRANCES.entries()) this.entrances[i].setVisible(isShown?.() ?? true)
    // The right to read the chat depends on the gate too, so a new gate can turn the placeholder
    // into messages.
    this.updateChat()
  }

  private updateChat(): void {
    this.clearChat()
    const mayRead = dataHub.selfPlayerInfo.currentGateId >= configHub.conditionTemplateList.getChatNeedLevel(ChannelType.Club)
    // Takes the newest lines from the end: of five messages, the fourth and fifth. The fallback
    // covers both a player who may not read yet and a channel without a list, and leads to the
    // placeholder row below.
    const messages = (mayRead && dataHub.chatInfo.getMessagelist(ChannelType.Club)?.slice(-CHAT.lines)) || []
    for (const message of messages) this.addChatLine(ChatLineKind.plain).setData(message)
    if (messages.length === 0) this.addChatLine(ChatLineKind.placeholder)
  }

  private addChatLine(kind: number): FightMenuChatItem {
    const line = new FightMenuChatItem(kind)
    this.ui['xia/chat/list'].addNode(line)
    // The length is read before the push, so it equals the index of the new row: 0 for the first,
    // 1 for the second.
    line.setPosition(0, this.chatLines.length * CHAT.step)
    // If the prefab was already loaded, the row was drawn before its kind was set.
    if (line.component) line.resetView()
    this.chatLines.push(line)
    return line
  }

  private clearChat(): void {
    // updateChat builds its rows anew each time, so without this step old rows would pile up under
    // the new ones.
    for (const line of this.chatLines) line.dispose()
    this.chatLines = []
  }
}
