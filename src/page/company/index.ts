export { usePeopleDirectory, type DirectoryPerson, type PeopleDirectory } from './people-directory'
