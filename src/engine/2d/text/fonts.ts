import { fontFamily } from '../../resourceLoader'
import { startSettings } from '../../startSettings'

const MORE = fontFamily(startSettings.moreFont)

/** The typefaces of a font file's address; letters that it lacks, players' names among them, come from the device. */
export function familyOf(address: string): string {
  const own = fontFamily(address || startSettings.font)
  return `"${own}", "${MORE}", "Noto Sans SC", "Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", ${startSettings.fontFamily}, sans-serif`
}
