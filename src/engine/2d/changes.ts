import type { Node2D } from './node'

/** What has changed in a node, as bits for the drawing side. */
export const Change = {
  /** Position, anchor, scale, rotation. */
  place: 1,
  /** Alpha, visibility, tint, grey, blending. */
  look: 2,
  children: 4,
  /** Picture, text, drawn shape. */
  content: 8,
  /** Masks, clipping, glow, batching. */
  effects: 16,
  size: 32,
  all: 63,
} as const

/** Nodes that changed since the last frame. Only those that have been drawn before are listed. */
export const changedNodes: Node2D[] = []
