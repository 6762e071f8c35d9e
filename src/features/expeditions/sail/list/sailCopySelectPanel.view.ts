/*
 * Lays out the panel of copies: the scene, the list with its rows, the captain with his bubble,
 * and the foot with two page buttons. The names given here are the ones the panel class uses to
 * reach the nodes, so both have to change together. Most parts are pinned or follow the bottom
 * edge, which lets the list take up a change in screen height.
 */
import { harbour } from '#content/paint/sea'
import {
  bar, box, boxPreview, btn, bubble, chestPicture, circle, ellipse, INK, img, list, photo, picture, pictureButton, radial, rich,
  series, stroke, symbol, tabPage, txt, view,
} from '#view'

const badge = picture(76, 76, () => circle(38, 38, 35, radial('#7cd6ff #1b58ad', 0.4, 0.3, 0.8), stroke(INK, 4)) +
  circle(38, 38, 30, 'none', stroke('#ffe27a', 3)))
const captain = picture(300, 440, () => ellipse(150, 408, 92, 16, '#1a0606', { opacity: 0.4 }) + photo(20164, 'full', -70, 40, 440, 390))

/**
 * The three boxes share one spot because the row shows one at a time; `box0` and `box2` use the
 * same picture. The bar is 206 wide inside a frame of 214, which leaves 4 pixels at either end.
 */
const sailItemView = box('', 379, 144,
  img('tanxianditiao', 'resources/ui/outPic/sail/copy1.png', 379, 144),
  img('badge', badge).at(10, 8),
  txt('jifenLabel', '', 'gold', 64).font({ size: 34 }).at(16, 22),
  img('', 'bar', 214, 26).at(40, 104),
  bar('bar', 'fill_yellow', 206, 18).at(44, 107),
  img('', 'xingxing01', 40, 40).at(12, 96),
  txt('barLabel', '', 'num', 180).font({ size: 19 }).at(60, 104),
  img('glow', 'glow', 130, 130).at(255, 8),
  img('box0', chestPicture(false)).as('chest').at(270, 22),
  img('box1', chestPicture(true)).as('openChest').at(270, 22),
  img('box2', chestPicture(false)).as('chest').at(270, 22),
  img('wanmeishouji', symbol.tag('完美', 'red')).at(92, 4),
  img('lockBlack', 'cells_zhezhao', 379, 144),
  img('suo', 'YXJNzhezhaoWJS', 48, 54).cx().top(12),
  txt('lockLabel', '通过上一片海域后开放', 'hud', 260).font({ size: 22 }).cx(20).top(68))

/**
 * Some positions depend on each other. `desLabel` stands at 619, 19 below the bubble at 600, which
 * matches `textBelow` in the panel class. `btnBg` starts at 328, the x of `btn1` (136 + 192), so
 * it marks the first page until the panel moves it.
 */
export default view('sailCopySelectPanel',
  tabPage('扬帆远航', { bg: 'sailPanelBg', paper: false, scene: 'resources/ui/sailCopySelectPanel/sailCopySelectPanel-harbour.jpg' },
    img('bg', 'resources/ui/outPic/baisebanjieditu.jpg', 411, 1066).at(309, 104).pin({ top: 104, bottom: 110 }),
    img('rim', 'photo_frame', 430, 1090).at(300, 96).pin({ top: 96, bottom: 94 }),
    list('content', 379, 1030).cells({ gap: [0, 10] }).at(326, 124).pin({ top: 124, bottom: 126 }),
    img('captain', captain).at(0, 696).follow('bottom'),
    img('liaotianqipao', bubble(280, 140, 'left')).at(12, 600).follow('bottom'),
    rich('desLabel', '', 240, 'name', 32).font({ size: 23 }).at(34, 619).follow('bottom'),
    boxPreview('tipLayer').follow('bottom'),
    box('downLayer', 720, 114,
      img('bg', 'foot', 720, 114),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 26),
      series(1, 2, i => btn(`btn${i}`, 180, 72, img('btn', 'btn_wood', 180, 72)).at(136 + i * 192, 30)),
      img('btnBg', 'btn_yellow', 180, 72).at(328, 30),
      series(1, 2, i => txt(`label${i}`, '', 'heading', 168).font({ size: 26 }).at(142 + i * 192, 45)),
    ).top(1166).follow('bottom')),
  { rows: { sailItemView }, loose: { 'harbour.jpg': harbour() } })
