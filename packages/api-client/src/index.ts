export * from './request'
export * from './token-store'
