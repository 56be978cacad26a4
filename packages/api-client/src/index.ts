export type * from './records/chat'
export type * from './records/list'
export type * from './records/session'
