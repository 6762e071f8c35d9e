import type { Sample } from '#boot/dev/sample'

export default [{ panel: 'mainMenu', act: hand => hand.command('news'), restMs: 3000 }] satisfies Sample[]
