/*
 * Paints the pictures of the main realm screen and lays out its nodes. The small helpers draw tab,
 * marks, boss badge and arrow as vector shapes, `stand` builds one monster frame, and the view
 * puts them together over the scene. The panel looks nodes up by the names given here, with a
 * slash for nested ones such as `btn/timeLabel`, so names must change in both places.
 */
import {
  bar, box, btn, bubble, circle, foot, GOLD, holder, INK, img, linear, medal, medalButton, object, page, path, picture,
  pictureButton, radial, rect, series, stroke, titleInfo, txt, view,
} from '#view'

/**
 * One drawing in two colourings: the gold one is set on the tabs below, and the grey one is
 * registered under `pictures`, as no node shows it at first. The panel swaps the two by name.
 */
const tabPicture = (light: string, mid: string) =>
  picture(84, 84, () => rect(3, 3, 78, 78, 24, linear(`${light} ${mid}`), stroke(INK, 4)) +
    rect(14, 10, 56, 10, 5, '#fff', { opacity: 0.5 }))
/**
 * A thin white line over a wide blue one gives a glowing edge. The frame is inset by 4 so that
 * half of the 7-wide stroke still fits inside the picture.
 */
const mark = (w: number, h: number, r: number) =>
  picture(w, h, () => rect(4, 4, w - 8, h - 8, r, 'none', stroke('#7ff0ff', 7)) +
    rect(4, 4, w - 8, h - 8, r, 'none', stroke('#fff', 2.5)))
const bossTab = picture(120, 120, () =>
  circle(60, 60, 55, linear(GOLD.join(' ')), stroke(INK, 4)) + circle(60, 60, 45, radial('#ff7a5a #8a1420')) +
  object('daemon-skull', 'bone', 26, 16, 68))
const arrow = picture(52, 52, () => path('M16 4 H36 V24 H48 L26 48 L4 24 H16Z', linear('#d9ff8a #4db92c'), stroke(INK, 4)))

/** Left, top and zoom of the monsters' frames on the rock; the leader stands in the middle. */
const STANDS = [[150, 530, 1.5], [453, 530, 1.5], [218, 652, 1.5], [278, 470, 2.1], [385, 652, 1.5]] as const
/**
 * Counted from 1 like the node names; this place gets a different cell background as well as the
 * larger zoom.
 */
const LEADER = 4
/**
 * The type parameter keeps the number literal, so the node names stay known to the type checker as
 * `monster1` to `monster5`. Zoom grows from the top left corner: the leader is 78 * 2.1 = 164
 * wide, and from x 278 its middle falls at 360, half the screen. The 156 background at half zoom
 * fills the 78 box exactly.
 */
const stand = <const I extends 1 | 2 | 3 | 4 | 5>(i: I) => {
  const [x, y, zoom] = STANDS[i - 1]
  return box(`monster${i}`, 78, 78,
    img('', 'ground_shadow', 96, 26).at(-9, 64),
    img('', i === LEADER ? 'cells_beibaodibg06' : 'cells_beibaodibg04', 156, 156).zoom(0.5),
    img('icon', 'roleIcon/1011', 114, 112).zoom(0.6).at(5, 5),
  ).zoom(zoom).at(x, y)
}

/**
 * The panel's arithmetic relies on some positions here. Tabs start at x 44 and stand 132 apart, so
 * tab 3 is at 308. The arrow begins at x 600, centred over the 120-wide boss tab at 566, and the
 * panel takes this as its home. All four tabs share one y, and `bossMark` starts hidden because
 * the panel shows either it or `tabMark`.
 */
export default view('shiKongMiJingPanel',
  page('时空幻域', { paper: false, scene: 'resources/ui/outPic/shikongmijingPanelBg1.png' },
    titleInfo('tipBtn', '时空幻域'),
    medalButton('shoutongjianglianniu', '首通', ['laurel-crown', 'gold', 'ruby']).at(16, 124).pin({ top: 124 }),
    medalButton('cengshujianglianniu', '奖励', ['present', 'gold', 'teal']).at(16, 236).pin({ top: 236 }),
    medalButton('paihanganniu', '排行', ['podium-winner', 'gold', 'violet']).at(606, 124).pin({ top: 124 }),
    box('', 720, 1280,
      img('', 'ribbon', 360, 92).cx().top(132),
      txt('floorLabel', '', 'title', 220).font({ size: 36 }).cx().top(147),
      series(1, 5, stand),
      box('awardBubble', 230, 160,
        img('', bubble(230, 160)).as('bubble'),
        txt('label', '', 'body', 210).font({ size: 21, bold: true }).cx().top(14),
        holder('cell1', 73).at(36, 48),
        holder('cell2', 73).at(122, 48),
      ).at(446, 764),
      img('', 'plate', 680, 112).at(20, 1016),
      img('', 'bar', 568, 28).at(62, 1058),
      bar('bar', 'fill_blue', 560, 20).at(66, 1061),
      series(1, 4, i => btn(`tab${i}`, 84, 84,
        img('btn', tabPicture('#fff6c4', '#ffc63a')).as('putongqieka'),
        txt('label', `${i}`, 'name', 70).font({ size: 40 }).cx().top(15),
      ).at(44 + (i - 1) * 132, 1030)),
      btn('bossTab', 120, 120, img('btn', bossTab).as('boss'), txt('label', '首领', 'gold', 100).cx().top(82)).at(566, 1008),
      pictureButton('giftIcon', medal('present', 'gold', 'ruby', 56)).at(650, 990).hide(),
      img('tabMark', mark(100, 96, 30)).at(36, 1024),
      img('bossMark', mark(134, 134, 67)).at(559, 1001).hide(),
      img('arrow', arrow).at(600, 950),
    ).follow('middle'),
    foot(
      btn('btn', 320, 92,
        img('btn', 'btn_green_l', 320, 92),
        txt('label', '', 'heading', 300).font({ size: 34, color: '#fffef4', out: '#24561f' }).cx().top(20),
        txt('timeLabel', '', 'heading', 300).font({ size: 25 }).cx().top(26),
      ).cx().top(16),
      medalButton('bianduianniu', '布阵', ['three-friends', 'gold', 'sky']).at(606, 12))),
  { pictures: { putongqiekahui: tabPicture('#e6e4ee', '#a9a6bc') } })
