import { PLATFORM_COMPANY } from './company'
import { PLATFORM_CROSS_APP } from './cross-app'
import { PLATFORM_HELP } from './help'
import { PLATFORM_NOTES } from './notes'
import { PLATFORM_SETUP } from './setup'
import { PLATFORM_WHATSAPP } from './whatsapp'

export const PLATFORM = {
  ...PLATFORM_CROSS_APP,
  ...PLATFORM_HELP,
  ...PLATFORM_NOTES,
  ...PLATFORM_WHATSAPP,
  ...PLATFORM_COMPANY,
  ...PLATFORM_SETUP,
}
