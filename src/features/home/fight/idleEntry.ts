import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { uptime } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import { countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { HomeText } from '../homeText.table'
import { HudPart, type HudView } from './hudPart'

const CAT = 6013
const FULL_PILE_EFFECT = 500035
const COINS = [1, 2, 3, 4, 5, 6, 7, 8] as const
/** Part of the remaining difference by which a coin's alpha changes each frame. */
const FADE = 0.1
/** A difference in alpha that is too small to see. */
const SETTLED = 0.004
const COUNT_UP = 1

/** The button to the idle rewards: the cat, its coins and the accumulated time. */
export class IdleEntry extends HudPart {
  readonly hookEnter = managerHub.tCreator.createImage()
  private readonly button = this.ui['down/dialogBtn']
  private readonly clock = countDownOn(this.ui['down/dialogBtn/label'], TimeFormat.clock)
  private readonly coins = COINS.map(number => this.ui[`down/jinbilayer/jinbi${number}`].component!)
  private readonly cat = new SpineEffect()
  private coinCount = 0
  private glow: EffectObj2D | null = null
  private awardState = 0
  /** Index of the cat's present motion in the list for the award state, and its start by `uptime`. */
  private motion = 0
  private motionStart = 0

  constructor(hud: TUINode<HudView>) {
    super(hud)
    const { hookEnter, cat } = this
    hookEnter.setName('hookEnter')
    hookEnter.setSize(120, 120)
    hookEnter.setPosition(560, 21)
    this.ui.down.addNode(hookEnter, this.button.getOrder())
    hookEnter.component!.addChild(cat)
    cat.setPosition(44, 99)
    cat.setScale(0.65, 0.65)
    cat.setResId(CAT)
    for (const coin of this.coins) coin.alpha = 0
    for (const entry of [hookEnter, this.button]) entry.addTouchCallBack(this.onTap, this)
    this.button.setReddot(false, 108, 28)
    this.updateDialogLabel()

    this.listen(dataHub.onHookInfo, [E.OnHook_AwardState, E.OnHook_Info], this.updateMaxHookAward)
    this.listen(dataHub.onHookInfo, E.OnHook_RemainCountTime, this.updateHookRemainTime)
    this.startTick(this.catTick)
    this.updateMaxHookAward()
  }

  updateCatDialogOpen(): void {
    const isOpen = dataHub.onHookInfo.isOpen()
    this.button.setVisible(isOpen)
    this.ui['down/jinbilayer'].setVisible(isOpen)
  }

  private onTap(): void {
    if (!dataHub.onHookInfo.isOpen(true)) return
    this.updateMaxHookAward()
    managerHub.uiManager.showPanel(PanelId.onHookPanel)
  }

  private updateMaxHookAward(): void {
    const info = dataHub.onHookInfo
    this.updateHookRemainTime()
    if (info.getAwardState() !== this.awardState) {
      this.awardState = info.getAwardState()
      this.motion = 0
      this.motionStart = uptime()
    }
    this.updateCatDialogOpen()
    this.button.setReddot(info.isMaxAward())
  }

  private updateHookRemainTime(): void {
    const info = dataHub.onHookInfo
    if (info.isMaxAward()) {
      this.clock.stop()
      this.updateDialogLabel()
    } else if (info.getHookCountTime() > 0) {
      this.clock.start(info.getServerHookTime(), null, this.updateDialogLabel, undefined, this, COUNT_UP, info.getMaxHookTime())
      this.clock.updateLabel()
    }
    this.updateHookCoin()
  }

  private updateDialogLabel(): void {
    const isFull = dataHub.onHookInfo.isMaxAward()
    this.ui['down/dialogBtn/label'].setStringById(isFull ? HomeText.idleAwardsFull : HomeText.idleAwards)
    this.button.setReddot(isFull)
  }

  private updateHookCoin(): void {
    const info = dataHub.onHookInfo
    const elapsed = info.getMaxHookTime() - info.getHookCountTime()
    this.coinCount = Math.min(configHub.conditionTemplateList.getHookCoinParamsState(elapsed), COINS.length)
    this.startTick(this.fadeCoins)
    if (this.coinCount === COINS.length) this.glow ??= this.button.spawnEffect(FULL_PILE_EFFECT, 118, 104)
    else {
      this.glow?.dispose()
      this.glow = null
    }
  }

  /** Runs until all coins are fully visible or hidden. */
  private fadeCoins(): void {
    let isSettled = true
    for (let i = 0; i < this.coins.length; i++) {
      const coin = this.coins[i]
      const goal = i < this.coinCount ? 1 : 0
      if (Math.abs(goal - coin.alpha) < SETTLED) coin.alpha = goal
      else {
        coin.alpha += (goal - coin.alpha) * FADE
        isSettled = false
      }
    }
    if (isSettled) this.stopTick(this.fadeCoins)
  }

  private catTick(): void {
    const motions = configHub.conditionTemplateList.getHookCatAnimInfo()[this.awardState - 1]
    if (!motions) return
    if (this.motion >= motions.length) this.motion = 0
    if (uptime() - this.motionStart < Number(motions[this.motion][1])) return
    this.motion = (this.motion + 1) % motions.length
    this.motionStart = uptime()
    this.cat.play(motions[this.motion][0])
  }
}
