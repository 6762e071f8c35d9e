import { box, btn, button, cellSkin, holder, img, pictureButton, section, series, skillPlace, txt, view } from '#view'

const property = <const Name extends string>(name: Name, icon: 'gongji' | 'fangyu' | 'shengming', label: string, value: string) =>
  box(name, 206, 44, img('bg', 'chip', 206, 42), img('icon', icon, 36, 36).at(8, 3), txt('nameLabel', label, 'body', 52, 'left').font({ size: 20, color: '#8a5a30', bold: true }).at(48, 8), txt('valueLabel', '', 'name', 96, 'right').font({ size: 22 }).right(12).top(6).sample(value))

/** Lies over the paper of the hero's frame. */
export default view('heroUpgradePanel',
  box('', 720, 1280,
    box('upView', 704, 470,
      txt('levelLabel', '', 'name', 160, 'left').font({ size: 27 }).at(34, 8).sample('等级 100'),
      box('starLayer', 330, 36, txt('starLabel', '', 'body', 90, 'left').at(0, 3).sample('29 星'), series(1, 5, i => img(`starImg${i}`, 'xingxing06', 34, 34).at(86 + (i - 1) * 30, 0))).at(222, 8),
      pictureButton('tipsBtn', 'info', 44, 44).right(28).top(4),
      property('proItem1', 'gongji', '攻击', '18,325').at(28, 56), property('proItem2', 'fangyu', '防御', '9,870').at(249, 56), property('proItem3', 'shengming', '生命', '12.86万').at(470, 56),
      section('skillTitle', '技能').cx().top(112),
      skillPlace('skillPos1', 112, { icon: 'doubleSlash', type: '主动' }).at(72, 148), skillPlace('skillPos2', 112, { icon: 'lion', type: '被动' }).at(222, 148),
      skillPlace('skillPos3', 112, { icon: 'holyShield', type: '被动' }).at(372, 148), skillPlace('skillPos4', 112, { icon: 'warCry', type: '被动' }).at(522, 148),
      box('upgradeLayer', 704, 180,
        img('', 'hollow', 400, 46).at(152, 2), img('moneyIcon', 'icon_jinbi', 42, 42).at(236, 4), txt('priceLabel', '', 'name', 180, 'left').font({ size: 24 }).at(286, 8).sample('86.4万'),
        txt('juexingLabel', '', 'bad', 140).at(282, 76).hide(),
        button('resetBtn', 'wood', '重置', 96).at(32, 62),
        button('fashionBtn', 'purple', '皮肤', 96).at(136, 62),
        btn('upBtn', 316, 92, img('btn', 'btn_green_l', 316, 92), txt('btnLabel', '', 'heading', 300).font({ size: 34, color: '#fffef4', out: '#2b5322' }).at(8, 20).sample('升 10 级')).at(240, 52),
        btn('talentBtn', 104, 72, img('btn', 'btn_blue', 104, 72), txt('label', '天赋', 'heading', 98).font({ size: 27, color: '#fffef4', out: '#1b3a7c' }).at(3, 14), img('qiyuexiaotubiao', 'mark_bond', 40, 40).at(74, -14).hide()).at(568, 62)).top(274),
      box('linkLayer', 704, 180,
        img('', cellSkin(0), 117, 117).at(160, 6), holder('cell1', 117).at(160, 6), img('lianjiewenhao', 'question', 72, 72).at(448, 28), holder('cell2', 117).at(426, 6),
        img('YXJNzhezhaoWJS', 'mark_bond', 72, 72).at(316, 28), pictureButton('tipBtn', 'info', 44, 44).at(560, 8),
        txt('linkLabel', '', 'good', 180, 'left').at(190, -264).hide(),
        button('linkFashionBtn', 'purple', '皮肤', 140).at(60, 118), button('passLinkBtn', 'blue', '更换伙伴', 200).at(252, 118), button('linkBtn', 'green', '缔结羁绊', 200).at(252, 118)).top(270).hide()).at(8, 704)))
