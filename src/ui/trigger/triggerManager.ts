import { Trigger } from '#config/panels/trigger'
import { PopupTrigger } from './popupTrigger'
import { EventTriggerHandler, SundryTriggerHandler } from './quietTriggerHandlers'

interface TriggerHandler {
  readonly type: number
  handler(trigger: Trigger, extra?: unknown): void
}

/** Follows jump links: nearly every button that leads to another screen has one. */
export class TriggerManager {
  /** The handlers, by type of link. */
  private readonly handlers = new Map<number, TriggerHandler>()
  /** Links to follow once a panel is done. */
  private readonly nextPanels = new Map<number, number>()

  constructor() {
    for (const handler of [new PopupTrigger(), new EventTriggerHandler(), new SundryTriggerHandler()])
      this.handlers.set(handler.type, handler)
  }

  doHandler(trigger: Trigger | null | undefined, extra?: unknown): void {
    if (trigger) this.handlers.get(trigger.type)?.handler(trigger, extra)
  }

  doHandlerList(triggers: readonly Trigger[], extra?: unknown): void {
    for (const trigger of triggers) this.doHandler(trigger, extra)
  }

  doTriggerByStr(text: string | null | undefined, extra?: unknown): void {
    if (!text) return
    const trigger = new Trigger()
    trigger.initWithString(text)
    this.doHandler(trigger, extra)
  }

  addNextPanelTrigger(panelId: number, triggerId: number): void {
    this.nextPanels.set(panelId, triggerId)
  }

  doNextPanelTrigger(panelId: number): void {
    const triggerId = this.nextPanels.get(panelId)
    if (triggerId === undefined) return
    this.nextPanels.delete(panelId)
    this.doTriggerById(triggerId)
  }

  /** No link has an id yet. */
  doTriggerById(_triggerId: number): void {}
}
