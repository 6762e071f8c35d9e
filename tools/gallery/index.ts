import type { Contents } from '../../content/makers/contents'
import { BATTLES } from './battles.table'
import { FILLS } from './filling'

// Links to everything in the pack: `npm run dev`, then the path `/tools/gallery/`.

const contents: Contents = await (await fetch('/resources/preview/contents.json')).json()
const element = <T extends HTMLElement>(selector: string) => document.querySelector(selector) as T
const [nav, frame] = [element('nav'), element<HTMLIFrameElement>('iframe')]
const [fill, screen, find] = [
  element<HTMLSelectElement>('#fill'),
  element<HTMLSelectElement>('#screen'),
  element<HTMLInputElement>('#find'),
]

for (const [name, title] of Object.entries(FILLS)) fill.add(new Option(title, name))

interface Exhibit {
  title: string
  /** Name of a `*.page.ts` with its parameters. */
  page?: string
  sound?: string
}

const halls: Record<string, Exhibit[]> = {
  views: contents.views.map(view => ({ title: view, page: `views?views=${view}` })),
  together: [
    { title: 'main screen', page: 'views?views=fightMenu,mainMenu&battle=forest' },
    { title: 'hero', page: 'views?views=heroInfoBasePanel,heroUpgradePanel' },
    { title: 'shop', page: 'views?views=limitStorePanel,baseTabPanel' },
    { title: 'all cells', page: 'views?views=item' },
  ],
  sheets: contents.sheets.map(sheet => ({ title: sheet, page: `sheet?sheet=${sheet}` })),
  battles: Object.keys(BATTLES).map(battle => ({ title: battle, page: `battle?scene=${battle}` })),
  figures: contents.figures.map(({ id, name }) => ({ title: `${id} ${name}`, page: `figures?figures=${id}&scale=1.1` })),
  effects: [0, 6, 12].map(first => ({ title: `${first + 1} to ${first + 6}`, page: `effects?first=${first}` })),
  sounds: contents.sounds.map(sound => ({ title: sound, sound: `/resources/res/audio/${sound}.mp3` })),
  '2D nodes': ['text', 'rich', 'pictures', 'masks', 'lists', 'inputs', 'prefab'].map(page => ({
    title: page,
    page: `nodes?page=${page}`,
  })),
}

let chosen: Exhibit | undefined
const audio = new Audio()

function show(): void {
  frame.style.aspectRatio = screen.value
  if (!chosen?.page) return
  const [page, settings] = chosen.page.split('?')
  frame.src = `frame.html?frame=${page}&${settings}&fill=${fill.value}`
  history.replaceState(null, '', `#${chosen.title}`)
}

for (const [name, exhibits] of Object.entries(halls)) {
  const hall = document.createElement('details')
  const title = document.createElement('summary')
  title.textContent = `${name} (${exhibits.length})`
  hall.append(title)
  hall.open = name === 'views'
  for (const exhibit of exhibits) {
    const button = document.createElement('button')
    button.textContent = exhibit.title
    button.onclick = () => {
      element('.chosen')?.classList.remove('chosen')
      button.classList.add('chosen')
      chosen = exhibit
      audio.pause()
      if (exhibit.sound) {
        audio.src = exhibit.sound
        void audio.play()
      }
      show()
    }
    hall.append(button)
    if (`#${exhibit.title}` === decodeURIComponent(location.hash)) queueMicrotask(() => button.click())
  }
  nav.append(hall)
}

fill.onchange = show
screen.onchange = show
find.oninput = () => {
  for (const button of nav.querySelectorAll('button'))
    button.hidden = !button.textContent!.toLowerCase().includes(find.value.toLowerCase())
  if (find.value) for (const hall of nav.querySelectorAll('details')) hall.open = true
}
show()
