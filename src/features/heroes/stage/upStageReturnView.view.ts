/*
 * Lays out the result of a stage-up: the hero on a podium before a drawn background, with the new
 * stage, the changed properties and a small block for an unlocked skill.
 */
import { box, button, holder, img, linear, picture, rect, showWindow, stand, titleRibbon, txt, view } from '#view'

/** Light behind the hero, and shade below for the rows. */
const ground = showWindow(592, 886, 'plaque', ['#ffe08a', '#5f6cf2', '#201668'], 296, () =>
  rect(0, 560, 592, 326, 0, linear('#140c44/0 #140c44/.75@0.35 #140c44/.9')))
const podium = picture(330, 120, () => stand(165, 48, 0.76))

/**
 * The main pieces are centred by hand on x = 338, half of the 676 wide infoLayer: the podium at
 * 173 + 165, the button at 208 + 130. The layer starts at 22, which puts that axis at 360, the
 * middle of the 720 wide screen. A new width therefore needs a new x.
 */
export default view('upStageReturnView',
  box('', 720, 1280,
    box('popup', 720, 1280,
      img('panelBg', 'frame', 632, 1028).at(44, 126),
      box('infoLayer', 676, 1000,
        img('ground', ground).at(42, 40),
        img('', 'glow', 460, 460).at(108, 140),
        img('podium', podium).at(173, 512),
        img('', titleRibbon('进阶成功')).as('title').at(88, 66),
        holder('rolePos', 230, 400).at(223, 190),
        txt('stageLabel', '', 'gold', 300).font({ size: 36 }).at(188, 634),
        box('newSkillLayer', 112, 136,
          holder('skillLayer', 102).left(5),
          txt('caption', '解锁技能', 'gold', 112).font({ size: 20 }).top(106),
        ).at(490, 506),
        holder('propPos', 560, 220).at(58, 688),
        button('closeBtn', 'green', '确定', 260).at(208, 936),
      ).at(22, 108).through(),
    ).follow('middle').through(),
  ).through())
