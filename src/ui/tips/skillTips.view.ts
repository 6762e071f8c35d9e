import { box, img, rich, section, skillPlace, txt, view } from '#view'

/** The game makes the background higher for long descriptions and moves the layer to the middle. */
export default view('skillTips',
  box('', 720, 1280,
    box('infoLayer', 600, 560,
      img('panelBg', 'frame', 600, 560),
      skillPlace('skillPos', 146, { icon: 'doubleSlash' }).at(48, 56),
      txt('nameLabel', '', 'name', 340, 'left').font({ size: 32 }).at(220, 76).sample('烈焰双斩'),
      rich('actDescLabel', '', 340, 'body').font({ size: 24, color: '#d2691e' }).at(220, 136)
        .sample('<font color=#8b6242>类型 </font>主动技能'),
      section('descTitleLabel', '技能描述').cx().top(236),
      rich('descLabel', '', 504, 'body', 36).font({ size: 24 }).at(48, 294)
        .sample('挥动大剑斩击前方敌人，造成<font color=#d45500>攻击力 260%</font> 的伤害，并使目标燃烧，每秒损失攻击力 30% 的生命，持续 4 秒。'),
      txt('label2', '', 'small', 520).at(40, 500).hide(),
    ).cx().top(373),
  ).through())
