// Runs in the host, on the stand-in: closes the window and counts a timer's ticks in the page.
const { setTimeout: pause } = require('node:timers/promises')
const { app, BrowserWindow } = require('electron')

async function measure() {
  while (!BrowserWindow.getAllWindows()[0]?.isVisible()) await pause(100)
  const [window] = BrowserWindow.getAllWindows()
  const inPage = async expression =>
    (await window.webContents.devtools.send('Runtime.evaluate', { expression, returnByValue: true })).result.value
  await inPage('globalThis.ticks = 0; setInterval(() => ticks++, 100)')
  window.close()
  // Chromium throttles hardest once a page has been hidden for five minutes.
  await pause(5 * 60_000)
  await inPage('ticks = 0')
  await pause(60_000)
  console.log(JSON.stringify(await inPage('({ hidden: document.hidden, ticks })')))
}

void measure().finally(() => app.quit())
