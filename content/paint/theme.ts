// Colours of the whole game. Light comes from the top left; a triple runs from light to dark.

export type Shades = readonly [light: string, mid: string, dark: string]

/** Every outline: a deep brown, never black. */
export const INK = '#43210f'

export const PAPER = ['#fff4dc', '#f6dfb4', '#e9c890'] as const
export const PAPER_LINE = '#d2a467'
export const WOOD = ['#dd9c58', '#b06a35', '#7a4220'] as const
export const GOLD = ['#fff0a8', '#ffd65c', '#c97b17'] as const

export const TEXT = { normal: '#6b3d1e', soft: '#a0703f', good: '#3f9a22', bad: '#d8412f', accent: '#e0761a' } as const

/** Buttons: green is the main action, yellow buys or claims, blue is secondary, red only closes. */
export const HUES = {
  green: ['#b4ee56', '#4db92c', '#2b7d1e'],
  yellow: ['#ffe266', '#ffa21f', '#c0620d'],
  blue: ['#7cd6ff', '#2f8df0', '#1b58ad'],
  red: ['#ff9a76', '#ea4a35', '#a32318'],
  grey: ['#e2ded8', '#a9a39c', '#726b66'],
  purple: ['#d6a3ff', '#8d55e8', '#5a2ea6'],
  wood: ['#f3c98c', '#cf8f4e', '#8a5228'],
} as const satisfies Record<string, Shades>
export type Hue = keyof typeof HUES

/** By quality 0 to 7, in the order of the colours in which names of that quality are written. */
export const QUALITIES: readonly Shades[] = [
  ['#e9edf2', '#a9b4c2', '#6c7788'],
  ['#c9f59a', '#5fc23f', '#2d7f2a'],
  ['#a6e3ff', '#3f9df2', '#1f5cb0'],
  ['#e5bcff', '#a55df0', '#6429ab'],
  ['#ffdf9c', '#ff9d2e', '#b4540c'],
  ['#ffc0a8', '#f2523d', '#a01f1f'],
  ['#fffcc2', '#ffdc2c', '#b98207'],
  ['#ffc4ee', '#f04fb4', '#9b1f77'],
]

/** What painted objects are made of: light, mid, dark and the colour of creases. */
export const MATERIALS = {
  gold: ['#fff3a0', '#ffc02e', '#c9700f', '#8a3f08'],
  copper: ['#ffe3c4', '#e58f4e', '#99481a', '#5c2408'],
  steel: ['#ffffff', '#b9c9dc', '#6f83a3', '#3d4a6b'],
  wood: ['#f6c98d', '#c17b3c', '#7d4319', '#4d2409'],
  leather: ['#f0ad72', '#b5652f', '#713413', '#451b07'],
  ruby: ['#ffc0a8', '#f8463c', '#a5152a', '#64091d'],
  leaf: ['#e0ff9a', '#62c531', '#24792a', '#10451b'],
  sky: ['#dff9ff', '#4fbcff', '#1d63c4', '#123a7c'],
  violet: ['#f6d7ff', '#b162f7', '#5f22ac', '#371070'],
  paper: ['#fffdf0', '#f7dfae', '#c99756', '#7c4d20'],
  pink: ['#ffe1ee', '#ff7cae', '#c42f74', '#741546'],
  night: ['#b6b9ff', '#5a5fd0', '#2c2c85', '#17164c'],
  bone: ['#ffffff', '#f0e3c8', '#b69f78', '#6d5637'],
  teal: ['#d2fff3', '#2ed1b2', '#0d7d78', '#064a4c'],
  fire: ['#fff5a3', '#ff9a2a', '#dd3412', '#8d1408'],
} as const satisfies Record<string, readonly [string, string, string, string]>
export type Material = keyof typeof MATERIALS
export type Matter = Material | readonly [string, string, string, string]

export const matter = (of: Matter) => (typeof of === 'string' ? MATERIALS[of] : of)

const channels = (colour: string) => {
  const full = colour.length === 4 ? colour.replace(/[^#]/g, '$&$&') : colour
  return [1, 3, 5].map(at => Number.parseInt(full.slice(at, at + 2), 16))
}

/** A colour between two, 0 = the first. */
export const mix = (from: string, to: string, share: number) => {
  const end = channels(to)
  return `#${channels(from)
    .map((value, i) =>
      Math.round(value + (end[i] - value) * share)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
}
export const lighter = (colour: string, share = 0.3) => mix(colour, '#fff3d0', share)
export const darker = (colour: string, share = 0.3) => mix(colour, '#2a1030', share)
