import {
  box, btn, button, claimedStamp, dot, foot, img, list, medal, object, page, paleHills, rich, strip, txt, view, vignette,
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

export default view('emailPanel',
  page('邮件', {},
    img('', paleHills(656, 210, '#e6cb98')).as('hills').at(32, 948).follow('bottom'),
    list('emailList', 644, 1000).cells({ gap: [10, 10] }).at(38, 148).pin({ top: 148, bottom: 132 }),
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
