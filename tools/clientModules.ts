import { createServer, createServerModuleRunner } from 'vite'
import { ESModulesEvaluator, type ModuleRunnerContext, ssrDynamicImportKey } from 'vite/module-runner'

/** Runs the client's modules in Node with the bundler, which the client needs to find its panels and features. */
export async function clientModules() {
  const pending = new Set<Promise<unknown>>()
  class Evaluator extends ESModulesEvaluator {
    override runInlinedModule(context: ModuleRunnerContext, code: string) {
      const load = context[ssrDynamicImportKey]
      const noted: typeof load = (...args) => {
        const loading = load(...args)
        pending.add(loading)
        return loading.finally(() => pending.delete(loading))
      }
      return super.runInlinedModule({ ...context, [ssrDynamicImportKey]: noted }, code)
    }
  }
  const server = await createServer({ server: { middlewareMode: true, watch: null, ws: false }, logLevel: 'error' })
  const runner = createServerModuleRunner(server.environments.ssr, { hmr: false, evaluator: new Evaluator() })
  await runner.import('/testing/setup.ts')
  return {
    runner,
    /** Resolves when the modules that are being imported on demand have loaded. */
    async importsSettled(): Promise<void> {
      do {
        await Promise.allSettled(pending)
        await new Promise(resolve => setImmediate(resolve))
      } while (pending.size > 0)
    },
  }
}
