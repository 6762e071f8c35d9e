import { cellSkin, dialog, img, photo, picture, rich, txt, view } from '#view'

const side = (left: number, quality: number, title: string, line: string) => [
  img('', cellSkin(quality), 146, 146).at(left + 37, 222),
  txt('', title, 'name', 220).font({ size: 24 }).at(left, 372),
  txt('', line, 'body', 220).font({ size: 20, wrap: true, lead: 27, valign: 'top' }).size(220, 56).at(left, 408)]

export default view('heroLinkRulePanel',
  dialog('契约说明', 640, 540, {},
    rich('descLabel', '', 548).size(548, 100).at(46, 72),
    img('board', 'resources/ui/outPic/linkCellBoard.png', 560, 310).at(40, 186),
    side(72, 5, '契约英雄', '无需培养\n等级与星级跟随伙伴'),
    side(348, 5, '契约伙伴', '照常培养\n自身属性不受影响'),
    img('linkHero', picture(114, 112, () => photo(20146, 'icon', 0, 0, 114, 112))).at(125, 237),
    img('partner', picture(114, 112, () => photo(20131, 'icon', 0, 0, 114, 112))).at(401, 237),
    img('', 'mark_bond', 72, 72).at(284, 258)))
