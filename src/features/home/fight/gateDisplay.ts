import { readLeaderData } from '#battle/stage/leaderData'
import { SceneConst } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import { SECOND_MS } from '#core/time/durations'
import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { dataHub, managerHub } from '#hubs'
import { SceneType } from '#scene/sceneContext'
import { SpineEffect } from '#ui/effects/spineEffect'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import { HudPart, type HudView } from './hudPart'
import { shownMainTask } from './mainTaskBar'

const BOSS_WARNING = 6008
const LAST_UNTIMED_GATE = 4
/** The gate number is centred in this width. */
const TITLE_WIDTH = 360
/** Height of the area that takes taps for the leader's skill, on a screen of the design height. */
const TAP_AREA_HEIGHT = 650

/** Whether the last wave of a gate is announced as a boss. */
export const isBossGate = (gate: number): boolean => gate >= 200 || (gate > 10 && gate % 10 === 9)

/** The present gate: its number, the wave timer, the boss warning, and on the first gates the leader's tap skill. */
export class GateDisplay extends HudPart {
  /** Below this gate the leader attacks on a tap, and waves have no time limit. */
  private readonly guidedGates = readLeaderData().guidedGates
  private readonly scene = managerHub.moduleControllers.gateSceneController?.sceneInfo
  private readonly digits: TUIImage[] = []
  private shownGate: number | null = null
  private shownSeconds: number | null = null
  private previousWave = 1
  private hasTapLayer = false
  private warning: SpineEffect | null = null

  constructor(hud: TUINode<HudView>) {
    super(hud)
    this.listen(dataHub.selfPlayerInfo, E.Gate_Wave_Update, this.updateGateWave)
    this.listen(this.scene, E.Gate_Time_Update, this.updateTime)
    this.listen(managerHub.gameDispatcher, E.Fight_StartChapter_Update, this.resetTime)
  }

  /** Returns true if the gate number has changed. */
  updateGate(): boolean {
    const { currentGateId, nextGateTempList } = dataHub.selfPlayerInfo
    if (!nextGateTempList) return false
    if (currentGateId < this.guidedGates && !this.hasTapLayer) this.createTapLayer()
    const gate = currentGateId + 1
    if (gate === this.shownGate) return false
    this.shownGate = gate
    this.resetTime()
    this.previousWave = 1
    this.drawNumber(gate)
    return true
  }

  /** A gate that starts again shows the full time too, not what the lost wave has left. */
  private resetTime(): void {
    if (this.shownGate === null || this.shownGate <= LAST_UNTIMED_GATE) return
    this.showTime(SceneConst.WAVE_TIME)
    this.ui['top/CZFLJMSZTBhei'].show()
  }

  /** Hides the timer, since the next player may be at one of the first gates, which have no time limit. */
  forgetPlayer(): void {
    this.shownGate = this.shownSeconds = null
    this.ui['top/timeLabel'].setString('')
    this.ui['top/CZFLJMSZTBhei'].hide()
    this.hideWarning()
  }

  private drawNumber(gate: number): void {
    const chars = [...String(gate)]
    let x = 27
    for (const [i, char] of chars.entries()) {
      this.digits[i] ??= this.createDigit()
      const digit = this.digits[i]
      digit.setSkin(`resources/ui/fightMenu/fightMenu/ZDJMGKMSZ${char}.png`)
      digit.setPosition(x, 3)
      x += digit.getSize().x - 1
    }
    for (const [i, digit] of this.digits.entries()) digit.setVisible(i < chars.length)
    const closing = this.ui['top/GKWZ/ZDJMGKMSZguan']
    closing.setPosition(x + 2, 0)
    this.ui['top/GKWZ'].setPosition((TITLE_WIDTH - x - closing.getSize().x - 3) / 2)
  }

  private createDigit(): TUIImage {
    const digit = managerHub.tCreator.createImage()
    digit.setName('digit')
    digit.setSourceSize(true)
    this.ui['top/GKWZ'].addNode(digit)
    return digit
  }

  private createTapLayer(): void {
    this.hasTapLayer = true
    const { uiManager, tCreator, moduleControllers } = managerHub
    const layer = tCreator.createImage()
    layer.setName('leaderSkillLayer')
    layer.setCommonSkin('toumingzhezhao')
    layer.setSizeGrid('6,6,6,6,0')
    layer.setAlpha(0)
    layer.setSize(uiManager.getLayer1Size().width)
    layer.addTouchCallBack(() => moduleControllers.gateSceneController?.gateController.useLeaderSkill())
    this.hud.addNode(layer, 0)
    const margin = (uiManager.CANVAS_HEIGH - TAP_AREA_HEIGHT) / 2
    layer.component!.setEdges({ centerX: 0, top: margin, bottom: margin })
  }

  private updateGateWave(wave: number): void {
    const passed = wave - this.previousWave
    if (passed > 0 && shownMainTask()?.template?.condition === TaskCondition.waves)
      managerHub.missionMessageSender.sendClientFinish(TaskCondition.waves, passed)
    this.previousWave = wave
    const { currentGateId, nextGateTempList } = dataHub.selfPlayerInfo
    if (!nextGateTempList) return
    if (currentGateId >= this.guidedGates) this.showTime(SceneConst.WAVE_TIME)
    if (wave !== nextGateTempList.length) this.hideWarning()
    else if (isBossGate(currentGateId + 1)) this.showWarning()
  }

  private updateTime(): void {
    this.showTime(SceneConst.WAVE_TIME - this.scene!.currentWaveRunTime)
  }

  /** Called every frame, but updates the text only once a second. */
  private showTime(milliseconds: number): void {
    const seconds = Math.max(Math.ceil(milliseconds / SECOND_MS), 0)
    if (seconds === this.shownSeconds) return
    this.shownSeconds = seconds
    this.ui['top/timeLabel'].setString(dataHub.systemDateInfo.secondsToDateString3(seconds))
  }

  private showWarning(): void {
    const root = this.hud.component!
    if (!this.warning) {
      this.warning = root.addChild(new SpineEffect())
      this.warning.name = 'bossWarning'
      this.warning.setBattleType(SceneType.gate)
      this.warning.setResId(BOSS_WARNING)
    }
    this.warning.setPosition(root.width / 2, root.height / 2 + 110)
    this.warning.visible = true
    this.warning.play('show', false, this.hideWarning, this)
  }

  private hideWarning(): void {
    if (this.warning) this.warning.visible = false
  }
}
