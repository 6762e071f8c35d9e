/** Kinds of floating battle numbers. */
const kinds = {
  common: 1,
  crit: 2,
  hp: 3,
  miss: 4,
  mianyi: 5,
  shield: 6,
  duck: 102,
  meihuo: 103,
} as const

const words: Readonly<Record<string, string>> = {
  0: 'miss',
  1: 'duck',
  2: 'meihuo',
  3: 'mianyi',
  4: 'kill',
  5: 'attack+',
  6: 'attack-',
  7: 'defense+',
  8: 'defense-',
  9: 'speed-',
  a: 'speed+',
}

const sides: Readonly<Record<number, string>> = { 6: 'b', 7: 'r' }

export const NumType = {
  ...kinds,
  blue_word: 6,
  red_word: 7,
  /** The picture of a word; none for an unknown side or key. */
  getSpriteName: (side: number, key: string): string | undefined => sides[side] && words[key] && `${sides[side]}-${words[key]}`,
  isInflictedHurtType: (kind: number, shield = true): boolean => NumType.isHpType(kind) || (shield && kind === kinds.shield),
  isHpType: (kind: number): boolean => kind === kinds.common || kind === kinds.hp || kind === kinds.crit,
} as const
