import { Chances } from '#content/tables/rules'
import { box, btn, button, copperHeap, dialog, HUES, img, picture, priceTag, radiance, skipBox, txt, view } from '#view'

const [[double]] = Chances.copper

const vault = picture(560, 400,
  () =>
    radiance(560, 400, 280, 210, HUES.yellow) + copperHeap(70, 330, 5, 62) + copperHeap(492, 330, 5, 62) +
      copperHeap(130, 396, 3, 66) + copperHeap(430, 396, 3, 66) + copperHeap(20, 410, 3, 60) + copperHeap(545, 410, 3, 60),
  { round: 18 })

const exchange = <const Name extends string>(name: Name, skin: 'btn_green_l' | 'btn_yellow_l', label: string) =>
  btn(name, 260, 136,
    img('btn', skin, 260, 92).top(44),
    txt('label', label, 'heading', 248).font({ size: 32, out: '#5a3010' }).at(6, 64),
    img('', 'chip', 200, 42).at(30, 0),
    priceTag(190).at(35, -1))

export default view('getGoldPanel',
  dialog('铜币兑换', 640, 900, { close: 'DTSKDtips01dagban' },
    img('vault', vault).at(40, 70),
    img('', 'photo_frame', 572, 410).at(34, 65),
    box('aniPos', 0, 0).at(320 - 360, 440 - 1100),
    img('', 'plate', 400, 56).cx().top(84),
    txt('', '每次可得', 'hud').font({ size: 24 }).at(156, 96),
    img('', 'icon_jinbi', 46, 46).at(268, 88),
    txt('copperLabel', '', 'gold', 190, 'left').font({ size: 32 }).at(320, 90),
    txt('', `兑换时有${double}%的概率获得双倍铜币，通关越多收益越高`, 'body', 560).cx().top(490),
    img('', 'hollow', 560, 68).at(40, 536),
    txt('', '今日剩余次数', 'name').font({ size: 24 }).at(62, 554),
    txt('limitLabel', '', 'good', 110, 'left').font({ size: 26 }).at(218, 552),
    skipBox('body').at(426, 547),
    exchange('oneBtn', 'btn_green_l', '兑换1次').at(48, 626),
    exchange('tenBtn', 'btn_yellow_l', '兑换10次').at(332, 626),
    button('adBtn', 'blue', '', 360).cx().top(780),
    txt('vipLabel', '提升贵族等级可增加每日兑换次数', 'small', 560).font({ size: 21 }).cx().top(800)))
