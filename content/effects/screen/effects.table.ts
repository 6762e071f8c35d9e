import { QUALITIES } from '../../paint/theme'
import { aura, blast, burst, button, cell, coins, core, finger, flight, hearts, honour, league, orbit, potion, prize, type Recipe, sweep, tap, wake } from './recipes.table'

const [WHITE, GOLD, GREEN, BLUE, VIOLET, RED, PINK] = ['#fff2b0', '#ffb522', '#4fd84a', '#38a8ff', '#a860ff', '#ff5a3a', '#ff5ab0']
const quality = (i: number) => QUALITIES[i][1]

/** Effects of the screens by their numbers. The duration of those that play once is in the table of figures. */
export const SCREEN_RECIPES: Record<number, Recipe> = {
  // cells that can be claimed, chosen or seen from afar
  500001: cell(GOLD, 92),
  500032: cell(quality(5), 152),
  500086: cell(quality(6), 152, 1),
  500087: cell(quality(7), 152, 1),
  500090: cell(WHITE, 152, 2),
  500044: cell(GREEN, 128),
  500067: cell(GOLD, 100),
  500073: cell(PINK, 120, 2),
  500074: orbit(PINK, 54),
  500089: cell(BLUE, 66),
  500098: cell(GOLD, 116, 1),
  510001: cell(GOLD, 120),
  510002: cell(GOLD, 96),
  510004: cell(GOLD, 88),
  500065: cell(VIOLET, 110, 1),

  // hands that point
  500012: finger,
  510003: finger,

  // buttons and bars that call
  500008: button(440, 34),
  500039: button(180, 60, GREEN),
  500047: button(384, 80, GOLD, -112, -4),
  500060: button(92, 60),
  500061: button(180, 52, BLUE),
  500062: button(180, 52, RED),
  500066: button(170, 66),
  500100: button(88, 34, GOLD, 3, 26),
  500095: button(140, 36, GOLD, 0, 4),
  510010: button(190, 70),
  510011: orbit(GOLD, 31),

  // boxes and prizes that can be claimed
  500020: prize(GOLD, 84),
  500042: prize(VIOLET, 60),
  500068: prize(GOLD, 150),
  500096: aura('#ff8c1a', 200),
  500097: aura(GOLD, 200),
  500035: prize(GOLD, 56),
  510005: orbit(GOLD, 31, -9),
  510006: orbit(VIOLET, 31, -9),

  // something has risen, arrived or been placed
  500009: burst(GOLD, 110),
  500014: blast(90),
  500017: burst(GOLD, 60, 5),
  500018: tap,
  500021: burst(GREEN, 130),
  500024: burst(GOLD, 130),
  500025: burst(BLUE, 130),
  500026: burst(GREEN, 120),
  500027: burst(GOLD, 150, 8),
  500028: burst(GOLD, 90),
  500029: burst(VIOLET, 90),
  500075: burst(BLUE, 90),
  500076: burst(RED, 90),
  500077: burst(PINK, 90, 8),
  500030: burst(GOLD, 260, 10),
  500031: burst(GOLD, 80, 5),
  500040: burst(GOLD, 120),
  500041: burst(GOLD, 110, 8),
  500043: burst(VIOLET, 130),
  500048: burst(GOLD, 140, 8),
  500049: burst(GOLD, 380, 12),
  500058: burst(GOLD, 420, 14),
  500063: burst(GREEN, 150),
  500064: burst(PINK, 240, 10),
  500094: coins(12),
  500099: burst(GOLD, 66, 5),

  // light runs along rows and bars
  500022: sweep(440, 40),
  500023: sweep(310, 24),
  500033: burst(GOLD, 120, 8),
  500034: sweep(506, 30),
  500036: sweep(525, 30),
  500037: sweep(506, 30),
  500038: sweep(506, 30),

  // digging
  500069: burst(WHITE, 70, 5),
  500070: blast(96),
  500071: blast(170, '#ff7a2a'),
  500072: blast(110, '#ff9a4a'),

  // leagues, cores of suits, potions, ships, a pet
  500050: league(quality(1), 1),
  500051: league(quality(2), 2),
  500052: league(quality(3), 3),
  500053: league(quality(4), 4),
  500054: league(quality(5), 5),
  500055: league(quality(6), 5),
  // Suits of the two highest qualities glow like the cells 500086 and 500087.
  ...Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 7].map((grade, i) => [500078 + i, core(quality(grade), 110 + i * 4)])),
  500046: flight(GOLD),
  520001: flight('#8fd4ff'),
  520002: flight('#8fe04a', 'petal'),
  520003: flight('#ff6a2a', 'glow'),
  520004: flight('#f0b8ff', 'sparkle'),
  520011: honour('resources/ui/atlas/titles/titles/honour4.png', GOLD),
  520012: honour('resources/ui/atlas/titles/titles/honour7.png', '#ff8ad8'),
  500056: wake(true),
  500057: wake(false),
  500091: potion(RED),
  500092: potion(BLUE),
  500093: potion(GREEN),
  500013: hearts,
}
