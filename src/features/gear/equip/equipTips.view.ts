import { box, growingTip, img, itemPlace, rich, section, txt, view } from '#view'

/** Grows with the lines of properties and of the suit. */
export default view('equipTips',
  growingTip(570, 'bg',
    box('header', 570, 150,
      img('qualityBg', 'resources/ui/outPic/qualityTipsBg6.png', 530, 158).at(20, -14),
      itemPlace('gridPos', 130, { icon: 'gear/weapon6', quality: 5, level: 'Lv.85' }).at(40, 4),
      txt('nameLabel', '', 'heading', 340, 'left').at(192, 8)
        .sample({ t: '晨曦圣剑', f: { size: 31, color: '#ffd7c2', out: '#7c1a10', ow: 5, bold: true } }),
      txt('placeLabel', '', 'hud', 160, 'left').font({ size: 22 }).at(192, 56).sample('武器'),
      txt('levelLabel', '', 'gold', 300, 'left').font({ size: 25 }).at(192, 92).sample('等级 85')),
    rich('propLabel', '', 490, 'name', 36).font({ size: 24, color: '#3f9a22' }).at(40, 0).sample('攻击：+6240\n生命：+18300\n暴击：+8.5%'),
    box('suitLayer', 570, 34,
      section('suitTitle', '晨曦套装（4/4）', 130).cx()),
    rich('suitLabel', '', 490, 'body', 34).font({ size: 23 }).at(40, 0).sample(
      '<font color=#3f9a22>两件：攻击：+12%</font>\n<font color=#3f9a22>三件：生命：+2460</font>\n' +
        '<font color=#a0703f>四件：伤害减免：+240（未激活）</font>')))
