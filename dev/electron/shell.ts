import { recorded } from './recorded'

export const shell = {
  async openExternal(address) {
    recorded.openedLinks.push(address)
  },
  async openPath(path) {
    recorded.openedPaths.push(path)
    return ''
  },
} satisfies Pick<Electron.Shell, 'openExternal' | 'openPath'>
