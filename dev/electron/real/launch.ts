import { resolve } from 'node:path'
import type { Page } from 'playwright-core'
import { startFront } from './front'
import { newScreen } from './screen'

/** The tests run on Electron itself, not on the stand-in. */
export const onElectron = Boolean(process.env.ON_ELECTRON)

/** How a program is started. */
interface Launch {
  /** Those before its folder. */
  switches: string[]
  env: Record<string, string>
  /** To be called when the program has ended. */
  end(): void
}

/** Gives Electron itself what the stand-in reads from its variables, and a screen. */
export async function prepareLaunch(env: Record<string, string>): Promise<Launch> {
  if (!onElectron) return { switches: [], env, end() {} }
  const { STAND_IN_HTTPS_ORIGIN: company = '', STAND_IN_SWITCHES = '', APPDATA } = env
  const [screen, front] = await Promise.all([newScreen(), startFront(company)])
  return {
    switches: [
      '-r',
      resolve('dev/electron/real/record.cjs'),
      ...front,
      '--use-fake-device-for-media-stream',
      ...STAND_IN_SWITCHES.split(/\s+(?=--)/).filter(Boolean),
    ],
    env: {
      ...env,
      DISPLAY: screen.name,
      ...(APPDATA && { XDG_CONFIG_HOME: APPDATA }),
      // Chromium refuses root its sandbox.
      ...(process.getuid?.() === 0 && { ELECTRON_DISABLE_SANDBOX: '1' }),
    },
    end: screen.end,
  }
}

/** Playwright makes each page of Electron believe that it is seen and has the focus. It has no option for this. */
export async function showTruly(page: Page): Promise<void> {
  const { _connection } = page as unknown as { _connection: { toImpl(page: Page): Implementation } }
  const { _client } = _connection.toImpl(page).delegate._mainFrameSession
  await _client.send('Emulation.setFocusEmulationEnabled', { enabled: false })
}

interface Implementation {
  delegate: { _mainFrameSession: { _client: { send(method: string, options: object): Promise<unknown> } } }
}
