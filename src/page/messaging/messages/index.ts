export { MessageBlocks, MessageBody } from './message-body'
export { MessageRow, type MessageRowProps } from './message-row'
