import type { Trigger } from '#config/panels/trigger'
import { TriggerType } from '#config/panels/triggerType.table'

// Jump links of these types are followed without an effect.

export class EventTriggerHandler {
  readonly type: number = TriggerType.event

  handler(trigger: Trigger, params?: unknown): void {
    this.doTrigger(trigger, params)
  }

  protected doTrigger(_trigger: Trigger, _params?: unknown): void {}
}

export class SundryTriggerHandler extends EventTriggerHandler {
  override readonly type = TriggerType.sundry
}
