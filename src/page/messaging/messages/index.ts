export { MessageRow, type MessageRowProps } from './message-row'
