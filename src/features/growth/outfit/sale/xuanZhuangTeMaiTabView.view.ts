/*
 * Builds the screen of the outfit sale tab as nested boxes in three layers: the goods and the buy
 * button in the centre, a title ribbon above, and a time plate below. Most texts start empty or
 * hold a placeholder such as '0', and named nodes are the handles through which they get their
 * content. The backgrounds are painted by `scene`, one for each sale type, and are handed over as
 * separate `.jpg` pictures beside the layout.
 */
import {
  awardStrip, box, btn, button, chest, frames, img, list, lookDisplay, lookStage, medalButton, picture, pictureButton, present,
  radiance, rich, type Shades, series, surface, tabPage, timePlate, txt, view,
} from '#view'

/** The centre layer starts this far above the screen. */
const ABOVE = 90
/**
 * The order sets the columns: `proLbl1` stands beside the first pair, `proLbl3` beside the last. A
 * fourth pair would also need a longer `series` and narrower columns, since a column at 42 + 3 *
 * 214 = 684 would run off the 720 wide screen.
 */
const VALUES = [['gongji', '攻击'], ['fangyu', '防御'], ['shengming', '生命']] as const
/** Background colours by sale type. */
const HUES: readonly Shades[] = [
  ['#ffe0f0', '#e05aa8', '#5a1458'], ['#9fb4ff', '#3c40b0', '#14123f'], ['#fff0b8', '#f08a2a', '#7c2410'],
  ['#e0fbff', '#3aa8e0', '#16307c'], ['#f0ffc8', '#3fb070', '#0c4448'],
]

/**
 * Types count from 1, so type 1 reads `HUES[0]` and type 5 the last entry. The range given to
 * `frames` below must not go past the length of `HUES`.
 */
const scene = (type: number) => picture(720, 1600, () =>
  radiance(720, 1600, 360, 620, HUES[type - 1]) +
  present(0, 846, 100, 'ruby', -12) + present(70, 878, 72, 'sky', 8) + chest(602, 840, 110, { open: true }))

/**
 * The grey picture has the same place and size as the button and comes after it, so it covers the
 * button once it is shown.
 */
const preItem = box('', 161, 73,
  img('faguangxuanzhongkuang', 'jindutiaoxuanzhong', 161, 73),
  btn('btn', 145, 58,
    img('btn', surface.button('green', 56, 145), 145, 58).as('putonghaolilv'),
    txt('label', '', 'heading', 133).font({ size: 24 }).at(6, 10),
  ).at(8, 8),
  img('putonghaolilvhuitai', 'btn_grey_s', 145, 58).at(8, 8).hide())

/**
 * The centre layer is 1280 + 90 high and is pulled up by 90, so a child that is placed by screen
 * height adds `ABOVE`: `descLbl2` at 90 + 242 appears at 242. `nameLbl` has no such addition, so
 * its 283 means 193 on the screen.
 */
export default view('xuanZhuangTeMaiTabView',
  tabPage('绚装特卖', { bg: 'scene', paper: false },
    box('centerLayer', 720, 1280 + ABOVE,
      box('', 720, 1280,
        lookStage('pink').top(185),
        lookDisplay(360, 704).zoom(0.9),
        list('btnList', 170, 300).at(6, 300).hide(),
        pictureButton('MHJMJTzuo01', 'arrow', 54, 72).at(20, 600),
        pictureButton('MHJMJTyou01', 'arrow', 54, 72).at(646, 600).flip(),
        medalButton('yulan', '预览', ['magnifying-glass', 'bone', 'violet'], 84).at(618, 300),
      ).top(ABOVE).follow('middle'),
      txt('nameLbl', '', 'gold', 400).font({ size: 36, valign: 'top' }).cx().top(283),
      txt('descLbl2', '', 'hud', 600).font({ size: 22 }).cx().top(ABOVE + 242),
      box('', 720, 390,
        img('', 'frame', 704, 390).left(8),
        series(1, 3, n =>
          box('', 208, 44,
            img('', 'chip', 208, 42),
            img('', VALUES[n - 1][0], 36, 36).at(8, 3),
            txt('', VALUES[n - 1][1], 'name').font({ size: 21, color: '#8a5a30' }).at(48, 7),
            txt(`proLbl${n}`, '0', 'name', 96, 'right').font({ size: 22 }).right(14).top(6),
          ).at(42 + (n - 1) * 214, 32)),
        txt('rateCaption', '额外加成', 'name').font({ size: 21, color: '#8a5a30' }).at(52, 83),
        rich('descLbl', '', 550, 'name', 30).font({ size: 21, align: 'center' }).at(147, 82),
        img('', 'hollow', 636, 116).at(42, 118),
        awardStrip('list', 620, 0.7, 108).at(50, 125),
        button('buyBtn', 'yellow', '¥30', 320).cx().top(246),
      ).top(ABOVE + 780).follow('bottom'),
    ).top(-ABOVE).pin({ top: -ABOVE, bottom: 0 }).through(),
    box('topLayer', 720, 92,
      img('', 'ribbon_red', 440, 92).cx(),
      txt('titleLbl', '', 'title', 300).font({ size: 34, out: '#6b1410' }).cx().top(16),
    ).top(106),
    box('bottomLayer', 720, 30,
      timePlate('timeLbl', 190).cx().top(-9),
    ).top(1104).follow('bottom')),
  {
    rows: { preItem },
    pictures: {
      zhongjihaolilan: surface.button('blue', 56, 145),
      gaojihaolizi: surface.button('purple', 56, 145),
      tejihaolifen: surface.button('red', 56, 145),
      goumaianniu: surface.button('yellow', 68),
    },
    loose: Object.fromEntries(Object.entries(frames('scene', 1, 5, scene)).map(([name, painted]) => [`${name}.jpg`, painted])),
  })
