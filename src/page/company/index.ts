export { useDatePreferenceSync } from './country'
export { useCountryPack } from './country'
export { usePeopleDirectory } from './people-directory'
