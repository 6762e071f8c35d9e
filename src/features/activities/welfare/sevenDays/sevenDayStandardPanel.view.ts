import { activityBanner, activityRow, box, fullHeight, img, list, listGround, photo, rich, timePlate, view } from '#view'

export default view('sevenDayStandardPanel',
  fullHeight(box('', 720, 1280,
    img('bg', listGround('sky'), 720, 944).at(0, 336),
    img('topBg', activityBanner('七日达标', 'sky', 'archery-target', () => photo(20155, 'full', 372, -10, 390, 348))),
    rich('descLabel', '', 400, 'num', 28).at(36, 182),
    timePlate('timeLabel').at(32, 256),
    list('listView', 703, 790).cells({ gap: [0, 10] }).at(8, 352))),
  { rows: { ListItem: activityRow('paper', 703, 157) } })
