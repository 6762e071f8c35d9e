import { box, btn, dialog, holder, img, list, rowCover, symbol, txt, view } from '#view'

const listItem = box('', 575, 157,
  btn('clickBg', 575, 157,
    img('btn', 'card_white', 575, 155)),
  img('funcIcon', 'toumingtuceng', 100, 100).at(20, 14),
  txt('funcNameLabel', '', 'name', 124).font({ size: 22 }).at(8, 114),
  txt('descLabel', '', 'body', 202, 'left').font({ size: 20, wrap: true, lead: 28, valign: 'top' }).size(202, 116).at(131, 36),
  holder('gridPos', 102).at(371, 22),
  img('jijiangkaiqi', symbol.tag('即将开放', 'wood')).zoom(0.85).at(481, 109),
  img('dianjiqianwang', symbol.tag('点击前往', 'green')).zoom(0.85).at(481, 109).hide(),
  // The light around a prize to claim hangs on this text: it lies 57 to the left and 38 below.
  txt('openLabel', '', 'small', 88, 'left').font({ size: 18, bold: true, wrap: true, lead: 24, valign: 'top' }).size(88, 72).at(479, 35),
  rowCover(575, 153, 'blackBg'),
  img('gou', 'icon_gou', 78, 70).at(380, 36).hide())

export default view('functionPreviewPanel',
  dialog('功能预告', 655, 900, { bg: 'youjianbeibu', close: 'DTSKDtips01dagban' },
    list('itemList', 575, 792).cells({ gap: [0, 10] }).at(40, 66)),
  { rows: { listItem } })
