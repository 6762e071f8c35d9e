// PixiJS reads the browser's name while it is imported; Node 20 has no navigator.
const scope = globalThis as { navigator?: unknown }
scope.navigator ??= { userAgent: 'node' }

// A line for each table and each call of the missing shell would bury what a failing test has to say.
const chatter = /^(数据总长度|模板数量|模板表ID|测试环境下默认返回)/
const { log } = console
if (log.name !== 'logWithoutChatter')
  console.log = function logWithoutChatter(...values: unknown[]) {
    if (!chatter.test(String(values[0]))) log(...values)
  }
