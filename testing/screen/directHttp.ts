import type { Http } from '#engine/services'
import { type Api, apiRoutes } from '#server/web/api'

/** Answers a client's web requests with the stand-in services in the same process. Posted data is ignored. */
export function directHttp(api: Api): Http {
  const routes = apiRoutes(api)
  return {
    get(url, type, done) {
      const { pathname, searchParams } = new URL(url, 'http://localhost')
      const route = routes[`GET ${pathname}`]
      // Without an address for resources, the loader reads them from their present place.
      const end = (body: string) => done(type === 'json' ? { ...JSON.parse(body), cdn: undefined } : body)
      const request = { headers: { host: 'localhost' } }
      const response = { writeHead: () => response, setHeader() {}, end }
      queueMicrotask(() => (route ? route(request as never, response as never, searchParams) : done(null)))
    },
    post: (_url, _body, done) => queueMicrotask(() => done?.('')),
  }
}
