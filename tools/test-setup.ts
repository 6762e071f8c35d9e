// PixiJS reads the browser's name while it is imported; Node 20 has no navigator.
const scope = globalThis as { navigator?: unknown }
scope.navigator ??= { userAgent: 'node' }
