import {
  box, button, circle, foot, frames, GILT, holder, INK, img, largeStep, letters, linear, list, page, path, picture, radial, rect,
  rich, series, smallStep, stroke, talentWings, txt, view,
} from '#view'

/** Distance between the middles of two slots. */
const PITCH = 103
const BEAM = '#fffbd0 #ffd65c@0.5 #e08a1c'

const halo = picture(140, 140, () => circle(70, 70, 70, radial('#bff4ff/.85@0.45 #6fd0ff/0')))
const plate = picture(100, 92, () => rect(1, 1, 98, 90, 14, linear('#fffaec #f6dfb4'), stroke(INK, 2)))
const beam = picture(11, 11, () => rect(0, 0, 11, 11, 0, '#ffd65c'), { slice: [3, 3, 3, 3] })
const arrow = picture(31, 34, () => path('M15.5 2 L29 19 H21 V34 H10 V19 H2Z', linear(BEAM, 0)))
const banner = picture(116, 140, () =>
  path('M4 -4 H112 V110 L58 136 L4 110Z', linear(GILT), stroke(INK, 4)) +
    path('M11 -4 H105 V105 L58 128 L11 105Z', linear('#6a4fe0 #2c2678')))

const skillItem = box('', 201, 190,
  img('bg', halo).at(30, -22),
  img('bg2', talentWings(96)).at(-5, -10),
  img('plate', plate).at(50, 96),
  holder('grid', 96).at(52, 0),
  img('', 'level_plate', 88, 28).at(56, 100),
  rich('label2', '', 103, 'num', 26).font({ size: 19, align: 'center' }).at(49, 100),
  rich('label1', '', 100, 'name', 25).font({ size: 19, align: 'center', valign: 'middle' }).size(100, 52).at(50, 131),
  img('red', 'icon_tishi', 28, 28).at(126, -6),
  box('touch', 101, 190).left(50),
).through()

const skillLayerItem = box('', 700, 190,
  series(1, 5, i => box(`grid${i}`, 201, 190).left(250 + (i - 3) * PITCH).through()),
).through()

const linkItem = box('', 443, 57,
  series(1, 5, i => img(`line${i}`, beam, 11, 32).as('beam').at(216 + (i - 3) * PITCH, 30)),
  img('mid', beam, 423, 11).as('beam').at(10, 28),
  series(1, 5, i => img(`arrow${i}`, arrow).as('arrow').left(206 + (i - 3) * PITCH)))

const stepName = () => txt('nameLabel', '', 'num', 144).top(134)
const tupoSkilLayer = box('', 144, 166, smallStep(), stepName())

export default view('talentMainPanel',
  page('天赋', { paper: false, scene: 'resources/ui/outPic/talentTree.jpg', close: 'backBtn' },
    box('dibu', 720, 1062,
      box('talentbg', 720, 1062).pin({ top: 0, bottom: 0 }),
      list('list', 720, 1062).pin({ top: 0, bottom: 0 }),
      box('talentLayer', 720, 190,
        series(1, 3, i => box(`skillPot${i}`, 144, 166).at(i * 150 - 140, 16)),
        box('maxSkillLayer', 144, 166, largeStep(), stepName()).at(516, 16),
      ).hide(),
    ).top(104).pin({ top: 104, bottom: 114 }),
    box('lvLayer', 116, 110,
      img('banner', banner),
      txt('', '总等级', 'hud', 100).font({ size: 22 }).at(8, 18),
      box('numview', 0, 0).zoom(0.8).at(7, 79),
    ).at(596, 0),
    foot(
      button('resetBtn', 'wood', '重置', 180).right(24))),
  {
    rows: { skillItem, skillLayerItem, linkItem, tupoSkilLayer },
    pictures: frames('', 0, 9, digit => picture(38, 60, () => letters(String(digit), 19, 46, 46, 'gold'))),
  })
