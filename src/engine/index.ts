// What screens and scenes use of the 2D half of the engine. The 3D half (3d/) is loaded later and is not exported here;
// services without a screen are reached through `platform`.

export { type Color, parseColor } from './2d/color'
export { DigitText } from './2d/digits'
export type { Edges } from './2d/edges'
export { Image2D } from './2d/image2d'
export { type Align, Label, leadingFor, type Overflow, type VerticalAlign } from './2d/label'
export type { Box, Point } from './2d/matrix'
export { type Glow, Node2D, type NodeEvents } from './2d/node'
export type { Picture } from './2d/picture'
export { findPicture } from './2d/pictures'
export type { ScrollAxis } from './2d/scrollAxis'
export { type ScrollDirection, ScrollPanel } from './2d/scrollPanel'
export { escapeMarkup } from './2d/text/markup'
export type { Touch } from './2d/touch'
export { type ModelPicture, type Screen, Stage, stage, type WorldPass } from './stage'
export { startSettings } from './startSettings'
