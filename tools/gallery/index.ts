/*
 * Builds the menu of the gallery and shows the chosen exhibit in an iframe. The names come partly
 * from the pack's list of files and partly from tables in the code. Each becomes a button in a
 * folding hall, and a click stores the exhibit in `chosen` before `show` reads it. Sounds are
 * played here and leave the iframe as it is. The title of a shown page is kept in the address, so
 * a reload opens it again.
 */
import { allFigures } from '#content/figures/cast'
import { BATTLES } from './battles.table'

// Links to everything in the pack: `npm run dev`, then the path `/tools/gallery/`.

const files = Object.keys(await (await fetch('/resources/stamps.json')).json())
/** The names of the pack's files in a folder with this ending. */
const namesIn = (folder: string, ending: string) =>
  files.filter(file => file.startsWith(folder) && file.endsWith(ending)).map(file => file.slice(folder.length, -ending.length))
/**
 * The cast hides that nothing may match, so a selector that can fail needs a `?.` as in the click
 * handler.
 */
const element = <T extends HTMLElement>(selector: string) => document.querySelector(selector) as T
const [nav, frame] = [element('nav'), element<HTMLIFrameElement>('iframe')]
const [screen, find] = [element<HTMLSelectElement>('#screen'), element<HTMLInputElement>('#find')]

/**
 * The title is the button's text and also the part of the address after `#`, by which a reload
 * finds the exhibit.
 */
interface Exhibit {
  title: string
  /** Name of a `*.page.ts` with its parameters. */
  page?: string
  sound?: string
}

const halls: Record<string, Exhibit[]> = {
  sheets: namesIn('resources/ui/', '.atlas').map(sheet => ({ title: sheet, page: `sheet?sheet=${sheet}` })),
  battles: Object.keys(BATTLES).map(battle => ({ title: battle, page: `battle?scene=${battle}` })),
  figures: allFigures().map(({ figure, name }) => ({
    title: `${figure} ${name}`,
    page: `figures?figures=${figure}&scale=1.1`,
  })),
  effects: [0, 6, 12].map(first => ({ title: `${first + 1} to ${first + 6}`, page: `effects?first=${first}` })),
  sounds: namesIn('resources/res/audio/', '.mp3').map(sound => ({ title: sound, sound: `/resources/res/audio/${sound}.mp3` })),
  '2D nodes': ['text', 'rich', 'pictures', 'masks', 'lists', 'inputs', 'prefab'].map(page => ({
    title: page,
    page: `nodes?page=${page}`,
  })),
}

/**
 * Stays undefined until the first click, so `show` has to cope without it.
 */
let chosen: Exhibit | undefined
const audio = new Audio()

/**
 * Runs at the start, after a click and when another screen is selected. The shape of the frame is
 * set before the check, so it also changes while nothing or only a sound is chosen.
 */
function show(): void {
  frame.style.aspectRatio = screen.value
  if (!chosen?.page) return
  // A page such as `effects?first=6` becomes `frame.html?frame=effects&first=6`.
  const [page, settings] = chosen.page.split('?')
  frame.src = `frame.html?frame=${page}&${settings}`
  // Replacing the entry keeps the browser's back button from stepping through every exhibit seen.
  history.replaceState(null, '', `#${chosen.title}`)
}

for (const [name, exhibits] of Object.entries(halls)) {
  const hall = document.createElement('details')
  const title = document.createElement('summary')
  title.textContent = `${name} (${exhibits.length})`
  hall.append(title)
  for (const exhibit of exhibits) {
    const button = document.createElement('button')
    button.textContent = exhibit.title
    button.onclick = () => {
      element('.chosen')?.classList.remove('chosen')
      button.classList.add('chosen')
      chosen = exhibit
      // The old sound stops even if the new exhibit is a page.
      audio.pause()
      if (exhibit.sound) {
        audio.src = exhibit.sound
        void audio.play()
      }
      show()
    }
    hall.append(button)
    // The address holds spaces and Chinese names encoded, hence the decoding. The click waits in a
    // microtask until the whole menu is built and the handlers below are set.
    if (`#${exhibit.title}` === decodeURIComponent(location.hash)) queueMicrotask(() => button.click())
  }
  nav.append(hall)
}

screen.onchange = show
find.oninput = () => {
  for (const button of nav.querySelectorAll('button'))
    button.hidden = !button.textContent!.toLowerCase().includes(find.value.toLowerCase())
  // Matches in closed halls would stay out of sight. Clearing the field shows all buttons again
  // but leaves the halls open.
  if (find.value) for (const hall of nav.querySelectorAll('details')) hall.open = true
}
show()
