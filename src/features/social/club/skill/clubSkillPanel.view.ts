/*
 * Draws and lays out the club skill panel: career tabs on top, a ring of six cells around the
 * career's emblem, and the details below. The ring positions serve both the drawn links and the
 * holders of the cells, so the two stay aligned. The named nodes are those which the panel and its
 * cells fill, show and hide, and the generated icons carry the numbers by which they are looked
 * up.
 */
import {
  box, button, captionedMedal, circle, closeButton, frames, group, holder, img, letters, medal, medalBody, object, path, picture,
  pictureButton, plainObject, radial, radiance, repeat, rich, series, stroke, txt, view,
} from '#view'

/** Pictures by career. */
const CAREERS = [
  ['坦克', 'checked-shield', 'sky'], ['战士', 'crossed-swords', 'ruby'], ['法师', 'fairy-wand', 'violet'],
  ['辅助', 'heart-plus', 'pink'], ['射手', 'high-shot', 'leaf'], ['刺客', 'daggers', 'teal'],
] as const
/**
 * Ordered by icon number, not by place in the ring: the top cell uses icon 2 and so shows the
 * broadsword.
 */
const SKILLS = [
  ['checked-shield', 'steel', 'sky'], ['broadsword', 'steel', 'ruby'], ['bullseye', 'gold', 'violet'],
  ['wingfoot', 'bone', 'teal'], ['hearts', 'ruby', 'leaf'], ['armor-vest', 'gold', 'night'],
] as const
/** The middles of the cells on the stage, clockwise from the top. */
const RING = [[304, 84], [474, 186], [474, 386], [304, 488], [134, 386], [134, 186]] as const
/**
 * `RING` is measured from this corner, so anything placed in the panel by a ring point must add
 * it.
 */
const STAGE = { x: 36, y: 158 }

/**
 * The ring points join into one path, "M304,84 L474,186 ...", which Z closes. It is drawn twice, a
 * wide faint stroke below a thin bright one, to look like a glow. The 24 small marks at steps of
 * 15 degrees fill the circle.
 */
const stage = picture(608, 590, () => {
  const links = `M${RING.join(' L')}Z`
  return radiance(608, 590, 304, 286, ['#a98cff', '#4a3aa8', '#1c1650']) +
    circle(304, 286, 124, 'none', { ...stroke('#cdbcff', 2), opacity: 0.7 }) +
    repeat(24, i =>
      group(`translate(304 286) rotate(${i * 15})`, path('M0 -128 l4 -8 l-4 -8 l-4 8Z', '#cdbcff', { opacity: 0.7 }))) +
    path(links, 'none', { ...stroke('#ffd65c', 16), opacity: 0.2 }) +
    path(links, 'none', stroke('#ffe9a0', 5))
}, { round: 18 })

/**
 * Careers count from 1, hence the index less one. Moving the 180 wide medal by 20 puts its middle
 * at 110, the middle of the picture.
 */
const emblem = (career: number) => {
  const [name, glyph, disc] = CAREERS[career - 1]
  return picture(220, 220, () =>
    circle(110, 110, 110, radial('#fffbd0/.9@0.6 #ffd24a/0')) +
    group('translate(20 20)', medalBody(180, disc, object(glyph, 'gold', 36, 28, 108))) +
    letters(name, 110, 200, 40, 'cream'))
}
const skillIcon = (n: number) => {
  const [glyph, of, disc] = SKILLS[n - 1]
  return medal(glyph, of, disc, 116)
}

/**
 * The state marks start hidden until `resetView` of the cell decides on them. The icon's middle is
 * at x 2 + 58 = 60 and y 58; the cell holders and the cell's effect rely on this point.
 */
const item = box('', 120, 140,
  img('select', picture(148, 148, () => circle(74, 74, 74, radial('#fffbd0@0.78 #ffd24a/.8@0.86 #ffd24a/0'))))
    .at(-14, -15).hide(),
  img('icon', 'resources/ui/clubSkillPanel/clubSkillPanel/icon2.png', 116, 116).left(2),
  img('mask', picture(116, 116, () => circle(58, 58, 54, '#150a20', { opacity: 0.6 }))).left(2).hide(),
  img('lock', 'YXJNzhezhaoWJS', 46, 52).at(37, 30).hide(),
  txt('upLock', '未学习', 'hud', 100).font({ size: 22 }).at(10, 43).hide(),
  img('', 'level_plate', 88, 32).at(16, 104),
  txt('lvLbl', '', 'num', 80).font({ size: 20 }).at(20, 106),
  img('upArrow', plainObject('upgrade', 'leaf', 46)).at(84, -6).hide())

/**
 * `limitText` and `spendLayer` occupy the same area, and `updateNextLevel` shows one or the other.
 */
const upLockLayer = box('upLockLayer', 568, 190,
  img('', 'chip', 568, 56),
  img('proIcon', 'gongji', 40, 40).at(16, 7),
  txt('proNameLbl', '', 'name', 170, 'left').at(64, 10),
  txt('curLbl', '', 'name', 130, 'right').at(230, 10),
  img('nextArrow', 'arrow', 30, 36).flip().at(378, 9),
  txt('nextLbl', '', 'good', 130, 'left').font({ size: 26 }).at(426, 10),
  txt('limitText', '该技能已满级', 'good', 290, 'left').font({ size: 23 }).at(14, 114).hide(),
  box('spendLayer', 280, 92,
    txt('title', '消耗公会贡献', 'small', 200, 'left').font({ size: 20 }).at(86, 10),
    img('', 'items/sealClub', 84, 82).top(4),
    rich('numLbl', '', 210, 'name', 36).font({ wrap: false }).at(86, 40),
  ).at(4, 82),
  button('btn', 'green', '升级', 250, 'large').right(4).top(84))

/**
 * Holders are shifted by 60 and 58 so that the icon's middle lies on its ring point: the first is
 * at 36 + 304 - 60 = 280 and 158 + 84 - 58 = 184. The emblem's middle, 230 + 110 = 340 and 334 +
 * 110 = 444, matches the centre of the stage. `lockLayer` and `upLockLayer` share one place, so
 * the panel must never show both.
 */
export default view('clubSkillPanel',
  box('', 720, 1156,
    box('', 680, 1090,
      img('dikuang', 'resources/ui/outPic/dikuang.png', 680, 1090),
      img('', 'ribbon', 440, 92).cx().top(-46),
      txt('titleLbl', '', 'title', 300).font({ size: 36 }).cx().top(-31),
      closeButton().right(-14).top(-20),
      img('', 'hollow', 608, 92).at(36, 58),
      img('selectImg', 'tab_gold', 92, 84).at(44, 62),
      series(1, 6, i => box(`career${i}`, 80, 80, img('icon', 'icon_all', 60, 60).at(10, 10)).at(50 + (i - 1) * 100, 64)),
      img('stage', stage).at(STAGE.x, STAGE.y),
      img('careerIcon', 'resources/ui/clubSkillPanel/clubSkillPanel/careerIcon2.png', 220, 220).at(230, 334),
      series(1, 6, i => holder(`itemPos${i}`, 120, 140).at(STAGE.x + RING[i - 1][0] - 60, STAGE.y + RING[i - 1][1] - 58)),
      pictureButton('MHJMJTzuo', 'arrow', 52, 70).at(46, 410),
      pictureButton('MHJMJTyou', 'arrow', 52, 70).flip().right(46).top(410),
      pictureButton('shuaxintubiaos', captionedMedal('重置', 'anticlockwise-rotation', 'paper', 'sky', 92)).right(46).top(166),
      img('', 'card_white', 608, 292).at(36, 758),
      txt('nameLbl', '', 'name', 300, 'left').font({ size: 32 }).at(64, 776),
      txt('lvLbl', '', 'name', 200, 'right').font({ color: '#e0761a' }).right(64).top(782),
      upLockLayer.at(56, 836),
      box('lockLayer', 568, 190,
        img('', 'hollow', 568, 190),
        img('', 'YXJNzhezhaoWJS', 56, 64).cx().top(30),
        rich('lockDescLbl', '', 528, 'name', 36).font({ size: 24, align: 'center' }).at(20, 114),
      ).at(56, 836).hide(),
    ).cx().top(46),
  ).through(),
  { rows: { item }, pictures: { ...frames('icon', 1, 6, skillIcon), ...frames('careerIcon', 1, 6, emblem) } })
