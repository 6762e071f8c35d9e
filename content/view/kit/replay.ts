/*
 * Builds the overlay of a replay: a shade, a skill plate for either side, a clock and the buttons.
 * The four speed buttons lie on one spot and start hidden, so one shows only once it is made
 * visible.
 */
import { medal } from '../../paint/objects'
import { linear, type Picture, picture, rect } from '../../paint/svg'
import { box, btn, img, series, txt } from '../nodes'

// Common parts of the HUDs above a replay.

const SPEEDS = ['×1', '×1.5', '×2', '×3']

const roundButton = <const Name extends string>(name: Name, caption: string, skin: Picture, as: string) =>
  btn(name, 96, 112, img('btn', skin).as(as).cx(), txt('label', caption, 'hud', 96).font({ size: 24 }).top(78))

/**
 * The colour changes only from top to bottom, so a strip 8 wide can be stretched to 720 without
 * visible distortion.
 */
export const replayShade = () =>
  img(
    '',
    picture(8, 64, () => rect(0, 0, 8, 64, 0, linear('#150a20/.8 #150a20/.5@0.6 #150a20/0'))),
    720,
    300,
  ).as('shade')

/**
 * The sides mirror each other: the own caption is at x 6 with skills from 56, the other has skills
 * from 10 and its caption at 276.
 */
export const replayElves = <const Name extends string>(name: Name, isOwn: boolean) =>
  box(
    name,
    330,
    64,
    img('', 'plate', 330, 64),
    txt('', '精灵', 'hud', 48).at(isOwn ? 6 : 276, 18),
    box('skill', 268, 48).at(isOwn ? 56 : 10, 8),
  )

/** The clock at a height, and the buttons for speed and skip. */
export const replayControls = (clockTop: number) => [
  box('timeLayer', 220, 40, img('', 'plate', 220, 40), txt('timeLabel', '', 'hud', 204).font({ size: 22 }).at(8, 5))
    .cx()
    .top(clockTop),
  box(
    'btnLayer',
    208,
    112,
    series(1, 4, i => roundButton(`jiasu${i}`, SPEEDS[i - 1], medal('fast-forward-button', 'gold', 'sky', 88), 'speed').hide()),
    roundButton('tiaoguo', '跳过', medal('next-button', 'gold', 'leaf', 88), 'skip').left(112),
  )
    .at(492, 1056)
    .follow('bottom'),
]
