import type { TUINode } from '#ui/kit/tuiNode'

/** Draws a row's part of the track beside a list. `filled` counts from the top of the row and may reach past its end. */
export function drawTrackPart({ track, fill }: Record<'track' | 'fill', TUINode>, length: number, filled: number): void {
  track.setSize(null, length)
  fill.setVisible(filled > 0)
  if (filled > 0) fill.setSize(null, Math.min(filled, length))
}
