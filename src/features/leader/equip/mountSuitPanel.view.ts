import { box, cushion, dialog, holder, img, infoButton, placeHolder, rich, series, txt, view, WARDROBE_SHEET } from '#view'

const skillItem = box('', 106, 106,
  holder('jineng', 106),
  box('noOpenLayer', 106, 106,
    img('', 'hollow', 106, 106),
    img('', 'YXJNzhezhaoWJS', 54, 61).at(26, 22)).hide(),
  box('maxLayer', 106, 106,
    img('', 'burst', 106, 106),
    txt('label', 'MAX', 'heading', 100).font({ size: 26 }).at(3, 35)).hide())

const PLACES = [[128, 178], [402, 178], [50, 326], [478, 326], [128, 474], [402, 474]]

const column = <const Side extends 'cur' | 'next'>(side: Side, left: number) => box('', 284, 296,
  img('', side === 'cur' ? 'card_white' : 'card_paper', 284, 296),
  txt(`${side}SuitLabel`, '', 'name', 264).at(10, 142),
  series(0, 2, i => [
    txt(`${side}PropLabel${i}`, '', 'name', 110, 'left').font({ size: 22 }).at(44, 180 + i * 33),
    rich(`${side}PropValue${i}`, '', 100, 'name', 30).font({ size: 22 }).at(170, 180 + i * 33),
  ]),
).at(left, 646)

export default view('mountSuitPanel',
  dialog('套装详情', 660, 1044, { bg: 'di' },
    img('cushion', cushion(588, 566, '#7a5ad8', '#241a58')).at(36, 66),
    img('', 'rays', 380, 380).at(140, 164).set({ alpha: 0.6 }),
    img('', 'plate', 290, 52).at(185, 94),
    txt('nameLabel', '', 'heading', 170, 'left').font({ size: 28 }).at(210, 101),
    txt('suitLabel', '', 'heading', 90, 'left').font({ size: 28 }).at(376, 101),
    infoButton('tipBtn').at(552, 86),
    img('tai', `${WARDROBE_SHEET}/0`, 236, 100).at(212, 388),
    img('equipIcon', `${WARDROBE_SHEET}/hexin07`, 146, 146).at(256, 279),
    series(0, 5, i => placeHolder(`cell${i}`, PLACES[i])),
    column('cur', 36),
    column('next', 340),
    img('', 'arrow', 36, 48).at(312, 694).flip(),
    holder('skill0', 106).at(125, 664),
    holder('skill1', 106).at(429, 664),
    rich('descLabel', '', 590, 'body').font({ align: 'center', bold: true }).at(35, 960)),
  { rows: { skillItem } })
