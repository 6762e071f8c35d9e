// What the core asks of the parts that need a screen. Types only: the page brings the real parts, a client without
// a screen brings silent ones.

import type { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import type { Node2D } from '#engine'
import type { Resource } from '#engine/services'
import type { BattleScenes } from '#scene/battleScenes'
import type { EffectManager } from '#ui/effects/effectManager'
import type { FonclipManager } from '#ui/fonclipManager'
import type { TCreator } from '#ui/kit/tCreator'
import type { BasePanel } from '#ui/panels/basePanel'
import type { UIManager } from '#ui/panels/uiManager'
import type { TipsManager } from '#ui/tips/tipsManager'

export type { DialogParams } from '#ui/tips/tipsManager'

export interface Screen {
  /** Without one, nothing is loaded that only a screen shows. */
  readonly visible: boolean
  /** Whether the main menu and the battle's own panel exist, with which the game opens. */
  readonly hasMainViews: boolean
  /** Has the parts at hand that the game needs and the log-in view does not. */
  prepare(): Promise<void>
  /** Shapes the stage for the device. */
  adapt(): void
  createLoading(): LoadingView | null
  /** Shows the frame rate, in test builds. */
  showRate(text: string): void
  /** Root of the 2D tree: what is put on it last lies above every layer. */
  readonly scene2d: Node2D | null
  readonly uiManager: UIManager
  /** Makes the components of the screens. */
  readonly tCreator: TCreator
  readonly tipsManager: TipsManager
  /** Makes the numbers that float over fighters. */
  readonly fonclipManager: FonclipManager
  readonly effectManager: EffectManager
  readonly newlyGuideManager: NewlyGuideManager
  /** After `prepare`; null without a screen. */
  createScenes(): BattleScenes | null
}

export interface NewlyGuideManager {
  clearAll(): void
  doCheckGateSuccess(): void
  /** Whether a step of the guide runs. */
  getIsInGuide(): boolean
  /** Whether the guide holds the fight while the team stands in the scene. */
  getIsInScene(): boolean
  /** The team has walked in: the step that waited for it runs. */
  doNewly(): void
  /** Runs the steps for the loss of the gate being fought. */
  doCheckGateFail(): void
  /** Adds milliseconds to the clock of the prompt to tap; -1 resets it. */
  checkShowFightGuide(elapsed: number): void
  /** The tap that the step waited for has failed: the step stays. */
  donotNext(): void
  /** The running step. */
  getGuideTemp(): GuideTemplateInfo | null
  /** The id of the menu icon that stays hidden until the guide has flown it to its place. */
  getDelayIcon(): number | null
  /** True while the step points at a tab of the main menu: nothing else may open. */
  guideNoOpenPanel(): boolean
  /** A panel came to the front. */
  setCurrentPanel(panel: BasePanel, panelId: number): void
}

export interface LoadingView {
  /** Until then the view can only tell of failures, since nobody knows where its pictures lie. */
  loadPictures(background: Resource | null): void
  setProgress(percent: number): void
  setVersion(text: string): void
  setKefuVisible(visible: boolean): void
  setVersionLinkCb(callback: () => void, target: object): void
  setAgeNoticeCb(callback: () => void, target: object): void
  setKefuNoticeCb(callback: () => void, target: object): void
  showFlowTip(text: string): void
  /** Tells that something needed did not load, and offers to try again. */
  showFailure(retry: () => void): void
  hide(): void
  show(text?: string): void
  /** Shows a dialog above the view, which itself lies above all others. */
  hold(dialog: Node2D): void
}
