import { makeSidePages, type SidePage } from '#engine/browser/sidePages'

// Everything that lies in a `*.dev.ts`: one page per feature, beside its code. Only test builds have them.

const pages = import.meta.glob<SidePage>('../../**/*.dev.ts', { eager: true, import: 'default' })

const sorted = Object.values(pages).sort((a, b) => a.title.localeCompare(b.title))

export const toggleDevPages = makeSidePages(sorted, document.getElementById('game')!)
