import { startSettings } from '../../startSettings'

/** Loaded font files: address to family. */
const families = new Map<string, string>()

/** The typeface of a font file's address; what is not loaded, or has no such letter, comes from the device. */
export function familyOf(address: string): string {
  const own = families.get(address) ?? families.values().next().value
  const device = `${startSettings.fontFamily}, "Noto Sans SC", "Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", sans-serif`
  return own ? `${own}, ${device}` : device
}

export function addFont(address: string, family: string): void {
  families.set(address, family)
}

export function removeFont(address: string): void {
  families.delete(address)
}
