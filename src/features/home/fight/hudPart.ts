import type { Nodes } from '#ui/kit/components'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'

export type HudView = typeof import('./fightMenu.view').default

/** One area of the fight HUD. Its constructor finds its nodes and adds its listeners. It is disposed with the HUD. */
export abstract class HudPart extends Owner {
  protected readonly ui: Nodes<HudView>

  constructor(protected readonly hud: TUINode<HudView>) {
    super()
    this.ui = hud.ui
    hud.own(this)
  }

  override dispose(): void {
    this.endStarted()
  }
}
