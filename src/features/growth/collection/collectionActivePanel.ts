import { configHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { drawLargePiece, nameOf, rateLines, SUIT_PLACES, suitGlow } from './pieceDrawing'

type View = typeof import('./collectionActivePanel.view').default

const FADE_MS = 300

/** Shown when the last piece of a suit has been activated. */
export class CollectionActivePanel extends BasePanel<View, number> {
  private elapsedMs = 0

  override setParams(suitId?: number): void {
    super.setParams(suitId)
    const suit = configHub.treasureSuitTemplateList.getTemp(this.params)
    if (!suit) return
    const { ui } = this
    const pieces = configHub.treasureTemplateList.getListBySuitId(suit.id)
    const lines = rateLines(suit)
    ui.suitLabel.setString(suit.name)
    for (const place of SUIT_PLACES) {
      const piece = pieces[place - 1]
      ui[`propLabel${place}`].setString(lines[place - 1])
      ui[`propLabel${place}`].setAlpha(0)
      ui[`nameLabel${place}`].setString(nameOf(piece))
      ui[`nameLabel${place}`].setQuaityColor(piece.quality, true, true)
      ui[`skillImg${place}`].setSkin(this.getUrlFromPanelAltas(`quanlity${piece.quality}`))
      drawLargePiece(ui[`img${place}`], piece, place)
    }
    suitGlow(pieces[0].quality).showOn(ui.img1, true)
    this.elapsedMs = 0
    this.startTick(this.fadeIn)
  }

  /** Fades in the lines one after the other. */
  private fadeIn(elapsedMs: number): void {
    this.elapsedMs += elapsedMs
    const progress = this.elapsedMs / FADE_MS
    for (const place of SUIT_PLACES) this.ui[`propLabel${place}`].setAlpha(progress - (place - 1))
    if (progress >= SUIT_PLACES.length) this.stopTick(this.fadeIn)
  }
}
