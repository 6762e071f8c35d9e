/*
 * Plays the show for a new best damage in two stages driven by ticks. First grow enlarges the
 * parts in turn, then makeReels builds one reel for each character of the number and roll stops
 * them one by one. The stages share phase, nextToStop and stopCounter, which are reset before the
 * stage that uses them begins. Closing the panel opens the award panel.
 */
import { PanelId } from '#config/panels/panelId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, dataHub, managerHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import { BasePanel } from '#ui/panels/basePanel'
import type { BossFightResult } from '../bossInfo'
import { RollNumberItem } from './rollNumberItem'

type View = typeof import('./bossNewlogPanel.view').default

/** The parts that grow in, one after the other, and their growth per frame. */
const GROWING = [
  ['figure', 0.08],
  ['xiaoxingxing0001', 0.18],
  ['label', 0.18],
] as const
/** Widths of the number's characters in pixels. */
const WIDTH = { digit: 22, point: 12, unit: 36 }

const widthOf = (character: string) => (/\d/.test(character) ? WIDTH.digit : character === '.' ? WIDTH.point : WIDTH.unit)

/** A new best damage: boss, title and line grow in, and the digits stop like reels from left to right. */
export class BossNewlogPanel extends BasePanel<View, BossFightResult> {
  private readonly figure = new FigureSlot({ scale: 0.75, offset: [200, 240] })
  private phase = 0
  private reels: RollNumberItem[] = []
  private nextToStop = 0
  private stopCounter = 0

  override initUI(): void {
    for (const [name] of GROWING) this.ui[name].setAnchor(0.5, 0.5)
    this.ui.reels.component!.clipped = true
  }

  /**
   * Showing another result starts over: splice empties the array while the old reels are disposed,
   * so none is ticked or disposed twice.
   */
  override setParams(result: BossFightResult): void {
    super.setParams(result)
    const { ui } = this
    for (const reel of this.reels.splice(0)) reel.dispose()
    this.figure.show(ui.figure, configHub.roleTemplateList.getInfo(result.bossId)?.figureId ?? 0)
    for (const [name] of GROWING) ui[name].component!.scale = 0
    ui.bg.hide()
    this.phase = 0
    this.stopTick(this.roll)
    this.startTick(this.grow)
  }

  /**
   * The figure gains 0.08 a tick and passes 1 on the 13th, at 1.04. The next part then gets its
   * first step at once, and the following tick sets the overshot part back to exactly 1.
   */
  private grow(): void {
    if (this.phase > 0) this.ui[GROWING[this.phase - 1][0]].component!.scale = 1
    if (this.phase === GROWING.length) {
      this.stopTick(this.grow)
      this.makeReels()
      return
    }
    const [name, step] = GROWING[this.phase]
    const node = this.ui[name].component!
    node.scale += step
    if (node.scale <= 1) return
    const next = GROWING.at(++this.phase)
    if (next) this.ui[next[0]].component!.scale = next[1]
  }

  private makeReels(): void {
    const { ui } = this
    const characters = [...shortNumber(this.params.hurt)]
    const { x: room, y: height } = ui.reels.getSize()
    // Centres the number: two digits, a point, a digit and a unit take 114 pixels, so in a width
    // of 380 the first starts at 133.
    let x = (room - characters.reduce((sum, character) => sum + widthOf(character), 0)) / 2
    ui.bg.show()
    for (const character of characters) {
      const reel = new RollNumberItem(ui.reels, x, widthOf(character), height, character, ui.hurtLabel.getColor()!)
      reel.tick()
      this.reels.push(reel)
      x += widthOf(character)
    }
    this.nextToStop = 0
    this.stopCounter = -3
    this.startTick(this.roll)
  }

  private roll(): void {
    for (let i = 0; i < this.reels.length; i++) {
      const reel = this.reels[i]
      reel.tick()
      if (i === this.nextToStop && this.stopCounter > 0) {
        reel.stop()
        if (reel.getIsComplete()) {
          this.stopCounter = 0
          this.nextToStop++
        }
      }
      // Counts reels, not frames. After a reel completes, the reset to 0 becomes 1 here, so the
      // next reel begins to stop within the same frame.
      this.stopCounter++
    }
    if (this.nextToStop === this.reels.length) this.stopTick(this.roll)
  }

  override dispose(): void {
    const result = dataHub.bossInfo.bossResult
    super.dispose()
    // The leading null means no club awards, which makes the award panel draw the damage and
    // boxes.
    if (result) managerHub.uiManager.showPanel(PanelId.bossWinPanel, [null, result.video, result])
  }
}
