/*
 * Lays out the screen of one suit: a curtain with three large pictures, a paper card with the
 * suit's name, count and rates, and below it a list of its pieces. The texts start empty for the
 * panel's code to fill. Quality 5 art is drawn straight into the row, and the quality 4 versions
 * of the same three pictures are handed over separately under their own names.
 */
import {
  box, button, ellipse, INK, img, linear, list, niche, page, picture, QUALITIES, radial, rect, rich, stroke, txt, view,
} from '#view'

/**
 * A radius of 16 is half the height of 32, which gives the pill its round ends; the inset of 2
 * keeps the outline of 3 inside the picture.
 */
const badge = (quality: number) =>
  picture(100, 36, () => rect(2, 2, 96, 32, 16, linear(QUALITIES[quality].join(' ')), stroke(INK, 3)))
const sheen = (quality: number) => picture(130, 50, () => ellipse(65, 25, 65, 25, radial(`${QUALITIES[quality][0]} #fff/0`)))
const values = <const Name extends string>(name: Name) => rich(name, '', 300, 'name').font({ size: 23 }).left(200)

/**
 * The list is as wide as a row, and its height of 724 holds three rows of 241 (723), one for each
 * place of a suit.
 */
const item = box('', 666, 241,
  img('', 'card_white', 666, 236),
  img('quanBg', niche(156, 180, QUALITIES[5])).as('cangpindikuanghong').at(24, 20),
  img('quanQualityImg', sheen(5)).as('cangpinzhezhaohong').at(37, 140),
  img('quanImg', 'toumingtuceng', 124, 122).at(40, 54),
  img('levelBg', badge(5)).as('dengjibiaoqianhong').at(52, 182),
  txt('levelLabel', '', 'num', 90).at(57, 185),
  txt('naemLabel', '', 'name', 420, 'left').font({ size: 30 }).at(200, 26),
  img('', 'ruler', 440, 6).at(196, 76),
  values('curPropLabel').top(126),
  values('nextPropLabel').top(178),
  img('icon', 'toumingtuceng', 114, 112).zoom(0.4).at(510, 128),
  txt('moneyLabel', '', 'name', 96, 'left').font({ size: 22 }).at(560, 136),
  button('upBtn', 'green', '升级', 150, 'small').at(498, 174))

export default view('collectionDetailPanel',
  page('藏品套装', { paper: false, bg: 'chuanglian', scene: 'resources/ui/outPic/collectionPanel-lianziquanlity5.png' },
    box('', 720, 1280,
      img('', 'glow', 420, 320).at(20, 110),
      img('img3', 'toumingtuceng', 250, 300).zoom(0.78).at(270, 140),
      img('img2', 'toumingtuceng', 250, 300).zoom(0.78).at(-6, 140),
      img('img1', 'toumingtuceng', 250, 300).at(105, 130),
      img('', 'card_paper', 240, 270).at(454, 140),
      txt('suitNameLabel', '', 'name', 220).font({ size: 30 }).at(464, 158),
      txt('activeCountLabel', '', 'name', 220).font({ size: 22 }).at(464, 204),
      img('', 'ruler', 200, 6).at(474, 246),
      rich('propLabel1', '', 220, 'good', 42).font({ size: 23, align: 'center' }).size(220, 126).at(464, 262),
      list('list', 666, 724).at(27, 436),
    ).follow('middle')),
  {
    rows: { item },
    pictures: {
      cangpindikuangcheng: niche(156, 180, QUALITIES[4]),
      cangpinzhezhaocheng: sheen(4),
      dengjibiaoqiancheng: badge(4),
    },
  })
