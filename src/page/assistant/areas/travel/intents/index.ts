import { TRAVEL_SCREENS } from '../screens'
import { TRAVEL_DOCKETS } from './dockets'
import { TRAVEL_FLIGHTS } from './flights'
import { TRAVEL_SALES } from './sales'
import { TRAVEL_SUPPLIERS } from './suppliers'
import { TRAVEL_TRANSPORT } from './transport'
import { TRAVEL_TRAVELLERS } from './travellers'

export const TRAVEL = {
  ...TRAVEL_DOCKETS,
  ...TRAVEL_SALES,
  ...TRAVEL_SUPPLIERS,
  ...TRAVEL_FLIGHTS,
  ...TRAVEL_TRANSPORT,
  ...TRAVEL_TRAVELLERS,
  ...TRAVEL_SCREENS,
}
