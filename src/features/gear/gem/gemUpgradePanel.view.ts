import { inWords } from '#content/tables/numerals'
import { button, cushion, dialog, gemCell, holder, img, list, propertyChangeRow, txt, view } from '#view'
import { gemLine } from './gemTemplateList'

const RULE = `${inWords(gemLine.count)}颗相同宝石合成一颗，不足时自动使用低级宝石`

/** Also used to merge soul stones. */
export default view('gemUpgradePanel',
  dialog('宝石升级', 620, 690, { title: 'title' },
    img('cushion', cushion(540, 240, '#7a44c8', '#2c1668')).at(40, 66),
    img('', 'glow', 230, 230).at(330, 70),
    holder('cell1', 146).at(100, 96),
    img('', 'arrow', 46, 62).at(287, 138).flip(),
    holder('cell2', 146).at(372, 96),
    txt('name1', '', 'hud', 200).font({ size: 23 }).at(73, 252),
    txt('name2', '', 'gold', 200).font({ size: 23 }).at(345, 252),
    list('list', 520, 166).cells({ gap: [0, 4] }).at(50, 324),
    txt('descLabel', RULE, 'small', 540).font({ size: 21 }).at(40, 504),
    button('previewBtn', 'blue', '满级预览', 190).at(56, 564),
    button('btn', 'green', '升级', 280, 'large').at(284, 552)),
  { rows: { gemItem: gemCell(), propertyItem: propertyChangeRow() } })
