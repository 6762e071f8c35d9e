import { box, heroes, holder, img, list, money, page, pictureButton, tabs, txt, view } from '#view'

/** The frame around the growth screens: hero on the stage, name and power, tabs along the upper edge of the paper. */
export default view('heroInfoBasePanel',
  page('英雄', { paper: false },
    money('moneyLayer1', 'icon_jinbi', '128.6万').right(210).top(20),
    money('moneyLayer2', 'icon_jinjiedan', '9,880').right(20).top(20),
    img('roleBg', 'resources/ui/outPic/DTSKDtips01dacaodi.png', 720, 600).at(0, 60),
    holder('rolePos', 400, 460).at(160, 100).sample({ model: { figure: 20122, scale: 0.72 } }),
    pictureButton('MHJMJTyou', 'arrow', 56, 76).at(150, 300),
    pictureButton('MHJMJTzuo', 'arrow', 56, 76).at(514, 300).flip(),
    img('fightState', 'mark_team', 78, 44).at(24, 118),
    box('linkLayer', 220, 104,
      holder('cell1', 95).at(0, 4),
      img('', 'mark_bond', 40, 40).at(90, 32),
      holder('cell2', 95).at(122, 4),
    ).right(20).top(112).hide(),
    img('jinsemingzikuang', 'ribbon_red', 380, 84).at(170, 560).hide(),
    img('', 'plate', 116, 40).at(126, 577),
    img('', 'plate', 184, 40).at(462, 577),
    img('careerIcon', 'icon_zhanshi', 46, 46).at(120, 574),
    txt('careerLabel', '', 'hud', 60, 'left').at(170, 584).sample('战士'),
    txt('nameLabel', '', 'heading', 200).at(260, 572)
      .sample({ t: '晨曜+6', f: { size: 30, color: '#feef47', out: '#754800', ow: 5, bold: true, align: 'center' } }),
    txt('combatLabel', '', 'gold', 190, 'left').font({ size: 25 }).at(474, 578).sample('战力 356.8万'),
    img('', 'frame_plain', 704, 508).at(8, 680),
    list('btnList', 665, 64, tabs(['星图', '宝石', '升星', '装备', '升级'].reverse(), 0, { zoom: 0.81, gap: [0, 0] })).at(28, 650),
    holder('heroList', 520, 96,
      heroes([
        { role: 122, quality: 6, level: 'Lv.100' },
        { role: 137, quality: 6, level: 'Lv.96' },
        { role: 116, quality: 6, level: 'Lv.92' },
        { role: 131, quality: 5, level: 'Lv.84' },
        { role: 141, quality: 5, level: 'Lv.76' }], { zoom: 0.6, gap: [14, 0] })).at(160, 1184)))
