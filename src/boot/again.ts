// A script of its own, for a page on which the game does not begin: the browser may keep a damaged script, and use it on each new page.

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
