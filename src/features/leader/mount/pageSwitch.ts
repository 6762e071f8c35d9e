import type { TUINode } from '#ui/kit/tuiNode'

/** The buttons wait beyond the right edge and slide in from there. */
const SLIDE = { from: 720, by: 78, time: 250 }

interface Page {
  layer: TUINode
  /** The button that leads to this page. */
  button: TUINode
}

/** Two pages that swap once the button that leads back has slid in. */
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

  /** At once; `x` is where the button that leads back stands. */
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
