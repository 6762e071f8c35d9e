import { CELL_FIELD, object } from '../paint/objects'
import { ellipse, group, linear, type Picture, path, picture, radial, rect, repeat } from '../paint/svg'
import { MATERIALS, type Material } from '../paint/theme'

// Pictures of skills. Rows of the skill table name them: sheet "skills/skills", picture as here.

/** Glyph, its material, the colour of the ground. */
const SKILLS = {
  // blades and blows
  slash:       ['quick-slash',        'steel',  'ruby'],
  doubleSlash: ['crossed-slashes',    'gold',   'ruby'],
  swordSlice:  ['sword-slice',        'steel',  'night'],
  swordRain:   ['sword-array',        'steel',  'violet'],
  swordSpin:   ['spinning-blades',    'steel',  'sky'],
  charge:      ['sprint',             'bone',   'fire'],
  punch:       ['fire-punch',         'fire',   'night'],
  hammer:      ['hammer-drop',        'steel',  'leather'],
  quake:       ['quake-stomp',        'wood',   'fire'],
  claws:       ['claw-slashes',       'bone',   'ruby'],
  daggers:     ['daggers',            'steel',  'violet'],
  backstab:    ['cloak-dagger',       'steel',  'night'],
  // arrows and bullets
  arrow:       ['bow-arrow',          'gold',   'leaf'],
  arrowRain:   ['arrow-cluster',      'bone',   'leaf'],
  fireArrow:   ['flaming-arrow',      'fire',   'leaf'],
  iceArrow:    ['frozen-arrow',       'sky',    'night'],
  aim:         ['bullseye',           'ruby',   'leaf'],
  bomb:        ['unlit-bomb',         'night',  'fire'],
  // elements
  fireball:    ['fireball',           'fire',   'night'],
  flame:       ['flame',              'fire',   'night'],
  fireRing:    ['fire-ring',          'fire',   'ruby'],
  meteor:      ['burning-meteor',     'fire',   'violet'],
  ice:         ['ice-bolt',           'sky',    'night'],
  snow:        ['snowflake-1',        'bone',   'sky'],
  icicles:     ['icicles-aura',       'sky',    'night'],
  lightning:   ['lightning-arc',      'gold',   'night'],
  thunder:     ['thunder-struck',     'gold',   'violet'],
  chainBolt:   ['chain-lightning',    'sky',    'violet'],
  wind:        ['whirlwind',          'bone',   'teal'],
  tornado:     ['tornado',            'teal',   'night'],
  wave:        ['big-wave',           'sky',    'night'],
  poison:      ['poison-bottle',      'leaf',   'violet'],
  poisonCloud: ['poison-cloud',       'leaf',   'night'],
  roots:       ['plant-roots',        'leaf',   'wood'],
  thorns:      ['thorny-vine',        'leaf',   'ruby'],
  // light and life
  heal:        ['healing',            'leaf',   'teal'],
  healAll:     ['heart-plus',         'pink',   'teal'],
  lifeTree:    ['holy-oak',           'leaf',   'sky'],
  holyLight:   ['sunbeams',           'gold',   'sky'],
  blessing:    ['angel-wings',        'bone',   'sky'],
  rebirth:     ['angel-outfit',       'bone',   'gold'],
  purify:      ['water-splash',       'sky',    'teal'],
  // defence
  shield:      ['shield-reflect',     'sky',    'teal'],
  wall:        ['checked-shield',     'steel',  'sky'],
  holyShield:  ['healing-shield',     'gold',   'sky'],
  taunt:       ['shouting',           'bone',   'ruby'],
  stoneSkin:   ['ice-golem',          'bone',   'leather'],
  // strength and weakness
  rage:        ['enrage',             'fire',   'ruby'],
  lion:        ['lion',               'gold',   'violet'],
  warCry:      ['hunting-horn',       'bone',   'fire'],
  attackUp:    ['sword-brandish',     'steel',  'fire'],
  armourUp:    ['armor-upgrade',      'steel',  'teal'],
  armourDown:  ['armor-downgrade',    'steel',  'ruby'],
  speed:       ['wingfoot',           'bone',   'leaf'],
  stun:        ['knocked-out-stars',  'gold',   'night'],
  sleep:       ['night-sleep',        'bone',   'night'],
  silence:     ['silence',            'bone',   'violet'],
  chains:      ['crossed-chains',     'steel',  'night'],
  curse:       ['cursed-star',        'violet', 'night'],
  skull:       ['death-skull',        'bone',   'night'],
  drain:       ['bleeding-heart',     'ruby',   'night'],
  eye:         ['sheikah-eye',        'pink',   'night'],
  time:        ['hourglass',          'gold',   'violet'],
  // spirits
  wolf:        ['wolf-howl',          'steel',  'night'],
  dragon:      ['dragon-breath',      'ruby',   'fire'],
  phoenix:     ['feathered-wing',     'fire',   'ruby'],
  fairy:       ['fairy',              'pink',   'teal'],
  cat:         ['cat',                'gold',   'pink'],
  owl:         ['owl',                'leather','night'],
  turtle:      ['turtle',             'leaf',   'sky'],
  frog:        ['frog',               'leaf',   'teal'],
  butterfly:   ['butterfly',          'violet', 'pink'],
  bee:         ['bee',                'gold',   'leaf'],
  crystal:     ['crystal-shine',      'teal',   'violet'],
  star:        ['falling-star',       'gold',   'night'],
  moon:        ['moon',               'gold',   'night'],
} as const satisfies Record<string, readonly [glyph: string, of: Material, ground: Material]>

type SkillName = keyof typeof SKILLS
/** Slots of elf skills ask for the same picture with "fang" before its name. */
export type SkillPicture = SkillName | `fang${SkillName}`

const paint = ([glyph, of, ground]: readonly [string, Material, Material]) =>
  picture(CELL_FIELD.w, CELL_FIELD.h, () => {
    const [light, mid, dark] = MATERIALS[ground]
    const { w, h } = CELL_FIELD
    return (
      rect(0, 0, w, h, 12, radial(`${light} ${mid}@0.45 ${dark}`, 0.5, 0.35, 0.85)) +
      repeat(8, i => group(`translate(${w / 2} ${h / 2}) rotate(${i * 45 + 12})`, path('M0 0L-8 -52L8 -52Z', '#fff', { opacity: 0.1 }))) +
      ellipse(w / 2, 20, 46, 16, linear('#fff/.35 #fff/0')) +
      object(glyph, of, 12, 9, 92, { ink: 3.4 })
    )
  })

export const skillPictures = Object.fromEntries(
  Object.entries(SKILLS).flatMap(([name, row]) => {
    const skill = paint(row)
    return [
      [name, skill],
      [`fang${name}`, skill],
    ]
  }),
) as Record<SkillPicture, Picture>
