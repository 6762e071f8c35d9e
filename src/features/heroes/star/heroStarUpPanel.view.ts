/*
 * Lays out the star tab with two alternative lower halves: `starUpLayer` for a hero that gains
 * stars itself, and `linkLayer`, hidden at first, for a linked hero that shares its partner's.
 * HeroUpStarPanel switches between them and addresses the nodes by paths such as
 * `starUpLayer/curBlock/label`, so renaming a box changes those paths too.
 */
import {
  box, button, changeArrow, changeRow, fiveStars, heroHeader, heroLinkBlock, holder, img, pictureButton, progress, rich, section,
  surface, txt, view, word,
} from '#view'

/**
 * slice(1) leaves out the first node of changeRow, and the row puts its own chip at the bottom
 * instead. Three rows of this height at the panel's step of 56 exactly fill `propLayer`: 2 * 56 +
 * 50 = 162.
 */
const item = box('', 648, 50,
  img('', 'chip', 648, 50),
  changeRow('icon', 'paper').slice(1),
  changeArrow('arrow'),
  txt('percentLabel', '', 'good', 90, 'right').font({ size: 20 }).right(16).top(11))

/**
 * The const type parameter keeps the literal name, so that the paths into the present and the next
 * block stay distinct in the view's type.
 */
const starBlock = <const Name extends string>(name: Name) =>
  box(name, 190, 76,
    fiveStars('starLayer', 40, -3).left(1),
    txt('label', '', 'name', 190).font({ size: 23 }).top(42))

/** Lies over the paper of the hero's frame; the resonance partner stands on the stage. */
export default view('heroStarUpPanel',
  box('', 720, 1280,
    box('gongMingLayer', 118, 170,
      img('', 'plate', 118, 170),
      txt('title', '共鸣', 'hud', 100).at(9, 4),
      holder('cellPos', 102).at(8, 32),
      img('frame', surface.photoFrame(), 108, 108).at(5, 29),
      txt('label', '', 'hud', 100).at(9, 138),
    ).at(12, 172),
    box('starUpLayer', 704, 450,
      img('', 'level_plate', 120, 32).at(28, 22),
      txt('levelLabel', '', 'num', 112).font({ size: 20 }).at(32, 24),
      starBlock('curBlock').at(170, 10),
      img('starArrow', 'arrow', 40, 54).at(392, 14).flip(),
      starBlock('nextBlock').at(464, 10),
      img('maxImg', word('MAX', 44)).at(500, 8).hide(),
      holder('propLayer', 648, 162).at(28, 98),
      img('', 'hollow', 648, 160).at(28, 276),
      holder('costPos', 108).at(44, 302),
      txt('costNameLabel', '', 'name', 240, 'left').font({ size: 24 }).at(164, 310),
      progress('costBar', 'countLabel', 200).at(162, 358),
      pictureButton('addBtn', 'plus', 46, 47).at(368, 349),
      img('costSheet', 'toumingtuceng', 40, 40).hide(),
      rich('costLabel', '', 220, 'name', 42).font({ align: 'center' }).at(438, 286),
      button('upBtn', 'green', '升星', 224, 'large').at(436, 332),
    ).at(8, 712).through(),
    box('linkLayer', 704, 450,
      heroHeader(),
      section('linkTitle', '契约').cx().top(120),
      box('pair', 704, 170, heroLinkBlock()).top(168),
      rich('linkDesc', '契约英雄无需单独培养\n缔结契约后，共享伙伴的等级、阶数与星级', 620).font({ align: 'center' }).at(42, 358),
    ).at(8, 708).hide().through(),
  ).through(),
  { rows: { item } })
