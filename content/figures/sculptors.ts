import type { Model } from './figure'
import { hero } from './hero/hero'
import { bat } from './monsters/bat'
import { beast } from './monsters/beast'
import { cactus } from './monsters/cactus'
import { cat } from './monsters/cat'
import { dragonling } from './monsters/dragonling'
import { ghost } from './monsters/ghost'
import { golem } from './monsters/golem'
import { mushroom } from './monsters/mushroom'
import { skeletonWarrior } from './monsters/skeletonWarrior'
import { slime } from './monsters/slime'
import { spirit } from './monsters/spirit'
import { treant } from './monsters/treant'
import { blindBox, coin, egg, prizeFrame } from './things/things'
import { wings } from './things/wings'

const SCULPTORS = {
  hero,
  slime,
  bat,
  beast,
  golem,
  mushroom,
  skeleton: skeletonWarrior,
  dragonling,
  treant,
  ghost,
  cactus,
  cat,
  spirit,
  wings,
  coin,
  box: blindBox,
  egg,
  prizeFrame,
}

type Sculptors = typeof SCULPTORS

/** Everything that can be a figure: a kind, with what its sculptor wants to know. */
export type Look = {
  [Kind in keyof Sculptors]: { kind: Kind } & (Parameters<Sculptors[Kind]> extends [infer Options] ? Options : unknown)
}[keyof Sculptors]

export const sculpt = (look: Look): Model => (SCULPTORS[look.kind] as (look: Look) => Model)(look)
