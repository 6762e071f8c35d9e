import {
  box, btn, button, captionedMedal, closeButton, img, type Material, photo, picture, pictureButton, stagePoster, strip, timePlate,
  txt, view, word,
} from '#view'

const side = (of: Material) => ({ ...stagePoster(680, 1060, 640, of), round: 18 })

const tab = <const Name extends string>(name: Name, caption: string, face: () => string) =>
  btn(name, 128, 156,
    img('unselected', 'plate_plain', 128, 156),
    img('selected', 'card_gold', 128, 156).hide(),
    img('face', picture(108, 106, face)).as(`${name}Face`).at(10, 10),
    txt('label', caption, 'heading', 120).font({ size: 24 }).at(4, 116))

export default view('shuangziActivityPanel',
  box('', 680, 1060,
    img('bg', side('ruby')),
    img('fashionBg', side('sky')).hide(),
    img('', 'photo_frame', 692, 1070).at(-6, -5),
    box('rolePos', 680, 700).through(),
    img('', word('双子好礼', 92)).as('title').cx().top(16),
    timePlate('timeLabel', 320).cx().top(156),
    tab('heroBtn', '英雄', () => photo(20162, 'icon', 0, 0, 108, 106)).at(20, 250),
    tab('fashionBtn', '皮肤', () => photo(39161, 'icon', 0, 0, 108, 106)).at(20, 422),
    pictureButton('lookBtn', captionedMedal('预览', 'magnifying-glass', 'gold', 'night', 104)).at(556, 500),
    img('', 'frame_plain', 640, 212).at(20, 720),
    txt('descLabel', '', 'name', 580).font({ size: 24 }).cx().top(756),
    strip('itemList', 560, 104).cells({ gap: [16, 0], zoom: 0.7 }).cx().top(798),
    button('yellowBtn', 'yellow', '', 310, 'large').at(22, 946),
    button('blueBtn', 'blue', '', 310, 'large').at(348, 946).allow('hue', 'the blue button of the pair'),
    closeButton().right(-12).top(-18),
  ).through())
