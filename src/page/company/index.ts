export { useCountryPack, useDatePreferenceSync } from './country'
export { usePeopleDirectory, type DirectoryPerson, type PeopleDirectory } from './people-directory'
