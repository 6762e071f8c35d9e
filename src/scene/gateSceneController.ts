/*
 * Assembles the gate scene: it creates the preloader, the coin controller and the stage
 * controller, and initialises the last two once the base class is set up. Showing the scene also
 * lets the stage controller check its walk, and deaths and elf skills of this scene's own battle
 * are passed on to the game-wide dispatcher under the same event names.
 */
import { GATE_BATTLE } from '#battle/battleSettings'
import type { SkillItem } from '#battle/skill/skillItem'
import { EventType as E } from '#config/eventType.table'
import { managerHub } from '#hubs'
import { PreLoadController } from './effects/preLoadController'
import { GateController } from './gate/gateController'
import { DropController } from './map/dropController'
import { SceneType } from './sceneContext'
import { SceneController } from './sceneController'

/** The scene behind the main screen, whose stage loop the client fights itself. */
export class GateSceneController extends SceneController {
  readonly preLoadController = new PreLoadController(this)
  readonly dropController = new DropController(this)
  readonly gateController: GateController = new GateController(this)

  constructor() {
    super(SceneType.gate, GATE_BATTLE)
    this.gateController.init()
    this.dropController.init()
    this.sceneInfo.on(E.Battle_Obj_Dead, this, this.onHeroDead)
    this.sceneInfo.on(E.Elf_Skill_Use_Main, this, this.onElfSkill)
  }

  override setVisible(isVisible: boolean): void {
    super.setVisible(isVisible)
    if (isVisible) this.gateController.checkVisibleResetWalk()
  }

  /**
   * Reads a field that is set only after super has returned, so the base constructor must not call
   * this.
   */
  override getNoCreateModel(): boolean {
    return this.gateController.noCreateModel
  }

  private onHeroDead(templateId: number): void {
    managerHub.gameDispatcher.event(E.Battle_Obj_Dead, templateId)
  }

  private onElfSkill(skill: SkillItem): void {
    managerHub.gameDispatcher.event(E.Elf_Skill_Use_Main, skill)
  }
}
