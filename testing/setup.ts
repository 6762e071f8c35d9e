// PixiJS reads `navigator` while it is imported, which Node 20 does not have.
const scope = globalThis as { navigator?: unknown }
scope.navigator ??= { userAgent: 'node' }

// These lines are not logged, since they would hide the message of a failing test.
const chatter = /^(数据总长度|模板数量|模板表ID|测试环境下默认返回)/
const { log } = console
if (log.name !== 'logWithoutChatter')
  console.log = function logWithoutChatter(...values: unknown[]) {
    if (!chatter.test(String(values[0]))) log(...values)
  }
