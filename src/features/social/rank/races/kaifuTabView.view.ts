import {
  awardCells, box, btn, holder, img, letters, list, medalButton, money, page, picture, plainObject, rankMedals, rankPlate,
  timePlate, txt, view,
} from '#view'

const item = box('', 669, 130,
  img('bg', 'card_white', 661, 124).at(4, 2),
  rankPlate('rankLabel').at(6, 24),
  holder('headPos', 96).at(100, 16),
  img('vacantImg', plainObject('laurel-crown', 'gold', 64)).at(116, 34).hide(),
  txt('nameLabel', '', 'name', 230, 'left').font({ size: 24 }).at(205, 28),
  txt('scoreLabel', '', 'name', 250, 'left').font({ size: 21, color: '#e0761a' }).at(205, 68),
  awardCells('awardList', 190).cells({ gap: [2, 0] }).at(464, 20))

const caption = (words: string) => picture(200, 56, () => letters(words, 100, 41, 36, 'cream'))

/** The button to the place where score is earned. */
const goButton = btn('topLayer', 320, 72,
  img('btn', 'btn_yellow', 320, 72),
  img('chongbangzhuli', caption('冲榜助力')).as('goBtnImg1').cx().top(4))

export default view('kaifuTabView',
  page('冲榜活动', { paper: false },
    money('moneyPos1').right(210).top(20),
    money('moneyPos2').right(20).top(20),
    img('banner', 'resources/ui/outPic/baoshichongbang.jpg', 720, 300).top(96),
    timePlate('timeLabel', 290).at(50, 240),
    medalButton('ruleBtn', '规则', ['scroll-unfurled', 'paper', 'sky']).at(48, 288),
    medalButton('previewBtn', '奖励', ['trophy-cup', 'gold', 'violet']).at(150, 288),
    medalButton('dayAwardBtn', '礼包', ['present', 'gold', 'ruby']).at(252, 288),
    img('', 'frame_plain', 720, 784).top(384),
    list('itemList', 669, 512).at(25, 416),
    holder('myRankItem', 669, 130).at(25, 934),
    goButton.cx().top(1068)),
  { rows: { item }, pictures: { ...rankMedals(), goBtnImg2: caption('前往挑战') } })
