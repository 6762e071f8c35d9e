import { BUTTON_OUTLINES } from '#config/panels/buttonOutlines.table'
import { clubHall } from '#content/paint/clubYard'
import {
  box, btn, clubBadge, dialog, holder, img, input, letters, list, medal, picture, pictureButton, poster,
  radiance, rich, symbol, tabRail, txt, view,
} from '#view'

const pen = medal('quill-ink', 'paper', 'sky', 60)
const caption = <const Name extends string>(name: Name, words: string) => txt(name, words, 'name').font({ size: 24 })
const notice = () => rich('content', '', 460, 'body', 34).font({ size: 24 }).size(460, 172).left(20)

const founding = poster(560, 250, ['#ffc08a', '#e2462f', '#8a1c28'], () =>
  letters('高举战旗', 156, 112, 64, 'gold') + letters('召集伙伴', 156, 196, 64, 'gold'))

const layer1 = box('layer1', 560, 680,
  img('founding', founding),
  img('hall', clubHall(), 252, 228).at(300, 14),
  caption('nameTitle', '公会名称').at(4, 268),
  img('', 'hollow', 560, 68).top(306),
  rich('name', '', 369, 'name', 56).font({ wrap: false, valign: 'middle' }).at(20, 312),
  pictureButton('xiugai', pen).right(8).top(310),
  caption('noticeTitle', '公会公告').at(4, 394),
  img('', 'hollow', 560, 190).top(432),
  notice().top(446),
  pictureButton('noticeBtn', pen).right(8).top(554),
  txt('vipLabel', '', 'small', 560).font({ size: 21 }).top(638))

const layer2 = box('layer2', 560, 680,
  img('', picture(560, 170, () => radiance(560, 170, 120, 84, ['#ffe6a0', '#e08a3a', '#7a3a20']), { round: 18 })).as('preview'),
  clubBadge('clubIcon1', 'clubIcon2', 144).at(48, 8),
  txt('label1', '旗帜预览', 'heading', 300, 'left').at(236, 40),
  txt('label2', '', 'hud', 300, 'left').font({ size: 22 }).at(236, 92),
  pictureButton('guanli', pen).right(8).top(8).hide(),
  list('list', 560, 498).top(182))

const option = <const Name extends string>(name: Name, title: string, meaning: string) =>
  box(name, 560, 88,
    img('', 'card_white', 560, 88),
    img('img', 'check_box', 44, 46).at(20, 20),
    img('select', 'icon_gou', 48, 44).at(22, 16).hide(),
    txt('title', title, 'name', 300, 'left').at(84, 10),
    txt('label', meaning, 'small', 450, 'left').at(84, 46))

const layer3 = box('layer3', 560, 680,
  caption('noticeTitle', '公会公告').at(4, 4),
  img('', 'hollow', 560, 200).top(42),
  notice().top(56),
  pictureButton('xiugai', pen).right(10).top(172),
  caption('ruleTitle', '加入方式').at(4, 260),
  option('opt1', '自由加入', '任何冒险者都可以直接加入').top(300),
  option('opt2', '需要审批', '战力达标方可申请，由会长或副会长审批').top(396),
  option('opt3', '禁止加入', '暂不接受任何申请').top(492),
  box('fight', 560, 64,
    caption('title', '战力要求').at(4, 15),
    img('', 'hollow', 420, 60).left(140),
    input('fightInput', '', 369, 54, 'name').font({ size: 24 }).at(160, 3),
  ).top(600))

const choices = <const Name extends string>(name: Name) => list(name, 559, 276).cells({ cols: 4 }).top(44).hide()

const listItem1 = box('', 559, 44,
  img('head', 'chip', 559, 42),
  txt('label', '', 'name', 300, 'left').font({ size: 23 }).at(20, 6),
  img('arrow2', 'plus', 44, 44).at(505, -1),
  img('arrow1', 'minus', 44, 44).at(505, -1),
  choices('opt1'),
  choices('opt2'))

const listItem2 = box('', 138, 124,
  img('', 'card_blue', 128, 118).at(5, 4),
  img('img', '30705601gonghuiqizhidi/1', 90, 96).at(24, 14),
  img('select', 'jindutiaoxuanzhong', 136, 124).at(1, 1).hide(),
  img('useImg', symbol.tag('使用中', 'green')).at(2, 6).hide())

export default view('clubCreatePanel',
  dialog('创建公会', 680, 970, {},
    img('', 'card_paper', 604, 728).at(38, 114),
    tabRail(604).at(38, 112),
    holder('btnList', 820, 72).at(-420, 63).through(),
    layer1.at(60, 142).hide(),
    layer2.at(60, 142).hide(),
    layer3.at(60, 142).hide(),
    btn('btn', 280, 72,
      img('btn', 'btn_yellow', 280, 72),
      txt('title', '创建', 'heading').font({ size: 27, out: BUTTON_OUTLINES.yellow }).at(40, 14),
      img('img1', 'icon_baoshi', 44, 44).at(112, 11),
      txt('label', '', 'heading', 100).font({ size: 27, out: BUTTON_OUTLINES.yellow }).at(150, 14),
    ).cx().top(856)),
  { rows: { listItem1, listItem2 } })
