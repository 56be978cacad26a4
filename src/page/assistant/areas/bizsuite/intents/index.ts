import { BIZSUITE_SCREENS } from '../screens'
import { BIZSUITE_PIPELINE } from './pipeline'
import { BIZSUITE_PURCHASING } from './purchasing'
import { BIZSUITE_SALES } from './sales'

export const BIZSUITE = { ...BIZSUITE_PIPELINE, ...BIZSUITE_SALES, ...BIZSUITE_PURCHASING, ...BIZSUITE_SCREENS }
