import { box, btn, heroes, holder, img, money, page, surface, tabs, txt, view } from '#view'

/** A tap beside the arrow, towards the figure, also pages. */
const arrow = <const Name extends string>(name: Name, areaX: number) =>
  btn(name, 56, 76,
    img('btn', 'arrow', 56, 76),
    box('touchArea', 120, 120).cx(areaX).cy())

/** The frame around the growth screens: hero on the stage, name and power, tabs along the upper edge of the paper. */
export default view('heroInfoBasePanel',
  page('英雄', { paper: false, seam: 0 },
    money('moneyLayer1', 'icon_jinbi', '128.6万').right(210).top(20),
    money('moneyLayer2', 'icon_jinjiedan', '9,880').right(20).top(20),
    img('roleBg', 'resources/ui/outPic/DTSKDtips01dacaodi.png', 720, 600).at(0, 36),
    holder('rolePos', 400, 460).at(160, 130).sample({ model: { figure: 20122, scale: 0.72 } }),
    arrow('MHJMJTyou', 77).at(140, 310),
    arrow('MHJMJTzuo', -77).at(524, 310).flip(),
    img('fightState', 'mark_team', 78, 44).at(24, 112),
    box('linkLayer', 206, 104,
      holder('cell1', 95).at(0, 4),
      holder('cell2', 95).at(111, 4),
      img('', 'mark_bond', 40, 40).at(83, 32),
    ).right(14).top(106).hide(),
    img('nameBg', surface.ribbon(['#5a5aa0', '#26265a', '#14143a']), 340, 80).at(190, 566),
    img('jinsemingzikuang', surface.ribbon(['#ffc63a', '#8a4a08', '#5a2c04']), 340, 80).at(190, 566).hide(),
    txt('nameLabel', '', 'heading', 230).at(245, 577).sample('晨曜+6'),
    img('', 'plate', 130, 40).at(44, 587),
    img('careerIcon', 'icon_zhanshi', 48, 48).at(30, 583),
    txt('careerLabel', '', 'hud', 84).font({ size: 23 }).at(80, 591).sample('战士'),
    img('combatBg', 'plate', 180, 40).at(532, 587),
    txt('combatLabel', '', 'gold', 170).font({ size: 23 }).at(537, 591).sample('战力 356.8万'),
    img('', 'frame_plain', 704, 508).at(8, 680),
    holder('btnList', 665, 64, tabs(['升级', '装备', '升星', '宝石', '星纹'], 0, { zoom: 0.81, gap: [0, 0] })).at(12, 647),
    holder('heroList', 520, 96,
      heroes([122, 137, 116, 131, 141].map(role => ({ role, quality: 6, level: 'Lv.100' })), { zoom: 0.6, gap: [14, 0] }),
    ).at(170, 1172)))
