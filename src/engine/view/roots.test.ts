import { expect, test } from 'vitest'
import { Node2D } from '../2d/node'
import { awayWith, received } from './roots'

/** A stage with a layer, a window in it, and a text in a part of that window. */
function openWindow() {
  const [root, layer, window, part, text] = Array.from({ length: 5 }, () => new Node2D())
  for (const [i, node] of [layer, window, part, text].entries()) [root, layer, window, part][i].addChild(node)
  received.add(window)
  return { root, layer, window, part, text }
}

test.each([
  { what: 'an open window', change: () => {}, away: null },
  { what: 'a hidden part of it', change: ({ part }) => (part.visible = false), away: null },
  { what: 'a hidden window', change: ({ window }) => (window.visible = false), away: 'window' },
  { what: 'a window in a hidden layer', change: ({ layer }) => (layer.visible = false), away: 'layer' },
  { what: 'a closed window', change: ({ window }) => window.detach(), away: 'window' },
] as { what: string; change(nodes: ReturnType<typeof openWindow>): void; away: 'window' | 'layer' | null }[])(
  'what is in $what is away with: $away',
  ({ change, away }) => {
    const nodes = openWindow()
    change(nodes)
    expect(awayWith(nodes.text, nodes.root)).toBe(away && nodes[away])
  },
)
