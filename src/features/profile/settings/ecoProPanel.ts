/*
 * Covers the game with a dark screen that shows a clock, the current gate and an animated cat, and
 * mutes four settings for as long as it is open. The idle timer is stopped meanwhile and started
 * again when the events are removed. Dragging the button upwards far enough plays the closing
 * animation and then closes the panel; a shorter drag puts the button back.
 */
import { EventType } from '#config/eventType.table'
import { clamp } from '#core/math/geometry'
import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { stage, type Touch } from '#engine'
import { dataHub } from '#hubs'
import { SpineEffect } from '#ui/effects/spineEffect'
import { BasePanel } from '#ui/panels/basePanel'
import { ProfileText } from '../profileText.table'
import { SettingType as S } from './settingType'

type View = typeof import('./ecoProPanel.view').default

const MUTED = [S.Type_PlayBgm, S.Type_PlaySound, S.Type_PlayVibrate, S.Type_PlayEffect]
const CAT = 6025
const REDRAW_MS = 500
const DOTS = 3
/**
 * Distances in stage units: the button follows the finger for up to 200, and letting go at 180 or
 * more unlocks.
 */
const DRAG = { unlock: 180, most: 200 }
const UNLOCK = { fadeMs: 300, closeMs: 1000 }

/** The power-saving lock screen. The game continues below it, without picture and sound. */
export class EcoProPanel extends BasePanel<View> {
  private readonly cat = new SpineEffect()
  /** The settings that were muted, with their previous values. */
  private kept: (readonly [id: number, value: number])[] = []
  private sinceRedraw = 0
  private dots = 1
  private restY = 0
  /** The y where the finger touched the screen; null while no finger touches it. */
  private pressY: number | null = null

  override initUI(): void {
    const { ui, cat } = this
    const { settingInfo } = dataHub
    this.setZTop()
    ui.shade.setTouchEnable(true)
    ui.catPos.component!.addChild(this.own(cat))
    cat.setResId(CAT)
    cat.play('stand')
    // The view's own position is kept as the rest position, to which drags are relative and a
    // short drag returns.
    this.restY = ui.dragBtn.getPosition().y
    ui.touchArea.addTouchCallBack(null, this, this.onPress)
    // Must be read before the loop below writes the zeros, or the previous values would be lost.
    this.kept = MUTED.map(id => [id, settingInfo.getSetting(id)])
    // The last argument skips saving, so this call leaves the values in the device's storage as
    // they were.
    for (const id of MUTED) settingInfo.setSettng(id, 0, true)
    this.drawClock()
    this.drawGate()
  }

  override initEvent(): void {
    dataHub.settingInfo.stopEcoTick()
    stage.sheets.add(this.ui.shade.component!)
    this.listen(dataHub.selfPlayerInfo, EventType.Gate_Update, this.drawGate)
    this.startTick(this.tick)
    // On the stage, since the finger may leave the touch area before it is lifted.
    stage.root.on('release', this.onRelease, this)
  }

  override removeEvent(): void {
    stage.sheets.delete(this.ui.shade.component!)
    stage.root.off('release', this.onRelease, this)
    dataHub.settingInfo.startEcoTick()
    // Taking the entries out with splice empties the list, so a second call restores nothing.
    for (const [id, value] of this.kept.splice(0)) dataHub.settingInfo.setSettng(id, value, true)
  }

  private tick(elapsed: number): void {
    // Follows the pointer once per tick while a finger is down; a smaller y is higher on the
    // screen, hence the subtraction.
    if (this.pressY !== null) this.ui.dragBtn.setPosition(null, this.restY - this.risenTo(stage.pointers.y))
    this.sinceRedraw += elapsed
    if (this.sinceRedraw < REDRAW_MS) return
    // Keeps the remainder, so the redraws do not drift: 490 + 30 gives 520, and the next period
    // starts at 20.
    this.sinceRedraw %= REDRAW_MS
    // Runs 1, 2, 3 and back to 1, since 3 % 3 + 1 is 1.
    this.dots = (this.dots % DOTS) + 1
    this.drawClock()
  }

  private drawClock(): void {
    const { ui } = this
    const { systemDateInfo } = dataHub
    const date = new Date(platform.wallClock())
    ui.waitLabel.setString(text(ProfileText.savingPower) + '.'.repeat(this.dots))
    ui.timeLabel.setString(
      `${systemDateInfo.singleToDouble(date.getHours())}:${systemDateInfo.singleToDouble(date.getMinutes())}`,
    )
    // getMonth counts from 0, so January needs the 1 added.
    ui.dateLabel.setStringById(SharedText.monthDay, date.getMonth() + 1, date.getDate())
  }

  private drawGate(): void {
    this.ui.gateLabel.setStringById(ProfileText.fightingGate, dataHub.selfPlayerInfo.currentGateId + 1)
  }

  private risenTo(y: number): number {
    // Pressed at y 1100 and now at 950 gives 150; at 800 it gives 200, the maximum, and below the
    // starting point 0. Without a press the result is 0.
    return clamp((this.pressY ?? y) - y, 0, DRAG.most)
  }

  private onPress(): void {
    this.pressY = stage.pointers.y
  }

  private onRelease({ stageY }: Touch): void {
    // The listener is on the whole stage, so releases that did not begin in the touch area arrive
    // here too and are ignored.
    if (this.pressY === null) return
    // Must come before pressY is cleared, because risenTo measures from it.
    const risen = this.risenTo(stageY)
    this.pressY = null
    if (risen >= DRAG.unlock) this.unlock()
    else this.ui.dragBtn.setPosition(null, this.restY)
  }

  private unlock(): void {
    const { dragBtn, arrow, hintLabel, touchArea } = this.ui
    this.cat.play('show', false)
    for (const node of [dragBtn, arrow, hintLabel]) node.playAlphaAnim(1, 0, UNLOCK.fadeMs)
    // Stops a new drag from starting in the second before the panel closes, while the button is
    // fading.
    touchArea.setTouchEnable(false)
    this.startTimer(UNLOCK.closeMs, this.closePanel)
  }
}
