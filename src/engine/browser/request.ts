import { byFetch, type FileRequest } from '../download'

const fetchFile = byFetch((...args) => fetch(...args))

/** The browser puts the file together beside the page's thread, and tells of its progress all the same. */
export const requestFile: FileRequest = async (address, signal, isFresh, news) => {
  // Only `fetch` can pass the cache by.
  if (isFresh) return fetchFile(address, signal, isFresh, news)
  const request = new XMLHttpRequest()
  await new Promise((resolve, reject) => {
    request.open('GET', address)
    request.responseType = 'blob'
    // A change of its state may be its end, which is no news from the line.
    request.onprogress = news
    request.onload = resolve
    request.onerror = () => reject(new TypeError('the line is broken'))
    request.onabort = () => reject(signal.reason)
    signal.addEventListener('abort', () => request.abort())
    request.send()
  })
  const type = request.getResponseHeader('Content-Type')
  return new Response(request.response, { status: request.status, headers: type ? { 'Content-Type': type } : {} })
}
