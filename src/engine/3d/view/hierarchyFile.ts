import type { EffectFile } from '../../formats'
import { Effect3D } from '../effect3d'
import type { Hierarchy } from '../figure'
import { FigureFile } from './figureFile'

const GLB = 0x46546c67

/** Reads what a figure row's path leads to: a figure, or an effect of sprites. */
export async function readHierarchy(bytes: ArrayBuffer): Promise<Hierarchy> {
  if (bytes.byteLength > 4 && new DataView(bytes).getUint32(0, true) === GLB) return FigureFile.read(bytes)
  const file = JSON.parse(new TextDecoder().decode(bytes)) as EffectFile
  return { create: () => new Effect3D('effect', file), destroy() {} }
}
