import { inlay } from '#content/paint/inlay'
import { lair } from '#content/paint/lairs'
import {
  box, button, chest, coin, dialog, ellipse, img, list, object, photo, picture, repeat, rich, section, txt, view,
} from '#view'

/** The cat beside the rewards of the team. */
const camp = picture(560, 240, () =>
  inlay(lair('forest'), 0, -462, 0.78) + object('camping-tent', 'ruby', 8, 70, 130) + ellipse(300, 206, 190, 16, '#1a0606', { opacity: 0.25 }) +
  repeat(9, i => coin(250 + ((i * 67) % 250), 168 + ((i * 23) % 34), 38, 'copper', 'crossed-swords')) + chest(300, 50, 170, { open: true }) +
    photo(5101, 'full', 62, 6, 256, 228), { round: 16 })

export default view('onHookPanel',
  dialog('挂机收益', 640, 900, { close: 'closeBtn' },
    img('banner', camp).cx().top(64),
    button('haoyouzhuli', 'blue', '好友助力', 130, 'small').at(460, 74).hide(),
    box('timeLayer', 560, 68,
      img('', 'card_gold', 560, 68),
      txt('', '距离收益上限', 'name').font({ size: 23 }).at(22, 17),
      txt('label', '', 'good', 150, 'left').font({ size: 26 }).at(176, 15),
      button('btn', 'blue', '提升上限', 150, 'small').right(12).top(6),
    ).cx().top(314),
    section('awardTitle', '已累积的奖励', 170).cx().top(392),
    img('', 'hollow', 560, 272).cx().top(430),
    txt('emptyLabel', '队伍正在努力战斗，稍后再来看看吧', 'body', 500).cx().top(550).hide(),
    list('list', 501, 246).cells({ cols: 4, gap: [15, 15], zoom: 114 / 146 }).cx().top(444),
    txt('label2', '', 'body', 274).at(39, 714),
    rich('label1', '', 274, 'name', 30).font({ size: 22, align: 'center' }).at(327, 714),
    button('btn1', 'yellow', '', 264, 'large').at(44, 750),
    button('btn2', 'green', '领取奖励', 264, 'large').at(332, 750),
    rich('label4', '', 274, 'small', 24).font({ size: 18, align: 'center' }).at(39, 842),
    img('goubg', 'check_box', 30, 30).at(370, 840).hide(),
    img('gouImg', 'icon_gou', 30, 28).at(371, 840).hide(),
    txt('label3', '', 'small', 120, 'left').at(422, 842).hide()))
