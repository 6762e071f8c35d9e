// Reloads a page on which the game does not begin. The browser may have kept a damaged script, so all scripts are fetched anew.
// For the same reason this is a script of its own.

const LONGEST = 20_000

const link = document.querySelector('a')!
link.addEventListener('click', async event => {
  event.preventDefault()
  link.textContent = '正在重新加载…'
  const signal = AbortSignal.timeout(LONGEST)
  const renew = async ({ src }: HTMLScriptElement) => (await fetch(src, { cache: 'reload', signal })).blob()
  await Promise.allSettled(Array.from(document.scripts, renew))
  location.reload()
})
