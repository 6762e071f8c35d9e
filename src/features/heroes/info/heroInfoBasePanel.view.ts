import { box, btn, holder, img, money, page, surface, txt, view } from '#view'

/** A tap beside the arrow, towards the figure, also pages. */
const arrow = <const Name extends string>(name: Name, areaX: number) =>
  btn(name, 56, 76,
    img('btn', 'arrow', 56, 76),
    box('touchArea', 120, 120).cx(areaX).cy())

/** The frame around the growth screens: hero on the stage, name and power, tabs along the upper edge of the paper. */
export default view('heroInfoBasePanel',
  page('英雄', { paper: false, seam: 0 },
    money('moneyLayer1').right(210).top(20),
    money('moneyLayer2').right(20).top(20),
    img('roleBg', 'resources/ui/outPic/DTSKDtips01dacaodi.png', 720, 600).at(0, 36),
    holder('rolePos', 400, 460).at(160, 130),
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
    txt('nameLabel', '', 'heading', 230).at(245, 577),
    img('', 'plate', 130, 40).at(44, 587),
    img('careerIcon', 'icon_zhanshi', 48, 48).at(30, 583),
    txt('careerLabel', '', 'hud', 84).font({ size: 23 }).at(80, 591),
    img('combatBg', 'plate', 180, 40).at(532, 587),
    txt('combatLabel', '', 'gold', 170).font({ size: 23 }).at(537, 591),
    img('', 'frame_plain', 704, 508).at(8, 680),
    holder('btnList', 665, 64).at(12, 647),
    holder('heroList', 520, 96).at(170, 1172)))
