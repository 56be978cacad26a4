export * from './describe'
export { RenderErrorBoundary } from './error-boundary'
export { RecordBoundary } from './record-boundary'
