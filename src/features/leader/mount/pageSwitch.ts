import type { TUINode } from '#ui/kit/tuiNode'

/** The button to the other page slides in from the right edge. */
const SLIDE = { from: 720, by: 78, time: 250 }

interface Page {
  layer: TUINode
  /** The button that opens this page. */
  button: TUINode
}

/** Two pages of which one is visible. They are exchanged after the button to the other page has slid in. */
export class PageSwitch {
  showsEquipment = false
  private slide?: { stop(): void }

  constructor(
    private readonly stars: Page,
    private readonly equipment: Page,
  ) {
    stars.button.addTouchCallBack(() => this.slideTo(false))
    equipment.button.addTouchCallBack(() => this.slideTo(true))
  }

  slideTo(isEquipment: boolean): void {
    const button = this.offerWayBack(isEquipment, SLIDE.from, 0)
    const state = { share: 0 }
    this.slide = button.tween(state, { share: 1 }, SLIDE.time, {
      step: () => {
        button.setPosition(SLIDE.from - SLIDE.by * state.share)
        button.setAlpha(state.share)
      },
      done: () => this.swap(isEquipment),
    })
  }

  /** Changes the page without an animation. `x` is the position of the button to the other page. */
  jumpTo(isEquipment: boolean, x = SLIDE.from - SLIDE.by): void {
    this.offerWayBack(isEquipment, x, 1)
    this.swap(isEquipment)
  }

  private offerWayBack(isEquipment: boolean, x: number, alpha: number): TUINode {
    const [goal, back] = isEquipment ? [this.equipment, this.stars] : [this.stars, this.equipment]
    this.slide?.stop()
    goal.button.setPosition(SLIDE.from)
    goal.button.hide()
    back.button.setPosition(x)
    back.button.setAlpha(alpha)
    back.button.show()
    return back.button
  }

  private swap(isEquipment: boolean): void {
    this.showsEquipment = isEquipment
    this.equipment.layer.setVisible(isEquipment)
    this.stars.layer.setVisible(!isEquipment)
  }
}
