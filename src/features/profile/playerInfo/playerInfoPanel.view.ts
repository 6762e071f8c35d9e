import {
  banner, box, btn, captionedMedal, dialog, holder, img, medal, pictureButton, plainObject, section, txt, view,
} from '#view'

const optionItem = btn('', 113, 114,
  img('icon', 'toumingtuceng', 113, 114))

const infoRow = <const Name extends string>(name: Name, caption: string, w: number) =>
  box(name, w, 44,
    img('', 'chip', w, 42),
    txt('nameLabel', caption, 'body', 66, 'left').font({ size: 20, color: '#8a5a30', bold: true }).at(16, 8),
    txt('valueLabel', '', 'name', w - 94, 'left').font({ size: 22 }).at(84, 6))

const option = (caption: string, glyph: string, disc: Parameters<typeof medal>[2]) =>
  captionedMedal(caption, glyph, 'bone', disc, 114)

export default view('playerInfoPanel',
  box('', 720, 1280,
    box('card', 720, 984,
      dialog('玩家信息', 664, 790, {},
        img('', banner(584, 190, 'spring', 8)).as('banner').at(40, 64),
        img('', 'photo_frame', 592, 198).at(36, 60),
        holder('headPos', 146).at(60, 86),
        img('titleImg', 'toumingtuceng', 180, 54).at(218, 100),
        holder('chenghaoPos', 0).at(506, 126),
        img('chenghaoImg', 'toumingtuceng', 360, 108),
        img('', 'plate', 330, 50).at(226, 172),
        img('', 'icon_nbicon_zhanli', 48, 48).at(220, 171),
        txt('fightLabel', '', 'gold', 276, 'left').font({ size: 28 }).at(274, 178),
        pictureButton('kefuBtn', medal('headphones', 'bone', 'sky', 56)).at(560, 170),
        infoRow('row1', '名字', 324).at(40, 272),
        box('renameBtn', 324, 44,
          img('editIcon', plainObject('quill-ink', 'sky', 44)).right(6),
        ).at(40, 270),
        infoRow('row2', '性别', 252).at(372, 272),
        infoRow('row3', '公会', 324).at(40, 322),
        infoRow('region', '地区', 252).at(372, 322),
        infoRow('row4', 'ID', 324).at(40, 372),
        infoRow('server', '区服', 252).at(372, 372),
        section('heroTitle', '上阵英雄', 200).cx().top(432),
        holder('heroList', 577, 237).at(43, 478).through(),
        txt('noHeroLabel', '还没有英雄上阵', 'small', 400).font({ size: 24 }).cx().top(516).hide(),
        box('optionLayer', 584, 138,
          img('', 'hollow', 584, 138),
        ).at(40, 608)),
    ).top(212).through(),
  ).through(),
  {
    rows: { optionItem },
    pictures: {
      shezhiicon: option('设置', 'cog', 'sky'),
      xuanfuicon: option('换区', 'world', 'teal'),
      duihuanmaicon: option('兑换码', 'present', 'ruby'),
      gonggaoicon: option('公告', 'ringing-bell', 'violet'),
      tianjiahaoyou: option('加好友', 'shaking-hands', 'leaf'),
      shanchuhaoyou: option('删好友', 'broken-heart', 'night'),
      yishenqing: option('已申请', 'hourglass', 'wood'),
      qiecuo: option('切磋', 'crossed-swords', 'ruby'),
    },
  })
