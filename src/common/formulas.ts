/** Typesets TeX with the renderer that ships with the app, loaded when the first formula shows. */

interface Renderer {
  startup: { promise: Promise<void> }
  typesetPromise(elements: Element[]): Promise<void>
  typesetClear(elements: Element[]): void
}

declare global {
  interface Window {
    MathJax?: object
  }
}

const folder = '/static/mathjax'
const delimiter = /\$|\\\(|\\\[|\\begin\{/

let loading: Promise<Renderer> | undefined

function loadRenderer(): Promise<Renderer> {
  window.MathJax = {
    tex: {
      // Formulas of other people bring no links, styles and classes.
      packages: { '[-]': ['html'] },
      inlineMath: [
        ['$', '$'],
        ['\\(', '\\)'],
      ],
      displayMath: [
        ['$$', '$$'],
        ['\\[', '\\]'],
      ],
      processEnvironments: true,
      processRefs: true,
    },
    chtml: { fontURL: `${folder}/fonts` },
    options: {
      enableMenu: false,
      skipHtmlTags: ['noscript', 'style', 'textarea', 'pre', 'code', 'a'],
      ignoreHtmlClass: 'tex2jax_ignore',
    },
    startup: { typeset: false },
  }
  return new Promise((resolve, reject) => {
    const script = document.createElement('script')
    script.src = `${folder}/tex-chtml-full.js`
    script.onload = async () => {
      const renderer = window.MathJax as Renderer
      await renderer.startup.promise
      resolve(renderer)
    }
    script.onerror = () => {
      script.remove()
      loading = undefined
      reject(new Error('No formula renderer'))
    }
    document.head.append(script)
  })
}

// The renderer works on one element at a time, and the screen may move between two of them.
let last: Promise<unknown> = Promise.resolve()

/** Typesets the formulas of one element, if it holds any. Where the renderer can't be had, the TeX stays readable. */
export async function typeset(element: Element): Promise<void> {
  if (!delimiter.test(element.textContent ?? '')) return
  const renderer = await (loading ??= loadRenderer())
  const work = last
    .then(async () => {
      if (!element.isConnected) return
      renderer.typesetClear([element])
      await renderer.typesetPromise([element])
    })
    .catch((error) => console.warn('A formula was not typeset', error))
  last = work.then(() => new Promise((resolve) => setTimeout(resolve)))
  await work
}

/** Fetches the renderer while the user waits for a text anyway. */
export function prepareFormulas(): void {
  loading ??= loadRenderer()
  loading.catch((error) => console.warn(error))
}
