// The files that the content build writes and the engine reads. Types only.

/** `P.atlas`: pictures of a sheet. The picture `q3` of `resources/ui/V/V.atlas` is addressed as `resources/ui/V/V/q3.png`. */
export interface SheetFile {
  /** Pixels per design pixel. */
  scale: number
  /** Number of texture files: `P.webp`, `P1.webp`, `P2.webp`, ... */
  sheets: number
  /** Their sizes, when each comes only once a picture in it is shown. Otherwise the sheet comes as a whole. */
  pages?: [w: number, h: number][]
  frames: Record<string, SheetFrame>
}

interface SheetFrame {
  sheet: number
  /** Place in the texture, in its pixels. */
  x: number
  y: number
  w: number
  h: number
  /** Left, top, width and height of the whole picture round it, in pixels, when the rest of that is empty. */
  whole?: [x: number, y: number, w: number, h: number]
  /** Nine-grid margins top, right, bottom, left in design pixels. */
  slice?: [number, number, number, number]
}

export type NodeKind = 'box' | 'img' | 'label' | 'rich' | 'btn' | 'input' | 'list' | 'bar' | 'check'

export interface TextStyle {
  size: number
  color: string
  /** Outline colour and width. */
  out?: string
  ow?: number
  bold?: boolean
  align?: 'left' | 'center' | 'right'
  valign?: 'top' | 'middle' | 'bottom'
  wrap?: boolean
  /** Line height. */
  lead?: number
}

/** `V.lh`: one node of a prefab with its children. Absolute whole numbers; x and y are the top left corner in the parent. */
export interface PrefabNode {
  k: NodeKind
  /** Name; nodes are found by paths of names, "a/b/c". */
  n: string
  x: number
  y: number
  w: number
  h: number
  /** Address of the picture, as code would set it: `resources/ui/common/common/frame.png`, or that of a loose file. */
  s?: string
  t?: string
  f?: TextStyle
  alpha?: number
  visible?: boolean
  rot?: number
  /** Scale. */
  z?: number
  flip?: boolean
  tint?: string
  /** Drawn by adding light. */
  add?: boolean
  /** Touch passes through the node's own empty area. */
  through?: boolean
  /** Distances to the parent's edges that hold when it changes its size: full-height screens on tall displays. */
  edges?: { left?: number; right?: number; top?: number; bottom?: number; centerX?: number; centerY?: number }
  /** Moves down by that portion of the parent's growth, wherever the game has put it: 0.5 with the middle, 1 with the lower edge. */
  drift?: number
  /** Children stand below one another by their real heights with this gap; the first one, the background, grows with them. */
  stack?: number
  pad?: number
  /** Named 2D animations that play on this node and those below it. */
  anims?: Record<string, Animation2D>
  /** The animation that starts by itself. */
  auto?: string
  format?: ListFormat
  /** Panel checks that don't apply to the node and those below it, each with the reason. */
  allow?: Partial<Record<PanelCheck, string>>
  c?: PrefabNode[]
}

/** The checks of `npm run panels` that a view can switch off. */
export type PanelCheck = 'text' | 'cut' | 'small' | 'overlap' | 'offScreen' | 'covered' | 'noHandler' | 'hue' | 'drawCalls'

/** How a list arranges its cells. */
export interface ListFormat {
  gap: readonly [x: number, y: number]
  cols: number
  /** One line that scrolls sideways. */
  strip?: boolean
  /** Scale of the cells. */
  zoom?: number
  /** Sizes of the rows of the list's view, by the addresses of their prefabs. */
  rows?: Record<string, readonly [w: number, h: number]>
}

export interface Animation2D {
  /** Milliseconds. */
  length: number
  loop?: boolean
  tracks: AnimationTrack[]
}

export interface AnimationTrack {
  /** Path of the moved node, '' for the node that holds the animation. */
  n: string
  p: 'x' | 'y' | 'scaleX' | 'scaleY' | 'rotation' | 'alpha' | 'visible' | 'skin'
  /** Time, value, and how the way to the next key is eased ('hold' jumps). */
  keys: [at: number, value: number | string | boolean, ease?: 'linear' | 'in' | 'out' | 'inOut' | 'back' | 'hold'][]
}

/** The path of a 3D effect's figure row: what is drawn from its start on. Sprites come from the effect sheet. */
export interface EffectFile {
  /** Milliseconds after which nothing is left to see; a loop goes on from there. */
  length: number
  loop?: boolean
  /** Two pictures slide over the scene with it: its node "bj" has room for them in the planes "role" and "name". */
  cutIn?: boolean
  parts: EffectPart[]
}

export interface EffectPart {
  draw: EffectRecipe
  /** Starts that many milliseconds after the effect. */
  at?: number
  /** 1 fits a figure of 2 units. */
  size?: number
  /** Main colour, 0xrrggbb, in place of the recipe's own. */
  color?: number
  /** Place beside the effect's own, in units. */
  x?: number
  y?: number
  z?: number
}

/** Each is a pure function of its age, without stored particles. */
export type EffectRecipe =
  | 'hit'
  | 'slash'
  | 'fireball'
  | 'orb'
  | 'ice'
  | 'arrow'
  | 'star'
  | 'heal'
  | 'aura'
  | 'levelUp'
  | 'burn'
  | 'slam'
  | 'dust'
  | 'coins'
  | 'shadow'
  | 'wind'
  | 'shield'
  | 'stun'
  | 'lightning'
  | 'poison'
  | 'frost'
  | 'surge'
  | 'whirl'
  | 'downpour'

/**
 * Pictures of `resources/res/effect/effects.atlas`, all of one size. Grey ones take the colour of the effect and turn
 * white where they are bright; painted ones keep their own colours.
 */
export type EffectSprite = GreyEffectSprite | PaintedEffectSprite
export type GreyEffectSprite =
  | 'glow'
  | 'sparkle'
  | 'streak'
  | 'ring'
  | 'puff'
  | 'flame'
  | 'crescent'
  | 'shard'
  | 'plus'
  | 'leaf'
  | 'circle'
  | 'star'
  | 'burst'
  | 'disc'
  | 'scorch'
  | 'column'
  | 'swirl'
  | 'bolt'
  | 'bubble'
  | 'snowflake'
  | 'dome'
  | 'feather'
export type PaintedEffectSprite = 'coin' | 'coinEdge' | 'arrow' | 'stone'
