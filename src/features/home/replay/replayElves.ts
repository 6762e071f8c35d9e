import { ELF_ENEMY_ID, ELF_MY_ID } from '#battle/field/objectIds'
import { managerHub } from '#hubs'
import { SceneType } from '#scene/sceneContext'
import type { TUINode } from '#ui/kit/tuiNode'
import { ElfSkillSlots } from '../fight/elfSkillSlots'

const SLOTS = 5
const SCALE = 0.33

/** The elves of one side of a replay. Their slots are made when the side first has elves. */
export class ReplayElves {
  private slots: ElfSkillSlots | null = null

  constructor(
    private readonly isEnemy: boolean,
    private readonly row: TUINode,
    private readonly place: TUINode,
    private readonly xOf: (slot: number) => number,
  ) {}

  /** Called when a replay begins, or when the HUD loads during one. Slots for `awaited` elves are made before it plays. */
  show(awaited: readonly number[] | null): void {
    if (awaited?.length) this.slots ??= this.makeSlots()
    const fighters = managerHub.moduleControllers.battleSceneController?.sceneInfo.sceneObjList
    this.set(fighters?.getObj(this.isEnemy ? ELF_ENEMY_ID : ELF_MY_ID)?.elfIdList ?? [])
  }

  /** Without elves the row hides. */
  set(ids: readonly number[]): void {
    if (ids.length > 0) this.slots ??= this.makeSlots()
    if (ids.length > 0 || this.row.getIsShow()) this.slots?.setElves(ids)
    this.row.setVisible(ids.length > 0)
  }

  private makeSlots(): ElfSkillSlots {
    const made = new ElfSkillSlots(Array(SLOTS).fill(this.place), SceneType.replay, SCALE)
    for (const [i, slot] of made.slots.entries()) slot.setPosition(this.xOf(i), 0)
    return made
  }

  use(skill: { isElfIndex: number | null }): void {
    this.slots?.updateElfSkillState(skill)
  }
}
