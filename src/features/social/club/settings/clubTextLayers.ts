/*
 * Runs two groups of fields in the club create panel: name and notice for a club being founded,
 * and notice, joining rule and needed power for an existing one. Taps open the edit panels, and
 * results come back as events on `clubInfo`. The founding half keeps what it receives in its own
 * fields. The settings half lays unsaved changes over the club's present data, and its `refresh`
 * draws the combination. The getters return the values to submit.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { text } from '#core/text/yuyanbaoManager'
import { escapeMarkup } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'
import { SocialText } from '../../socialText.table'
import { buildLimit } from './settingRules'

export type CreateView = typeof import('./clubCreatePanel.view').default
export type CreateNodes = TUINode<CreateView>['ui']

/** The check boxes. Their numbers are those of the joining rules. */
const RULES = [1, 2, 3] as const
/**
 * The largest number with this many digits, 999999999999999, is still a safe integer, so
 * `thresholdOf` does not turn it into 0 for its size.
 */
const THRESHOLD_DIGITS = 15

function editNotice(openType: number): void {
  if (buildLimit().mayEditNotice) managerHub.uiManager.showPanel(P.clubEditorNoticePanel, [openType])
}

/** Name and notice of a new club. */
export class ClubNoticeEditor extends Owner {
  /**
   * Stays empty until a name arrives, while the label shows the prompt; the prompt is thus never
   * returned as a name.
   */
  private name = ''
  private notice = ''

  constructor(private readonly ui: CreateNodes) {
    super()
    const { clubInfo } = dataHub
    const editName = () => managerHub.uiManager.showPanel(P.clubEditorNamePanel, [clubInfo.Open_Type_Create])
    ui['layer1/name'].setString(UIConst.getColorString(text(SocialText.tapForClubName), UIConst.color_input_prompt))
    ui['layer1/name'].addTouchCallBack(editName)
    ui['layer1/xiugai'].addTouchCallBack(editName)
    for (const node of [ui['layer1/content'], ui['layer1/noticeBtn']])
      node.addTouchCallBack(() => editNotice(clubInfo.Open_Type_Create))
    ui['layer1/vipLabel'].setStringById(SocialText.foundingVip, buildLimit().vipLevel)
    // The default takes the same path as an edited notice, so the label and the returned text
    // agree from the start.
    this.takeNotice(text(buildLimit().defaultNotice))
    this.listen(clubInfo, E.Club_RenameEditor, this.takeName)
    this.listen(clubInfo, E.Club_EditorNotice, this.takeNotice)
  }

  getClubName(): string {
    return this.name
  }

  getClubNotice(): string {
    return this.notice
  }

  private takeName(name?: string): void {
    if (!name) return
    this.name = name
    // Escaped for the label alone. `getClubName` returns the name as it was entered.
    this.ui['layer1/name'].setString(escapeMarkup(name))
  }

  private takeNotice(notice?: string): void {
    if (!notice) return
    this.notice = notice
    this.ui['layer1/content'].setString(escapeMarkup(notice))
  }

  override dispose(): void {
    this.endStarted()
  }
}

/** Notice, joining rule and power needed for the player's club. */
export class ClubSettingEditor extends Owner {
  /** A notice that has passed the text filter but is not saved yet. */
  private pendingNotice: string | undefined
  /** The player's changes that are not saved yet. All else shows the club's present settings. */
  private changed: { rule?: number; hasPower?: boolean } = {}

  constructor(private readonly ui: CreateNodes) {
    super()
    const { clubInfo } = dataHub
    for (const node of [ui['layer3/content'], ui['layer3/xiugai']])
      node.addTouchCallBack(() => editNotice(clubInfo.Open_Type_Edit))
    // The comparison runs at the tap. With rule 2 selected, tapping 3 selects 3, and tapping 2
    // again falls back to `RequestType_Auto`.
    for (const rule of RULES)
      ui[`layer3/opt${rule}`].addTouchCallBack(() => this.choose(rule === this.rule ? clubInfo.RequestType_Auto : rule))
    ui['layer3/fight/fightInput'].setPrompt(text(SocialText.leastPowerHint), UIConst.color_input_prompt)
    ui['layer3/fight/fightInput'].setMaxChars(THRESHOLD_DIGITS)
    // From the first input on, `refresh` leaves the field alone; otherwise an update of the club
    // would overwrite a half-typed number.
    ui['layer3/fight/fightInput'].component!.on('input', () => {
      this.changed.hasPower = true
    })
    this.listen(clubInfo, E.Club_EditorNotice, this.takeNotice)
    // Redraws from the club's present data but keeps unsaved changes, unlike a notice event
    // without text.
    this.listen(clubInfo, E.Club_LeaderUse, this.refresh)
    this.refresh()
  }

  private get rule(): number | undefined {
    return this.changed.rule ?? dataHub.clubInfo.getRequestType()
  }

  getNotice(): string {
    return this.pendingNotice ?? dataHub.clubInfo.getNotice()
  }

  /**
   * A value outside `RULES`, or none at all, counts as `RequestType_Auto`.
   */
  getRule(): number {
    return RULES.find(rule => rule === this.rule) ?? dataHub.clubInfo.RequestType_Auto
  }

  getThresholdText(): string {
    return this.ui['layer3/fight/fightInput'].getCurrentText()
  }

  /** Takes a checked notice. Without `notice` the update comes from the server, and replaces all changes that are not saved. */
  private takeNotice(notice?: string): void {
    this.pendingNotice = notice || undefined
    // Must come before `refresh`, which would otherwise still draw the old choice and skip the
    // power field. A notice with text leaves the chosen rule and typed power untouched.
    if (!notice) this.changed = {}
    this.refresh()
  }

  private choose(rule: number): void {
    this.changed.rule = rule
    this.refresh()
  }

  private refresh(): void {
    const threshold = dataHub.clubInfo.getRequestData()
    this.ui['layer3/content'].setClippedString(escapeMarkup(this.getNotice()))
    if (!this.changed.hasPower) this.ui['layer3/fight/fightInput'].setString(threshold > 0 ? String(threshold) : '')
    for (const rule of RULES) this.ui[`layer3/opt${rule}/select`].setVisible(rule === this.rule)
    this.ui['layer3/fight'].setVisible(this.rule === dataHub.clubInfo.RequestType_GM)
  }

  override dispose(): void {
    this.endStarted()
  }
}
