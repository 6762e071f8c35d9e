import { word } from '../paint/words'
import type { SharedSheet } from './sheet'

const WORDS = {
  miss: '闪避',
  duck: '格挡',
  meihuo: '魅惑',
  mianyi: '免疫',
  kill: '斩杀',
  'attack+': '攻击提升',
  'attack-': '攻击降低',
  'defense+': '防御提升',
  'defense-': '防御降低',
  'speed+': '速度提升',
  'speed-': '速度降低',
}

/** Words over the fighters: blue for the player's, red for the others. */
export default {
  address: 'resources/ui/atlas/bloodNumber/bloodWord',
  pictures: () =>
    Object.fromEntries(
      Object.entries(WORDS).flatMap(([name, text]) => [
        [`b-${name}`, word(text, 27, 'blue')],
        [`r-${name}`, word(text, 27, 'red')],
      ]),
    ),
} satisfies SharedSheet
