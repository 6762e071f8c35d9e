import { fontFamily } from '../../resourceLoader'
import { startSettings } from '../../startSettings'

const MORE = fontFamily(startSettings.moreFont)

/** Returns the CSS font families for a font file. Characters that the file lacks, as in players' names, come from the device. */
export function familyOf(address: string): string {
  const family = fontFamily(address || startSettings.font)
  return `"${family}", "${MORE}", "Noto Sans SC", "Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", ${startSettings.fontFamily}, sans-serif`
}
