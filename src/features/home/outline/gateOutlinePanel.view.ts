import { box, button, img, resultBand, rich, series, titleRibbon, txt, view, word } from '#view'

const gateLabel = <const Name extends string>(name: Name, w: number, align: 'left' | 'center' | 'right') =>
  rich(name, '', w, 'name', 38).font({ size: 28, color: '#7c4a21', out: '#f8f0c8', ow: 2, align })

export default view('gateOutlinePanel',
  box('', 720, 1280,
    img('', resultBand('won'), 720, 806).top(210),
    img('', titleRibbon('离线战报')).as('title').cx().top(150),
    rich('timeLabel', '', 600, 'hud', 34).font({ size: 26, align: 'center' }).cx().top(250),
    img('', 'card_gold', 640, 104).cx().top(294),
    gateLabel('gateLabel1', 240, 'right').at(76, 304),
    img('', 'arrow', 30, 40).cx().top(303).flip(),
    gateLabel('gateLabel3', 240, 'left').at(404, 304),
    gateLabel('gateLabel2', 600, 'center').font({ size: 24 }).cx().top(346),
    box('zhezhaocengContent', 720, 297).top(408),
    series(0, 4, i => img(`line${i}`, word('沿途的收获'[i], 34), 51, 51).at(242 + i * 46, 722)),
    box('cellPos', 116, 102).at(302, 806),
    button('sureBtn', 'green', '确定', 280).cx().top(920),
    txt('leftTimeLabel', '', 'hud', 400).font({ size: 22 }).cx().top(1030),
  // Keeps the button above the prices of the offers that open next, since a player who taps twice must not hit one.
  ).pin({ centerX: 0, centerY: -90 }))
