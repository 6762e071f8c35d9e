import {
  box, btn, button, claimedStamp, dot, foot, img, items, list, medal, object, page, paleHills, rich, rowsOf, type Shown, strip, txt, view, vignette,
} from '#view'

/** An empty letter box, shown while there are no mails. */
const postBox = vignette(600, 414, 'spring', 21, () =>
  object('mailbox', 'ruby', 350, 166, 176, { inner: '#fff4dc' }) + object('envelope', 'paper', 300, 330, 62, { inner: '#c98a3c', rotate: -12 }))

const emailItem = box('', 644, 164,
  btn('bg', 644, 164, img('', 'card_white', 644, 164)).allow('covered', 'attachments lie on the card, and have tips'),
  img('closeIcon', medal('envelope', 'paper', 'sky', 96, '#c98a3c')).at(18, 30),
  img('openIcon', medal('scroll-unfurled', 'paper', 'wood', 96)).at(18, 30).hide(),
  txt('titleLabel', '', 'name', 330, 'left').at(132, 14),
  txt('sendLabel', '', 'small', 150, 'right').right(24).top(16),
  rich('descLabel', '', 380, 'small', 27).at(132, 57).hide().allow('cut', 'a preview ends in dots'),
  strip('itemList', 498, 68).cells({ zoom: 0.45, gap: [6, 0] }).at(128, 54).through(),
  txt('timeLabel', '', 'good', 150, 'right').font({ size: 19 }).right(24).bottom(15),
  claimedStamp('haveGotPart').right(10).top(66).hide(),
  dot(-6, -8))

const waiting = (titleLabel: string, sendLabel: string, timeLabel: string, gifts: Shown[]) =>
  ({ titleLabel, sendLabel, timeLabel, itemList: { fill: items(gifts, { zoom: 0.45, gap: [6, 0] }) } })
const read = (titleLabel: string, sendLabel: string, timeLabel: string, text: string, taken = false) => ({
  titleLabel,
  sendLabel,
  timeLabel,
  dot: { visible: false },
  closeIcon: { visible: false },
  openIcon: { visible: true },
  descLabel: { t: text, visible: true },
  haveGotPart: { visible: taken },
})

export default view('emailPanel',
  page('邮件', {},
    img('', paleHills(656, 210, '#e6cb98')).as('hills').at(32, 948).follow('bottom'),
    list('emailList', 644, 1000,
      rowsOf('emailPanel', 'emailItem', [
        waiting('维护补偿已送达', '2小时前', '剩余6天', [
          { icon: 'coinGold', quality: 4, count: '300' },
          { icon: 'potionRed', quality: 3, count: '10' },
          { icon: 'bookViolet', quality: 3, count: '5' }]),
        waiting('决斗场每周结算', '1天前', '剩余5天',
          [{ icon: 'coinArena', quality: 4, count: '800' }, { icon: 'chestViolet', quality: 5, count: '1' }]),
        waiting('公会首领击败奖励', '1天前', '剩余5天',
          [{ icon: 'coinClub', quality: 3, count: '600' }, { icon: 'ore', quality: 2, count: '60' }]),
        read('欢迎来到迷雾森林', '3天前', '剩余4天', '勇敢的冒险者，森林深处的宝藏正等着你和伙伴们去发现。'),
        read('连续登录七日礼', '3天前', '剩余3天', '感谢你一周以来的陪伴，愿好运常在。', true),
        read('版本更新说明', '5天前', '剩余2天', '新英雄登场，背包整理更快，修复了若干问题。'),
        read('小鱼干送来的体力', '6天前', '剩余1天', '一起去打副本吧！', true)])).at(38, 148).pin({ top: 148, bottom: 132 }),
    box('noEmailBg', 600, 480,
      img('', postBox).as('postBox').top(0),
      img('mao', 'resources/ui/outPic/cat.png', 260, 220).at(110, 150),
      txt('label', '还没有邮件', 'name', 320).cx().top(426),
    ).at(60, 408).follow('middle').hide(),
    txt('downLabel', '', 'hud', 300).at(210, 1130).follow('bottom').hide(),
    foot(
      button('onekeyDelBtn', 'blue', '一键删除', 200).right(270),
      button('onekeyGetBtn', 'green', '一键领取', 230).right(24))),
  { rows: { emailItem } })
