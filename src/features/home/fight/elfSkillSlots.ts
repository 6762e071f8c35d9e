import { ConditionType } from '#config/defines/conditionType.table'
import { configHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { SkillCdGrid } from './skillCdGrid'

/** The skill slots of one side's elves, in the order in which they cast. The slot of the next elf glows. */
export class ElfSkillSlots {
  readonly slots: readonly SkillCdGrid[]
  private count = 0
  private next = 0

  /** Adds a slot to each place, which owns it. Scene type 1 is the gate scene, 2 the replay scene. */
  constructor(places: readonly TUINode[], sceneType: number, scale: number) {
    this.slots = places.map(place => {
      const slot = new SkillCdGrid(sceneType)
      slot.setScale(scale, scale)
      slot.setJiahao(true)
      place.addNode(slot)
      return slot
    })
  }

  setElves(elfIds: readonly number[]): void {
    const { conditionTemplateList, elfTemplateList, skillTemplateList } = configHub
    const cooldowns = conditionTemplateList.getValueList2(ConditionType.ELF_SKILL_CD)
    this.count = elfIds.length
    this.next = 0
    for (const [i, slot] of this.slots.entries()) {
      const isTaken = i < this.count
      const elf = isTaken ? elfTemplateList.getTemp(elfIds[i]) : null
      const skill = elf && skillTemplateList.getSkill(elf.skillGruopId)
      slot.setIcon(skill?.sheet_pic, skill && `fang${skill.pic}`)
      slot.setJiahao(!isTaken)
      slot.setSelected(isTaken && i === 0)
      slot.setCondition(isTaken ? cooldowns[i] : null)
    }
  }

  /** Called when an elf has cast its skill: plays the slot's effect and moves the glow to the next slot. */
  updateElfSkillState({ isElfIndex }: { isElfIndex: number | null }): void {
    if (this.count === 0) return
    this.slots[this.next]?.playEffect()
    if (this.count === 1) return
    this.slots[this.next]?.setSelected(false, true)
    this.next = (isElfIndex ?? 0) >= this.count - 1 ? 0 : (this.next + 1) % this.count
    this.slots[this.next]?.setSelected(true)
  }

  selectFirst(): void {
    if (this.count <= 1) return
    this.next = 0
    for (const [i, slot] of this.slots.entries()) slot.setSelected(i === 0)
  }

  /** Called at the start of a fight. */
  restart(): void {
    this.selectFirst()
    for (const slot of this.slots) slot.resetSkillCD()
  }
}
