/*
 * Lays out the tower screen and paints its small pictures. The rooms scroll in a list between a
 * head with the title, depth and tickets and a foot with the challenge; the lift is a separate box
 * over them. AdvancePrisonMainPanel reaches the parts by the paths that their names form, such as
 * topLayer/shang/progressLabel, so renaming a box or moving it into another breaks that code.
 * Labels left empty here get their text from the code.
 */
import { liftCar, towerBar, towerRoom } from '#content/paint/dungeons'
import {
  bar, box, btn, button, chest, circle, GOLD, HUES, INK, img, linear, list, medal, medalButton, pageFoot, pageHead, photo,
  picture, pictureButton, plainObject, radial, rect, stroke, surface, titleInfo, titlePlate, txt, view, word,
} from '#view'

const key = plainObject('key', 'gold', 44)
/**
 * The closed and the open chest are drawn at one size and placed at the same spot of the box row,
 * so changing one for the other does not shift it.
 */
const chestPicture = (open: boolean) => picture(170, 170, () => chest(0, 0, 170, { open }))
const plaque = picture(170, 64, () =>
  rect(3, 3, 164, 58, 12, linear('#c8372c #7c1a20'), stroke(INK, 5)) + rect(8, 8, 154, 48, 8, 'none', stroke(GOLD[1], 2.5)))
/**
 * The slice keeps 30 pixels at each edge unstretched, which holds the rounded corners in shape
 * when the 90-pixel picture is drawn at 716 by 283.
 */
const glowFrame = picture(90, 90, () =>
  rect(9, 9, 72, 72, 14, 'none', { ...stroke('#ffd65c', 16), opacity: 0.35 }) +
    rect(9, 9, 72, 72, 14, 'none', stroke('#fff3a8', 6)),
  { slice: [30, 30, 30, 30] })
const warmth = picture(60, 60, () => rect(0, 0, 60, 60, 0, radial('#ffd65c/.05 #ffd65c/.22', 0.5, 0.5, 0.7)))
const baseBadge = picture(100, 100, () =>
  circle(50, 50, 46, linear(GOLD.join(' ')), stroke(INK, 4)) + circle(50, 50, 36, radial('#e2462f #7c1a20'), stroke(INK, 2)))
/** The button's effect runs round this plate. */
const crushPlate = picture(88, 36, () => surface.slab(1, 1, 86, 34, 16, HUES.blue))

/**
 * One row of the list, for a floor or for a box. Both faces, renwu with the guard and baoxiang
 * with the chest, cover the same area; baoxiang starts hidden, so a box row has to show it and
 * hide renwu.
 */
const roomItemView = box('', 730, 283,
  img('roomBg', towerRoom(false)).as('room'),
  img('selectBg', warmth, 730, 283).hide(),
  img('', plaque).as('plaque').at(54, 112),
  txt('floorLabel', '', 'heading', 150).font({ size: 28 }).at(64, 125),
  box('renwu', 730, 283,
    txt('fightLabel', '', 'gold', 200).font({ size: 22 }).at(62, 190),
    btn('kuangLayer', 146, 146,
      img('btn', 'cells_beibaodibg06', 146, 146),
      img('roleIcon', 'roleIcon/1011', 126, 124).at(10, 10).flip(),
    ).at(521, 96),
    img('clear', word('已通关', 46, 'green')).at(513, 126).hide(),
  ).through(),
  box('baoxiang', 730, 283,
    img('texiaoshiyi', 'rays', 250, 250).at(469, 20),
    pictureButton('baoxiang1', chestPicture(false)).at(509, 66),
    pictureButton('baoxiang2', chestPicture(true)).at(509, 66),
    img('isReceive', word('已领取', 36, 'green')).at(531, 160),
    img('', 'bar', 176, 28).at(506, 228),
    bar('barImg', 'fill_yellow', 168, 20).at(510, 231),
    txt('propressLabel', '', 'num', 100).font({ size: 20 }).at(544, 228),
  ).through().hide(),
  img('selectImg', glowFrame, 716, 283).left(7).hide())

/**
 * The heights depend on one another: 1280 less 250 at the top and 217 at the bottom leaves the
 * list 813, and the bottom layer starts at 1063, where the list ends. The pictures vault and lift2
 * have no place in the layout; they are there for code that changes a skin, as the panel does with
 * lift1 and lift2.
 */
export default view('advancePrisonMainPanel',
  box('', 720, 1280,
    box('topLayer', 720, 1280,
      list('roomListView', 730, 813).at(-5, 250).pin({ top: 250, bottom: 217 }),
      img('', towerBar(160, 'bottom')).as('lintel').top(92),
      pageHead(),
      titlePlate('titleLabel', '地下迷宫'),
      box('shang', 720, 250,
        img('', 'plate', 270, 52).at(84, 142),
        img('', baseBadge).as('baseBadge').at(14, 118),
        txt('cengshu', '', 'heading', 70).font({ size: 32 }).at(29, 146),
        txt('progressLabel', '', 'gold', 230).at(116, 152),
        medalButton('zhengronganniu', '阵容', ['three-friends', 'gold', 'leaf']).at(490, 116),
        medalButton('rankBtn', '排行', ['podium-winner', 'gold', 'violet']).at(606, 116),
        titleInfo('tipsBtn', '地下迷宫'),
        box('moneyLayer', 300, 70,
          img('', 'plate', 160, 44).at(126, 12),
          img('moneyIcon', key, 52, 52).as('key').at(112, 8),
          txt('countLabel', '', 'num', 76).font({ size: 24 }).at(164, 18),
          txt('timeLabel', '', 'hud', 130, 'right').font({ size: 20, color: '#b4ee56' }).at(-20, 21),
          pictureButton('addBtn', 'plus', 48, 48).at(246, 10),
        ).at(410, 10),
      ).through(),
    ).pin({ top: 0, bottom: 0 }).through(),
    box('liftImg', 168, 290, img('car', liftCar(() => photo(3001, 'full', -46, 40, 260, 232))).as('lift1')).at(276, 517),
    box('bottomLayer', 720, 217,
      img('', towerBar(110, 'top')).as('sill'),
      box('xia', 720, 114, pageFoot(), pictureButton('backBtn', 'back', 84, 80).at(20, 26)).top(103),
      box('tiaozhan', 720, 217,
        img('costBg', 'plate', 200, 46).cx().top(38),
        txt('moneyLabel', '', 'hud', 110).font({ size: 24 }).at(284, 45),
        img('moneyIcon', key).as('key').at(392, 39),
        button('battleBtn', 'green', '挑战', 260, 'large').cx().top(118),
        btn('nianyatongguan', 96, 110,
          img('btn', medal('boot-stomp', 'bone', 'sky', 84)).as('crush').cx(),
          img('', crushPlate).as('crushPlate').at(7, 64),
          txt('label', '碾压', 'hud', 80).font({ size: 22 }).at(11, 65),
        ).at(560, 106).hide(),
      ).through(),
    ).top(1063).follow('bottom'),
  ),
  { rows: { roomItemView }, pictures: { vault: towerRoom(true), lift2: liftCar(() => photo(3002, 'full', -46, 40, 260, 232)) } })
