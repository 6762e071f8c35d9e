/** What the client starts with. */
export const startSettings = {
  designWidth: 720,
  designHeight: 1280,
  background: 0x888888,
  /** The game's own font file, and the device's font for what it lacks. */
  font: 'resources/ui/font/font.TTF',
  /** Font file with the letters that `font` lacks, which holds only those of the log-in. */
  moreFont: 'resources/ui/font/more.TTF',
  /** The list of the stamps of all files. */
  stamps: 'resources/stamps.json',
  /** One file with the descriptions of all screens, sheets of pictures and effects. */
  descriptions: 'resources/descriptions.txt',
  fontFamily: 'SimSun',
  fontSize: 20,
  /** Milliseconds that the page's first picture (the element `splash`) stays at least. */
  splash: 1000,
  /** Physical pixels per CSS pixel, at most. */
  maxPixelRatio: 3,
}
