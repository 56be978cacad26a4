/*
 * Merges the hotel intents and screens into one map.
 */
import { HOTEL_SCREENS } from '../screens'
import { HOTEL_FRONT_DESK } from './front-desk'
import { HOTEL_PROPERTY } from './property'
import { HOTEL_RESERVATIONS } from './reservations'

/**
 * Its type is what the handler maps are checked against.
 */
export const HOTEL = { ...HOTEL_RESERVATIONS, ...HOTEL_FRONT_DESK, ...HOTEL_PROPERTY, ...HOTEL_SCREENS }
