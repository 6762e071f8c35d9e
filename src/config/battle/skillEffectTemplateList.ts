import { int32, string } from '#core/binary/layout'
import { strSplitToInts } from '#core/text/numberText'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'
import { SceneConst as S } from './sceneConst.table'

/** Something to show at a time of the battle clock. */
export interface SkillEvent {
  readonly eventType: number
  readonly id: number
  readonly delay: number
  readonly param: readonly number[]
}

export function skillEvent(eventType: number, [id, delay, ...param]: readonly number[]): SkillEvent {
  return { eventType, id, delay, param }
}

// Events between "|", each "id,delay,..."; "" or "0" for none.
const detail = {
  attackAction: string,
  attackEffect: string,
  bullet: string,
  behitEffect: string,
  sound: string,
  shake: string,
  behitSound: string,
}

/** How a phase of a skill looks and sounds. */
export class SkillEffectTemplateInfo extends rowOf({ id: int32 }, detail) {
  attackEventList: readonly SkillEvent[] = []
  behitEventList: readonly SkillEvent[] = []
}

const events = (eventType: number, text: string) =>
  text === '0' ? [] : strSplitToInts(text).map(event => skillEvent(eventType, event))

export class SkillEffectTemplateList extends listOf(SkillEffectTemplateInfo) {
  override getInfo(id: number): SkillEffectTemplateInfo | null {
    return this.detailed(id)
  }

  override parseInfo2(row: SkillEffectTemplateInfo): void {
    super.parseInfo2(row)
    row.attackEventList = [
      ...events(S.skillData_attack_action, row.attackAction),
      ...events(S.skillData_attack_effect, row.attackEffect),
      ...events(S.skillData_bullet_effect, row.bullet),
      ...events(S.skillData_sound, row.sound),
      ...events(S.skillData_shake, row.shake),
    ]
    row.behitEventList = [
      ...events(S.skillData_behit_effect, row.behitEffect),
      ...events(S.skillData_behit_sound, row.behitSound),
    ]
  }
}
