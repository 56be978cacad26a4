export { useCountryPack, useDatePreferenceSync } from './country'
export { usePeopleDirectory } from './people-directory'
