/*
 * Lays out the gift code dialog, with a chest and a description above the input field and the
 * button. The names given here are the keys under which the panel finds its nodes.
 */
import { button, chest, dialog, img, input, picture, rich, view } from '#view'

export default view('redemptionCodePanel',
  dialog('兑换码', 640, 450, {},
    img('', 'glow', 190, 190).at(40, 42),
    img('', picture(140, 140, () => chest(0, 0, 140, { open: true }))).as('chest').at(64, 66),
    rich('descLabel', '输入兑换码，领取专属礼包。<br><font color=#a0703f>每个兑换码只能使用一次。</font>', 370, 'name', 40).font({ size: 24 })
      .at(230, 100),
    img('', 'hollow', 560, 76).at(40, 226),
    input('codeInput', '请输入兑换码', 512, 56, 'name').at(64, 236),
    button('okBtn', 'green', '兑换', 264).cx().bottom(46)))
