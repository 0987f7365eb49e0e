async function toPng(address) {
  const image = new Image()
  image.src = address
  await image.decode()
  const canvas = Object.assign(document.createElement('canvas'), { width: image.width, height: image.height })
  canvas.getContext('2d').drawImage(image, 0, 0)
  return canvas.toDataURL().split(',')[1]
}

/**
 * The stand-in draws its pictures as SVG, and a page makes a document of each, on its own thread. The real service's
 * are bitmaps, which are decoded beside it. Gives a function that makes a page get bitmaps.
 */
export async function paintBitmaps(browser, serviceUrl) {
  const painter = await browser.newPage()
  // A canvas gives back only what comes from its own host.
  await painter.goto(`${serviceUrl}/roads.json`)
  const painted = new Map()

  return async (devTools) => {
    devTools.on('Fetch.requestPaused', async ({ requestId, request: { url } }) => {
      if (!painted.has(url)) painted.set(url, painter.evaluate(toPng, url))
      const body = await painted.get(url)
      const responseHeaders = [{ name: 'content-type', value: 'image/png' }]
      // The page may be gone by now.
      await devTools
        .send('Fetch.fulfillRequest', { requestId, responseCode: 200, responseHeaders, body })
        .catch(() => {})
    })
    await devTools.send('Fetch.enable', { patterns: [{ urlPattern: '*/zembrit/*', resourceType: 'Image' }] })
  }
}
