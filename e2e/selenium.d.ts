// The package comes without types. This is what otherPage.ts uses of it.

declare module 'selenium-webdriver' {
  import type { Command } from 'selenium-webdriver/lib/command.js'

  interface WebDriver {
    get(url: string): Promise<void>
    executeAsyncScript<T>(script: string): Promise<T>
    execute(command: Command): Promise<void>
    takeScreenshot(): Promise<string>
    manage(): {
      setTimeouts(milliseconds: { script: number }): Promise<void>
      window(): { setRect(pixels: { x: number; y: number; width: number; height: number }): Promise<unknown> }
    }
  }

  export class Builder {
    usingServer(url: string): this
    withCapabilities(capabilities: { browserName: string }): this
    build(): Promise<WebDriver>
  }
}

declare module 'selenium-webdriver/lib/command.js' {
  export const Name: { readonly ACTIONS: string }

  export class Command {
    constructor(name: string)
    setParameter(name: string, value: unknown): this
  }
}
