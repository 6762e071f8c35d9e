// Forms beside the screen, with which developers reach into the running game.

interface SideField {
  name: string
  value?: string
  /** Texts that are proposed while somebody types. */
  choices?: () => readonly string[] | Promise<readonly string[]>
}

interface SideAction {
  name: string
  fields?: readonly SideField[]
  /** Gets the texts of the fields. What it answers is shown. */
  run(...texts: string[]): unknown
}

export interface SidePage {
  title: string
  actions: readonly SideAction[]
}

const WIDTH = 380

const style = `
#side { position: fixed; inset: 0 0 0 auto; width: ${WIDTH}px; box-sizing: border-box; padding: 12px; overflow-y: auto; z-index: 1;
  background: #16233d; color: #e8eefc; font: 14px/1.4 system-ui, sans-serif; user-select: text; -webkit-user-select: text }
#side h2 { margin: 18px 0 6px; font-size: 15px; color: #ffd56b }
#side form { display: flex; align-items: end; gap: 6px; margin: 6px 0 }
#side label { flex: 1; min-width: 0; font-size: 12px }
#side input { width: 100%; box-sizing: border-box }
#side input, #side button { padding: 5px 8px; border: 1px solid #4a5f8c; border-radius: 6px; background: #22345a; color: inherit; font: inherit }
#side button { background: #2f6fd0; cursor: pointer }
#side output { position: sticky; bottom: -12px; display: block; margin: 12px -12px -12px; padding: 10px 12px; max-height: 30vh; overflow: auto;
  background: #0c1527; font: 12px/1.5 ui-monospace, monospace; white-space: pre-wrap; overflow-wrap: anywhere }
`

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, values: object, ...children: Node[]) {
  const made = Object.assign(document.createElement(tag), values)
  made.append(...children)
  return made
}

let lists = 0

function inputOf({ name, value = '', choices }: SideField): Node[] {
  const input = element('input', { value, autocomplete: 'off', spellcheck: false })
  const label = element('label', { textContent: name }, input)
  if (!choices) return [label]
  const list = element('datalist', { id: `side-list-${++lists}` })
  input.setAttribute('list', list.id)
  // The choices are made only now: the game may not know them before the log-in.
  input.addEventListener('focus', async () => {
    if (!list.childElementCount) list.append(...(await choices()).map(choice => element('option', { value: choice })))
  })
  return [label, list]
}

function formOf({ name, fields = [], run }: SideAction, tell: (answer: unknown) => void): HTMLFormElement {
  const form = element('form', {}, ...fields.flatMap(inputOf), element('button', { textContent: name }))
  form.addEventListener('submit', async event => {
    event.preventDefault()
    try {
      const answer = await run(...[...form.querySelectorAll('input')].map(input => input.value.trim()))
      tell(answer ?? `${name}: done`)
    } catch (error) {
      tell(`${name}: ${error instanceof Error ? error.message : error}`)
    }
  })
  return form
}

/** Makes the pages, which share the window with the game, and answers how to show and hide them. */
export function makeSidePages(pages: readonly SidePage[], game: HTMLElement): () => void {
  const output = element('output', { textContent: 'F2 shows and hides these pages.' })
  const tell = (answer: unknown) => {
    output.textContent = typeof answer === 'string' ? answer : JSON.stringify(answer, null, 1)
  }
  const parts = pages.flatMap(({ title, actions }) => [
    element('h2', { textContent: title }),
    ...actions.map(action => formOf(action, tell)),
  ])
  const side = element('aside', { id: 'side' }, element('style', { textContent: style }), ...parts, output)
  side.hidden = true
  document.body.append(side)
  return () => {
    side.hidden = !side.hidden
    side.style.display = side.hidden ? 'none' : 'block'
    game.style.right = side.hidden || innerWidth < 2 * WIDTH ? '0' : `${WIDTH}px`
  }
}

/** Sends JSON to the server, and returns the result. The server answers only pages of its own. */
export async function askServer(path: string, body: object): Promise<unknown> {
  const headers = { 'Content-Type': 'application/json' }
  const answer = await fetch(path, { method: 'POST', headers, body: JSON.stringify(body) })
  const { result, error } = await answer.json()
  if (error) throw new Error(error)
  return result
}
