/*
 * Provides the two kinds of list item on the material copy's main panel: the tab of a copy type
 * and the row of a difficulty. Both read the current progress from `dataHub.materialCopyInfo`
 * whenever they are redrawn, so the panel refreshes them by setting their data again. The panel
 * also owns the selection and passes it in through `setSelect`. A row's button then leads to a
 * hint, the info panel or a sweep request, depending on progress and tickets.
 */
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { DungeonsText } from '../dungeonsText.table'
import { floatText, showAwards, showRolePicture } from '../shared/copyParts'
import type { MaterialCopyTemplateInfo } from './materialCopyTemplateList'
import { awardsIn, difficultiesOf, difficultyState } from './materialRules'

type View = typeof import('./materialCopyMainPanel.view').default
const rows = rowsIn<View>('materialCopyMainPanel')

export const COPY_TYPES = [1, 2, 3] as const
const UNSELECTED_SCALE = 0.9
/** Text ids, from Monday on. */
const WEEKDAYS = [
  SharedText.one,
  DungeonsText.two,
  DungeonsText.three,
  DungeonsText.four,
  DungeonsText.five,
  DungeonsText.six,
  DungeonsText.sunday,
]
const TIME_COLOR = { open: '#2f7a1a', closed: '#43210f' }
/**
 * Keyed by the result of `difficultyState`. A locked row has the same caption as the next one and
 * differs by its grey skin and colour.
 */
const GO_LOOKS = {
  next: { skin: 'btn_btn202', caption: SharedText.challenge, color: '#314034' },
  passed: { skin: 'btn_btn201', caption: DungeonsText.sweep, color: '#470f0b' },
  locked: { skin: 'btn_grey', caption: SharedText.challenge, color: '#55504c' },
}
const CAPTION_OUTLINE = ['#fffbe9', 3] as const

function drawSize(card: TUINode, isSelected: boolean): void {
  const scale = isSelected ? 1 : UNSELECTED_SCALE
  card.setScale(scale, scale)
}

/**
 * Zero or negative once the copy has closed. A group without a stored end time counts as ending at
 * 0, so it is closed too.
 */
export const openTimeLeft = (group: number): number => dataHub.materialCopyInfo.getEndTimeByGroupId(group) - now()

/** The tab of a copy type: its time left, or the weekdays on which it opens. */
export class MaterialCopyTypeItem extends rows.copyTypeItem<number> {
  private isSelected = false
  private countDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    // Anchored at its centre, so that the smaller scale of an unselected card shrinks it evenly on
    // all sides.
    ui.card.setAnchor(0.5, 0.5)
    for (const type of COPY_TYPES) ui[`card/icon${type}`].setVisible(type === this.data)
    // Created here with 0 seconds, because `resetView` needs it to start the real time.
    this.countDown = countDownOn(ui['card/timeLabel'], TimeFormat.clock, 0, DungeonsText.ticketsLeft)
    this.setSelect(this.isSelected)
  }

  override resetView(): void {
    const { ui } = this
    const [first] = difficultiesOf(this.data)
    const secondsLeft = openTimeLeft(this.data)
    ui['card/titleLabel'].setString(first?.name ?? '')
    ui['card/cover'].setVisible(secondsLeft <= 0)
    ui['card/lock'].setVisible(secondsLeft <= 0)
    ui['card/timeLabel'].setColor(secondsLeft > 0 ? TIME_COLOR.open : TIME_COLOR.closed)
    // Must come before the weekday text below: both write to the same label, and for a closed copy
    // the weekdays have to win.
    this.countDown.start(secondsLeft)
    if (secondsLeft > 0) return
    // Days run from 1 for Monday to 7 for Sunday, so day 2 reads entry 1. `[2, 4, 6, 7]` names
    // Tuesday, Thursday, Saturday and Sunday.
    const days = first?.openWeekDays.map(day => text(WEEKDAYS[day - 1])) ?? []
    ui['card/timeLabel'].setString(text(DungeonsText.openOnWeekdays) + days.join(''))
  }

  setSelect(flag: boolean): void {
    this.isSelected = flag
    // The panel may select an item whose nodes don't exist yet. The flag is kept then, and
    // `initUI` applies it.
    if (!this.component) return
    drawSize(this.ui.card, flag)
    for (const part of ['selectImg', 'selectBg', 'bg1'] as const) this.ui[`card/${part}`].setVisible(flag)
    this.ui['card/bg2'].setVisible(!flag)
  }
}

/** A difficulty: to be fought next, swept, or still locked. */
export class MaterialCopyFloorItem extends rows.floorItem<MaterialCopyTemplateInfo> {
  /**
   * Does nothing until the panel replaces it. The tap handler reads the field at each tap, so it
   * may be set after `initUI`.
   */
  onSelect: (gateIdx: number) => void = () => {}
  private isSelected = false

  override initUI(): void {
    this.ui.card.setAnchor(0.5, 0.5)
    this.ui['card/touchArea'].addTouchCallBack(() => this.onSelect(this.data.gateIdx))
    this.ui['card/goBtn'].addTouchCallBack(this.onGoClick, this)
    this.setSelect(this.isSelected)
  }

  override resetView(): void {
    const { ui, data: row } = this
    const state = difficultyState(row)
    const { skin, caption, color } = GO_LOOKS[state]
    showRolePicture(ui['card/roleIcon'], row.showRole)
    ui['card/gateLabel'].setString(row.gateIdx)
    // The first-pass awards are left out once the difficulty is passed, as they can't be earned
    // again.
    showAwards(ui['card/awardList'], awardsIn(row.passAwards), state === 'passed' ? [] : awardsIn(row.firstPassAwards))
    ui['card/goBtn'].setCommonSkin(skin)
    ui['card/goBtn/label'].setStringById(caption)
    ui['card/goBtn/label'].setColor(color)
    ui['card/goBtn/label'].setOutLine(...CAPTION_OUTLINE)
  }

  setSelect(flag: boolean): void {
    this.isSelected = flag
    if (!this.component) return
    drawSize(this.ui.card, flag)
    this.ui['card/touchArea'].setCommonSkin(flag ? 'card_gold' : 'card_white')
  }

  private onGoClick(): void {
    const { data: row } = this
    // The state is worked out again at the tap, so it doesn't rest on what was last drawn. The
    // lock is checked before the tickets: a locked row asks for the previous difficulty even when
    // no ticket is left. Fights and sweeps both need a ticket, but a fight goes through the info
    // panel first while a sweep is sent straight away.
    const state = difficultyState(row)
    if (state === 'locked') floatText(DungeonsText.passPreviousFirst)
    else if (dataHub.materialCopyInfo.ticketCount <= 0) floatText(DungeonsText.ticketsLacking)
    else if (state === 'next') managerHub.uiManager.showPanel(PanelId.materialCopyInfoPanel, [row])
    else managerHub.copyMessageSender.sendMaterialCopySweep(row.groupId, row.gateIdx)
  }

  override getGuideNode(): TUINode | null {
    // Null until the row's nodes exist.
    return this.component && this.ui['card/goBtn']
  }
}
