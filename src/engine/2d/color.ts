export type Color = string | number

const names: Record<string, number> = {
  black: 0x000000,
  white: 0xffffff,
  red: 0xff0000,
  green: 0x008000,
  blue: 0x0000ff,
  yellow: 0xffff00,
  orange: 0xffa500,
  gray: 0x808080,
  grey: 0x808080,
}

/** Reads `#rrggbb`, `#rgb` and a few names; null for anything else, so that no foreign text reaches a style. */
export function parseColor(color: Color): number | null {
  if (typeof color === 'number') return color
  const text = color.trim().toLowerCase()
  if (/^#[0-9a-f]{6}$/.test(text)) return Number.parseInt(text.slice(1), 16)
  if (/^#[0-9a-f]{3}$/.test(text)) return Number.parseInt(text.slice(1).replace(/./g, '$&$&'), 16)
  return names[text] ?? null
}

export const cssColor = (color: number): string => `#${color.toString(16).padStart(6, '0')}`
