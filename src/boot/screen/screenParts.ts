// What the core asks of the parts that need a screen. Types only: the page brings the real parts, a client without
// a screen brings silent ones.

import type { Node2D } from '#engine'
import type { Resource } from '#engine/services'
import type { BattleScenes } from '#scene/battleScenes'
import type { EffectManager } from '#ui/effects/effectManager'
import type { FonclipManager } from '#ui/fonclipManager'
import type { NewlyGuideManager } from '#ui/guide/newlyGuideManager'
import type { TCreator } from '#ui/kit/tCreator'
import type { UIManager } from '#ui/panels/uiManager'
import type { TipsManager } from '#ui/tips/tipsManager'

export type { DialogParams } from '#ui/tips/tipsManager'

export interface Screen {
  /** Whether there is a screen. Without one, nothing is loaded that only a screen shows. */
  readonly visible: boolean
  /** Whether the main menu and the battle's own panel exist, with which the game opens. */
  readonly hasMainViews: boolean
  /** Brings scripts of a built page whole before anything is imported from them, and runs them. Fails when one does not come. */
  runScripts(...names: readonly string[]): Promise<void>
  /** Loads the parts that the game needs and the log-in view does not. */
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
  /** Call it after `prepare`. Null without a screen. */
  createScenes(): BattleScenes | null
}

export interface LoadingView {
  readonly visible: boolean
  /** Gives the view its pictures. Before that it can only show failures, since the address of the pictures is not known. */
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
