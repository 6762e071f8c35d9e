import { managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'

/** Draws a club's flag and its emblem on the two images of a view's `clubBadge`. */
export class ClubIconView {
  private emblem: TUIImage | null = null
  private flag: TUIImage | null = null

  setIcon(emblem: TUIImage, flag: TUIImage): void {
    this.emblem = emblem
    this.flag = flag
  }

  /** An id of 0 or less does not change its image. */
  setIconData(emblemId: number, flagId: number): void {
    const { pathManager } = managerHub
    if (flagId > 0) this.flag?.loadSheetPic(...pathManager.getClubIconPath(flagId))
    if (emblemId > 0) this.emblem?.loadSheetPic(...pathManager.getClubIconPath2(emblemId))
  }

  dispose(): void {
    this.emblem = this.flag = null
  }
}

export function clubIconOn(emblem: TUIImage, flag: TUIImage): ClubIconView {
  const icon = new ClubIconView()
  icon.setIcon(emblem, flag)
  return icon
}
