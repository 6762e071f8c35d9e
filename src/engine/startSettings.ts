/** What the client starts with. */
export const startSettings = {
  designWidth: 720,
  designHeight: 1280,
  background: 0x888888,
  fontFamily: 'SimSun',
  fontSize: 20,
  /** Milliseconds that the page's first picture (the element `splash`) stays at least. */
  splash: 1000,
  /** Physical pixels per CSS pixel, at most. */
  maxPixelRatio: 3,
}
