export * from './constants'
export { ThemeProvider, useTheme, type ThemeContext } from './provider'
