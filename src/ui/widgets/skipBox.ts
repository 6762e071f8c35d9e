import { managerHub } from '#hubs'
import type { Layout } from '#view'
import type { TUINode } from '../kit/tuiNode'

/** Where the choice to skip is stored. */
export interface SkipChoice {
  read(): boolean
  write(skips: boolean): void
}

/** A choice under a key of the device's storage. Any stored text but `yes` means no. */
export const storedChoice = (key: () => string, yes = 'true', no = ''): SkipChoice => ({
  read: () => managerHub.sdkApi.readKV(key()) === yes,
  write: skips => managerHub.sdkApi.writeKV(key(), skips ? yes : no),
})

export const inverted = (choice: SkipChoice): SkipChoice => ({ read: () => !choice.read(), write: skips => choice.write(!skips) })

/** The box that turns off the animation of a draw, on a view's `skipBox`. Its panel calls `refresh` whenever it opens. */
export class SkipBox {
  private readonly box

  constructor(
    node: TUINode<Layout<'box:check' | 'tick:img'>>,
    private readonly choice: SkipChoice,
    isLocked: () => boolean = () => false,
  ) {
    this.box = node.ui.box
    this.box.setSelectIcon(node.ui.tick)
    node.addTouchCallBack(() => {
      if (isLocked()) return
      this.box.setSelected(!this.skips)
      choice.write(this.skips)
    })
    this.refresh()
  }

  get skips(): boolean {
    return this.box.getSelected()
  }

  refresh(): void {
    this.box.setSelected(this.choice.read())
  }
}
