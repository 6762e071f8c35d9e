import { GuideGroup } from '#config/guide/guideGroup.table'
import { GuideStep } from '#config/guide/guideStep.table'
import type { GuideTemplateInfo as Step } from '#config/guide/guideTemplateList'
import { GuideType } from '#config/guide/guideType'
import { PanelId } from '#config/panels/panelId.table'
import { clamp } from '#core/math/geometry'
import { configHub, dataHub, managerHub } from '#hubs'

/** What the device keeps: the first gate whose lessons are not over, and the step of the lesson that runs. 0 is none. */
const Kept = { gate: 'guideGate', step: 'guideStep' } as const

const read = (key: string) => Number(managerHub.sdkApi.readKVByUseId(key))
const keep = (key: string, value: number) => {
  if (read(key) !== value) managerHub.sdkApi.writeKVByUseId(key, String(value))
}

/** Whether a lesson can go on from here. The other steps need what the one before them has brought. */
const canBegin = ({ id, panel_id }: Step): boolean =>
  GuideType.getIsAutoShowPanel(id) && panel_id !== PanelId.newHeroGetPanel && id !== GuideStep.Recharge_In_Scene_Two

/** Whether a lesson of an earlier gate still makes sense: its box may be gone, and latecomers are greeted at the start. */
const isStillDue = ({ merge_type, openDay }: Step): boolean =>
  openDay <= 1 && (merge_type !== GuideGroup.blindBox || dataHub.itemInfoList.getItemCount(dataHub.blindBoxInfo._baseTempId) > 0)

/**
 * The lessons that the player has earned and not seen to their end. The server only knows which ones have begun, and asks for
 * those of the last gate; a replay, a lost connection or a log-out may have come before them.
 */
export class DueLessons {
  /** The steps that come next; empty when no lesson is due. */
  next(): Step[] {
    const { currentGateId: gate, passGuideType } = dataHub.selfPlayerInfo
    const first = clamp(read(Kept.gate) || gate, 0, gate)
    let steps = this.rest
    let at = first
    for (; steps.length === 0 && at <= gate; at++) {
      steps = configHub.guideTemplateList.getCurrentGuideList(at, passGuideType)
      if (at < gate) steps = steps.filter(isStillDue)
    }
    keep(Kept.gate, steps.length > 0 ? first : 0)
    return steps
  }

  /** A step begins, or the lesson is over. */
  reach(step: Step | null): void {
    keep(Kept.step, step?.id ?? 0)
  }

  /**
   * What is left of a lesson that was broken off. One that has not begun comes whole, and the greeting never twice. Where another
   * one has begun since, the player has gone on with another device.
   */
  private get rest(): Step[] {
    const { guideTemplateList } = configHub
    const stepId = read(Kept.step)
    const group = guideTemplateList.getInfo(stepId)?.merge_type
    if (!group || group === GuideGroup.opening || group !== dataHub.selfPlayerInfo.passGuideType.at(-1)) return []
    const lesson = guideTemplateList.getAll().filter(step => step.merge_type === group)
    const reached = lesson.findIndex(step => step.id === stepId)
    return lesson.slice(lesson.findLastIndex((step, i) => i <= reached && canBegin(step)))
  }
}
