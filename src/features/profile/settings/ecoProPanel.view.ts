/*
 * Draws the lock screen: a dark shade, the clock and date, a night sky behind the cat, and the
 * parts for unlocking at the bottom. Texts that change are left empty here and filled by the
 * panel.
 */
import { box, circle, holder, img, medal, path, picture, radial, rect, repeat, stroke, txt, view } from '#view'

/**
 * The stars are spread by remainders rather than random numbers, so the picture is the same each
 * time. For i = 4, x is 30 + 548 % 540 = 38 and y is 20 + 332 % 300 = 52.
 */
const night = picture(600, 400, () =>
  circle(300, 220, 180, radial('#4a58c8/.45 #4a58c8/0')) + path('M470 30 A44 44 0 1 0 514 92 A36 36 0 0 1 470 30Z', '#ffe9a8') +
    repeat(16, i =>
      circle(30 + ((i * 137) % 540), 20 + ((i * 83) % 300), 1.5 + (i % 3), '#dfe6ff', { opacity: 0.3 + (i % 4) * 0.15 })))

/**
 * Three chevrons, 28 apart, fading downwards with opacities 0.9, 0.62 and 0.34.
 */
const arrow = picture(60, 96, () =>
  repeat(3, i =>
    path(`M10 ${30 + i * 28} L30 ${10 + i * 28} L50 ${30 + i * 28}`, 'none',
      { ...stroke('#dfe6ff', 7), opacity: 0.9 - i * 0.28 })))

/**
 * The shade is far larger than the 720 by 1280 box, so it also covers what lies around it. The
 * wait label is left-aligned, which keeps its words still while the number of dots changes.
 */
export default view('ecoProPanel',
  box('', 720, 1280,
    img('shade', picture(8, 8, () => rect(0, 0, 8, 8, 0, '#000'), { slice: [2, 2, 2, 2] }), 4000, 3000).mid().set({ alpha: 0.9 }),
    txt('timeLabel', '', 'name', 600).font({ size: 150, color: '#f2f5ff' }).cx().top(120),
    txt('dateLabel', '', 'name', 400).font({ size: 34, color: '#aab4e0' }).cx().top(320),
    img('', night).as('night').cx().top(380),
    holder('catPos', 0).at(360, 720),
    txt('waitLabel', '', 'name', 260, 'left').font({ size: 32, color: '#f2f5ff' }).at(272, 770),
    txt('gateLabel', '', 'name', 500).font({ color: '#ffd65c' }).cx().top(822),
    img('arrow', arrow).cx().top(950),
    img('dragBtn', medal('padlock-open', 'bone', 'night', 112)).cx().top(1060),
    box('touchArea', 448, 448).cx().top(892),
    txt('hintLabel', '向上滑动解锁', 'name', 400).font({ size: 24, color: '#aab4e0' }).cx().top(1190)))
