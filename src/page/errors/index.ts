export * from './describe'
export { RenderErrorBoundary } from './error-boundary'
