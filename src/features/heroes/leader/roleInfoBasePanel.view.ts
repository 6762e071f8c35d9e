import { holder, img, money, page, view } from '#view'

export default view('roleInfoBasePanel',
  page('主角', { paper: false, seam: 0, scene: 'resources/ui/outPic/hallViolet.jpg' },
    money('moneyLayer1').right(210).top(20),
    money('moneyLayer2').right(20).top(20),
    img('', 'resources/ui/outPic/DTSKDtips01dacaodi.png', 720, 600).at(0, 56),
    img('', 'frame_plain', 704, 528).at(8, 660),
    holder('btnPos', 496, 74).at(-302, 618)))
