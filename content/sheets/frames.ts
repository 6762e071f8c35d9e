/*
 * Paints the grounds, rims and plates that other pictures stand on or in. Most builders turn a
 * quality into three shades, light, mid and dark, and hand `picture` a painter that joins strings
 * of SVG shapes. SVG paints in document order, so the order of the terms joined by + is the order
 * of depth: usually blurred shadow, ink, gradient rim, dark edge, lit ground. Shapes that must
 * line up share their numbers, not a constant, so a change to one often needs the same change in
 * its neighbours. Nothing is kept between calls.
 */
import { CELL_FIELD, object } from '../paint/objects'
import { blur, circle, ellipse, group, linear, type Picture, path, picture, radial, rect, repeat, stroke } from '../paint/svg'
import { STARS, star } from '../paint/symbols'
import { darker, GOLD, HUES, INK, lighter, MATERIALS, type Material, mix, PAPER, QUALITIES, type Shades } from '../paint/theme'

// Frames and grounds of single features, by quality.

/** Colours of a quality; those past the last share its. */
export const shadesOf = (quality: number): Shades => QUALITIES[Math.min(quality, QUALITIES.length - 1)]

/** A card that fades from a quality's colour into paper. */
export const qualityCard = (quality: number) => {
  // The lookup caps the upper end alone: 0 takes the first entry of the table, and a negative
  // number finds nothing to take apart.
  const [light, mid, dark] = shadesOf(quality)
  // The round corners end at 2 + 16 = 18 from the left, inside the slice of 24, so a larger radius
  // or offset has to stay below that margin.
  return picture(
    72,
    72,
    () =>
      rect(2, 4, 68, 66, 16, '#7a4a20', { opacity: 0.3, filter: blur(1.2) }) +
      rect(2, 1, 68, 66, 16, dark) +
      rect(4, 3, 64, 60.5, 14, linear(`${lighter(light, 0.45)} ${mix(light, PAPER[0], 0.35)}@0.4 ${mix(mid, PAPER[0], 0.45)}`)) +
      rect(5, 4, 62, 58.5, 13, 'none', { stroke: linear('#fff #fff/.25'), 'stroke-width': 2 }),
    { slice: [24, 24, 24, 24] },
  )
}

/** A round socket for gems and soul stones, 146 x 146. */
export const socket = (quality: number) => {
  // Quality 0 is falsy and gets browns of its own here; passed to the lookup it would look like
  // the first quality.
  const [light, mid, dark] = quality ? shadesOf(quality) : ['#c9b293', '#8d7355', '#4f3a26']
  // Radii 67, 63, 52 and 50 leave 4 of ink, 11 of rim and 2 of dark edge. The floor sits one lower
  // than the rest, so the dark edge is 3 thick at the top and 1 at the bottom, which makes the
  // socket look sunken.
  return picture(
    146,
    146,
    () =>
      circle(73, 76, 66, '#1a0606', { opacity: 0.4, filter: blur(3) }) +
      circle(73, 72, 67, INK) +
      circle(73, 72, 63, linear(`${lighter(light, 0.4)} ${mid}@0.45 ${dark}`, 65)) +
      circle(73, 72, 61.5, 'none', { stroke: linear('#fff/.9 #fff/.1@0.6 #fff/.3'), 'stroke-width': 2.4 }) +
      circle(73, 72, 52, darker(dark, 0.5)) +
      circle(
        73,
        73,
        50,
        quality
          ? radial(`${mix(light, mid, 0.4)} ${mid}@0.5 ${dark}`, 0.5, 0.38, 0.75)
          : radial('#8a6f50 #5d452c@0.6 #3a2817', 0.5, 0.6, 0.7),
      ) +
      ellipse(73, 46, 34, 14, linear('#fff/.35 #fff/0')),
  )
}

/** The coloured ring of one of the four gem places. */
export const gemPlace = (of: Material) => {
  // These shades come from a material, not a quality, so the ring keeps its colour whatever the
  // socket's quality is.
  const [light, mid, dark] = MATERIALS[of]
  // The claw is drawn upright above the origin, then turned, then moved to the centre, as SVG
  // applies the rightmost transform first. Turns of 45, 135, 225 and 315 degrees put the four on
  // the diagonals.
  const claw = (i: number) =>
    group(
      `translate(73 72) rotate(${i * 90 + 45})`,
      path('M-11 -72 Q0 -80 11 -72 L6 -56 H-6Z', linear(`${light} ${mid}`), stroke(INK, 3)),
    )
  // Radius 56.5 with a stroke of 4 covers 54.5 to 58.5. In the socket that is on the rim, between
  // 52 and 63, so the floor stays free for a stone.
  return picture(
    146,
    146,
    () => circle(73, 72, 56.5, 'none', { stroke: linear(`${light} ${dark}`), 'stroke-width': 4 }) + repeat(4, claw),
  )
}

/** A ring's property: a cut stone in the colour of its quality. */
export const propertyStone = (quality: number, size: number) => {
  const [light, mid, dark] = shadesOf(quality)
  // Drawn in a field of 100 and scaled afterwards: a size of 40 gives a scale of 0.4. The facets
  // below reuse the corners of this outline and meet at 34 40 and 50 62, so they have to move with
  // it.
  const d = 'M50 6 L88 34 L74 84 H26 L12 34Z'
  // The ink's stroke of 10 lies half inside the outline; the coloured fill painted next covers
  // that half and leaves 5 showing.
  return picture(size, size, () =>
    group(
      `scale(${size / 100})`,
      path(d, INK, stroke(INK, 10)) +
        path(d, linear(`${light} ${mid}@0.5 ${dark}`)) +
        path('M50 6 L66 40 L50 62 L34 40Z', '#fff', { opacity: 0.4 }) +
        path('M12 34 L34 40 L50 6Z', '#fff', { opacity: 0.25 }) +
        path('M26 84 L50 62 L74 84Z', dark, { opacity: 0.5 }),
    ),
  )
}

/** Behind the poster of a hero in the book, 146 x 292. */
export const posterGround = (quality: number) => {
  const [light, mid, dark] = shadesOf(quality)
  // One wedge serves for all eight rays. Scaled by .45 it is 85.5 long, and the added 9 degrees
  // keep the rays from standing exactly upright or level.
  const ray = path('M0 0L-14 -190L14 -190Z', '#fff', { opacity: 0.11 })
  // Each layer is set in from the one before, down to a ground that starts at x 13 and is 120
  // wide. The shade in `posterFrame` has the same x and width, so change both together.
  return picture(
    146,
    292,
    () =>
      rect(2, 5, 142, 285, 18, '#2a1208', { opacity: 0.4, filter: blur(2) }) +
      rect(2, 1, 142, 285, 18, INK) +
      rect(5, 4, 136, 279, 15, linear(`${lighter(light, 0.4)} ${mid}@0.45 ${dark}`)) +
      rect(11, 10, 124, 267, 10, darker(dark, 0.45)) +
      rect(13, 12, 120, 263, 9, radial(`${mix(light, mid, 0.3)} ${mid}@0.5 ${dark}`, 0.5, 0.35, 0.75)) +
      repeat(8, i => group(`translate(73 100) rotate(${i * 45 + 9}) scale(.45)`, ray)) +
      circle(73, 100, 52, radial('#fff/.55 #fff/0')),
    { scale: 1 },
  )
}
/** Over it: the name's plate and the corners. */
export const posterFrame = (quality: number) => {
  const [light, mid, dark] = shadesOf(quality)
  // Drawn for the top left corner; the other three are this one mirrored.
  const bracket = () =>
    path('M0 26 V12 Q0 0 12 0 H26 L20 8 H14 Q8 8 8 14 V20Z', linear(`#fff ${light}@0.5 ${mid}`), stroke(INK, 2))
  // Odd i goes right and i above 1 goes down, with a scale of -1 on that axis: i = 3 stands at 141
  // 283, flipped both ways. The offsets 5 and 141 add up to the width of 146, which keeps the
  // corners symmetrical.
  return picture(
    146,
    292,
    () =>
      rect(13, 150, 120, 124, 9, linear(`${darker(dark, 0.4)}/0 ${darker(dark, 0.4)}/.9@0.4 ${darker(dark, 0.5)}`)) +
      rect(9, 176, 128, 34, 10, INK) +
      rect(11.5, 178.5, 123, 29, 8, linear(`${mid} ${dark}`)) +
      rect(14, 181, 118, 10, 5, '#fff', { opacity: 0.22 }) +
      repeat(4, i =>
        group(`translate(${i % 2 ? 141 : 5} ${i > 1 ? 283 : 4}) scale(${i % 2 ? -1 : 1} ${i > 1 ? -1 : 1})`, bracket()),
      ),
    { scale: 1 },
  )
}
/** The golden board of the best. */
export const goldenBoard = () =>
  picture(
    152,
    299,
    () =>
      rect(4, 4, 144, 291, 22, 'none', { stroke: '#fff3a0', 'stroke-width': 8, opacity: 0.6, filter: blur(3) }) +
      rect(4, 4, 144, 291, 21, 'none', { stroke: INK, 'stroke-width': 8 }) +
      rect(4, 4, 144, 291, 21, 'none', { stroke: linear(`#fffbd0 ${GOLD[1]}@0.5 ${GOLD[2]}`), 'stroke-width': 4.5 }),
    { scale: 1 },
  )

/** Where the whole suit of a quality stands: a stone disc that grows golden, 260 x 110. */
export const platform = (quality: number) => {
  // Qualities above 7 look like 7 here, a cap of its own beside that of the lookup; 0 is plain
  // stone.
  const [light, mid, dark] = quality ? shadesOf(Math.min(quality, 7)) : ['#d8cdbf', '#a4978a', '#6b5f55']
  // The two ellipses of 117 by 35.5 lie 10 apart, at y 58 and 48. The strip of the lower one that
  // stays visible is the side of the disc and gives it its thickness.
  return picture(
    260,
    110,
    () =>
      ellipse(130, 70, 124, 36, '#0a0c2c', { opacity: 0.4, filter: blur(5) }) +
      ellipse(130, 62, 120, 38, INK) +
      ellipse(130, 58, 117, 35.5, linear(`${mid} ${dark}`)) +
      ellipse(130, 48, 117, 35.5, linear(`${lighter(light, 0.3)} ${mid}`)) +
      ellipse(130, 47, 96, 27, darker(dark, 0.25)) +
      ellipse(130, 48, 94, 26, radial(`${light} ${mid}@0.6 ${dark}`, 0.5, 0.4, 0.7)) +
      ellipse(130, 44, 60, 14, '#fff', { opacity: 0.3 }),
  )
}

/** A core between the pieces of a suit, 130 x 130. */
export const core = (glyph: string, of: Material, disc: Material): Picture =>
  picture(130, 130, () => {
    // Two materials are at work: `disc` colours the ground, `of` the glyph on it. The rim between
    // is gold in either case.
    const [light, mid, dark] = MATERIALS[disc]
    return (
      circle(65, 68, 58, '#1a0606', { opacity: 0.4, filter: blur(3) }) +
      circle(65, 64, 60, INK) +
      circle(65, 64, 56, linear(`#fff0a8 ${GOLD[1]}@0.45 ${GOLD[2]}`)) +
      circle(65, 64, 47, radial(`${light} ${mid}@0.5 ${dark}`, 0.5, 0.35, 0.8)) +
      object(glyph, of, 25, 23, 80)
    )
  })

/** The ground of a worn piece of the wardrobe: an eight-cornered tile. */
export const wardrobeTile = (quality: number) => {
  const [light, mid, dark] = quality ? shadesOf(quality) : ['#e9dcc4', '#c7ae86', '#8f7450']
  // Inset 0 gives 6, 34, 140 and 112, a tile whose corners are cut by 28; inset 10 gives 16, 38.2,
  // 130 and 107.8.
  const corners = (inset: number) => {
    // The factor 0.42 is close to the square root of 2 less 1. With it the slanted edges move
    // inwards by the same distance as the straight ones, so a rim between two insets is equally
    // wide all round.
    const [a, b] = [6 + inset, 34 + inset * 0.42]
    const [c, d] = [140 - inset, 112 - inset * 0.42]
    // Runs clockwise from the left end of the top edge. Since a + c and b + d are both 146, the
    // tile stays centred at any inset.
    return `M${b} ${a}H${d}L${c} ${b}V${d}L${d} ${c}H${b}L${a} ${d}V${b}Z`
  }
  return picture(
    146,
    146,
    () =>
      path(corners(0), '#2a1208', { opacity: 0.4, filter: blur(2), transform: 'translate(0 3)' }) +
      path(corners(0), INK, stroke(INK, 3)) +
      path(corners(3), linear(`${lighter(light, 0.4)} ${mid}@0.45 ${dark}`, 65)) +
      path(corners(10), darker(dark, 0.45)) +
      path(corners(12), radial(`${mix(light, mid, 0.35)} ${mid}@0.5 ${dark}`, 0.5, 0.38, 0.78)),
  )
}

/** Cloth of a club's flag on its pole, 120 x 140. */
const CLOTHS = [
  'M22 18 H108 V96 L65 116 L22 96Z',
  'M22 18 H108 V112 L86 98 L65 112 L44 98 L22 112Z',
  'M22 18 H108 V84 Q108 118 65 124 Q22 118 22 84Z',
  'M22 18 H108 L98 64 L108 112 H22 L32 64Z',
]
export const clubFlag = (i: number) => {
  // The colours repeat after eight flags. The cast turns the mixed union of named hues and plain
  // arrays back into a triple of shades.
  const shades = [
    HUES.red,
    HUES.blue,
    HUES.green,
    HUES.purple,
    HUES.yellow,
    ['#9a9cf0', '#4a4fc0', '#252878'],
    ['#8ff0e0', '#22b8a6', '#0c6a64'],
    ['#ffb8d8', '#ee5a9a', '#a02462'],
  ][i % 8] as Shades
  // The cloth changes at every second flag, and the second term shifts it by one more for each
  // round of colours. Flag 0 has colour 0 on cloth 0, flag 8 has colour 0 on cloth (4 + 1) % 4 =
  // 1. So 32 flags differ before flag 32 equals flag 0; without the shift it would be flag 8.
  const cloth = CLOTHS[(Math.floor(i / 2) + Math.floor(i / 8)) % CLOTHS.length]
  // The pole comes after the cloth to cover its top edge. The seam is the same path at .87, moved
  // by 8.5 so that its middle stays near 65, and its top at about 23.7 clears the pole, which ends
  // at 21.
  return picture(
    130,
    140,
    () =>
      path(cloth, '#1a0606', { opacity: 0.35, filter: blur(3), transform: 'translate(0 5)' }) +
      path(cloth, INK, stroke(INK, 7)) +
      path(cloth, linear(`${shades[0]} ${shades[1]}@0.45 ${shades[2]}`)) +
      path(cloth, 'none', { ...stroke(GOLD[1], 3), transform: 'translate(8.5 8) scale(.87)' }) +
      rect(8, 8, 114, 13, 6.5, INK) +
      rect(10.5, 10.5, 109, 8, 4, linear(`#fff0a8 ${GOLD[1]}@0.4 ${GOLD[2]}`)) +
      circle(10, 14, 8, INK) +
      circle(10, 14, 5.5, GOLD[1]) +
      circle(120, 14, 8, INK) +
      circle(120, 14, 5.5, GOLD[1]),
  )
}

/** A title on its plaque, 360 x 108, which most screens make smaller; honorific ones have wings. */
export const namePlaque = (text: string, quality: number, winged = false, stars = 0) => {
  const [light, mid, dark] = shadesOf(quality)
  // Three feathers from the root at x 62, each lower and shorter than the last and painted over
  // it: the tips start at x 6, 15 and 24.
  const wing = () =>
    repeat(3, i =>
      path(
        `M62 ${24 + i * 9} Q${14 + i * 8} ${8 + i * 9} ${6 + i * 9} ${16 + i * 12} Q${24 + i * 6} ${38 + i * 8} 62 ${42 + i * 5}Z`,
        linear(`#fff ${GOLD[0]}@0.5 ${GOLD[1]}`),
        stroke(INK, 2.5),
      ),
    )
  // Laid out in a field of 240 x 72, which the scale of 1.5 brings to 360 x 108. The wings come
  // first so that the plaque hides their roots; the right one is mirrored about x 120. Stars are
  // centred there too: three of them stand at 101, 120 and 139.
  return picture(360, 108, () =>
    group(
      'scale(1.5)',
      (winged ? wing() + group('translate(240 0) scale(-1 1)', wing()) : '') +
        path('M42 14 H198 L214 36 L198 58 H42 L26 36Z', '#1a0606', {
          opacity: 0.4,
          filter: blur(2),
          transform: 'translate(0 4)',
        }) +
        path('M42 14 H198 L214 36 L198 58 H42 L26 36Z', INK, stroke(INK, 6)) +
        path('M42 14 H198 L214 36 L198 58 H42 L26 36Z', linear(`#fff0a8 ${GOLD[1]}@0.45 ${GOLD[2]}`)) +
        path('M45 19 H195 L207 36 L195 53 H45 L33 36Z', linear(`${light} ${mid}@0.5 ${dark}`)) +
        path('M47 22 H193 L199 31 H41Z', '#fff', { opacity: 0.35 }) +
        `<text x="120" y="${winged ? 48 : 45}" text-anchor="middle" font-family="Noto Sans SC" font-weight="900" font-size="${winged ? 33 : 25}" fill="#fffbe9" stroke="${darker(dark, 0.7)}" stroke-width="6" stroke-linejoin="round" paint-order="stroke">${text}</text>` +
        repeat(stars, i => star(120 + (i - (stars - 1) / 2) * 19, 60, 9, STARS[0])),
    ),
  )
}

/** Each frame of a player's head is richer than the one before. */
const HEAD_FRAMES: readonly [colours: string, glyph: string, of: Material][] = [
  ['#e0b184 #a5672f@0.5 #6b3d1e', 'star-formation', 'copper'],
  ['#d8f59a #5fae38@0.5 #2b6a24', 'clover', 'leaf'],
  ['#c9f2ff #3f9df2@0.5 #1b4f9e', 'big-wave', 'sky'],
  ['#e5ccff #8d55e8@0.5 #43207e', 'moon', 'gold'],
  ['#ffd0b0 #ee4a32@0.5 #8a1820', 'laurel-crown', 'gold'],
  ['#fffbd0 #ffd23a@0.5 #c9700f', 'sunbeams', 'fire'],
]
/**
 * Returns bare shapes, not a picture, so that the frame alone and the item's icon can share it. It
 * expects 1 to 6; beyond that there is no row to take apart.
 */
const paintHeadFrame = (i: number) => {
  const [colours, glyph, of] = HEAD_FRAMES[i - 1]
  // A square around the origin, turned into a diamond; odd j stands right, j above 1 below.
  const jewel = (j: number) =>
    group(
      `translate(${j % 2 ? 132 : 14} ${j > 1 ? 130 : 16}) rotate(45)`,
      rect(-8, -8, 16, 16, 4, INK),
      rect(-5, -5, 10, 10, 2, linear(colours)),
    )
  // Strokes of 15 and 9 on the same outline leave 3 of ink on either side. The glyph grows with i
  // yet stays centred: x is 64 - 2i and half its size 9 + 2i, together 73. Frame 1 has a size of
  // 22 and no jewels, frame 6 a size of 42.
  return (
    rect(9, 9, 128, 128, 26, 'none', { stroke: INK, 'stroke-width': 15 }) +
    rect(9, 9, 128, 128, 26, 'none', { stroke: linear(colours), 'stroke-width': 9 }) +
    rect(6.5, 6.5, 133, 133, 28, 'none', { stroke: linear('#fff/.9 #fff/.1@0.6'), 'stroke-width': 2 }) +
    (i > 1 ? repeat(4, jewel) : '') +
    object(glyph, of, 73 - 9 - i * 2, 1, 18 + i * 4, { ink: 2.2 })
  )
}
/**
 * The outlines have no fill, so the middle stays open for the head beneath.
 */
export const headFrame = (i: number) => picture(146, 146, () => paintHeadFrame(i))

/** A frame around the outline of a head, for the icon cell of an item. */
export const framedHead = (i: number) =>
  picture(CELL_FIELD.w, CELL_FIELD.h, () =>
    group(
      'translate(5 5) scale(.71)',
      rect(9, 9, 128, 128, 26, linear('#7cbcff #2c6fd8')),
      path('M24 134 Q26 92 73 92 Q120 92 122 134Z', '#dcefff', { opacity: 0.9 }),
      circle(73, 66, 29, '#dcefff', { opacity: 0.9 }),
      paintHeadFrame(i),
    ),
  )
