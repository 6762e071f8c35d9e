import { byFetch, type FileRequest } from '../download'

const fetchFile = byFetch((...args) => fetch(...args))

/**
 * Downloads a file with XMLHttpRequest: the browser puts the file together beside the page's thread, and still tells of progress.
 */
export const requestFile: FileRequest = async (address, signal, isFresh, news) => {
  // Only `fetch` can pass the cache by.
  if (isFresh) return fetchFile(address, signal, isFresh, news)
  const request = new XMLHttpRequest()
  await new Promise((resolve, reject) => {
    request.open('GET', address)
    request.responseType = 'blob'
    // `onreadystatechange` would not do: it also comes with the end of a broken request, which is no news from the line.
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
