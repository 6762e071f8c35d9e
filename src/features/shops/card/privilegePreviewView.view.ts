import { dialog, img, letters, list, object, picture, radiance, view } from '#view'

const emblem = picture(240, 374,
  () =>
    radiance(240, 374, 120, 160, ['#ffe9a0', '#7a4fd0', '#1d1458']) + object('queen-crown', 'gold', 35, 70, 170) +
      letters('升级即享', 120, 318, 42, 'gold'), { round: 16 })

export default view('privilegePreviewView',
  dialog('', 560, 494, { close: 'DTSKDtips01dagban' },
    img('emblem', emblem).at(44, 76),
    img('', 'photo_frame', 250, 382).at(39, 72),
    img('', 'card_white', 220, 380).at(300, 74),
    list('privilegeList', 190, 350).cells({ gap: [0, 5] }).at(315, 89)))
