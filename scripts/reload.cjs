// Loaded into the host by `npm start -- --watch`: reloads the window whenever `watch.ts` has written its stamp file.
const { watchFile } = require('node:fs')
const { BrowserWindow } = require('electron')

watchFile(process.env.PAGE_BUILT_STAMP, { interval: 100, persistent: false }, () => {
  for (const window of BrowserWindow.getAllWindows()) window.webContents.reload()
})
