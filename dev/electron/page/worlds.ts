export { openPageWorld } from './page-world'
export { openPreloadWorld } from './preload-world'
