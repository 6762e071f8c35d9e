/** The outline of a button's label, by the hue of the button. */
export const BUTTON_OUTLINES = {
  green:  '#2b5a24',
  yellow: '#904818',
  blue:   '#204185',
  red:    '#7c1d20',
  grey:   '#5b4e55',
  purple: '#4b2480',
  wood:   '#6b3d2b',
} as const
export type ButtonHue = keyof typeof BUTTON_OUTLINES

/** What a tap gives: claims are green everywhere, what costs or leads to a task is yellow. */
export const OFFER_HUES = { claim: 'green', buy: 'yellow', go: 'yellow', done: 'grey' } as const

const NUMBERED_SKINS: Readonly<Record<string, string>> = { btn201: 'yellow', btn202: 'green', btn0001: 'green', btn0002: 'blue' }

/** For a common skin such as "btn_green_l" or "btn_btn201"; none for a picture that is no plain button. */
export function outlineOfSkin(skin: string): string | undefined {
  const [kind, hue] = skin.split('_')
  return kind === 'btn' ? BUTTON_OUTLINES[(NUMBERED_SKINS[hue] ?? hue) as keyof typeof BUTTON_OUTLINES] : undefined
}
