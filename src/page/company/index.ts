export { useDatePreferenceSync } from './country'
/** @public */
export { useCountryPack } from './country'
export { usePeopleDirectory } from './people-directory'
