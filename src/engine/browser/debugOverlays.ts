// Overlays for looking into a running client on any device. Loaded when they are first asked for.

const BOX = 'position:fixed;z-index:2;margin:0;padding:6px 10px;background:#000c;color:#9f9;font:12px/1.5 monospace;'
const SAMPLE_MS = 500
const KEPT_LINES = 200

/**
 * The box on show. The counting loop compares its own box with this one to learn that it has been
 * replaced or hidden.
 */
let stats: HTMLElement | null = null
let hasConsole = false

function addBox(tag: 'pre' | 'button', style: string): HTMLElement {
  const box = document.body.appendChild(document.createElement(tag))
  box.style.cssText = BOX + style
  return box
}

/** Frame rate, longest frame and memory. */
export function showStats(isShown: boolean): void {
  stats?.remove()
  stats = isShown ? addBox('pre', 'left:0;top:0;pointer-events:none') : null
  const box = stats
  let start = performance.now()
  let [last, frames, longest] = [start, 0, 0]
  const count = (time: number) => {
    // Ends the loop by not asking for another frame. Without this, each call of showStats would
    // leave one more loop running.
    if (!box || box !== stats) return
    frames++
    longest = Math.max(longest, time - last)
    last = time
    // The rate is taken over the time that really passed, which is at least the sample: 30 frames
    // in 500 ms give 60.
    if (time - start >= SAMPLE_MS) {
      // Not every browser has this field; without it the line on memory is left out.
      const heap = (performance as { memory?: { usedJSHeapSize: number } }).memory?.usedJSHeapSize
      const lines = [`FPS ${Math.round((frames * 1000) / (time - start))}`, `longest frame ${longest.toFixed(1)} ms`]
      box.textContent = [...lines, ...(heap ? [`heap ${Math.round(heap / 2 ** 20)} MB`] : [])].join('\n')
      ;[start, frames, longest] = [time, 0, 0]
    }
    requestAnimationFrame(count)
  }
  requestAnimationFrame(count)
}

/** A button that shows and hides what is written to the console from now on. */
export function showConsole(): void {
  // A second call would wrap the console again and write each message twice.
  if (hasConsole) return
  hasConsole = true
  const output = addBox('pre', 'inset:50% 0 0;overflow:auto;white-space:pre-wrap;user-select:text;touch-action:pan-y')
  const button = addBox('button', 'right:8px;bottom:8px;border:1px solid;border-radius:6px')
  output.hidden = true
  button.textContent = 'Console'
  button.addEventListener('click', () => output.toggleAttribute('hidden'))
  for (const level of ['log', 'info', 'warn', 'error'] as const) {
    // Must be taken before the replacement below, or write would call itself without end.
    const write = console[level].bind(console)
    console[level] = (...values: unknown[]) => {
      write(...values)
      output.append(`[${level}] ${values.map(String).join(' ')}\n`)
      // Each message is one text node, so dropping the first child drops the oldest message.
      if (output.childNodes.length > KEPT_LINES) output.firstChild?.remove()
    }
  }
}
