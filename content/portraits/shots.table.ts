import type { Shot } from './shoot'

/** Small pictures are brighter and clearer than the figure in battle. */
const SMALL = { saturation: 1.24, contrast: 0.4,  gamma: 0.88, sharpen: 0.45 }
const LARGE = { saturation: 1.14, contrast: 0.28, gamma: 0.92, sharpen: 0.3 }

/** The pictures that every figure gets. Sizes in design pixels; heroes are 2 units high. */
export const SHOTS = {
  /** Fills the coloured field of a 146 px cell. */
  icon: { width: 114, height: 112, span: 1.36, eyesDown: 0.6,  eyesAcross: 0.49,  yaw: -22, pitch: 5, clips: ['stand'],         eyeSize: 1.12, behind: { x: 0.6, y: 0.7, lean: -38 }, light: { line: 1.3, rim: 1.1, shadow: 0.62 }, finish: { ...SMALL, ink: 2.8, halo: 4, round: 11 } },
  /** Roster cards of 160 x 206 px. */
  card: { width: 148, height: 192, span: 1.76, eyesDown: 0.53, eyesAcross: 0.575, yaw: -22, pitch: 4, clips: ['pose', 'stand'], eyeSize: 1.1,  upright: 15,                           light: { line: 1.5, rim: 1.1, shadow: 0.62 }, finish: { ...SMALL, ink: 3,   halo: 5, round: 15 } },
  /** Players' heads in their frames of 132 px: chat, rankings, profiles. */
  head: { width: 114, height: 114, span: 1.24, eyesDown: 0.57, eyesAcross: 0.51,  yaw: -18, pitch: 4, clips: ['stand'],         eyeSize: 1.14,                                         light: { line: 1.2, rim: 1,   shadow: 0.62 }, finish: { ...SMALL, ink: 2.6, halo: 5, round: 18 } },
  /** The whole figure on a pedestal. */
  full: { width: 560, height: 500, span: 2.5,  ground: 0.95,                      yaw: -22, pitch: 4, clips: ['pose', 'stand'], close: true, eyeSize: 1.04, upright: 14,                           light: { line: 1.8, rim: 1.1, shadow: 0.75 }, finish: { ...LARGE, ink: 3,   halo: 0, round: 0 } },
  /** Elves, small and whole. */
  small: { width: 130, height: 130, span: 1.8, eyesDown: 0.6,  eyesAcross: 0.5, yaw: -20, pitch: 4, clips: ['show', 'stand'], eyeSize: 1.08,                                     light: { line: 1.3, rim: 1.1, shadow: 0.62 }, finish: { ...SMALL, ink: 2.8, halo: 4, round: 0 } },
  large: { width: 280, height: 280, span: 1.8, eyesDown: 0.6,  eyesAcross: 0.5, yaw: -20, pitch: 4, clips: ['show', 'stand'], close: true, eyeSize: 1.04,                                     light: { line: 1.8, rim: 1.1, shadow: 0.7 },  finish: { ...LARGE, ink: 3.2, halo: 5, round: 0 } },
} satisfies Record<string, Shot>

export type ShotName = keyof typeof SHOTS
