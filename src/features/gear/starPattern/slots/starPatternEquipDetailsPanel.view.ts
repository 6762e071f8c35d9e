import { box, button, dialog, holder, img, list, rich, section, txt, view } from '#view'

const item = box('', 560, 128,
  img('bg', 'card_white', 560, 128),
  holder('heroPos', 100).at(14, 12),
  img('fightState', 'mark_team', 70, 40).at(316, 18),
  txt('nameLabel', '', 'name', 180, 'left').at(130, 22),
  txt('combatLabel', '', 'body', 250, 'left').font({ color: '#e0761a', bold: true }).at(130, 68),
  button('takeBtn', 'green', '替换', 150).right(16).cy())

export default view('starPatternEquipDetailsPanel',
  dialog('佩戴详情', 640, 640, {},
    img('', 'hollow', 560, 146).at(40, 66),
    holder('cellPos', 116).at(56, 80),
    txt('nameLabel', '', 'name', 200, 'left').font({ size: 28 }).at(190, 84),
    rich('descLabel', '', 390, 'body', 30).at(190, 132),
    txt('caption', '佩戴', 'small', 48, 'left').font({ size: 21 }).at(440, 90),
    txt('countLabel', '', 'bad', 70, 'right').at(484, 89),
    txt('limitLabel', '', 'bad', 36, 'left').at(555, 89),
    section('hint', '佩戴人数已满，从谁身上换下？', 90).cx().top(226),
    list('heroList', 560, 330).cells({ gap: [0, 8] }).at(40, 272)),
  { rows: { item } })
