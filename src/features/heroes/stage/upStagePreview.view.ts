/*
 * Lays out the preview of a stage-up: a frame with the property rows, the price with its button,
 * and a card for a skill to be unlocked. The card lies outside the frame, which ends at y = 312 +
 * 655 = 967, while the card starts at 984, so hiding it leaves no gap in the frame.
 */
import { box, button, changeArrow, changeRow, closeButton, holder, img, txt, view } from '#view'

/**
 * UpStagePreviewUpPropItem finds this row by the key `upPropItem` and fills its `icon`, so both
 * names must stay in step.
 */
const upPropItem = box('', 560, 50,
  changeRow('icon', 'paper'),
  changeArrow('arrow'))

export default view('upStagePreview',
  box('', 720, 1280,
    img('panelBg', 'frame', 632, 655).at(44, 312),
    box('infoLayer', 642, 420,
      img('', 'ribbon', 440, 92).at(101, -40),
      txt('titleLabel', '', 'title', 300).font({ size: 36 }).at(171, -25),
      holder('propItemPos', 560, 340).at(41, 92),
    ).at(39, 306),
    box('btnLayer', 262, 120,
      img('', 'hollow', 262, 48).top(-44),
      img('moneyIcon', 'icon_jinjiedan', 42, 42).at(72, -41),
      txt('priceLabel', '', 'name', 120, 'left').at(122, -38),
      button('upBtn', 'green', '进阶', 262, 'large').top(18),
    ).at(229, 810),
    closeButton().at(626, 292),
    box('newSkillLayer', 560, 136,
      img('', 'card_gold', 560, 136),
      holder('skillLayer', 108).at(20, 13),
      txt('caption', '进阶后解锁新技能', 'good', 380, 'left').at(148, 26),
      txt('nameLabel', '', 'name', 380, 'left').font({ size: 30 }).at(148, 62),
    ).at(80, 984),
  ).through(),
  { rows: { upPropItem } })
