export * from './constants'
export { ThemeProvider, useTheme } from './provider'
