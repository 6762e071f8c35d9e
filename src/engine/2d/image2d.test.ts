import { afterEach, expect, test, vi } from 'vitest'
import { eventually } from '#testing/eventually'
import { ResourceLoader } from '../resourceLoader'
import type { Loader, Resource } from '../services'
import { createDecoders } from './decoders'
import { DigitText } from './digits'
import { Image2D } from './image2d'
import { type Picture, PictureFile, wholePicture } from './picture'
import { addPicture, addSheet, findPicture, isAwaited, removeSheet, Sheet, usePictureLoader } from './pictures'
import { Prefab } from './prefab'
import { Quads } from './quads'

afterEach(() => usePictureLoader(null))

function makeSheet(url: string, ...names: string[]): Sheet {
  const file = new PictureFile(url, 150, 300, null)
  const picture: Picture = { file, x: 0, y: 0, w: 60, h: 30, width: 40, height: 20 }
  return new Sheet(url, new Map(names.map(name => [name, picture])), [file])
}

/** A loader that answers when the test says so. */
function scriptedLoader() {
  const requests: { url: string; type: string; done: (resource: Resource | null) => void }[] = []
  const loader: Partial<Loader> = {
    load: (url, type, done) => void requests.push({ url, type, done }),
    cancel: (_url, done) => void requests.splice(requests.findIndex(request => request.done === done) >>> 0, 1),
  }
  usePictureLoader(loader as Loader)
  return requests
}

test('a picture of a loaded sheet is there at once, with its size', () => {
  addSheet(makeSheet('resources/ui/BagView/BagView.atlas', 'q3'))
  const image = new Image2D()
  image.setSize(300, 300)
  image.sourceSize = true
  image.skin = 'resources/ui/BagView/BagView/q3.png'
  expect([image.width, image.height]).toEqual([40, 20])
  image.skin = ''
  expect([image.picture, image.width]).toEqual([null, 0])
})

test('pictures that are not there yet are asked for once, by the file they lie in', () => {
  const requests = scriptedLoader()
  const images = [new Image2D(), new Image2D(), new Image2D()]
  const heard: (string | undefined)[] = []
  for (const image of images) image.on('loaded', () => heard.push(image.picture?.file.url))
  images[0].skin = 'resources/ui/atlas/face/face/0001_0.png'
  images[1].skin = 'resources/ui/atlas/face/face/0001_0.png'
  images[2].skin = 'resources/ui/outPic/missing.png'
  expect(requests.map(({ url, type }) => [url, type])).toEqual([
    ['resources/ui/atlas/face/face.atlas', 'sheet'],
    ['resources/ui/outPic/missing.png', 'picture'],
  ])
  images[1].skin = ''
  const sheet = makeSheet('resources/ui/atlas/face/face.atlas', '0001_0')
  addSheet(sheet)
  for (const { done } of requests) done(null)
  // A missing picture calls back too, since others wait for it.
  expect(heard).toEqual(['resources/ui/atlas/face/face.atlas', undefined])
  expect([images[0].width, sheet.users]).toEqual([40, 1])
  removeSheet(sheet)
  expect([images[0].picture, sheet.users]).toEqual([null, 0])
})

test('a picture that could not be loaded shows when it has come after all, and is asked for only as long as something shows it', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const requests = scriptedLoader()
  const [image, other] = [new Image2D(), new Image2D()]
  const isWaiting = () => isAwaited(waiter => waiter === image || waiter === other)
  image.skin = 'resources/ui/outPic/late.png'
  other.skin = 'resources/ui/outPic/left.png'
  const prefab = new Prefab('a.lh', { k: 'img', n: '', x: 0, y: 0, w: 1, h: 1, s: 'resources/ui/outPic/held.png' })
  const [late] = requests
  for (const { done } of [...requests]) done(null)
  // The picture may take hours to come, so a window does not wait for it any more.
  expect([image.picture, isWaiting()]).toEqual([null, false])
  other.destroy()
  prefab.destroy()
  expect(requests).toEqual([late])
  const picture = wholePicture(new PictureFile('resources/ui/outPic/late.png', 30, 20, null))
  addPicture('resources/ui/outPic/late.png', picture)
  late.done(null)
  expect(image.picture).toBe(picture)
})

test('a sheet that was cancelled, and comes after the one that was asked for again, does not take its place', async () => {
  const sheet = { scale: 1, sheets: 1, frames: { mark: { sheet: 0, x: 0, y: 0, w: 10, h: 10 } } }
  const pages: (() => void)[] = []
  const open = async (url: string) => {
    if (url.endsWith('.webp')) await new Promise<void>(resolve => pages.push(resolve))
    return new Response(JSON.stringify(sheet))
  }
  const loader = new ResourceLoader(
    open,
    createDecoders(async () => ({ width: 10, height: 10, pixels: null })),
    () => {},
  )
  const load = () => loader.load('resources/ui/bag/bag.atlas', 'sheet', () => {})
  load()
  await eventually(() => expect(pages).toHaveLength(1))
  loader.cancel('resources/ui/bag/bag.atlas')
  load()
  await eventually(() => expect(pages).toHaveLength(2))
  const [cancelled, wanted] = pages
  wanted()
  await eventually(() => expect(loader.get('resources/ui/bag/bag.atlas')).not.toBeNull())
  cancelled()
  await eventually(() => expect(loader.loading).toBe(0))
  expect(findPicture('resources/ui/bag/bag/mark.png')).not.toBeNull()
})

test('a nine-grid keeps its corners, whatever the size', () => {
  addPicture('resources/frame.png', wholePicture(new PictureFile('resources/frame.png', 100, 100, null)))
  const image = new Image2D()
  image.skin = 'resources/frame.png'
  image.sizeGrid = '10,20,30,40,1'
  image.setSize(200, 300)
  const quads = new Quads()
  image.paint(quads)
  expect(quads.count).toBe(9)
  expect(quads.data.slice(0, 8)).toEqual([0, 0, 40, 10, 0, 0, 40, 10])
  expect(quads.data.slice(64, 72)).toEqual([180, 270, 200, 300, 80, 70, 100, 100])
  // A mask over it cuts quads and pixels alike.
  quads.crop(0, 0, 110, 300)
  expect(quads.count).toBe(6)
  expect(quads.data.slice(8, 16)).toEqual([40, 0, 110, 10, 40, 0, 60, 10])
})

test('digits take their glyphs from one strip', () => {
  addPicture('resources/digits.png', wholePicture(new PictureFile('resources/digits.png', 250, 29, null)))
  const digits = new DigitText()
  digits.glyphs = '0123456789'
  digits.spacing = -4
  digits.text = 70
  digits.skin = 'resources/digits.png'
  expect([digits.width, digits.height]).toEqual([46, 29])
  const quads = new Quads()
  digits.paint(quads)
  expect(quads.data.slice(0, 16)).toEqual([0, 0, 25, 29, 175, 0, 200, 29, 21, 0, 46, 29, 0, 0, 25, 29])
})
