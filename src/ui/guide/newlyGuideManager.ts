import { EventType } from '#config/eventType.table'
import { GuideGroup } from '#config/guide/guideGroup.table'
import { isMainTab, isMenuTab } from '#config/guide/guideLink.table'
import { GuideStep as S } from '#config/guide/guideStep.table'
import type { GuideTemplateInfo as Step } from '#config/guide/guideTemplateList'
import { GuideType } from '#config/guide/guideType'
import { PanelId as P } from '#config/panels/panelId.table'
import { platform } from '#core/platform'
import { stage } from '#engine'
import { configHub, dataHub, managerHub } from '#hubs'
import { isPresenting } from '../awards/presentations'
import { SpineEffect } from '../effects/spineEffect'
import type { TUINode } from '../kit/tuiNode'
import type { BasePanel } from '../panels/basePanel'
import { DueLessons } from './dueLessons'
import { GuideOrder, holdTouches } from './guideLayers'
import { GuideOverlay } from './guideOverlay'
import { IconFlight } from './iconFlight'
import { NewlyGuideView } from './newlyGuideView'
import { NewlyOpenView } from './newlyOpenView'

/** An animation whose file does not come would leave the screen white for good. */
const OPENING = { defineKey: 10026, figureId: 6021, patienceMs: 10_000 }
/** A run that begins with one of these waits until the team has walked in. */
const IN_SCENE: readonly number[] = [S.Gourmet_Open, S.Gourmet_Area_Click, S.Recharge_In_Scene]
const WEAK_CLICKS: readonly number[] = [
  S.Elf_Up_Star,
  S.Elf_Upgrade_Btn,
  S.Mount_Tab_Btn,
  S.Mount_Tab_Huan,
  S.Mount_Tab_Equip,
  S.Mount_Tab_Dan,
  S.Win_Tab_Btn,
]
const REPORTS: Readonly<Record<number, string>> = { [GuideGroup.opening]: 'start_guide', [GuideGroup.last]: 'finish_guide' }
/** Frames on which a node must be there before it is lifted: its list settles meanwhile. */
const SETTLE_FRAMES = 5
/** A step whose node does not come, as after a lost draw, would hold the screen for good. */
const NODE_PATIENCE_MS = 20_000
const IDLE_HINT_MS = 2000
/**
 * The main screen has been bare for so long when a waiting lesson begins: the result of a replay, or the next greeting after a
 * log-in, comes within this time.
 */
const BARE_MS = 2500

const openingFigure = () => configHub.figureTemplateList.getInfo(OPENING.figureId)
const startsWithOpening = (first: Step | undefined): boolean =>
  first?.merge_type === GuideGroup.opening &&
  configHub.conditionTemplateList.getValueNumber(OPENING.defineKey) === 1 &&
  openingFigure() !== null

/** What the first step of a lesson would close: the result of a fight, awards or a new hero. */
const isShownResult = (): boolean => {
  const { moduleControllers, uiManager } = managerHub
  const isOpen = uiManager.isLoading || uiManager.getCurrentPanel() !== null
  return isPresenting() || (isOpen && !!moduleControllers.battleSceneController?.videoController.hasRecord)
}

const groupOf = (step: Step) => configHub.iconTemplateList.getInfo(step.link_iconid)?.group

const gateController = () => managerHub.moduleControllers.gateSceneController?.gateController

/** The lessons of one gate, or what is left of them. */
interface Run {
  readonly steps: readonly Step[]
  /** Of the current step; -1 before the first one. */
  index: number
  /** Begins when the team has walked in, and holds the fight. */
  isInScene: boolean
}

/**
 * Runs the newbie guide, one lesson after the other; the stage builds no chapter while a step is current.
 * A step shows a view, opens its panel, lifts the node that the panel offers (`getGuideNode`) and waits for its tap.
 */
export class NewlyGuideManager {
  private readonly lessons = new DueLessons()
  /** No gate has been told since the log-in. */
  private isFresh = true
  private run: Run | null = null
  /** While a lesson waits for greetings, a replay or another lesson to end: for how long the main screen has been bare. */
  private bareMs: number | null = null
  private wantedPanelId: number | null = null
  private delayIconId: number | null = null
  /** The groups of the icons that the step points at and that the lesson has announced. Left open they would cover the battle. */
  private readonly unfolded: { forStep?: number; forLesson?: number } = {}
  private readonly overlay = new GuideOverlay()
  private view: NewlyGuideView | NewlyOpenView | null = null
  private guidePanel: BasePanel | null = null
  private nodeFrames = 0
  private nodeWaitMs = 0
  private flight: IconFlight | null = null
  private movePanel: BasePanel | null = null
  private idleMs: number | null = null
  private opening: SpineEffect | null = null

  private get step(): Step | null {
    return this.run?.steps[this.run.index] ?? null
  }

  // ---- questions

  getGuideTemp(): Step | null {
    return this.step
  }

  /** False before the first gate is passed: the stage runs behind the opening dialog. */
  getIsInGuide(): boolean {
    return dataHub.selfPlayerInfo.currentGateId > 0 && this.step !== null
  }

  /** Whether pop-ups must keep away; also during the opening, which does not hold the stage. */
  getIsShowing(): boolean {
    return this.step !== null || this.opening !== null
  }

  /** Whether the hint to tap the battlefield shows, which belongs to no step. */
  getIsHinting(): boolean {
    return this.step === null && this.view !== null
  }

  /** Whether the guide holds the fight while the team stands in the scene. */
  getIsInScene(): boolean {
    return this.run?.isInScene ?? false
  }

  /** The id of the menu icon that stays hidden until it has flown to its place. */
  getDelayIcon(): number | null {
    return this.delayIconId
  }

  guideNoOpenPanel(): boolean {
    return isMainTab(this.step?.link_iconid ?? 0)
  }

  /** Whether the guided tap only moves the guide on, without the node's own action. */
  checkIsWeakClicks(stepId: number): boolean {
    return WEAK_CLICKS.includes(stepId)
  }

  // ---- the start of a run

  /** A repaired connection and a new day tell the same gate again. */
  doCheckGateSuccess(): void {
    // A new log-in tells the server's day before the gate and the passed groups.
    if (!gateController() || dataHub.selfPlayerInfo.currentGateId < 0) return
    // What comes while a lesson runs or waits comes after it: the first gate is won during the opening.
    if (this.run || this.bareMs !== null) return
    // After a log-in the main screen and its greetings come first, and a repaired connection starts no chapter for a lesson in
    // the scene. Only the opening is there at once.
    const isGreeted = (this.isFresh || dataHub.isResuming) && dataHub.selfPlayerInfo.currentGateId > 0
    this.isFresh = false
    if (!isGreeted) this.begin()
    else if (this.lessons.next().length > 0) this.waitForBareScreen()
  }

  doCheckGateFail(): void {
    if (!managerHub.socketManager.isConnect) {
      this.abandon()
      return
    }
    // The stage goes on after the lesson.
    if (this.step) return
    // The next loss is soon enough.
    if (this.bareMs !== null || dataHub.videoList.isPlayingVideo || isShownResult()) {
      gateController()?.startInitByChapter()
      return
    }
    const steps = configHub.guideTemplateList.getCurrentFailList(dataHub.selfPlayerInfo.currentGateId + 1)
    this.run = { steps, index: -1, isInScene: false }
    this.doNewly()
  }

  /** Begins the next lesson. False when none is due, or when it waits until the stage has brought the team into the scene. */
  private begin(): boolean {
    const steps = this.lessons.next()
    const [first] = steps
    if (!first) return false
    const isInScene = IN_SCENE.includes(first.id)
    this.run = { steps, index: -1, isInScene }
    if (isInScene) gateController()?.clearErroTime()
    else if (startsWithOpening(first)) this.playOpening()
    else this.doNewly()
    return !isInScene
  }

  /** What the opening shows, if it is about to play. */
  getOpeningFiles(): string[] {
    const { currentGateId, passGuideType } = dataHub.selfPlayerInfo
    const [first] = configHub.guideTemplateList.getCurrentGuideList(currentGateId, passGuideType)
    const path = startsWithOpening(first) && openingFigure()!.path
    return path ? [path, path.replace(/\.lh$/, '.atlas')] : []
  }

  private playOpening(): void {
    const { tipLayer, CANVAS_HEIGH } = managerHub.uiManager
    this.overlay.creatBg(1)
    if (this.opening) return
    this.opening = tipLayer.addChild(new SpineEffect())
    this.opening.setPosition(tipLayer.width / 2, (tipLayer.height - CANVAS_HEIGH) / 2 + CANVAS_HEIGH)
    this.opening.setResId(OPENING.figureId)
    // The opening and its white layer appear together; until then the previous picture stays.
    stage.screen?.receive(this.opening, true)
    managerHub.audioManager.stopPlayMusic()
    this.opening.play('show', false, this.startSpinComplete, this)
    platform.timer.once(OPENING.patienceMs, this, this.startSpinComplete)
  }

  private startSpinComplete(): void {
    this.endOpening()
    this.doNewly()
  }

  private endOpening(): void {
    if (!this.opening) return
    platform.timer.clearAll(this)
    this.opening.dispose()
    this.opening = null
    holdTouches(managerHub.uiManager.tipLayer, false)
    managerHub.audioManager.continuePlayMusic()
  }

  // ---- steps

  /** Goes on to the next step. */
  doNewly(): void {
    const left = this.step
    this.clear()
    const { run } = this
    if (!run) return
    if (left?.id === S.New_Hero_Close) this.saveGuideType(left.merge_type)
    run.index++
    const { step } = this
    if (!step) {
      this.endRun(left?.finger ?? false)
      return
    }
    this.lessons.reach(step)
    if (dataHub.videoList.isPlayingVideo || (!left && isShownResult())) {
      this.dropRun()
      this.waitForBareScreen()
      // The lesson has held it.
      if (left || run.isInScene) gateController()?.startInitByChapter()
      return
    }
    this.overlay.nextIndex = GuideOrder.dark
    const dark = this.overlay.creatBg()
    if (!step.is_black) dark.setAlpha(0)
    if (step.merge_type !== GuideGroup.blindBox) this.saveGuideType(step.merge_type)
    const { NEWLY_OPEN, NEWLY_Hero } = configHub.guideTemplateList
    if (step.type === NEWLY_OPEN) this.announce(step)
    else if (step.type === NEWLY_Hero) this.lendHeroes(step)
    else this.explain(step)
  }

  private waitForBareScreen(): void {
    this.bareMs = 0
    managerHub.tickManager.addTick(this.goOnWhenBare, this)
  }

  private stopWaiting(): void {
    this.bareMs = null
    managerHub.tickManager.removeTick(this.goOnWhenBare, this)
  }

  private goOnWhenBare(elapsed: number): void {
    const { uiManager } = managerHub
    const isBare =
      !dataHub.videoList.isPlayingVideo && uiManager.getCurMainView() && !uiManager.getCurrentPanel() && !uiManager.isLoading
    this.bareMs = isBare ? this.bareMs! + elapsed : 0
    if (this.bareMs < BARE_MS) return
    this.stopWaiting()
    this.begin()
    // The lesson holds it from here on. A gate won behind it would bring a hero whom nobody sees.
    gateController()?.startInitByChapter()
  }

  private announce(step: Step): void {
    closeAllPanels()
    if (!this.step) return
    this.delayIconId = step.link_iconid
    this.unfolded.forLesson = groupOf(step)
    this.showWanted(P.fightPanel)
    this.view = new NewlyOpenView()
    this.view.setTemp(step, this.doOpenNext, this, this.createMoveIcon)
    this.overlay.nextIndex = GuideOrder.lifted
  }

  private explain(step: Step): void {
    const { panel_id: panelId, link_iconid: linkId } = step
    this.wantedPanelId = panelId
    this.showView(step, this.doNewly)
    this.overlay.nextIndex = GuideOrder.lifted
    if (step.finger && (panelId > 0 || linkId > 0)) managerHub.tickManager.addTick(this.tickItem, this)
    if (panelId > 0) this.openPanelOf(step)
    else if (panelId === 0 && step.finger) {
      if (linkId <= 0) this.overlay.pointAtField()
      else {
        closeAllPanels()
        this.unfolded.forStep = groupOf(step)
        this.showWanted(isMenuTab(linkId) ? P.mainMenu : P.fightPanel)
      }
    }
  }

  private showView(step: Step, onEnd: () => void): void {
    this.view = new NewlyGuideView()
    this.view.setTemp(step, onEnd, this)
  }

  private openPanelOf({ id, panel_id: panelId }: Step): void {
    const { uiManager } = managerHub
    if (uiManager.isNormalPanel(panelId)) {
      uiManager.clearSomeInLoad()
      uiManager.closePanel(P.getItemPanel)
      uiManager.closePanel(P.newHeroGetPanel)
    } else closeAllPanels()
    if (panelId !== P.newHeroGetPanel && GuideType.getIsAutoShowPanel(id))
      uiManager.showPanel(panelId === P.elfBasePanel ? P.elfUpdateStarTabView : panelId)
    if (panelId !== P.firstRechargePanel) return
    this.endLesson(true)
    gateController()?.startInitByChapter()
  }

  private showWanted(panelId: number): void {
    this.wantedPanelId = panelId
    managerHub.uiManager.showPanel(panelId)
  }

  private lendHeroes({ content }: Step): void {
    const sequel = this.run!.steps.filter(step => step.id === S.Recharge_In_Scene_Two)
    this.dropRun()
    gateController()?.useFirstRechargeHero(content)
    if (sequel.length > 0) this.run = { steps: sequel, index: -1, isInScene: true }
  }

  saveGuideType(group: number): void {
    const passed = dataHub.selfPlayerInfo.passGuideType
    if (group === GuideGroup.none || group === GuideGroup.repeated || passed.includes(group)) return
    passed.push(group)
    managerHub.commonMessageSender.sendGuideType(passed.join())
    if (REPORTS[group]) managerHub.sdkApi.sendData(REPORTS[group])
  }

  // ---- the node that a step points at

  /** The UI manager tells of every panel that comes to the front. */
  setCurrentPanel(panel: BasePanel, panelId: number): void {
    const { uiManager } = managerHub
    const { wantedPanelId: wanted } = this
    // The hint to tap would lie over the panel.
    if (!this.step && this.view && uiManager.isNormalPanel(panelId)) this.clear()
    if (wanted === null) return
    // A host that wakes is not reported itself, only its tab is.
    const shown = panelId === wanted ? panel : panel.panelInfo.groupId === wanted && uiManager.getHost(wanted)
    if (!shown) {
      // An offer that opens with the same gate would lie behind the announcement, which closes it at its end anyway.
      const isInTheWay = this.view instanceof NewlyOpenView && uiManager.isNormalPanel(panelId)
      if (!isInTheWay && panelId !== P.mainMenu && !this.run?.steps.some(step => step.panel_id === panelId)) return
      if (uiManager.isNormalPanel(panelId)) uiManager.closePanel(panelId)
      if (wanted >= 0 && !uiManager.isNormalPanel(wanted)) uiManager.showPanel(wanted)
    } else if (this.step?.type === configHub.guideTemplateList.NEWLY_OPEN) this.movePanel = shown
    else {
      this.overlay.putBack()
      this.guidePanel = shown
      managerHub.tickManager.addTick(this.tickItem, this)
    }
  }

  /** Goes on while the node is lifted, since its panel may replace it. */
  private tickItem(elapsed: number): void {
    if (this.overlay.isLifted) return
    this.overlay.putBack()
    const node = this.guidePanel?.component ? this.guidePanel.getGuideNode() : null
    if (node?.component?.parent) {
      // Alone, it would lie over the screen before.
      if (stage.screen?.awaits(node.component)) return
      if (++this.nodeFrames >= SETTLE_FRAMES) this.createGuideByPanel(node)
      return
    }
    this.overlay.removeFinger()
    this.nodeWaitMs += elapsed
    if (this.step?.finger && this.nodeWaitMs >= NODE_PATIENCE_MS) this.giveUp()
  }

  private createGuideByPanel(node: TUINode): void {
    const { id, finger, offset } = this.step!
    this.nodeFrames = this.nodeWaitMs = 0
    node.setGuideHandler(this.doNewly, this, this.checkIsWeakClicks(id))
    this.overlay.lift(node)
    if (finger) this.overlay.pointAt(node.component!, offset)
    else this.overlay.removeFinger()
  }

  // ---- the flight of a new function's icon

  private createMoveIcon(): void {
    this.flight = new IconFlight((this.view as NewlyOpenView).getIcon(), this.step!.link_iconid, () => this.clear())
    managerHub.tickManager.addTick(this.moveIconMotion, this)
  }

  private doOpenNext(): void {
    this.movePanel = null
    closeAllPanels()
    this.showWanted(P.fightPanel)
    this.disposeView()
  }

  private moveIconMotion(): void {
    if (!this.movePanel || this.view || !this.flight!.advance(this.movePanel)) return
    this.endFlight()
    this.doNewly()
  }

  private endFlight(): void {
    this.flight?.dispose()
    this.flight = this.movePanel = null
    managerHub.tickManager.removeTick(this.moveIconMotion, this)
    holdTouches(managerHub.uiManager.layer3, false)
  }

  // ---- the hint to tap in the first gates

  /** Adds milliseconds to the idle time; a negative value resets it. */
  checkShowFightGuide(elapsed: number): void {
    const { uiManager } = managerHub
    if (this.step || this.view || this.opening) return
    if (uiManager.getCurrentPanel() || uiManager.getCurMainView()?.getPanelId() !== P.fightPanel) return
    this.idleMs = this.idleMs === null || elapsed < 0 ? 0 : this.idleMs + elapsed
    if (this.idleMs < IDLE_HINT_MS) return
    this.idleMs = 0
    const hint = configHub.guideTemplateList.getInfo(S.Fight_Guide_ID)
    if (!hint) return
    this.showView(hint, this.clear)
    this.overlay.nextIndex = GuideOrder.view
    this.overlay.pointAtField()
  }

  // ---- the end of a run

  /** A tap at the end leads the player to what the lesson was about. */
  private endRun(isLedOn: boolean): void {
    const wasInScene = this.getIsInScene()
    if (this.endLesson(isLedOn) || dataHub.selfPlayerInfo.currentGateId <= 0) return
    if (wasInScene) gateController()?.doGuideStartFight()
    else gateController()?.startInitByChapter()
  }

  /** Answers whether the next one has begun. */
  private endLesson(isLedOn: boolean): boolean {
    this.lessons.reach(null)
    this.dropRun()
    if (!isLedOn) return this.begin()
    if (this.lessons.next().length > 0) this.waitForBareScreen()
    return false
  }

  /** Skips the rest of the lesson. */
  doPassGuide(): void {
    if (this.step?.merge_type === GuideGroup.blindBox || this.endLesson(false)) return
    managerHub.uiManager.checkShowScene()
    gateController()?.startInitByChapter()
  }

  /** Ends the lesson, because the draw that it is about can't take place. */
  donotNext(): void {
    const group = this.step?.merge_type
    if (group === GuideGroup.blindBox || group === GuideGroup.wish) this.giveUp()
  }

  private giveUp(): void {
    this.lessons.reach(null)
    this.abandon()
  }

  /** The connection is lost. Another step of the guide would close the dialog that says so. */
  interrupt(): void {
    if (this.getIsShowing() || this.getIsInScene()) this.abandon()
  }

  private abandon(): void {
    this.clearAll()
    gateController()?.startInitByChapter()
  }

  private dropRun(): void {
    this.run = null
    this.clear()
    this.fold('forLesson')
    this.stopWaiting()
    this.endFlight()
  }

  private disposeView(): void {
    this.view?.dispose()
    this.view = null
  }

  /** Removes what the current step shows. */
  clear(): void {
    this.wantedPanelId = this.delayIconId = this.guidePanel = null
    this.nodeFrames = this.nodeWaitMs = 0
    this.overlay.clear()
    this.disposeView()
    managerHub.tickManager.removeTick(this.tickItem, this)
    this.fold('forStep')
  }

  private fold(whose: keyof typeof this.unfolded): void {
    const group = this.unfolded[whose]
    if (group !== undefined) managerHub.gameDispatcher.event(EventType.Scene_MenuIconGroup_State, group)
    this.unfolded[whose] = undefined
  }

  clearAll(): void {
    this.isFresh = true
    this.dropRun()
    this.idleMs = null
    this.endOpening()
  }
}

function closeAllPanels(): void {
  const { uiManager } = managerHub
  // At the first entry nothing is open, and closing would drop the loads of the main screens.
  if (!uiManager.mainMenu) return
  uiManager.closeAllPanel()
  // The leader's screens stood in place of a main view.
  if (!uiManager.getCurMainView()) uiManager.showPanel(P.fightPanel)
}
