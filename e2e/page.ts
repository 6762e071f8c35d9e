import { test as base, expect } from '@playwright/test'

/** A page whose every complaint fails the test: errors, warnings, files that are not there. */
export const test = base.extend<{ complaints: string[] }>({
  complaints: [
    async ({ page }, use) => {
      const complaints: string[] = []
      page.on('pageerror', error => complaints.push(error.stack ?? error.message))
      page.on('console', message => {
        if (message.type() === 'error') complaints.push(message.text())
      })
      page.on('response', response => {
        if (response.status() >= 400) complaints.push(`${response.status()} ${response.url()}`)
      })
      await use(complaints)
      expect(complaints).toEqual([])
    },
    { auto: true },
  ],
})

export { expect }
