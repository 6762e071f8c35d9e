// Errors that must not stop the code around them (a tick, a frame, a listener) end here.

/** Until a hook is installed the error surfaces as an uncaught one, so that tests and early start-up fail loudly. */
let hook = (error: unknown): void => {
  queueMicrotask(() => {
    throw error
  })
}

export function setErrorHook(handler: (error: unknown) => void): void {
  hook = handler
}

export function reportError(error: unknown): void {
  hook(error)
}

/** Runs an action whose failure must not stop the code around it. Returns whether it went well. */
export function attempt(action: () => void): boolean {
  try {
    action()
    return true
  } catch (error) {
    reportError(error)
    return false
  }
}
