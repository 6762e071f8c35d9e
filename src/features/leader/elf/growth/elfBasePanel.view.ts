import {
  box, btn, ELF_SHEET, elfQualities, GOLD, glade, INK, img, linear, lookStage, medalButton, NIGHT_GLADE, picture,
  pictureButton, QUALITIES, radial, rect, strip, symbol, tabPage, titleInfo, txt, view,
} from '#view'

const cardGround = (quality: number) =>
  picture(138, 164, () =>
    rect(0, 0, 138, 164, 18, INK) + rect(3, 3, 132, 158, 15, linear(GOLD.join(' '))) +
      rect(7, 7, 124, 150, 12, radial(QUALITIES[quality].join(' '), 0.5, 0.35, 0.8)))
const grounds = elfQualities(cardGround)

const item = box('', 150, 184,
  box('', 138, 164,
    img('qualityImg', grounds.quality1).as('quality1'),
    img('jinglingka', `${ELF_SHEET}/top3`, 124, 124).at(7, 7),
    img('', 'shade', 124, 32).at(7, 124),
    txt('nickLabel', '', 'hud', 120).font({ size: 22 }).at(9, 125),
    img('zhezhao', 'cells_zhezhao', 138, 164).hide(),
    img('selectImg', 'jindutiaoxuanzhong', 154, 180).at(-8, -8),
    img('shangzhen', symbol.tag('上阵', 'green')).at(-4, -6),
    img('levelBg', 'level_plate', 36, 30).at(94, 92),
    txt('levelLabel', '', 'gold', 36).font({ size: 21 }).at(94, 93),
  ).at(8, 12))

const tabBtn = btn('', 145, 114,
  img('select', 'tab_gold', 137, 114).left(4),
  img('btn', 'tabIcon/542', 104, 104).at(20, 6))

export default view('elfBasePanel',
  tabPage('精灵培养', { paper: false, scene: NIGHT_GLADE },
    box('centerLayer', 720, 1280,
      lookStage('teal').top(274),
      box('modelPos', 0, 0).at(360, 610),
      img('nickBg', 'plate', 300, 56).at(230, 316),
      img('ZJJMjsd', 'btn_purple_s', 104, 54).at(190, 318),
      txt('levelLabel', '', 'gold', 92).font({ size: 25 }).at(196, 325),
      txt('nickLabel', '', 'heading', 220).at(296, 323),
      pictureButton('left', 'arrow', 54, 72).at(14, 520),
      pictureButton('right', 'arrow', 54, 72).at(652, 520).flip(),
      medalButton('propBtn', '总属性', ['scroll-unfurled', 'paper', 'violet']).at(628, 744),
    ).through().follow('middle'),
    box('topLayer', 720, 300,
      img('', 'shade', 720, 192).top(104).set({ alpha: 0.6 }),
      strip('listView', 704, 184).cells({ gap: [0, 0] }).at(8, 106),
      titleInfo('tipBtn', '精灵培养'),
    ).through(),
    box('bottomLayer', 720, 114,
      img('', 'foot', 720, 274),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 26),
      box('btnList', 600, 114).left(120),
    ).top(1166)),
  { rows: { item, tabBtn }, pictures: grounds, loose: { 'glade.jpg': glade('night', 720, 1600, 790, 470) } })
