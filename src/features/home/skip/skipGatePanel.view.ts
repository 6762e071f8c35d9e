import { inlay } from '#content/paint/inlay'
import { passingHills } from '#content/paint/journeys'
import { box, button, dialog, img, letters, object, photo, picture, rich, row, txt, view } from '#view'

const road = picture(540, 190, () =>
  inlay(passingHills(), -150, -204) + photo(20101, 'full', -10, 6, 204, 182) + object('scroll-unfurled', 'paper', 410, 40, 110) +
    letters('一日千里', 290, 112, 50, 'gold'), { round: 16 })

export default view('skipGatePanel',
  dialog('快速跃关', 620, 690, { bg: 'panelBg' },
    img('banner', road).cx().top(64),
    txt('desLabel', '', 'body', 540).cx().top(266),
    img('', 'hollow', 540, 152).cx().top(306),
    box('cell', 540, 117).cx().top(324),
    rich('showLabel', '', 540, 'name', 36).font({ size: 24, align: 'center' }).size(540, 76).cx().top(478),
    row('', 32,
      button('cancelBtn', 'blue', '取消', 210),
      button('sureBtn', 'green', '确定', 210),
    ).cx().top(572)))
