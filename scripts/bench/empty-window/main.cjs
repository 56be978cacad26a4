// The least that the runtime can do: one window of the program's size, with one word to paint.
const { app, BrowserWindow, protocol } = require('electron')

const PAGE = '<!doctype html><div id="root"><p>Empty</p></div>'

app.setPath('userData', process.env.VELTO_PARLO_DATA_DIR)
protocol.registerSchemesAsPrivileged([{ scheme: 'empty', privileges: { standard: true, secure: true } }])
void app.whenReady().then(() => {
  protocol.handle('empty', () => new Response(PAGE, { headers: { 'Content-Type': 'text/html' } }))
  return new BrowserWindow({ width: 1280, height: 820 }).loadURL('empty://app/index.html')
})
