import { clamp } from '#core/math/geometry'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { managerHub } from '#hubs'
import { PayType } from '../items/itemId.table'
import { ItemStateType } from '../items/itemStateType'
import { PropertyId as P } from '../properties/propertyId.table'

/** Text colour and outline colour. */
type Style = readonly [text: string, outline: string]

const _outLineQuality: readonly Style[] = [
  ['#f7f7ef', '#88450f'],
  ['#97f54b', '#164900'],
  ['#68a6ff', '#001376'],
  ['#f981fd', '#510076'],
  ['#ffa63e', '#641f00'],
  ['#f75e5e', '#690000'],
  ['#ffff54', '#754800'],
  ['#ff68a8', '#690028'],
  ['#ff68a8', '#690028'],
  ['#ff68a8', '#690028'],
]

const _outLineBlackQuality: readonly Style[] = [
  ['#f7f7ef', '#88450f'],
  ['#8cde33', '#164900'],
  ['#61d1ff', '#001376'],
  ['#d07dff', '#510076'],
  ['#ffa63e', '#641f00'],
  ['#ff5b5b', '#690000'],
  ['#feef47', '#754800'],
  ['#ff69c1', '#690028'],
  ['#ff69c1', '#690028'],
  ['#ff69c1', '#690028'],
]

const _blackQuality: readonly string[] = _outLineBlackQuality.slice(0, 9).map(([text]) => text)

const _lightQuality: readonly string[] = [
  '#f7f7ef',
  '#44790b',
  '#186e8a',
  '#aa33bc',
  '#d45500',
  '#ce240e',
  '#866200',
  '#e54163',
  '#e54163',
]

const pictures = {
  // Of the common sheet
  Gold: 'icon_baoshi',
  Copper: 'icon_jinbi',
  StageStone: 'icon_jinjiedan',
  ClubCoin: 'icon_jinjiedan',
  PvpCoin: 'icon_jinjiedan',
  TenTemplesCoin: 'icon_jinjiedan',
  Reddot: 'icon_tishi',
  ReddotNum: 'icon_shuzidian0002',
  // Sheets whose pictures are named by number
  MoneyIconSheet: '20357601putongdaojusuoxiaohuobi/20357601putongdaojusuoxiaohuobi',
  ClubIconQizhiSheet: '30705601gonghuiqizhidi/30705601gonghuiqizhidi',
  ClubIconHuizhangSheet: '30705601gonghuiqizhimian/30705601gonghuiqizhimian',
  // Of the money sheet
  FARM_ENEGY_ICON: 1201027,
  FARM_COIN_ICON: 1201025,
  FARM_SCORE_ICON: 1201026,
  FARM_AFK_ICON: 1210001,
} as const

const moneyIcons: Readonly<Record<number, string>> = {
  [PayType.Gold]: pictures.Gold,
  [PayType.Copper]: pictures.Copper,
  [PayType.Club]: pictures.ClubCoin,
  [PayType.PVP]: pictures.PvpCoin,
  [PayType.TenTemples]: pictures.TenTemplesCoin,
}

const commonMoney: Readonly<Record<number, string>> = {
  [PayType.Gold]: pictures.Gold,
  [PayType.Copper]: pictures.Copper,
  [PayType.StageStone]: pictures.StageStone,
}

const careerIcons = ['icon_all', 'icon_tanke', 'icon_zhanshi', 'icon_fashi', 'icon_fuzhu', 'icon_youxia', 'icon_cike']
const careerNames = [
  SharedText.warrior,
  SharedText.tank,
  SharedText.warrior,
  SharedText.mage,
  SharedText.support,
  SharedText.archer,
  SharedText.assassin,
]
const capacityNames = [SharedText.agility, SharedText.agility, SharedText.strength, SharedText.intellect]
const capacityIcons = ['icon_minjie', 'icon_minjie', 'icon_liliang', 'icon_zhihui']

const propertyIcons: Readonly<Record<number, string>> = {
  0: 'xingshu',
  [P.attack]: 'gongji',
  [P.attackRate]: 'gongji',
  [P.defence]: 'fangyu',
  [P.defenceRate]: 'fangyu',
  [P.hp]: 'shengming',
  [P.hpRate]: 'shengming',
  [P.hurtAdd]: 'gongjidiejia',
  [P.hurtAnti]: 'shanghaijianmian',
  [P.critical]: 'baojijilv',
}

/** Colours, picture names and markup that screens share. */
export const UIConst = {
  halign: { Left: 'left', Right: 'right', Center: 'center' },
  valign: { Top: 'top', Middle: 'middle', Bottom: 'bottom' },
  overflow: { Hidden: 'hidden', Visible: 'visible', Scroll: 'scroll', Shrink: 'shrink', Ellipsis: 'ellipsis' },

  color_white: '#ffffff',
  color_red: '#ff0000',
  color_green: '#00ff00',
  color_black: '#000000',
  color_Btn_Brown: '#7b4921',
  color_Btn_green: '#324135',
  color_input_prompt: '#b7a392',
  color_input_label: '#fff5cc',
  outLineB_W: ['#f7f7ef', '#88450f'] as Style,
  outLineW_B: ['#7c4a21', '#f8f0c8'] as Style,
  outLineW_G: ['#fff5cc', '#496857'] as Style,

  _outLineQuality,
  _outLineBlackQuality,
  _blackQuality,
  _lightQuality,
  ...pictures,

  // The black tables serve text on dark ground.
  getStyleByQuality: (quality = 0, black = false): Style | undefined =>
    (black ? _outLineBlackQuality : _outLineQuality)[quality || 0],
  getColorByQuality: (quality: number, black = false): string | undefined => (black ? _blackQuality : _lightQuality)[quality],
  getColorStyleStrByQuality(words: string, quality: number, black = false): string {
    const color = UIConst.getColorByQuality(quality, black)
    return color ? UIConst.getColorString(words, color) : words
  },
  getColorString: (words: string | number, color: string): string => `<font color=${color}>${words}</font>`,
  getImageStr: (src: string, width?: number, height?: number): string =>
    width ? `<img src='${src}' width='${width}' height='${height}'></img>` : `<img src='${src}'></img>`,
  getColorStringByQuality: (quality: number): string => text(SharedText.plainQuality + quality - 1),

  getMoneyIcon: (payType: number): string => moneyIcons[payType] ?? pictures.Gold,
  getIconPathByPaytype(payType: number): string | undefined {
    const name = commonMoney[payType]
    return name && managerHub.pathManager.getCommonPic(name)
  },
  getMoneyIconPathByPaytype: (payType: number): string => String(ItemStateType.getItemIdByMoneyType(payType) ?? payType),

  getQualityBgName: (quality: number): string => `cells_beibaodibg0${Math.min(quality, 7) + 1}`,
  /** The filled star changes with every five stars, the hollow one with every twenty. */
  getHeroGridStarName(stars: number, hollow = false): string {
    if (!stars) return 'xingxingkong1'
    if (hollow) return `xingxingkong${clamp(Math.ceil(stars / 20), 1, 5)}`
    return `xingxing${String(clamp(Math.ceil(stars / 5), 1, 20)).padStart(2, '0')}`
  },
  getHeroCareerIconByCareer: (career: number): string => careerIcons[career] ?? careerIcons[0],
  getHeroCareerNameByCareer: (career: number): string => text(careerNames[career] ?? careerNames[0]),
  getHeroCapacityNameByCapacity: (capacity: number): string => text(capacityNames[capacity] ?? capacityNames[0]),
  getHeroCapacityIconByCapacity: (capacity: number): string =>
    `resources/ui/heroHandBookPanel/heroHandBookPanel/${capacityIcons[capacity] ?? capacityIcons[0]}.png`,
  getProIcon: (propertyType: number): string | undefined => propertyIcons[propertyType],
  /** The name of a digit. */
  getStringformNumber(digit: number): string | undefined {
    if (digit === 0) return text(SharedText.zero)
    return Number.isInteger(digit) && digit >= 1 && digit <= 9 ? text(SharedText.one + digit - 1) : undefined
  },
  getRingPropIcon(quality: number): { alts: string; smallIcon: string; bigIcon: string } {
    const grade = Math.min(quality, 6)
    return { alts: 'ringPropIcon/ringPropIcon', smallIcon: `q${grade}`, bigIcon: `qx${grade}` }
  },
}
