/*
 * Lays out the wardrobe tab: a preview stage with the look's name and stars above, and below it
 * the properties, the cost, the strip of looks and the buttons. The cell of the strip is a
 * separate row template. The node names, including paths such as `centerLayer/proLayer/bg1`, are
 * what the tab and its cells use to reach the nodes, so renaming or moving one means changing that
 * code too.
 */
import {
  box, button, cellSkin, hall, holder, img, lookDisplay, lookStage, medalButton, rich, series, showWindow, starLayer, strip,
  symbol, tabPage, txt, view,
} from '#view'

/** The centre layer starts this far above the screen. */
const ABOVE = 180

/**
 * The background, the lock cover and the selection frame share the centre 74, 112, for example -4
 * + 156 / 2 = 74 for the frame. Resizing one means moving it as well.
 */
const item = box('', 176, 219,
  img('qualityBg', cellSkin(4), 146, 146).at(1, 39),
  img('icon', 'toumingtuceng', 117, 117).at(15, 53),
  box('weijiesuozhezhao1', 134, 134,
    img('', 'cells_zhezhao', 134, 134).set({ alpha: 0.75 }),
    img('', 'YXJNzhezhaoWJS', 34, 40).at(92, 86),
  ).at(7, 45),
  img('xuanzhongk', 'jindutiaoxuanzhong', 156, 156).at(-4, 34),
  img('gougou', symbol.tag('穿戴中', 'green')).cx(-14).top(14),
  txt('nameLbl', '', 'name', 148).font({ size: 22, valign: 'top' }).top(188))

/** Rows 1 to 3 are the values, rows 4 to 6 the rates beside them. */
const propertyRow = <const N extends number>(n: N) =>
  box('', 280, 36,
    img(`bg${n}`, 'plate_plain', 280, 34),
    txt(`proNameLbl${n}`, '', 'num', 180, 'left').font({ size: 21 }).at(14, 2),
    txt(`proValueLbl${n}`, '', 'num', 90, 'right').font({ size: 21 }).right(12).top(2),
  ).at(n <= 3 ? 0 : 286, ((n - 1) % 3) * 37)

/**
 * Children of the raised centre layer add `ABOVE` to their screen height: the name plate at 180 +
 * 12 appears at 12. The property rows form two columns of three, so row 5 lies at x 286 and y (4 %
 * 3) * 37 = 37.
 */
export default view('fantasyFashionTabView',
  tabPage('衣柜', { bg: 'scene', title: 'titleLbl', paper: false },
    img('bottomLayer', 'frame', 704, 340).at(8, 826).follow('bottom'),
    box('centerLayer', 720, 1280 + ABOVE,
      box('', 720, 1280,
        img('bg', showWindow(520, 480, 'arch', ['#6f7ee8', '#2c2c85', '#100f38'], 260, () => '')).at(100, 190),
        lookStage('violet').top(124),
        lookDisplay(360, 639),
      ).top(ABOVE - 34).follow('middle'),
      img('', 'plate', 330, 54).cx().top(ABOVE + 12),
      rich('nameLbl', '', 320, 'heading', 40).font({ align: 'center', out: '#754800', ow: 2 }).cx().top(ABOVE + 18),
      starLayer('starImgLayer').cx().top(ABOVE + 108),
      medalButton('zongshuxing', '总属性', ['scroll-unfurled', 'paper', 'sky'], 84).at(618, ABOVE + 114),
      box('', 720, 440,
        box('proLayer', 566, 110, series(1, 6, propertyRow)).at(14, 16),
        img('needImgdi', 'plate', 120, 148).at(588, -20),
        txt('needUpLabel', '', 'hud', 112).at(592, -12),
        holder('needItemLayer', 102).at(597, 18),
        strip('list', 652, 219).cells({ gap: [0, 0] }).at(34, 136),
        txt('lockLabel', '', 'bad', 600).font({ size: 27 }).at(60, 380),
        button('wearingBtn', 'green', '穿戴', 262).at(75, 362),
        button('upStarBtn', 'green', '升星', 262).at(383, 362),
      ).top(ABOVE + 696).follow('bottom'),
    ).top(-ABOVE).pin({ top: -ABOVE, bottom: 0 }).through()),
  { rows: { item }, loose: { 'wardrobe.jpg': hall('violet') } })
