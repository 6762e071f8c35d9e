import { button, dialog, img, type Material, medal, txt, view } from '#view'

const choice = (left: number, glyph: string, disc: Material, line1: string, line2: string) => [
  img('', 'card_white', 262, 318).at(left, 122),
  img('', medal(glyph, 'gold', disc, 112)).as(disc).at(left + 75, 140),
  txt('', line1, 'name', 240).font({ size: 22 }).at(left + 11, 264),
  txt('', line2, 'body', 240).font({ size: 20 }).at(left + 11, 298)]

export default view('heroBattleDownPanel',
  dialog('英雄下阵', 620, 484, { close: 'DTSKDtips01dagban' },
    txt('', '该英雄已经过培养，请选择下阵方式', 'name', 540).font({ size: 24 }).cx().top(72),
    choice(40, 'anticlockwise-rotation', 'leaf', '在所有阵容中重置为1级', '返还培养消耗的材料'),
    choice(318, 'checked-shield', 'sky', '保留当前等级', '不返还材料'),
    button('resetBtn', 'wood', '重置下阵', 210).at(66, 346),
    button('downBtn', 'green', '直接下阵', 210).at(344, 346)))
