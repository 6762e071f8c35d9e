/*
 * Lays out the new best screen; hurtLabel holds no text and lends its colour to the digits, which
 * roll inside the clipped reels holder at the same height.
 */
import { box, closeHint, holder, img, txt, view, word } from '#view'

export default view('bossNewlogPanel',
  box('', 720, 1280,
    img('rays', 'rays', 760, 760).at(-20, 120),
    holder('figure', 400, 440).at(160, 240),
    img('xiaoxingxing0001', word('新纪录', 104)).cx().top(660),
    txt('label', '你刷新了自己本期的最高伤害', 'heading', 640).cx().top(822),
    img('bg', 'plate', 400, 72).cx().top(880),
    txt('hurtLabel', '', 'gold', 380).font({ size: 34 }).cx().top(893),
    holder('reels', 380, 45).cx().top(893).allow('cut', 'digits roll through the window').allow('overlap', 'digits roll'),
    closeHint(1040),
  ).through())
