import type { Extra, Eyes, Motion, Mouth } from './face'

/** The chat faces in their order: eyes, mouth, what comes with them, how they move, colour of the skin. */
export const faces: readonly [eyes: Eyes, mouth: Mouth, extra: Extra, motion: Motion, skin?: string][] = [
  ['dot',     'smile',   'none',     'nod'],      // 0
  ['happy',   'laugh',   'none',     'bounce'],
  ['wink',    'smile',   'none',     'tilt'],
  ['happy',   'grin',    'blush',    'nod'],
  ['heart',   'laugh',   'none',     'grow'],
  ['star',    'laugh',   'none',     'none'],     // 5
  ['closed',  'kiss',    'hearts',   'tilt'],
  ['dot',     'tongue',  'none',     'tilt'],
  ['closed',  'laugh',   'drops',    'shake'],
  ['sad',     'sad',     'tears',    'shake'],
  ['squeeze', 'wail',    'streams',  'shake'],    // 10
  ['angry',   'flat',    'anger',    'shake'],
  ['angry',   'teeth',   'steam',    'shake',  '#ff8a5a'],
  ['wide',    'o',       'sweat',    'bounce'],
  ['closed',  'o',       'zzz',      'nod'],
  ['dizzy',   'wavy',    'stars',    'sway'],     // 15
  ['dot',     'smile',   'wave',     'tilt'],
  ['happy',   'smile',   'flower',   'sway'],
  ['cool',    'grin',    'none',     'nod'],
  ['flat',    'flat',    'dots',     'none'],
  ['dot',     'flat',    'question', 'tilt'],     // 20
  ['wide',    'laugh',   'bulb',     'grow'],
  ['happy',   'smile',   'thumb',    'none'],
  ['sly',     'smirk',   'none',     'sway'],
  ['sad',     'pout',    'blush',    'nod'],
  ['flat',    'wavy',    'sweat',    'sway'],     // 25
  ['squeeze', 'tongue',  'none',     'shake'],
  ['dizzy',   'sick',    'none',     'sway',   '#b7e26a'],
  ['wide',    'flat',    'blush',    'bounce'],
  ['money',   'laugh',   'none',     'bounce'],
  ['happy',   'drool',   'none',     'nod'],      // 30
  ['angry',   'pout',    'none',     'tilt'],
  ['wide',    'wail',    'cold',     'shake',  '#a9d4f5'],
  ['happy',   'smile',   'crown',    'none'],
  ['closed',  'smile',   'notes',    'sway'],
  ['dot',     'o',       'confetti', 'bounce'],   // 35
  ['happy',   'grin',    'clap',     'bounce'],
  ['sad',     'smile',   'tears',    'nod'],
  ['angry',   'grin',    'fire',     'grow',   '#ffa24a'],
  ['happy',   'kiss',    'rose',     'none'],
]
